#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Tiles/MapTileCacheManifest.h"
#include "Scripts/Scenes/Walk/Tiles/TileTextureReference.h"

namespace Morvek {

// Keeps ready-made pictures of tiles on the device, a folder for each time of the day. What it lacks it asks for.
class MapTileTextureCache final : public ITextureReferenceHandler {
public:
    MapTileTextureCache(int inCacheMaxSizeMB, int inCacheExpireDays);

    Task<> Initialize(int inCacheVersion, CancellationToken inToken); // another version than last time empties it
    // Whoever gets one releases it again.
    Shared<TileTextureReference> Get(const TileLoadArgs& inTileArgs);
    Task<> Add(TileLoadArgs inTileArgs, Bytes inData, TileTextureType inTextureType, CancellationToken inToken);
    const Observable<Shared<TileTextureReference>>& TextureNeedsDownloadObservable() const { return m_needsDownload; }

    Task<> SaveManifestsIfNeeded(CancellationToken inToken);
    void Clear();
    std::string GetInfoString() const; // for developers
    void Dispose();

    void Release(TileTextureReference& inReference) override;
    void UpdateLastAccess(const TileTextureReference& inReference) override;

private:
    std::filesystem::path fileOf(const TileLoadArgs& inTileArgs) const;
    MapTileCacheManifest& manifestOf(const TileLoadArgs& inTileArgs) const
    {
        return *m_manifests[size_t(inTileArgs.Time)];
    }
    Task<> loadTexture(Shared<TileTextureReference> inReference);
    Task<Ref<Texture>> readTexture(std::filesystem::path inFile, MapTileCacheManifest::Entry inEntry);
    void deleteFile(size_t inStyle, const std::string& inFileName);
    void deleteExpired();
    void deleteUntilMaxSize();
    void deleteUnlistedFiles() const;
    int64_t totalSize() const;

    const std::filesystem::path m_cachePath;
    const int64_t m_cacheMaxSize; // in bytes
    const std::chrono::days m_cacheExpirePeriod;
    std::vector<Shared<MapTileCacheManifest>> m_manifests; // by TimeOfDay
    std::unordered_map<TileLoadArgs, Shared<TileTextureReference>> m_references;
    Subject<Shared<TileTextureReference>> m_needsDownload;
};

}
