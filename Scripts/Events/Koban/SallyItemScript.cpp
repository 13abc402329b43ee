/*
 * Shows one consumable of the event with its amount, description and picture, and lets the player
 * tick it for use. Every method takes the front of the event's item list, so the picture, the
 * count and the reported id agree; that list must not be empty.
 */
#include "Scripts/Events/Koban/SallyItemScript.h"

#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Scenes/Events/QuestTop/EventItemContent.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(SallyItemScript, m_itemImage, m_itemNameText, m_itemDescriptionText, m_confirmUseItemToggle)

static int itemOfEvent() { return EventItemContent::ItemsOfEvent().front(); }

void SallyItemScript::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    EventItemContent::SetAssetLoad(ioAssetList, {itemOfEvent()});
}

void SallyItemScript::Setup()
{
    const int itemId = itemOfEvent(), count = UserItemDataManager::GetItemNum(itemId);
    m_itemNameText->SetText(Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT,
                                   CommonItemManager::GetItemName(itemId, ItemType::CONSUMABLES), count));
    // An id without a row gives null, and the description is then left blank.
    const ConsumableMaster* const row = ConsumableMasterTable::GetData(itemId);
    m_itemDescriptionText->SetText(row ? row->ShortDescription : "");
    m_itemImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(itemId, ItemType::CONSUMABLES, SizeCategory::L));
    // Each Setup clears the tick, so a choice from an earlier showing is not carried over.
    m_confirmUseItemToggle->SetOn(false);
    // With a count of 0 the toggle stays off and the player cannot tick it, so UseItemId gives 0.
    m_confirmUseItemToggle->SetInteractable(count > 0);
}

int SallyItemScript::UseItemId() const { return m_confirmUseItemToggle->IsOn() ? itemOfEvent() : 0; }

}
