#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Each kind of title, button, text ... has a line in the palette, which leaves out nothing but a picture: the game
// would silently do without the title, and show the others in white. A Mistake tells what is missing.
void CheckPalette(const Workplace& inPlace);

}
