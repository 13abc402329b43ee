/*
 * Builds the asset paths of the walk's badges, sparrows and egg effects, and wraps a loader and a
 * container so that callers deal in ids and names instead of paths. Registering, unloading and
 * getting the same asset go through the same path function, so the three agree on the key. Sword
 * and medal paths come from SwordData. A caller registers, lets the loader load, and then gets; a
 * path changed here changes for all three steps at once.
 */
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

using FileType = AssetPathUtil::TypeEnum;

// The id goes in without padding: 42 gives Walk/Badges/42, unlike the sparrow folders below.
std::string WalkAssetUtil::GetBadgeSpritePath(int inTitleId)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("Walk/Badges/{}", inTitleId), FileType::png);
}

// The folder is the id padded with zeros to six digits: 42 gives Walk/Sparrows/000042/Icon. A
// longer id is written in full.
std::string WalkAssetUtil::GetSparrowIconSpritePath(int inSparrowId)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("Walk/Sparrows/{:06}/Icon", inSparrowId), FileType::png);
}

// Lies in the same padded folder as the icon, so for id 42 it is Walk/Sparrows/000042/Sparrow.
std::string WalkAssetUtil::GetSparrowPrefabPath(int inSparrowId)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("Walk/Sparrows/{:06}/Sparrow", inSparrowId),
                                                   FileType::prefab);
}

// Effects are found by name in a Common folder, not under the id of one sparrow.
std::string WalkAssetUtil::GetSparrowEffectPrefabPath(std::string_view inEffectName)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("Walk/Sparrows/Common/Effects/{}", inEffectName),
                                                   FileType::prefab);
}

// The name is used twice, for the folder and for the start of the file name: Abc gives
// Walk/Egg/Effects/Abc/AbcEffect.
std::string WalkAssetUtil::GetEggEffectPrefabPath(std::string_view inName)
{
    return AssetPathUtil::GetAssetbundleCommonPath(Format("Walk/Egg/Effects/{0}/{0}Effect", inName), FileType::prefab);
}

namespace {

using namespace WalkAssetUtil;

// Registers one path for each id, in the order given. An empty span registers nothing, and a
// repeated id is passed to the loader again. inPath can be any callable that makes a path from an
// int.
template<class Path>
void registerAll(AssetLoadController& inLoader, std::span<const int> inIds, Path inPath)
{
    for (const int id : inIds)
        inLoader.Register(inPath(id));
}

}

void WalkAssetLoadControllerExtension::RegisterSwordSDSprite(AssetLoadController& inLoader, int inSwordId)
{
    inLoader.Register(SwordData::GetSDSpritePath(inSwordId));
}

void WalkAssetLoadControllerExtension::RegisterSwordPinSprite(AssetLoadController& inLoader,
                                                              std::span<const int> inSwordIds)
{
    registerAll(inLoader, inSwordIds, SwordData::GetPinSpritePath);
}

void WalkAssetLoadControllerExtension::RegisterBadgeSprite(AssetLoadController& inLoader,
                                                           std::span<const int> inTitleIds)
{
    registerAll(inLoader, inTitleIds, GetBadgeSpritePath);
}

void WalkAssetLoadControllerExtension::RegisterMedalSprite(AssetLoadController& inLoader, int inSwordBaseId,
                                                           std::span<const int> inRanks)
{
    // The base id stays fixed while the ranks vary: ranks 1 and 2 register two medals of the same
    // sword. The lambda adapts the two-argument path function to the single id that registerAll
    // passes.
    registerAll(inLoader, inRanks, [=](int rank) { return SwordData::GetMedalSpritePath(inSwordBaseId, rank); });
}

void WalkAssetLoadControllerExtension::RegisterSparrowIconSprite(AssetLoadController& inLoader,
                                                                 std::span<const int> inSparrowIds)
{
    registerAll(inLoader, inSparrowIds, GetSparrowIconSpritePath);
}

// Rebuilds the path from the id, so it must be the id that was registered.
void WalkAssetLoadControllerExtension::UnloadSparrowIconSprite(AssetLoadController& inLoader, int inSparrowId)
{
    inLoader.UnloadAsset(GetSparrowIconSpritePath(inSparrowId));
}

