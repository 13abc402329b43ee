/*
 * Gives the parameters of an artifact at a level, found by both together.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"
#include "Scripts/Player/SwordRecords/IArtifactParameters.h"

namespace Morvek {

/* The values from Hp to Loyalties come from the base, so a row can be passed wherever
   IArtifactParameters is expected. */
struct ArtifactLevelParameterMaster : IArtifactParameters {
    int ArtifactId, Level;

    RECORD(ArtifactLevelParameterMaster, ArtifactId, Level, Hp, Atk, Def, Mobile, Back, Scout, Hide, Loyalties)
};

class ArtifactLevelParameterMasterTable final : public AbstractMasterTable<ArtifactLevelParameterMaster> {
public:
    /* The level is compared as it is stored, without the shift by one that
       ArtifactLevelMasterTable makes. */
    static const Row* GetData(int inArtifactId, int inLevel)
    {
        return firstOrException({{&Row::ArtifactId, inArtifactId}, {&Row::Level, inLevel}},
                                "x.inArtifactId == {0}, x.Level == {1}");
    }
    static int GetMaxLevel(int inArtifactId);
};

}
