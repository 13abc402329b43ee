/*
 * One item of the recovery popup, which keeps just the item's id and shows its large icon as a
 * consumable. Item() asks UserItemDataManager anew on each call, so Initialize has to come first
 * to give it the id.
 */
#include "Scripts/Scenes/QuestMapOld/Recovery/SwordRecoverPopupItem.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"

namespace Morvek {

VIEW(SwordRecoverPopupItem, SelectToggle, m_itemImage)

void SwordRecoverPopupItem::Initialize(int inItemId, bool inIsShop)
{
    m_itemId = inItemId;
    IsShop = inIsShop;
    m_itemImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::L));
}

UserItemData SwordRecoverPopupItem::Item() const { return UserItemDataManager::GetItem(m_itemId); }

}
