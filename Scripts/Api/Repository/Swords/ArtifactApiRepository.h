/*
 * Declares the artifact requests as static functions, along with the helper that books piece
 * counts. The helper is public, so other code holding such counts can apply them in the same way.
 */
#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct ArtifactCreateApi;
struct ArtifactEditCommentApi;
struct ArtifactIndexApi;
struct ArtifactProtectApi;
struct ArtifactUnionApi;
struct RArtifactPiece;

// Artifacts, made of pieces and a binding agent.
class ArtifactApiRepository {
public:
    static Task<ArtifactIndexApi> Index(CancellationToken inToken);
    // Works on serial ids, those of owned artifacts.
    static Task<ArtifactUnionApi> Union(int inArtifactSerialId, const std::vector<int>& inMaterialSerialIdList,
                                        CancellationToken inToken);
    static Task<ArtifactEditCommentApi> EditComment(int inSerialId, std::string inComment, CancellationToken inToken);
    static Task<ArtifactProtectApi> Protect(int inSerialId, CancellationToken inToken);
    // Takes an artifact id, not a serial id as Union, EditComment and Protect do.
    static Task<ArtifactCreateApi> Create(int inArtifactId, CancellationToken inToken);

    // Pieces are consumables too.
    static void ApplyArtifactPieceInfo(const OrderedMap<int, RArtifactPiece>& inArtifactPieceDic,
                                       int inBindingAgentNum);
};

}
