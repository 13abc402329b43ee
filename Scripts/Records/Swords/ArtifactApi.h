/*
 * Holds the replies for artifacts: the list page, creating, uniting, commenting and protecting.
 * The list page gives whole maps, while creating returns the pieces and the binding agent left
 * over with the new artifact's ids. The replies on a comment or protection name one artifact by
 * its serial id and report only what changed.
 */
#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

// /artifact/index
struct ArtifactIndexApi {
    struct RCreteArtifact {
        bool is_create = false;

        RECORD(RCreteArtifact, is_create)
    };

    OrderedMap<int, RArtifact> artifact;
    // Keyed apart from the artifacts held, with just a flag for each entry, so it says nothing
    // about their number.
    OrderedMap<int, RCreteArtifact> create_artifact_list;
    OrderedMap<int, RArtifactPiece> artifact_piece;
    int binding_agent_num = 0;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, RParty> party;
    std::vector<int> duty; // swords on duty
    int max_artifact = 0;
    Maybe<RGuide> guide;

    RECORD(ArtifactIndexApi, artifact, create_artifact_list, artifact_piece, binding_agent_num, sword, party, duty,
           max_artifact, guide)
};

// /artifact/create
struct ArtifactCreateApi {
    int artifact_id = 0;
    OrderedMap<int, RArtifactPiece> artifact_piece;
    int binding_agent_num = 0;
    // The serial id marks the single piece, artifact_id its kind; two artifacts of one kind share
    // the second only.
    int artifact_serial_id = 0;
    bool is_new = false;
    Maybe<RGuide> guide;

    RECORD(ArtifactCreateApi, artifact_id, artifact_piece, binding_agent_num, artifact_serial_id, is_new, guide)
};

// /artifact/union
struct ArtifactUnionApi {
    Maybe<RArtifact> union_artifact;
    OrderedMap<int, RArtifact> artifact;

    RECORD(ArtifactUnionApi, union_artifact, artifact)
};

// /artifact/editcomment
struct ArtifactEditCommentApi {
    int artifact_serial_id = 0;
    // Signals a rejected word in the comment, so check it before showing the comment as saved.
    bool is_ngword = false;

    RECORD(ArtifactEditCommentApi, artifact_serial_id, is_ngword)
};

// /artifact/protect
struct ArtifactProtectApi {
    int artifact_serial_id = 0;
    int protect = 0;

    RECORD(ArtifactProtectApi, artifact_serial_id, protect)
};

}
