#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Tasks/IAsyncHandler.h"

namespace Morvek {

// Starts waiting work, one piece a frame and only so many at once.
class AsyncTaskRunner {
public:
    static constexpr int DEFAULT_PARALLEL_COUNT = 5;

    explicit AsyncTaskRunner(int inParallel) : Parallel(inParallel) { }
    ~AsyncTaskRunner() { Dispose(); }
    AsyncTaskRunner(const AsyncTaskRunner&) = delete;

    // In front of all that wait, or behind them.
    void Add(Shared<IAsyncTask> inTask, bool inIsPrioritize);
    // Does the same with one that waits already; false when it doesn't.
    bool TryUpdatePriority(const Shared<IAsyncTask>& inTask, bool inIsPrioritize);
    const ObservableValue<bool>& IsRunning() const { return m_isRunning; }
    // Nothing runs and nothing waits. IsRunning tells of new work only from the next frame on.
    bool IsIdle() const { return !m_isRunning.Value() && m_waitList.empty(); }
    void Dispose();

    const int Parallel; // how many run at once, at most

private:
    void update();

    std::vector<Shared<IAsyncTask>> m_runList;
    std::deque<Shared<IAsyncTask>> m_waitList;
    std::optional<Subscription> m_tick; // from the first task on
    ObservableValue<bool> m_isRunning;
};

}
