/*
 * Runs the composition requests and writes their results into the player's data before the caller
 * sees them. Index refreshes parties, swords, equipment and artifacts; Compose and Union send one
 * base and a list of materials and book only the item counts. Each holds an InputLock in its
 * coroutine frame, so it lasts over the wait and the booking.
 */
#include "Scripts/Api/Repository/EnhanceApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Api/Repository/Records/CompositionApi.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/SwordPartyData.h"
#include "Scripts/Common/PlayerState/UserItemDataManager.h"

namespace Morvek {

Task<CompositionIndexApi> EnhanceApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CompositionIndexApi>("/composition/index", inToken);
    // A reference into the reply, so it has to be used up before the reply is returned.
    const auto& all = *reply.composition;
    PlayerData::Current().SwordPartyData->UpdateData(all.party, all.sword, all.equip, all.artifact);
    co_return reply;
}

Task<CompositionComposeApi> EnhanceApiRepository::Compose(int inBaseSerialId, std::vector<int> inMaterialSerialIdList,
                                                          CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CompositionComposeApi>(
        "/composition/compose", inToken,
        {{REQUEST_BASE_SERIAL_ID, inBaseSerialId}, {REQUEST_MATERIAL_SERIAL_ID, inMaterialSerialIdList}});
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

Task<CompositionUnionApi> EnhanceApiRepository::Union(int inBaseSerialId, std::vector<int> inMaterialSerialIdList,
                                                      CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CompositionUnionApi>(
        "/composition/union", inToken,
        {{REQUEST_BASE_SERIAL_ID, inBaseSerialId}, {REQUEST_MATERIAL_SERIAL_ID, inMaterialSerialIdList}});
    UserItemDataManager::SetItemNums(reply.item);
    co_return reply;
}

}
