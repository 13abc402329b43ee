/*
 * Offers artifact icons by item id and size category, from tables that the base class fills. There
 * are levels 0 to 2, and a level must be loaded before its icons can be found.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Icons/IconManager.h"

namespace Morvek {

class ArtifactIconManager final : public IconManager<ArtifactIconManager> {
    COMPONENT(ArtifactIconManager, AbstractIconManager)
public:
    static constexpr int MAX_SIZE_COUNT = 3;

    // One size at a time.
    void SetAssetLoad(std::vector<Asset>& outAssetList, SizeCategory inSize);
    // A size of 3 or more throws.
    Sprite* GetIconSprite(int inId, SizeCategory inSize) const { return getIconSprite(inId, int(inSize)); }

private:
    int getMaxSizeCount() const override { return MAX_SIZE_COUNT; }
    std::string_view getAtlasPattern() const override;
};

}
