#pragma once

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

// Takes over what the player has now of koban, resources and items: whatever of these the reply tells. Shu Gold changes
// only with PlayerData's UpdatePurchase.
template<class Reply>
void BookMeans(const Reply& inReply)
{
    if constexpr (requires { inReply.money; })
        PlayerData::Current().money = inReply.money;
    if constexpr (requires { inReply.currency; }) {
        if (inReply.currency)
            BookMeans(*inReply.currency);
    }
    if constexpr (requires { inReply.resource; }) {
        if (inReply.resource)
            PlayerData::Current().UpdateResourceNum(*inReply.resource);
    }
    if constexpr (requires { inReply.item; }) {
        for (const auto& [key, item] : inReply.item)
            UserItemDataManager::SetItemNum(item.consumable_id, item.num);
    }
}

// PostLocked for replies of which only that concerns the player's state.
template<class T>
Task<T> PostAndBook(std::string inPath, CancellationToken inToken, Form inForm = {},
                    std::source_location inCaller = std::source_location::current())
{
    return PostLocked<T>(std::move(inPath), std::move(inToken), std::move(inForm), BookMeans<T>, inCaller);
}

}
