/*
 * Turns the master tables' reward rows into what this player would get, and reads the player's
 * progress from the server's reply. Each list function walks its table once, applies its own
 * reading of the row's Settings and keeps the table's order, on which callers rely to find the
 * next reward. The result holds plain values, so replacements are settled here and callers need
 * not know the rules.
 */
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventPointRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

// None for a row without any.
template<class Column>
std::optional<Column> settingsOf(const auto& inRow)
{
    // The column type is the caller's choice: the same Settings text is read differently by each
    // kind of list, so it must fit the event at hand.
    return inRow.Settings.empty() ? std::nullopt : std::optional(JsonColumn::Read<Column>(inRow.Settings));
}

}

std::vector<EventReward> EventReward::OfFloors(const std::vector<int>& inPossessionItemList)
{
    using Rule = EventRewardMasterTable::ReplaceSettingsColumn;
    std::vector<EventReward> rewards;
    for (const EventRewardMaster* row : EventRewardMasterTable::GetDataList()) {
        const Rule rule = settingsOf<Rule>(*row).value_or(Rule());
        // Three outcomes: the row as it stands if it has no target or the target is not owned, the
        // replacement if it is owned, or else a bare floor. The last keeps its Point with an
        // ItemNum of 0, by which callers can tell that nothing is given.
        if (!rule.check_target || !Contains(inPossessionItemList, rule.check_target->item_id))
            rewards.push_back({row->ItemType, row->ItemId, row->ItemNum, row->EventLayerId});
        else if (const auto& other = rule.replace_item)
            rewards.push_back({other->item_type, other->item_id, other->item_num, row->EventLayerId});
        else
            rewards.push_back({.Point = row->EventLayerId});
    }
    return rewards;
}

std::vector<EventReward> EventReward::OfPoints(int inPointId, const std::vector<int>& inPossessionItemList)
{
    std::vector<EventReward> rewards;
    for (const EventPointRewardMaster* row : EventPointRewardMasterTable::GetDataList(inPointId)) {
        const auto rule = settingsOf<EventPointRewardMasterTable::ReplaceSettingsColumn>(*row);
        const auto other = rule ? rule->replace_item : std::nullopt;
        // Here the row's own item is what is looked for, not a separate target. An owned reward
        // without a replacement is listed unchanged.
        if (other && Contains(inPossessionItemList, row->ItemId))
            rewards.push_back({other->item_type, other->item_id, other->item_num, row->Point});
        else
            rewards.push_back({row->ItemType, row->ItemId, row->ItemNum, row->Point});
    }
    return rewards;
}

std::vector<EventReward> EventReward::OfPointsInField(int inPointId, std::optional<int> inNowFieldId)
{
    std::vector<EventReward> rewards;
    for (const EventPointRewardMaster* row : EventPointRewardMasterTable::GetDataList(inPointId)) {
        rewards.push_back({row->ItemType, row->ItemId, row->ItemNum, row->Point});
        const auto rule = settingsOf<EventPointRewardMasterTable::SettingsColumn>(*row);
        // The field of the condition itself still hides the name: with a condition of 3, fields 1
        // to 3 show the replacing text and field 4 the real name. Without a current field nothing
        // is hidden.
        if (rule && inNowFieldId && rule->field_id_condition >= *inNowFieldId)
            rewards.back().ReplaceText = rule->replace_text;
    }
    return rewards;
}

std::vector<EventReward> EventReward::OfPointsWithStatus(int inPointId, int inReplaceStatus)
{
    std::vector<EventReward> rewards;
    for (const EventPointRewardMaster* row : EventPointRewardMasterTable::GetDataList(inPointId)) {
        const auto rule = settingsOf<EventPointRewardMasterTable::HanabiSettingsColumn>(*row);
        // Rows without settings belong to every status.
        if (!rule || rule->replace_status == inReplaceStatus)
            rewards.push_back({row->ItemType, row->ItemId, row->ItemNum, row->Point});
    }
    return rewards;
}

int EventReward::ClearedFloors(const SallyApi::REvent& inEvent)
{
    // Without floors or a field in the reply, nothing counts as cleared.
    if (inEvent.select_layer.IsEmpty() || inEvent.field.IsEmpty())
        return 0;
    const auto& floors = inEvent.select_layer.First().second;
    // The highest floor that can be chosen is normally the one still to be beaten, so one less is
    // cleared: select_max 5 of 10 gives 4. At the top no further floor can open, so is_finish
    // decides: 10 of 10 gives 10 when finished and 9 before.
    const bool isAllCleared = floors.select_max == floors.max && inEvent.field.First().second.is_finish;
    return isAllCleared ? floors.select_max : floors.select_max - 1;
}

int EventReward::Points(const SallyApi::REvent& inEvent)
{
    const auto settings = EventMasterTable::GetSettings<EventSettings::AbstractSettingsColumnForPointEvent>();
    // The reply keeps its points by id, and the event's settings say which id is its counter.
    return inEvent.point.GetOr(settings.point.id);
}

std::string EventReward::NameText() const
{
    // A replacing text stands alone, without the number, which would otherwise give something
    // away.
    if (ReplaceText)
        return *ReplaceText;
    // The member ItemType hides the enum's name in here, hence the qualified one. A sword without
    // a row falls back to the general item name.
    const SwordMaster* const sword = ItemType == Morvek::ItemType::SWORD ? SwordMasterTable::GetData(ItemId) : nullptr;
    const std::string name = sword ? std::string(sword->Name) : CommonItemManager::GetItemName(ItemId, ItemType);
    return ItemType == Morvek::ItemType::FURNITURE
        ? name
        : Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT, name, ItemNum);
}

}
