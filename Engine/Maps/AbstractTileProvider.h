#pragma once

#include "Engine/Maps/Mercator.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"

namespace Engine {

class StreetMap;

// Decides which tiles a map shows.
class AbstractTileProvider : public Component {
    COMPONENT(AbstractTileProvider, Component)
public:
    void Initialize(StreetMap& inMap);
    virtual void UpdateTileExtent() = 0; // after each change of the map
    // True when that tile isn't shown any more.
    virtual bool Cleanup(UnwrappedTileId inTileId) const = 0;

    const std::set<UnwrappedTileId>& ActiveTiles() const { return m_activeTiles; }
    const Observable<Unit>& ExtentChanged() const { return m_extentChanged; }

protected:
    virtual void onInitialized() { }
    void showTiles(std::set<UnwrappedTileId> inTiles);

    Ref<StreetMap> m_map;

private:
    std::set<UnwrappedTileId> m_activeTiles;
    Subject<> m_extentChanged;
};

}
