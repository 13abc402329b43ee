/*
 * Declares the sortable list in which the player picks soldiers to dismantle. SetData hands it the
 * shared counts, ScrollUpdate sorts again once they have changed, and the observable tells
 * listeners that the choice has moved. One flag holds whether resources are shown.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/Produce/ProduceEquipData.h"

namespace Morvek {

class EquipGatheredData;
class ScrollviewProduceDestroyItem;

// A row for each kind of soldiers that the player has. Every sorting clears the choice.
class ScrollviewProduceChangeEquip final : public ScrollviewSwordSort {
    COMPONENT(ScrollviewProduceChangeEquip, ScrollviewSwordSort)
public:
    ScrollviewProduceChangeEquip();
    ~ScrollviewProduceChangeEquip() override;

    // The data is shared, not copied, so counts and choices changed elsewhere are seen here too.
    void SetData(Shared<ProduceEquipData> inData) { m_produceEquipData = std::move(inData); }
    void InitializeScrollview() override;
    // Takes the full path through the sort, so a choice doesn't outlive a change in the counts.
    void ScrollUpdate() { sortData(); } // soldiers have come or gone
    void SetReset();
    const Observable<Unit>& SelectStateUpdateObservable() const { return m_selectStateUpdateSubject; }

    void SetResourceWindow(bool inShowsResources);
    void ChangeResourceWindow() { SetResourceWindow(!m_showsResources); }

    Shared<Tween> GetDismantleSequence() const;
    void ResetEffect() const;

private:
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    Shared<AbstractSortController> createSortController() override;
    Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken) override;
    void sortData() override;

    Shared<ProduceEquipData> m_produceEquipData;
    std::vector<Ref<ScrollviewProduceDestroyItem>> m_scrollViewItemList;
    std::vector<Shared<EquipGatheredData>> m_equipSortGatheredList; // the rows
    bool m_showsResources = false;
    Subject<> m_selectStateUpdateSubject;
};

}
