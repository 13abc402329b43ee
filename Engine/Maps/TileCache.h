#pragma once

#include "Engine/Core/Bytes.h"
#include "Engine/Core/Counted.h"
#include "Engine/Maps/Mercator.h"

namespace Engine {

// A tile's picture as it came, and what is known of it.
struct TileItem {
    std::shared_ptr<const Bytes> data;
    std::chrono::system_clock::time_point addedAt;
    std::string entityTag;
    std::optional<std::chrono::system_clock::time_point> lastModified;
};

// Keeps tiles by the name of their set and their address.
class TileCache : public Counted {
public:
    virtual void Add(const std::string& inTilesetId, CanonicalTileId inTileId, const TileItem& inItem,
                     bool inReplaceIfExists) = 0;
    virtual std::optional<TileItem> Get(const std::string& inTilesetId, CanonicalTileId inTileId) = 0;
    virtual void Clear() = 0;
    virtual void Clear(const std::string& inTilesetId) = 0;
};

// In memory, so many tiles at most: the ones not asked for longest go first.
class MemoryTileCache final : public TileCache {
public:
    explicit MemoryTileCache(size_t inMaxTileCount) : m_maxTileCount(inMaxTileCount) { }

    void Add(const std::string& inTilesetId, CanonicalTileId inTileId, const TileItem& inItem,
             bool inReplaceIfExists) override;
    std::optional<TileItem> Get(const std::string& inTilesetId, CanonicalTileId inTileId) override;
    void Clear() override { m_entries.clear(); }
    void Clear(const std::string& inTilesetId) override;

private:
    using Key = std::pair<std::string, CanonicalTileId>;
    struct Entry {
        TileItem item;
        uint64_t lastUse = 0;
    };

    size_t m_maxTileCount;
    uint64_t m_uses = 0;
    std::map<Key, Entry> m_entries;
};

}
