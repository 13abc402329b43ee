/*
 * Turns the category and tab values of the furniture screen into localized text. Constant tables
 * pair a value with a term key, and one shared lookup scans them, so a new text takes a table row
 * and not a new branch. The tables hold keys only; the text is asked of the term on each call. A
 * value without a row gives an empty string, not an error.
 */
#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

namespace {

namespace Terms = LocalizationKeys::SCENE::FURNITURE;
using Category = FurnitureCategoryType;
using Tab = FurnitureTabType;

constexpr std::pair<Category, TermKey> CATEGORY_NAMES[] {
    {Category::NewEveryday, Terms::FURNITURE_CATEGORY_NEW_EVERYDAY},
    {Category::Everyday, Terms::FURNITURE_CATEGORY_EVERYDAY},
    {Category::FourSeasons, Terms::FURNITURE_CATEGORY_FOUR_SEASONS},
    {Category::Zodiac, Terms::FURNITURE_CATEGORY_ZODIAC},
    {Category::NewFourSeasons, Terms::FURNITURE_CATEGORY_NEW_FOUR_SEASONS},
    {Category::Seasons, Terms::FURNITURE_CATEGORY_SEASONS},
    {Category::View, Terms::FURNITURE_CATEGORY_VIEW},
    {Category::Anniversary, Terms::FURNITURE_CATEGORY_ANNIVERSARY},
    {Category::Koban, Terms::FURNITURE_CATEGORY_KOBAN},
    {Category::Tinkerlet, Terms::FURNITURE_CATEGORY_TINKERLET},
    {Category::All, Terms::FURNITURE_CATEGORY_ALL},
};

constexpr std::pair<Tab, TermKey> TITLES[] {
    {Tab::Settings, Terms::FURNITURE_SETTINGS},
    {Tab::Shop, Terms::FURNITURE_SHOP},
    {Tab::Exchange, Terms::FURNITURE_EXCHANGE},
};

// Exchange has no row, so its empty-list text comes back empty.
constexpr std::pair<Tab, TermKey> EMPTY_TEXTS[] {
    {Tab::Settings, Terms::SETTINGS_NO_FURNITURE_WARNING},
    {Tab::Shop, Terms::SHOP_NO_FURNITURE_WARNING},
};

// Settings has no row, as nothing is bought or exchanged there.
constexpr std::pair<Tab, TermKey> RESULT_TEXTS[] {
    {Tab::Shop, Terms::POPUP_SHOP_RESULT},
    {Tab::Exchange, Terms::POPUP_EXCHANGE_RESULT},
};

// Both parameters are deduced, so one function serves the tables keyed by Category and by Tab. The
// first matching row wins.
std::string textOf(const auto& inTable, auto inWanted)
{
    for (const auto& [key, term] : inTable) {
        if (key == inWanted)
            return term.Text();
    }
    return {};
}

}

std::string FurnitureTextModel::GetCategoryName(Category inCategory) { return textOf(CATEGORY_NAMES, inCategory); }
std::string FurnitureTextModel::GetHeaderTitle(Tab inTab) { return textOf(TITLES, inTab); }
std::string FurnitureTextModel::GetFurnitureEmptyText(Tab inTab) { return textOf(EMPTY_TEXTS, inTab); }
std::string FurnitureTextModel::GetFurnitureGetPopupMessage(Tab inTab) { return textOf(RESULT_TEXTS, inTab); }

std::string FurnitureTextModel::GetFurnitureGetPopupTitle(Tab inTab)
{
    // Settings does have a row in TITLES, so it must be caught before the lookup. Shop and
    // Exchange share the header's title.
    return inTab == Tab::Settings ? "" : GetHeaderTitle(inTab);
}

}
