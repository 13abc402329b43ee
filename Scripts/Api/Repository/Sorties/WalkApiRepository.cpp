/*
 * Sends the walk mode's requests to the server and carries part of the replies over into the local
 * player data. The plain calls hand the reply straight on, while both pin calls run through one
 * template whose callback books the item spent and the rewards won. Index and Rehatchable await
 * the reply themselves, because they book something from it before returning it. Log goes out as a
 * polling request and may come back without a reply. The local stores touched here are
 * CurrentSortie and UserItemDataManager.
 */
#include "Scripts/Api/Repository/Sorties/WalkApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

namespace {

// A reply may come without a player; the booked one then stays as it is.
void updatePlayerData(const Maybe<ControllerWalkPlayer::RPlayer>& inPlayer)
{
    if (inPlayer)
        CurrentSortie::BookPlayer(*inPlayer);
}

// Only consumables are counted here. A reward of another type leaves UserItemDataManager
// unchanged.
void updateItem(const ControllerWalkReward::RReward& inReward)
{
    if (inReward.item_type == ItemType::CONSUMABLES)
        UserItemDataManager::AddItem(inReward.item_id, inReward.item_num);
}

// Takes the base type of the reply, so Pin and PinSparrow share one booking. The item is paid for
// before the rewards are added, so CheckHasItem judges the store as it was before this pin's
// rewards. With 3 of an item held, 1 spent and 2 of the same won, the count goes 3, 2, 4.
void updateFromPinApi(const AbstractWalkPinApi& inReply, int inItemId)
{
    if (inReply.result != PinResult::Success)
        return; // nothing was spent
    // A walk that began at the title knows no items yet.
    if (!ItemData::IsInvalidId(inItemId) && UserItemDataManager::CheckHasItem(inItemId))
        UserItemDataManager::ReduceItemNum(inItemId, WalkApiRepository::PIN_ITEM_USE_COUNT);
    // A level-up is optional in the reply, and so is the player inside it, which updatePlayerData
    // tests for.
    if (inReply.walk_level_up) {
        std::ranges::for_each(inReply.walk_level_up->rewards, updateItem);
        updatePlayerData(inReply.walk_level_up->player);
    }
    // The reward is read only for steps whose status is Achievement; other steps in the list add
    // nothing.
    for (const ControllerWalkWeekly::RWeekly& step : inReply.weekly_reward) {
        if (step.status == ControllerWalkWeekly::WeeklyStepStatus::Achievement)
            updateItem(*step.reward);
    }
}

// T must convert to AbstractWalkPinApi. The callback copies inItemId, since it runs on the reply,
// when the parameters of this function may be gone.
template<class T>
Task<T> pin(std::string inPath, double inLat, double inLng, int inItemId, CancellationToken inToken)
{
    return PostLocked<T>(std::move(inPath), std::move(inToken),
                         {{"latitude", inLat}, {"longitude", inLng}, {"item_id", inItemId}},
                         [=](const T& reply) { updateFromPinApi(reply, inItemId); });
}

}

Task<WalkIndexApi> WalkApiRepository::Index(CancellationToken inToken)
{
    // The lock lives in the coroutine frame, so it is held through the await and the booking after
    // it, until the coroutine ends.
    const InputLock lock;
    auto reply = co_await Post<WalkIndexApi>("/walk", inToken);
    if (reply.look_back)
        updatePlayerData(reply.look_back->player);
    co_return reply;
}

Task<WalkMissionApi> WalkApiRepository::Mission(CancellationToken inToken)
{
    return PostLocked<WalkMissionApi>("/walk/mission", inToken);
}

Task<WalkSecretaryApi> WalkApiRepository::Secretary(CancellationToken inToken)
{
    return PostLocked<WalkSecretaryApi>("/walk/secretary", inToken);
}

Task<WalkPinApi> WalkApiRepository::Pin(double inLat, double inLng, int inItemId, CancellationToken inToken)
{
    return pin<WalkPinApi>("/walk/pin", inLat, inLng, inItemId, inToken);
}

Task<WalkPinSparrowApi> WalkApiRepository::PinSparrow(double inLat, double inLng, int inItemId,
                                                      CancellationToken inToken)
{
    return pin<WalkPinSparrowApi>("/walk/pinsparrow", inLat, inLng, inItemId, inToken);
}

Task<std::optional<WalkLogApi>> WalkApiRepository::Log(double inLat, double inLng, double inDirection,
                                                       bool inLockLocation, int inAccessCount, int inCacheHitCount,
                                                       CancellationToken inToken)
{
    // No InputLock is taken here, unlike in the other calls of this class, which hold one or go
    // through PostLocked.
    return RequestManager::Instance()->PostPollingRequest<WalkLogApi>("/walk/log",
                                                                      Form {{"latitude", inLat},
                                                                            {"longitude", inLng},
                                                                            {"direction", inDirection},
                                                                            {"lock_location", inLockLocation},
                                                                            {"mapbox_access_count", inAccessCount},
                                                                            {"cache_hit_count", inCacheHitCount}},
                                                                      true, inToken);
}

Task<WalkHatchApi> WalkApiRepository::Hatch(CancellationToken inToken)
{
    return PostLocked<WalkHatchApi>("/walk/hatch", inToken);
}

Task<WalkRehatchableAPI> WalkApiRepository::Rehatchable(int inItemId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<WalkRehatchableAPI>("/walk/rehatchable", inToken, {{"consumable_id", inItemId}});
    // The tests run from the outside in, since sparrow and item may each be absent. The count is
    // set and not reduced: with 5 held locally and 3 in the reply, 3 remain, whatever was spent.
    if (reply.sparrow && reply.sparrow->item && !ItemData::IsInvalidId(reply.sparrow->item->item_id))
        UserItemDataManager::SetItemNum(reply.sparrow->item->item_id, reply.sparrow->item->num); // all that are left
    co_return reply;
}

Task<WalkCheckMaintenanceApi> WalkApiRepository::CheckMaintenance(CancellationToken inToken)
{
    return PostLocked<WalkCheckMaintenanceApi>("/walk/checkmaintenance", inToken);
}

}
