/*
 * Defines the row of an era; its queries come from EpisodeTable, which
 * ParallelPastEpisodeMasterTable uses too.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

// An era.
struct EpisodeMaster {
    int EpisodeId;
    std::string_view Name;
    int FieldNum;
    std::string_view Description;

    RECORD(EpisodeMaster, EpisodeId, Name, FieldNum, Description)
};

class EpisodeMasterTable final : public EpisodeTable<EpisodeMaster> { };

}
