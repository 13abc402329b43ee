/*
 * Sends the artifact requests and keeps the local counts of pieces and binding agent in step with
 * the server. Index and Create return those counts, and both pass them to ApplyArtifactPieceInfo
 * before handing the reply on. Union, EditComment and Protect return their replies without booking
 * anything here.
 */
#include "Scripts/Api/Repository/Swords/ArtifactApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Records/Swords/ArtifactApi.h"

namespace Morvek {

Task<ArtifactIndexApi> ArtifactApiRepository::Index(CancellationToken inToken)
{
    // Held across the await and the booking, so the counts are set before the lock is released.
    const InputLock lock;
    auto reply = co_await Post<ArtifactIndexApi>("/artifact/index", inToken);
    ApplyArtifactPieceInfo(reply.artifact_piece, reply.binding_agent_num);
    co_return reply;
}

Task<ArtifactUnionApi> ArtifactApiRepository::Union(int inArtifactSerialId,
                                                    const std::vector<int>& inMaterialSerialIdList,
                                                    CancellationToken inToken)
{
    // The base is a single serial id and the materials are a list, sent under separate keys.
    return PostLocked<ArtifactUnionApi>(
        "/artifact/union", inToken,
        {{"base_artifact_serial_id", inArtifactSerialId}, {"material_artifact_serial_ids", inMaterialSerialIdList}});
}

Task<ArtifactEditCommentApi> ArtifactApiRepository::EditComment(int inSerialId, std::string inComment,
                                                                CancellationToken inToken)
{
    return PostLocked<ArtifactEditCommentApi>("/artifact/editcomment", inToken,
                                              {{"artifact_serial_id", inSerialId}, {"comment", std::move(inComment)}});
}

Task<ArtifactProtectApi> ArtifactApiRepository::Protect(int inSerialId, CancellationToken inToken)
{
    return PostLocked<ArtifactProtectApi>("/artifact/protect", inToken, {{"artifact_serial_id", inSerialId}});
}

Task<ArtifactCreateApi> ArtifactApiRepository::Create(int inArtifactId, CancellationToken inToken)
{
    const InputLock lock;
    auto reply = co_await Post<ArtifactCreateApi>("/artifact/create", inToken, {{"artifact_id", inArtifactId}});
    // The reply carries the counts themselves, so nothing has to be subtracted for what the
    // creation used up.
    ApplyArtifactPieceInfo(reply.artifact_piece, reply.binding_agent_num);
    co_return reply;
}

// Sets absolute counts, so applying the same reply twice changes nothing more: 10 held locally and
// 7 in the reply give 7 both times. A piece missing from the dictionary keeps its local count.
void ArtifactApiRepository::ApplyArtifactPieceInfo(const OrderedMap<int, RArtifactPiece>& inArtifactPieceDic,
                                                   int inBindingAgentNum)
{
    // The item is identified by the piece's own consumable_id; the dictionary key is not used.
    for (const auto& [key, piece] : inArtifactPieceDic)
        UserItemDataManager::SetItemNum(piece.consumable_id, piece.num);
    UserItemDataManager::SetItemNum(ItemData::ID_BINDING_AGENT, inBindingAgentNum);
}

}
