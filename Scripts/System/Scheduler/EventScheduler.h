#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/IDisposable.h"
#include "Scripts/System/Scheduler/EventTrigger.h"

namespace Morvek {

// Runs things at moments of the game clock, which follows the server's day and not the device's:
//     scheduler.Create(midnight, [this] { changeDate(); })->AddTo(*this);
// A trigger is scheduled when it is returned; nobody needs to keep it.
class IEventScheduler : public IDisposable {
public:
    using Action = std::function<void()>;
    using Interval = std::chrono::milliseconds;

    virtual Shared<EventTrigger> Create(DateTime inDueTime, EventTrigger::Callback inCallback,
                                        CancellationToken inToken) = 0;
    virtual Shared<EventTrigger> Create(DateTime inDueTime, Action inAction) = 0;
    // Due for the first time one interval from now.
    virtual Shared<RepeatingEventTrigger> Create(Interval inInterval, EventTrigger::Callback inCallback,
                                                 CancellationToken inToken) = 0;
    virtual Shared<RepeatingEventTrigger> Create(Interval inInterval, Action inAction) = 0;
};

class EventScheduler final : public Component, public IEventScheduler {
    COMPONENT(EventScheduler, Component)
public:
    Shared<EventTrigger> Create(DateTime inDueTime, EventTrigger::Callback inCallback,
                                CancellationToken inToken) override;
    Shared<EventTrigger> Create(DateTime inDueTime, Action inAction) override;
    Shared<RepeatingEventTrigger> Create(Interval inInterval, EventTrigger::Callback inCallback,
                                         CancellationToken inToken) override;
    Shared<RepeatingEventTrigger> Create(Interval inInterval, Action inAction) override;
    void Dispose() override; // cancels every trigger; nothing runs any more

protected:
    void awake() override { process(m_tokenSource.Token()).Forget(); }
    void onDestroy() override { Dispose(); }

private:
    friend class RepeatingEventTrigger;

    void add(const Shared<EventTrigger>& inTrigger, const CancellationToken& inToken);
    void insertEventSorted(Shared<EventTrigger> inTrigger);
    void reschedule(EventTrigger& inTrigger);
    Task<> process(CancellationToken inToken);
    void runDueTriggers();
    bool handle(const Shared<EventTrigger>& inTrigger); // true when it is to come again

    CancellationSource m_tokenSource;
    std::vector<Shared<EventTrigger>> m_triggerList; // the earliest is the last
    std::vector<Shared<EventTrigger>> m_activeRuns;
};

}
