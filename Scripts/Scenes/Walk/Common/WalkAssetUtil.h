/*
 * Declares the walk's asset paths and the helpers that register, unload and fetch assets by them.
 * The helpers take the loader or container as their first argument and keep no state of their own.
 * Whatever is fetched must first have been registered with the same id or name and then loaded.
 */
#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"

namespace Engine {
// Only pointers to these are returned here, so a caller that uses the asset itself includes the
// full type.
class GameObject;
class Sprite;
}

namespace Morvek {

// Where the walk's own pictures and templates lie. A loader takes them by these paths, and gives them back:
//     RegisterBadgeSprite(*loader, std::array {titleId});
//     co_await loader->Load(inToken);
//     m_badge->SetSprite(GetBadgeSprite(*loader, titleId));
namespace WalkAssetUtil {
std::string GetBadgeSpritePath(int inTitleId);
std::string GetSparrowIconSpritePath(int inSparrowId);
// The sparrow's object itself; its icon has a separate path and is loaded separately.
std::string GetSparrowPrefabPath(int inSparrowId);
std::string GetSparrowEffectPrefabPath(std::string_view inEffectName);
// The bare name, without the Effect ending, which the path adds.
std::string GetEggEffectPrefabPath(std::string_view inName);
}

// Being inline, this namespace lets code in Morvek call the helpers without naming it.
inline namespace WalkAssetLoadControllerExtension {
void RegisterSwordSDSprite(AssetLoadController& inLoader, int inSwordId);
void RegisterSwordPinSprite(AssetLoadController& inLoader, std::span<const int> inSwordIds);
void RegisterBadgeSprite(AssetLoadController& inLoader, std::span<const int> inTitleIds);
// Several ranks of one sword, named by its base id rather than by the sword id that the calls
// above take.
void RegisterMedalSprite(AssetLoadController& inLoader, int inSwordBaseId, std::span<const int> inRanks);
void RegisterSparrowIconSprite(AssetLoadController& inLoader, std::span<const int> inSparrowIds);
// Takes a single id, though registering takes many: icons are given back one by one.
void UnloadSparrowIconSprite(AssetLoadController& inLoader, int inSparrowId);
// The faces on these pins, and the sparrows that carried them.
void RegisterPinSprites(AssetLoadController& inLoader, std::span<const ControllerWalkPin::RLocation> inPins);
void RegisterSparrowPrefab(AssetLoadController& inLoader, int inSparrowId);
void UnloadSparrowPrefab(AssetLoadController& inLoader, int inSparrowId);
void RegisterSparrowEffectPrefab(AssetLoadController& inLoader, std::string_view inEffectName);
void UnloadSparrowEffectPrefab(AssetLoadController& inLoader, std::string_view inEffectName);
void RegisterEggEffectPrefab(AssetLoadController& inLoader, std::string_view inName);
void UnloadEggEffectPrefab(AssetLoadController& inLoader, std::string_view inName);
}

// What has been loaded. None for anything else.
inline namespace WalkAssetContainerExtension {
// Pairs with RegisterSwordSDSprite; the pin picture of the same sword is a different asset.
Sprite* GetSwordSDSprite(const IAssetContainer& inAssets, int inSwordId);
Sprite* GetSwordPinSprite(const IAssetContainer& inAssets, int inSwordId);
Sprite* GetBadgeSprite(const IAssetContainer& inAssets, int inTitleId);
Sprite* GetMedalSprite(const IAssetContainer& inAssets, int inSwordBaseId, int inRank);
Sprite* GetSparrowIconSprite(const IAssetContainer& inAssets, int inSparrowId);
GameObject* GetSparrowPrefab(const IAssetContainer& inAssets, int inSparrowId);
GameObject* GetSparrowEffectPrefab(const IAssetContainer& inAssets, std::string_view inEffectName);
GameObject* GetEggEffectPrefab(const IAssetContainer& inAssets, std::string_view inName);
}

}
