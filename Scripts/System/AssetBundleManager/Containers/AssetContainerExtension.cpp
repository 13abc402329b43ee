/*
 * Finds icon sprites among assets that are already loaded, by working out an asset path and, for
 * atlases, the name of the sprite inside. Item icons and the sword icons of enemies are sprite
 * assets of their own; the other icons go through fromAtlas. Nothing is loaded or reserved here,
 * so the path has to be registered with a controller and loaded first.
 * AssetLoadControllerExtension builds its paths with the same functions, so a path changed on one
 * side must change on the other.
 */
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/Base/IItem.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/IconPaths.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

namespace {

using Icon = AssetData::Common::Icon;

Sprite* fromAtlas(const IAssetContainer& inContainer, const std::string& inAtlasPath, std::string_view inName)
{
    const SpriteAtlas* const atlas = inContainer.GetAsset<SpriteAtlas>(inAtlasPath);
    // The atlas is null until it has been loaded, so asking too early gives null here.
    return atlas ? atlas->Find(inName) : nullptr;
}

}

Sprite* AssetContainerExtension::GetItemIconSprite(const IAssetContainer& inContainer, int inItemId, int inItemType,
                                                   SizeCategory inSize)
{
    return inContainer.GetAsset<Sprite>(CommonItemManager::GetIconSpriteAssetPath(inItemId, inItemType, inSize));
}

Sprite* AssetContainerExtension::GetItemIconSprite(const IAssetContainer& inContainer, const IItem& inItem,
                                                   SizeCategory inSize)
{
    return GetItemIconSprite(inContainer, inItem.ItemId(), inItem.ItemType(), inSize);
}

Sprite* AssetContainerExtension::GetSwordIconSprite(const IAssetContainer& inContainer, int inSwordId, bool inIsDamaged,
                                                    bool inIsSerious, bool inIsBattle)
{
    const std::string path = SwordData::GetIconAtlasPath(inSwordId);
    if (inSwordId >= SwordData::ENEMY_START_ID) // enemies have one icon
        return inContainer.GetAsset<Sprite>(path);
    // The first flag that holds wins, in the order serious, damaged, battle: a sword that is
    // damaged and in battle, but not serious, gets "Injury".
    return fromAtlas(inContainer, path,
                     inIsSerious       ? "Serious"
                         : inIsDamaged ? "Injury"
                         : inIsBattle  ? "Battle"
                                       : "Normal");
}

Sprite* AssetContainerExtension::GetHorseIconSprite(const IAssetContainer& inContainer, int inHorseId, int inSize)
{
    // The sprite's name is the plain number without padding: horse 7 is looked up as "7".
    return fromAtlas(inContainer, IconAtlasPath(Icon::HORSE, inSize), std::to_string(inHorseId));
}

Sprite* AssetContainerExtension::GetEquipIconSprite(const IAssetContainer& inContainer, int inEquipmentType, int inSize)
{
    const std::string path = IconAtlasPath(Icon::EQUIP, inSize), name = std::to_string(inEquipmentType);
    Sprite* const sprite = fromAtlas(inContainer, path, name);
    // Some types are stored under a numbered name. For type 12, "12" is tried first and then
    // "12_0" in the same atlas.
    return sprite ? sprite : fromAtlas(inContainer, path, name + "_0");
}

Sprite* AssetContainerExtension::GetEnemyEquipIconSprite(const IAssetContainer& inContainer, int inEquipmentType,
                                                         int inSize)
{
    return fromAtlas(inContainer, IconAtlasPath(Icon::ENEMY_EQUIP, inSize), std::to_string(inEquipmentType));
}

Sprite* AssetContainerExtension::GetPortraitSwordIconFaceSprite(const IAssetContainer& inContainer, int inSwordId)
{
    // The atlas belongs to this one sword, and the face in it is named by the padded id, not by
    // the plain number as with horses.
    return fromAtlas(inContainer, SwordData::GetPortraitPath(inSwordId), AssetPathUtil::toPadLeft(inSwordId));
}

Sprite* AssetContainerExtension::GetPortraitSwordIconBgSprite(const IAssetContainer& inContainer, int inRarity)
{
    const std::string path = AssetPathUtil::GetAssetbundleCommonPath(AssetData::Common::Portrait::ICON_ATLAS_PATH,
                                                                     AssetPathUtil::TypeEnum::spriteatlas);
    // One atlas holds the backgrounds of all rarities; the rarity is padded to two places to form
    // the name.
    return fromAtlas(inContainer, path, "rarity_bg" + AssetPathUtil::toPadLeft(inRarity, 2));
}

}
