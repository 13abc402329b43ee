/*
 * Holds one table of repair slots, filled from replies and counted down by the clock. While the
 * polling runs, each slot is updated every frame; when its time is up, it is marked as finished
 * and the repair is ended in PlayerData. A finished slot keeps its status until Finish or
 * FinishCompletedSlot empties it, so GetFinishedCount counts those still waiting for that. Stop
 * ends only the polling and leaves the table as it is.
 */
#include "Scripts/Player/Slots/RepairSituationManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/SlotPolling.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

static const ResetHook s_resetRepairs {ResetHook::Moment::Restart, RepairSituationManager::Stop};

using namespace std::chrono;

static Static<RepairSituationManager::Slots> s_repairSlots;
static Static<SlotPolling> s_repairPolling;

// Whether a slot starts as finished is judged by ServerTime, not by the running clock. With an end
// at 12:00 and a ServerTime of 12:05, IsFinished is true from the start, so Update returns early
// and EndRepair isn't called.
RepairSituationManager::RepairSlotData::RepairSlotData(SlotStatusType inStatus, int inSwordId, int inSwordSerialId,
                                                       std::optional<DateTime> inFinishedAt)
    : Status(inStatus), SwordId(inSwordId), SwordSerialId(inSwordSerialId),
      SwordName(TextData::GenerateSwordName(inSwordId)), FinishedAt(inFinishedAt),
      IsFinished(inStatus == SlotStatusType::InUsing && inFinishedAt
                 && *inFinishedAt <= PlayerData::Current().ServerTime)
{
    // Gives RemainingTime its value before the first poll. It can also end the repair at once,
    // when the clock has passed the end but ServerTime hadn't.
    Update();
}

void RepairSituationManager::RepairSlotData::Update()
{
    // The comparison relies on the order of SlotStatusType, where InUsing comes last. The test of
    // IsFinished keeps EndRepair from running again on each later frame.
    if (Status < SlotStatusType::InUsing || IsFinished || !FinishedAt)
        return;
    // An end 3 seconds ago would give -3 s. It is raised to 0, which is why the next line can test
    // for exactly 0.
    RemainingTime = std::max(*FinishedAt - ApptimeManager::Instance()->Now(), milliseconds(0));
    IsFinished = RemainingTime == milliseconds(0);
    if (IsFinished)
        PlayerData::Current().EndRepair(SwordSerialId);
}

void RepairSituationManager::RepairSlotData::ToEmpty()
{
    // Status has to change along with the flag: FinishedAt stays in the past, so a slot still
    // InUsing would end its repair again at the next Update.
    Status = SlotStatusType::Empty;
    IsFinished = false;
}

void RepairSituationManager::SetData(const OrderedMap<int, HomeIndexApi::RSituation::RRepair>& inRepair)
{
    s_repairSlots->Clear();
    for (const auto& [slotNo, slot] : inRepair)
        s_repairSlots->Set(
            slotNo,
            {SlotStatusType(slot.status), slot.sword_id, slot.sword_serial_id, ReadFinishTime(slot.finished_at)});
}

void RepairSituationManager::SetData(const AbstractRepairRepairApi& inRepairApi)
{
    // Slots that the reply doesn't name stay as they are. The sword id is taken from the player's
    // own sword, found by its serial id.
    const SwordPartyData& swords = *PlayerData::Current().SwordPartyData;
    for (const auto& [slotNo, slot] : inRepairApi.repair) {
        const Shared<SwordBaseData> sword = swords.GetSwordBySerialId(slot.sword_serial_id);
        // Slots set earlier in the loop stay set when this throws.
        if (!sword)
            throw std::out_of_range(Format("The sword {} under repair isn't the player's", slot.sword_serial_id));
        s_repairSlots->Set(
            slotNo, {SlotStatusType::InUsing, sword->SwordId, sword->SerialId, ReadFinishTime(slot.finished_at)});
    }
}

void RepairSituationManager::FinishCompletedSlot()
{
    for (auto& [slotNo, slot] : *s_repairSlots) {
        if (slot.IsFinished)
            slot.ToEmpty();
    }
}

void RepairSituationManager::Finish(int inSlotId) { s_repairSlots->Get(inSlotId).ToEmpty(); }

int RepairSituationManager::GetFinishedCount()
{
    return int(std::ranges::count_if(*s_repairSlots, [](const auto& slot) { return slot.second.IsFinished; }));
}

const RepairSituationManager::RepairSlotData& RepairSituationManager::GetSlotData(int inSlotId)
{
    return s_repairSlots->Get(inSlotId);
}

const RepairSituationManager::Slots& RepairSituationManager::GetAllSlotData() { return *s_repairSlots; }

void RepairSituationManager::Start()
{
    // The update reads the static table anew each time, so slots set after Start are polled too.
    s_repairPolling->Start([] {
        for (auto& [slotNo, slot] : *s_repairSlots)
            slot.Update();
    });
}

void RepairSituationManager::Stop() { s_repairPolling->Stop(); }

}
