/*
 * Joins two dropdowns and a row of tabs into one choice of category, and passes on the direction
 * of the list. Each category stands in exactly one of three groups, and its place there is its
 * place in the control. What the player picks goes out through the subjects; Set works the other
 * way and brings the controls in line with the screen.
 */
#include "Scripts/Scenes/Furniture/FurnitureCategoryContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(FurnitureCategoryContent, m_tab, m_dropdown, m_sortOrder)

namespace {

using enum FurnitureCategoryType;
using Group = std::span<const FurnitureCategoryType>;

// In the order of their lists.
constexpr FurnitureCategoryType EVERYDAY_GROUP[] {NewEveryday, Everyday, NewFourSeasons, FourSeasons, Zodiac};
constexpr FurnitureCategoryType OTHER_GROUP[] {Anniversary, Koban, Tinkerlet};
// In the order of the tabs, since a pressed tab's number is used as the index here.
constexpr FurnitureCategoryType TAB_GROUP[] {Seasons, View, All};
// The places of the two lists that Initialize hands to the dropdown.
constexpr int EVERYDAY_DROPDOWN = 0, OTHER_DROPDOWN = 1;
constexpr int INVALID_CATEGORY_TYPE = -1;

// Gives -1 for a category of another group: Koban is 1 in OTHER_GROUP and -1 in the other two.
int placeIn(Group inGroup, FurnitureCategoryType inCategory)
{
    const auto found = std::ranges::find(inGroup, inCategory);
    return found == inGroup.end() ? INVALID_CATEGORY_TYPE : int(found - inGroup.begin());
}

DropdownData dropdownOf(Group inGroup)
{
    DropdownData dropdown;
    // Each entry carries the number of its category, which Initialize casts back to the enum when
    // it is chosen.
    for (const FurnitureCategoryType category : inGroup)
        dropdown.CategoryDataList.push_back({FurnitureTextModel::GetCategoryName(category), int(category)});
    return dropdown;
}

}

void FurnitureCategoryContent::Initialize()
{
    m_dropdown->Initialize({dropdownOf(EVERYDAY_GROUP), dropdownOf(OTHER_GROUP)});
    answer(m_dropdown->SelectedCategoryObservable(), [this](const MorvekDropdown::Selection& chosen) {
        m_selectSubject.Send(FurnitureCategoryType(chosen.CategoryId));
    });
    answer(m_tab->OnPressTabButtonObservable(), [this](int tab) { m_selectSubject.Send(TAB_GROUP[tab]); });
    answer(m_sortOrder->AscDescButton(), [this] {
        // The order is turned first, so that the new one is sent.
        m_sortOrder->UpdateSortOrder();
        m_sortOrderSubject.Send(m_sortOrder->CurrentSortOrder);
    });
}

void FurnitureCategoryContent::Set(FurnitureCategoryType inCategory, FurnitureTabType inTab, FurnitureSortOrder inOrder)
{
    const bool isSettings = inTab == FurnitureTabType::Settings;
    // Settings has a use for every control, Exchange for the tab Seasons alone, and other screens
    // for the first dropdown alone.
    m_dropdown->SetActiveDropdown(EVERYDAY_DROPDOWN, inTab != FurnitureTabType::Exchange);
    m_dropdown->SetActiveDropdown(OTHER_DROPDOWN, isSettings);
    for (const FurnitureCategoryType category : TAB_GROUP) {
        m_tab->SetTabActive(placeIn(TAB_GROUP, category),
                            isSettings || (inTab == FurnitureTabType::Exchange && category == Seasons));
    }

    // Clears the old choice first, because only the dropdown that holds the new category is set
    // below. For View neither is, and the tabs get place 1; for Zodiac they get -1 and the first
    // dropdown place 4.
    m_dropdown->ResetSelectCategory();
    m_tab->SetSelectedStatusWithoutNotify(placeIn(TAB_GROUP, inCategory));
    if (const int place = placeIn(EVERYDAY_GROUP, inCategory); place != INVALID_CATEGORY_TYPE)
        m_dropdown->SetSelectCategory(EVERYDAY_DROPDOWN, place);
    if (const int place = placeIn(OTHER_GROUP, inCategory); place != INVALID_CATEGORY_TYPE)
        m_dropdown->SetSelectCategory(OTHER_DROPDOWN, place);
    m_sortOrder->SetSortOrder(inOrder);
}

}
