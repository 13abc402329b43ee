#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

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

private:
    bool m_isDone = false;
};

[[noreturn]] void throwNotDone();

// The same with a result, which stands once it is done.
template<class T>
class AsyncResultAwaiter final : public AsyncAwaiter {
public:
    const T& Result() const
    {
        if (!IsDone())
            throwNotDone();
        return *m_result;
    }
    void SetDone(T inResult)
    {
        if (!IsDone())
            m_result = std::move(inResult);
        AsyncAwaiter::SetDone();
    }

private:
    std::optional<T> m_result;
};

}
