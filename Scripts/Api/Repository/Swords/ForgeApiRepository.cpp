/*
 * Runs the forge: starting work in a slot, finishing or speeding it up, and dismantling swords.
 * Replies feed several local stores: ForgeSituationManager for the slots, SwordPartyData for
 * swords and parties, BookMeans for the player's means, and a counter for the gift box. The Start
 * calls fill slots and the Complete and Fast calls free them through the shared empty template.
 * Dismantling only returns its reply.
 */
#include "Scripts/Api/Repository/Swords/ForgeApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Swords/ForgeApi.h"

namespace Morvek {

namespace {

// Shared by Start and StartMultiple, so both send the same fields. Each chosen resource becomes a
// field of its own, keyed by NameOf(type); a resource missing from the dictionary is not sent.
Form getForgeStartApiParam(int inBillUseConsumableId, int inSelectSlotIndex, bool inIsUseHelp,
                           const ForgeResources& inSelectResourceDic, int inMileageEventId)
{
    Form form {{"slot_no", inSelectSlotIndex}};
    for (const auto& [type, amount] : inSelectResourceDic)
        form.Add(NameOf(type), amount);
    form.Add("consumable_id", inBillUseConsumableId);
    form.Add("use_assist", inIsUseHelp);
    form.Add("mileage_event_id", inMileageEventId);
    return form;
}

// What the event's points have bought waits in the gift box, of which these replies have no count.
void countGift(const Maybe<RMileage>& inMileage)
{
    // Adds the number of items, not one per exchange: a count of 4 and an item_num of 3 give 7.
    if (inMileage && inMileage->exchange)
        PlayerData::Current().ReceiveBoxCount += inMileage->exchange->item->item_num;
}

// The slot is free again, whatever the reply holds.
template<class T>
Task<T> empty(const char* inPath, int inSlotIndex, CancellationToken inToken)
{
    // The callback copies the index, as it runs on the reply. It ignores the reply's content,
    // which lets one template serve four reply types.
    return PostLocked<T>(inPath, std::move(inToken), {{"slot_no", inSlotIndex}},
                         [=](const T&) { ForgeSituationManager::CompleteAt(inSlotIndex); });
}

}

Task<ForgeApi> ForgeApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ForgeApi>("/forge", inToken);
    BookMeans(reply);
    SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    // The question whether the sortie has ended is answered before UpdateData begins, while the
    // store still holds the old parties.
    store.UpdateData(reply.party, reply.sword, reply.equip, reply.artifact, {}, store.HasSortieEnded(reply.party));
    // A conversion counts as one gift, whatever it contains, unlike countGift, which adds the
    // item's number.
    if (reply.mileage && reply.mileage->convert)
        ++PlayerData::Current().ReceiveBoxCount;
    co_return reply;
}

Task<ForgeStartApi> ForgeApiRepository::Start(int inBillUseConsumableId, int inSelectSlotIndex, bool inIsUseHelp,
                                              ForgeResources inSelectResourceDic, int inMileageEventId,
                                              CancellationToken inToken)
{
    const InputLock lock;
    auto reply =
        co_await Post<ForgeStartApi>("/forge/start", inToken,
                                     getForgeStartApiParam(inBillUseConsumableId, inSelectSlotIndex, inIsUseHelp,
                                                           inSelectResourceDic, inMileageEventId));
    // Without a finishing time the local slots are left alone. The means and gifts below are
    // booked in either case.
    if (!reply.finished_at.empty())
        ForgeSituationManager::SetData(reply);
    BookMeans(reply);
    countGift(reply.mileage);
    co_return reply;
}

Task<ForgeStartMultipleApi> ForgeApiRepository::StartMultiple(int inBillUseConsumableId, int inSelectSlotIndex,
                                                              bool inIsUseHelp, ForgeResources inSelectResourceDic,
                                                              int inMileageEventId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply =
        co_await Post<ForgeStartMultipleApi>("/forge/startmultiple", inToken,
                                             getForgeStartApiParam(inBillUseConsumableId, inSelectSlotIndex,
                                                                   inIsUseHelp, inSelectResourceDic, inMileageEventId));
    // The slots are written only when no help was used and the reply has mileage that is not
    // expired. In the other cases they stay as they are, though the means are still booked.
    if (!inIsUseHelp && reply.mileage && !reply.mileage->is_expired)
        ForgeSituationManager::SetData(reply);
    BookMeans(reply);
    countGift(reply.mileage);
    co_return reply;
}

Task<ForgeCompleteApi> ForgeApiRepository::Complete(int inSlotIndex, CancellationToken inToken)
{
    return empty<ForgeCompleteApi>("/forge/complete", inSlotIndex, inToken);
}

Task<ForgeCompleteMultupleApi> ForgeApiRepository::CompleteMultuple(int inSlotIndex, CancellationToken inToken)
{
    return empty<ForgeCompleteMultupleApi>("/forge/completemultiple", inSlotIndex, inToken);
}

Task<ForgeFastApi> ForgeApiRepository::Fast(int inSlotIndex, CancellationToken inToken)
{
    return empty<ForgeFastApi>("/forge/fast", inSlotIndex, inToken);
}

Task<ForgeFastMultipleApi> ForgeApiRepository::FastMultiple(int inSlotIndex, CancellationToken inToken)
{
    return empty<ForgeFastMultipleApi>("/forge/fastmultiple", inSlotIndex, inToken);
}

Task<SwordDismantleApi> ForgeApiRepository::ForgeDismantle(const std::vector<int>& inSwordList,
                                                           CancellationToken inToken)
{
    // The whole list goes under the single key serial_id. Neither the swords nor the means are
    // updated here.
    return PostLocked<SwordDismantleApi>("/forge/dismantle", inToken, {{"serial_id", inSwordList}});
}

}
