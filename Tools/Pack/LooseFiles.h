#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// What becomes files of its own, in no bundle.
void PackMovies(const Workplace& inPlace);
void PackPictures(const Workplace& inPlace);
void PackTables(const Workplace& inPlace); // with the texts of the game

}
