/*
 * Declares a list that serves three kinds of equipment with one set of rows. The current type
 * decides which list of m_model the row numbers refer to, so type, model and rows have to change
 * together, which sortData sees to. Soldiers and horses are reported as an EquipChoice, amulets
 * through a subject of their own.
 */
#pragma once

#include "Scripts/Common/Party/Equipment/EquipType.h"
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollViewModel.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"

namespace Morvek {

class ChangeEquipmentScrollViewItem;
class ChangeEquipmentSortInfoView;

// The list of the soldiers, horses or amulets for one slot of a sword. It tells what the player chooses, and sends no
// request.
class ChangeEquipmentScrollView final : public ScrollviewSwordSort {
    COMPONENT(ChangeEquipmentScrollView, ScrollviewSwordSort)
public:
    void Initialize(bool inIsHorsesHidden); // those that are ridden
    void SetActive(bool inIsActive);
    bool IsActive() const;

    void ShowEquipmentScrollView(const SwordBaseData& inSword, EquipType inType, int inSlot);
    void UpdateScrollView(); // from the top, with nothing selected
    // True hides the ridden horses. Unlike UpdateScrollView, this gathers the rows again without
    // going back to the top.
    void SetHorseUnequipped(bool inIsOn);

    const Observable<EquipChoice>& OnStatusPreviewAndSelectObservable() const
    {
        return m_onStatusPreviewAndSelectObservable;
    }
    const Observable<Unit>& OnCancelPreviewObservable() const { return m_onCancelPreviewAndSelectObservable; }
    const Observable<EquipChoice>& OnEquipExecuteObservable() const { return m_onEquipExecuteObservable; }
    // A consumable's id.
    const Observable<int>& OnSelectAmuletItemObservable() const { return m_onSelectAmuletItemSubject; }

private:
    static constexpr int NO_SELECTION = -1;

    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    // The flag makes no difference here, since sortData clears and rebuilds the rows on each run.
    void updateData(bool inCanClearData) override { sortData(); }
    Shared<AbstractSortController> createSortController() override;
    Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken) override;
    void sortData() override;

    size_t gatherRows();
    const EquipGatheredData& entryAt(int inRow) const; // of soldiers or horses
    EquipChoice choiceAt(int inRow) const;
    void onSelect(int inRow);
    Task<> onDecision(int inRow, CancellationToken inToken);

    Ref<ChangeEquipmentSortInfoView> m_sortInfoView;

    ChangeEquipmentScrollViewModel m_model;
    EquipType m_currentEquipType = EquipType::None;
    // Goes out with each EquipChoice, so that the receiver knows which slot to fill.
    int m_currentEquipSlot = 0;
    int m_swordSerialId = 0, m_swordType = 0;
    // A row number, not a serial id: after a new sort the same number may belong to another entry.
    int m_currentSelectedItemIndex = NO_SELECTION;
    bool m_isHorsesHidden = false;

    Subject<EquipChoice> m_onStatusPreviewAndSelectObservable, m_onEquipExecuteObservable;
    Subject<> m_onCancelPreviewAndSelectObservable;
    Subject<int> m_onSelectAmuletItemSubject;
};

}
