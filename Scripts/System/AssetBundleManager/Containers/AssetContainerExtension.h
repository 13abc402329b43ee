#pragma once

#include "Scripts/System/AssetBundleManager/Containers/IAssetContainer.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

struct IItem;

// Icons out of any container of loaded assets. None when the asset isn't there, or has no such sprite.
// AssetLoadControllerExtension registers what is read here.
class AssetContainerExtension {
public:
    static Sprite* GetItemIconSprite(const IAssetContainer& inContainer, int inItemId, int inItemType,
                                     SizeCategory inSize);
    static Sprite* GetItemIconSprite(const IAssetContainer& inContainer, const IItem& inItem, SizeCategory inSize);
    static Sprite* GetSwordIconSprite(const IAssetContainer& inContainer, int inSwordId, bool inIsDamaged,
                                      bool inIsSerious, bool inIsBattle);
    static Sprite* GetHorseIconSprite(const IAssetContainer& inContainer, int inHorseId, int inSize);
    static Sprite* GetEquipIconSprite(const IAssetContainer& inContainer, int inEquipmentType, int inSize);
    static Sprite* GetEnemyEquipIconSprite(const IAssetContainer& inContainer, int inEquipmentType, int inSize);
    static Sprite* GetPortraitSwordIconFaceSprite(const IAssetContainer& inContainer, int inSwordId);
    static Sprite* GetPortraitSwordIconBgSprite(const IAssetContainer& inContainer, int inRarity);
};

}
