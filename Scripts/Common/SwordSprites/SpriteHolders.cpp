/*
 * Names for VIEW the sprite and material fields of each picture template, and chooses an
 * artifact's background by its rarity.
 */
#include "Scripts/Common/SwordSprites/SpriteHolders.h"

namespace Morvek {

// The names match the public fields in the header one for one, so a field that is added or renamed
// there has to change here too.
VIEW(SwordSpriteHolder, SwordTypeRarityBgArray, SwordTypeNameArray, GaugeArray, FatigueArray, FatigueIconArray,
     SwordTypeIconBgArray, EquipTypeIconBgArray, LockIconSpriteArray, LockBackgroundSpriteArray, SwordListPageNo,
     SakuraPetal, SakuraSpecial, SakuraBackground, LeaderIcon, SecretaryIconSprite, GrayscaleMaterial)
VIEW(ThumbnailSettings, SwordTypeRarityBgSpriteList, SwordTypeRarityNameSpriteList, SwordTypeThumbnailBgSpriteList,
     FatigueBgSpriteList, FatigueIconSpriteList, FatigueLowSakuraSpriteList, KiwameIconSprite, TokuBgSprite,
     LeaderIconSprite, SecretaryIconSprite, GrayscaleMaterial)
VIEW(IconAreaSettings, PartyFrameNormalSprite, PartyFrameLeaderSprite)
VIEW(StatusSwordSettings, NormalSprite, MaxSprite)
VIEW(StatusEquipSettings, EquipRarityBgChangeSpriteArray, EquipRarityBgStatusSpriteArray,
     ArtifactRarityBgChangeSpriteArray, ResurrectionItemIdSprite, OtherStatusBgSprite, OtherChangeBgSprite,
     ArtifactBgSprite, EmptyBgSprite, WhiteSprite, GrayMaterial)
VIEW(BattleIconSettings, BattleEquipTypeIconBgSpriteArray, WhiteSprite, GrayMaterial)
VIEW(CardSpriteHolder, SwordBgArray, SwordFrameArray, SwordTypeNameArray, FatigueArray, FatigueIconArray,
     SakuraPetalArray, FatigueGradationSprite, FatigueGreatLight, KiraKira, Sakura)
VIEW(AssetBundleSprite, sprite)
VIEW(SwordInfoAssetBundle, bytesNormal, bytesInjury, bytesBattle, bytesSerious)

Ref<Sprite> StatusEquipSettings::GetArtifactByRarity(int inRarity) const
{
    // Rarities 1 to 3 are used as the index itself, which leaves entry 0 for the rest: 2 gives
    // entry 2, while 0, 4 and -1 give entry 0. The range is tested before the cast, so a negative
    // rarity never turns into a huge index.
    return ArtifactRarityBgChangeSpriteArray.at(inRarity >= 1 && inRarity <= 3 ? size_t(inRarity) : 0);
}

}
