#pragma once

#include "Tools/Pack/Asset.h"

namespace Pack {

// Writes each script of Content/Stories/ once for each language, with the shared macros, for the server to
// send. A script that couldn't be played to its end, a scene without one and one without a scene are Mistakes.
void PackStories(const std::vector<Asset>& inAssets, const Workplace& inPlace);

// Whom the stories show with which face, by his id: only these pictures are drawn.
std::set<std::pair<int, std::string_view>> FacesInStories(const Workplace& inPlace);

}
