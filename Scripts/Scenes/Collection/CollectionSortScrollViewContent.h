#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"
#include "Scripts/Scenes/Collection/CollectionData.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"

namespace Engine {
class Text;
class Toggle;
}

namespace Morvek {

// The row of an offer. That of a costume shows its two prices.
class CollectionScrollViewItem final : public AbstractScrollviewItem {
    COMPONENT(CollectionScrollViewItem, AbstractScrollviewItem)
public:
    void SetItem(const CollectionOffer& inOffer) const;
    void SetSelect(bool inIsSelected) const { m_selectFrameGO->SetActive(inIsSelected); }
    const Ref<Button>& SelectButton() const { return m_selectButton; }

private:
    Ref<Text> m_nameText;
    OptionalRef<Text> m_kobanAmountText, m_ticketAmountText;
    Ref<GameObject> m_maskGO, m_selectFrameGO;
    Ref<Button> m_selectButton;
};

// The sortable list of a tab's offers, of which those of one sword are selected. View: Collection/OfferList.
class CollectionSortScrollViewContent final : public ScrollviewSwordSort {
    COMPONENT(CollectionSortScrollViewContent, ScrollviewSwordSort)
public:
    // Its switch that hides what the player has is stored under that key.
    void Initialize(std::string inPlayerPrefsKey);
    // Shows these from the top, and selects the first.
    void SelectTop(CollectionData::Offers inOffers);
    // Shows these. The selection stays with its sword, or passes to the offer that has taken its place.
    void UpdateViewItem(CollectionData::Offers inOffers);

    // None when the list is empty.
    const Observable<Shared<CollectionOffer>>& OnSelectObservable() const { return m_selectSubject; }
    void OnPressSelectSortButton() override { SelectTop(m_itemDataList); }

private:
    DisplayOrderEnum startDisplayOrder() const override { return DisplayOrderEnum::NewArrival; }
    Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken) override;
    void sortData() override;
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;

    void onExcludeObtainChanged(bool inIsExcluded);
    std::optional<int> selectedSlot() const;
    void updateSelect(int inSlot); // beyond the end, the last one

    Ref<Toggle> m_excludeObtainToggle;
    std::string m_playerPrefsKey;
    CollectionData::Offers m_itemDataList;
    int m_currentSwordId = CollectionConstants::NOT_SELECT_INDEX;
    Subject<Shared<CollectionOffer>> m_selectSubject;
};

}
