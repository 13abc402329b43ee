#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The parts of term keys: main category, sub-category and name, joined by the separator of the settings.
class LocalizeCategoryUtil {
public:
    static constexpr std::string_view NAME_NONE = "<None>"; // in menus: a category without sub-category

    static const std::string& Separator();
    // Main category and sub-category; each is empty when the key has no such part.
    static std::pair<std::string, std::string> Parse(std::string_view inLocalizeKey);
    // Both joined: "COMMON-TEXT" for "COMMON-TEXT-COMMA".
    static std::string ParseMerged(std::string_view inLocalizeKey);

    // Between "COMMON-TEXT" and its path in a menu, "COMMON/TEXT".
    static std::string ToDropDownName(std::string inCategoryName);
    static std::string FromDropDownName(std::string inDropDownCategoryName);
};

}
