/*
 * Runs the expeditions: each request waits for its reply under an InputLock, books it and then
 * returns it, so callers find the shared state up to date. That state is the parties and swords in
 * PlayerData and the situation in ConquestSituationManager. Nothing is written to either before
 * the reply has come.
 */
#include "Scripts/Api/Repository/Sorties/ConquestApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/ConquestApi.h"

namespace Morvek {

Task<ConquestApi> ConquestApiRepository::Conquest(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ConquestApi>("/conquest", inToken);
    BookMeans(reply);
    PlayerData::Current().SwordPartyData->UpdateData(reply);
    ConquestSituationManager::SetData(reply.conquest_summary);
    co_return reply;
}

Task<ConquestStartApi> ConquestApiRepository::Start(int inFieldId, PartyPlace inParty, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ConquestStartApi>("/conquest/start", inToken,
                                                 {{"field_id", inFieldId}, {"party_no", inParty.Number()}});
    PlayerData::Current().SwordPartyData->UpdateData(reply.party, reply.sword);
    ConquestSituationManager::SetData(reply.conquest_summary);
    co_return reply;
}

Task<ConquestSkyrocketApi> ConquestApiRepository::Skyrocket(PartyNumber inParty, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ConquestSkyrocketApi>("/conquest/skyrocket", inToken, {{"party_no", inParty}});
    // Only the situation is booked, here and in Cancel; parties and swords stay as they are until
    // another reply brings them.
    ConquestSituationManager::SetData(reply.conquest_summary);
    co_return reply;
}

Task<ConquestCancelApi> ConquestApiRepository::Cancel(PartyNumber inParty, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ConquestCancelApi>("/conquest/cancel", inToken, {{"party_no", inParty}});
    ConquestSituationManager::SetData(reply.conquest_summary);
    co_return reply;
}

Task<ConquestCompleteApi> ConquestApiRepository::Complete(PartyNumber inParty, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ConquestCompleteApi>("/conquest/complete", inToken, {{"party_no", inParty}});
    PlayerData::Current().SwordPartyData->UpdateData(reply.party, reply.sword);
    UserItemDataManager::SetItemNums(reply.item);
    // The party number is taken from the reply, not from the argument, and the situation is closed
    // for that one party instead of being set anew from a summary.
    ConquestSituationManager::Complete(PartyNumber(reply.party_no));
    co_return reply;
}

}
