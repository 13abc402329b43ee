/*
 * Keeps the category names as constant tables and finds the sub-categories of a main category. The
 * public spans only view the arrays in the unnamed namespace, and GetSubCategory hands out copies
 * of those spans, so no names are copied.
 */
#include "Scripts/Base/Localization/LocalizeData.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

namespace {

using Name = std::string_view;

constexpr std::array MAIN_CATEGORIES {
    Name("FULLPASS"), Name("ALBUM"),    Name("COMMON"),    Name("COMMONPOPUP"), Name("COMPOSITION"), Name("ERROR"),
    Name("EVENT"),    Name("EXCHANGE"), Name("FORMATION"), Name("FOXTEXT"),     Name("FURNITURE"),   Name("HOME"),
    Name("LINKAGE"),  Name("LOADING"),  Name("QUESTTOP"),  Name("QUESTMAP"),    Name("SHOP")};

// Also the answer for main categories that are not divided, such as "SHOP".
constexpr std::array NONE_ONLY {LocalizeData::NONE};
constexpr std::array COMMON {LocalizeData::NONE, Name("KANSUUJI"), Name("DAMAGESTATUS")};
constexpr std::array COMMON_POPUP {LocalizeData::NONE, Name("COMPOSITION"), Name("EXPEDITION"), Name("FORGE"),
                                   Name("FURNITURE"),  Name("LOADING"),     Name("NOTICE"),     Name("PRODUCE"),
                                   Name("QUESTTOP"),   Name("REGISTER"),    Name("REPAIR"),     Name("SCENEMANAGER")};
constexpr std::array EVENT {LocalizeData::NONE, Name("OOSAKA"),  Name("TREASURE"), Name("RENTAISEN"),
                            Name("EDO"),        Name("SETUBUN"), Name("JURAKUDAI")};
constexpr std::array FOX_TEXT {LocalizeData::NONE, Name("COMPOSITION"), Name("FORGE"),
                               Name("LEAVE"),      Name("QUESTMAP"),    Name("RENTAISEN")};
constexpr std::array HOME {LocalizeData::NONE, Name("PARTYSTATUS")};

}

// A span owns nothing, so each array behind one must live as long as the program, as these
// constants do.
constexpr LocalizeData::Names LocalizeData::MainCategoryArray = MAIN_CATEGORIES;
constexpr LocalizeData::Names LocalizeData::NoneCategoryArray = NONE_ONLY;
constexpr LocalizeData::Names LocalizeData::CommonCategoryArray = COMMON;
constexpr LocalizeData::Names LocalizeData::CommonPopupCategoryArray = COMMON_POPUP;
constexpr LocalizeData::Names LocalizeData::EventCategoryArray = EVENT;
constexpr LocalizeData::Names LocalizeData::FoxTextCategoryArray = FOX_TEXT;
constexpr LocalizeData::Names LocalizeData::HomeCategoryArray = HOME;

LocalizeData::Names LocalizeData::GetSubCategory(std::string_view inMainCategory)
{
    // A main category with its own sub-categories needs a row here besides its array and span;
    // without the row, GetSubCategory offers only NONE for it. "HOME" has one and yields NONE and
    // "PARTYSTATUS".
    static const std::map<Name, Names> s_subCategories {{"COMMON", CommonCategoryArray},
                                                        {"COMMONPOPUP", CommonPopupCategoryArray},
                                                        {"EVENT", EventCategoryArray},
                                                        {"FOXTEXT", FoxTextCategoryArray},
                                                        {"HOME", HomeCategoryArray}};
    const auto found = Find(s_subCategories, inMainCategory);
    // The span stays valid after the call, because the map's rows and the fallback all view static
    // arrays.
    return found ? *found : NoneCategoryArray;
}

}
