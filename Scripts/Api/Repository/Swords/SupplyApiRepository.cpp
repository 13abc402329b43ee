/*
 * Sends requests that supply, recover, train and repair swords or parties. Supply only returns its
 * reply, while the calls that use up an item also write the remaining count into
 * UserItemDataManager. They await the reply under an InputLock, so the count is set before the
 * lock is released.
 */
#include "Scripts/Api/Repository/Swords/SupplyApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Swords/SupplyApi.h"

namespace Morvek {

namespace {

// The meaning of inTargetId depends on the flag: a sword's serial id when single, otherwise a
// party, which PartyPlace turns into the number sent. Only one of the two keys is ever in the
// form.
Form formFor(int inTargetId, bool inIsSingle)
{
    return inIsSingle ? Form {{"serial_id", inTargetId}} : Form {{"party_no", PartyPlace(inTargetId).Number()}};
}

// Requires the item to be present. The reply's count replaces the local one: 8 held and 5 in the
// reply give 5, regardless of how many were used.
void setItemNum(const Maybe<RSupplyItem>& inItem)
{
    UserItemDataManager::SetItemNum(inItem->consumable_id, inItem->num);
}

}

Task<SupplyApi> SupplyApiRepository::Supply(int inTargetId, bool inIsSingle, CancellationToken inToken)
{
    return PostLocked<SupplyApi>("/supply", inToken, formFor(inTargetId, inIsSingle));
}

Task<SupplyRecoverApi> SupplyApiRepository::Recover(int inTargetId, int inConsumableId, bool inIsSingle,
                                                    CancellationToken inToken)
{
    const InputLock lock;
    Form form = formFor(inTargetId, inIsSingle);
    // Added after the target, so the same form serves a single sword and a party.
    form.Add("consumable_id", inConsumableId);
    auto reply = co_await Post<SupplyRecoverApi>("/supply/recover", inToken, std::move(form));
    setItemNum(reply.item);
    co_return reply;
}

Task<SupplyAddExpApi> SupplyApiRepository::AddExp(int inSerialId, int inConsumableId, int inNum,
                                                  CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SupplyAddExpApi>(
        "/supply/addexp", inToken, {{"serial_id", inSerialId}, {"consumable_id", inConsumableId}, {"num", inNum}});
    // The sword in the reply is handed to the player data, so that the secretary can be refreshed
    // as well as the item count.
    PlayerData::Current().UpdateSecretary(*reply.sword);
    setItemNum(reply.item);
    co_return reply;
}

Task<SupplyInjectApi> SupplyApiRepository::Inject(int inSerialId, int inConsumableId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<SupplyInjectApi>("/supply/inject", inToken,
                                                {{"serial_id", inSerialId}, {"consumable_id", inConsumableId}});
    setItemNum(reply.item);
    co_return reply;
}

Task<SupplyRepairApi> SupplyApiRepository::Repair(PartyPlace inParty, int inConsumableId, CancellationToken inToken)
{
    const InputLock lock;
    // Takes a PartyPlace, so the number comes from it directly and formFor isn't needed.
    auto reply = co_await Post<SupplyRepairApi>("/supply/repair", inToken,
                                                {{"party_no", inParty.Number()}, {"consumable_id", inConsumableId}});
    setItemNum(reply.item);
    co_return reply;
}

}
