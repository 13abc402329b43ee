/*
 * Repeats the columns of EpisodeMaster as a type of its own, so both kinds of era use EpisodeTable
 * with separate rows.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

struct ParallelPastEpisodeMaster {
    int EpisodeId;
    std::string_view Name;
    int FieldNum;
    std::string_view Description;

    RECORD(ParallelPastEpisodeMaster, EpisodeId, Name, FieldNum, Description)
};

class ParallelPastEpisodeMasterTable final : public EpisodeTable<ParallelPastEpisodeMaster> { };

}
