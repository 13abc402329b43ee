/*
 * Supplies the warning text for a map, found by era and field together.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// The warning before a strong enemy.
struct PowerfulTextMaster {
    int EpisodeId, FieldId;
    std::string_view Text;

    RECORD(PowerfulTextMaster, EpisodeId, FieldId, Text)
};

class PowerfulTextMasterTable final : public AbstractMasterTable<PowerfulTextMaster> {
public:
    static const Row* GetData(int inEpisodeId, int inFieldId)
    {
        // Both ids must match; a row for the same field id under another era is passed over.
        return firstOrException({{&Row::EpisodeId, inEpisodeId}, {&Row::FieldId, inFieldId}});
    }
};

}
