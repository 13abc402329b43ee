#pragma once

#include "Scripts/Common/SwordSprites/SwordMarks.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

class CardSpriteHolder;

// The fixed pictures of a sword's card. Unlike those of thumbnails they go with their scene: each screen that shows
// cards adds them to what it loads.
class CardInfoSprite final : public Counted, public SwordMarks {
public:
    static CardInfoSprite& Current(); // the one of ConfSwordSpriteManager

    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    // The same in two steps, but without the state symbols: for cards that are drawn by a sword's id.
    void SetBundleLoadList(std::vector<std::string>& ioBundleList);
    void BundleInitialize(const LoadedAssets& inAssets);
    // Forgets what was asked for last and, if told to, lets its bundles go.
    void UnloadAssets(bool inIsReleased);

    SpriteList SwordBgList, SwordFrameList; // by rarity - 1
    SpriteList SwordTypeNameList;           // by sword type - 1
    SpriteList DamageList, FatigueList, FatigueIconList;
    SpriteList SakuraPetalList; // for the two groups of petals
    Ref<Sprite> FatigueGreatLight, FatigueGradationSprite;
    Ref<Sprite> TokuSymbol, UltimateSymbol, Kirakira, SakuraBg;

private:
    void takeSymbols(const Ref<SpriteAtlas>& inAtlas);
    void takeSets(const Ref<CardSpriteHolder>& inHolder);

    std::vector<std::string> m_assetList;
    Ref<SpriteAtlas> m_symbols;
};

}
