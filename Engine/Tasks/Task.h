#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/CoroutineRules.h"

// Tasks: coroutines on the main thread. A task starts when it is called and runs until its first real wait.
// Whoever awaits it goes on inside the call that finishes it; awaiting a finished one does not suspend.
// A failure that nobody awaited is reported once, a cancellation never.
namespace Engine {

// What a task is, apart from its result. Counted by its handles and, while it runs, by itself.
class TaskState : public Counted {
public:
    bool IsDone() const { return m_isDone; }
    bool HasFailed() const { return m_isDone && m_failure; }
    const std::exception_ptr& Failure() const { return m_failure; }

    void Await(std::coroutine_handle<> inWaiting);
    void ThrowFailure(); // and takes note that somebody saw it
    void Finish();
    void Fail(std::exception_ptr inFailure);

    // Tasks begun and not yet finished, for those who look for leaks.
    static size_t RunningCount();

protected:
    TaskState();
    ~TaskState() override;

private:
    bool m_isDone = false;
    bool m_isSeen = false;
    std::exception_ptr m_failure;
    std::coroutine_handle<> m_waiting;
    std::vector<std::coroutine_handle<>> m_furtherWaiting;
};

template<class T>
class ResultState : public TaskState {
public:
    std::optional<T> result;
};
template<>
class ResultState<void> : public TaskState { };

template<class T>
class TaskPromise;

template<class T = void>
class [[nodiscard]] Task {
public:
    Task() = default; // an empty task counts as done, and can't be awaited for a result
    explicit Task(Shared<ResultState<T>> inState) : m_state(std::move(inState)) { }

    bool IsDone() const { return !m_state || m_state->IsDone(); }
    bool HasFailed() const { return m_state && m_state->HasFailed(); }
    // Lets the task go on alone. Its failure will be reported.
    void Forget() const { }
    const Shared<ResultState<T>>& State() const { return m_state; }

    struct Awaiter {
        Shared<ResultState<T>> state;
        bool isLast;

        bool await_ready() const { return !state || state->IsDone(); }
        void await_suspend(std::coroutine_handle<> inWaiting) { state->Await(inWaiting); }
        T await_resume()
        {
            if (state)
                state->ThrowFailure();
            if constexpr (!std::is_void_v<T>) {
                if constexpr (std::copy_constructible<T>) {
                    if (!isLast)
                        return *state->result;
                }
                return std::move(*state->result);
            }
        }
    };
    Awaiter operator co_await() const& { return {m_state, false}; }
    Awaiter operator co_await() && { return {std::move(m_state), true}; }

private:
    Shared<ResultState<T>> m_state;
};

// The part of a promise that does not depend on the result.
class PromiseBase {
public:
    std::suspend_never initial_suspend() noexcept { return {}; }

    struct FinalAwaiter {
        bool await_ready() const noexcept { return false; }
        void await_suspend(std::coroutine_handle<>) const noexcept { promise.end(); }
        void await_resume() const noexcept { }
        PromiseBase& promise;
    };
    FinalAwaiter final_suspend() noexcept { return {*this}; }
    [[gnu::noinline]] void unhandled_exception() noexcept;

protected:
    PromiseBase() = default;
    explicit PromiseBase(const Counted* inOwner) : m_owner(inOwner)
    {
        if (m_owner)
            m_owner->Hold();
    }

    template<class First>
    static const Counted* ownerOf(const First& inFirst)
    {
        if constexpr (std::derived_from<First, Counted>)
            return &inFirst;
        else
            return nullptr;
    }

    void begin(TaskState* inState, std::coroutine_handle<> inFrame);

private:
    void end() noexcept;

    const Counted* m_owner = nullptr; // a member coroutine keeps its object until it has unwound
    TaskState* m_state = nullptr;
    std::coroutine_handle<> m_frame;
    std::exception_ptr m_failure;
};

template<class T>
class TaskPromise final : public PromiseBase {
public:
    TaskPromise() = default;
    template<class First, class... Rest>
    explicit TaskPromise(const First& inFirst, const Rest&...) : PromiseBase(ownerOf(inFirst))
    {
    }

    Task<T> get_return_object()
    {
        m_result = new ResultState<T>;
        begin(m_result, std::coroutine_handle<TaskPromise>::from_promise(*this));
        return Task<T>(Shared<ResultState<T>>(m_result));
    }
    template<class U>
    void return_value(U&& inValue)
    {
        m_result->result.emplace(std::forward<U>(inValue));
    }

private:
    ResultState<T>* m_result = nullptr;
};

template<>
class TaskPromise<void> final : public PromiseBase {
public:
    TaskPromise() = default;
    template<class First, class... Rest>
    explicit TaskPromise(const First& inFirst, const Rest&...) : PromiseBase(ownerOf(inFirst))
    {
    }

