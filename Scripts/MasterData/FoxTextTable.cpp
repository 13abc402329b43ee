/*
 * Makes a table's text ready to show: line breaks first, special codes after.
 */
#include "Scripts/MasterData/FoxTextTable.h"

#include "Scripts/Base/Utility/StringUtil.h"

namespace Morvek {

std::string ToFoxText(std::string_view inText)
{
    return StringUtil::ConvertSpecialCode(StringUtil::ConvertNewlineFromMaster(inText));
}

}
