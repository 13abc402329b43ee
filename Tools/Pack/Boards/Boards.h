#pragma once

#include "Tools/Pack/Workplace.h"

namespace Pack {

// Writes what follows from Content/Boards/ into DraftedBoards, which is laid out like Content/: each board's picture
// and view, the thumbnails of eras and maps, and the tables of squares. The server gets its roads.
void DraftBoards(const Workplace& inPlace);
inline std::filesystem::path DraftedBoards(const Workplace& inPlace) { return inPlace.output / "boards"; }

}
