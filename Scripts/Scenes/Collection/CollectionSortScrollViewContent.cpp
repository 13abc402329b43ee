/*
 * Keeps the full list of offers apart from the sorted and filtered one on screen, and tracks the
 * selection by sword id instead of by row. Each change of the offers or of the switch runs
 * sortData and then updateSelect, which redraws the rows and sends the selected offer to the tab.
 */
#include "Scripts/Scenes/Collection/CollectionSortScrollViewContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Sorting/Popups/SwordSortPopup.h"
#include "Scripts/Common/Sorting/SortSwordController.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(CollectionScrollViewItem, m_nameText, m_kobanAmountText, m_ticketAmountText, m_maskGO, m_selectFrameGO,
     m_selectButton)
VIEW(CollectionSortScrollViewContent, m_excludeObtainToggle)

namespace {

// Throws std::bad_cast for an entry that isn't an offer, so the lists given to this class must
// hold nothing else.
CollectionOffer& asOffer(const Shared<SwordBaseData>& inEntry) { return dynamic_cast<CollectionOffer&>(*inEntry); }

}

// The mask covers what the player already has. For an offer that isn't a costume, the price texts
// are left alone, as its row may lack them.
void CollectionScrollViewItem::SetItem(const CollectionOffer& inOffer) const
{
    m_nameText->SetText(inOffer.Title);
    m_maskGO->SetActive(!inOffer.IsSale);
    if (const auto* const costume = dynamic_cast<const CostumeShopData*>(&inOffer)) {
        m_kobanAmountText->SetText(StringExtensions::ToComma(costume->Price));
        m_ticketAmountText->SetText(StringExtensions::ToComma(costume->ItemNum));
    }
}

void CollectionSortScrollViewContent::Initialize(std::string inPlayerPrefsKey)
{
    m_playerPrefsKey = std::move(inPlayerPrefsKey);
    InitializeScrollview();
    createPoolingObjects<CollectionScrollViewItem>();
    // Restored before the handler is attached, so that this doesn't save the setting again or
    // select from a list not yet filled.
    m_excludeObtainToggle->SetOn(SaveUtill::GetBoolean(m_playerPrefsKey, false));
    answer(m_excludeObtainToggle->Changed(), &CollectionSortScrollViewContent::onExcludeObtainChanged);
    setupSort();
    initializeSort();
}

void CollectionSortScrollViewContent::SelectTop(CollectionData::Offers inOffers)
{
    m_itemDataList = std::move(inOffers);
    sortData();
    SetVerticalNormalizedPosition(1);
    updateSelect(0);
}

void CollectionSortScrollViewContent::UpdateViewItem(CollectionData::Offers inOffers)
{
    // Has to be read before the list is replaced. If the offer in slot 3 is bought while owned
    // ones are hidden, its sword may be gone from the new list; slot 3 is then selected again, now
    // holding what used to be in slot 4.
    const int slotBefore = selectedSlot().value_or(0);
    m_itemDataList = std::move(inOffers);
    sortData();
    updateSelect(selectedSlot().value_or(slotBefore));
}

void CollectionSortScrollViewContent::onExcludeObtainChanged(bool inIsExcluded)
{
    SaveUtill::SetBoolean(m_playerPrefsKey, inIsExcluded);
    SaveUtill::Save();
    SelectTop(m_itemDataList);
}

Task<Ref<ISortPopup>> CollectionSortScrollViewContent::createSortPopup(CancellationToken inToken)
{
    const auto arguments = Make<SwordSortPopup::Arguments>(dynamic_cast<SortSwordController*>(m_sortController.Get()));
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::COLLECTION_SWORD, arguments, inToken);
}

void CollectionSortScrollViewContent::sortData()
{
    // Sorts a copy and filters the result, so m_itemDataList stays complete and the hidden offers
    // return when the switch is turned off.
    CollectionData::Offers offers = m_itemDataList;
    m_swordSortedList = sortedSwords(offers);
    if (m_excludeObtainToggle->IsOn())
        std::erase_if(m_swordSortedList, [](const SwordPtr& entry) { return !asOffer(entry).IsSale; });
    ScrollviewSwordSort::sortData();
}

void CollectionSortScrollViewContent::onItemInitialized(AbstractScrollviewItem& inItem)
{
    const Ref<CollectionScrollViewItem> row = &dynamic_cast<CollectionScrollViewItem&>(inItem);
    // The slot is read at the press, not captured here, because a pooled row shows different
    // offers as the list scrolls.
    answer(row->SelectButton(), [this, row] { updateSelect(row->SlotIndex()); });
}

void CollectionSortScrollViewContent::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    const CollectionOffer& offer = asOffer(m_swordSortedList.at(size_t(inSlot)));
    const auto& row = dynamic_cast<CollectionScrollViewItem&>(inItem);
    row.SetItem(offer);
    row.SetSelect(offer.SwordId == m_currentSwordId);
}

// Gives the first slot of the selected sword, or nothing if the filter or new data removed it.
std::optional<int> CollectionSortScrollViewContent::selectedSlot() const
{
    const auto found =
        std::ranges::find(m_swordSortedList, m_currentSwordId, [](const SwordPtr& entry) { return entry->SwordId; });
    return found == m_swordSortedList.end() ? std::nullopt : std::optional(int(found - m_swordSortedList.begin()));
}

void CollectionSortScrollViewContent::updateSelect(int inSlot)
{
    Shared<CollectionOffer> offer;
    // Slot 5 in a list of 3 becomes index 2. The emptiness test must come first, since size() - 1
    // would wrap around for an empty list.
    if (!m_swordSortedList.empty())
        offer = &asOffer(m_swordSortedList[std::min(size_t(inSlot), m_swordSortedList.size() - 1)]);
    // Set before UpdateScrollview, because onItemUpdated compares with it to draw the frame. With
    // no offer, an empty pointer is sent, which lets the tab clear itself.
    m_currentSwordId = offer ? offer->SwordId : CollectionConstants::NOT_SELECT_INDEX;
    UpdateScrollview();
    m_selectSubject.Send(offer);
}

}
