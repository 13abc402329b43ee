/*
 * Works out what a count becomes after a gain or a cost, and whether it suffices. The
 * ItemIconAmountData constructors differ in where the name, type and current count come from; the
 * arithmetic is the same for all three.
 */
#include "Scripts/Widgets/Items/BeforeAfterAmountData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {
int changed(int inBefore, int inCost, bool inIsPlus) { return inIsPlus ? inBefore + inCost : inBefore - inCost; }
}

// After is clamped to 0, while IsEnough looks at the unclamped result. Before 5 and cost 8 give
// -3, so After is 0 and IsEnough is false; cost 5 gives 0, which is still enough.
BeforeAfterAmountData::BeforeAfterAmountData(int inBefore, int inCost, bool inIsPlus, std::string inUnit)
    : Before(inBefore), After(std::max(changed(inBefore, inCost, inIsPlus), 0)), Cost(inCost), Unit(std::move(inUnit)),
      IsEnough(changed(inBefore, inCost, inIsPlus) >= 0), IsPlus(inIsPlus),
      Color(inIsPlus ? MorvekColorTextEnum::Positive : MorvekColorTextEnum::Negative)
{
}

ItemIconAmountData::ItemIconAmountData(int inItemId, int inCost, bool inIsPlus)
    : Id(inItemId), Type(ItemType::CONSUMABLES), Name(UserItemDataManager::GetItem(inItemId).ItemName()),
      BeforeAfterAmountData(UserItemDataManager::GetItemNum(inItemId), inCost, inIsPlus, {})
{
}

// The count is the player's money, not an item count, though the type is that of a consumable.
ItemIconAmountData::ItemIconAmountData(int inKobanCost, bool inIsPlus)
    : Id(KOBAN_ID), Type(ItemType::CONSUMABLES), Name(LocalizationKeys::COMMON::RESOURCE::KOBAN),
      BeforeAfterAmountData(PlayerData::Current().money, inKobanCost, inIsPlus, {})
{
}

ItemIconAmountData::ItemIconAmountData(int inId, int inType, int inAmount, int inCost, bool inIsPlus)
    : Id(inId), Type(inType), Name(CommonItemManager::GetItemName(inId, inType)),
      BeforeAfterAmountData(inAmount, inCost, inIsPlus, {})
{
}

}
