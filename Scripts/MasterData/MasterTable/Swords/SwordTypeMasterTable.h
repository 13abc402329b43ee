/*
 * Describes the types of swords, with their texts, attack range and repair rate.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SwordTypeMaster {
    int Id; // a SwordTypeEnum
    std::string_view Name, Description, EquipType;
    int AtkRange;
    std::string_view AtkRangeText;
    // It has to be parsed before it can be used in a calculation.
    std::string_view RepairRate; // a decimal number

    RECORD(SwordTypeMaster, Id, Name, Description, EquipType, AtkRange, AtkRangeText, RepairRate)
};

class SwordTypeMasterTable final : public AbstractMasterTable<SwordTypeMaster> {
public:
    static std::span<const Row> GetAll() { return all(); }
    // For the repair rate of a sword, pass its TypeReal, not its Type.
    static const Row* GetData(int inTypeId) { return firstOrException({{&Row::Id, inTypeId}}); }
};

}
