/*
 * Holds the experience for artifact levels by rarity. GetData takes the level that is meant, but
 * the Level in the row it returns is still one lower.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ArtifactLevelMaster {
    int Rarity;
    int Level; // one less than the level that is meant
    int Exp;

    RECORD(ArtifactLevelMaster, Rarity, Level, Exp)
};

class ArtifactLevelMasterTable final : public AbstractMasterTable<ArtifactLevelMaster> {
public:
    static const Row* GetData(int inRarity, int inLevel);
    static int GetArtifactMaxLevelByRarity(int inRarity);
};

}