// Goes pin by pin, so two pins with the same sword register its picture twice. The sparrow's icon
// is added only for a pin that used one; otherwise its sparrow_id is not read.
void WalkAssetLoadControllerExtension::RegisterPinSprites(AssetLoadController& inLoader,
                                                          std::span<const ControllerWalkPin::RLocation> inPins)
{
    for (const ControllerWalkPin::RLocation& pin : inPins) {
        // The one-element array is a temporary that lives until the call returns, which is long
        // enough for the span that views it.
        RegisterSwordPinSprite(inLoader, std::array {pin.sword_id});
        if (pin.IsSparrowUsed())
            RegisterSparrowIconSprite(inLoader, std::array {pin.sparrow_id});
    }
}

void WalkAssetLoadControllerExtension::RegisterSparrowPrefab(AssetLoadController& inLoader, int inSparrowId)
{
    inLoader.Register(GetSparrowPrefabPath(inSparrowId));
}

// Takes the prefab alone; the icon of the same sparrow has its own path and its own unload.
void WalkAssetLoadControllerExtension::UnloadSparrowPrefab(AssetLoadController& inLoader, int inSparrowId)
{
    inLoader.UnloadAsset(GetSparrowPrefabPath(inSparrowId));
}

void WalkAssetLoadControllerExtension::RegisterSparrowEffectPrefab(AssetLoadController& inLoader,
                                                                   std::string_view inEffectName)
{
    inLoader.Register(GetSparrowEffectPrefabPath(inEffectName));
}

// The effect is shared by name, so this unloads it by that name and not for one sparrow.
void WalkAssetLoadControllerExtension::UnloadSparrowEffectPrefab(AssetLoadController& inLoader,
                                                                 std::string_view inEffectName)
{
    inLoader.UnloadAsset(GetSparrowEffectPrefabPath(inEffectName));
}

void WalkAssetLoadControllerExtension::RegisterEggEffectPrefab(AssetLoadController& inLoader, std::string_view inName)
{
    inLoader.Register(GetEggEffectPrefabPath(inName));
}

void WalkAssetLoadControllerExtension::UnloadEggEffectPrefab(AssetLoadController& inLoader, std::string_view inName)
{
    inLoader.UnloadAsset(GetEggEffectPrefabPath(inName));
}

Sprite* WalkAssetContainerExtension::GetSwordSDSprite(const IAssetContainer& inAssets, int inSwordId)
{
    return inAssets.GetAsset<Sprite>(SwordData::GetSDSpritePath(inSwordId));
}

Sprite* WalkAssetContainerExtension::GetSwordPinSprite(const IAssetContainer& inAssets, int inSwordId)
{
    return inAssets.GetAsset<Sprite>(SwordData::GetPinSpritePath(inSwordId));
}

Sprite* WalkAssetContainerExtension::GetBadgeSprite(const IAssetContainer& inAssets, int inTitleId)
{
    return inAssets.GetAsset<Sprite>(GetBadgeSpritePath(inTitleId));
}

// Needs the same pair of base id and rank that was registered, since both go into the path.
Sprite* WalkAssetContainerExtension::GetMedalSprite(const IAssetContainer& inAssets, int inSwordBaseId, int inRank)
{
    return inAssets.GetAsset<Sprite>(SwordData::GetMedalSpritePath(inSwordBaseId, inRank));
}

Sprite* WalkAssetContainerExtension::GetSparrowIconSprite(const IAssetContainer& inAssets, int inSparrowId)
{
    return inAssets.GetAsset<Sprite>(GetSparrowIconSpritePath(inSparrowId));
}

// Asks for a GameObject where the icon getter asks for a Sprite: the type must fit the kind of
// file behind the path.
GameObject* WalkAssetContainerExtension::GetSparrowPrefab(const IAssetContainer& inAssets, int inSparrowId)
{
    return inAssets.GetAsset<GameObject>(GetSparrowPrefabPath(inSparrowId));
}

GameObject* WalkAssetContainerExtension::GetSparrowEffectPrefab(const IAssetContainer& inAssets,
                                                                std::string_view inEffectName)
{
    return inAssets.GetAsset<GameObject>(GetSparrowEffectPrefabPath(inEffectName));
}

GameObject* WalkAssetContainerExtension::GetEggEffectPrefab(const IAssetContainer& inAssets, std::string_view inName)
{
    return inAssets.GetAsset<GameObject>(GetEggEffectPrefabPath(inName));
}

}
