#pragma once

#include "Scripts/Common/Sorting/SortEnums.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"

namespace Engine {
class Button;
}

namespace Morvek {

class AbstractScrollviewItem;

// A row of the list below. View: Repair/SwordRow.
class RepairSwordScrollViewItem final : public ScrollviewSwordItem {
    COMPONENT(RepairSwordScrollViewItem, ScrollviewSwordItem)

public:
    void Initialize();
    void SetSelect(bool inIsSelected);
    const Observable<int>& OnPressSelectButtonObservable() const { return m_onPressSelectButtonSubject; } // serial ids

private:
    Ref<Button> m_selectButton;
    Ref<GameObject> m_selectedFrameGO;
    Subject<int> m_onPressSelectButtonSubject;
};

// The sortable list of the swords that can be repaired, of which one is marked.
class RepairSelectSwordScrollView final : public ScrollviewSwordSort {
    COMPONENT(RepairSelectSwordScrollView, ScrollviewSwordSort)

public:
    void InitializeScrollview() override;

    void ResetSelectedMarker() { updateSelect(NO_SWORD); }
    void RemoveSwordById(int inSerialId);
    void UpdateSwordListItems() { updateData(false); } // its store has other swords now
    const Observable<int>& OnPressSelectButtonObservable() const { return m_onPressSelectButtonSubject; } // serial ids

private:
    static constexpr int NO_SWORD = -1;

    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    DisplayOrderEnum startDisplayOrder() const override;
    void sortData() override;
    void updateSelect(int inSerialId);

    Subject<int> m_onPressSelectButtonSubject;
    int m_selectedSwordSerialId = NO_SWORD;
    std::vector<Ref<RepairSwordScrollViewItem>> m_scrollItemList;
};

}
