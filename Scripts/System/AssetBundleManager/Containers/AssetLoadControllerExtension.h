/*
 * Offers one way to reserve each kind of icon before a controller's Load, so that screens needn't
 * know asset paths. The functions keep no state; what they reserve belongs to the controller
 * passed in and is given back through it.
 */
#pragma once

#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

struct IItem;

// Registers the icons that AssetContainerExtension reads.
class AssetLoadControllerExtension {
public:
    static void RegisterItemIconSprite(AssetLoadController& inLoader, int inItemId, int inItemType,
                                       SizeCategory inSize);
    static void RegisterItemIconSprite(AssetLoadController& inLoader, const IItem& inItem, SizeCategory inSize);
    // The list's pointers must not be null.
    static void RegisterItemIconSprite(AssetLoadController& inLoader, std::span<const IItem* const> inItemList,
                                       SizeCategory inSize);
    static void RegisterSwordIconAtlas(AssetLoadController& inLoader, int inSwordId);
    static void RegisterSwordIconAtlas(AssetLoadController& inLoader, std::span<const int> inSwordIdList);
    // Takes a size but no id, since the atlas holds all the icons of that size.
    static void RegisterHorseIconAtlas(AssetLoadController& inLoader, int inSize);
    static void RegisterEquipIconAtlas(AssetLoadController& inLoader, int inSize);
    static void RegisterEnemyEquipIconAtlas(AssetLoadController& inLoader, int inSize);
    static void RegisterPortraitSwordIconFaceSprite(AssetLoadController& inLoader, int inSwordId);
    static void RegisterPortraitSwordIconBgAtlas(AssetLoadController& inLoader);
};

}
