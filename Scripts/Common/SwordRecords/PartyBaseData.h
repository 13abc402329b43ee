#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Data/DateTime.h"
#include "Scripts/Api/Repository/Records/RParty.h"

namespace Morvek {

// One party of six slots.
class PartyBaseData : public Counted {
public:
    static constexpr size_t SLOT_COUNT = 6;

    PartyBaseData() = default;
    explicit PartyBaseData(const RParty& inParty) { UpdateData(inParty); }

    void UpdateData(const RParty& inParty);

    int LeaderSerialId() const { return SlotSerialIdArray[0]; }
    bool CheckIsNotOpen() const;
    bool CheckIsConquest() const;
    bool CheckIsPartyStatusQuest() const;

    int PartyId = 0; // from 1
    int PartyStatus = 0;
    std::string PartyName;
    std::optional<DateTime> FinishedAt;               // of its expedition
    std::array<int, SLOT_COUNT> SlotSerialIdArray {}; // the first one leads; 0 is an empty slot
};

}
