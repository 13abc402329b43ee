/*
 * Holds the artifacts and finds one by its id.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct ArtifactMaster {
    int ArtifactId;
    // The texts are views and a row does not own them, so a copy of a row must not outlive the
    // storage behind them.
    std::string_view Name; // may hold ruby tags
    int Type, DesignationType, Rarity, MaterialExp;
    std::string_view RequiredItems; // a list of ArtifactCreateData::RequiredItemInfo
    std::string_view Description;

    RECORD(ArtifactMaster, ArtifactId, Name, Type, DesignationType, Rarity, MaterialExp, RequiredItems, Description)
};

class ArtifactMasterTable final : public AbstractMasterTable<ArtifactMaster> {
public:
    static const Row* GetData(int inArtifactId)
    {
        return firstOrException({{&Row::ArtifactId, inArtifactId}}, "x.inArtifactId == {0}");
    }
    // The number of rows, not the highest id: ids 1, 2 and 10 give 3.
    static int GetMaxCount() { return int(all().size()); }
};

}
