#pragma once

#include "Scripts/Base/Engine.h"

// Terms that were wanted and had no text. The player only sees a gap, so journeys look here.
namespace Morvek::MissingTerms {

void Note(std::string_view inKey);
// Those that code has asked for since the last call, and those of the texts on the screen.
std::set<std::string> Take();

}
