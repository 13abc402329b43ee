#include "Engine/Core/FrameLoop.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/ComponentRunner.h"
#include "Engine/Scenes/Scenes.h"

#include <condition_variable>
#include <unistd.h>

namespace Engine {

namespace {

struct Loop {
    int targetFrameRate = 60;
    bool isQuitting = false;
    Subject<> everyFixedStep;
    double fixedTime = 0; // game time up to which the steps have been taken
    Subject<> everyUpdate;
    Subject<> everyEndOfFrame;
};
Static<Loop> s_loop;

std::vector<std::pair<FrameLoop::Step, void (*)()>>& systems()
{
    static auto* s_systems = new std::vector<std::pair<FrameLoop::Step, void (*)()>>;
    return *s_systems;
}

std::mutex s_postedMutex;
std::condition_variable s_postedSignal;
std::vector<std::function<void()>> s_posted;
std::atomic<int> s_busyWorkers;
bool s_isEnding = false; // whoever still waits for a worker is cancelled: nothing may begin any more

void guarded(const std::function<void()>& inWork)
{
    try {
        inWork();
    } catch (...) {
        ReportFailure(std::current_exception(), "the frame loop");
    }
}

void runSystems(FrameLoop::Step inStep)
{
    for (const auto& [step, system] : systems()) {
        if (step == inStep)
            guarded(system);
    }
}

// The threads behind RunOnWorker. Each piece of work has one at once. One that is done waits a moment for more: a
// screen opens a hundred files, and to begin a thread takes longer than to look at most of them.
class Workers {
public:
    void Do(std::function<void()> inWork)
    {
        const std::scoped_lock lock(m_mutex);
        m_work.push_back(std::move(inWork));
        if (m_work.size() > m_waitingThreads)
            std::thread([this] { serve(); }).detach();
        else
            m_signal.notify_one();
    }

private:
    void serve()
    {
        constexpr std::chrono::seconds PATIENCE {1};
        const auto isThere = [this] { return !m_work.empty(); };
        std::unique_lock lock(m_mutex);
        do {
            while (isThere()) {
                std::function<void()> work = std::move(m_work.front());
                m_work.pop_front();
                lock.unlock();
                std::exchange(work, {})();
                lock.lock();
            }
            ++m_waitingThreads;
            m_signal.wait_for(lock, PATIENCE, isThere);
            --m_waitingThreads;
        } while (isThere());
    }

