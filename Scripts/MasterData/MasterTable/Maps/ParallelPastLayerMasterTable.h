/*
 * Mirrors LayerMaster column for column as a separate row type, with queries from LayerTable.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

struct ParallelPastLayerMaster {
    int EpisodeId, FieldId, LayerId;
    std::string_view Name, MapType;
    int BgmId;

    RECORD(ParallelPastLayerMaster, EpisodeId, FieldId, LayerId, Name, MapType, BgmId)
};

class ParallelPastLayerMasterTable final : public LayerTable<ParallelPastLayerMaster> { };

}
