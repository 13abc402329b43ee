/*
 * Shows the current list of rooms as rows and reports the one that is clicked. SetItems stores the
 * rooms with the selected and placed ids, and the scroll view then asks for each row through
 * onItemRefresh, which looks up the room by the row's index. A click goes the other way: from
 * index to room, then to the new mark, then to the listener.
 */
#include "Scripts/Scenes/Furniture/FurnitureScrollViewContent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Furniture/FurnitureContent.h"
#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(FurnitureScrollViewItem, m_effectIcon, m_button, m_nameText, m_categoryText, m_settingsGO, m_inactiveGO,
     m_selectedGO, m_shopGO, m_priceText, m_expirationText)
VIEW(FurnitureScrollView)
VIEW(FurnitureScrollViewContent, m_scrollView, m_warningMessage)

void FurnitureScrollViewItem::Set(const FurnitureItemData& inItem, bool inIsPlaced)
{
    m_nameText->SetText(inItem.DisplayName());
    m_settingsGO->SetActive(inIsPlaced);
    // Dims the placed room as well as an offer that the server has closed to the player.
    m_inactiveGO->SetActive(inIsPlaced || (inItem.ExchangeData && !inItem.ExchangeData->IsPossibleExchange));
    m_categoryText->SetText(FurnitureTextModel::GetCategoryName(inItem.Category));
    m_shopGO->SetActive(inItem.ShopData.has_value());
    // The texts are also set when there is nothing to show, since a row may have shown another
    // room before and would keep its price or date.
    m_priceText->SetText(inItem.ShopData ? StringExtensions::ToComma(inItem.ShopData->Price) : "");
    m_expirationText->SetText(inItem.ExchangeData ? inItem.ExchangeData->Expiration : "");
    m_effectIcon->SetEffectType(inItem.EffectTypeList);
    m_effectIcon->SetInteractable(!inIsPlaced);
}

const Observable<Unit>& FurnitureScrollViewItem::OnClickObservable() const { return m_button->Clicked(); }

void FurnitureScrollViewContent::Initialize()
{
    // Each row is connected once, when it is made. The index is read at the click and not
    // captured, because the row may stand for another room by then. The handlers are connected
    // before the scroll view is initialized, so that rows made from then on are not missed.
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Ref<FurnitureScrollViewItem>& row) {
        answer(row->OnClickObservable(), [this, row] { onItemClicked(row->ItemIndex()); });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), &FurnitureScrollViewContent::onItemRefresh);
    m_scrollView->InitializeScrollview();
}

void FurnitureScrollViewContent::SetItems(FurnitureItems inItems, int inSelectedId, int inPlacedId)
{
    // The rooms and both ids must be in place before SetItemCount, as refreshing the rows reads
    // all three.
    m_itemList = std::move(inItems);
    m_selectFurnitureId = inSelectedId;
    m_settingsFurnitureId = inPlacedId;
    m_scrollView->SetItemCount(int(m_itemList.size()));
}

void FurnitureScrollViewContent::SetWarningMessage(FurnitureTabType inTab)
{
    // Judges by the stored list, so it has to be called after SetItems.
    m_warningMessage->SetActive(m_itemList.empty());
    m_warningMessage->SetText(FurnitureTextModel::GetFurnitureEmptyText(inTab));
}

void FurnitureScrollViewContent::onItemRefresh(const Ref<FurnitureScrollViewItem>& inRow)
{
    // at throws for an index outside the list instead of reading past its end.
    const FurnitureItemData& item = m_itemList.at(inRow->ItemIndex());
    inRow->Set(item, item.FurnitureId == m_settingsFurnitureId);
    inRow->SetSelect(item.FurnitureId == m_selectFurnitureId);
}

void FurnitureScrollViewContent::onItemClicked(int inIndex)
{
    // A copy, so that the room stays valid even if a listener replaces the list through SetItems.
    const FurnitureItemData item = m_itemList.at(inIndex);
    m_selectFurnitureId = item.FurnitureId;
    // Refreshes the rows so that the mark leaves the old room and appears on the new one before
    // the listener hears of it.
    m_scrollView->UpdateScrollview();
    m_selectSubject.Send(item);
}

}
