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
    if (map && inReply.party.Count() == 1)
        map->SallyData().CreatePartyForSally(PartyNumber(inReply.party.First().second.party_no).Place());
}

Task<> PartyUpdateManager::UpdateRankUpPartyInfo(std::vector<REvolution> inRankUps, CancellationToken inToken)
{
    CurrentSortie::StoreNewForms(inRankUps, co_await PartyApiRepository::GetSallyPartyInfo(inToken));
}

}
