/*
 * Keeps the current training journey in one static Journey, which replies fill and callers read
 * and clear. SetInfo overwrites the letter and the leave only when the reply has them, but renews
 * the return on each call. A leave stored by SetLeaveData goes before the one from the reply when
 * TakeLeaveData is called. A restart empties everything.
 */
#include "Scripts/Player/Swords/KiwameManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/ApptimeManager.h"

namespace Morvek {

static const ResetHook s_journeyReset {ResetHook::Moment::Restart, KiwameManager::Reset};

namespace {

struct Journey {
    std::optional<LeaveData> leave;
    std::optional<LeaveData> startedLeave;
    std::optional<LetterData> letter;
    std::optional<ReturnData> back;
};
Static<Journey> s_journey;

}

void KiwameManager::SetInfo(const HomeStartUpApi::REvolution& inEvolution)
{
    if (inEvolution.letter)
        s_journey->letter.emplace(*inEvolution.letter);
    if (inEvolution.leave)
        s_journey->leave.emplace(*inEvolution.leave);
    // The cast picks the other overload, which handles the return; without it this one would call
    // itself without end.
    SetInfo(static_cast<const ControllerHome::REvolution&>(inEvolution));
}

void KiwameManager::SetInfo(const ControllerHome::REvolution& inEvolution)
{
    clearBackData();
    if (inEvolution.back)
        s_journey->back.emplace(*inEvolution.back);
}

bool KiwameManager::HasLeave() { return s_journey->leave.has_value(); }
bool KiwameManager::HasLetter() { return s_journey->letter.has_value(); }
bool KiwameManager::HasBack() { return s_journey->back.has_value(); }
// HasBack goes first, as an empty back must not be dereferenced. At the exact finishing time the
// sword is not back yet.
bool KiwameManager::HasReturn() { return HasBack() && s_journey->back->IsReturn(ApptimeManager::Instance()->Now()); }

void KiwameManager::SetLeaveData(int inSwordId, int inSwordSerialId)
{
    s_journey->startedLeave.emplace(inSwordId, inSwordSerialId);
}

void KiwameManager::ClearLeaveData()
{
    s_journey->startedLeave.reset();
    s_journey->leave.reset();
}

LeaveData KiwameManager::TakeLeaveData()
{
    // A reference, so the exchange empties the one that is taken and leaves the other. With
    // neither set, value() throws.
    std::optional<LeaveData>& next = s_journey->startedLeave ? s_journey->startedLeave : s_journey->leave;
    return std::exchange(next, std::nullopt).value();
}

const std::optional<LetterData>& KiwameManager::GetLetterData() { return s_journey->letter; }
void KiwameManager::ClearLetterData() { s_journey->letter.reset(); }
const std::optional<ReturnData>& KiwameManager::GetReturnData() { return s_journey->back; }
void KiwameManager::clearBackData() { s_journey->back.reset(); }

void KiwameManager::Reset() { *s_journey = {}; }

}
