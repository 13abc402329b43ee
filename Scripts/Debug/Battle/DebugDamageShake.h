#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class BattleSwordHelper;
class DamageShake;

// Plays each kind of hit on one member of either side, and after some the move of the line-up that follows in a battle.
// The start button plays the halberd's; the view's other buttons name the rest. Needs a battle driver for its speed.
class DebugDamageShake final : public Component {
    COMPONENT(DebugDamageShake, Component)
private:
    void awake() override;

    void debugPlay() { kiwameHalberd(); }
    void shake();
    void avoid();
    void twoSword();
    void kiwameLarge();
    void kiwameSpear();
    void kiwameHalberd();

    std::function<void()> moveCallback();
    void move();

    Ref<Button> m_startButton;
    Ref<DamageShake> m_damageShakePlayer, m_damageShakeEnemy;
    std::vector<Ref<BattleSwordHelper>> m_memberStatusList; // enemies have "Enemy" in their names
    int m_pos = 0;                                          // where the next move leads
};

}
