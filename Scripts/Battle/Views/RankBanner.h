#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// Announces the rank of one battle after another, below the screen's fade.
class RankBanner {
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, int inRank);
    Task<> Announce(CancellationToken inToken) const; // what was loaded last

private:
    int m_rank = 0;
    Ref<Sprite> m_lettering;
    Ref<GameObject> m_effectPrefab;
};

}
