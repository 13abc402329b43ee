/*
 * Hands out shared references to tile pictures at once, while the pictures themselves may still be
 * loading. Load goes straight to the texture cache, and the caller then waits on the reference it
 * gets. The private coroutines each take a cancellation token, so their work can be stopped from
 * outside.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Tiles/MapTileTextureCache.h"
#include "Scripts/System/Transport/MorvekDownloaderFactory.h"

namespace Morvek {

// Brings the pictures of tiles from the game's own tile server, a few at a time, for maps made of WalkTiles.
class TileTextureManager final : public Component {
    COMPONENT(TileTextureManager, Component)
public:
    Task<> Initialize();
    Shared<TileTextureReference> Load(const TileLoadArgs& inTileArgs) { return m_textureCache->Get(inTileArgs); }
    void ClearCache() { m_textureCache->Clear(); }
    std::string GetCacheInfo() const; // for developers

protected:
    void onDestroy() override;

private:
    Task<> processRequests(CancellationToken inToken);
    Task<> request(Shared<TileTextureReference> inReference, CancellationToken inToken);
    // The arguments come by value, since a coroutine may still run after the caller's own object
    // has gone.
    Task<Ref<Texture>> download(TileLoadArgs inTileArgs, CancellationToken inToken);
    Task<> saveCacheProcess(CancellationToken inToken);
    std::string urlOf(const TileLoadArgs& inTileArgs, TileTextureType inType) const;

    std::string m_hostUrl;
    int m_maxRequestCount = 4;
    int m_maxRetryCount = 4;
    int m_cacheMaxSizeMB = 20;
    int m_cacheExpireDays = 10;
    int m_cacheSaveInterval = 3; // in milliseconds

    // Load and ClearCache use this without a check, so it has to be set before either is called.
    Shared<MapTileTextureCache> m_textureCache;
    MorvekDownloaderFactory m_downloaderFactory = MorvekDownloaderFactory::CreateDefault();
    std::deque<Shared<TileTextureReference>> m_loadingTextureReferences;
    int m_loadingTextureCount = 0;
};

}
