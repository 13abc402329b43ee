/*
 * Puts together the name, icon and background of what a sword can wear, from the icon managers,
 * the master table and the shared sprite settings. The sizes given to SetAssetLoad are the ones
 * that the Of methods ask for later, so they have to be changed together. Amulets take their icon
 * from the settings and need no entry there.
 */
#include "Scripts/Common/Party/Equipment/EquipLook.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/SwordSprites/SpriteHolders.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Widgets/Icons/ArtifactIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Icons/HorseIconManager.h"

namespace Morvek {

namespace {

const StatusEquipSettings& settings() { return *SwordInfoSprite::Current().StatusEquipSettings; }

Ref<Sprite> entryOf(const SpriteList& inSprites, int inIndex)
{
    // The cast turns a negative index into a huge one, so a single comparison covers both ends.
    // With 5 sprites, both -1 and 5 give none.
    return size_t(inIndex) < inSprites.size() ? inSprites[size_t(inIndex)] : nullptr;
}

}

void EquipLook::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    EquipIconManager::Instance()->SetAssetLoad(ioAssetList, EquipIconSize::Level1);
    HorseIconManager::Instance()->SetAssetLoad(ioAssetList, HorseIconSize::Level0);
    ArtifactIconManager::Instance()->SetAssetLoad(ioAssetList, SizeCategory::M);
}

EquipLook EquipLook::Of(const EquipBaseData& inSoldiersOrHorse)
{
    const EquipBaseData& equip = inSoldiersOrHorse;
    // Soldiers and horses share one record class, and only the range of the id tells them apart. A
    // horse's icon goes by its EquipId, that of soldiers by their MasterType.
    if (equip.EquipId >= EquipmentData::HORSE_BASE_ID) {
        return {equip.MasterEquipName,
                HorseIconManager::Instance()->GetIconSprite(equip.EquipId, HorseIconSize::Level0),
                settings().OtherChangeBgSprite};
    }
    return {equip.MasterEquipName, EquipIconManager::Instance()->GetIconSprite(equip.MasterType, EquipIconSize::Level1),
            entryOf(settings().EquipRarityBgChangeSpriteArray, equip.Rarity)};
}

EquipLook EquipLook::Of(const ArtifactData& inArtifact)
{
    return {inArtifact.GetArtifactFullName(inArtifact.FixedSwordBaseId != 0, true),
            ArtifactIconManager::Instance()->GetIconSprite(inArtifact.ArtifactId, SizeCategory::M),
            settings().GetArtifactByRarity(inArtifact.Rarity)};
}

EquipLook EquipLook::OfAmulet(int inConsumableId)
{
    const ConsumableMaster* const row = ConsumableMasterTable::GetData(inConsumableId);
    // The id itself is the index into the sprites, so that list must be ordered by consumable id.
    // Name and icon are looked up separately, and either can be blank without the other.
    return {std::string(row ? row->Name : ""), entryOf(settings().ResurrectionItemIdSprite, inConsumableId),
            settings().OtherChangeBgSprite};
}

}
