#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"

#include "Scripts/Common/Localization/TermKey.h"

namespace Morvek {

namespace {

using Category = FurnitureCategoryType;
using Tab = FurnitureTabType;

constexpr std::pair<Category, TermKey> CATEGORY_NAMES[] {
    {Category::NewEveryday, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_NEW_EVERYDAY"}},
    {Category::Everyday, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_EVERYDAY"}},
    {Category::FourSeasons, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_FOUR_SEASONS"}},
    {Category::Zodiac, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_ZODIAC"}},
    {Category::NewFourSeasons, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_NEW_FOUR_SEASONS"}},
    {Category::Seasons, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_SEASONS"}},
    {Category::View, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_VIEW"}},
    {Category::Anniversary, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_ANNIVERSARY"}},
    {Category::Koban, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_KOBAN"}},
    {Category::Tinkerlet, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_TINKERLET"}},
    {Category::All, TermKey {"SCENE-FURNITURE-FURNITURE_CATEGORY_ALL"}},
};

constexpr std::pair<Tab, TermKey> TITLES[] {
    {Tab::Settings, TermKey {"SCENE-FURNITURE-FURNITURE_SETTINGS"}},
    {Tab::Shop, TermKey {"SCENE-FURNITURE-FURNITURE_SHOP"}},
    {Tab::Exchange, TermKey {"SCENE-FURNITURE-FURNITURE_EXCHANGE"}},
};

constexpr std::pair<Tab, TermKey> EMPTY_TEXTS[] {
    {Tab::Settings, TermKey {"SCENE-FURNITURE-SETTINGS_NO_FURNITURE_WARNING"}},
    {Tab::Shop, TermKey {"SCENE-FURNITURE-SHOP_NO_FURNITURE_WARNING"}},
    {Tab::Exchange, TermKey {"SCENE-TRADE-NO_SEASON"}}, // in the rains
};

constexpr std::pair<Tab, TermKey> RESULT_TEXTS[] {
    {Tab::Shop, TermKey {"SCENE-FURNITURE-POPUP_SHOP_RESULT"}},
    {Tab::Exchange, TermKey {"SCENE-FURNITURE-POPUP_EXCHANGE_RESULT"}},
};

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
    return inTab == Tab::Settings ? "" : GetHeaderTitle(inTab);
}

}
