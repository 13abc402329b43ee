/*
 * Describes the floors of an era's maps, with queries from LayerTable.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

// A floor of a map.
struct LayerMaster {
    int EpisodeId, FieldId, LayerId;
    // MapType is text here, but a number in EventLayerMaster.
    std::string_view Name, MapType;
    int BgmId;

    RECORD(LayerMaster, EpisodeId, FieldId, LayerId, Name, MapType, BgmId)
};

class LayerMasterTable final : public LayerTable<LayerMaster> { };

}
