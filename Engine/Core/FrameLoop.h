#pragma once

#include "Engine/Streams/Stream.h"

namespace Engine {

// The only main loop. Each turn runs, in this order: input, early update, loads of scenes, update (new components
// start first), routines, tweens and animators, late update, drawing, and end of frame.
// A failure in one callback is reported, and the others go on.
class FrameLoop {
public:
    // `LateAnimate` comes after the late update, for what has begun since `Animate`. `End` comes once, when the game
    // ends, while its statics still stand.
    enum class Step { Input, EarlyUpdate, Animate, LateAnimate, Layout, Draw, End };

    // What the platform's own systems do in each turn. For the game there are components, waits and EveryUpdate.
    // Registered once for the whole program, in a static initialiser: a new game starts with the same systems.
    static bool AddSystem(Step inStep, void (*inSystem)());

    // One frame, as if so much time had passed: for tests and benchmarks.
    static void TurnByHand(double inSeconds);
    // Turns in real time until Quit, at the target frame rate; rarely while the program is in the background.
    static void Run();
    static void Quit();
    static bool IsQuitting();
    static void SetTargetFrameRate(int inFramesPerSecond);
    static int TargetFrameRate();

    // Sent before the updates, for each so many seconds of game time that have passed: none, one or several times.
    static constexpr double FIXED_STEP = 0.02;
    static const Observable<Unit>& EveryFixedStep();
    // Sent each frame with the components' updates, and at the end of each frame.
    static const Observable<Unit>& EveryUpdate();
    static const Observable<Unit>& EveryEndOfFrame();

    // Runs on the main thread between two frames. May be called on any thread.
    static void Post(std::function<void()> inWork);
    // Runs what is posted until no worker is busy, and turns no frame meanwhile. False when that takes too long.
    static bool WaitForWorkers(std::chrono::milliseconds inPatience);

    // Ends the game in order: scenes, waits, statics. What comes afterwards is a new game.
    static void EndGame();

private:
    static void turn();
};

// Does the work on another thread; the task is done on the main thread. The work must not touch any Object.
Task<> RunOnWorker(std::function<void()> inWork);
// Tasks of workers, and transfers, that have not come back yet. Virtual time waits for them.
int BusyWorkers();
void NoteBusyWorkers(int inChange);

}
