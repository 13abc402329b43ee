#pragma once

#include "Engine/Maps/TileSource.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// How the map asks its servers: patiently. Without a network it waits in silence, and what a busy server refuses is
// asked again until it comes. Other refusals are shown and reported; the map goes on without that piece.
class MapboxWebRequest {
public:
    static Task<TileResponse> Send(std::string inUrl, int inTimeLimit, CancellationToken inToken);
};

}
