/*
 * Holds the state of the furniture screen and fills it from the server's replies. Replies are
 * joined with the master tables into one list for each tab, stored in Data.ItemDic, and
 * GetItemData hands out filtered and sorted copies of them. Initialize must come first, as both
 * loaders need the container, then CreateData, then LoadAsset, which reads the exchange list to
 * know its icons. The request methods change Data only after the reply has come, and redrawing is
 * left to the scene.
 */
#include "Scripts/Scenes/Furniture/FurnitureSceneModel.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/Castle/FurnitureApiRepository.h"
#include "Scripts/Common/Room/SecretaryVoice.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureShopMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonExchangeMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/SeasonMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Records/Castle/FurnitureApi.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

namespace {

using Tab = FurnitureTabType;
using Category = FurnitureCategoryType;

// Indexed by the number of the tab, in the order of FurnitureTabType. The exchange needs an entry
// too, although Sort doesn't filter by it.
constexpr Category DEFAULT_CATEGORY_TYPE_DIC[] {Category::NewEveryday, Category::Everyday, Category::Seasons}; // by tab

// In all three, an entry without its rows has been reported by the table and is left out.
FurnitureItems createSettingsData(const OrderedMap<int, ControllerFurniture::RFurniture>& inOwned)
{
    FurnitureItems items;
    for (const auto& [key, entry] : inOwned) {
        if (const FurnitureMaster* const room = FurnitureMasterTable::GetData(entry.furniture_id))
            items.emplace_back(*room);
    }
    return items;
}

FurnitureItems createShopData(const OrderedMap<int, ControllerFurniture::RShop>& inShop)
{
    FurnitureItems items;
    for (const auto& [key, entry] : inShop) {
        const FurnitureShopMaster* const offer = FurnitureShopMasterTable::GetData(entry.furniture_shop_id);
        // The room is looked up only if the offer exists. emplace_back returns the new item, so
        // the offer is attached to that very room.
        if (const FurnitureMaster* const room =
                offer ? FurnitureMasterTable::GetData(entry.furniture_shop_id) : nullptr)
            items.emplace_back(*room).ShopData.emplace(*offer);
    }
    return items;
}

FurnitureItems createExchangeData(const OrderedMap<int, ControllerFurniture::RExchange>& inExchanges)
{
    FurnitureItems items;
    for (const auto& [key, entry] : inExchanges) {
        const SeasonExchangeMaster* const offer = SeasonExchangeMasterTable::GetData(entry.exchange_id);
        // Each lookup depends on the one before, and a null passes down the chain: without an
        // offer there is no season, and without a season no room.
        const SeasonMaster* const season = offer ? SeasonMasterTable::GetData(offer->SeasonId) : nullptr;
        if (const FurnitureMaster* const room = season ? FurnitureMasterTable::GetData(offer->ItemId) : nullptr)
            items.emplace_back(*room).ExchangeData.emplace(*season, *offer, entry.is_possible_exchange);
    }
    return items;
}

}

FurnitureItems FurnitureSortModel::Sort(FurnitureItems inList, Tab inTab, Category inCategory,
                                        FurnitureSortOrder inOrder)
{
    // The category is compared only where it counts; All lets each room through.
    if (inTab != Tab::Exchange && inCategory != Category::All)
        std::erase_if(inList, [=](const FurnitureItemData& item) { return item.Category != inCategory; });
    // The list must belong to inTab, because the rank is read from ShopData or ExchangeData
    // without a test. Descending order negates the rank instead of reversing the list: for ranks
    // 10, 20, 20 the keys are -10, -20, -20, so both rooms of rank 20 come first, in the order
    // they had.
    std::ranges::stable_sort(inList, {}, [=](const FurnitureItemData& item) {
        const int rank = inTab == Tab::Shop ? item.ShopData->OrderNum
            : inTab == Tab::Exchange        ? item.ExchangeData->OrderNum
                                            : item.OrderNum;
        return inOrder == FurnitureSortOrder::Ascending ? rank : -rank;
    });
    return inList;
}

void FurnitureSceneModel::Initialize(Shared<ILoadedAssetContainer> inContainer)
{
    m_assetLaodController->Initialize(inContainer);
    m_spriteLaodController.Initialize(inContainer);
}

void FurnitureSceneModel::Dispose()
{
    m_assetLaodController->Dispose();
    m_spriteLaodController.Dispose();
}

Task<> FurnitureSceneModel::CreateData(CancellationToken inToken)
{
    const FurnitureApi reply = co_await FurnitureApiRepository::Index(inToken);
    Data.ItemDic[Tab::Shop] = createShopData(reply.shop);
    Data.ItemDic[Tab::Settings] = createSettingsData(reply.furniture);
    Data.ItemDic[Tab::Exchange] = createExchangeData(reply.exchange_list);
    // Takes the first entry that is set. If there is none, the id from before stays.
    if (const auto placed = FindIf(reply.furniture, [](const auto& entry) { return entry.second.IsSet(); }))
        Data.SettingsFurnitureId = placed->second.furniture_id;
    Data.Koban = reply.money;
    // 0 means that there is no guide to show, and PlayTutorial then does nothing.
    Data.GuideNo = reply.guide ? reply.guide->guide_no : 0;
}

