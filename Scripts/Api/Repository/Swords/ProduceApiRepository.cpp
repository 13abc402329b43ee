/*
 * Posts the produce requests and books their replies through PostAndBook. Start and Continue build
 * the same form from resources and a consumable; Continue alone also reduces the local item count
 * afterwards.
 */
#include "Scripts/Api/Repository/Swords/ProduceApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Swords/ProduceApi.h"

namespace Morvek {

namespace {

// Each resource in the dictionary gets a field of its own, while consumable_id is sent even when
// it is 0.
Form forgeForm(const ForgeResources& inResources, int inConsumableId)
{
    Form form;
    for (const auto& [type, amount] : inResources)
        form.Add(NameOf(type), amount);
    form.Add("consumable_id", inConsumableId);
    return form;
}

}

Task<ProduceApi> ProduceApiRepository::Index(CancellationToken inToken)
{
    return PostAndBook<ProduceApi>("/produce/index", std::move(inToken));
}

Task<ProduceStartApi> ProduceApiRepository::Start(const ForgeResources& inResources, int inConsumableId,
                                                  CancellationToken inToken)
{
    return PostAndBook<ProduceStartApi>("/produce/start", std::move(inToken), forgeForm(inResources, inConsumableId));
}

Task<ProduceContinueApi> ProduceApiRepository::Continue(ForgeResources inResources, int inConsumableId,
                                                        CancellationToken inToken)
{
    // Awaited here, not returned directly, because the item is to be taken off only once the reply
    // has arrived.
    auto reply =
        co_await PostAndBook<ProduceContinueApi>("/produce/continue", inToken, forgeForm(inResources, inConsumableId));
    // An id of 0 means no item, so nothing is taken. Otherwise one is spent for the whole call: 5
    // held become 4, not one less for each attempt.
    if (inConsumableId >= 1)
        UserItemDataManager::ReduceItemNum(inConsumableId, 1);
    co_return reply;
}

Task<ProduceDestroyApi> ProduceApiRepository::Destroy(const std::vector<int>& inSerialIds, CancellationToken inToken)
{
    return PostAndBook<ProduceDestroyApi>("/produce/destroy", std::move(inToken), {{"serial_ids", inSerialIds}});
}

}
