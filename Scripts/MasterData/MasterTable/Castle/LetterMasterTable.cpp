/*
 * Makes the text of a letter ready to be shown: newlines are converted first, then special codes,
 * then long hyphens, each step working on the result of the one before.
 */
#include "Scripts/MasterData/MasterTable/Castle/LetterMasterTable.h"

#include "Scripts/Base/Utility/StringUtil.h"

namespace Morvek {

std::string LetterMasterTable::GetLetterText(int inSwordId, int inLetterId)
{
    const Row* const row = GetData(inSwordId, inLetterId);
    // A missing letter is shown as an empty text.
    if (!row)
        return {};
    const std::string text = StringUtil::ConvertNewlineFromMaster(row->Text);
    return StringUtil::ConvertLongHyphen(StringUtil::ConvertSpecialCode(text));
}

}
