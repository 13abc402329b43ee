#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

struct RSwordAndEquip;

// Loads faces into the SwordPoolingManager. Where it is told to clear, it empties the pool first.
class SwordIconDownloadManager final : public SingletonMonoBehaviour<SwordIconDownloadManager> {
    COMPONENT(SwordIconDownloadManager, Component)
public:
    static constexpr const char* SWORD = "sword";
    static constexpr const char* SWORD_ID = "sword_id";
    static constexpr const char* SERIAL_ID = "serial_id";

    // Faces that a screen loads by their paths, between asking for them and handing them over.
    struct IconLoadHelper {
        std::vector<int> SwordIdList;
        std::vector<std::string> BundleList;
    };

    // With what a screen loads anyway; those that are pooled or asked for are left out.
    void AddSwordIconLoadAsset(std::vector<Asset>& ioAssetList, std::span<const int> inSwordIds, bool inCanClear);
    // The same in two steps. The screen's list may be none.
    void AddSwordIconLoadBundle(IconLoadHelper& ioLoad, std::vector<std::string>* ioBundleList, bool inCanClear);
    void SetSwordIconBundles(const IconLoadHelper& inLoad, const LoadedAssets& inAssets);
    // By themselves.
    Task<> LoadSwordIconProcess(std::vector<int> inSwordIds, CancellationToken inToken, bool inCanClear = false);
    Routine LoadSwordIconProcess(std::vector<int> inSwordIds, bool inCanClear);

    // Each id once, in their order.
    static std::vector<int> GetSwordIconList(const JsonValue& inReply);
    static std::vector<int> GetSwordIconList(const OrderedMap<int, RSwordAndEquip>& inSwords);

    // For an enemy that is larger than size 1. Ask once for each pair, and before any of them has loaded.
    void AddFaceThumbnailBackgroundLoadAsset(std::vector<Asset>& ioAssetList, int inSize, int inRarity);
    void ResetLoadedSwordThumbBackgroundSprite();

protected:
    void awake() override;
};

}
