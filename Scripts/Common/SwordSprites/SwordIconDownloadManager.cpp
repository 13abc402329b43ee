/*
 * Builds the load requests for sword faces and for the backgrounds of large enemies, and files
 * what arrives. Faces go to the SwordPoolingManager under their sword id, backgrounds to the
 * current SwordInfoSprite under a key of size and rarity. A screen can add faces to its own asset
 * list, load them by path in two steps with an IconLoadHelper, or have them loaded here.
 * GetSwordIconList supplies the ids from a reply or from records.
 */
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Utility/JsonUtil.h"
#include "Scripts/Common/SwordSprites/SwordInfoSprite.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"

namespace Morvek {

VIEW(SwordIconDownloadManager)

namespace {

constexpr int THUMBNAIL_SIZE = 1;
constexpr std::string_view BACKGROUND_PATH = "UI/ThumbnailNew/TextureSprite/Thumbnail/RareBg/Size{0}/FaceIconBgRare{1}";

SwordPoolingManager& pool() { return *SwordPoolingManager::Instance(); }

// The id is captured by value, since the callback runs after this function has returned.
Asset faceAsset(int inSwordId)
{
    return Asset(SwordData::GetIconAtlasPath(inSwordId),
                 [inSwordId](Object* asset) { pool().AddSwordThumbnailAtlas(inSwordId, asset); });
}

}

void SwordIconDownloadManager::AddSwordIconLoadAsset(std::vector<Asset>& ioAssetList, std::span<const int> inSwordIds,
                                                     bool inCanClear)
{
    // Clearing has to come before the check below; otherwise faces that are about to be dropped
    // would count as pooled and not be asked for.
    if (inCanClear)
        pool().ClearSwordThumbnail();
    for (const int swordId : inSwordIds) {
        if (pool().DoesSwordThumbnailExist(swordId))
            continue;
        Asset face = faceAsset(swordId);
        // Compared by path, so a repeated id adds nothing: with 7 pooled, the ids 5, 5, 7 add one
        // asset, that of 5.
        if (!Contains(ioAssetList, face.AssetPath, &Asset::AssetPath))
            ioAssetList.push_back(std::move(face));
    }
}

// Every id adds a path, even if it is pooled or repeated, because SetSwordIconBundles pairs ids
// and paths by position. BundleList must therefore be empty on entry.
void SwordIconDownloadManager::AddSwordIconLoadBundle(IconLoadHelper& ioLoad, std::vector<std::string>* ioBundleList,
                                                      bool inCanClear)
{
    if (inCanClear)
        pool().ClearSwordThumbnail();
    for (const int swordId : ioLoad.SwordIdList) {
        ioLoad.BundleList.push_back(SwordData::GetIconAtlasPath(swordId));
        if (ioBundleList)
            ioBundleList->push_back(ioLoad.BundleList.back());
    }
}

void SwordIconDownloadManager::SetSwordIconBundles(const IconLoadHelper& inLoad, const LoadedAssets& inAssets)
{
    // Entry i of both lists belongs to the same face. A path that is missing from either list or
    // from the loaded assets throws.
    for (size_t i = 0; i < inLoad.SwordIdList.size(); ++i)
        pool().AddSwordThumbnailAtlas(inLoad.SwordIdList[i], inAssets.at(inLoad.BundleList.at(i)));
}

// Asks for every id, pooled or not, and stops by the caller's token. The Routine below leaves out
// pooled faces and uses this component's own token.
Task<> SwordIconDownloadManager::LoadSwordIconProcess(std::vector<int> inSwordIds, CancellationToken inToken,
                                                      bool inCanClear)
{
    if (inCanClear)
        pool().ClearSwordThumbnail();
    std::vector<Asset> faces;
    std::ranges::transform(inSwordIds, std::back_inserter(faces), faceAsset);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(faces), std::move(inToken));
}

Routine SwordIconDownloadManager::LoadSwordIconProcess(std::vector<int> inSwordIds, bool inCanClear)
{
    std::vector<Asset> faces;
    AddSwordIconLoadAsset(faces, inSwordIds, inCanClear);
    return AssetBundleManager::Instance()->LoadAssets(std::move(faces), DestroyToken());
}

std::vector<int> SwordIconDownloadManager::GetSwordIconList(const JsonValue& inReply)
{
    std::vector<int> ids;
    // Swords of the same kind share a face, so sword ids 3, 8, 3 give 3, 8.
    for (const auto& [number, sword] : JsonUtil::ToNumbered(inReply[SWORD]))
        AddOnce(ids, JsonUtil::toInt(sword[SWORD_ID]));
    return ids;
}

std::vector<int> SwordIconDownloadManager::GetSwordIconList(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    std::vector<int> ids;
    for (const auto& [serialId, sword] : inSwords)
        AddOnce(ids, sword.sword_id);
    return ids;
}

void SwordIconDownloadManager::AddFaceThumbnailBackgroundLoadAsset(std::vector<Asset>& ioAssetList, int inSize,
                                                                   int inRarity)
{
    if (inSize == THUMBNAIL_SIZE)
        return;
    // Adding a key twice throws, so the backgrounds of an earlier batch are dropped when new ones
    // are requested, before any callback runs.
    ResetLoadedSwordThumbBackgroundSprite();
    // Size 2 and rarity 3 load "Size2/FaceIconBgRare3" and are filed under "2_3".
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleCommonPath(Format(BACKGROUND_PATH, inSize, inRarity),
                                                                     AssetPathUtil::TypeEnum::png),
                             [key = SwordInfoSprite::ThumbBackgroundKey(inSize, inRarity)](Sprite* asset) {
                                 SwordInfoSprite::Current().AddSwordThumbBackgroundSprite(key, asset);
                             });
}

void SwordIconDownloadManager::ResetLoadedSwordThumbBackgroundSprite()
{
    SwordInfoSprite::Current().ClearSwordThumbBackgroundSprite();
}

// The first instance stays, with its whole root object. A later one removes only itself and leaves
// its object alone.
void SwordIconDownloadManager::awake()
{
    if (Instance() == this)
        GetGameObject().Root().KeepAcrossScenes();
    else
        Destroy(this);
}

}
