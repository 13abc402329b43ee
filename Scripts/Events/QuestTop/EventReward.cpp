/*
 * Turns the event's reward table into what this player would get, counts the cleared floors and
 * names a reward for display. OfFloors yields one entry per table row, so a floor with several
 * rows has several entries.
 */
#include "Scripts/Events/QuestTop/EventReward.h"

#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/MasterData/MasterTable/EventRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/SwordMasterTable.h"

namespace Morvek {

std::vector<EventReward> EventReward::OfFloors(const std::vector<int>& inPossessionItemList)
{
    using Rule = EventRewardMasterTable::ReplaceSettingsColumn;
    std::vector<EventReward> rewards;
    for (const EventRewardMaster* row : EventRewardMasterTable::GetDataList()) {
        const Rule rule = row->Settings.empty() ? Rule() : EventRewardMasterTable::ParseSettings<Rule>(row->Settings);
        // If the target is item 5 and the player owns 5, the replacement is given, or just the
        // floor if there is none. Without a target, or without owning it, the row stands as it is.
        // Only the id is compared, not the type.
        if (!rule.check_target || std::ranges::count(inPossessionItemList, rule.check_target->item_id) == 0)
            rewards.push_back({row->ItemType, row->ItemId, row->ItemNum, row->EventLayerId});
        else if (const auto& other = rule.replace_item)
            rewards.push_back({other->item_type, other->item_id, other->item_num, row->EventLayerId});
        else
            rewards.push_back({.Point = row->EventLayerId});
    }
    return rewards;
}

int EventReward::ClearedFloors(const SallyApi::REvent& inEvent)
{
    if (inEvent.select_layer.begin() == inEvent.select_layer.end() || inEvent.field.begin() == inEvent.field.end())
        return 0;
    const auto& floors = inEvent.select_layer.begin()->second;
    // The highest selectable floor is still open unless it is the last and its field is finished.
    // With 7 of 10 selectable, 6 are cleared; with 10 of 10, it is 9 before the finish and 10
    // after.
    const bool isAllCleared = floors.select_max == floors.max && inEvent.field.begin()->second.is_finish;
    return isAllCleared ? floors.select_max : floors.select_max - 1;
}

std::string EventReward::NameText() const
{
    // A sword that has no row in its table falls back to the common item name.
    const SwordMaster* const sword = ItemType == Morvek::ItemType::SWORD ? SwordMasterTable::GetData(ItemId) : nullptr;
    const std::string name = sword ? std::string(sword->Name) : CommonItemManager::GetItemName(ItemId, ItemType);
    return ItemType == Morvek::ItemType::FURNITURE
        ? name
        : Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT, name, ItemNum);
}

}
