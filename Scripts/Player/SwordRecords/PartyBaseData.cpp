#include "Scripts/Player/SwordRecords/PartyBaseData.h"

#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Base/Utility/TimeSpanExtensions.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Records/Rows/RBattleSlot.h"

namespace Morvek {

using namespace std::chrono;

namespace {

template<class Slot>
PartyBaseData::Slots slotsOf(const OrderedMap<int, Slot>& inSlots)
{
    PartyBaseData::Slots slots {};
    for (const auto& [slotNo, slot] : inSlots)
        slots[PartyBaseData::SlotIndex(slotNo)] = std::optional<int>(slot.serial_id).value_or(0);
    return slots;
}

bool isFilled(int inSerialId) { return inSerialId > 0; }

}

size_t PartyBaseData::SlotIndex(int inSlotNo)
{
    if (inSlotNo < 1 || size_t(inSlotNo) > SLOT_COUNT)
        throw std::out_of_range(Format("A party has no slot {}", inSlotNo));
    return size_t(inSlotNo) - 1;
}

PartyBaseData::PartyBaseData(const REnemyResultParty& inParty)
    : PartyId(inParty.party_no), PartyName(inParty.party_name), SlotSerialIdArray(slotsOf(inParty.slot))
{
}

PartyBaseData::PartyBaseData(const ControllerBattle::RPlayerBase& inSide)
    : PartyId(1), PartyName(inSide.party_name), SlotSerialIdArray(slotsOf(inSide.party))
{
}

void PartyBaseData::UpdateData(const JsonValue& inParty)
{
    RParty party {.party_no = getJsonIntResult(inParty, "party_no"),
                  .status = getJsonIntResult(inParty, "status"),
                  .party_name = getJsonStringResult(inParty, "party_name"),
                  .finished_at = getJsonStringResult(inParty, "finished_at")};
    for (const auto& [slotNo, slot] : JsonUtil::ToNumbered(inParty["slot"]))
        party.slot[slotNo].serial_id = slot["serial_id"].IsNull() ? 0 : getJsonIntResult(slot, "serial_id");
    setParty(party);
}

void PartyBaseData::UpdateData(const RParty& inParty) { setParty(inParty); }
void PartyBaseData::UpdateData(const RPartyAndResumeFlg& inParty) { setParty(inParty); }

bool PartyBaseData::IsPartyEmpty() const
{
    const auto counted = std::span(SlotSerialIdArray).subspan(PartyId == 1 ? 1 : 0);
    return std::ranges::all_of(counted, [](int serialId) { return serialId == 0; });
}

bool PartyBaseData::IsLeaderOnlyAvailable() const
{
    return isFilled(LeaderSerialId()) && std::ranges::count_if(SlotSerialIdArray, isFilled) == 1;
}

bool PartyBaseData::IsSomeoneInParty() const { return std::ranges::any_of(SlotSerialIdArray, isFilled); }
bool PartyBaseData::CheckIsNotOpen() const { return PartyStatus == int(PartyStatusType::Unreleased); }
bool PartyBaseData::CheckIsConquest() const { return PartyStatus == int(PartyStatusType::InConquest); }
bool PartyBaseData::CheckIsPartyStatusQuest() const { return PartyStatus == int(PartyStatusType::InQuest); }

milliseconds PartyBaseData::GetConquestRemainingTime() const
{
    return IsConquestStatusComplete() ? milliseconds(0) : *FinishedAt - ApptimeManager::Instance()->Now();
}

std::string PartyBaseData::GetConquestRemainingTimeText() const
{
    return TimeSpanExtensions::ToHourClockString(duration_cast<seconds>(GetConquestRemainingTime()));
}

bool PartyBaseData::IsConquestStatusComplete() const
{
    return !FinishedAt || *FinishedAt < ApptimeManager::Instance()->Now();
}

template<class Party>
void PartyBaseData::setParty(const Party& inParty)
{
    SlotSerialIdArray = slotsOf(inParty.slot);
    UpdatePartyData(PartyNumber(inParty.party_no), inParty.status);
    PartyName = inParty.party_name;
    FinishedAt = ParseDateTime(inParty.finished_at);
}

}
