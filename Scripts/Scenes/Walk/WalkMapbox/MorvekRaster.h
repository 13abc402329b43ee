#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Maps/Mercator.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Where the picture of a tile lies. A style is the text that the server names it by.
namespace MorvekRaster {
bool IsMorvekServerURL(std::string_view inTilesetId);
// On the game's own servers. Both throw for any other style.
std::string MakeMorvekRaster(CanonicalTileId inTileId, const std::string& inTilesetId);
std::string MakeMorvekRetinaRaster(CanonicalTileId inTileId, const std::string& inTilesetId);

// On whichever server has that style: the outside service's, the game's own, or one that follows a plain pattern.
std::string MakeUrl(CanonicalTileId inTileId, const std::string& inTilesetId, bool inIsRetina);
// What the map asks for each of its tiles. None when it can't be had.
Task<std::shared_ptr<const Bytes>> FetchData(CanonicalTileId inTileId, std::string inTilesetId,
                                             CancellationToken inToken);
}

}
