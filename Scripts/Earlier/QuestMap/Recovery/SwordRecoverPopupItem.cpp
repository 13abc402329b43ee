/*
 * Keeps one item of the recovery popup by its id: the icon is set once in Initialize, while Item()
 * asks UserItemDataManager anew at each call, so no amount is stored here that could go stale.
 */
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupItem.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/Items/CommonItemManager.h"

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
