/*
 * Fetches party records and writes them into the player's shared store. Each fetch ends in
 * fillStore, and the replies about the sortie's own parties may then change the secretary or
 * choose the party that SallyData sorties with. A waiting party goes to the store and no further.
 */
#include "Scripts/Scenes/QuestMapOld/PartyUpdateManager.h"

#include "Scripts/Api/Repository/PartyApiRepository.h"
#include "Scripts/Api/Repository/Records/PartyApi.h"
#include "Scripts/Api/Repository/Records/RParameterUp.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/SallyData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Scenes/QuestMapOld/QuestMapBase.h"

namespace Morvek {

VIEW(PartyUpdateManager)

namespace {

PlayerData& player() { return PlayerData::Current(); }

// A template, so that a reply of another type fits as long as it has these four fields.
template<class Reply>
void fillStore(const Reply& inReply)
{
    player().SwordPartyData->UpdateData(inReply.party, inReply.sword, inReply.equip, inReply.artifact);
}

// He may have another form since.
void updateSecretary(const OrderedMap<int, RParty>& inParties)
{
    // Serial id 0 is skipped, so an empty secretary id of 0 can't match a slot that holds 0 as
    // well.
    for (const auto& [partyNo, party] : inParties) {
        for (const auto& [place, slot] : party.slot) {
            if (slot.serial_id != 0 && slot.serial_id == player().secretary_serial_id)
                player().secretary = slot.sword_id;
        }
    }
}

}

Task<> PartyUpdateManager::GetCurrentPartyInfo(CancellationToken inToken)
{
    SetCurrentPartyInfo(co_await PartyApiRepository::GetSallyPartyInfo(inToken));
}

void PartyUpdateManager::SetCurrentPartyInfo(const PartyGetSallyPartyInfoApi& inReply)
{
    fillStore(inReply);
    updateSecretary(inReply.party);
    // With several parties the reply doesn't tell which one sorties, so SallyData is left as it
    // was. Party numbers start at 1 and indexes at 0: party_no 3 becomes index 2.
    if (inReply.party.Count() == 1)
        QuestMapBase::Instance()->SallyData().CreatePartyForSally(inReply.party.First().second.party_no - 1);
}

Task<> PartyUpdateManager::GetSelectPartyInfo(int inPartyIndex, CancellationToken inToken)
{
    const PartyGetSallyPartyInfoApi reply = co_await PartyApiRepository::GetSallyPartyInfo(inToken);
    fillStore(reply);
    updateSecretary(reply.party);
    // The map is keyed by party number, hence the + 1: index 2 looks for party 3. When the reply
    // lacks it, the sortie keeps its party.
    if (reply.party.Contains(inPartyIndex + 1))
        QuestMapBase::Instance()->SallyData().CreatePartyForSally(inPartyIndex);
}

Task<> PartyUpdateManager::GetWaitPartyInfo(int inPartyIndex, CancellationToken inToken)
{
    fillStore(co_await PartyApiRepository::GetWaitPartyInfo(inPartyIndex, inToken));
}

Task<> PartyUpdateManager::UpdateRankUpPartyInfo(std::vector<REvolution> inRankUps, CancellationToken inToken)
{
    fillStore(co_await PartyApiRepository::GetSallyPartyInfo(inToken));
    // If the secretary isn't among those who ranked up, his form and wounds stay untouched.
    const auto secretary = std::ranges::find(inRankUps, player().secretary_serial_id, &REvolution::serial_id);
    if (secretary == inRankUps.end())
        co_return;
    player().secretary = secretary->after_id;
    // The store must be filled before this, since the hit points are read back from it and should
    // be those after the rank-up.
    if (const auto sword = player().SwordPartyData->GetSwordBySerialId(secretary->serial_id)) {
        player().secretary_hp = sword->Hp;
        player().secretary_hp_max = sword->HpMax;
    }
}

}
