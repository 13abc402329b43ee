/*
 * Collects the pictures that sword cards share, from an atlas of symbols and a holder with lists
 * of sprites. SetAssetLoad does it in one go, with callbacks that store each asset when it
 * arrives. SetBundleLoadList merely names the paths, and BundleInitialize must then be given what
 * was loaded. Both ways note the paths, which UnloadAssets later hands back.
 */
#include "Scripts/Common/SwordSprites/CardInfoSprite.h"

#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/ConfSwordSpriteManager.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/TranslatedSprites.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek {

namespace {

using CardPaths = AssetData::Common::Card;
std::string atlasPath() { return CommonAssets::AtlasPath(CardPaths::CARD_ATLAS_PATH); }
std::string symbolsPath() { return CommonAssets::AtlasPath(CardPaths::CARD_ICON_ATLAS_PATH); }
std::string holderPath() { return CommonAssets::TemplatePath(CardPaths::CARD_ASSET_PATH); }

// The position is the state's number, by which CardSetupHelper picks from DamageList, so the order
// matters. Entries 2 and 3 share one picture.
constexpr const char* STATE_SYMBOL_NAMES[] {"SymbolKeisho",  "SymbolChusho",  "SymbolJusho",  "SymbolJusho",
                                            "SymbolShuhuku", "SymbolEnsei",   "SymbolShugyo", "SymbolQuest",
                                            "SymbolUnknown", "SymbolNotSally"};

}

CardInfoSprite& CardInfoSprite::Current() { return *ConfSwordSpriteManager::Instance()->cardInfoSprite; }

void CardInfoSprite::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The callbacks hold this reference, so the object lives until they are done.
    const Shared self(this);
    ioAssetList.emplace_back(atlasPath());
    // Asked for ahead of the holder, because takeSets passes m_symbols on to the translated type
    // names.
    ioAssetList.emplace_back(symbolsPath(), [self](SpriteAtlas* atlas) {
        self->DamageList = SpritesOf(atlas, STATE_SYMBOL_NAMES);
        self->takeSymbols(atlas);
    });
    ioAssetList.emplace_back(
        holderPath(), [self](Object* asset) { self->takeSets(CommonAssets::ComponentOf<CardSpriteHolder>(asset)); });
    m_assetList = {atlasPath(), symbolsPath(), holderPath()};
}

void CardInfoSprite::SetBundleLoadList(std::vector<std::string>& ioBundleList)
{
    m_assetList = {atlasPath(), symbolsPath(), holderPath()};
    std::ranges::copy(m_assetList, std::back_inserter(ioBundleList));
}

void CardInfoSprite::BundleInitialize(const LoadedAssets& inAssets)
{
    // The symbols go first here too, as takeSets needs them.
    takeSymbols(dynamic_cast<SpriteAtlas*>(inAssets.at(symbolsPath()).Get()));
    takeSets(CommonAssets::ComponentOf<CardSpriteHolder>(inAssets.at(holderPath()).Get()));
}

void CardInfoSprite::UnloadAssets(bool inIsReleased)
{
    // The list is emptied at once, so a second call has nothing left to unload.
    const std::vector<std::string> paths = std::exchange(m_assetList, {});
    if (inIsReleased && !paths.empty())
        AssetBundleManager::Instance()->BundleListUnload(paths);
}

void CardInfoSprite::takeSymbols(const Ref<SpriteAtlas>& inAtlas)
{
    m_symbols = inAtlas;
    TokuSymbol = inAtlas->Find("SymbolToku");
    UltimateSymbol = inAtlas->Find("SymbolKiwami");
}

void CardInfoSprite::takeSets(const Ref<CardSpriteHolder>& inHolder)
{
    // Without a holder, the lists keep what they had.
    if (!inHolder)
        return;
    SwordBgList = inHolder->SwordBgArray;
    SwordFrameList = inHolder->SwordFrameArray;
    SwordTypeNameList = TranslatedSprites(inHolder->SwordTypeNameArray, m_symbols);
    FatigueList = inHolder->FatigueArray;
    FatigueIconList = inHolder->FatigueIconArray;
    SakuraPetalList = inHolder->SakuraPetalArray;
    FatigueGreatLight = inHolder->FatigueGreatLight;
    FatigueGradationSprite = inHolder->FatigueGradationSprite;
    Kirakira = inHolder->KiraKira;
    SakuraBg = inHolder->Sakura;
}

}