Task<> FurnitureSceneModel::LoadAsset(CancellationToken inToken)
{
    // Lives until the coroutine ends, so it also covers the wait for the load below.
    const InputLock lock;
    // Offers may ask for the same item, and the set keeps each id once: needs of 5, 7 and 7, 9
    // register the icons of 5, 7 and 9.
    std::set<int> seasonItemIds;
    for (const FurnitureItemData& item : Data.ItemDic[Tab::Exchange]) {
        for (const ItemIconAmountData& need : item.ExchangeData->SeasonItemList)
            seasonItemIds.insert(need.Id);
    }
    for (const int id : seasonItemIds) {
        AssetLoadControllerExtension::RegisterItemIconSprite(*m_assetLaodController, id, ItemType::CONSUMABLES,
                                                             SizeCategory::L);
    }
    // If the line isn't freed, nothing is registered for it, and PlaySecretaryVoice stays silent
    // as long as the clip is unset.
    if (FalroLevelData::IsFreed(PlayerData::Current().secretary_special_voice_status, FalroLevelData::FURNITURE)) {
        std::vector<Asset> voice;
        SecretaryVoice::AddLoad(voice, VoicePathUtil::FALRO_LEVEL, VoiceCategory::FALRO_FURNITURE, m_secretaryVoice);
        m_assetLaodController->Register(voice);
    }
    // Comes last, so that the icons and the voice registered above are part of this load.
    co_await m_assetLaodController->Load(inToken);
}

Shared<AsyncSpriteLoadController::Handler> FurnitureSceneModel::LoadFurnitureSprite(int inFurnitureId)
{
    return m_spriteLaodController.Load(AssetPathUtil::GetFurnitureImagePath(inFurnitureId),
                                       AsyncTaskController::TaskPriority::High);
}

Task<> FurnitureSceneModel::SettingsApi(int inFurnitureId, CancellationToken inToken)
{
    co_await FurnitureApiRepository::Setting(inFurnitureId, inToken);
    // Set only after the request, so that the list doesn't mark a room as placed too early.
    Data.SettingsFurnitureId = inFurnitureId;
}

Task<> FurnitureSceneModel::BuyApi(int inFurnitureId, CancellationToken inToken)
{
    // The place is found before the request, in the list as the player sees it, with the current
    // category and order. Afterwards the bought room may be gone and its place unknown.
    const FurnitureItems before = GetItemData(Tab::Shop);
    const size_t place = std::ranges::find(before, inFurnitureId, &FurnitureItemData::FurnitureId) - before.begin();
    const FurnitureBuyApi reply = co_await FurnitureApiRepository::Buy(inFurnitureId, inToken);
    Data.Koban = reply.money;
    Data.ItemDic[Tab::Shop] = createShopData(reply.shop);
    Data.ItemDic[Tab::Settings] = createSettingsData(reply.furniture);

    const FurnitureItems after = GetItemData(Tab::Shop);
    // With rooms 4, 7, 9, buying 7 gives place 1; the list is then 4, 9, and 9 is selected. Buying
    // 9 gives place 2, which is cut to 1, the last place of 4, 7, so 7 is selected. The test for
    // an empty list must come first, as size() - 1 would wrap around.
    Data.SelectedFurnitureId =
        after.empty() ? FurnitureItemData::INVALID_FURNITURE_ID : after[std::min(place, after.size() - 1)].FurnitureId;
}

Task<> FurnitureSceneModel::BuySeasonApi(int inSeasonId, int inExchangeId, CancellationToken inToken)
{
    const FurnitureBuySeasonApi reply = co_await FurnitureApiRepository::BuySeason(inSeasonId, inExchangeId, inToken);
    // The selected id isn't touched here; the next Select keeps the room if it is still offered
    // and otherwise takes the first.
    Data.ItemDic[Tab::Settings] = createSettingsData(reply.furniture);
    Data.ItemDic[Tab::Exchange] = createExchangeData(reply.exchange_list);
}

void FurnitureSceneModel::PlaySecretaryVoice() const
{
    if (m_secretaryVoice)
        MorvekSoundManager::PlayVoice(m_secretaryVoice, {}, true);
}

Task<> FurnitureSceneModel::PlayTutorial(CancellationToken inToken)
{
    if (Data.GuideNo != 0)
        co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::FURNITURE, Data.GuideNo, inToken);
}

void FurnitureSceneModel::ChangeTab(Tab inTab)
{
    // Changes only the tab and the category. The selected id remains, so a caller that wants to
    // begin at the first room has to reset it.
    Data.TabType = inTab;
    Data.CategoryType = DEFAULT_CATEGORY_TYPE_DIC[int(inTab)];
}

FurnitureItems FurnitureSceneModel::GetItemData(Tab inTab)
{
    // Sort receives a copy, so the stored list keeps its order and can be sorted anew for each
    // choice. A tab without an entry gets an empty list from the map.
    return FurnitureSortModel::Sort(Data.ItemDic[inTab], inTab, Data.CategoryType, Data.SortOrder);
}

const FurnitureItemData* FurnitureSceneModel::Select(const FurnitureItems& inList)
{
    // The result points into inList, so the caller must keep that list alive while using it. The
    // id is written back, so Data and the returned room agree afterwards.
    const auto kept = Find(inList, Data.SelectedFurnitureId, &FurnitureItemData::FurnitureId);
    const FurnitureItemData* const item = inList.empty() ? nullptr : kept ? kept : &inList.front();
    Data.SelectedFurnitureId = item ? item->FurnitureId : FurnitureItemData::INVALID_FURNITURE_ID;
    return item;
}

}
