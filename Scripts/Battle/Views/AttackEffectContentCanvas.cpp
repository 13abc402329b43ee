/*
 * Plays the attack effect of one side. Setup shows that side, puts it under the battle's speed,
 * gives the action to the damage moments and waits for the end state, at which the battle takes
 * over the canvas.
 */
#include "Scripts/Battle/Views/AttackEffectContentCanvas.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Battle/Views/TwoSides.h"
#include "Scripts/Widgets/Animation/AnimationSound.h"

namespace Morvek {

VIEW(AttackEffectContentCanvas, PlayerEffect, EnemyEffect, m_playerAttackSound, m_enemyAttackSound,
     m_startDamageEffectArray)

void AttackEffectContentCanvas::Setup(bool inIsEnemy, std::function<void()> inAction)
{
    // Has to come before GetEffectAnimator is called below, which picks the side by it.
    m_isEnemy = inIsEnemy;
    BattleBase::Instance()->Speed().Drive(&ShowSide(*PlayerEffect, *EnemyEffect, inIsEnemy));
    // Each moment gets its own copy, so the action isn't moved.
    for (const Ref<StartDamageEffect>& moment : m_startDamageEffectArray)
        moment->CallbackAction = inAction;
    EndAnimationSmb::Listen(GetEffectAnimator(), [](Animator& animator) {
        // Two parents up from the animator is the canvas.
        BattleBase::Instance()->SetBattleEffects(animator, *animator.GetGameObject().Parent()->Parent());
    });
}

Animator& AttackEffectContentCanvas::GetEffectAnimator() const
{
    return *(m_isEnemy ? EnemyEffect : PlayerEffect)->GetComponent<Animator>();
}

void AttackEffectContentCanvas::SetPlayerAttackSound(Ref<AudioClip> inClip) { m_playerAttackSound->clip = inClip; }
void AttackEffectContentCanvas::SetEnemyAttackSound(Ref<AudioClip> inClip) { m_enemyAttackSound->clip = inClip; }

}
