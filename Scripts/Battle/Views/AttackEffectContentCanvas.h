#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class AudioClip;
}

namespace Morvek {

class AnimationSound;
class StartDamageEffect;

// The stroke of an attack. Each side's animator stands two levels below it, and ends in a state with
// BattleSelfDestroySmb, which hands the canvas to the battle.
class AttackEffectContentCanvas final : public Component {
    COMPONENT(AttackEffectContentCanvas, Component)

public:
    // Plays the attacker's side; the callback comes when the stroke lands.
    void Setup(bool inIsEnemy, std::function<void()> inAction);
    Animator& GetEffectAnimator() const;
    void SetPlayerAttackSound(Ref<AudioClip> inClip);
    void SetEnemyAttackSound(Ref<AudioClip> inClip);

    Ref<GameObject> PlayerEffect, EnemyEffect;

private:
    OptionalRef<AnimationSound> m_playerAttackSound, m_enemyAttackSound;
    std::vector<Ref<StartDamageEffect>> m_startDamageEffectArray;
    bool m_isEnemy = false;
};

}
