/*
 * Turns the reply to a claim into rewards ready for display, one for each item and in the reply's
 * order, with names and descriptions looked up on the way.
 */
#include "Scripts/Scenes/Mission/ReceivedRewardData.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

// MONEY takes its name from the localization keys, whatever its id.
static std::string nameOf(const AbstractMissionRewardApi::RItem& inItem)
{
    if (inItem.item_type == ItemType::MONEY)
        return LocalizationKeys::COMMON::RESOURCE::KOBAN;
    return CommonItemManager::GetItemName(inItem.item_id, inItem.item_type);
}

MissionRewardContentData::MissionRewardContentData(const AbstractMissionRewardApi::RItem& inItem)
    : RewardContentData(inItem.item_id, inItem.item_type, inItem.item_num, nameOf(inItem),
                        CommonItemManager::GetItemDescription(inItem.item_type, inItem.item_id), inItem.is_rare),
      IsNewSword(Type() == RewardType::Sword && inItem.is_new_sword),
      IsFirstGetSword(Type() == RewardType::Sword && inItem.is_first_get_sword)
{
}

ReceivedRewardData::ReceivedRewardData(const AbstractMissionRewardApi& inReply)
    : IsReceiveLater(inReply.is_reserve), ContentDataList(inReply.item.begin(), inReply.item.end()),
      FinishMissionIdList(inReply.finish_mission_ids)
{
}

// One pass for each type given, so a type named twice brings its rewards twice. The copies are
// plain RewardContentData and lose the two sword marks.
std::vector<RewardContentData> ReceivedRewardData::ContentsOf(std::initializer_list<RewardType> inTypes) const
{
    std::vector<RewardContentData> contents;
    for (const RewardType type : inTypes)
        std::ranges::copy_if(ContentDataList, std::back_inserter(contents),
                             [type](const RewardData& reward) { return reward.Type() == type; });
    return contents;
}

}
