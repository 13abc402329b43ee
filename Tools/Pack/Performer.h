#pragma once

#include "Tools/Pack/Midi.h"

namespace Pack {

// A score's events as people play them. Which notes sound, and for how long a piece lasts, stays as it is written.
std::vector<MidiEvent> Perform(MidiScore inScore);

}
