/*
 * Asks the server for a party and writes the reply to the player's store; where the party is the
 * one that is out, the sortie then builds its own anew. CreatePartyForSally is handed only a
 * place, so the store has to be updated before it.
 */
#include "Scripts/Scenes/QuestMap/PartyUpdateManager.h"

#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

namespace Morvek {

Task<> PartyUpdateManager::GetCurrentPartyInfo(CancellationToken inToken)
{
    SetCurrentPartyInfo(co_await PartyApiRepository::GetSallyPartyInfo(inToken));
}

void PartyUpdateManager::SetCurrentPartyInfo(const PartyGetSallyPartyInfoApi& inReply)
{
    PlayerData::Current().SwordPartyData->UpdateData(inReply.party, inReply.sword, inReply.equip, inReply.artifact);
    const Ref<IQuestMap> map = IQuestMap::Instance();
    // The reply doesn't say which party is meant, so it must hold exactly one; with none or
    // several, only the store changes.
    if (map && inReply.party.Count() == 1)
        map->SallyData().CreatePartyForSally(PartyNumber(inReply.party.First().second.party_no).Place());
}

Task<> PartyUpdateManager::GetSelectPartyInfo(PartyNumber inParty, CancellationToken inToken)
{
    const PartyGetSallyPartyInfoApi reply = co_await PartyApiRepository::GetSallyPartyInfo(inToken);
    PlayerData::Current().SwordPartyData->UpdateData(reply.party, reply.sword, reply.equip, reply.artifact);
    const Ref<IQuestMap> map = IQuestMap::Instance();
    // Here the caller names the party, so the reply may hold several. It is looked up by the
    // number from one, while the sortie takes the place. Without that party, or without swords,
    // the sortie keeps what it had.
    if (map && reply.party.Contains(inParty.FromOne()) && !reply.sword.IsEmpty())
        map->SallyData().CreatePartyForSally(inParty.Place());
}

Task<> PartyUpdateManager::GetWaitPartyInfo(PartyNumber inParty, CancellationToken inToken)
{
    const PartyGetWaitPartyInfo reply = co_await PartyApiRepository::GetWaitPartyInfo(inParty.Place(), inToken);
    PlayerData::Current().SwordPartyData->UpdateData(reply.party, reply.sword);
}

Task<> PartyUpdateManager::UpdateRankUpPartyInfo(std::vector<REvolution> inRankUps, CancellationToken inToken)
{
    // The list is taken by value, so that it is still there when the reply arrives.
    CurrentSortie::StoreNewForms(inRankUps, co_await PartyApiRepository::GetSallyPartyInfo(inToken));
}

}
