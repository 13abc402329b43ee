/*
 * Fills pooled rows with the supply items of one tab and reports which item is selected and which
 * was bought. The selection lives in the IsSelected flags of the shared items, so a change made
 * here needs both a repaint of the rows and an event for the listeners. InitializeScrollview must
 * run first, because the size methods and SetItemData read the first pooled row.
 */
#include "Scripts/Common/Supply/ScrollviewSupply.h"

#include "Engine/UI/Image.h"
#include "Scripts/Common/Purchase/PurchasePopup.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(ScrollviewSupplyItem, IconView, BuyButtonRT)
VIEW(ScrollviewSupply, m_arrowRT, m_backgroundImage)

namespace {

constexpr size_t ROWS_IN_VIEW = 3;

}

void ScrollviewSupplyItem::Show(const SupplyItem& inItem)
{
    IconView->SetBeforeAfter(inItem.ItemViewData, inItem.IsSelected, inItem.ItemSprite);
    IconView->SetShowAfter(inItem.IsSelected && inItem.IsInStock());
    IconView->SetButton(inItem.IsInStock(), inItem.IsShop, CurrentSortie::IsOnMap());
}

void ScrollviewSupply::InitializeScrollview()
{
    AbstractScrollview::InitializeScrollview();
    createPoolingObjects<ScrollviewSupplyItem>();
}

void ScrollviewSupply::SetItemData(SupplyItemList inItemList)
{
    // The new items must be in place before addAllItems, as onItemUpdated reads them through
    // itemAt. A row updated in between finds no item and stays as it is.
    m_itemList.clear();
    removeAllItems();
    m_itemList = std::move(inItemList);
    addAllItems(int(m_itemList.size()));
    fitArrow();
    if (selectedSlot() < 0)
        goToStart();
    else
        GoToSlot(selectedSlot());
    UpdateScrollview();
    // Sent even if the choice is the same as before, and with null if nothing is selected.
    m_onPressSelectItemSubject.Send(itemAt(selectedSlot()));
}

void ScrollviewSupply::Redraw()
{
    const Shared<SupplyItem> selected = itemAt(selectedSlot());
    // On a map with counts 0, 2 and 1 and the first selected, the selection moves to the second.
    // Elsewhere an item that has run out stays selected.
    if (CurrentSortie::IsOnMap() && selected && !selected->IsInStock()) {
        SupplyTabData::SelectFirst(m_itemList);
        m_onPressSelectItemSubject.Send(itemAt(selectedSlot()));
    }
    UpdateScrollview();
}

float ScrollviewSupply::GetBuyButtonStartSize() const { return m_scrollviewItemList.at(0)->BuyButtonRT->Size().x; }

void ScrollviewSupply::SetBuyButtonSize(float inWidth)
{
    for (const Ref<ScrollviewSupplyItem>& row : m_scrollviewItemList)
        row->BuyButtonRT->SetSize({inWidth, row->BuyButtonRT->Size().y});
}

void ScrollviewSupply::onItemInitialized(AbstractScrollviewItem& inItem)
{
    const Ref<ScrollviewSupplyItem> row =
        m_scrollviewItemList.emplace_back(&static_cast<ScrollviewSupplyItem&>(inItem));
    row->IconView->SetSelectFrame(false);
    // Handlers are bound once to each pooled row, so the slot is read at the click and not
    // captured here.
    answer(row->IconView->OnClickObservable(), [this, row] { select(row->SlotIndex()); });
    answer(row->IconView->OnClickBuyButtonObservable(),
           [this, row](CancellationToken token) { return buy(row->SlotIndex(), token); });
}

void ScrollviewSupply::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    if (const Shared<SupplyItem> item = itemAt(inSlot))
        static_cast<ScrollviewSupplyItem&>(inItem).Show(*item);
}

Shared<SupplyItem> ScrollviewSupply::itemAt(int inSlot) const
{
    // Gives null for -1 and for slots past the end, so selectedSlot() can be passed in unchecked.
    return inSlot >= 0 && size_t(inSlot) < m_itemList.size() ? m_itemList[size_t(inSlot)] : nullptr;
}

int ScrollviewSupply::selectedSlot() const
{
    const auto selected = std::ranges::find_if(m_itemList, [](const auto& item) { return item->IsSelected; });
    return selected == m_itemList.end() ? -1 : int(selected - m_itemList.begin());
}

void ScrollviewSupply::select(int inSlot)
{
    // A slot without an item clears the selection, since no listed item equals null.
    const Shared<SupplyItem> picked = itemAt(inSlot);
    for (const Shared<SupplyItem>& item : m_itemList)
        item->IsSelected = item == picked;
    UpdateScrollview();
    m_onPressSelectItemSubject.Send(picked);
}

Task<> ScrollviewSupply::buy(int inSlot, CancellationToken inToken)
{
    const Shared<SupplyItem> item = itemAt(inSlot);
    if (!item)
        co_return;
    // The refresh handler keeps the id and not the slot, because the list can be replaced while
    // the popup is open.
    const int consumableId = item->ItemData.ItemId;
    const Ref<PurchasePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Purchase::MAIN, Make<PurchasePopupArguments>(consumableId), inToken);
    answer(popup->OnRefreshObservable(), [this, popup, consumableId] {
        popup->Close(popup->DestroyToken()).Forget();
        m_onCloseResultConfirmPopupSubject.Send(consumableId);
    });
}

// The arrow stands beside as many rows as are seen.
void ScrollviewSupply::fitArrow()
{
    // With rows 100 high and a spacing of 10, two items give 210, and three or more give 320. An
    // empty list is measured as three rows.
    const float rows = float(m_itemList.empty() ? ROWS_IN_VIEW : std::min(m_itemList.size(), ROWS_IN_VIEW));
    const float rowHeight = m_scrollviewItemList.at(0)->GetRectTransform().Size().y;
    m_arrowRT->SetSize({m_arrowRT->Size().x, rows * rowHeight + (rows - 1) * m_spacing});
    m_backgroundImage->SetEnabled(m_itemList.size() >= ROWS_IN_VIEW);
}

}
