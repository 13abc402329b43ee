/*
 * Passes each report of the tile source on to all listeners, one after another and on the caller's
 * thread. MapboxAccess gives the one instance to every source it makes, so listeners stay signed
 * up when the source changes.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxEvent.h"

#include "Engine/Core/Static.h"

namespace Morvek {

namespace {

Static<MapboxEvent> s_instance;

}

MapboxEvent& MapboxEvent::Instance() { return *s_instance; }

void MapboxEvent::OnWebFileSourceRequest(CanonicalTileId inTileId, const std::string& inTilesetId)
{
    // As in the other methods here, a listener must not add or remove anybody during its call,
    // since that would change the list under the loop.
    for (IMapboxEventListener* listener : m_eventListenerList)
        listener->OnWebFileSourceRequest(inTileId, inTilesetId);
}

void MapboxEvent::OnWebFileSourceCacheHit(CanonicalTileId inTileId, const std::string& inTilesetId,
                                          const TileCache& inCache, const TileItem& inItem)
{
    // The cache goes along by reference, so that a listener can tell by its type which kind had
    // the tile.
    for (IMapboxEventListener* listener : m_eventListenerList)
        listener->OnWebFileSourceCacheHit(inTileId, inTilesetId, inCache, inItem);
}

void MapboxEvent::OnWebFileSourceApiCall(CanonicalTileId inTileId, const std::string& inTilesetId,
                                         const std::string& inUrl)
{
    for (IMapboxEventListener* listener : m_eventListenerList)
        listener->OnWebFileSourceApiCall(inTileId, inTilesetId, inUrl);
}

void MapboxEvent::OnWebFileSourceApiCallDone(CanonicalTileId inTileId, const std::string& inTilesetId,
                                             const std::string& inUrl, const TileResponse& inResponse)
{
    // Failed answers come this way too; listeners have to ask the response.
    for (IMapboxEventListener* listener : m_eventListenerList)
        listener->OnWebFileSourceApiCallDone(inTileId, inTilesetId, inUrl, inResponse);
}

void MapboxEvent::OnWebFileSourceCacheItemAdd(CanonicalTileId inTileId, const std::string& inTilesetId,
                                              const TileItem& inItem)
{
    for (IMapboxEventListener* listener : m_eventListenerList)
        listener->OnWebFileSourceCacheItemAdd(inTileId, inTilesetId, inItem);
}

}
