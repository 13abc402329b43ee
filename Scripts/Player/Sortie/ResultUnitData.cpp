/*
 * Takes over a sword from a battle's reply and works back to its experience before the fight.
 */
#include "Scripts/Player/Sortie/ResultUnitData.h"

namespace Morvek {

void ResultUnitData::UpdateData(const JsonValue& inSword)
{
    SwordBaseData::UpdateData(inSword);
    GetExp = inSword["get_exp"].Long(-1);
    GetBonusExp = inSword["get_bonus_exp"].Long(-1);
    IsLevelUp = inSword["is_level_up"].Flag();
    // Needs Exp from the base update: 500 with gains of 120 and 30 gives 350.
    CurrentExp = std::max<int64_t>(Exp - TotalGetExp(), 0);
    setSwordStatus(SwordData::SwordStatusEnum::Normal);
}

}
