#pragma once

#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Swords/ArtifactApi.h"
#include "Scripts/Scenes/Artifact/ArtifactCreateData.h"

namespace Morvek {

// The screen's own copy of the player's artifacts, from its one index request. All three tabs read and change it; the
// records of the player's state are other objects.
class ArtifactSceneData {
public:
    void SetupData(const ArtifactIndexApi& inReply);

    const ArtifactList& PossessionList() const { return m_possessionList; }
    Shared<ArtifactData> GetData(int inSerialId) const;           // throws for one that isn't held
    void AddData(int inArtifactId, int inSerialId, bool inIsNew); // and this for one that is
    // These two ignore what isn't held.
    void UpdateData(const RArtifact& inArtifact);
    void RemoveData(int inSerialId);

    // By level and experience; of equals, the first kind and the newest stand first when it descends.
    static ArtifactList Sorted(ArtifactList inArtifacts, ScrollviewSortAscDesc::SortOrderEnum inOrder);

    int ArtifactPossessionMax = 0;
    std::vector<Shared<ArtifactCreateData>> CreationList;
    int GuideNo = 0; // 0: none is due
    std::vector<std::string> GuideFileNameList;

private:
    ArtifactList m_possessionList;
};

}
