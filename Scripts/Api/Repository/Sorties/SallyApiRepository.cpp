/*
 * Sends the requests of a sortie and keeps the player's side in step with the replies. Calls with
 * something to book wait for the reply under an InputLock, write it to PlayerData or
 * UserItemDataManager or tell MorvekEvents, and then finish; the others pass on the task of
 * PostLocked or PostAndBook. Normal, event and parallel past sorties have their own starts, which
 * set the SallyType, and the resume calls rebuild that state from the reply instead of the
 * arguments. EventId is read from PlayerData, so it has to be set before the raid, dice and
 * movement calls.
 */
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventReturnApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"

namespace Morvek {

namespace {

// Notes a started event sortie for the steps that follow, for plain events and raids alike;
// RaidSally passes its own reply in, so that has to stay usable as a SallyEventSallyApi. Field and
// party are what the caller asked for, while the layer comes from the reply, so the server has the
// last word on it.
void bookEventSally(const SallyEventSallyApi& inReply, int inFieldId, PartyPlace inParty)
{
    PlayerData& player = PlayerData::Current();
    player.SetSallyType(SallyType::Event);
    player.SetQuestTopPartyNo(inParty.Number());
    player.SetEventFieldId(inFieldId);
    // At the start the base field and the current field are the same.
    player.SetEventBaseFieldId(inFieldId);
    player.SetEventLayerId(inReply.select_event_layer_num);
    player.IsAutoFatigueRecover = inReply.is_auto_fatigue_recover;
    // Only the fatigue is updated here, not the whole sword data as in Sally.
    player.SwordPartyData->UpdateSwordFatigue(inReply.member_fatigue);
    UserItemDataManager::SetItemNums(inReply.sally_item);
}

}

Task<SallyApi> SallyApiRepository::Sally(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyApi>("/sally", inToken);
    PlayerData& player = PlayerData::Current();
    player.SwordPartyData->UpdateData(reply, true);
    player.IsAutoFatigueRecover = reply.is_auto_fatigue_recover;
    player.MissionCount = reply.mission;
    BookMeans(reply);
    co_return reply;
}

Task<SallySallyApi> SallyApiRepository::SallySally(int inEpisodeId, int inFieldId, PartyPlace inParty,
                                                   CancellationToken inToken)
{
    const InputLock lock;
    PlayerData& player = PlayerData::Current();
    // The party is stored before the request goes out, while episode, field and type wait for the
    // reply, so during the wait the old map and type still stand.
    player.SetQuestTopPartyNo(inParty.Number());
    auto reply = co_await Post<SallySallyApi>(
        "/sally/sally", inToken,
        {{"episode_id", inEpisodeId}, {"field_id", inFieldId}, {"party_no", inParty.Number()}});
    player.SetNormalEpisodeAndFieldId(inEpisodeId, inFieldId);
    player.IsAutoFatigueRecover = reply.is_auto_fatigue_recover;
    player.SetSallyType(SallyType::Normal);
    co_return reply;
}

Task<SallyForwardApi> SallyApiRepository::SallyForward(CancellationToken inToken)
{
    // The direction goes out as a fixed 0; this call gives the caller no say in it.
    return PostLocked<SallyForwardApi>("/sally/forward", inToken, {{"direction", 0}});
}

Task<SallyMemoryApi> SallyApiRepository::Memory(CancellationToken inToken)
{
    return PostLocked<SallyMemoryApi>("/sally/memory", inToken);
}

Task<SallyDropSwordApi> SallyApiRepository::DropSword(int inEpisodeId, int inFieldId, CancellationToken inToken)
{
    return PostLocked<SallyDropSwordApi>("/sally/dropsword", inToken,
                                         {{"episode_id", inEpisodeId}, {"field_id", inFieldId}});
}

Task<> SallyApiRepository::SallyHomeReturn(CancellationToken inToken)
{
    const InputLock lock;
    const auto reply = co_await Post<SallyHomereturnApi>("/sally/homereturn", inToken);
    // The caller gets no value back, so the map info leaves this method only through MorvekEvents,
    // and does so while the lock is still held.
    MorvekEvents::NotifyMapInfoReceived(reply.info);
}

// Field and party are passed beside the form because they are booked from the arguments; nothing
// here reads them out of inParamDic, so the two have to agree.
Task<SallyEventSallyApi> SallyApiRepository::SallyEventSally(FormFields inParamDic, int inFieldId, PartyPlace inParty,
                                                             CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyEventSallyApi>("/sally/eventsally", inToken, std::move(inParamDic));
    bookEventSally(reply, inFieldId, inParty);
    co_return reply;
}

Task<SallyRaidApi> SallyApiRepository::RaidMain(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyRaidApi>("/sally/raid_main", inToken);
    PlayerData& player = PlayerData::Current();
    // HasSortieEnded is an argument and so runs before UpdateData is entered, while the party data
    // is still the old one; calling it afterwards would ask about data already updated.
    player.SwordPartyData->UpdateData(reply.party, reply.sword, reply.equip, reply.artifact, reply.equip_type_list,
                                      player.SwordPartyData->HasSortieEnded(reply.party));
    player.IsAutoFatigueRecover = reply.is_auto_fatigue_recover;
    BookMeans(reply);
    co_return reply;
}

Task<SallyRaidSallyApi> SallyApiRepository::RaidSally(int inFieldId, int inLayerId, PartyPlace inParty,
                                                      std::string inProgressCode, std::vector<int> inItemIds,
                                                      CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyRaidSallyApi>("/sally/raid_sally", inToken,
                                                  {{"event_id", PlayerData::Current().EventId},
                                                   {"event_field_id", inFieldId},
                                                   {"event_layer_id", inLayerId},
                                                   {"progress_code", std::move(inProgressCode)},
                                                   {"item_id", inItemIds}});
    // With is_modified set the whole of bookEventSally is skipped, so the type, party, field,
    // fatigue and item counts stay as they were. The reply is returned either way.
    if (!reply.is_modified)
        bookEventSally(reply, inFieldId, inParty);
    co_return reply;
}

Task<SallyEventForwardApi> SallyApiRepository::SallyEventForward(FormFields inParamDic, CancellationToken inToken)
{
    return PostLocked<SallyEventForwardApi>("/sally/eventforward", inToken, std::move(inParamDic));
}

Task<SallyRecoverCostApi> SallyApiRepository::SallyRecoverCost(int inEventId, int inNum, CancellationToken inToken)
{
    // The booking is left to PostAndBook, so no lock or update is needed here.
    return PostAndBook<SallyRecoverCostApi>("/sally/recovercost", inToken, {{"event_id", inEventId}, {"num", inNum}});
}

Task<SallyEventReturnApi> SallyApiRepository::SallyEventReturn(CancellationToken inToken)
{
    return PostLocked<SallyEventReturnApi>("/sally/eventreturn", inToken);
}

// Restores an interrupted event sortie. There are no arguments to book, so party, field and layer
// come from the reply, and parties, swords, equipment and artifacts are updated too, where a fresh
// start touches only fatigue and item counts.
Task<SallyEventResumeApi> SallyApiRepository::SallyEventResume(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyEventResumeApi>("/sally/eventresume", inToken);
    PlayerData& player = PlayerData::Current();
    player.SetSallyType(SallyType::Event);
    player.SetQuestTopPartyNo(PartyNumber(reply.current_party));
    player.SetEventFieldId(reply.field_id);
    player.SetEventLayerId(reply.layer_num);
    player.IsAutoFatigueRecover = reply.is_auto_fatigue_recover;
    player.SwordPartyData->UpdateData(reply.party, reply.sword, reply.equip, reply.artifact);
    co_return reply;
}

Task<SallyEventInterruptApi> SallyApiRepository::EventInterrupt(CancellationToken inToken)
{
    return PostLocked<SallyEventInterruptApi>("/sally/eventinterrupt", inToken);
}

Task<> SallyApiRepository::EventBreak(CancellationToken inToken) { return PostLocked("/sally/eventbreak", inToken); }

Task<SallyShakeDiceApi> SallyApiRepository::ShakeDice(int inItemId, CancellationToken inToken)
{
    // The 0 of a free throw is sent like any other id; there is no special case here.
    return PostLocked<SallyShakeDiceApi>("/sally/shakedice", inToken,
                                         {{"event_id", PlayerData::Current().EventId}, {"item_id", inItemId}});
}

Task<> SallyApiRepository::EnemyPhaseEnd(CancellationToken inToken)
{
    return PostLocked("/sally/enemyphaseend", inToken);
}

Task<SallyChooseSwordApi> SallyApiRepository::ChooseSword(int inSelectedSwordId, CancellationToken inToken)
{
    return PostLocked<SallyChooseSwordApi>("/sally/choosesword", inToken, {{"sword_id", inSelectedSwordId}});
}

Task<SallyRecoveryMovementApi> SallyApiRepository::RecoveryMovement(int inConsumableId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyRecoveryMovementApi>(
        "/sally/recoverymovement", inToken, {{"event_id", PlayerData::Current().EventId}, {"item_id", inConsumableId}});
    // The item is booked under the id in the reply, not under inConsumableId. This is a reference
    // into the reply, so it has to be used before the reply is returned.
    const auto& item = *reply.movement_recover_item;
    UserItemDataManager::SetItemNum(item.consumable_id, item.num);
    co_return reply;
}

Task<SallyKoikoiApi> SallyApiRepository::Koikoi(int inKoikoiType, CancellationToken inToken)
{
    return PostLocked<SallyKoikoiApi>("/sally/koikoi", inToken, {{"type", inKoikoiType}});
}

Task<SallyParallelPastSallyApi> SallyApiRepository::SallyParallelPastSally(int inEpisodeId, int inFieldId,
                                                                           PartyPlace inParty, int inItemId,
                                                                           CancellationToken inToken)
{
    const InputLock lock;
    PlayerData& player = PlayerData::Current();
    // As in SallySally, the party is stored before the request and the rest after the reply; the
    // map goes to a setter of its own, apart from that of the normal sorties.
    player.SetQuestTopPartyNo(inParty.Number());
    auto reply = co_await Post<SallyParallelPastSallyApi>(
        "/sally/parallelpastsally", inToken,
        {{"episode_id", inEpisodeId}, {"field_id", inFieldId}, {"party_no", inParty.Number()}, {"item_id", inItemId}});
    player.SetParallelPastEpisodeAndFieldId(inEpisodeId, inFieldId);
    player.IsAutoFatigueRecover = reply.is_auto_fatigue_recover;
    player.SetSallyType(SallyType::ParallelPast);
    co_return reply;
}

Task<SallyParallelPastStartupApi> SallyApiRepository::SallyParallelPastStartup(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyParallelPastStartupApi>("/sally/parallelpaststartup", inToken);
    // Only the item counts are booked; the sortie type and the map are left to
    // SallyParallelPastSally and SallyParallelPastResume.
    UserItemDataManager::SetItemNums(reply.sally_item);
    co_return reply;
}

Task<SallyParallelPastForwardApi> SallyApiRepository::SallyParallelPastForward(CancellationToken inToken)
{
    // Sends no fields at all, not even the direction that SallyForward has.
    return PostLocked<SallyParallelPastForwardApi>("/sally/parallelpastforward", inToken);
}

Task<SallyRecoverCostApi> SallyApiRepository::SallyParallelPastRecoverCost(int inNum, CancellationToken inToken)
{
    // Same reply type and same helper as SallyRecoverCost, but without an event id.
    return PostAndBook<SallyRecoverCostApi>("/sally/parallelpastrecovercost", inToken, {{"num", inNum}});
}

Task<SallyParallelPastReturnApi> SallyApiRepository::SallyParallelPastReturn(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyParallelPastReturnApi>("/sally/parallelpastreturn", inToken);
    MorvekEvents::NotifyMapInfoReceived(reply.info);
    co_return reply;
}

// Restores an interrupted parallel past sortie the way SallyEventResume does for events, with the
// episode as well, because a map here is an episode and a field together.
Task<SallyParallelPastResumeApi> SallyApiRepository::SallyParallelPastResume(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SallyParallelPastResumeApi>("/sally/parallelpastresume", inToken);
    PlayerData& player = PlayerData::Current();
    player.SetSallyType(SallyType::ParallelPast);
    player.SetQuestTopPartyNo(PartyNumber(reply.current_party));
    player.SetParallelPastEpisodeAndFieldId(reply.episode_id, reply.field_id);
    // The layer goes through the event setter, so both modes share one layer value and the last
    // one written counts.
    player.SetEventLayerId(reply.layer_num);
    player.IsAutoFatigueRecover = reply.is_auto_fatigue_recover;
    player.SwordPartyData->UpdateData(reply.party, reply.sword, reply.equip, reply.artifact);
    co_return reply;
}

}
