/*
 * Passes party rows on to the store in PlayerData, and makes views of parties and their swords
 * from it. Whatever form a party arrives in, it ends up as an RParty in the first SetInfo. The
 * getters make new views from the store at each call; those for swords and captain begin with
 * GetPartyData and check for an unknown party.
 */
#include "Scripts/Player/Sortie/ConfPartyStatusDataManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

void ConfPartyStatusDataManager::SetInfo(const OrderedMap<int, RParty>& inParties)
{
    PlayerData::Current().SwordPartyData->UpdateData(inParties, {});
}

void ConfPartyStatusDataManager::SetInfo(const OrderedMap<int, RPartyAndResumeFlg>& inParties)
{
    // Each party is merged by itself, under the party_no in its row; the key of the map isn't
    // used.
    for (const auto& [partyNo, party] : inParties)
        UpdatePartyInfo(party);
}

void ConfPartyStatusDataManager::UpdatePartyInfo(const RParty& inParty)
{
    // A map of one, so that a single party is merged the same way as many.
    OrderedMap<int, RParty> parties;
    parties.Set(inParty.party_no, inParty);
    SetInfo(parties);
}

void ConfPartyStatusDataManager::UpdatePartyInfo(const RPartyAndResumeFlg& inParty)
{
    // Only the fields named here and in the loop below reach the store; anything else in the row
    // is dropped.
    RParty party {.party_no = inParty.party_no,
                  .status = inParty.status,
                  .party_name = inParty.party_name,
                  .finished_at = inParty.finished_at};
    for (const auto& [slotNo, slot] : inParty.slot)
        party.slot[slotNo] = {.serial_id = slot.serial_id, .sword_id = slot.sword_id, .deadly_flg = slot.deadly_flg};
    UpdatePartyInfo(party);
}

void ConfPartyStatusDataManager::UpdatePartyInfo(const JsonValue& inParties, int inIndex)
{
    // Keys of a JSON object are text, so party 2 is looked up as "2".
    const std::string name = std::to_string(inIndex);
    if (!inParties.Contains(name))
        throw std::out_of_range(Format("There is no party {}", name));
    UpdatePartyInfo(inParties[name].To<RParty>());
}

Shared<PartyStatusData> ConfPartyStatusDataManager::GetPartyData(PartyNumber inParty)
{
    const auto& parties = PlayerData::Current().SwordPartyData->PartyList;
    const auto found = Find(parties, inParty, &PartyBaseData::Number);
    // Find leads to the Shared in the list, hence the two stars: one for the list's entry, one for
    // the party.
    return found ? Make<PartyStatusData>(**found) : Shared<PartyStatusData>();
}

std::vector<Shared<SwordInfo>> ConfPartyStatusDataManager::GetPartySwordData(PartyNumber inParty)
{
    std::vector<Shared<SwordInfo>> swords;
    const Shared<PartyStatusData> party = GetPartyData(inParty);
    if (!party)
        return swords;
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    // A slot without a sword still adds an entry, so places don't shift. With swords in slots 1
    // and 3 only, the second entry is blank and has partyOrder 2.
    for (const int serialId : party->SlotSerialIdArray) {
        const Shared<SwordBaseData> sword = store.GetSwordBySerialId(serialId);
        swords.push_back(sword ? Make<SwordInfo>(*sword, store) : Make<SwordInfo>());
        // Read after the push, so the order counts from 1.
        swords.back()->partyOrder = int(swords.size());
    }
    return swords;
}

Shared<SwordInfo> ConfPartyStatusDataManager::GetPartyCaptainData(PartyNumber inParty)
{
    const Shared<PartyStatusData> party = GetPartyData(inParty);
    return party ? party->GetPartyCaptainData() : Shared<SwordInfo>();
}

}
