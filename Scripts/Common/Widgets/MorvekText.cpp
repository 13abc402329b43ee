/*
 * Prepares a label's string before it is shown: special codes first, then tags, and line breaks
 * last.
 */
#include "Scripts/Common/Widgets/MorvekText.h"

#include "Scripts/Common/Localization/LocalizeStringUtil.h"
#include "Scripts/Common/Utility/StringUtil.h"

namespace Morvek {

VIEW(MorvekText)

void MorvekText::SetText(const std::string& inText)
{
    const std::string text = LocalizeStringUtil::ParseTags(StringUtil::ConvertSpecialCode(inText));
    show(LocalizeStringUtil::ReplaceNewLine(text));
}

}
