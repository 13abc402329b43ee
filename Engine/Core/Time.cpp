/*
 * Keeps the frame count, the times and the scale in one resettable state. Advance moves it on once
 * a frame and the getters read what it left, but SpentInFrame and an unfixed Wall ask the system's
 * clocks.
 */
#include "Engine/Core/Time.h"

#include "Engine/Core/Static.h"

namespace Engine {

namespace {
using Steady = std::chrono::steady_clock;

struct Clock {
    int64_t frame = 0;
    double now = 0;
    double scaled = 0;
    float unscaledDelta = 0;
    float scale = 1;
    // Empty until SetWall fixes it.
    std::optional<Time::WallTime> wall;
    std::optional<Steady::time_point> frameStart;
};
Static<Clock> s_time;
}

int64_t Time::Frame() { return s_time->frame; }
double Time::Now() { return s_time->now; }
double Time::Scaled() { return s_time->scaled; }
// A frame of 2 s at scale 0.5 gives 1/3 * 0.5, about 0.167 s.
float Time::Delta() { return std::min(s_time->unscaledDelta, float(LONGEST_STEP)) * s_time->scale; }
float Time::UnscaledDelta() { return s_time->unscaledDelta; }
float Time::Scale() { return s_time->scale; }
void Time::SetScale(float inScale) { s_time->scale = std::max(inScale, 0.f); }
Time::WallTime Time::Wall() { return s_time->wall.value_or(std::chrono::system_clock::now()); }
void Time::SetWall(WallTime inTime) { s_time->wall = inTime; }

double Time::SpentInFrame()
{
    return s_time->frameStart ? std::chrono::duration<double>(Steady::now() - *s_time->frameStart).count() : 0;
}

void Time::Advance(double inSeconds, bool inByHand)
{
    Clock& time = *s_time;
    ++time.frame;
    time.now += inSeconds;
    // Uses the scale of this moment: a later SetScale changes Delta, but not the time already
    // added here.
    time.scaled += std::min(inSeconds, LONGEST_STEP) * time.scale;
    time.unscaledDelta = float(inSeconds);
    if (time.wall)
        *time.wall +=
            std::chrono::duration_cast<std::chrono::system_clock::duration>(std::chrono::duration<double>(inSeconds));
    // A frame turned by hand has no start, which makes SpentInFrame 0.
    time.frameStart = inByHand ? std::nullopt : std::optional(Steady::now());
}

}
