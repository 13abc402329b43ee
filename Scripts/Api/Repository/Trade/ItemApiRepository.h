#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ItemApi;
struct ItemGetListApi;
struct ItemRecoverApi;
struct ItemSallyRecoverApi;

// Items that are used at once.
class ItemApiRepository {
public:
    static Task<ItemApi> Use(int inItemId, CancellationToken inToken);

    // On the earlier map: food and these, as far as the player has them or can buy them there.
    static Task<ItemGetListApi> GetList(std::vector<int> inSpecialItemIds, CancellationToken inToken);
    // The target is a sword by its serial id, or for an item that helps all a party from 1.
    static Task<ItemSallyRecoverApi> SallyRecover(int inTargetId, int inItemId, CancellationToken inToken);
    static Task<ItemRecoverApi> Recover(int inTargetId, int inItemId, CancellationToken inToken); // away from the map
};

}