    Task<> get_return_object();
    void return_void() { }
};

// A task that ordinary code finishes. When its last copy goes without a word, the task is cancelled.
template<class T = void>
class TaskSource {
public:
    TaskSource() : m_end(Engine::Make<End>()) { }

    Task<T> Get() const { return Task<T>(m_end->state); }
    bool IsDone() const { return m_end->state->IsDone(); }
    // Each does nothing once the task is finished.
    template<class... U>
    void Set(U&&... inValue) const
    {
        const auto state = m_end->state;
        if (state->IsDone())
            return;
        if constexpr (!std::is_void_v<T>)
            state->result.emplace(std::forward<U>(inValue)...);
        state->Finish();
    }
    void Fail(std::exception_ptr inFailure) const { Shared(m_end->state)->Fail(std::move(inFailure)); }
    void Cancel() const { Fail(std::make_exception_ptr(Cancelled())); }

private:
    struct End final : Counted {
        ~End() override
        {
            if (!state->IsDone())
                state->Fail(std::make_exception_ptr(Cancelled()));
        }
        Shared<ResultState<T>> state = Engine::Make<ResultState<T>>();
    };
    Shared<End> m_end;
};

// The moments of a frame at which waits are tested, in their order.
enum class Phase : uint8_t { Input, EarlyUpdate, Update, LateUpdate, EndOfFrame };

// A wait that belongs to a phase. Its first test comes in a later frame than the call, and each test looks at the
// token first: cancelling resumes nobody by itself.
class FrameWait {
public:
    using Condition = std::function<bool()>;
    FrameWait(CancellationToken inToken, Phase inPhase, Condition inCondition = {})
        : m_phase(inPhase), m_token(std::move(inToken)), m_condition(std::move(inCondition))
    {
    }
    FrameWait(const FrameWait&) = delete;

    bool await_ready();
    void await_suspend(std::coroutine_handle<> inWaiting);
    void await_resume();
    operator Task<>() &&; // for those who want to keep it

    // Called by the frame loop.
    static void Test(Phase inPhase);
    // Cancels every wait and every new one until none is left: the game is ending.
    static void EndAll();
    static size_t Count();

private:
    bool isOver();

    Phase m_phase;
    int64_t m_frame = 0;
    CancellationToken m_token;
    Condition m_condition;
    std::exception_ptr m_failure;
    std::coroutine_handle<> m_waiting;
};

struct DelayOptions {
    bool isScaled = true; // in game time, which stands still while the phone sleeps
    Phase phase = Phase::Update;
};

FrameWait NextFrame(CancellationToken inToken = {}, Phase inPhase = Phase::Update);
FrameWait Frames(int inCount, CancellationToken inToken = {}, Phase inPhase = Phase::Update);
FrameWait Delay(double inSeconds, CancellationToken inToken = {}, DelayOptions inOptions = {});
FrameWait WaitUntil(std::function<bool()> inCondition, CancellationToken inToken = {}, Phase inPhase = Phase::Update);
// Never comes back but by cancellation, and then at once.
Task<> Forever(CancellationToken inToken);

// Done when all are done; fails with the first that fails.
Task<> WhenAll(std::vector<Task<>> inTasks);
// Done with the first that is done, whose position it returns. The others go on.
Task<int> WhenAny(std::vector<Task<>> inTasks);
// Waits for the end without its failure: true when it was cancelled. Any other failure is thrown.
Task<bool> EndsCancelled(Task<> inTask);
// Goes on when either the task or the token ends; the task itself goes on in the latter case.
Task<> OrCancelled(Task<> inTask, CancellationToken inToken);
// For lists of tasks whose results don't matter.
template<class T>
Task<> Untyped(const Task<T>& inTask);
Task<> UntypedState(Shared<TaskState> inState);
template<class T>
Task<> Untyped(const Task<T>& inTask)
{
    return UntypedState(Shared<TaskState>(inTask.State()));
}

// Done after inFirst, with what inResult then returns. For templates, in which no coroutine may stand.
Task<> FinishAfter(Task<> inFirst, std::function<void()> inTakeResult, Shared<TaskState> outState);
template<class T>
Task<T> Then(Task<> inFirst, std::function<T()> inResult)
{
    const auto state = Engine::Make<ResultState<T>>();
    FinishAfter(
        std::move(inFirst), [state, result = std::move(inResult)] { state->result = result(); }, state)
        .Forget();
    return Task<T>(state);
}

}

template<class T, class... Parameters>
struct std::coroutine_traits<Engine::Task<T>, Parameters...>
    : Engine::CoroutineRules::Checked<Engine::TaskPromise<T>, Parameters...> { };
