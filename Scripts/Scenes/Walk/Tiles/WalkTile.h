#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Tiles/TileTextureReference.h"
#include "Scripts/Scenes/Walk/Utils/Grid2dInt.h"

namespace Engine {
class RawImage;
}

namespace Morvek {

class TileTextureManager;

// One square of a map that is put together on the interface. Its picture fades in when it has come.
class WalkTile final : public Component {
    COMPONENT(WalkTile, Component)
public:
    // So many tiles to the right of and below the one in the middle.
    void Initialize(TileTextureManager& inTextureManager, int inX, int inY);
    void AsyncLoadTile(int inCenterTileIndexX, int inCenterTileIndexY, int inZoomLevel, CancellationToken inToken);
    bool IsTextureLoaded(const TileLoadArgs& inLoadArgs) const;
    void ReleaseTexture();

protected:
    void onDestroy() override { ReleaseTexture(); }

private:
    Task<> loadTile(TileLoadArgs inArgs, CancellationToken inToken);
    Task<Ref<Texture>> takeTexture(TileLoadArgs inArgs, CancellationToken inToken);
    Task<> show(Ref<Texture> inTexture, CancellationToken inToken);

    Ref<TileTextureManager> m_textureManager;
    bool m_textureLoading = false;
    Shared<TileTextureReference> m_textureReference;
    Ref<RawImage> m_rawImage;
    Point2dInt m_drawPos;
};

}
