/*
 * Holds the challenge missions of the walk. GetData finds the row, and GetConditions builds on it
 * to parse the JSON kept in the Conditions text. The parsing sits in the source file, so this
 * header does not need JsonColumn.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct WalkChallengeMissionMaster {
    int ChallengeMissionId, WalkLevel, Type;
    std::string_view Name, Description;
    std::string_view Conditions; // a ConditionsColumn
    int OrderNum;

    RECORD(WalkChallengeMissionMaster, ChallengeMissionId, WalkLevel, Type, Name, Description, Conditions, OrderNum)
};

class WalkChallengeMissionMasterTable final : public AbstractMasterTable<WalkChallengeMissionMaster> {
public:
    // The member is named as the key in the JSON, hence the lower case.
    struct ConditionsColumn {
        int value = 0;

        RECORD(ConditionsColumn, value)
    };

    static const Row* GetData(int inChallengeMissionId)
    {
        return firstOrException({{&Row::ChallengeMissionId, inChallengeMissionId}});
    }
    // Parses the text anew on each call and returns the result by value.
    static ConditionsColumn GetConditions(int inChallengeMissionId);
};

}
