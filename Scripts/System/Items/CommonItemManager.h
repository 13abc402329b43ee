#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Tasks/Routine.h"
#include "Scripts/Base/IItem.h"
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// What an item of any kind is called, how it is counted and which icon shows it. Each icon is loaded once for a scene,
// however many of its screens ask for it.
class CommonItemManager final : public SingletonMonoBehaviour<CommonItemManager> {
    COMPONENT(CommonItemManager, Component)
public:
    static constexpr int HORSE_IMAGE_ID = 10001; // all horses look the same
    static constexpr const char* ITEM_PATH_KEY_FORMAT = "{0}_{1}_{2}";

    enum class ItemUnitType { None, Normal, Flat, Birds };

    using ItemStruct = Morvek::ItemStruct;

    // ---- Icons.
    static std::string GetIconSpriteAssetPath(int inItemId, int inItemType, SizeCategory inSize);
    static std::string GetIconSpriteAssetPath(const IItem& inItem, SizeCategory inSize);

    // Adds what this scene has not asked for yet. With paths alone, the loaded assets go to GetCommonItemFromAssets.
    void AddCommonItemBundles(std::vector<std::string>& outBundleList, std::span<const ItemStruct> inItems,
                              SizeCategory inSize);
    void AddCommonItemBundles(std::vector<Asset>& outAssetList, int inItemId, int inItemType, SizeCategory inSize);
    void AddCommonItemBundles(std::vector<Asset>& outAssetList, std::span<const IItem* const> inItems,
                              SizeCategory inSize);
    void AddCommonItemBundles(std::vector<Asset>& outAssetList, std::span<const ItemStruct> inItems,
                              SizeCategory inSize);
    // Of a reply's items: records with consumable_id and consumable_type.
    template<class Items>
    void AddCommonConsumableBundle(std::vector<Asset>& outAssetList, const Items& inItems, SizeCategory inSize)
    {
        for (const auto& [key, item] : inItems)
            AddCommonItemBundles(outAssetList, item.consumable_id, item.consumable_type, inSize);
    }
    template<class Rewards>
    void AddRewardBundles(std::vector<Asset>& outAssetList, const Rewards& inRewards, SizeCategory inSize)
    {
        for (const auto& reward : inRewards)
            AddCommonItemBundles(outAssetList, reward.item_id, reward.item_type, inSize);
    }
    void GetCommonItemFromAssets(const LoadedAssets& inAssets);
    // Loads the icons of these items, or of all there are.
    Routine SetCommonItemWithDownload(std::optional<std::vector<ItemStruct>> inItems, SizeCategory inSize);

    // None until it is loaded.
    Sprite* GetItemSprite(int inItemId, int inItemType, SizeCategory inSize) const;
    Sprite* GetItemSprite(const IItem& inItem, SizeCategory inSize) const;
    // The item whose icon this one shares, whatever the size.
    static ItemStruct GetItemStruct(int inItemId, int inItemType);
    static ItemStruct GetItemStruct(const IItem& inItem);
    void UnloadAssetBeforeNewScene();

    // ---- Texts.
    static std::string GetItemName(int inItemId, int inItemType);
    static std::string GetItemName(const IItem& inItem);
    static std::string GetUnitString(int inItemType, int inItemId);
    static std::string GetUnitString(const IItem& inItem);
    static std::string GetItemDescription(int inItemType, int inItemId);
    static std::string GetItemDescription(const IItem& inItem);

private:
    void onDestroy() override;
    bool hasLost(const std::string& inKey) const; // a battle's result takes its pictures along when it ends
    void store(const std::string& inKey, Object* inAsset);

    OrderedMap<std::string, std::string> m_loadItemPathDict;   // by icon key: paths asked for in this scene
    OrderedMap<std::string, Ref<Sprite>> m_loadItemSpriteDict; // by icon key
};

}
