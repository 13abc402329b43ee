/*
 * Shows one consumable with its count before and after use, and offers to use it or to buy it.
 * Setup connects the buttons, InitializeView loads the item's data, and UpdateView redraws
 * whatever depends on the count. The panel can be reused for another item, so the handlers read
 * m_itemId when clicked, and UpdateView sets both buttons each time.
 */
#include "Scripts/Common/Purchase/PopupUseItem.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/Widgets/Colors/TextColorData.h"

namespace Morvek {

VIEW(PopupUseItem, m_itemImage, m_itemNameText, m_itemDetailText, m_itemAmountBeforeText, m_itemAmountAfterText,
     m_itemAmountArrowImage, m_purchaseBtn, m_useItemBtn)

namespace {

// The one item whose counts are shown with the most that can be held.
constexpr int CAPPED_ITEM_ID = 80;
constexpr std::string_view CAP = " / 6";

}

// Setup can come first because the buy handler doesn't read the item's id until it is clicked.
void PopupUseItem::Initialize(int inItemId, std::function<void()> inUseCallback, bool inIsPurchaseItem)
{
    Setup(std::move(inUseCallback));
    InitializeView(inItemId, inIsPurchaseItem);
}

void PopupUseItem::Setup(std::function<void()> inUseCallback)
{
    // Ends the previous handler, or calling Setup twice would leave two of them on the same
    // button.
    m_purchaseAction.End();
    m_purchaseAction = answer(m_purchaseBtn, [this](CancellationToken token) {
        return PurchaseConfirmPopupManager::Instance()->OpenByConsumableId(m_itemId, token);
    });
    m_useAction.End();
    // Without a callback the use button has no handler, even if it is shown and enabled.
    if (inUseCallback)
        m_useAction = answer(m_useItemBtn, std::move(inUseCallback));
}

void PopupUseItem::InitializeView(int inItemId, bool inIsPurchaseItem)
{
    m_isPurchaseItem = inIsPurchaseItem;
    const ConsumableMaster* const item = ConsumableMasterTable::GetData(inItemId);
    // An id that isn't in the master table stops here, before the image, texts and counts are
    // touched.
    if (!item)
        return;
    // From here on the table's BaseId counts, for the sprite, the owned amount and the purchase,
    // and not the id passed in.
    m_itemId = item->BaseId;
    m_itemImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(m_itemId, ItemType::CONSUMABLES, SizeCategory::L));
    m_itemNameText->SetText(item->Name);
    m_itemDetailText->SetText(item->Description);
    UpdateView();
}

// Call it again when the owned count may have changed. With 3 of item 80 it shows "3 / 6" and "2 /
// 6"; with none of another item it shows "0" twice, so the amount never goes below zero.
void PopupUseItem::UpdateView()
{
    const int count = UserItemDataManager::GetItemNum(m_itemId);
    const bool isOwned = count >= 1;
    const std::string_view cap = m_itemId == CAPPED_ITEM_ID ? CAP : "";
    m_itemAmountBeforeText->SetText(Format("{}{}", count, cap));
    m_itemAmountAfterText->SetText(Format("{}{}", isOwned ? count - 1 : count, cap));
    m_itemAmountAfterText->SetColor(isOwned ? TextColorData::MINUS : TextColorData::NORMAL_WHITE);
    m_itemAmountArrowImage->SetColor(isOwned ? TextColorData::MINUS : TextColorData::DISABLED);

    // Both, whatever the item: the panel may have shown another one before.
    ChangeUseBtnSetActive(isOwned || !m_isPurchaseItem);
    ChangeUseBtnInteractable(isOwned);
    // Takes the place of the use button when nothing is owned and the item can be bought. If it
    // can't be bought, the use button stays visible but disabled.
    m_purchaseBtn->GetGameObject().SetActive(!isOwned && m_isPurchaseItem);
    m_purchaseBtn->SetInteractable(m_isPurchaseItem);
}

void PopupUseItem::ChangeUseBtnSetActive(bool inIsActive) { m_useItemBtn->GetGameObject().SetActive(inIsActive); }

}
