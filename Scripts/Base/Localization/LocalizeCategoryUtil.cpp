/*
 * Splits term keys at the separator from the settings and turns categories into menu paths and
 * back.
 */
#include "Scripts/Base/Localization/LocalizeCategoryUtil.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Base/Localization/Localization.h"

namespace Morvek {

const std::string& LocalizeCategoryUtil::Separator() { return Localization::Settings().category_separator; }

std::pair<std::string, std::string> LocalizeCategoryUtil::Parse(std::string_view inLocalizeKey)
{
    const std::string& separator = Separator();
    std::pair<std::string, std::string> categories;
    const size_t mainEnd = inLocalizeKey.find(separator);
    if (mainEnd != std::string_view::npos) {
        categories.first = inLocalizeKey.substr(0, mainEnd);
        inLocalizeKey.remove_prefix(mainEnd + separator.size());
    }
    // For "COMMON-TEXT-COMMA" the rest is now "TEXT-COMMA", which gives "TEXT". For "COMMON-COMMA"
    // no separator is left, so the sub-category stays empty and "COMMA" counts as the name.
    const size_t subEnd = inLocalizeKey.find(separator);
    if (subEnd != std::string_view::npos)
        categories.second = inLocalizeKey.substr(0, subEnd);
    return categories;
}

std::string LocalizeCategoryUtil::ParseMerged(std::string_view inLocalizeKey)
{
    const auto [main, sub] = Parse(inLocalizeKey);
    return main.empty() || sub.empty() ? main : main + Separator() + sub;
}

std::string LocalizeCategoryUtil::ToDropDownName(std::string inCategoryName)
{
    // Only the first separator becomes a slash; a category without one gets "<None>" as its second
    // level.
    const size_t separator = inCategoryName.find(Separator());
    if (separator == std::string::npos)
        return Format("{}/{}", inCategoryName, NAME_NONE);
    return inCategoryName.replace(separator, Separator().size(), "/");
}

std::string LocalizeCategoryUtil::FromDropDownName(std::string inDropDownCategoryName)
{
    const size_t none = inDropDownCategoryName.find(NAME_NONE);
    // Cuts the slash as well: in "COMMON/<None>" the mark is at 7, so 6 characters stay. The max
    // keeps a mark at 0 from wrapping below zero.
    if (none != std::string::npos)
        return inDropDownCategoryName.substr(0, std::max<size_t>(none, 1) - 1);
    return Strings::Replace(inDropDownCategoryName, "/", Separator());
}

}
