/*
 * Loads item icons and hands them out by item. An item is first reduced to the icon it shares with
 * others; that icon and the size give both a key and an asset path. A request records the path
 * under the key and adds to the caller's list only what is new. Once loaded, the sprite is stored
 * under the same key, by the asset's callback or through GetCommonItemFromAssets, and
 * GetItemSprite finds it there. The records last until UnloadAssetBeforeNewScene.
 */
#include "Scripts/System/Items/CommonItemManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(CommonItemManager)

namespace {

using ItemStruct = CommonItemManager::ItemStruct;

constexpr int MONEY_ICON_ID = ItemData::ID_OVAL_M; // a consumable

// Without a row in the table the id stands for itself, so an unknown consumable still gets a key
// and a path.
int baseIdOf(int inConsumableId)
{
    const ConsumableMaster* const consumable = ConsumableMasterTable::GetData(inConsumableId);
    return consumable ? consumable->BaseId : inConsumableId;
}

// Many items share one picture.
ItemStruct iconOf(int inItemId, int inItemType, SizeCategory inSize)
{
    // Lists just the kinds whose picture differs from what GetItemStruct tells. A lantern, for
    // one, stays a lantern there but borrows a consumable's picture here.
    switch (inItemType) {
    case ItemType::LANTERN:
        return {ItemType::CONSUMABLES, baseIdOf(inItemId)};
    case ItemType::PARALLEL_PAST_RELEASE:
        return {inItemType, 1};
    case ItemType::EQUIP: {
        // Ids above the horse image share it: 10005 becomes 10001, while 37 stays 37.
        const int id = std::min(inItemId, CommonItemManager::HORSE_IMAGE_ID);
        // Small icons show only the type of equipment, so the id shrinks further to the first of
        // its type. This is why the size has to be known before the key is made.
        return {inItemType, inSize == SizeCategory::S ? EquipMasterTable::GetFirstTypeId(id) : id};
    }
    default:
        return CommonItemManager::GetItemStruct(inItemId, inItemType);
    }
}

std::vector<ItemStruct> allItems()
{
    // The list may name an icon more than once, as when consumables share a base.
    // AddCommonItemBundles drops the repeats.
    std::vector<ItemStruct> items;
    for (const ConsumableMaster& consumable : ConsumableMasterTable::GetAllData())
        items.push_back(CommonItemManager::GetItemStruct(consumable.BaseId, ItemType::CONSUMABLES));
    items.emplace_back(ItemType::SWORD, 1);
    for (const EquipMaster& equip : EquipMasterTable::GetAllData())
        items.push_back(CommonItemManager::GetItemStruct(equip.EquipId, ItemType::EQUIP));
    items.emplace_back(ItemType::CONSUMABLES, MONEY_ICON_ID);
    // Relies on the resource ids being consecutive from ID_BILL to ID_FILE.
    for (int resource = ItemData::Resources::ID_BILL; resource <= ItemData::Resources::ID_FILE; ++resource)
        items.emplace_back(ItemType::RESOURCE, resource);
    items.emplace_back(ItemType::FURNITURE, 1);
    items.emplace_back(ItemType::KOSHU_GOLD, 1);
    items.emplace_back(ItemType::KOSHU_GOLD, 2);
    items.emplace_back(ItemType::ADD_PARTY, 1);
    items.emplace_back(ItemType::ICON_ORB, 1);
    return items;
}

std::string keyOf(const ItemStruct& inIcon, SizeCategory inSize)
{
    // The size is part of the key because an icon is loaded separately for each size.
    return Format(CommonItemManager::ITEM_PATH_KEY_FORMAT, inIcon.ItemType(), inIcon.ItemId(), int(inSize));
}

std::string pathOf(const ItemStruct& inIcon, SizeCategory inSize)
{
    return AssetPathUtil::GetItemSpritePath(inIcon.ItemType(), inIcon.ItemId(), inSize);
}

}

ItemStruct CommonItemManager::GetItemStruct(int inItemId, int inItemType)
{
    switch (inItemType) {
    case ItemType::CONSUMABLES:
    case ItemType::INSTRUMENT:
    case ItemType::DICE:
        return {ItemType::CONSUMABLES, baseIdOf(inItemId)};
    case ItemType::SWORD:
    case ItemType::FURNITURE:
    case ItemType::ADD_PARTY:
    case ItemType::ICON_ORB:
    case ItemType::ICON_HINT_1:
    case ItemType::ICON_HINT_2:
    case ItemType::ICON_HINT_3:
    case ItemType::ICON_MINE:
        return {inItemType, 1};
    case ItemType::EQUIP:
        return {inItemType, std::min(inItemId, HORSE_IMAGE_ID)};
    case ItemType::MONEY:
        // The amount or sort of money makes no difference to the picture, so the id is ignored.
        return {ItemType::CONSUMABLES, MONEY_ICON_ID};
    default:
        return {inItemType, inItemId};
    }
}

ItemStruct CommonItemManager::GetItemStruct(const IItem& inItem)
{
    return GetItemStruct(inItem.ItemId(), inItem.ItemType());
}

std::string CommonItemManager::GetIconSpriteAssetPath(int inItemId, int inItemType, SizeCategory inSize)
{
    return pathOf(iconOf(inItemId, inItemType, inSize), inSize);
}

std::string CommonItemManager::GetIconSpriteAssetPath(const IItem& inItem, SizeCategory inSize)
{
    return GetIconSpriteAssetPath(inItem.ItemId(), inItem.ItemType(), inSize);
}

