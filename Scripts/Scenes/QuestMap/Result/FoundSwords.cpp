/*
 * Collects the swords that a battle result holds and, if there are some, plays one effect followed
 * by a story for each in turn.
 */
#include "Scripts/Scenes/QuestMap/Result/FoundSwords.h"

#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

namespace {

// The result's own sword comes first, then the drops of type SWORD in their order; 0 means none,
// and duplicates stay. An own sword 12 and a dropped sword 30 give 12, 30.
std::vector<int> swordIdsOf(const BattleBattleApi::RResult& inResult)
{
    std::vector<int> swordIds;
    if (inResult.get_sword_id > 0)
        swordIds.push_back(inResult.get_sword_id);
    for (const ControllerSally::RReward& drop : inResult.Drops()) {
        if (drop.item_type == ItemType::SWORD)
            swordIds.push_back(drop.item_id);
    }
    return swordIds;
}

}

Task<bool> PlayFoundSwords(BattleBattleApi::RResult inResult, CancellationToken inToken)
{
    const std::vector<int> swordIds = swordIdsOf(inResult);
    if (swordIds.empty())
        co_return false;
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::FOUND_SWORD, inToken);
    MorvekSoundManager::StopAllVoices();
    for (const int swordId : swordIds) {
        // Made anew in each round, so the music is lowered per story and not across the whole
        // series.
        const BgmVolumeChangeScope quiet(inToken);
        co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(swordId, inResult.is_new_sword, inResult.is_first_get_sword),
                                     inToken);
    }
    co_return true;
}

}
