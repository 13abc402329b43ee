#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Common/SwordSprites/SwordMarks.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class Material;
}

namespace Morvek {

class BattleIconSettings;
class EquipmentResultStats;
class IconAreaSettings;
class StatusEquipSettings;
class StatusSwordSettings;
class SwordHelper;
class SwordSpriteHolder;
class ThumbnailSettings;

// The fixed pictures of every sword display, and the way a sword record comes into a cell.
//
// It begins empty. A screen adds the loads of the sets that it shows to its own, mostly through
// ScrollviewSwordSettings::SetAssetLoad; what was loaded stays for the screens that follow.
class SwordInfoSprite final : public Counted, public SwordMarks {
public:
    using EquipmentResultStats = Morvek::EquipmentResultStats;
    using AssetCallbacks = OrderedMap<std::string, OnAssetLoaded>;
    static constexpr int PAGE_NO_BACK_NORMAL = 0;
    static constexpr int PAGE_NO_BACK_SELECT = 1;

    static SwordInfoSprite& Current(); // the one of ConfSwordSpriteManager

    // ---- Loading: the marks of a thumbnail, with gauges, locks and page numbers.
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void SetBundleLoadList(std::vector<std::string>& ioBundleList); // the same, in two steps
    void BundleInitialize(const LoadedAssets& inAssets);
    bool IsAtlasLoaded() const { return m_thumbnailAtlas && m_localizeThumbnailAtlas; }

    // ---- Loading: what one part of a cell needs.
    void SetSwordThumbnailAssetLoad(std::vector<Asset>& ioAssetList);
    void SetSwordIconAreaAssetLoad(std::vector<Asset>& ioAssetList);
    void SetStatusSword(std::vector<Asset>& ioAssetList);
    void SetStatusEquip(std::vector<Asset>& ioAssetList);
    void SetBattleEquipSword(std::vector<Asset>& ioAssetList);
    void SetStatusSwordObsolete(AssetCallbacks& ioCallbacks);
    void SetStatusEquipObsolete(AssetCallbacks& ioCallbacks);
    void SetBattleEquipSwordObsolete(AssetCallbacks& ioCallbacks);

    // ---- Filling a cell. Parts that it lacks are skipped; a list that is none isn't shown.
    // With the damage picture, a sword that is hurt looks it.
    void SetNewSwordInfo(int inPartyStatus, SwordHelper& ioCell, const SwordBaseData& inSword,
                         const EquipBaseList* inEquipList, const ArtifactList* inArtifactList,
                         bool inIsDamagePicture = true, bool inIsBattle = false) const;
    void ClearUi(SwordHelper& ioCell, bool inIsSupply = false) const;
    // Its strip of soldiers alone.
    void SetBattleEquip(SwordHelper& ioCell, const SwordBaseData& inSword, const EquipBaseList* inEquipList,
                        bool inIsBattleStart) const;
    void SetSupplyEquip(SwordHelper& ioCell, const SwordBaseData& inSword, const EquipBaseList* inEquipList) const;
    void SetPresetBattleEquip(SwordHelper& ioCell, const OrderedMap<std::string, int>& inPreset) const;

    // ---- The sets.
    Ref<Sprite> GetDamageStateHpGaugeImage(int inDamageState) const; // -1 to 3, as SwordData::DamageCheck gives it
    Ref<Sprite> GetBattleEquipBgType(int inRarity) const;

    // Behind the faces of enemies that are larger than a thumbnail.
    static std::string ThumbBackgroundKey(int inSize, int inRarity) { return Format("{}_{}", inSize, inRarity); }
    void AddSwordThumbBackgroundSprite(const std::string& inKey, Ref<Sprite> inSprite); // once for a key
    void ClearSwordThumbBackgroundSprite() { m_swordThumbBackgroundSpriteDic.clear(); }
    const auto& SwordThumbBackgroundSpriteDic() const { return m_swordThumbBackgroundSpriteDic; }

    SpriteList SwordTypeBgList, CharaBackList; // by rarity - 1
    SpriteList SwordTypeNameList;              // by sword type - 1
    SpriteList DamageList, FatigueList, FatigueIconList;
    SpriteList HpGaugeList;
    SpriteList SwordListPageNoList;
    SpriteList LockIconSpriteList, LockBackgroundSpriteList; // open, locked
    SpriteList SakuraPetalList;                              // for the two groups of petals
    Ref<Sprite> SakuraSpecial;                               // back from training
    Ref<Sprite> SakuraBackground;                            // upgraded
    Ref<Sprite> LeaderIcon, SecretaryIcon;
    Ref<Material> GrayscaleMaterial;
    static constexpr const auto& PartyNumberStringList = TextData::Common::KANJI_NUM_ARRAY;
    static constexpr const auto& PartyNumberTextStringList = TextData::Common::KANJI_NUM_TEXT_ARRAY;

    Ref<Morvek::IconAreaSettings> IconAreaSettings;
    Ref<StatusSwordSettings> SwordStatus;
    Ref<Morvek::StatusEquipSettings> StatusEquipSettings;
    Ref<BattleIconSettings> BattleEquipSwordSettings;

private:
    std::vector<Asset> holderAssets();
    Asset localizedAtlasAsset();
    void takeSets(const Ref<SwordSpriteHolder>& inHolder);
    void takeSets(const Ref<ThumbnailSettings>& inSettings);

    void setIconArea(SwordHelper& ioCell, const SwordBaseData& inSword) const;
    void setIconThumbnailArea(int inPartyStatus, SwordHelper& ioCell, const SwordBaseData& inSword,
                              bool inIsDamagePicture, bool inIsBattle) const;
    void setNewSwordEquipInfo(SwordHelper& ioCell, const SwordBaseData& inSword, const EquipBaseList* inEquipList,
                              const ArtifactList* inArtifactList) const;

    Ref<SpriteAtlas> m_thumbnailAtlas;
    Ref<SpriteAtlas> m_localizeThumbnailAtlas;
    std::map<std::string, Ref<Sprite>> m_swordThumbBackgroundSpriteDic;
};

}
