#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

// The categories that a menu for picking keys offers.
class LocalizeData {
public:
    using Names = std::span<const std::string_view>;

    static constexpr std::string_view NONE = "NONE"; // the first sub-category of every category

    static Names MainCategoryArray();
    // A name that is no main category has only NONE.
    static Names GetSubCategory(std::string_view inMainCategory);
};

}
