#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Data/DateTime.h"
#include "Scripts/Common/PlayerState/Sortie/SwordInfo.h"
#include "Scripts/Common/PlayerState/Swords/PartyStatusType.h"

namespace Morvek {

// One party as the sortie screens know it.
class PartyStatusData {
public:
    // From either record of a party, and from its slots.
    template<class Party>
    void SetPartyParam(const Party& inParty)
    {
        PartyNo = inParty.party_no;
        Status = inParty.status;
        PartyName = inParty.party_name;
        if (!inParty.finished_at.empty())
            finishedAt = ParseDateTime(inParty.finished_at);
    }
    template<class Slot>
    void SetPartySlot(const OrderedMap<int, Slot>& inSlots)
    {
        for (const auto& [slotNo, record] : inSlots) {
            if (slotNo >= 1)
                slot[slotNo] = record.serial_id.value_or(0);
        }
    }
    void SetParams(const JsonValue& inParty); // both; without a status the old one stays

    bool CheckIsNotOpen() const { return Status == int(PartyStatusType::Unreleased); }
    bool CheckIsWaiting() const { return Status == int(PartyStatusType::Waiting); }
    bool CheckIsConquest() const { return Status == int(PartyStatusType::InConquest); }
    bool CheckIsPartyStatusQuest() const { return Status == int(PartyStatusType::InQuest); }

    std::chrono::milliseconds RemainingTime() const; // of its expedition, never below 0
    std::string GetRemainingTimeText() const;
    bool IsStatusComplete() const; // the time has passed, or there is none
    bool isEmpty() const;
    Shared<SwordInfo> GetPartyCaptainData() const;

    int PartyNo = 0;
    int Status = 0;
    std::string PartyName;
    std::optional<DateTime> finishedAt;
    OrderedMap<int, int> slot; // serial ids by slot from 1; 0 is an empty one
};

}
