/*
 * Holds the titles that can be earned on walks, looked up by TitleId. The row keeps its conditions
 * as JSON text, and ConditionsColumn gives the shape to parse it into; the lookup itself does no
 * parsing.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct WalkTitleMaster {
    int TitleId;
    int Category; // 1 badge, 2 medal
    int Type;     // which condition counts: 1 walk_level, 2 walk_point, 3 sword_count, 4 secretary_point
    int TargetId; // the sword of the title
    std::string_view Name, Description;
    std::string_view Conditions; // a ConditionsColumn
    int Rank, RewardStampId;

    RECORD(WalkTitleMaster, TitleId, Category, Type, TargetId, Name, Description, Conditions, Rank, RewardStampId)
};

class WalkTitleMasterTable final : public AbstractMasterTable<WalkTitleMaster> {
public:
    // Type on the row tells which of these counts. With Type 3, for instance, sword_count is the
    // number to compare, and the others are to be left aside.
    struct ConditionsColumn {
        int walk_level = 0;
        int walk_point = 0;
        int sword_count = 0;
        int secretary_point = 0;

        RECORD(ConditionsColumn, walk_level, walk_point, sword_count, secretary_point)
    };

    static const Row* GetData(int inTitleId) { return firstOrException({{&Row::TitleId, inTitleId}}); }
};

}
