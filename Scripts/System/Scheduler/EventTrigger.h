#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Data/DateTime.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Component;
}

namespace Morvek {

class EventScheduler;

// What becomes of a run that is due while its condition doesn't hold.
enum class EventRunConditionType { WaitUntilTrue, SkipIfFalse };

// Something that an EventScheduler runs once. Calls that set it up return the trigger.
class EventTrigger : public Counted {
public:
    using Callback = std::function<Task<>(CancellationToken)>;

    EventTrigger(DateTime inNextRun, Callback inCallback) : m_nextRun(inNextRun), m_callback(std::move(inCallback)) { }

    DateTime NextRun() const { return m_nextRun; }
    // It is left out when it comes due while any run is still at work.
    EventTrigger* SetSkippable(bool inIsSkippable);
    EventTrigger* SetRunCondition(std::function<bool()> inCondition, EventRunConditionType inType);
    // It is disposed with that token, or that component.
    EventTrigger* SetCancellationToken(const CancellationToken& inToken);
    EventTrigger* AddTo(const Component& inOwner);
    // It never runs again, and the token of a run at work is cancelled.
    void Dispose() { m_tokenSource.Cancel(); }

protected:
    friend class EventScheduler;

    // After it was due, whether it ran or not: true when it has a next time.
    virtual bool calculateNextRun() { return false; }
    virtual void onRun() { }

    DateTime m_nextRun;

private:
    bool isCancelled() const { return m_tokenSource.IsCancelled(); }
    bool isRunning() const { return m_isAtWork && !isCancelled(); }
    void run();
    Task<> work();

    Callback m_callback;
    bool m_isSkippable = false;
    std::function<bool()> m_runConditionCallback;
    EventRunConditionType m_runConditionType = EventRunConditionType::WaitUntilTrue;
    bool m_isAtWork = false;
    CancellationSource m_tokenSource;
    std::vector<CancellationRegistration> m_links;
};

// One that comes again. Each interval counts from when it last ran: times that the clock jumped over are lost.
class RepeatingEventTrigger final : public EventTrigger {
public:
    RepeatingEventTrigger(EventScheduler& inScheduler, std::chrono::milliseconds inInterval, Callback inCallback);

    // Otherwise the interval shrinks as game time speeds up.
    RepeatingEventTrigger* SetIgnoreTimeScale(bool inIgnores);
    RepeatingEventTrigger* SetMaxRepeatTimes(int inCount); // -1: for ever
    // It is due now, or one interval from now.
    RepeatingEventTrigger* SetRunImmediately(bool inIsImmediate);

protected:
    bool calculateNextRun() override;
    void onRun() override;

private:
    Ref<EventScheduler> m_scheduler;
    std::chrono::milliseconds m_interval;
    bool m_ignoreTimeScale = true;
    int m_maxRepeatTimes = -1;
    int m_repeatTimes = 0;
};

}
