/*
 * Posts the requests for using items and takes the new item counts out of the replies. Use leaves
 * the booking to PostAndBook, while the two recovery calls give PostLocked a callback that sets
 * the count. GetList only fetches and passes no such callback.
 */
#include "Scripts/Api/Repository/Trade/ItemApiRepository.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Trade/ItemApi.h"

namespace Morvek {

Task<ItemApi> ItemApiRepository::Use(int inItemId, CancellationToken inToken)
{
    return PostAndBook<ItemApi>("/item/use", inToken, {{"consumable_id", inItemId}});
}

Task<ItemGetListApi> ItemApiRepository::GetList(std::vector<int> inSpecialItemIds, CancellationToken inToken)
{
    Form form {{"consumable_type", ConsumableTypeData::RECOVERY_FATIGUE}};
    // With no special ids the field is left out of the form instead of being sent empty.
    if (!inSpecialItemIds.empty())
        form.Add("add_consumable_id", inSpecialItemIds);
    return PostLocked<ItemGetListApi>("/item/get_list", inToken, std::move(form));
}

Task<ItemSallyRecoverApi> ItemApiRepository::SallyRecover(int inTargetId, int inItemId, CancellationToken inToken)
{
    const auto setItemNum = [](const ItemSallyRecoverApi& reply) {
        UserItemDataManager::SetItemNum(reply.item->consumable_id, reply.item->num);
    };
    return PostLocked<ItemSallyRecoverApi>("/item/sally_recover", inToken,
                                           {{"target_id", inTargetId}, {"consumable_id", inItemId}}, setItemNum);
}

Task<ItemRecoverApi> ItemApiRepository::Recover(int inTargetId, int inItemId, CancellationToken inToken)
{
    // The id is captured by value because Recover returns its task before the callback has to run.
    const auto setItemNum = [inItemId](const ItemRecoverApi& reply) {
        // If the reply has no entry for the used item, its count on record stays unchanged.
        if (const auto item = Find(reply.item, inItemId, &RSupplyItem::consumable_id))
            UserItemDataManager::SetItemNum(inItemId, item->num);
    };
    // The item's range decides what inTargetId means: SINGLE sends it as serial_id to
    // /item/recoversword, any other range as party_no to /item/recover.
    const bool isForOne = UserItemDataManager::GetItem(inItemId).EffectRange() == ItemData::EffectRange::SINGLE;
    return PostLocked<ItemRecoverApi>(isForOne ? "/item/recoversword" : "/item/recover", inToken,
                                      {{isForOne ? "serial_id" : "party_no", inTargetId}, {"consumable_id", inItemId}},
                                      setItemNum);
}

}
