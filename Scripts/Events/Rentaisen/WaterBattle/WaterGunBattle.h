#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Morvek {

class TurnDataWaterBattle;

// One exchange of water guns. A gun fires when the other side has members who are hit. View:
// Battle/WaterBattle/WaterBattleContentCanvas, whose guns wait inactive as its direct children.
class WaterGunBattle final : public Component {
    COMPONENT(WaterGunBattle, Component)
public:
    // Done when the guns fire; they go on by themselves.
    Task<> Setup(SpeedStream inSpeed, std::function<void()> inStartDamage, std::function<void()> inEnd,
                 Shared<TurnDataWaterBattle> inData, CancellationToken inToken);

    std::function<void()> StartDamageDelegate; // once a turn
    std::function<void()> EndDelegate;         // once a gun

private:
    static void fire(GameObject& ioGun, SpeedStream inSpeed);

    Ref<GameObject> m_playerWaterBattleGO, m_enemyWaterBattleGO;
};

}
