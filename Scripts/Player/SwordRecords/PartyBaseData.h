#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Data/DateTime.h"
#include "Scripts/Base/Utility/BaseJsonData.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"

namespace Morvek {

struct REnemyResultParty;

// One party of six slots. A source that names a slot beyond them is an out_of_range, and changes nothing.
class PartyBaseData : public Counted, public BaseJsonData {
public:
    static constexpr size_t SLOT_COUNT = 6;
    using Slots = std::array<int, SLOT_COUNT>;
    static size_t SlotIndex(int inSlotNo); // from 0, of a slot as the server numbers it

    PartyBaseData() = default;
    explicit PartyBaseData(const JsonValue& inParty) { UpdateData(inParty); }
    explicit PartyBaseData(const RParty& inParty) { UpdateData(inParty); }
    explicit PartyBaseData(const RPartyAndResumeFlg& inParty) { UpdateData(inParty); }
    explicit PartyBaseData(const REnemyResultParty& inParty);
    explicit PartyBaseData(const ControllerBattle::RPlayerBase& inSide); // as party 1

    void UpdateData(const JsonValue& inParty);
    void UpdateData(const RParty& inParty);
    void UpdateData(const RPartyAndResumeFlg& inParty);
    void UpdatePartyData(PartyNumber inParty, int inStatus) { PartyId = inParty.FromOne(), PartyStatus = inStatus; }

    PartyNumber Number() const { return PartyNumber(PartyId); }
    PartyPlace Place() const { return Number().Place(); }

    int LeaderSerialId() const { return SlotSerialIdArray[0]; }
    bool IsPartyEmpty() const; // the first party never loses its leader, so he doesn't count
    bool IsLeaderOnlyAvailable() const;
    bool IsSomeoneInParty() const;
    bool CheckIsNotOpen() const;
    bool CheckIsConquest() const;
    bool CheckIsPartyStatusQuest() const;

    std::chrono::milliseconds GetConquestRemainingTime() const; // never below 0
    std::string GetConquestRemainingTimeText() const;
    bool IsConquestStatusComplete() const; // also without an expedition

    int PartyId = 0; // from 1
    int PartyStatus = 0;
    std::string PartyName;
    std::optional<DateTime> FinishedAt; // of its expedition
    Slots SlotSerialIdArray {};         // the first one leads; 0 is an empty slot

private:
    template<class Party>
    void setParty(const Party& inParty);
};

}
