/*
 * Joins one tile source to many listeners by being a listener itself: the source knows only this
 * object, which repeats every call to those on its list.
 */
#pragma once

#include "Engine/Maps/TileSource.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

using IMapboxEventListener = TileSourceListener;

// Tells everybody who wants to know what happens to the map's tiles, in the order in which they came.
class MapboxEvent final : public IMapboxEventListener {
public:
    static MapboxEvent& Instance();

    // Nothing checks for duplicates: whoever is added twice hears everything twice, until
    // RemoveListener takes out both entries.
    void AddListener(IMapboxEventListener& inListener) { m_eventListenerList.push_back(&inListener); }
    void RemoveListener(IMapboxEventListener& inListener) { std::erase(m_eventListenerList, &inListener); }

    void OnWebFileSourceRequest(CanonicalTileId inTileId, const std::string& inTilesetId) override;
    void OnWebFileSourceCacheHit(CanonicalTileId inTileId, const std::string& inTilesetId, const TileCache& inCache,
                                 const TileItem& inItem) override;
    void OnWebFileSourceApiCall(CanonicalTileId inTileId, const std::string& inTilesetId,
                                const std::string& inUrl) override;
    void OnWebFileSourceApiCallDone(CanonicalTileId inTileId, const std::string& inTilesetId, const std::string& inUrl,
                                    const TileResponse& inResponse) override;
    void OnWebFileSourceCacheItemAdd(CanonicalTileId inTileId, const std::string& inTilesetId,
                                     const TileItem& inItem) override;

private:
    // Not owned. A listener must take itself off before it is destroyed, as the stats checkers do
    // in onDestroy.
    std::vector<IMapboxEventListener*> m_eventListenerList;
};

}
