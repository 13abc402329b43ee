/*
 * Starts a trigger's callback and works out when a repeating one is due again. run() launches the
 * callback as a task with the trigger's own cancellation token and goes on without awaiting it,
 * then onRun() counts the run. A linked token or owner ends the trigger by cancelling that same
 * token.
 */
#include "Scripts/System/Scheduler/EventTrigger.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Time.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/System/Scheduler/EventScheduler.h"

namespace Morvek {

namespace {

DateTime now() { return ApptimeManager::Instance()->Now(); }

}

EventTrigger* EventTrigger::SetSkippable(bool inIsSkippable)
{
    m_isSkippable = inIsSkippable;
    return this;
}

EventTrigger* EventTrigger::SetRunCondition(std::function<bool()> inCondition, EventRunConditionType inType)
{
    m_runConditionCallback = std::move(inCondition);
    m_runConditionType = inType;
    return this;
}

EventTrigger* EventTrigger::SetCancellationToken(const CancellationToken& inToken)
{
    // The temporary Shared keeps the trigger alive until Dispose() returns, even if cancelling
    // drops the last other reference.
    m_links.push_back(inToken.OnCancel([this] { Shared<EventTrigger>(this)->Dispose(); }));
    return this;
}

EventTrigger* EventTrigger::AddTo(const Component& inOwner) { return SetCancellationToken(inOwner.DestroyToken()); }

void EventTrigger::run()
{
    work().Forget(); // a failure is reported, and concerns no other trigger
    onRun();
}

Task<> EventTrigger::work()
{
    m_isAtWork = true;
    // Clears the flag when the callback throws or is cancelled as well, so that isRunning()
    // doesn't stay true.
    const Finally end([this] { m_isAtWork = false; });
    co_await m_callback(m_tokenSource.Token());
}

RepeatingEventTrigger::RepeatingEventTrigger(EventScheduler& inScheduler, std::chrono::milliseconds inInterval,
                                             Callback inCallback)
    : EventTrigger(now() + inInterval, std::move(inCallback)), m_scheduler(&inScheduler), m_interval(inInterval)
{
}

RepeatingEventTrigger* RepeatingEventTrigger::SetIgnoreTimeScale(bool inIgnores)
{
    m_ignoreTimeScale = inIgnores;
    return this;
}

RepeatingEventTrigger* RepeatingEventTrigger::SetMaxRepeatTimes(int inCount)
{
    m_maxRepeatTimes = inCount;
    return this;
}

RepeatingEventTrigger* RepeatingEventTrigger::SetRunImmediately(bool inIsImmediate)
{
    m_nextRun = inIsImmediate ? now() : now() + m_interval;
    // The scheduler keeps its list sorted by due time, so a changed time needs a new place in it.
    if (m_scheduler)
        m_scheduler->reschedule(*this);
    return this;
}

bool RepeatingEventTrigger::calculateNextRun()
{
    // At scale 2 an interval of 10 s takes 5 s. Scale 0 counts as 1, which avoids a division by
    // zero.
    const double speed = m_ignoreTimeScale || Time::Scale() <= 0 ? 1 : Time::Scale();
    m_nextRun = now() + std::chrono::duration_cast<std::chrono::milliseconds>(m_interval / speed);
    return true;
}

void RepeatingEventTrigger::onRun()
{
    if (m_maxRepeatTimes >= 0 && ++m_repeatTimes >= m_maxRepeatTimes)
        Dispose();
}

}
