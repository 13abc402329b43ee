/*
 * Has the same columns as FieldSquareMaster and the same SquareTable base, but as a separate row
 * type, so the two sets of squares stay apart.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

struct ParallelPastFieldSquareMaster {
    int EpisodeId, FieldId, LayerId, SquareId;
    int Category; // 1 resource, 2 and 3 enemy, 5 event
    int ItemType, ItemId, ItemNum, BgmId;

    RECORD(ParallelPastFieldSquareMaster, EpisodeId, FieldId, LayerId, SquareId, Category, ItemType, ItemId, ItemNum,
           BgmId)
};

class ParallelPastFieldSquareMasterTable final : public SquareTable<ParallelPastFieldSquareMaster> { };

}
