#pragma once

#include "Engine/Core/Bytes.h"

namespace Pack {

constexpr int SOUND_RATE = 44100; // moments a second

// Left and right side by side, from -1 to 1.
using Sound = std::vector<float>;

// Plays a MIDI file until its last note has faded, or that many seconds are full.
Sound PlayMidi(Engine::BytesView inMidi, float inMostSeconds);

}
