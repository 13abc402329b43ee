/*
 * Draws the seasonal page: the list of offers, the details of the selected one, and the slider for
 * the number of trades. The list keeps a copy of the offers and sends a clicked one through its
 * subject; the tab then fills the other two views, which don't know each other. Amounts in the
 * list are asked for whenever a row is drawn, while the detail view shows those stored in the
 * offer.
 */
#include "Scripts/Scenes/Trade/Season/TradeViews.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Items/ItemIconAmount.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"
#include "Scripts/Widgets/Toggles/MorvekSlider.h"

namespace Morvek {

VIEW(TradeScrollViewItem, m_iconView)
VIEW(TradeScrollView)
VIEW(TradeScrollViewContent, m_scrollView)
VIEW(TradeDetailView, m_titleIcon, m_resourceIconArray)
VIEW(TradeSliderView, m_amountText, m_slider, m_canvasGroup)

void TradeScrollViewItem::SetItem(const TradeItemData& inData, bool inIsSelect)
{
    // The amount is the one of this moment and not from inData, which is why RefreshAmounts needs
    // no new offers.
    m_iconView->SetAmount(inData.ItemId, inData.Name, inData.Description,
                          UserItemDataManager::GetItemNum(inData.ItemId), inIsSelect);
    m_iconView->SetActiveUseButton(false);
    m_iconView->SetShowAfter(false);
}

const Observable<Unit>& TradeScrollViewItem::OnClickObservable() const { return m_iconView->OnClickObservable(); }

// Both answers have to be in place before InitializeScrollview, so that no row made from then on
// is missed.
void TradeScrollViewContent::Initialize()
{
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Ref<TradeScrollViewItem>& row) {
        // The index is read at the click and not captured, since a refresh may have given the row
        // another offer.
        answer(row->OnClickObservable(), [this, row] { select(row->ItemIndex()); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), [this](const Ref<TradeScrollViewItem>& row) {
        row->SetItem(m_itemList.at(row->ItemIndex()), row->ItemIndex() == m_currSelectIndex);
    });
    m_scrollView->InitializeScrollview();
}

void TradeScrollViewContent::UpdateItems(std::vector<TradeItemData> inItems)
{
    m_itemList = std::move(inItems);
    // Reset before the rows are drawn, as the old index could lie beyond a shorter list. Nothing
    // is sent; the caller shows the first offer itself.
    m_currSelectIndex = 0;
    m_scrollView->SetItemCount(int(m_itemList.size()));
}

void TradeScrollViewContent::RefreshAmounts() { m_scrollView->UpdateScrollview(); }

void TradeScrollViewContent::select(int inIndex)
{
    m_currSelectIndex = inIndex;
    m_scrollView->UpdateScrollview();
    // Sent for a click on the selected row too, which makes the tab set the slider back.
    m_onSelectSubject.Send(m_itemList.at(inIndex));
}

void TradeDetailView::Set(const TradeItemData& inData)
{
    m_titleIcon->Set(
        inData.Name,
        CommonItemManager::Instance()->GetItemSprite(inData.ItemId, ItemType::CONSUMABLES, SizeCategory::L));
    // The icons are fixed in number and the resources are not: with three icons and two resources,
    // the third icon is hidden and skipped.
    for (size_t index = 0; index < m_resourceIconArray.size(); ++index) {
        ItemIconAmount& row = *m_resourceIconArray[index];
        row.GetGameObject().SetActive(index < inData.Resources.size());
        if (index >= inData.Resources.size())
            continue;
        const TradeResourceData& resource = inData.Resources[index];
        row.SetAmount(resource.Icon,
                      resource.IsEnough ? MorvekColorTextEnum::AutoBlack : MorvekColorTextEnum::Negative);
        row.SetShowAfter(false);
    }
}

void TradeSliderView::awake() { answer(m_slider->Changed(), &TradeSliderView::showNum); }

int TradeSliderView::Num() const { return m_slider->ValueByInt(); }

void TradeSliderView::UpdateView(int inMax, bool inIsEnough)
{
    m_canvasGroup->SetBlockingTouches(inIsEnough);
    const float least = inIsEnough ? TRADE_AMOUNT_MIN : 0;
    // A range from 1 to 1 would have no length, so a maximum of 1 gets the fixed form with 0, 1,
    // 1, and a maximum of 0 gets 0, 1, 0. A maximum of 5 gets the range 1, 5 and starts at 1.
    if (inMax <= TRADE_AMOUNT_MIN)
        m_slider->SetFixedValue(0, TRADE_AMOUNT_MIN, least);
    else
        m_slider->UpdateSlider(least, float(inMax), least);
    // Written here as well, so that the text is right even if the slider reports no change.
    showNum();
}

void TradeSliderView::showNum() { m_amountText->SetText(StringExtensions::ToComma(Num())); }

}
