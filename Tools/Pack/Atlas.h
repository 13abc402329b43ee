#pragma once

#include "Tools/Pack/Asset.h"

namespace Pack {

// Draws all pictures of a folder into one, side by side. The asset begins with a line for each, "12 x=0 y=0 width=64
// height=64" and its own settings, counted from the lower left corner; after an empty line comes the PNG file.
void DrawAtlas(Asset& ioAsset, const Cache& inCache);

}
