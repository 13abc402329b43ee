#include "Scripts/Common/PlayerState/KiwameManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Common/PlayerState/ApptimeManager.h"

namespace Morvek {

namespace {

struct State {
    std::optional<LeaveData> leave;
    std::optional<LeaveData> startedLeave;
    std::optional<LetterData> letter;
    std::optional<ReturnData> back;
};
Static<State> s_journey;

template<class Back>
void setBack(const Maybe<Back>& inBack)
{
    s_journey->back.reset();
    if (inBack)
        s_journey->back = {inBack->serial_id, ParseDateTime(inBack->finished_at)};
}

}

void KiwameManager::SetInfo(const HomeStartUpApi::REvolution& inEvolution)
{
    if (inEvolution.letter)
        s_journey->letter = {inEvolution.letter->serial_id, inEvolution.letter->sword_id,
                             inEvolution.letter->letter_id};
    if (inEvolution.leave)
        s_journey->leave = {inEvolution.leave->sword_id, inEvolution.leave->serial_id};
    setBack(inEvolution.back);
}

void KiwameManager::SetInfo(const ControllerHome::REvolution& inEvolution) { setBack(inEvolution.back); }

bool KiwameManager::HasLeave() { return s_journey->leave.has_value(); }
bool KiwameManager::HasLetter() { return s_journey->letter.has_value(); }
bool KiwameManager::HasBack() { return s_journey->back.has_value(); }
bool KiwameManager::HasReturn() { return HasBack() && s_journey->back->IsReturn(ApptimeManager::Instance()->Now()); }

void KiwameManager::SetLeaveData(int inSwordId, int inSwordSerialId)
{
    s_journey->startedLeave = {inSwordId, inSwordSerialId};
}

std::optional<LeaveData> KiwameManager::TakeLeaveData()
{
    return std::exchange(s_journey->startedLeave ? s_journey->startedLeave : s_journey->leave, std::nullopt);
}

void KiwameManager::ClearLeaveData()
{
    s_journey->startedLeave.reset();
    s_journey->leave.reset();
}

const std::optional<LetterData>& KiwameManager::GetLetterData() { return s_journey->letter; }
void KiwameManager::ClearLetterData() { s_journey->letter.reset(); }
const std::optional<ReturnData>& KiwameManager::GetReturnData() { return s_journey->back; }
void KiwameManager::clearBackData() { s_journey->back.reset(); }

}
