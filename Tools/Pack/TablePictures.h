#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Whether there are the pictures that the game names after the numbers of a row. The first that is missing is a
// Mistake.
void CheckPictures(const Workplace& inPlace);

}
