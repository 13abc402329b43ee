/*
 * Uses an item and then takes the player's money and the item counts over from the reply as totals
 * held, so nothing is subtracted here.
 */
#include "Scripts/Api/Repository/ItemApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/ItemApi.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

Task<ItemApi> ItemApiRepository::Use(int inItemId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ItemApi>("/item/use", inToken, {{"consumable_id", inItemId}});
    PlayerData::Current().money = reply.currency->money;
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

}
