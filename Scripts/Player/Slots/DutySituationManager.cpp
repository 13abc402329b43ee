/*
 * Follows the castle's duty in a single shared state. SetData fills it from a reply, polling moves
 * it from Working to Completed when the time has passed, and Complete puts it back to Waiting.
 * finishedAt is set exactly while the status isn't Waiting, and each change here keeps the two in
 * step.
 */
#include "Scripts/Player/Slots/DutySituationManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Slots/SlotPolling.h"

namespace Morvek {

static const ResetHook s_resetDuty {ResetHook::Moment::Restart, DutySituationManager::Stop};

using namespace std::chrono;

namespace {

struct State {
    DutySituationStatusType status = DutySituationStatusType::Waiting;
    std::optional<DateTime> finishedAt;
    DutySituationManager::SwordNames swordNames;
    SlotPolling polling;
};
Static<State> s_duty;

}

void DutySituationManager::SetData(const Maybe<HomeIndexApi::RSituation::RDuty>& inDuty)
{
    // No duty is stored as six vacant places and no time, which clears the former one.
    if (!inDuty)
        return SetData(SwordIds(), "");
    SetData({inDuty->horse_sword_id1, inDuty->horse_sword_id2, inDuty->field_sword_id1, inDuty->field_sword_id2,
             inDuty->bout_sword_id1, inDuty->bout_sword_id2},
            inDuty->finished_at);
}

void DutySituationManager::SetData(const SwordIds& inSwordIds, std::string_view inFinishedAt)
{
    std::ranges::transform(inSwordIds, s_duty->swordNames.begin(), TextData::GenerateSwordName);
    s_duty->finishedAt = ReadFinishTime(inFinishedAt);
    s_duty->status = s_duty->finishedAt ? DutySituationStatusType::Working : DutySituationStatusType::Waiting;
    // A time that has already passed turns into Completed here, not at the first poll.
    update();
}

void DutySituationManager::Complete()
{
    s_duty->finishedAt.reset();
    s_duty->status = DutySituationStatusType::Waiting;
}

DutySituationStatusType DutySituationManager::Status() { return s_duty->status; }
std::optional<DateTime> DutySituationManager::FinishedAt() { return s_duty->finishedAt; }

milliseconds DutySituationManager::RemainingTime()
{
    if (!s_duty->finishedAt)
        return milliseconds(0);
    return std::max(*s_duty->finishedAt - ApptimeManager::Instance()->Now(), milliseconds(0));
}

const DutySituationManager::SwordNames& DutySituationManager::SwordArray() { return s_duty->swordNames; }

void DutySituationManager::Start() { s_duty->polling.Start(update); }
void DutySituationManager::Stop() { s_duty->polling.Stop(); }

void DutySituationManager::update()
{
    // RemainingTime is also 0 when no duty runs, so the status is asked first. A duty due at 12:00
    // is completed at 12:00 exactly.
    if (s_duty->status == DutySituationStatusType::Working && RemainingTime() == milliseconds(0))
        s_duty->status = DutySituationStatusType::Completed;
}

}
