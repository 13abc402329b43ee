/*
 * Fetches the gift list and the history, and claims gifts for the player. A load waits for the
 * reply, then for the icons of its rows, and only then replaces the list in m_data. A claim stores
 * the result for each gift, then brings the player's data up to date from the gifts that were
 * really given.
 */
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxPopupModel.h"

#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Api/Repository/Trade/ReceiveApiRepository.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

// Not a coroutine itself: the gifts are read before the task is returned, so inGifts need not
// outlive the call. The size L has to match the one ReceiveItemView asks for when it fetches the
// sprite.
static Task<> loadIcons(const auto& inGifts, CancellationToken inToken)
{
    std::vector<Asset> assets;
    for (const auto& [key, gift] : inGifts)
        CommonItemManager::Instance()->AddCommonItemBundles(assets, gift.item_id, gift.item_type, SizeCategory::L);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

// A list takes the old one's place only when it can be shown, so that the rows always fit it.
Task<> ReceiveBoxPopupModel::LoadReceiveBoxData(SortAndAscDesc inSort, CancellationToken inToken)
{
    const ReceiveListApi reply =
        co_await ReceiveApiRepository::List(inSort.SortType, inSort.Order, inSort.ItemType, inSort.SwordType, inToken);
    co_await loadIcons(reply.receive, inToken);
    m_data.SetReceiveItemDataList(reply);
}

Task<> ReceiveBoxPopupModel::LoadHistoryData(SortAndAscDesc inSort, CancellationToken inToken)
{
    const ReceiveHistoryApi reply = co_await ReceiveApiRepository::History(inSort.SortType, inSort.Order,
                                                                           inSort.ItemType, inSort.SwordType, inToken);
    co_await loadIcons(reply.history, inToken);
    m_data.SetHistoryItemDataList(reply);
}

// Can be given one gift or many. inSerialIds goes into the request and is needed again to store
// the reply, so it must not be moved away in between.
Task<> ReceiveBoxPopupModel::ReceiveReceiveItem(std::vector<int> inSerialIds, SortAndAscDesc inSort,
                                                CancellationToken inToken)
{
    const InputLock lock; // between the two requests as well: whoever left then would miss what came
    const ReceiveGetApi reply = co_await ReceiveApiRepository::Get(inSerialIds, inSort.SortType, inSort.Order,
                                                                   inSort.ItemType, inSort.SwordType, inToken);
    m_data.SetGetDataList(reply, inSerialIds);
    bool isExtended = false;
    // A request can succeed in part. With 500 money given and 300 refused, money rises by 500. The
    // list must hold the results of this request alone, or earlier money would be added again.
    for (const GetItemData& result : m_data.GetItemDataList) {
        if (!result.IsGet)
            continue;
        const ReceiveItemData& gift = result.ItemData;
        // Flags are added and not cleared here, so they cover earlier claims too.
        m_receivedItemTypeFlags |= ItemType::ItemTypeToFlag(gift.ItemType);
        isExtended |= ItemType::IsExtension(gift.ItemType, gift.ItemId);
        if (gift.ItemType == ItemType::MONEY)
            PlayerData::Current().money += gift.ItemNum; // the reply doesn't tell the sum
    }
    // Asked once after the loop, however many extensions came.
    if (isExtended)
        co_await UserApiRepository::Param(inToken); // nor the new limits
}

}