void CommonItemManager::AddCommonItemBundles(std::vector<std::string>& outBundleList,
                                             std::span<const ItemStruct> inItems, SizeCategory inSize)
{
    // The callbacks go away with this local list. Only the paths recorded in m_loadItemPathDict
    // lead from the loaded assets back to their keys.
    std::vector<Asset> assets;
    AddCommonItemBundles(assets, inItems, inSize);
    std::ranges::transform(assets, std::back_inserter(outBundleList), &Asset::AssetPath);
}

void CommonItemManager::AddCommonItemBundles(std::vector<Asset>& outAssetList, int inItemId, int inItemType,
                                             SizeCategory inSize)
{
    const ItemStruct icon = iconOf(inItemId, inItemType, inSize);
    const std::string key = keyOf(icon, inSize);
    // An icon that is asked for but still loading has no sprite entry and so isn't lost: a second
    // request adds nothing. One that was stored and has since lost its sprite or texture is asked
    // for again.
    if (m_loadItemPathDict.Contains(key) && !hasLost(key))
        return;
    m_loadItemPathDict[key] = pathOf(icon, inSize);
    // The callback may run after this call has ended, so it holds its own copy of the key.
    outAssetList.emplace_back(m_loadItemPathDict[key],
                              [self = Ref(this), key](Object* asset) { self->store(key, asset); });
}

void CommonItemManager::AddCommonItemBundles(std::vector<Asset>& outAssetList, std::span<const IItem* const> inItems,
                                             SizeCategory inSize)
{
    for (const IItem* item : inItems)
        AddCommonItemBundles(outAssetList, item->ItemId(), item->ItemType(), inSize);
}

void CommonItemManager::AddCommonItemBundles(std::vector<Asset>& outAssetList, std::span<const ItemStruct> inItems,
                                             SizeCategory inSize)
{
    for (const ItemStruct& item : inItems)
        AddCommonItemBundles(outAssetList, item.ItemId(), item.ItemType(), inSize);
}

bool CommonItemManager::hasLost(const std::string& inKey) const
{
    const Ref<Sprite>* const sprite = m_loadItemSpriteDict.Find(inKey);
    // False for a key without an entry; only an icon that was stored before can be lost.
    return sprite && (!*sprite || !(*sprite)->GetTexture());
}

void CommonItemManager::store(const std::string& inKey, Object* inAsset)
{
    // A working icon stays, so a second delivery of the same key changes nothing.
    if (m_loadItemSpriteDict.Contains(inKey) && !hasLost(inKey))
        return;
    Sprite* const sprite = dynamic_cast<Sprite*>(inAsset);
    // An asset that is no sprite is stored as null. The key then counts as lost, and the next
    // request loads it again.
    const Ref<Sprite> previous = std::exchange(m_loadItemSpriteDict[inKey], sprite);
    const Ref<GarbageManager> garbage = GarbageManager::Instance();
    if (previous && garbage)
        garbage->AddSpriteToList(*previous);
    // Comes after the old sprite was listed: should both be the same, it ends up off the list and
    // stays in use.
    if (sprite && garbage)
        garbage->RemoveSpriteFromList(*sprite);
}

void CommonItemManager::GetCommonItemFromAssets(const LoadedAssets& inAssets)
{
    // Goes through all paths of the scene, not just those of one request. Paths that inAssets
    // doesn't hold are passed over.
    for (const auto& [key, path] : m_loadItemPathDict) {
        if (const auto asset = Find(inAssets, path))
            store(key, asset->Get());
    }
}

Routine CommonItemManager::SetCommonItemWithDownload(std::optional<std::vector<ItemStruct>> inItems,
                                                     SizeCategory inSize)
{
    std::vector<std::string> paths;
    // No list means all items, but an empty list means none.
    AddCommonItemBundles(paths, inItems ? *inItems : allItems(), inSize);
    LoadedAssets assets;
    // The result is a local of this coroutine, which keeps it alive while the inner routine fills
    // it.
    co_yield Routine::Inner(AssetBundleManager::Instance()->LoadAssets(std::move(paths), assets));
    GetCommonItemFromAssets(assets);
}

Sprite* CommonItemManager::GetItemSprite(int inItemId, int inItemType, SizeCategory inSize) const
{
    // Has to build the key just as the request did. An icon loaded in one size isn't found under
    // another.
    const Ref<Sprite>* const sprite = m_loadItemSpriteDict.Find(keyOf(iconOf(inItemId, inItemType, inSize), inSize));
    return sprite ? sprite->Get() : nullptr;
}

Sprite* CommonItemManager::GetItemSprite(const IItem& inItem, SizeCategory inSize) const
{
    return GetItemSprite(inItem.ItemId(), inItem.ItemType(), inSize);
}

void CommonItemManager::onDestroy()
{
    // Destroys the sprites at once, whereas a change of scene only lists them with the
    // GarbageManager.
    for (const auto& [key, sprite] : m_loadItemSpriteDict)
        DestroyNow(sprite);
}

void CommonItemManager::UnloadAssetBeforeNewScene()
{
    // Without this the next scene would take its icons for already requested and not load them.
    m_loadItemPathDict.Clear();
    // The member is emptied before the loop starts, so the sprites being given away can no longer
    // be handed out.
    for (const auto& [key, sprite] : std::exchange(m_loadItemSpriteDict, {})) {
        if (const Ref<GarbageManager> garbage = GarbageManager::Instance(); sprite && garbage)
            garbage->AddSpriteToList(*sprite);
    }
}

}
