#pragma once

#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Common/SwordSprites/SwordMarks.h"

namespace Morvek {

// Templates that only carry pictures: each brings a set of them to SwordInfoSprite or CardInfoSprite, which tell what
// chooses among the entries of a list.

// For the earlier kind of cell, and for member panels.
class SwordSpriteHolder final : public Component {
    COMPONENT(SwordSpriteHolder, Component)
public:
    SpriteList SwordTypeRarityBgArray, SwordTypeNameArray, GaugeArray, FatigueArray, FatigueIconArray;
    SpriteList SwordTypeIconBgArray, EquipTypeIconBgArray;
    SpriteList LockIconSpriteArray, LockBackgroundSpriteArray, SwordListPageNo, SakuraPetal;
    Ref<Sprite> SakuraSpecial, SakuraBackground, LeaderIcon, SecretaryIconSprite;
    Ref<Material> GrayscaleMaterial;
};

// What a thumbnail needs, and no more.
class ThumbnailSettings final : public Component {
    COMPONENT(ThumbnailSettings, Component)
public:
    SpriteList SwordTypeRarityBgSpriteList, SwordTypeRarityNameSpriteList, SwordTypeThumbnailBgSpriteList;
    SpriteList FatigueBgSpriteList, FatigueIconSpriteList, FatigueLowSakuraSpriteList;
    Ref<Sprite> KiwameIconSprite, TokuBgSprite, LeaderIconSprite, SecretaryIconSprite;
    Ref<Material> GrayscaleMaterial;
};

class IconAreaSettings final : public Component {
    COMPONENT(IconAreaSettings, Component)
public:
    Ref<Sprite> PartyFrameNormalSprite, PartyFrameLeaderSprite;
};

// Behind a value that can still be raised, and behind one that can't.
class StatusSwordSettings final : public Component {
    COMPONENT(StatusSwordSettings, Component)
public:
    Ref<Sprite> NormalSprite, MaxSprite;
};

// Backgrounds of equipment: "Status" is the look of a cell's panel, "Change" that of the screens that hand it out.
class StatusEquipSettings final : public Component {
    COMPONENT(StatusEquipSettings, Component)
public:
    Ref<Sprite> GetArtifactByRarity(int inRarity) const; // the first for any rarity but 1 to 3

    SpriteList EquipRarityBgChangeSpriteArray, EquipRarityBgStatusSpriteArray; // by rarity
    SpriteList ArtifactRarityBgChangeSpriteArray;
    SpriteList ResurrectionItemIdSprite;                  // amulets, by their item's id
    Ref<Sprite> OtherStatusBgSprite, OtherChangeBgSprite; // horses and amulets
    Ref<Sprite> ArtifactBgSprite, EmptyBgSprite, WhiteSprite;
    Ref<Material> GrayMaterial;
};

class BattleIconSettings final : public Component {
    COMPONENT(BattleIconSettings, Component)
public:
    SpriteList BattleEquipTypeIconBgSpriteArray; // by the soldiers' rarity; 1 also serves an empty slot
    Ref<Sprite> WhiteSprite;
    Ref<Material> GrayMaterial;
};

class CardSpriteHolder final : public Component {
    COMPONENT(CardSpriteHolder, Component)
public:
    SpriteList SwordBgArray, SwordFrameArray, SwordTypeNameArray, FatigueArray, FatigueIconArray, SakuraPetalArray;
    Ref<Sprite> FatigueGradationSprite, FatigueGreatLight, KiraKira, Sakura;
};

// One picture, for those who load a template in its place.
class AssetBundleSprite final : public Component {
    COMPONENT(AssetBundleSprite, Component)
public:
    Ref<Sprite> sprite;
};

// The faces of an icon asset as raw data. Member panels keep it; nothing reads it.
class SwordInfoAssetBundle final : public Component {
    COMPONENT(SwordInfoAssetBundle, Component)
public:
    OptionalRef<Object> bytesNormal, bytesInjury, bytesBattle, bytesSerious;
};

}
