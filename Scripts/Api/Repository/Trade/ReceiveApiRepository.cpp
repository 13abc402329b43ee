/*
 * Lists and collects the gift box's entries and brings the player's data in line with the replies.
 * List stores the total as ReceiveBoxCount, History passes its reply on, and Get books items,
 * resources and secretary_bgm_id through a helper. Get leaves ReceiveBoxCount alone.
 */
#include "Scripts/Api/Repository/Trade/ReceiveApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Trade/ReceiveApi.h"

namespace Morvek {

namespace {

void receiveReceiveItems(const ReceiveGetApi& inReply)
{
    // A reply flagged is_time_over books nothing; the test must come first, before resource is
    // dereferenced. The caller still receives the reply and can read the flag.
    if (inReply.is_time_over)
        return;
    for (const auto& [key, item] : inReply.item)
        UserItemDataManager::SetBaseItemNum(item.consumable_id, item.num);
    PlayerData::Current().UpdateResourceNum(*inReply.resource);
    PlayerData::Current().secretary_bgm_id = inReply.secretary_bgm_id;
}

}

Task<ReceiveListApi> ReceiveApiRepository::List(int inSortType, int inOrder, std::vector<int> inItemType,
                                                std::vector<int> inSwordType, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ReceiveListApi>(
        "/receive/list", inToken,
        {{"sort_type", inSortType}, {"order", inOrder}, {"item_type", inItemType}, {"sword_type", inSwordType}});
    PlayerData::Current().ReceiveBoxCount = reply.total_count;
    co_return reply;
}

Task<ReceiveHistoryApi> ReceiveApiRepository::History(int inSortType, int inOrder, const std::vector<int>& inItemType,
                                                      const std::vector<int>& inSwordType, CancellationToken inToken)
{
    // This is no coroutine: the form is built before the function returns, while the referenced
    // vectors still exist. List and Get are coroutines and take their vectors by value, which
    // keeps them in the coroutine frame.
    return PostLocked<ReceiveHistoryApi>(
        "/receive/history", inToken,
        {{"sort_type", inSortType}, {"order", inOrder}, {"item_type", inItemType}, {"sword_type", inSwordType}});
}

Task<ReceiveGetApi> ReceiveApiRepository::Get(std::vector<int> inSerialIds, int inSortType, int inOrder,
                                              std::vector<int> inItemType, std::vector<int> inSwordType,
                                              CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ReceiveGetApi>("/receive/get", inToken,
                                              {{"serial_ids", inSerialIds},
                                               {"sort_type", inSortType},
                                               {"order", inOrder},
                                               {"item_type", inItemType},
                                               {"sword_type", inSwordType}});
    // Booked before co_return, so a caller that reads the player's data after awaiting finds the
    // new numbers.
    receiveReceiveItems(reply);
    co_return reply;
}

}
