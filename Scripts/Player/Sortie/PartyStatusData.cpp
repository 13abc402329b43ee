/*
 * Reads a party from a reply, and hands out its captain and its slots in the forms that the sortie
 * screens use.
 */
#include "Scripts/Player/Sortie/PartyStatusData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/SwordInfo.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

void PartyStatusData::SetParams(const JsonValue& inParty)
{
    RParty party = inParty.To<RParty>();
    // Filled in before UpdateData, so that a reply without a status passes on the present one.
    party.status = inParty["status"].Int(PartyStatus);
    UpdateData(party);
}

Shared<SwordInfo> PartyStatusData::GetPartyCaptainData() const
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    const Shared<SwordBaseData> captain = store.GetSwordBySerialId(LeaderSerialId());
    return captain ? Make<SwordInfo>(*captain, store) : Shared<SwordInfo>();
}

OrderedMap<int, int> PartyStatusData::slot() const
{
    OrderedMap<int, int> slots;
    // Ids 12, 0, 7 become 1:12, 2:0, 3:7; empty slots keep their places.
    for (int slotNo = 1; const int serialId : SlotSerialIdArray)
        slots.Set(slotNo++, serialId);
    return slots;
}

}
