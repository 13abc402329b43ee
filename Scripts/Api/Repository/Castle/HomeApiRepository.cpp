/*
 * Sends the requests of the home screen and stores what their replies tell about the player.
 * Index, StartUp, Back, UpdateEventEffectFlag and News await the reply themselves under an
 * InputLock, since they have something to store before the caller goes on. The others hand the
 * reply of PostLocked straight back and store nothing here. Fields that a reply may lack are
 * tested first, so that a missing one leaves the known state alone.
 */
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"

namespace Morvek {

Task<HomeIndexApi> HomeApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<HomeIndexApi>("/home/index", inToken);
    // A reply without this part, or without the artifact part below, leaves the flag as it was; it
    // doesn't turn false.
    if (reply.trade)
        PlayerData::Current().IsTradeOpen = reply.trade->is_open;
    if (reply.artifact)
        PlayerData::Current().IsArtifactOpen = reply.artifact->is_open;
    ConfManager::SetHomeIndexApi(reply);
    WebViewPopupTabReadStatus::UpdateReadStatus(
        reply.notice_updated_at.value_or(), reply.orientation_updated_at ? reply.orientation_updated_at->event : "");
    co_return reply;
}

Task<HomeStartUpApi> HomeApiRepository::StartUp(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<HomeStartUpApi>("/home/startup", inToken);
    // The whole reply goes to the player's data before the caller gets it.
    PlayerData::Current().SetHomeStartUpApi(reply);
    co_return reply;
}

// One call serves both values of inIsLeave, which is sent on as it is.
Task<HomeLeaveApi> HomeApiRepository::Leave(int inSerialId, bool inIsLeave, CancellationToken inToken)
{
    return PostLocked<HomeLeaveApi>("/home/leave", inToken, {{"serial_id", inSerialId}, {"is_leave", inIsLeave}});
}

Task<HomeCheckBackApi> HomeApiRepository::CheckBack(int inSerialId, int inItemId, CancellationToken inToken)
{
    // Takes the same two ids as Back, but books neither means nor sword.
    return PostLocked<HomeCheckBackApi>("/home/checkback", inToken, {{"serial_id", inSerialId}, {"item_id", inItemId}});
}

// Ends with the player's means and the sword both up to date, so the caller needn't store either.
// The lock is held until then.
Task<HomeBackApi> HomeApiRepository::Back(int inSerialId, int inItemId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<HomeBackApi>("/home/back", inToken, {{"serial_id", inSerialId}, {"item_id", inItemId}});
    BookMeans(reply);
    if (reply.sword) { // it has a new form
        // UpdateData takes swords keyed by serial id, so the single one is wrapped in a map: for
        // serial id 42 the map holds just the entry 42. The player's store of swords must exist
        // here.
        OrderedMap<int, RSwordAndEquip> swords;
        swords.Set(inSerialId, *reply.sword);
        PlayerData::Current().SwordPartyData->UpdateData({}, swords);
    }
    co_return reply;
}

Task<> HomeApiRepository::ReadLetter(int inSerialId, int inLetterId, CancellationToken inToken)
{
    return PostLocked("/home/readletter", inToken, {{"serial_id", inSerialId}, {"letter_id", inLetterId}});
}

Task<HomeDiscardEventApi> HomeApiRepository::DiscardEvent(CancellationToken inToken)
{
    return PostLocked<HomeDiscardEventApi>("/home/discardevent", inToken);
}

Task<HomeDiscardParallelPastApi> HomeApiRepository::DiscardParallelPast(CancellationToken inToken)
{
    return PostLocked<HomeDiscardParallelPastApi>("/home/discardparallelpast", inToken);
}

Task<HomeThrowBeanApi> HomeApiRepository::ThrowBean(CancellationToken inToken)
{
    return PostLocked<HomeThrowBeanApi>("/home/throwbean", inToken);
}

Task<> HomeApiRepository::SetTanzaku(int inTanzakuId, CancellationToken inToken)
{
    return PostLocked("/home/settanzaku", inToken, {{"tanzaku_id", inTanzakuId}});
}

Task<HomeUpdateEventEffectFlagApi> HomeApiRepository::UpdateEventEffectFlag(int inEventId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<HomeUpdateEventEffectFlagApi>("/home/update_event_effect_flag", inToken,
                                                             {{"event_id", inEventId}});
    // Tests whether the count is there, not whether it is above 0: a count of 0 in the reply is
    // stored, and a missing one keeps the old.
    if (reply.receive)
        PlayerData::Current().ReceiveBoxCount = *reply.receive;
    co_return reply;
}

Task<HomeNewsApi> HomeApiRepository::News(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<HomeNewsApi>("/home/news", inToken);
    // Without a time in the reply the read status isn't touched. Index reports its times to the
    // same place.
    if (reply.notice_updated_at)
        WebViewPopupTabReadStatus::UpdateReadStatus(*reply.notice_updated_at);
    co_return reply;
}

}
