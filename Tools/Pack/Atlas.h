#pragma once

#include "Tools/Pack/Recipes.h"

namespace Pack {

// Draws all pictures of a folder into one, side by side. The asset begins with a line for each, "12 x=0 y=0 width=64
// height=64" and its own settings, counted from the lower left corner; after an empty line comes the PNG file.
void DrawAtlas(Asset& ioAsset, const Cache& inCache);

// The same of pictures that are drawn already, by their names. Returns where its bytes lie.
std::filesystem::path JoinAtlas(const std::vector<std::pair<std::string, Drawing>>& inDrawings,
                                const std::filesystem::path& inSource, const Cache& inCache);

}
