#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Checks that the pictures exist that the game names after a row's numbers. The first that is missing is a Mistake.
void CheckPictures(const Workplace& inPlace);

}
