#pragma once

#include <string>

// Measures each frame from its input to the next one's: the processor's time on the main thread, with the work that
// comes back between two frames, but without drawing. $LONGEST_FRAMES prints the longest ones.
class FrameWatch {
public:
    FrameWatch();
    ~FrameWatch();
    FrameWatch(const FrameWatch&) = delete;

    double WorstSeconds() const;
    std::string WorstPlace() const; // the scene, and the popup in front
};
