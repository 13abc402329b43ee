/*
 * Sends the exchange counter's two requests and copies the item counts from the reply into the
 * player's records before the caller gets it. Both calls hold an InputLock from before the request
 * until their coroutine ends. Both pass possession_requirement_item through one helper, and a
 * purchase also refreshes the gift box count.
 */
#include "Scripts/Api/Repository/Trade/ExchangeApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Trade/ExchangeApi.h"

namespace Morvek {

namespace {

using Items = OrderedMap<std::string, ControllerExchange::RRequirementItem>;

void applyPossessionItems(const Items& inPossessionRequirementItem)
{
    for (const auto& [key, item] : inPossessionRequirementItem) {
        // Entries of other item types are skipped, so a reply that lists them changes no count
        // through this loop.
        if (item.item_type == ItemType::CONSUMABLES)
            UserItemDataManager::SetBaseItemNum(item.item_id, item.item_num);
    }
}

}

Task<ExchangeIndexApi> ExchangeApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ExchangeIndexApi>("/exchange/index", inToken);
    applyPossessionItems(reply.possession_requirement_item);
    co_return reply;
}

Task<ExchangeBuyApi> ExchangeApiRepository::Buy(int inExchangeId, int inContentsId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ExchangeBuyApi>("/exchange/buy", inToken,
                                               {{EXCHANGE_ID, inExchangeId}, {CONTENTS_ID, inContentsId}});
    // The number is handed over as the reply gives it; nothing is subtracted here, so the price
    // need not be known.
    applyPossessionItems(reply.possession_requirement_item);
    PlayerData::Current().ReceiveBoxCount = reply.receivebox_total_count;
    // What was paid with is also counted under its own id, not only under that of its kind.
    for (const auto& [key, item] : reply.possession_requirement_item) {
        if (item.item_type == ItemType::CONSUMABLES)
            UserItemDataManager::SetItemNum(item.item_id, item.item_num);
    }
    co_return reply;
}

}
