/*
 * Shows the consumables of an event in a fixed row of slots. The same list of ids should go to
 * SetAssetLoad and later to Initialize, since the slots take their icons from what was loaded.
 * Initialize may be called again to bring the amounts up to date.
 */
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(EventItemView, m_iconImage, m_itemNameText, m_itemAmountText)
VIEW(EventItemContent, m_itemArray)

void EventItemView::Show(int inItemId)
{
    m_itemNameText->SetText(CommonItemManager::GetItemName(inItemId, ItemType::CONSUMABLES));
    m_iconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::L));
    // The amount is read at this moment and does not follow later changes; Show must run again for
    // that.
    m_itemAmountText->SetText(std::to_string(UserItemDataManager::GetItemNum(inItemId)));
}

std::vector<int> EventItemContent::ItemsOfEvent()
{
    std::vector<int> ids;
    for (const ItemColumn::Param& item : EventMasterTable::GetItem())
        ids.push_back(item.item_id);
    return ids;
}

void EventItemContent::SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inItemIdList)
{
    for (const int itemId : inItemIdList)
        CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, itemId, ItemType::CONSUMABLES,
                                                            SizeCategory::L);
}

void EventItemContent::Initialize(const std::vector<int>& inItemIdList)
{
    // The view fixes the number of slots. With 5 slots and 3 ids, slots 0 to 2 are filled and 3
    // and 4 hide; with 7 ids the last two are not shown.
    for (size_t slot = 0; slot < m_itemArray.size(); ++slot) {
        m_itemArray[slot]->GetGameObject().SetActive(slot < inItemIdList.size());
        if (slot < inItemIdList.size())
            m_itemArray[slot]->Show(inItemIdList[slot]);
    }
}

}
