#pragma once

#include "Scripts/Scenes/Furniture/FurnitureSceneModel.h"

namespace Morvek {

class MorvekDropdown;
class MorvekTab;

// Above the list: two dropdowns and three tabs, of which one category is chosen, and the list's direction.
class FurnitureCategoryContent final : public Component {
    COMPONENT(FurnitureCategoryContent, Component)
public:
    void Initialize();
    // Shows only the controls that the screen's tab has a use for. Nobody is told.
    void Set(FurnitureCategoryType inCategory, FurnitureTabType inTab, FurnitureSortOrder inOrder);

    const Observable<FurnitureCategoryType>& SelectObservable() const { return m_selectSubject; }
    const Observable<FurnitureSortOrder>& SortOrderObservable() const { return m_sortOrderSubject; }

private:
    Ref<MorvekTab> m_tab;
    Ref<MorvekDropdown> m_dropdown;
    Ref<ScrollviewSortAscDesc> m_sortOrder;
    Subject<FurnitureCategoryType> m_selectSubject;
    Subject<FurnitureSortOrder> m_sortOrderSubject;
};

}
