#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Something that will be done once. Any number of callers wait for it, each with a token of its own.
class IAsyncAwaiter : public Counted {
public:
    virtual bool IsDone() const = 0;
    virtual Task<> WaitForDone(CancellationToken inToken) const = 0;
};

class AsyncAwaiter : public IAsyncAwaiter {
public:
    bool IsDone() const override { return m_isDone; }
    Task<> WaitForDone(CancellationToken inToken) const override;
    // Once only.
    void SetDone();
    // Waits as WaitForDone does, and ends a task of any type with that: outTask takes its result from inTakeResult.
    Task<> FinishWhenDone(Shared<TaskState> outTask, std::function<void()> inTakeResult,
                          CancellationToken inToken) const;

private:
    bool m_isDone = false;
};

[[noreturn]] void throwNotDone();

// The same with a result, which stands once it is done.
template<class T>
class AsyncResultAwaiter final : public Counted {
public:
    bool IsDone() const { return m_awaiter->IsDone(); }
    const T& Result() const
    {
        if (!IsDone())
            throwNotDone();
        return *m_result;
    }
    Task<T> WaitForDone(CancellationToken inToken) const
    {
        const auto task = Make<ResultState<T>>();
        const auto takeResult = [task, self = Shared(this)] { task->result = self->Result(); };
        m_awaiter->FinishWhenDone(task, takeResult, std::move(inToken)).Forget();
        return Task<T>(task);
    }
    void SetDone(T inResult)
    {
        m_awaiter->SetDone();
        m_result = std::move(inResult);
    }

private:
    Shared<AsyncAwaiter> m_awaiter = Make<AsyncAwaiter>();
    std::optional<T> m_result;
};

}
