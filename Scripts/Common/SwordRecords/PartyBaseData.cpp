/*
 * Copies the server's record of a party and answers questions about its status.
 */
#include "Scripts/Common/SwordRecords/PartyBaseData.h"

#include "Scripts/Common/PlayerState/Swords/PartyStatusType.h"

namespace Morvek {

void PartyBaseData::UpdateData(const RParty& inParty)
{
    PartyId = inParty.party_no;
    PartyStatus = inParty.status;
    PartyName = inParty.party_name;
    FinishedAt = ParseDateTime(inParty.finished_at);
    // Cleared first, so a slot that the reply leaves out becomes empty and doesn't keep its old
    // sword.
    SlotSerialIdArray = {};
    for (const auto& [slotNo, slot] : inParty.slot) {
        if (slotNo < 1 || size_t(slotNo) > SLOT_COUNT)
            throw std::out_of_range(Format("A party has no slot {}", slotNo));
        // The server counts slots from 1: its slot 1 goes to index 0, the leader, and slot 6 to
        // index 5.
        SlotSerialIdArray[size_t(slotNo) - 1] = slot.serial_id.value_or(0);
    }
}

bool PartyBaseData::CheckIsNotOpen() const { return PartyStatus == int(PartyStatusType::Unreleased); }
bool PartyBaseData::CheckIsConquest() const { return PartyStatus == int(PartyStatusType::InConquest); }
bool PartyBaseData::CheckIsPartyStatusQuest() const { return PartyStatus == int(PartyStatusType::InQuest); }

}
