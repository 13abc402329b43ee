#pragma once

#include "Scripts/Common/Tasks/AbstractAsyncHandler.h"

namespace Morvek {

// Starts waiting work, one piece a frame and only so many at once.
class AsyncTaskRunner {
public:
    static constexpr int DEFAULT_PARALLEL_COUNT = 5;

    explicit AsyncTaskRunner(int inParallel) : m_parallel(inParallel) { }
    ~AsyncTaskRunner() { Dispose(); }
    AsyncTaskRunner(const AsyncTaskRunner&) = delete;

    // In front of all that wait, or behind them.
    void Add(Shared<AsyncHandler> inTask, bool inIsPrioritize);
    // Does the same with one that waits already; false when it doesn't.
    bool TryUpdatePriority(const Shared<AsyncHandler>& inTask, bool inIsPrioritize);
    const ObservableValue<bool>& IsRunning() const { return m_isRunning; }
    void Dispose();

private:
    void update();

    int m_parallel;
    std::vector<Shared<AsyncHandler>> m_runList;
    std::deque<Shared<AsyncHandler>> m_waitList;
    std::optional<Subscription> m_tick; // from the first task on
    ObservableValue<bool> m_isRunning;
};

}
