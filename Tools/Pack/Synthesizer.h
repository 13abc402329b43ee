#pragma once

#include "Tools/Pack/Midi.h"

namespace Pack {

constexpr int SOUND_RATE = 44100; // moments a second

// Left and right side by side, from -1 to 1.
using Sound = std::vector<float>;

enum class Room { Studio, Hall };

// Plays until the last note has faded, or that many seconds are full.
Sound PlayMidi(std::span<const MidiEvent> inEvents, Room inRoom, float inMostSeconds);

}
