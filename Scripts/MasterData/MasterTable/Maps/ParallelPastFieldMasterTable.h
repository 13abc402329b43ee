/*
 * Describes the maps of the parallel past eras, with queries from FieldTable. Compared with
 * FieldMaster, the row has no LimitLevel but adds a layer limit and two attack offsets.
 */
#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

struct ParallelPastFieldMaster {
    int EpisodeId, FieldId;
    std::string_view Name, SubName, Caution;
    int Difficulty;
    std::string_view Item; // an ItemColumn: what can be found there
    int BgmId;
    std::string_view SwordType, EquipType;
    int LayerLimit, AttackOffset, BattleAttackOffset, Fatigue;

    RECORD(ParallelPastFieldMaster, EpisodeId, FieldId, Name, SubName, Caution, Difficulty, Item, BgmId, SwordType,
           EquipType, LayerLimit, AttackOffset, BattleAttackOffset, Fatigue)
};

class ParallelPastFieldMasterTable final : public FieldTable<ParallelPastFieldMaster> { };

}
