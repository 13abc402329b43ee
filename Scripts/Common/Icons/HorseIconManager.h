/*
 * Puts typed sizes in front of IconManager for the horses' icons; the methods turn the enum into
 * an index and pass it on.
 */
#pragma once

#include "Scripts/Common/Icons/IconManager.h"

namespace Morvek {

class HorseIconManager final : public IconManager<HorseIconManager> {
    COMPONENT(HorseIconManager, AbstractIconManager)
public:
    /* With two levels MaxSizeCount is 2, and AllSize equals it. A new level belongs before
       MaxSizeCount, or the count is wrong. */
    enum class SizeEnum { Level0, Level1, MaxSizeCount, AllSize = MaxSizeCount };

    void SetAssetLoad(std::vector<Asset>& outAssetList, SizeEnum inSize) { setAssetLoad(outAssetList, int(inSize)); }
    Task<> LoadAssets(SizeEnum inSize, CancellationToken inToken)
    {
        return loadAssets(int(inSize), std::move(inToken));
    }
    /* Collects bundle names for a caller that loads them himself and then hands the result to
       SetIconBundles. */
    void AddIconLoadBundle(std::vector<std::string>& outList, SizeEnum inSize)
    {
        addIconLoadBundle(outList, int(inSize));
    }
    void SetIconBundles(const LoadedAssets& inAssets, SizeEnum inSize) { setIconBundles(inAssets, int(inSize)); }
    Sprite* GetIconSprite(int inItemId, SizeEnum inSize) const { return getIconSprite(inItemId, int(inSize)); }

private:
    int getMaxSizeCount() const override { return int(SizeEnum::MaxSizeCount); }
    std::string_view getAtlasPattern() const override;
};

}
