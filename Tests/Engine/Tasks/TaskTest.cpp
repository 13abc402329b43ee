/*
 * Tests coroutine tasks: results and failures reach whoever awaits, and a failure that nobody
 * awaits is reported. The Stage's Await turns frames until its task is done, then gives back the
 * result or throws the failure; a cancellation arrives as a Cancelled exception. addLater and
 * failLater wait a frame first, so that they end after the call that began them has returned.
 */
#include "Engine/Core/FrameLoop.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

Task<int> addLater(int inA, int inB)
{
    co_await NextFrame();
    co_return inA + inB;
}

Task<> failLater()
{
    co_await NextFrame();
    throw std::runtime_error("broken");
}

struct Plain : Counted {
    explicit Plain(bool& outIsGone) : m_isGone(outIsGone) { }
    ~Plain() override { m_isGone = true; }
    Task<int> Work()
    {
        co_await NextFrame();
        co_return m_value;
    }

private:
    bool& m_isGone;
    int m_value = 7;
};

TEST(Task, ResultsFailuresAndCancellationsReachWhoAwaits)
{
    Stage stage;
    EXPECT_EQ(stage.Await(addLater(2, 3)), 5);
    EXPECT_THROW(stage.Await(failLater()), std::runtime_error);
    EXPECT_THROW(stage.Await(WaitUntil([]() -> bool { throw std::logic_error("broken"); })), std::logic_error);
    EXPECT_TRUE(stage.TakeReports().empty());

    CancellationSource source;
    const Task<> wait = NextFrame(source.Token());
    source.Cancel();
    EXPECT_FALSE(wait.IsDone()) << "a wait looks at its token only when its frame comes";
    EXPECT_THROW(stage.Await(wait), Cancelled);
    EXPECT_TRUE(stage.Await(EndsCancelled(Forever(source.Token()))));
}

TEST(Task, FailuresThatNobodyAwaitsAreReportedOnceWithTheirWay)
{
    Stage stage;
    Untyped(failLater()).Forget();
    stage.Frame(3);
    const std::vector<std::string> reports = stage.TakeReports();
    ASSERT_EQ(reports.size(), 1u);
    EXPECT_EQ(std::ranges::count(reports[0], '\n'), 3) << "who reports it, and two coroutines: " << reports[0];
}

TEST(Task, MemberCoroutinesKeepTheirObject)
{
    Stage stage;
    bool isGone = false;
    Shared<Plain> plain = Make<Plain>(isGone);
    const Task<int> task = plain->Work();
    // The coroutine still waits for its frame and now holds the last reference; without it,
    // m_value would be read from a dead object.
    plain = {};
    EXPECT_FALSE(isGone);
    EXPECT_EQ(stage.Await(task), 7);
    EXPECT_TRUE(isGone);
}

TEST(Task, GroupsEndWithTheirTasks)
{
    Stage stage;
    // The result is the place in the list of the one that ended first: Delay(1) stands at 1.
    EXPECT_EQ(stage.Await(WhenAny({Delay(2), Delay(1), Delay(3)})), 1);
    const double begin = Time::Now();
    stage.Await(WhenAll({Delay(1), Delay(2)}));
    EXPECT_NEAR(Time::Now() - begin, 2, 0.1);
    EXPECT_THROW(stage.Await(WhenAll({Delay(100), failLater()})), std::runtime_error);

    CancellationSource timeOut;
    timeOut.CancelAfter(0.5);
    EXPECT_THROW(stage.Await(Delay(100, timeOut.Token())), Cancelled);
}

TEST(Task, ALinkedTokenOutlivesItsSource)
{
    const auto waitLinked = [](const CancellationToken& token) {
        // linked is gone as the lambda returns, so the cancellation has to reach the token without
        // it.
        const CancellationSource linked {token};
        return Forever(linked.Token());
    };
    CancellationSource source;
    const Task<> task = waitLinked(source.Token());
    source.Cancel();
    EXPECT_TRUE(task.HasFailed());
}

TEST(Task, TheGamesOwnWaitsStandStillWhileThePhoneSleeps)
{
    Stage stage;
    const Task<> game = Delay(1), clock = Delay(60, {}, {.isScaled = false});
    // One turn of 100 seconds: the unscaled 60 are over, but the scaled 1 isn't, since game time
    // doesn't take in so long a gap.
    FrameLoop::TurnByHand(100);
    EXPECT_TRUE(clock.IsDone());
    EXPECT_FALSE(game.IsDone());
    stage.Await(game);
}

TEST(Task, WorkersComeBackToTheMainThread)
{
    Stage stage;
    std::thread::id worker;
    stage.Await(RunOnWorker([&worker] { worker = std::this_thread::get_id(); }));
    EXPECT_NE(worker, std::this_thread::get_id());
    EXPECT_THROW(stage.Await(RunOnWorker([] { throw std::runtime_error("broken"); })), std::runtime_error);
}

TEST(Task, NothingBeginsWhenAWorkerComesBackToAGameThatHasEnded)
{
    bool wentOn = false;
    {
        Stage stage;
        // The pointer is a parameter, which is copied into the coroutine; a capture would live in
        // the lambda and be gone with it while the worker still sleeps.
        const auto wait = [](bool* outWentOn) static -> Task<> {
            co_await RunOnWorker([] { std::this_thread::sleep_for(std::chrono::milliseconds(20)); });
            *outWentOn = true;
        };
        // The Stage ends while the worker sleeps its 20 milliseconds, and the coroutine isn't
        // resumed.
        wait(&wentOn).Forget();
    }
    EXPECT_FALSE(wentOn);
}

}
}
