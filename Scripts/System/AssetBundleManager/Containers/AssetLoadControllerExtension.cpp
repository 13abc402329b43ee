/*
 * Works out the asset paths of icons and reserves them with a controller, without a callback.
 * Nothing is loaded until the caller awaits Load on that controller; afterwards
 * AssetContainerExtension can read the sprites from it. Both sides must arrive at the same path,
 * so the item type, id and size given here have to match those used for reading.
 */
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"

#include "Scripts/Base/IItem.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/IconPaths.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

using Icon = AssetData::Common::Icon;

void AssetLoadControllerExtension::RegisterItemIconSprite(AssetLoadController& inLoader, int inItemId, int inItemType,
                                                          SizeCategory inSize)
{
    inLoader.Register(CommonItemManager::GetIconSpriteAssetPath(inItemId, inItemType, inSize));
}

void AssetLoadControllerExtension::RegisterItemIconSprite(AssetLoadController& inLoader, const IItem& inItem,
                                                          SizeCategory inSize)
{
    RegisterItemIconSprite(inLoader, inItem.ItemId(), inItem.ItemType(), inSize);
}

void AssetLoadControllerExtension::RegisterItemIconSprite(AssetLoadController& inLoader,
                                                          std::span<const IItem* const> inItemList, SizeCategory inSize)
{
    // The pointers are followed without a test, so the list must not hold null. An empty list
    // registers nothing.
    for (const IItem* item : inItemList)
        RegisterItemIconSprite(inLoader, *item, inSize);
}

void AssetLoadControllerExtension::RegisterSwordIconAtlas(AssetLoadController& inLoader, int inSwordId)
{
    // For an enemy's id this path leads to a single sprite instead of an atlas; registering is the
    // same for both.
    inLoader.Register(SwordData::GetIconAtlasPath(inSwordId));
}

void AssetLoadControllerExtension::RegisterSwordIconAtlas(AssetLoadController& inLoader,
                                                          std::span<const int> inSwordIdList)
{
    for (const int id : inSwordIdList)
        RegisterSwordIconAtlas(inLoader, id);
}

void AssetLoadControllerExtension::RegisterHorseIconAtlas(AssetLoadController& inLoader, int inSize)
{
    // One atlas per size serves all horses, so no horse id is needed.
    inLoader.Register(IconAtlasPath(Icon::HORSE, inSize));
}

void AssetLoadControllerExtension::RegisterEquipIconAtlas(AssetLoadController& inLoader, int inSize)
{
    // The reader tries two names for a type, but both are in this atlas, so one registration
    // covers them.
    inLoader.Register(IconAtlasPath(Icon::EQUIP, inSize));
}

void AssetLoadControllerExtension::RegisterEnemyEquipIconAtlas(AssetLoadController& inLoader, int inSize)
{
    inLoader.Register(IconAtlasPath(Icon::ENEMY_EQUIP, inSize));
}

void AssetLoadControllerExtension::RegisterPortraitSwordIconFaceSprite(AssetLoadController& inLoader, int inSwordId)
{
    // Each sword has a portrait atlas of its own, so this is needed once for every sword shown.
    inLoader.Register(SwordData::GetPortraitPath(inSwordId));
}

void AssetLoadControllerExtension::RegisterPortraitSwordIconBgAtlas(AssetLoadController& inLoader)
{
    // The rarity only chooses a sprite inside the atlas, so one call covers all rarities.
    inLoader.Register(AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::Portrait::ICON_ATLAS_PATH,
                                                              AssetPathUtil::TypeEnum::spriteatlas));
}

}
