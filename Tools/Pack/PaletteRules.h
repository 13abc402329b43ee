#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Each kind of title, button, text ... has a line in the palette: without one the game would silently leave the title
// out, and show the others in white. A kind without a line is a Mistake.
void CheckPalette(const Workplace& inPlace);

}
