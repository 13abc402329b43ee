/*
 * Replaces the rewards waiting on the map with those of one battle, the plain ones first and then
 * the drops with the caller's text.
 */
#include "Scripts/Scenes/QuestMap/Result/BookRewards.h"

#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

namespace Morvek {

void BookRewards(const BattleBattleApi::RResult& inResult, bool inAreDropsCounted,
                 const std::function<std::string(const ControllerSally::RReward&)>& inDropText)
{
    const Ref<IQuestMap> map = IQuestMap::Instance();
    // Without a map the drops are not counted either.
    if (!map)
        return;
    QuestMapReward& rewards = *map->MapCommon().Reward;
    rewards.ClearRewardItemData();
    for (const ControllerSally::RReward& reward : inResult.reward)
        rewards.AddRewardItemData(reward.item_id, reward.item_type, reward.item_num);
    for (const ControllerSally::RReward& drop : inResult.Drops()) {
        rewards.AddRewardItemData(drop.item_id, drop.item_type, inDropText(drop));
        // The bonus counts too: 3 dropped with a bonus of 2 add 5.
        if (!inAreDropsCounted)
            CurrentSortie::CountDrop(drop.item_id, drop.item_type, drop.item_num + drop.bonus);
    }
}

}
