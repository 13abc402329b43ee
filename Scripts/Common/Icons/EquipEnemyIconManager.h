/*
 * Gives the shared icon tables of IconManager a size type of their own for enemies' equipment, and
 * turns it into the plain index used there.
 */
#pragma once

#include "Scripts/Common/Icons/IconManager.h"

namespace Morvek {

// Icons of what enemies carry.
class EquipEnemyIconManager final : public IconManager<EquipEnemyIconManager> {
    COMPONENT(EquipEnemyIconManager, AbstractIconManager)
public:
    // There is one size, so MaxSizeCount is 1; AllSize has the same value, one past the last
    // index.
    enum class SizeEnum { Level0, MaxSizeCount, AllSize = MaxSizeCount };

    // Always begins with empty tables.
    Task<> BundleLoad(SizeEnum inSize, CancellationToken inToken);
    void SetAssetLoad(std::vector<Asset>& outAssetList, SizeEnum inSize) { setAssetLoad(outAssetList, int(inSize)); }
    Sprite* GetIconSprite(int inItemId, SizeEnum inSize) const { return getIconSprite(inItemId, int(inSize)); }

private:
    int getMaxSizeCount() const override { return int(SizeEnum::MaxSizeCount); }
    std::string_view getAtlasPattern() const override;
};

}
