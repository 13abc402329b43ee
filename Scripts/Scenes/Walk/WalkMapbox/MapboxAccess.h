#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Maps/TileSource.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct MapboxConfiguration {
    std::string AccessToken;
    int MemoryCacheSize = 500; // in tiles, each
    int FileCacheSize = 2500;
    int DefaultTimeout = 30; // in seconds
    bool AutoRefreshCache = false;

    RECORD(MapboxConfiguration, AccessToken, MemoryCacheSize, FileCacheSize, DefaultTimeout, AutoRefreshCache)
};

// The one way of the whole game to map tiles, and what it is allowed there.
class MapboxAccess {
public:
    enum class TokenStatus {
        TokenValid,
        TokenMalformed,
        TokenInvalid,
        TokenExpired,
        TokenRevoked,
        StatusNotYetSet,
    };

    // As JSON. Must be there before any map. The service is asked whether the token is good, until the player leaves.
    static void SetConfiguration(const std::string& inJson, CancellationToken inToken, bool inThrowsExceptions = true);
    static bool IsConfigured();
    static const MapboxConfiguration& Configuration();
    static const Observable<TokenStatus>& TokenValidated();

    static TileSource& Tiles();

private:
    static Task<> validateToken(std::string inAccessToken, bool inThrowsExceptions, CancellationToken inToken);
};

}
