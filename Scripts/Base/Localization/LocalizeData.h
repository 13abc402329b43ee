#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// The categories that a menu for picking keys offers, and what each of them is divided into.
class LocalizeData {
public:
    using Names = std::span<const std::string_view>;

    static constexpr std::string_view NONE = "NONE"; // the first sub-category of every category

    static const Names MainCategoryArray;
    static const Names NoneCategoryArray;
    static const Names CommonCategoryArray;
    static const Names CommonPopupCategoryArray;
    static const Names EventCategoryArray;
    static const Names FoxTextCategoryArray;
    static const Names HomeCategoryArray;

    // A name that is no main category has only NONE.
    static Names GetSubCategory(std::string_view inMainCategory);
};

}
