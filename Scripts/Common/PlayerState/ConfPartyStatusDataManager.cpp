/*
 * Keeps the latest known state of each party in one static map, keyed by party number. SetInfo
 * fills it from either of two record types, and the getters read from it. Swords are stored as
 * serial ids and looked up in PlayerData at the time of asking, so a result reflects the swords as
 * they are then.
 */
#include "Scripts/Common/PlayerState/ConfPartyStatusDataManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/SwordPartyData.h"

namespace Morvek {

namespace {

Static<OrderedMap<int, PartyStatusData>> s_parties;

// One body for both record types, which share the fields used here. Parties missing from the input
// keep their old entry; those present are replaced whole.
template<class Record>
void setInfo(const OrderedMap<int, Record>& inParties)
{
    for (const auto& [partyNo, record] : inParties) {
        PartyStatusData party;
        party.PartyNo = record.party_no;
        party.Status = record.status;
        party.PartyName = record.party_name;
        party.finishedAt = ParseDateTime(record.finished_at);
        for (const auto& [slotNo, slot] : record.slot) {
            // Slots count from 1, and lower numbers are skipped. A slot without a serial id is
            // kept as 0, so it still has its place.
            if (slotNo >= 1)
                party.slot[slotNo] = slot.serial_id.value_or(0);
        }
        (*s_parties)[party.PartyNo] = std::move(party);
    }
}

}

void ConfPartyStatusDataManager::SetInfo(const OrderedMap<int, RParty>& inParties) { setInfo(inParties); }
void ConfPartyStatusDataManager::SetInfo(const OrderedMap<int, RPartyAndResumeFlg>& inParties) { setInfo(inParties); }

// Null for an unknown party. The pointer leads into the map, so a later SetInfo can change what it
// shows.
const PartyStatusData* ConfPartyStatusDataManager::GetPartyData(int inPartyNo) { return s_parties->Find(inPartyNo); }

std::vector<Shared<SwordInfo>> ConfPartyStatusDataManager::GetPartySwordData(int inPartyNo)
{
    std::vector<Shared<SwordInfo>> swords;
    const PartyStatusData* const party = GetPartyData(inPartyNo);
    if (!party)
        return swords;
    for (const auto& [slotNo, serialId] : party->slot) {
        const Shared<SwordBaseData> sword = PlayerData::Current().SwordPartyData->GetSwordBySerialId(serialId);
        // A slot whose sword isn't found gets a blank entry, so the list has one entry for each
        // stored slot.
        swords.push_back(sword ? Make<SwordInfo>(*sword) : Make<SwordInfo>());
        swords.back()->partyOrder = slotNo;
    }
    return swords;
}

Shared<SwordInfo> ConfPartyStatusDataManager::GetPartyCaptainData(int inPartyNo)
{
    const PartyStatusData* const party = GetPartyData(inPartyNo);
    // Unknown and empty parties both give null, so callers must test the result.
    return party && !party->isEmpty() ? party->GetPartyCaptainData() : Shared<SwordInfo>();
}

}
