#pragma once

#include "Scripts/MasterData/MapTables.h"

namespace Morvek {

// A map of an era.
struct FieldMaster {
    int EpisodeId, FieldId;
    std::string_view Name, SubName, Caution;
    int Difficulty;
    std::string_view Item; // an ItemColumn: what can be found there
    int BgmId, LimitLevel;
    std::string_view SwordType, EquipType;
    int Fatigue;

    std::string FullName() const; // with the sub-name in parentheses

    RECORD(FieldMaster, EpisodeId, FieldId, Name, SubName, Caution, Difficulty, Item, BgmId, LimitLevel, SwordType,
           EquipType, Fatigue)
};

class FieldMasterTable final : public FieldTable<FieldMaster> { };

}
