#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class Sprite;
}

namespace Morvek {

class StartDamageEffect;

// The missiles of both sides. View: Attack/Ensen/EnsenAttackContentCanvas; each side's animator stands two levels below
// it, and ends in a state with the behaviour EndEnsenAnimSmb.
class EnsenAttackContentCanvas final : public Component {
    COMPONENT(EnsenAttackContentCanvas, Component)

public:
    Ref<Animator> Player, Enemy;
    Ref<StartDamageEffect> PlayerStartDamageEffect, EnemyStartDamageEffect;
    std::function<void()> EndDelegate;
};

// The cut-in of a guard who steps before another member. The flag names the kind of missile.
class EnsenAttackerContentCanvas final : public Component {
    COMPONENT(EnsenAttackerContentCanvas, Component)

public:
    using Sprites = std::array<Ref<Sprite>, 2>; // the target's, then the guard's

    void SetActivePlayer(const std::string& inFlag, GameObject& inGuardPrefab, GameObject& inTargetPrefab,
                         const Sprites& inSprites);
    void SetActiveEnemy(const std::string& inFlag, GameObject& inGuardPrefab, GameObject& inTargetPrefab,
                        const Sprites& inSprites);

private:
    Ref<Animator> m_playerAnim, m_enemyAnim;
    std::vector<Ref<GameObject>> m_playerChars, m_enemyChars; // places, in the order of the sprites
};

// The guard's stroke, on one side.
class EnsenAttackEffectContentCanvas final : public Component {
    COMPONENT(EnsenAttackEffectContentCanvas, Component)

public:
    void SetActivePlayer(const std::string& inFlag) { show(*PlayerEffect, *EnemyEffect, inFlag); }
    void SetActiveEnemy(const std::string& inFlag) { show(*EnemyEffect, *PlayerEffect, inFlag); }

    Ref<GameObject> PlayerEffect, EnemyEffect; // each with an animator, and an AnimationSound on its first child

private:
    static void show(GameObject& ioShown, GameObject& ioHidden, const std::string& inFlag);
};

}
