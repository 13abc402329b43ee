#pragma once

#include "Engine/Maps/AbstractTileProvider.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Shows the tile in the middle and so many columns and rows around it. The world goes round to the east and west, and
// ends at its poles.
class MorvekRangeTileProvider final : public AbstractTileProvider {
    COMPONENT(MorvekRangeTileProvider, AbstractTileProvider)
public:
    void UpdateTileExtent() override;
    bool Cleanup(UnwrappedTileId inTileId) const override { return !ActiveTiles().contains(inTileId); }

    int North() const { return m_north; }
    int South() const { return m_south; }
    void SetOptionsChanged(bool inIsChanged);

protected:
    void onInitialized() override { m_initialized = true; }

private:
    int m_west = 2;
    int m_north = 2;
    int m_east = 2;
    int m_south = 2;
    bool m_initialized = false;
};

}
