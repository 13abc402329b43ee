#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A column that lists rewards: [{"item_type": 1, "item_id": 5, "item_num": 10}]
struct RewardsColumn {
    struct Param {
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;

        RECORD(Param, item_type, item_id, item_num)
    };
    std::vector<Param> rewards;

    RECORD(RewardsColumn, rewards)

    // The column's text as that of such a record.
    static std::string joinRewardsKey(std::string_view inJson);
    static std::vector<Param> Read(std::string_view inText);
    // Of a row that may be missing.
    static std::vector<Param> ReadFrom(const auto* inRow)
    {
        return inRow ? Read(inRow->Rewards) : std::vector<Param>();
    }
};

}
