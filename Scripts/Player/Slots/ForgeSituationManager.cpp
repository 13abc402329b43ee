/*
 * Keeps a status and a countdown for each slot of the forge. The SetData overloads and CompleteAt
 * replace whole entries, which also resets IsFinished; polling then calls Update on the entries in
 * place. GetFinishedCount reads the stored marks, not the clock, so it is as fresh as the last
 * poll or replacement.
 */
#include "Scripts/Player/Slots/ForgeSituationManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Slots/SlotPolling.h"

namespace Morvek {

static const ResetHook s_resetForge {ResetHook::Moment::Restart, ForgeSituationManager::Stop};

static Static<ForgeSituationManager::Slots> s_forgeSlots;
static Static<SlotPolling> s_forgePolling;

ForgeSituationManager::ForgeSlotData::ForgeSlotData(SlotStatusType inStatus, std::optional<DateTime> inFinishedAt)
    : Status(inStatus), FinishedAt(inFinishedAt)
{
    Update();
}

void ForgeSituationManager::ForgeSlotData::Update()
{
    // A finished slot is left alone from then on, so RemainingTime keeps its first value below 0
    // until the entry is replaced.
    if (Status < SlotStatusType::InUsing || IsFinished || !FinishedAt)
        return;
    RemainingTime = *FinishedAt - ApptimeManager::Instance()->Now();
    // Exactly 0 isn't finished yet: 5 ms before the end gives 5, and 5 ms after it gives -5 and
    // sets the mark.
    IsFinished = RemainingTime < std::chrono::milliseconds(0);
}

void ForgeSituationManager::SetData(const OrderedMap<int, HomeIndexApi::RSituation::RForge>& inForge)
{
    s_forgeSlots->Clear();
    for (const auto& [slotNo, slot] : inForge)
        s_forgeSlots->Set(slotNo, {SlotStatusType(slot.status), ReadFinishTime(slot.finished_at)});
}

void ForgeSituationManager::SetData(const OrderedMap<int, ForgeApi::RForge>& inForge)
{
    for (const auto& [slotNo, slot] : inForge)
        s_forgeSlots->Set(slotNo, {SlotStatusType::InUsing, ReadFinishTime(slot.finished_at)});
}

void ForgeSituationManager::SetData(const ForgeStartApi& inForgeStartApi)
{
    s_forgeSlots->Set(inForgeStartApi.slot_no, {SlotStatusType::InUsing, ReadFinishTime(inForgeStartApi.finished_at)});
}

void ForgeSituationManager::SetData(const ForgeStartMultipleApi& inForgeStartMultipleApi)
{
    // An empty optional compares below every time, so the first time read replaces it; 10:00,
    // 12:00 and 11:00 give 12:00. With no time at all, value() throws.
    std::optional<DateTime> last;
    for (const RMultipleTime& time : inForgeStartMultipleApi.multiple)
        last = std::max(last, ReadFinishTime(time.finished_at));
    s_forgeSlots->Set(inForgeStartMultipleApi.slot_no, {SlotStatusType::InUsing, last.value()});
}

void ForgeSituationManager::CompleteAt(int inSlotIndex)
{
    s_forgeSlots->Set(inSlotIndex, {SlotStatusType::Empty, std::nullopt});
}

int ForgeSituationManager::GetFinishedCount()
{
    return int(std::ranges::count_if(*s_forgeSlots, [](const auto& slot) { return slot.second.IsFinished; }));
}

const ForgeSituationManager::ForgeSlotData& ForgeSituationManager::GetSlotData(int inSlotId)
{
    return s_forgeSlots->Get(inSlotId);
}

const ForgeSituationManager::Slots& ForgeSituationManager::GetAllSlotData() { return *s_forgeSlots; }

void ForgeSituationManager::Start()
{
    s_forgePolling->Start([] {
        for (auto& [slotNo, slot] : *s_forgeSlots)
            slot.Update();
    });
}

void ForgeSituationManager::Stop() { s_forgePolling->Stop(); }

}
