/*
 * Keeps running sums that start at zero. Each Addition adds a row of values and Subtraction takes
 * equipment off again, so a change of equipment needs no recount.
 */
#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class SwordBaseData;
struct EquipMaster;

// Ten sums over swords and their equipment.
class SwordEquipStatus {
public:
    // COUNT gives the arrays their size, so it stays last; the rows in the source file follow this
    // order.
    enum Value { Soldier, Survival, Attack, LeaderShip, Mobility, Impulse, Range, DeathBlow, Scout, Hide, COUNT };

    void Addition(const EquipMaster& inEquip) { add(valuesOf(inEquip), 1); }
    void Subtraction(const EquipMaster& inEquip) { add(valuesOf(inEquip), -1); }
    void Addition(const SwordBaseData& inSword); // its type counts as its range
    void Addition(const SwordEquipStatus& inOther) { add(inOther.m_values, 1); }

    const std::array<int, COUNT>& GetData() const { return m_values; }

private:
    using Values = std::array<int, COUNT>;
    static Values valuesOf(const EquipMaster& inEquip);
    void add(Values inValues, int inTimes);

    Values m_values {};
};

}
