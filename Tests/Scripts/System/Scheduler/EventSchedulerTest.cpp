/*
 * Moves a test clock past the due times of events and checks which ran, and in what order. The
 * events append short names to one shared string, and each step of the clock hands that string
 * back emptied, so an expectation covers just the time since the step before. The clock stage must
 * exist before the scheduler and the starting time are made, which the order of the fields
 * ensures.
 */
#include "Scripts/System/Scheduler/EventScheduler.h"

#include "Tests/Scripts/Player/GameClock.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

class EventSchedulerTest : public testing::Test {
protected:
    std::function<void()> note(const char* inName)
    {
        return [this, inName] { runs += inName; };
    }
    std::string after(double inSeconds)
    {
        stage.Pass(inSeconds);
        return std::exchange(runs, {});
    }

    ClockStage stage;
    EventScheduler& scheduler = GameObject::Create("Scheduler").AddComponent<EventScheduler>();
    const DateTime now = ApptimeManager::Instance()->Now();
    std::string runs;
};

TEST_F(EventSchedulerTest, RunsInTheOrderOfTimeAndGoesOnAfterAFailure)
{
    scheduler.Create(now + 1s, note("a"));
    scheduler.Create(now + 3s, note("b"));
    // Stands between "a" and "c" at the same second: "ac" shows that equal times keep the order of
    // creation and that a failure does not stop what follows.
    scheduler.Create(now + 1s, [] { throw std::runtime_error("broken"); });
    scheduler.Create(now + 1s, note("c"));
    scheduler.Create(now - 1h, note("past"));
    EXPECT_EQ(after(0.5), "past");
    EXPECT_EQ(after(1), "ac");
    EXPECT_EQ(after(9), "b");
    EXPECT_EQ(stage.TakeReports().size(), 1);
}

TEST_F(EventSchedulerTest, RepeatsFromThePresentAndAsOftenAsItMay)
{
    scheduler.Create(now + 1min, note("later"));
    scheduler.Create(2h, note("r"))->SetMaxRepeatTimes(3)->SetRunImmediately(true);
    EXPECT_EQ(after(1), "r");
    // The immediate run is the first of three and 18:00 the second. The third, due about 20:00,
    // comes once at 21:00, and then none is left.
    for (const auto& [time, expected] :
         {std::pair("2026-07-27 18:00:00", "laterr"), std::pair("2026-07-27 19:00:00", ""),
          std::pair("2026-07-27 21:00:00", "r"), std::pair("2026-07-28 21:00:00", "")}) {
        stage.SetNow(time);
        EXPECT_EQ(after(1), expected) << time;
    }
}

TEST_F(EventSchedulerTest, WaitsForAConditionOrSkips)
{
    bool isReady = false;
    scheduler.Create(now, note("waited"))
        ->SetRunCondition([&] { return isReady; }, EventRunConditionType::WaitUntilTrue);
    scheduler.Create(now, note("skipped"))
        ->SetRunCondition([&] { return isReady; }, EventRunConditionType::SkipIfFalse);
    EXPECT_EQ(after(1), "");
    isReady = true;
    EXPECT_EQ(after(1), "waited");
}

TEST_F(EventSchedulerTest, ARunAtWorkHoldsBackItselfAndWhatCanBeSkipped)
{
    const auto slow = [this](CancellationToken token) -> Task<> {
        runs += "slow";
        return Delay(2.5, token);
    };
    // Works from 1 s to 3.5 s, so the skippable event due at 2 s is dropped. The next start comes
    // by 4.4 s, less than a full second after the end.
    scheduler.Create(1s, slow, {});
    scheduler.Create(now + 2s, note("skippable"))->SetSkippable(true);
    scheduler.Create(now + 2s, note("+"));
    EXPECT_EQ(after(3.7), "slow+");
    EXPECT_EQ(after(0.7), "slow");
}

TEST_F(EventSchedulerTest, NothingRunsAfterItsOwnerOrItsScheduler)
{
    GameObject& owner = GameObject::Create("Owner");
    scheduler.Create(now + 1s, note("owned"))->AddTo(*owner.Components().front());
    // Disposes of the scheduler from inside a run, so the event after it, due at the same moment,
    // must not follow.
    scheduler.Create(now + 1s, [this] { scheduler.Dispose(); });
    scheduler.Create(now + 1s, note("too late"));
    Destroy(&owner);
    EXPECT_EQ(after(2), "");
}

}
}
