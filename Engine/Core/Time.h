#pragma once

namespace Engine {

// The one clock of the running game. It moves only between frames; tests move it by hand.
namespace Time {
int64_t Frame(); // frames turned so far
double Now();    // seconds since the start, never scaled
// Game time stops while the scale is 0. A frame takes it on by no more than LONGEST_STEP: after a phone has slept, what
// moved goes on from where it was.
constexpr double LONGEST_STEP = 1.0 / 3;
double Scaled(); // seconds
float Delta();   // of this frame
float UnscaledDelta();
float Scale();
void SetScale(float inScale);

// The device's own clock, which people and networks set forwards and back.
using WallTime = std::chrono::system_clock::time_point;
WallTime Wall();
// Fixes the device's clock; from then on it moves with the frames. Without it, the machine's clock is read.
void SetWall(WallTime inTime);

// Real seconds since this frame began, for work that shares itself out over frames. 0 while a test turns the frames.
double SpentInFrame();

// Called by the frame loop only.
void Advance(double inSeconds, bool inByHand);
}

}
