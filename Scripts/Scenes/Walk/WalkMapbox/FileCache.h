#pragma once

#include "Engine/Maps/TileCache.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

#include <semaphore>

namespace Morvek {

// The tiles that the device keeps: a file each, for 30 days. Writing and tidying up happen on other threads, and no
// failure of a disk reaches the map. There is one at a time.
class FileCache final : public TileCache {
public:
    static constexpr std::chrono::days CACHE_EXPIRE_DATE {30};
    static constexpr uint32_t DEFAULT_MAX_TILE_COUNT = 3000;

    FileCache(std::optional<uint32_t> inMaxTileCount, bool inCompressCache, int inProcessParallelCount);
    ~FileCache() override;

    void Add(const std::string& inTilesetId, CanonicalTileId inTileId, const TileItem& inItem,
             bool inReplaceIfExists) override;
    std::optional<TileItem> Get(const std::string& inTilesetId, CanonicalTileId inTileId) override;
    void Clear() override;
    void Clear(const std::string& inTilesetId) override;

    // Writing one more file than this begins to tidy up.
    uint32_t MaxCacheSize() const;
    void SetMaxCacheSize(uint32_t inMaxTileCount);

    // With or without a cache at work.
    static void ClearCacheFiles();

    int CacheFileTotalCount() const;
    int64_t CacheFileTotalSize() const; // in bytes on the disk

private:
    // What the threads share: they may outlive the cache by a moment.
    struct Files;
    std::shared_ptr<Files> m_files;
    CancellationSource m_cancellationTokenSource;
};

}
