/*
 * Posts the operations of the main tutorial and brings the player's state up to date with the
 * replies. Simple operations go through reach, which books only the progress; those with more to
 * book are coroutines that hold an InputLock, await Post, and then change the state. PartyJson and
 * EquipJson send the same forms as Party and Equip, but go through reachJson to return the untyped
 * reply. Local changes follow a successful reply, so a failed request leaves the player's state as
 * it was.
 */
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"

namespace Morvek {

namespace {

// Takes whatever reply satisfies ITutorialApi, so the typed operations and UpdateBattle move the
// progress in one way.
void updateTutorialProgress(const ITutorialApi auto& inReply) { Tutorial::Reach(inReply.tutorial); }

// For replies that change nothing but the progress.
template<ITutorialApi T>
Task<T> reach(const char* inPath, CancellationToken inToken, Form inForm = {})
{
    // PostLocked calls the function after the reply has come and before the lock is released, so
    // the progress is up to date when touches return and the caller goes on.
    return PostLocked<T>(inPath, std::move(inToken), std::move(inForm), updateTutorialProgress<T>);
}

// The counterpart of reach for callers that need the whole reply. It is no template, so it can be
// a coroutine and hold the lock itself.
Task<JsonValue> reachJson(const char* inPath, CancellationToken inToken, Form inForm)
{
    const InputLock lock;
    JsonValue reply = co_await RequestManager::Instance()->PostRequestAsync(inPath, inToken, std::move(inForm));
    // There is no typed record to hand to updateTutorialProgress here, so the step is taken from
    // the JSON.
    Tutorial::ApplyTutorialStepToPlayerData(reply);
    co_return reply;
}

Form partyForm(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId)
{
    return {{"party_no", inCurrentParty.Number()}, {"order", inSwordSlot}, {"serial_id", inSerialId}};
}

// The caller counts equipment slots from 0 and the server from 1: slot 0 is sent as slot_no 1,
// slot 2 as 3. partyForm sends its sword slot unchanged, because that one already counts from 1.
Form equipForm(int inEquipSerialId, int inSwordSerialId, int inSlotId)
{
    return {{"serial_id", inEquipSerialId}, {"sword_serial_id", inSwordSerialId}, {"slot_no", inSlotId + 1}};
}

}

Task<> TutorialApiRepository::Update(Tutorial::Step inStep, CancellationToken inToken)
{
    // The step is sent as its enumeration number. The typed reply serves only to book the progress
    // and is then dropped.
    co_await reach<TutorialUpdateApi>("/tutorial/update", inToken, {{"tutorial", inStep}});
}

Task<TutorialEditNameApi> TutorialApiRepository::EditName(std::string inUserName, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<TutorialEditNameApi>("/tutorial/editname", inToken, {{"user_name", inUserName}});
    updateTutorialProgress(reply);
    // The name is the one that was sent, not one from the reply. The form got a copy, so
    // inUserName is still whole here.
    PlayerData::Current().UserName = inUserName;
    co_return reply;
}

Task<TutorialEditNameApi> TutorialApiRepository::EditCastleName(std::string inCastleName, CancellationToken inToken)
{
    const InputLock lock;
    auto reply =
        co_await Post<TutorialEditNameApi>("/tutorial/editcastlename", inToken, {{"castle_name", inCastleName}});
    updateTutorialProgress(reply);
    // Goes through a method of PlayerData, where EditName sets the field directly; as there, the
    // value is the one that was sent.
    PlayerData::Current().UpdateCastleName(inCastleName);
    co_return reply;
}

Task<TutorialSwordApi> TutorialApiRepository::Sword(int inSwordId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<TutorialSwordApi>("/tutorial/sword", inToken, {{"sword_id", inSwordId}});
    updateTutorialProgress(reply);
    // The first sword also becomes the secretary. Both fields come from the same reply and are set
    // together, so that the record and the serial id match.
    PlayerData::Current().secretary = reply.secretary;
    PlayerData::Current().secretary_serial_id = reply.secretary_serial_id;
    co_return reply;
}

Task<SallyForwardApi> TutorialApiRepository::SallyForward(CancellationToken inToken)
{
    // Passes no function to PostLocked, so this reply changes neither the progress nor other
    // player data here; the caller gets it as it came.
    return PostLocked<SallyForwardApi>("/tutorial/forward", inToken);
}

Task<TutorialRepairApi> TutorialApiRepository::Repair(int inSerialId, CancellationToken inToken)
{
    // The tutorial repairs in slot 1 only, which RepairFinish relies on when it names the same
    // slot. RepairFast differs from this form just in its path and in use_assist, which is sent as
    // 1 instead of 0.
    return reach<TutorialRepairApi>(
        "/tutorial/repair", inToken,
        {{"slot_no", 1}, {"serial_id", inSerialId}, {"use_assist", false}, {"campaign_type", 0}});
}

Task<TutorialRepairFinishApi> TutorialApiRepository::RepairFinish(CancellationToken inToken)
{
    return reach<TutorialRepairFinishApi>("/tutorial/repairfinish", inToken, {{"slot_no", 1}});
}

Task<TutorialRepairFastApi> TutorialApiRepository::RepairFast(int inSerialId, CancellationToken inToken)
{
    return reach<TutorialRepairFastApi>(
        "/tutorial/repairfast", inToken,
        {{"slot_no", 1}, {"serial_id", inSerialId}, {"use_assist", true}, {"campaign_type", 0}});
}

Task<TutorialForgeApi> TutorialApiRepository::Forge(int inBillUseConsumableId, int inSelectSlotIndex, bool inIsUseHelp,
                                                    ForgeResources inSelectResourceDic, CancellationToken inToken)
{
    Form form {{"slot_no", inSelectSlotIndex}};
    // Each resource becomes a field of its own, named by NameOf, so the form has as many of them
    // as the dictionary has entries; an empty one adds none.
    for (const auto& [type, amount] : inSelectResourceDic)
        form.Add(NameOf(type), amount);
    form.Add("consumable_id", inBillUseConsumableId);
    form.Add("use_assist", inIsUseHelp);
    const InputLock lock;
    auto reply = co_await Post<TutorialForgeApi>("/tutorial/forge", inToken, std::move(form));
    updateTutorialProgress(reply);
    // Books what the reply says of the player's means, still under the lock, so no touch can start
    // another operation on the old amounts.
    BookMeans(reply);
    co_return reply;
}

Task<TutorialForgeFinishApi> TutorialApiRepository::ForgeFinish(int inSlotIndex, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<TutorialForgeFinishApi>("/tutorial/forgefinish", inToken, {{"slot_no", inSlotIndex}});
    updateTutorialProgress(reply);
    // The same index goes to the server and to the local slot. Completing it only after the reply
    // keeps the slot as it was if the request fails.
    ForgeSituationManager::CompleteAt(inSlotIndex);
    co_return reply;
}

Task<TutorialPartyApi> TutorialApiRepository::Party(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                                    CancellationToken inToken)
{
    return reach<TutorialPartyApi>("/tutorial/party", inToken, partyForm(inCurrentParty, inSwordSlot, inSerialId));
}

Task<JsonValue> TutorialApiRepository::PartyJson(PartyPlace inCurrentParty, int inSwordSlot, int inSerialId,
                                                 CancellationToken inToken)
{
    return reachJson("/tutorial/party", inToken, partyForm(inCurrentParty, inSwordSlot, inSerialId));
}

Task<TutorialEquipApi> TutorialApiRepository::Equip(int inEquipSerialId, int inSwordSerialId, int inSlotId,
                                                    CancellationToken inToken)
{
    return reach<TutorialEquipApi>("/tutorial/equip", inToken, equipForm(inEquipSerialId, inSwordSerialId, inSlotId));
}

Task<JsonValue> TutorialApiRepository::EquipJson(int inEquipSerialId, int inSwordSerialId, int inSlotId,
                                                 CancellationToken inToken)
{
    return reachJson("/tutorial/equip", inToken, equipForm(inEquipSerialId, inSwordSerialId, inSlotId));
}

Task<TutorialOmamoriApi> TutorialApiRepository::Amulet(int inConsumableId, int inSwordSerialId,
                                                       CancellationToken inToken)
{
    return reach<TutorialOmamoriApi>("/tutorial/omamori", inToken,
                                     {{"consumable_id", inConsumableId}, {"sword_serial_id", inSwordSerialId}});
}

Task<TutorialUpdateParallelPastApi> TutorialApiRepository::UpdateParallelPast(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<TutorialUpdateParallelPastApi>("/tutorial/updateparallelpast", inToken);
    // The artifact part may be absent, and then nothing is booked. The progress is not moved here
    // in either case.
    if (reply.artifact)
        ArtifactApiRepository::ApplyArtifactPieceInfo(reply.artifact->artifact_piece,
                                                      reply.artifact->binding_agent_num);
    co_return reply;
}

// Sends nothing: the battle was fetched elsewhere, and only its tutorial step is booked.
void TutorialApiRepository::UpdateBattle(const BattleBattleApi& inBattle) { updateTutorialProgress(inBattle); }

}
