#pragma once

#include "Tools/Pack/Figures/Sketch.h"

namespace Pack {

enum class Inking {
    Colours, // as a woodblock print: flat cloth, one shade, a firm line around it all
    Shadow,  // the figure's outline, filled
    Glow,    // the light around that outline, in the colour "aura"
};

// The sketch as elements of an SVG drawing. `inPrefix` begins their ids, so that one drawing can hold several.
std::string Print(const Sketch& inSketch, Inking inInking, std::string_view inPrefix = "m");

}
