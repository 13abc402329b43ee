/*
 * Works out which tiles surround the map's center and hands them over as one set; nothing happens
 * until onInitialized has run.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/MorvekRangeTileProvider.h"

#include "Engine/Maps/StreetMap.h"

namespace Morvek {

VIEW(MorvekRangeTileProvider, m_west, m_north, m_east, m_south)

void MorvekRangeTileProvider::UpdateTileExtent()
{
    if (!m_initialized)
        return;
    const UnwrappedTileId middle = UnwrappedTileId::Containing(m_map->CenterLatitudeLongitude(), m_map->AbsoluteZoom());
    std::set<UnwrappedTileId> tiles {middle};
    // Both ends count: with 2 on each side and the middle at x = 10, the columns are 8 to 12,
    // which makes 25 tiles with five rows.
    for (int x = middle.x - m_west; x <= middle.x + m_east; ++x) {
        for (int y = middle.y - m_north; y <= middle.y + m_south; ++y) {
            const UnwrappedTileId tile {middle.z, x, y};
            // Only rows are checked, as columns may run past the edge of the world.
            if (tile.IsInRows())
                tiles.insert(tile);
        }
    }
    showTiles(std::move(tiles));
}

void MorvekRangeTileProvider::SetOptionsChanged(bool inIsChanged)
{
    if (inIsChanged)
        UpdateTileExtent();
}

}
