/*
 * Builds one row per offered item by cloning a template, loads the icons, then draws the rows from
 * the player's current item counts. A tap on a row's use button only sends the item's id to the
 * subscribers; a tap on buy opens the purchase popup, whose refresh callback draws the rows again.
 * The rows are kept in a map by item id, which addRow fills and drawRows relies on.
 */
#include "Scripts/Common/ItemUse/MultipleItemUsePopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Common/ItemUse/ItemPurchase.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"

namespace Morvek {

VIEW(MultipleItemUsePopup, m_titleText, m_mainText, m_itemContentGO, m_itemIconHorizontalPrefabGO)

MultipleItemUsePopupItemData::MultipleItemUsePopupItemData(int inItemId, bool inIsPurchase)
    : Data(UserItemDataManager::GetItem(inItemId)), IsPurchase(inIsPurchase)
{
}

// The template itself stays hidden; addRow switches on each clone.
void MultipleItemUsePopup::onAwake() { m_itemIconHorizontalPrefabGO->SetActive(false); }

Task<> MultipleItemUsePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    std::vector<Asset> icons;
    for (const ItemData& item : inArguments->ItemList) {
        addRow(item.Data.ItemId);
        CommonItemManager::Instance()->AddCommonItemBundles(icons, item.Data.ItemId, ItemType::CONSUMABLES,
                                                            SizeCategory::L);
    }
    // The rows are drawn only after this wait, so that their icons are loaded by then.
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(icons), inToken);
    m_titleText->SetText(inArguments->TitleText);
    m_mainText->SetText(inArguments->MainText);
    drawRows();
}

void MultipleItemUsePopup::addRow(int inItemId)
{
    // The map holds one row per id. A second row would take the first one's place there, and the
    // first would stay on the screen without being drawn again.
    if (m_itemIconHorizontalDic.contains(inItemId))
        throw std::invalid_argument(Format("The item {} is offered twice", inItemId));
    GameObject& object = Clone(*m_itemIconHorizontalPrefabGO, m_itemContentGO.Get());
    object.SetName(Format("Item{}", inItemId));
    object.SetActive(true);
    const Ref<ItemIconHorizontal> row = object.GetComponent<ItemIconHorizontal>();
    answer(row->OnClickBuyButtonObservable(), [this, inItemId](CancellationToken token) {
        // All rows are redrawn, not just this one, as drawRows reads each count anew.
        return OfferItemPurchase(inItemId, [this] { drawRows(); }, token);
    });
    answer(row->OnClickUseButtonObservable(), [this, inItemId] { m_onPressUseButtonSubject.Send(inItemId); });
    m_itemIconHorizontalDic[inItemId] = row;
}

void MultipleItemUsePopup::drawRows()
{
    for (const ItemData& offered : m_arguments->ItemList) {
        const UserItemData item = UserItemDataManager::GetItem(offered.Data.ItemId); // as many as there are now
        // With IsPurchase set and 0 owned, the row shows the shop button; with 3 owned, it shows
        // the use button. Without IsPurchase, 0 owned still shows the use button, but it is made
        // unavailable below.
        const bool isToBuy = offered.IsPurchase && item.Num < 1;
        ItemIconHorizontal& row = *m_itemIconHorizontalDic.at(item.ItemId);
        row.SetBeforeAfter({item, 1, false, CommonItemManager::GetUnitString(ItemType::CONSUMABLES, item.ItemId)},
                           false);
        row.SetAvailableSelectButton(false);
        row.SetActiveShopButton(isToBuy);
        row.SetActiveUseButton(!isToBuy);
        row.SetAvailableUseButton(item.Num > 0);
    }
}

}
