/*
 * Sends the requests that strengthen a sword with others. Index brings the party, sword, equipment
 * and artifact data and writes it into the player's SwordPartyData. Compose and Union differ only
 * in path and reply type, so both go through the enhance template, which posts and books in one
 * step.
 */
#include "Scripts/Api/Repository/Swords/EnhanceApiRepository.h"

#include "Scripts/Api/Repository/BookMeans.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Swords/CompositionApi.h"

namespace Morvek {

namespace {

// The materials are used up, and perhaps items.
template<class T>
Task<T> enhance(const char* inPath, int inBaseSerialId, const std::vector<int>& inMaterialSerialIdList,
                CancellationToken inToken)
{
    // The keys come from the class's public constants, so the names in the form are defined in one
    // place.
    return PostAndBook<T>(inPath, std::move(inToken),
                          {{EnhanceApiRepository::REQUEST_BASE_SERIAL_ID, inBaseSerialId},
                           {EnhanceApiRepository::REQUEST_MATERIAL_SERIAL_ID, inMaterialSerialIdList}});
}

}

Task<CompositionIndexApi> EnhanceApiRepository::Index(CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<CompositionIndexApi>("/composition/index", inToken);
    // A reference into reply, valid only while reply is: it must not be used once the reply has
    // been returned.
    const auto& all = *reply.composition;
    SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    // HasSortieEnded is an argument, so it runs before UpdateData begins and compares the new
    // parties with a store that still holds the old state.
    store.UpdateData(all.party, all.sword, all.equip, all.artifact, {}, store.HasSortieEnded(all.party));
    co_return reply;
}

Task<CompositionComposeApi> EnhanceApiRepository::Compose(int inBaseSerialId, std::vector<int> inMaterialSerialIdList,
                                                          CancellationToken inToken)
{
    return enhance<CompositionComposeApi>("/composition/compose", inBaseSerialId, inMaterialSerialIdList, inToken);
}

Task<CompositionUnionApi> EnhanceApiRepository::Union(int inBaseSerialId, std::vector<int> inMaterialSerialIdList,
                                                      CancellationToken inToken)
{
    return enhance<CompositionUnionApi>("/composition/union", inBaseSerialId, inMaterialSerialIdList, inToken);
}

}
