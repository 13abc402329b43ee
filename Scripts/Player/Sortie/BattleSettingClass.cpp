/*
 * Loads the battle speed and the choice of automatic formation from the saved settings, and steps
 * through the speeds. SpeedType is the choice and Speed the factor that follows from it, so
 * whoever changes one must set the other.
 */
#include "Scripts/Player/Sortie/BattleSettingClass.h"

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"

namespace Morvek {

namespace {

float speedOf(BattleSpeed inType)
{
    switch (inType) {
    case BattleSpeed::Magnification_1_7:
        return BattleSettingClass::BATTLE_SPEED_1_7;
    case BattleSpeed::Magnification_2:
        return BattleSettingClass::BATTLE_SPEED_2;
    default:
        return BattleSettingClass::BATTLE_SPEED_NORMAL;
    }
}

}

BattleSettingClass::BattleSettingClass()
    : IsFormationAuto(SaveUtill::GetBoolean(PlayerPrefsKeyData::BATTLE_FORMATION_AUTO, false))
{
    const int stored = SaveUtill::GetInt(PlayerPrefsKeyData::BATTLE_SPEED, 1);
    // Only 1 to 3 are taken. A stored 0 or 4 leaves SpeedType at its default, Magnification_1.
    if (stored >= int(BattleSpeed::Magnification_1) && stored <= int(BattleSpeed::Magnification_2))
        SpeedType = BattleSpeed(stored);
    Speed.Set(speedOf(SpeedType));
}

void BattleSettingClass::ChangeToNextSpeed()
{
    // Goes round: 1, 1.7, 2, then 1 again. Adding 1 relies on the enum's values having no gaps.
    SpeedType =
        SpeedType == BattleSpeed::Magnification_2 ? BattleSpeed::Magnification_1 : BattleSpeed(int(SpeedType) + 1);
    Speed.Set(speedOf(SpeedType));
}

}
