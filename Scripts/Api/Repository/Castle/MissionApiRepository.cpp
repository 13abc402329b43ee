/*
 * Sends the mission requests and applies their rewards to the player's state. Reward and Rewards
 * differ only in what they ask for: both pass their reply to the same helper and wait for it, so
 * the caller gets the reply when the state is already up to date. The helper may send a second
 * request, and the InputLock of the caller covers that one too.
 */
#include "Scripts/Api/Repository/Castle/MissionApiRepository.h"

#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/Records/Castle/MissionApi.h"

namespace Morvek {

namespace {

// Takes the reply by value, so the coroutine keeps its own copy while it waits. Resource and badge
// count are read without a test and must be in the reply, and the player's store of swords must
// exist.
Task<> applyRewardsToPlayerData(AbstractMissionRewardApi inReply, CancellationToken inToken)
{
    PlayerData& player = PlayerData::Current();
    player.UpdateResourceNum(*inReply.resource);
    player.max_party = inReply.max_party;
    player.SwordPartyData->OpenParties(inReply.max_party); // home may be open, which asks for the parties only once
    player.ReceiveBoxCount = inReply.badge_count->receive_box;
    player.MissionCount = inReply.badge_count->mission_achieved;
    // Consumables are set to the total, but money is added to. With 1000 koban, a reward of 500
    // makes 1500, so applying the same reply twice would count the money twice, while a consumable
    // with a total of 12 stays at 12. Types not named here change nothing in this loop.
    for (const auto& item : inReply.item) {
        if (item.item_type == ItemType::CONSUMABLES)
            UserItemDataManager::SetBaseItemNum(item.item_id, item.total_num);
        else if (item.item_type == ItemType::FURNITURE)
            player.furniture[item.item_id]; // a new one isn't set
        else if (item.item_type == ItemType::MONEY)
            player.money += item.item_num;
    }
    const auto isExtension = [](const auto& item) { return ItemType::IsExtension(item.item_type, item.item_id); };
    // One request is enough, however many extensions the reply holds. It comes after the loop and
    // is awaited, so the new limits are there before the caller goes on.
    if (std::ranges::any_of(inReply.item, isExtension))
        co_await UserApiRepository::Param(inToken); // the reply doesn't tell the new limits
}

}

Task<MissionIndexApi> MissionApiRepository::Index(CancellationToken inToken)
{
    return PostLocked<MissionIndexApi>("/mission/index", inToken);
}

Task<MissionRewardApi> MissionApiRepository::Reward(int inMissionId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<MissionRewardApi>("/mission/reward", inToken, {{"mission_id", inMissionId}});
    // The reply is still needed for the caller, so the helper works on a copy.
    co_await applyRewardsToPlayerData(reply, inToken);
    co_return reply;
}

Task<MissionRewardsApi> MissionApiRepository::Rewards(MissionCategory inCategory, int inCount,
                                                      CancellationToken inToken)
{
    const InputLock lock;
    auto reply =
        co_await Post<MissionRewardsApi>("/mission/rewards", inToken, {{"category", inCategory}, {"count", inCount}});
    co_await applyRewardsToPlayerData(reply, inToken);
    co_return reply;
}

Task<MissionGrantReserveRewardSwordApi> MissionApiRepository::GrantReserveRewardSword(CancellationToken inToken)
{
    // Only the count of the receive box is stored, by a callback that PostLocked is given in place
    // of BookMeans.
    return PostLocked<MissionGrantReserveRewardSwordApi>(
        "/mission/grant_reserve_reward_sword", inToken, {},
        [](const MissionGrantReserveRewardSwordApi& reply) { PlayerData::Current().ReceiveBoxCount = reply.receive; });
}

}
