/*
 * Holds tiles in an ordered map and stamps each entry with a rising use count, on adding and on
 * asking alike.
 */
#include "Engine/Maps/TileCache.h"

#include "Engine/Core/Ranges.h"

namespace Engine {

void MemoryTileCache::Add(const std::string& inTilesetId, CanonicalTileId inTileId, const TileItem& inItem,
                          bool inReplaceIfExists)
{
    const Key key(inTilesetId, inTileId);
    if (!inReplaceIfExists && m_entries.contains(key))
        return;
    m_entries[key] = {inItem, ++m_uses};
    // An Add brings in one entry at most, so dropping one is enough. With a limit of 2 and stamps
    // 1, 2 and 3, the entry stamped 1 goes.
    if (m_entries.size() > m_maxTileCount)
        m_entries.erase(
            std::ranges::min_element(m_entries, {}, [](const auto& entry) { return entry.second.lastUse; }));
}

std::optional<TileItem> MemoryTileCache::Get(const std::string& inTilesetId, CanonicalTileId inTileId)
{
    const auto found = Find(m_entries, Key(inTilesetId, inTileId));
    if (!found)
        return {};
    found->lastUse = ++m_uses;
    return found->item;
}

void MemoryTileCache::Clear(const std::string& inTilesetId)
{
    std::erase_if(m_entries, [&](const auto& entry) { return entry.first.first == inTilesetId; });
}

}
