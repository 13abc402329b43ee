#pragma once

#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"

namespace Morvek {

class SwordInfo;

// One party as the sortie screens know it: the store's record, under names of their own.
class PartyStatusData final : public PartyBaseData {
public:
    PartyStatusData() = default;
    explicit PartyStatusData(const PartyBaseData& inParty) : PartyBaseData(inParty) { }

    // From either record of a party, and from its slots alone.
    template<class Party>
    void SetPartyParam(const Party& inParty)
    {
        UpdateData(inParty);
    }
    template<class Slot>
    void SetPartySlot(const OrderedMap<int, Slot>& inSlots)
    {
        for (const auto& [slotNo, record] : inSlots)
            SlotSerialIdArray[SlotIndex(slotNo)] = record.serial_id.value_or(0);
    }
    void SetParams(const JsonValue& inParty); // without a status the old one stays

    bool CheckIsWaiting() const { return PartyStatus == int(PartyStatusType::Waiting); }
    std::chrono::milliseconds RemainingTime() const { return GetConquestRemainingTime(); }
    std::string GetRemainingTimeText() const { return GetConquestRemainingTimeText(); }
    bool IsStatusComplete() const { return IsConquestStatusComplete(); }
    bool isEmpty() const { return !IsSomeoneInParty(); }
    Shared<SwordInfo> GetPartyCaptainData() const; // none without one

    int PartyNo() const { return PartyId; }
    int Status() const { return PartyStatus; }
    const std::optional<DateTime>& finishedAt() const { return FinishedAt; }
    OrderedMap<int, int> slot() const; // serial ids by slot from 1; 0 is an empty one
};

}
