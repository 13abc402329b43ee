/*
 * Runs callbacks once the app's clock reaches their time. Create puts a trigger into a list with
 * the latest time first, so the next one due is at the back; process looks there once a frame, and
 * handle decides whether it runs, waits or is skipped. Triggers with a further time go back into
 * the list, and started runs stay in m_activeRuns until a sweep finds them finished.
 */
#include "Scripts/System/Scheduler/EventScheduler.h"

#include "Engine/Core/Log.h"
#include "Scripts/Player/ApptimeManager.h"

namespace Morvek {

VIEW(EventScheduler)

namespace {

EventTrigger::Callback asCallback(IEventScheduler::Action inAction)
{
    return [action = std::move(inAction)](CancellationToken) {
        action();
        return Task<>();
    };
}

// One that fails doesn't hold.
bool holds(const std::function<bool()>& inCondition)
{
    try {
        return !inCondition || inCondition();
    } catch (...) {
        ReportFailure(std::current_exception(), "the condition of a scheduled event");
        return false;
    }
}

}

Shared<EventTrigger> EventScheduler::Create(DateTime inDueTime, EventTrigger::Callback inCallback,
                                            CancellationToken inToken)
{
    const auto trigger = Make<EventTrigger>(inDueTime, std::move(inCallback));
    add(trigger, inToken);
    return trigger;
}

Shared<EventTrigger> EventScheduler::Create(DateTime inDueTime, Action inAction)
{
    return Create(inDueTime, asCallback(std::move(inAction)), {});
}

Shared<RepeatingEventTrigger> EventScheduler::Create(Interval inInterval, EventTrigger::Callback inCallback,
                                                     CancellationToken inToken)
{
    const auto trigger = Make<RepeatingEventTrigger>(*this, inInterval, std::move(inCallback));
    add(trigger, inToken);
    return trigger;
}

Shared<RepeatingEventTrigger> EventScheduler::Create(Interval inInterval, Action inAction)
{
    return Create(inInterval, asCallback(std::move(inAction)), {});
}

void EventScheduler::Dispose()
{
    // Triggers are handed this token in add, so cancelling it also concerns runs that have already
    // left the list; clearing alone would only let go of them.
    m_tokenSource.Cancel();
    m_triggerList.clear();
    m_activeRuns.clear();
}

void EventScheduler::add(const Shared<EventTrigger>& inTrigger, const CancellationToken& inToken)
{
    inTrigger->SetCancellationToken(inToken)->SetCancellationToken(m_tokenSource.Token());
    insertEventSorted(inTrigger);
}

// Of those with the same time, the older one runs first.
void EventScheduler::insertEventSorted(Shared<EventTrigger> inTrigger)
{
    // With the latest first, lower_bound stops before equal times: 20 put into 30, 20, 10 lands
    // between 30 and the old 20, which is nearer the back and is taken first.
    const auto place = std::ranges::lower_bound(m_triggerList, inTrigger->NextRun(), std::greater(),
                                                [](const Shared<EventTrigger>& each) { return each->NextRun(); });
    m_triggerList.insert(place, std::move(inTrigger));
}

void EventScheduler::reschedule(EventTrigger& inTrigger)
{
    const Shared<EventTrigger> trigger = &inTrigger;
    // A trigger that runDueTriggers has taken out is not found here; if it goes on, that loop's
    // end sorts it in by its new time.
    if (std::erase(m_triggerList, trigger) > 0)
        insertEventSorted(trigger);
}

Task<> EventScheduler::process(CancellationToken inToken)
{
    while (true) {
        co_await NextFrame(inToken);
        runDueTriggers();
    }
}

void EventScheduler::runDueTriggers()
{
    // Put back only after the loop: a trigger that waits for its condition keeps its due time, and
    // would otherwise be taken again at once without end.
    std::vector<Shared<EventTrigger>> again;
    while (!m_triggerList.empty() && m_triggerList.back()->NextRun() <= ApptimeManager::Instance()->Now()) {
        const Shared<EventTrigger> trigger = m_triggerList.back();
        m_triggerList.pop_back();
        if (!trigger->isCancelled() && handle(trigger))
            again.push_back(trigger);
    }
    for (const Shared<EventTrigger>& trigger : again)
        insertEventSorted(trigger);
    std::erase_if(m_activeRuns, [](const Shared<EventTrigger>& trigger) { return !trigger->isRunning(); });
}

bool EventScheduler::handle(const Shared<EventTrigger>& inTrigger)
{
    const bool isAllowed = holds(inTrigger->m_runConditionCallback);
    if (!isAllowed && inTrigger->m_runConditionType == EventRunConditionType::WaitUntilTrue)
        return true;
    // Runs leave m_activeRuns only after the loop in runDueTriggers, so one that started and
    // finished earlier in this frame still makes a skippable trigger give way.
    const bool givesWay = inTrigger->m_isSkippable && !m_activeRuns.empty();
    if (isAllowed && !givesWay && !inTrigger->isRunning()) {
        m_activeRuns.push_back(inTrigger);
        inTrigger->run();
    }
    // A skipped run moves on to its next time too. Cancellation is checked again because the
    // callback may have caused it.
    return !inTrigger->isCancelled() && inTrigger->calculateNextRun();
}

}
