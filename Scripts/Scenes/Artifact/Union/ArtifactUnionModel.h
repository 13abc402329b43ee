#pragma once

#include "Scripts/Common/Enhancement/LevelGauge.h"
#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Records/Rows/RArtifact.h"

namespace Morvek {

class ArtifactData;

// The rules and sums of uniting artifacts. They are a preview: the server decides.
class ArtifactUnionModel {
public:
    static constexpr int SELECT_MAX = 4;
    static constexpr int EXP_REQUIRED_TO_LEVEL_UP = 100; // what one material counts for

    static bool IsAway(const ArtifactData& inArtifact); // with its wearer, on a sortie or an expedition
    // Another of its kind that nobody wears. It may be locked.
    static bool IsMaterialFor(const ArtifactData& inBase, const ArtifactData& inOther);
    static bool CanUniteNow(const ArtifactData& inBase, const ArtifactList& inOwned);

    struct NextLevel {
        int level = 0;
        int missing = 0; // materials; none when the level is the highest and is reached
    };
    static NextLevel SearchNextLevel(const ArtifactData& inBase, int inMaterialCount);
    static LevelGauge::Growth GrowthTo(const ArtifactData& inBefore, const RArtifact& inAfter);

    // What each level adds: first those to come, then those that are reached.
    static std::vector<LevelRewardRow> CreateRewardList(int inArtifactId, int inCurrentLevel);
    static std::vector<LevelRewardRow> CreateResultList(int inArtifactId, int inLevelBefore, int inLevelAfter);
};

}
