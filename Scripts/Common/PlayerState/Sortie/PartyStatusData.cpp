/*
 * Reads a party from JSON and answers questions about its expedition and members. Times are
 * measured against ApptimeManager's clock at each call, so the answers change without new data.
 */
#include "Scripts/Common/PlayerState/Sortie/PartyStatusData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Api/Repository/Records/Rows/RParty.h"
#include "Scripts/Common/PlayerState/ApptimeManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/Utility/TimeSpanExtensions.h"

namespace Morvek {

using namespace std::chrono;

void PartyStatusData::SetParams(const JsonValue& inParty)
{
    RParty party = inParty.To<RParty>();
    // SetPartyParam copies the status unconditionally, so the old one has to be put into the row
    // first.
    party.status = inParty["status"].Int(Status);
    SetPartyParam(party);
    SetPartySlot(party.slot);
}

milliseconds PartyStatusData::RemainingTime() const
{
    if (!finishedAt)
        return milliseconds(0);
    return std::max(*finishedAt - ApptimeManager::Instance()->Now(), milliseconds(0));
}

std::string PartyStatusData::GetRemainingTimeText() const
{
    return TimeSpanExtensions::ToHourClockString(duration_cast<seconds>(RemainingTime()));
}

bool PartyStatusData::IsStatusComplete() const
{
    // At the exact end time this is still false, though RemainingTime is already 0.
    return !finishedAt || *finishedAt < ApptimeManager::Instance()->Now();
}

bool PartyStatusData::isEmpty() const
{
    // A party whose slots were never set counts as empty too.
    return std::ranges::all_of(slot, [](const auto& entry) { return entry.second == 0; });
}

Shared<SwordInfo> PartyStatusData::GetPartyCaptainData() const
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    // The captain is the sword in slot 1; the result is null when the store doesn't know that
    // serial id.
    const Shared<SwordBaseData> captain = store.GetSwordBySerialId(slot.Get(1));
    return captain ? Make<SwordInfo>(*captain, store) : Shared<SwordInfo>();
}

}
