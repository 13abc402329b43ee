/*
 * Appends load requests for the cell templates, each a path paired with the member of this record
 * that receives the prefab. The thumbnail is always requested, the other parts by their flags.
 */
#include "Scripts/Common/SwordCells/SwordInitArguments.h"

#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"

namespace Morvek {

void SwordInitArguments::SetAssetLoad(std::vector<Asset>& ioAssetList, Parts inParts)
{
    SwordInfoSprite& sprites = SwordInfoSprite::Current();
    ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::THUMBNAIL), SwordThumbnailPrefab);
    // Unlike the parts below, this one requests only its template: the sprites of its bars come
    // with SwordInfoSprite::SetAssetLoad, which isn't called here.
    if (inParts.icon)
        ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::FORMATION_ICON), SwordIconPrefab);
    if (inParts.swordStatus) {
        sprites.SetStatusSword(ioAssetList);
        ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::STATUS_SWORD), SwordStatusPrefab);
    }
    if (inParts.equipStatus) {
        sprites.SetStatusEquip(ioAssetList);
        ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::STATUS_EQUIP), SwordEquipPrefab);
    }
    if (inParts.equipIcon) {
        sprites.SetBattleEquipSword(ioAssetList);
        ioAssetList.emplace_back(CommonAssets::TemplatePath(CommonAssets::BATTLE_EQUIP), SwordEquipIconPrefab);
    }
}

}
