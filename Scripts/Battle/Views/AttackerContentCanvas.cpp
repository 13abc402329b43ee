/*
 * Plays an attacker's cut-in on one side and reports twice: through the damage moments during the
 * animation, and through EndDelegate at its end state.
 */
#include "Scripts/Battle/Views/AttackerContentCanvas.h"

#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Battle/Views/TwoSides.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(AttackerContentCanvas, NormalVoicePatternA, NormalVoicePatternB, CriticalVoice, Player, PlayerChar, Enemy,
     EnemyChar, m_startDamageEffectArray)

void AttackerContentCanvas::Setup(bool inIsEnemy, std::function<void()> inAnimCallback,
                                  std::function<void()> inEndCallback, SpeedStream inSpeed)
{
    // Stored first, because getEffectAnimator chooses the animator to listen to by it.
    m_isEnemy = inIsEnemy;
    EndDelegate = std::move(inEndCallback);
    inSpeed.Drive(&ShowSide(*Player, *Enemy, inIsEnemy));
    for (const Ref<AnimationVoice>& voice : {NormalVoicePatternA, NormalVoicePatternB, CriticalVoice}) {
        if (voice)
            voice->GetGameObject().SetActive(false);
    }
    for (const Ref<StartDamageEffect>& moment : m_startDamageEffectArray)
        moment->CallbackAction = inAnimCallback;
    EndAnimationSmb::Listen(getEffectAnimator(), [this](Animator& animator) {
        // The canvas, one level above the animator, goes to the battle before EndDelegate runs, so
        // the callback finds the hand-over done.
        BattleBase::Instance()->SetBattleEffects(animator, *animator.GetGameObject().Parent());
        // Read when the state is entered, so a delegate assigned after Setup is the one that gets
        // called.
        if (EndDelegate)
            EndDelegate();
    });
}

Animator& AttackerContentCanvas::getEffectAnimator() const
{
    return *(m_isEnemy ? Enemy : Player)->GetComponent<Animator>();
}

}
