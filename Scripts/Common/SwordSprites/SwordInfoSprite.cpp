/*
 * Loads the shared picture sets of sword displays and looks up single pictures in them. Each
 * loading method adds assets whose callbacks store the result in this object, so a set can be used
 * only after its load has finished. The marks come from one of two templates, a SwordSpriteHolder
 * or the smaller ThumbnailSettings, and a takeSets overload copies either into the same lists; the
 * one that arrives last wins. Names and the special mark also pass through the localized atlas,
 * which is why that atlas is placed ahead of the template in the lists.
 */
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/ConfSwordSpriteManager.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/TranslatedSprites.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"

namespace Morvek {

namespace {

using Paths = AssetData::Common::Thumbnail;
// Each settings path names a template whose component is kept or copied from. The status and
// battle paths serve both a list loader and its Obsolete twin, so the two load the same thing.
constexpr std::string_view THUMBNAIL_SETTINGS = "UI/Scrollview/SwordThumbnail/SwordThumbnailSettings";
constexpr std::string_view ICON_AREA_SETTINGS = "UI/Scrollview/IconArea/IconAreaSettings";
constexpr std::string_view STATUS_SWORD_SETTINGS = "UI/Scrollview/StatusSword/StatusSwordSettings";
constexpr std::string_view STATUS_EQUIP_SETTINGS = "UI/Scrollview/StatusEquip/StatusEquipSettings";
constexpr std::string_view BATTLE_EQUIP_SETTINGS = "UI/Scrollview/BattleEquip/BattleEquipSettings";

// DamageList is filled from these names in this order, so moving one changes which picture an
// index gives.
constexpr const char* STATE_ICON_NAMES[] {
    "FaceIconMinorInjury", "FaceIconSlander",  "FaceIconSeriousIllness", "FaceIconDestruction", "FaceIconCare",
    "FaceIconExpedition",  "FaceIconTraining", "FaceIconQuest",          "FaceIconUnknown",     "FaceIconNotSally"};

// The bar of each damage state, from -1: a broken sword has that of a badly hurt one.
constexpr std::array<size_t, 5> HP_GAUGE_OF_STATE {0, 1, 2, 3, 3};

// Keyed by path: adding the same template again replaces its callback.
void add(SwordInfoSprite::AssetCallbacks& ioCallbacks, const Asset& inAsset)
{
    ioCallbacks[inAsset.AssetPath] = inAsset.AssetCallback;
}

}

// Needs the ConfSwordSpriteManager to exist and to hold its SwordInfoSprite already.
SwordInfoSprite& SwordInfoSprite::Current() { return *ConfSwordSpriteManager::Instance()->swordInfoSprite; }

void SwordInfoSprite::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    std::ranges::copy(holderAssets(), std::back_inserter(ioAssetList));
}

// Only the paths go out here. BundleInitialize builds the same assets again and finds each loaded
// one by its path, so holderAssets must give the same paths both times.
void SwordInfoSprite::SetBundleLoadList(std::vector<std::string>& ioBundleList)
{
    std::ranges::transform(holderAssets(), std::back_inserter(ioBundleList), &Asset::AssetPath);
}

void SwordInfoSprite::BundleInitialize(const LoadedAssets& inAssets)
{
    // Callbacks run in the order of holderAssets, so the localized atlas is stored before takeSets
    // needs it. A path that wasn't loaded throws.
    for (const Asset& asset : holderAssets())
        asset.AssetCallback(inAssets.at(asset.AssetPath).Get());
}

void SwordInfoSprite::SetSwordThumbnailAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.push_back(localizedAtlasAsset());
    // The callback holds a counted reference to this object, which keeps it alive until the load
    // is done.
    ioAssetList.emplace_back(CommonAssets::TemplatePath(THUMBNAIL_SETTINGS), [self = Shared(this)](Object* asset) {
        self->takeSets(CommonAssets::ComponentOf<ThumbnailSettings>(asset));
    });
}

void SwordInfoSprite::SetSwordIconAreaAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(CommonAssets::TemplatePath(ICON_AREA_SETTINGS), [self = Shared(this)](Object* asset) {
        self->IconAreaSettings = CommonAssets::ComponentOf<Morvek::IconAreaSettings>(asset);
        // These cells have meters in place of bars. Bars that were loaded stay: member panels go on showing them.
        if (self->HpGaugeList.empty())
            self->HpGaugeList.resize(HP_GAUGE_OF_STATE.size());
    });
}

void SwordInfoSprite::SetStatusSword(std::vector<Asset>& ioAssetList)
{
    ioAssetList.push_back(CommonAssets::Template(STATUS_SWORD_SETTINGS, SwordStatus));
}

void SwordInfoSprite::SetStatusEquip(std::vector<Asset>& ioAssetList)
{
    ioAssetList.push_back(CommonAssets::Template(STATUS_EQUIP_SETTINGS, StatusEquipSettings));
}

void SwordInfoSprite::SetBattleEquipSword(std::vector<Asset>& ioAssetList)
{
    ioAssetList.push_back(CommonAssets::Template(BATTLE_EQUIP_SETTINGS, BattleEquipSwordSettings));
}

void SwordInfoSprite::SetStatusSwordObsolete(AssetCallbacks& ioCallbacks)
{
    add(ioCallbacks, CommonAssets::Template(STATUS_SWORD_SETTINGS, SwordStatus));
}

void SwordInfoSprite::SetStatusEquipObsolete(AssetCallbacks& ioCallbacks)
{
    add(ioCallbacks, CommonAssets::Template(STATUS_EQUIP_SETTINGS, StatusEquipSettings));
}