    std::mutex m_mutex;
    std::condition_variable m_signal;
    std::deque<std::function<void()>> m_work;
    size_t m_waitingThreads = 0;
};

Workers& workers()
{
    // Never destroyed, since threads may wait when the program ends. A forked process has none of them.
    static auto* const s_workers = new std::map<pid_t, Workers>;
    return (*s_workers)[getpid()];
}

// Unlike the steady clock it goes on while the machine sleeps, as what the game waits for does.
double secondsSinceBoot()
{
    timespec time {};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return double(time.tv_sec) + double(time.tv_nsec) / 1e9;
}

// In the background a few turns are enough, unless something is on its way.
int framesPerSecond()
{
    constexpr int RESTING = 5;
    const bool isResting = Phone::Current().isInBackground && BusyWorkers() == 0;
    return isResting ? std::min(RESTING, s_loop->targetFrameRate) : s_loop->targetFrameRate;
}

void takeFixedSteps()
{
    while (s_loop->fixedTime + FrameLoop::FIXED_STEP <= Time::Scaled()) {
        s_loop->fixedTime += FrameLoop::FIXED_STEP;
        s_loop->everyFixedStep.Send();
    }
}

void runPosted()
{
    std::vector<std::function<void()>> posted;
    {
        const std::scoped_lock lock(s_postedMutex);
        posted.swap(s_posted);
    }
    for (const auto& work : posted)
        guarded(work);
}

// False when nothing has been posted by then.
bool waitForPosted(std::chrono::steady_clock::time_point inEnd)
{
    std::unique_lock lock(s_postedMutex);
    return std::chrono::steady_clock::now() < inEnd
        && s_postedSignal.wait_until(lock, inEnd, [] { return !s_posted.empty(); });
}

}

bool FrameLoop::AddSystem(Step inStep, void (*inSystem)())
{
    systems().emplace_back(inStep, inSystem);
    return true;
}

void FrameLoop::TurnByHand(double inSeconds)
{
    Time::Advance(inSeconds, true);
    turn();
}

void FrameLoop::turn()
{
    runPosted();
    Log::DeliverLines();
    runSystems(Step::Input);
    FrameWait::Test(Phase::Input);

    runSystems(Step::EarlyUpdate);
    Scenes::CarryOutLoads();
    FrameWait::Test(Phase::EarlyUpdate);

    ComponentRunner::StartNewOnes();
    takeFixedSteps();
    FrameWait::Test(Phase::Update);
    ComponentRunner::UpdateAll();
    s_loop->everyUpdate.Send();
    ComponentRunner::StepRoutines();
    runSystems(Step::Animate);

    ComponentRunner::LateUpdateAll();
    FrameWait::Test(Phase::LateUpdate);
    DestroyCollected(); // or it would be seen once more, beside what takes its place
    runSystems(Step::LateAnimate);
    runSystems(Step::Layout);

    runSystems(Step::Draw);
    FrameWait::Test(Phase::EndOfFrame);
    s_loop->everyEndOfFrame.Send();
    DestroyCollected();
}

void FrameLoop::Run()
{
    using Clock = std::chrono::steady_clock;
    double last = secondsSinceBoot();
    while (!IsQuitting()) {
        const Clock::time_point begin = Clock::now();
        const double now = secondsSinceBoot();
        Time::Advance(now - std::exchange(last, now), false);
        turn();
        // What comes from workers and the wire between two frames needn't wait for the next one.
        while (waitForPosted(begin + std::chrono::microseconds(1'000'000 / framesPerSecond())))
            runPosted();
    }
}

void FrameLoop::Quit() { s_loop->isQuitting = true; }
bool FrameLoop::IsQuitting() { return s_loop->isQuitting; }
void FrameLoop::SetTargetFrameRate(int inFramesPerSecond) { s_loop->targetFrameRate = std::max(inFramesPerSecond, 1); }
int FrameLoop::TargetFrameRate() { return s_loop->targetFrameRate; }
const Observable<Unit>& FrameLoop::EveryFixedStep() { return s_loop->everyFixedStep; }
const Observable<Unit>& FrameLoop::EveryUpdate() { return s_loop->everyUpdate; }
const Observable<Unit>& FrameLoop::EveryEndOfFrame() { return s_loop->everyEndOfFrame; }

void FrameLoop::Post(std::function<void()> inWork)
{
    const std::scoped_lock lock(s_postedMutex);
    s_posted.push_back(std::move(inWork));
    s_postedSignal.notify_one();
}

bool FrameLoop::WaitForWorkers(std::chrono::milliseconds inPatience)
{
    const auto end = std::chrono::steady_clock::now() + inPatience;
    while (BusyWorkers() > 0 && waitForPosted(end))
        runPosted();
    return BusyWorkers() == 0;
}

void FrameLoop::EndGame()
{
    Scenes::DestroyAll();
    FrameWait::EndAll();
    runSystems(Step::End);
    s_isEnding = true;
    WaitForWorkers(std::chrono::hours(24));
    runPosted();
    FrameWait::EndAll();
    DestroyCollected();
    Log::DeliverLines();
    ResetStatics();
    s_isEnding = false;
}

Task<> RunOnWorker(std::function<void()> inWork)
{
    TaskSource<> done;
    // The thread holds the work alone: what it captured is let go there, before the task is done.
    workers().Do([work = std::move(inWork), source = std::make_shared<TaskSource<>>(done)]() mutable {
        std::exception_ptr failure;
        try {
            std::exchange(work, {})();
        } catch (...) {
            failure = std::current_exception();
        }
        // Moved, too: the last holder of an exception destroys it, and that must not be this thread.
        FrameLoop::Post([source = std::move(source), failure = std::move(failure)]() mutable {
            --s_busyWorkers;
            if (failure)
                source->Fail(std::move(failure));
            else if (s_isEnding)
                source->Cancel();
            else
                source->Set();
        });
    });
    ++s_busyWorkers;
    return done.Get();
}

int BusyWorkers() { return s_busyWorkers; }
void NoteBusyWorkers(int inChange) { s_busyWorkers += inChange; }

}
