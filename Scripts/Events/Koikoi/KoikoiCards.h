#pragma once

#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// The pictures of flower cards that a screen has loaded. M lies in a hand, L on a square, XL is shown as it is won.
class KoikoiCards final : public Counted {
public:
    static std::string GetCardSpriteAssetPath(int inCardId, SizeCategory inSize);

    // Those that aren't here yet.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const std::vector<int>& inCardIds, SizeCategory inSize);
    const Ref<Sprite>& Get(int inCardId, SizeCategory inSize) const; // throws for one that was never asked for

private:
    std::map<std::pair<int, SizeCategory>, Ref<Sprite>> m_sprites;
};

}
