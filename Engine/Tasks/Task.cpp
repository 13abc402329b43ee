/*
 * Keeps the state that a coroutine shares with its handles, resumes those who await it, and holds
 * the waits that go on at a certain phase of a frame. A promise makes the state when the coroutine
 * is called and finishes or fails it after the coroutine's frame is gone, which resumes the
 * waiters inside that call. Frame waits list themselves by phase in one shared place, from which
 * Test resumes those that are over and EndAll cancels the rest. The functions further down combine
 * tasks through TaskSource and FinishAfter.
 */
#include "Engine/Tasks/Task.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"

#include <cxxabi.h>

namespace Engine {

namespace {

size_t s_running = 0;

struct Waits {
    // Indexed by the number of the Phase. The pointers own nothing, so a FrameWait must stay at
    // its address until it is resumed.
    std::array<std::vector<FrameWait*>, 5> byPhase;
    bool isEnding = false;
    CancellationSource end; // for what waits for nothing
};
Static<Waits> s_waits;

// Goes on when a task has ended, however it ended, and leaves its failure unseen.
struct EndAwaiter {
    Shared<TaskState> state;
    bool await_ready() const { return !state || state->IsDone(); }
    void await_suspend(std::coroutine_handle<> inWaiting) { state->Await(inWaiting); }
    void await_resume() { }
};

}

TaskState::TaskState() { ++s_running; }

TaskState::~TaskState()
{
    if (!m_isDone)
        --s_running;
    // Only here is it certain that nobody can still await the task and see the failure.
    if (m_failure && !m_isSeen)
        ReportFailure(m_failure, "a task that nobody awaited");
}

size_t TaskState::RunningCount() { return s_running; }

void TaskState::Await(std::coroutine_handle<> inWaiting)
{
    // The first to wait has a field of its own, so a task with one waiter needs no vector.
    if (!m_waiting)
        m_waiting = inWaiting;
    else
        m_furtherWaiting.push_back(inWaiting);
}

void TaskState::ThrowFailure()
{
    if (!m_failure)
        return;
    m_isSeen = true;
    std::rethrow_exception(m_failure);
}

void TaskState::Finish()
{
    if (m_isDone)
        return;
    // Set before anybody is resumed, so that a waiter already finds the task done and a nested
    // Finish returns early.
    m_isDone = true;
    --s_running;
    // Those who go on may drop the last handle of this task.
    const auto first = std::exchange(m_waiting, nullptr);
    // Both are taken into locals, and nothing after the first resume may touch a member.
    const auto further = std::exchange(m_furtherWaiting, {});
    if (first)
        first.resume();
    for (const auto waiting : further)
        waiting.resume();
}

void TaskState::Fail(std::exception_ptr inFailure)
{
    if (m_isDone)
        return;
    m_failure = std::move(inFailure);
    Finish();
}

void PromiseBase::begin(TaskState* inState, std::coroutine_handle<> inFrame)
{
    m_state = inState;
    // The running coroutine's own hold, given back at the close of end(): the state outlives a
    // handle dropped early.
    m_state->Hold();
    m_frame = inFrame;
}

void PromiseBase::unhandled_exception() noexcept
{
    m_failure = std::current_exception();
    // Compares the exact type, so a class derived from Cancelled would be noted too.
    if (*abi::__cxa_current_exception_type() != typeid(Cancelled))
        NotePlaceOfFailure(m_failure, __builtin_return_address(0)); // in the coroutine
}

void PromiseBase::end() noexcept
{
    // The frame goes first, with everything in it; then the others go on.
    const Counted* const owner = m_owner;
    // The promise lies inside the frame, so whatever is needed later is copied out before
    // destroy(). The owner is released after that, because destructors of the coroutine's locals
    // may still use it.
    TaskState* const state = m_state;
    std::exception_ptr failure = std::move(m_failure);
    m_frame.destroy();
    if (owner)
        owner->Release();
    if (failure)
        state->Fail(std::move(failure));
    else
        state->Finish();
    state->Release();
}

Task<> TaskPromise<void>::get_return_object()
{
    auto* const state = new ResultState<void>;
    begin(state, std::coroutine_handle<TaskPromise>::from_promise(*this));
    return Task<>(Shared<ResultState<void>>(state));
}

bool FrameWait::await_ready()
{
    // While all is ending, a new wait doesn't suspend but throws Cancelled at once, and so never
    // enters a list.
    if (!s_waits->isEnding)
        return false;
    m_failure = std::make_exception_ptr(Cancelled());
    return true;
}

void FrameWait::await_suspend(std::coroutine_handle<> inWaiting)
{
    m_waiting = inWaiting;
    // Test compares with this frame: a wait begun during Update of frame 10 for LateUpdate is
    // first tested in frame 11.
    m_frame = Time::Frame();
    s_waits->byPhase[size_t(m_phase)].push_back(this);
}

void FrameWait::await_resume()
{
    if (m_failure)
        std::rethrow_exception(m_failure);
}

FrameWait::operator Task<>() &&
{
    // Everything comes in as a parameter, since parameters are kept in the coroutine's frame,
    // while captures would go with the lambda.
    const auto wait = [](CancellationToken inToken, Phase inPhase, Condition inCondition) static -> Task<> {
        co_await FrameWait(std::move(inToken), inPhase, std::move(inCondition));
    };
    return wait(std::move(m_token), m_phase, std::move(m_condition));
}

bool FrameWait::isOver()
{
    if (m_token.IsCancelled()) {
        m_failure = std::make_exception_ptr(Cancelled());
        return true;
    }
    try {
        return !m_condition || m_condition();
    } catch (...) {
        // Kept for await_resume, so that it is thrown in the waiting coroutine and not in the
        // frame loop.
        m_failure = std::current_exception();
        return true;
    }
}

void FrameWait::Test(Phase inPhase)
{
    const int64_t frame = Time::Frame();
    std::vector<FrameWait*>& waits = s_waits->byPhase[size_t(inPhase)];
    std::vector<FrameWait*> tested;
    // A resumed coroutine may list a new wait for the same phase, which would invalidate an
    // iteration over the list itself.
    tested.swap(waits);
    std::vector<FrameWait*> kept;
    for (FrameWait* const wait : tested) {
        // Once resumed, the wait may be destroyed, so its pointer is neither read again nor kept.
        if (wait->m_frame < frame && wait->isOver())
            wait->m_waiting.resume();
        else
            kept.push_back(wait);
    }
    // What began to wait meanwhile stands behind those who waited before.
    kept.insert(kept.end(), waits.begin(), waits.end());
    waits = std::move(kept);
}

void FrameWait::EndAll()
{
    s_waits->isEnding = true;
    s_waits->end.Cancel();
    // Whoever is resumed may cause changes in lists already passed, hence the repetition until all
    // are empty.
    while (Count() > 0) {
        for (auto& waits : s_waits->byPhase) {
            for (FrameWait* const wait : std::exchange(waits, {})) {
                wait->m_failure = std::make_exception_ptr(Cancelled());
                wait->m_waiting.resume();
            }
        }
    }
    s_waits->isEnding = false;
}

size_t FrameWait::Count()
{
    size_t count = 0;
    for (const auto& waits : s_waits->byPhase)
        count += waits.size();
    return count;
}

FrameWait NextFrame(CancellationToken inToken, Phase inPhase) { return {std::move(inToken), inPhase}; }

FrameWait Frames(int inCount, CancellationToken inToken, Phase inPhase)
{
    // Begun in frame 10, a count of 3 is over in frame 13. Counts of 0 and 1 both end in frame 11,
    // where the first test comes.
    return {std::move(inToken), inPhase, [last = Time::Frame() + inCount] { return Time::Frame() >= last; }};
}

FrameWait Delay(double inSeconds, CancellationToken inToken, DelayOptions inOptions)
{
    // The time runs from this call, not from the co_await.
    if (inOptions.isScaled)
        return {std::move(inToken), inOptions.phase,
                [due = Time::Scaled() + inSeconds] { return Time::Scaled() >= due; }};
    return {std::move(inToken), inOptions.phase, [due = Time::Now() + inSeconds] { return Time::Now() >= due; }};
}

FrameWait WaitUntil(std::function<bool()> inCondition, CancellationToken inToken, Phase inPhase)
{
    return {std::move(inToken), inPhase, std::move(inCondition)};
}

Task<> Forever(CancellationToken inToken)
{
    TaskSource<> never;
    // This wait stands in no phase list, so EndAll reaches it only through the second token.
    const CancellationSource end {inToken, s_waits->end.Token()};
    const auto registration = end.Token().OnCancel([never] { never.Cancel(); });
    co_await never.Get();
}

Task<> WhenAll(std::vector<Task<>> inTasks)
{
    const auto watch = [](Task<> inTask, std::shared_ptr<size_t> inLeft, TaskSource<> inAll) static -> Task<> {
        try {
            co_await inTask;
        } catch (...) {
            inAll.Fail(std::current_exception());
        }
        // Counts failed tasks too; Set does nothing when Fail came first.
        if (--*inLeft == 0)
            inAll.Set();
    };
    TaskSource<> all;
    const auto left = std::make_shared<size_t>(inTasks.size());
    // No watcher would count down to zero for an empty list.
    if (inTasks.empty())
        all.Set();
    for (Task<>& task : inTasks)
        watch(std::move(task), left, all).Forget();
    co_await all.Get();
}

Task<int> WhenAny(std::vector<Task<>> inTasks)
{
    TaskSource<int> first;
    // Set stores the position and finishes the state, so the Finish that follows in FinishAfter,
    // and all tasks that end later, change nothing.
    for (size_t i = 0; i < inTasks.size(); ++i)
        FinishAfter(std::move(inTasks[i]), [first, i] { first.Set(int(i)); }, first.Get().State()).Forget();
    const Task<int> result = first.Get();
    co_return co_await result;
}

Task<bool> EndsCancelled(Task<> inTask)
{
    try {
        co_await std::move(inTask);
        co_return false;
    } catch (const Cancelled&) {
        co_return true;
    }
}

Task<> OrCancelled(Task<> inTask, CancellationToken inToken)
{
    TaskSource<> end;
    const auto registration = inToken.OnCancel([end] { end.Cancel(); });
    // The task and the token finish the same state, and whichever comes first decides.
    FinishAfter(std::move(inTask), [] { }, end.Get().State()).Forget();
    co_await end.Get();
}

Task<> UntypedState(Shared<TaskState> inState)
{
    co_await EndAwaiter {inState};
    inState->ThrowFailure();
}

Task<> FinishAfter(Task<> inFirst, std::function<void()> inTakeResult, Shared<TaskState> outState)
{
    try {
        co_await std::move(inFirst);
        // Stands inside the try so that its exception fails outState as well, and before Finish,
        // which resumes those who read the result.
        inTakeResult();
    } catch (...) {
        outState->Fail(std::current_exception());
        co_return;
    }
    outState->Finish();
}

}
