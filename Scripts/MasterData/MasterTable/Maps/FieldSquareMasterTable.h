/*
 * Describes one square of an era's map, placed by era, field, layer and square id; SquareTable
 * provides the queries.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

struct FieldSquareMaster {
    int EpisodeId, FieldId, LayerId, SquareId;
    int Category; // 1 resource, 2 and 3 enemy, 5 event
    int ItemType, ItemId, ItemNum, BgmId;

    RECORD(FieldSquareMaster, EpisodeId, FieldId, LayerId, SquareId, Category, ItemType, ItemId, ItemNum, BgmId)
};

class FieldSquareMasterTable final : public SquareTable<FieldSquareMaster> { };

}
