#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

enum class BattleSpeed { Magnification_1 = 1, Magnification_1_7, Magnification_2 };

// How battles are shown, as the player chose it last.
class BattleSettingClass {
public:
    static constexpr float BATTLE_SPEED_NORMAL = 1.0f;
    static constexpr float BATTLE_SPEED_1_7 = 1.7f;
    static constexpr float BATTLE_SPEED_2 = 2.0f;

    BattleSettingClass();

    void ChangeToNextSpeed(); // the screen stores it

    BattleSpeed SpeedType = BattleSpeed::Magnification_1;
    ObservableValue<float> Speed;
    ObservableValue<bool> IsFormationAuto;
};

}
