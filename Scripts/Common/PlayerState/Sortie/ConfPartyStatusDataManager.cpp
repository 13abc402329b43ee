/*
 * Stores party states by party number and builds the swords of a party on request. Typed records
 * and JSON both end in a PartyStatusData that is made from scratch, so nothing of a replaced party
 * lingers. Its slots hold serial ids, and GetPartySwordData looks each one up in the player's
 * SwordPartyData at the time of the call.
 */
#include "Scripts/Common/PlayerState/Sortie/ConfPartyStatusDataManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"

namespace Morvek {

namespace {

Static<OrderedMap<int, PartyStatusData>> s_partyStatuses;

// Serves both record types. The key is the PartyId in the record, not the key of the reply's map.
template<class Record>
void setInfo(const Record& inParty)
{
    PartyStatusData party;
    party.UpdateData(inParty);
    s_partyStatuses->Set(party.PartyId, party);
}

}

void ConfPartyStatusDataManager::SetInfo(const OrderedMap<int, RParty>& inParties)
{
    for (const auto& [partyNo, party] : inParties)
        setInfo(party);
}

void ConfPartyStatusDataManager::SetInfo(const OrderedMap<int, RPartyAndResumeFlg>& inParties)
{
    for (const auto& [partyNo, party] : inParties)
        setInfo(party);
}

void ConfPartyStatusDataManager::SetInfo(const JsonValue& inParties)
{
    // With three members, this reads "1", "2" and "3". A gap in the names throws, and the parties
    // before it are stored by then.
    for (int i = 1; i <= int(inParties.Count()); ++i)
        UpdatePartyInfo(inParties, i);
}

void ConfPartyStatusDataManager::UpdatePartyInfo(const RParty& inParty) { setInfo(inParty); }
void ConfPartyStatusDataManager::UpdatePartyInfo(const RPartyAndResumeFlg& inParty) { setInfo(inParty); }

void ConfPartyStatusDataManager::UpdatePartyInfo(const JsonValue& inParties, int inIndex)
{
    const std::string name = std::to_string(inIndex);
    if (!inParties.Contains(name))
        throw std::out_of_range(Format("There is no party {}", name));
    PartyStatusData party;
    party.SetParams(inParties[name]);
    s_partyStatuses->Set(party.PartyId, party);
}

const PartyStatusData* ConfPartyStatusDataManager::GetPartyData(int inPartyNo)
{
    return s_partyStatuses->Find(inPartyNo);
}

std::vector<Shared<SwordInfo>> ConfPartyStatusDataManager::GetPartySwordData(int inPartyNo)
{
    std::vector<Shared<SwordInfo>> swords;
    const PartyStatusData* const party = GetPartyData(inPartyNo);
    if (!party)
        return swords;
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    for (const auto& [slotNo, serialId] : party->slot()) {
        const Shared<SwordBaseData> sword = store.GetSwordBySerialId(serialId);
        // An empty slot and a serial id that the store doesn't know both give a blank entry, so
        // the slots stay complete.
        swords.push_back(sword ? Make<SwordInfo>(*sword, store) : Make<SwordInfo>());
        swords.back()->partyOrder = slotNo;
    }
    return swords;
}

// Gives a null pointer for an unknown or empty party.
Shared<SwordInfo> ConfPartyStatusDataManager::GetPartyCaptainData(int inPartyNo)
{
    const PartyStatusData* const party = GetPartyData(inPartyNo);
    return party && !party->isEmpty() ? party->GetPartyCaptainData() : Shared<SwordInfo>();
}

}
