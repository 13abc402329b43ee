/*
 * Turns a sword or a piece of equipment into a row of ten numbers in the order of Value, and adds
 * that row to the sums, times 1 or -1.
 */
#include "Scripts/Earlier/Formation/SwordEquipStatus.h"

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

void SwordEquipStatus::Addition(const SwordBaseData& inSword)
{
    add({0, inSword.HpMax, inSword.Atk, inSword.Def, inSword.Mobile, inSword.Back, inSword.MasterType,
         inSword.Loyalties, inSword.Scout, inSword.Hide},
        1);
}

SwordEquipStatus::Values SwordEquipStatus::valuesOf(const EquipMaster& inEquip)
{
    // Positions must follow Value; equipment leaves Survival, Range and DeathBlow at 0.
    return {inEquip.Soldier, 0, inEquip.Atk, inEquip.Def,   inEquip.Mobile,
            inEquip.Back,    0, 0,           inEquip.Scout, inEquip.Hide};
}

void SwordEquipStatus::add(Values inValues, int inTimes)
{
    for (size_t i = 0; i < COUNT; ++i)
        m_values[i] += inValues[i] * inTimes;
}

}