void SwordInfoSprite::SetBattleEquipSwordObsolete(AssetCallbacks& ioCallbacks)
{
    add(ioCallbacks, CommonAssets::Template(BATTLE_EQUIP_SETTINGS, BattleEquipSwordSettings));
}

// The state is shifted by one to start at 0, then mapped to a bar: -1 gives index 0 and bar 0, 2
// gives index 3 and bar 3, and 3 gives index 4 and again bar 3. A state outside -1 to 3 throws.
// Where only the icon area was loaded, the list holds empty entries, so the result is an empty
// reference and not an exception.
Ref<Sprite> SwordInfoSprite::GetDamageStateHpGaugeImage(int inDamageState) const
{
    return HpGaugeList.at(HP_GAUGE_OF_STATE.at(size_t(inDamageState + 1)));
}

// Needs the set of SetBattleEquipSword. The rarity is the index itself, unlike in SwordTypeBgList,
// which starts at rarity 1.
Ref<Sprite> SwordInfoSprite::GetBattleEquipBgType(int inRarity) const
{
    return BattleEquipSwordSettings->BattleEquipTypeIconBgSpriteArray.at(size_t(inRarity));
}

void SwordInfoSprite::AddSwordThumbBackgroundSprite(const std::string& inKey, Ref<Sprite> inSprite)
{
    // emplace leaves an existing entry alone and reports it, so a background is never replaced
    // silently; to load a key again, clear the dictionary first.
    if (!m_swordThumbBackgroundSpriteDic.emplace(inKey, inSprite).second)
        throw std::invalid_argument(Format("The background {} is there already", inKey));
}

// The order is part of the contract: the template comes last because its callback reads the
// localized atlas.
std::vector<Asset> SwordInfoSprite::holderAssets()
{
    return {
        Asset(CommonAssets::AtlasPath(Paths::THUMBNAIL_ATLAS_PATH), m_thumbnailAtlas),
        localizedAtlasAsset(),
        Asset(CommonAssets::TemplatePath(Paths::THUMBNAIL_ASSET_PATH),
              [self = Shared(this)](Object* asset) {
                  self->takeSets(CommonAssets::ComponentOf<SwordSpriteHolder>(asset));
              }),
    };
}

Asset SwordInfoSprite::localizedAtlasAsset()
{
    return Asset(CommonAssets::AtlasPath(Paths::THUMBNAIL_LOCALIZE_ATLAS_PATH),
                 [self = Shared(this)](SpriteAtlas* asset) {
                     self->m_localizeThumbnailAtlas = asset;
                     // The damage icons carry no template of their own; they are taken by name as
                     // soon as the atlas arrives.
                     self->DamageList = SpritesOf(self->m_localizeThumbnailAtlas, STATE_ICON_NAMES);
                 });
}

// A template without the component leaves the sets as they were.
void SwordInfoSprite::takeSets(const Ref<SwordSpriteHolder>& inHolder)
{
    if (!inHolder)
        return;
    SwordTypeBgList = inHolder->SwordTypeRarityBgArray;
    SwordTypeNameList = TranslatedSprites(inHolder->SwordTypeNameArray, m_localizeThumbnailAtlas);
    CharaBackList = inHolder->SwordTypeIconBgArray;
    HpGaugeList = inHolder->GaugeArray;
    FatigueList = inHolder->FatigueArray;
    FatigueIconList = inHolder->FatigueIconArray;
    SwordListPageNoList = inHolder->SwordListPageNo;
    LockIconSpriteList = inHolder->LockIconSpriteArray;
    LockBackgroundSpriteList = inHolder->LockBackgroundSpriteArray;
    SakuraPetalList = inHolder->SakuraPetal;
    SakuraSpecial = TranslatedSprite(inHolder->SakuraSpecial, m_localizeThumbnailAtlas);
    SakuraBackground = inHolder->SakuraBackground;
    LeaderIcon = inHolder->LeaderIcon;
    SecretaryIcon = inHolder->SecretaryIconSprite;
    GrayscaleMaterial = inHolder->GrayscaleMaterial;
}

// Gauges, page numbers and locks have no counterpart in these settings, so those lists keep what a
// SwordSpriteHolder brought, or stay empty. The other marks are overwritten, under names that
// differ between the templates: KiwameIconSprite fills SakuraSpecial, and TokuBgSprite fills
// SakuraBackground.
void SwordInfoSprite::takeSets(const Ref<ThumbnailSettings>& inSettings)
{
    if (!inSettings)
        return;
    SwordTypeBgList = inSettings->SwordTypeRarityBgSpriteList;
    SwordTypeNameList = TranslatedSprites(inSettings->SwordTypeRarityNameSpriteList, m_localizeThumbnailAtlas);
    CharaBackList = inSettings->SwordTypeThumbnailBgSpriteList;
    FatigueList = inSettings->FatigueBgSpriteList;
    FatigueIconList = inSettings->FatigueIconSpriteList;
    SakuraPetalList = inSettings->FatigueLowSakuraSpriteList;
    SakuraSpecial = TranslatedSprite(inSettings->KiwameIconSprite, m_localizeThumbnailAtlas);
    SakuraBackground = inSettings->TokuBgSprite;
    LeaderIcon = inSettings->LeaderIconSprite;
    SecretaryIcon = inSettings->SecretaryIconSprite;
    GrayscaleMaterial = inSettings->GrayscaleMaterial;
}

}
