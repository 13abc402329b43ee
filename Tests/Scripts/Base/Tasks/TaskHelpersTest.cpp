/*
 * Tests how loads are queued, limited and awaited, and how tasks are bounded in time, turned into
 * stepped routines or completed by hand. Stage drives time here: nothing that waits for a frame
 * moves on until the test passes one. The controller tests use a fake load that notes its start in
 * a shared string and ends only when told to, so the order of starts can be compared as text.
 */
#include "Engine/Graphics/Sprite.h"
#include "Engine/Stage.h"
#include "Scripts/Base/Tasks/AsyncAwaiter.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/System/AssetBundleManager/Containers/AbstractAsyncTaskController.h"

namespace Morvek {
namespace {

// Keys in the order in which their loads began. It outlives a single test, so a test that reads it
// clears it first.
std::string s_started;

class Load final : public IAsyncAssetLoadHandler<Sprite> {
public:
    explicit Load(std::string inPath) : m_path(std::move(inPath)) { }
    void Execute() override { s_started += m_path; }
    // Nothing completes a load by itself. Until this is called it keeps its place among the
    // running ones.
    void Finish() { m_isSucceeded = true; }
    const std::string& AssetPath() const override { return m_path; }
    const Observable<Ref<Sprite>>& OnLoadSucceedObservable() const override { return m_succeeded; }

private:
    std::string m_path;
    Subject<Ref<Sprite>> m_succeeded;
};

class Loader final : public AbstractAsyncTaskController<std::string, Sprite> {
public:
    using AbstractAsyncTaskController::AbstractAsyncTaskController;
    Load& Require(const std::string& inKey, TaskPriority inPriority)
    {
        // The cast holds because createTask below makes nothing but Load.
        return static_cast<Load&>(*requireTask(inKey, inPriority));
    }

private:
    NewTask createTask(const std::string& inKey) override { return {Make<Load>(inKey), true}; }
};

TEST(AbstractAsyncTaskController, LoadsAFewAtATimeByPriority)
{
    Stage stage;
    s_started.clear();
    using enum AsyncTaskController::TaskPriority;
    Loader loader(2);
    loader.Initialize();
    // The reference is kept so that the test can finish this load later and compare its address
    // with that of a repeated request.
    Load& first = loader.Require("1", Low);
    loader.Require("2", Low);
    loader.Require("x", Low);
    stage.Frame();
    EXPECT_EQ(s_started, "1");
    for (const char* key : {"a", "b"})
        loader.Require(key, Middle);
    loader.Require("d", Low);
    // Asking again for a known key gives back the same task instead of a second one.
    EXPECT_EQ(&loader.Require("1", High), &first);
    // Raised to High and then disposed, "x" must not start, though it would have come before "a"
    // and "b".
    loader.Require("x", High).Dispose();
    stage.Frame(3);
    // With a limit of 2, "1" and one more may run. Middle goes before Low, and of the two Middle
    // loads the later request, "b", goes first.
    EXPECT_EQ(s_started, "1b");
    EXPECT_TRUE(loader.IsRunning().Value());
    first.Finish();
    stage.Frame(2);
    // Finishing "1" frees one place, and "a" takes it ahead of the waiting Low loads "2" and "d".
    EXPECT_EQ(s_started, "1ba");

    const Task<> wait = loader.WaitForRunning({});
    loader.Dispose();
    // Disposing the controller cancels those who wait for it, rather than leaving them waiting for
    // loads that will not end.
    EXPECT_THROW(stage.Await(wait), Cancelled);
    EXPECT_FALSE(loader.IsRunning().Value());
}

TEST(AbstractAsyncTaskController, WaitsAlsoForWhatHasNotBegun)
{
    Stage stage;
    Loader loader(1);
    Load& load = loader.Require("1", Loader::TaskPriority::Low);
    // The wait begins before any frame has passed, so it must count queued loads too and not end
    // at once.
    const Task<> wait = loader.WaitForRunning({});
    stage.Frame(3);
    EXPECT_FALSE(wait.IsDone());
    load.Finish();
    stage.Await(wait);
}

TEST(TaskExtensions, TellsWhetherATaskCameInTime)
{
    Stage stage;
    // Gives true if the task did not come within the limit of 2. The source is also passed by
    // address, so that a timeout can cancel the delay itself.
    const auto take = [&](double seconds, CancellationSource& source) {
        return stage.Await(TimeoutWithErrorExceptions(Delay(seconds, source.Token()), 2, {}, &source));
    };
    CancellationSource inTime, late, cancelled;
    EXPECT_FALSE(take(1, inTime));
    EXPECT_FALSE(inTime.IsCancelled());
    EXPECT_TRUE(take(3, late));
    EXPECT_TRUE(late.IsCancelled());
    cancelled.Cancel();
    // A task that was cancelled beforehand counts as not in time, even though its delay of 1 is
    // below the limit.
    EXPECT_TRUE(take(1, cancelled));
    const auto fail = []() static -> Task<> {
        co_await NextFrame();
        throw std::runtime_error("failed");
    };
    // A failure of the task itself is passed on and not reported as a timeout.
    EXPECT_THROW(stage.Await(TimeoutWithErrorExceptions(fail(), 2, {})), std::runtime_error);

    Routine routine = ToMorvekCoroutine(fail());
    // Step gives true while the task is unfinished. After the frame the task has failed, and the
    // next Step throws its error.
    EXPECT_TRUE(routine.Step());
    stage.Frame();
    EXPECT_THROW(routine.Step(), std::runtime_error);
    EXPECT_FALSE(ToMorvekCoroutine({}).Step());

    int failures = 0, result = 0;
    const auto count = [&](const std::exception_ptr&) { ++failures; };
    // With a handler the error goes there, and Step just reports the end.
    Routine handled = ToMorvekCoroutine(fail(), count);
    const auto answer = []() static -> Task<int> {
        co_await NextFrame();
        co_return 5;
    };
    Routine answered = ToMorvekCoroutine(answer(), [&](int value) { result = value; });
    // An empty callback is allowed, and the result is then dropped.
    Routine unheard = ToMorvekCoroutine(answer(), {});
    EXPECT_TRUE(answered.Step());
    stage.Frame();
    // This is the first step of this routine, yet it already ends: the task went on with the
    // frame, not with the steps.
    EXPECT_FALSE(handled.Step());
    EXPECT_FALSE(answered.Step());
    EXPECT_FALSE(unheard.Step());
    EXPECT_EQ(failures, 1);
    EXPECT_EQ(result, 5);
}

TEST(AsyncAwaiter, IsDoneOnce)
{
    Stage stage;
    const auto awaiter = Make<AsyncResultAwaiter<int>>();
    EXPECT_THROW(awaiter->Result(), std::logic_error);
    CancellationSource impatient;
    const Task<int> cancelled = awaiter->WaitForDone(impatient.Token());
    const Task<int> waiting = awaiter->WaitForDone({});
    // Cancelling one waiter must leave the other waiting for the same result.
    impatient.Cancel();
    EXPECT_THROW(stage.Await(cancelled), Cancelled);
    awaiter->SetDone(5);
    EXPECT_EQ(stage.Await(waiting), 5);
    // A second result is refused and the first one, 5, stays.
    EXPECT_THROW(awaiter->SetDone(6), std::logic_error);
    EXPECT_EQ(awaiter->Result(), 5);
}

}
}
