/*
 * Readies the cut-in of another party's sword and ties it to the battle. Setup resets which parts
 * are visible, lets the given speed drive the animator and connects two callbacks: one runs when
 * the marker object is enabled, the other when the animator reaches its end state.
 */
#include "Scripts/Battle/Views/SupportEffectManager.h"

#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/Views/StartDamageEffect.h"
#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Widgets/Animation/AnimationVoice.h"

namespace Morvek {

VIEW(SupportEffectManager, SwordAssetGO, NormalVoicePatternA, CriticalVoice, m_partyCanvasGroup, m_partyTextImage,
     m_swordGO, m_startDamageEffect)

void SupportEffectManager::Setup(Ref<Sprite> inPartySprite, std::function<void()> inAnimCallback,
                                 std::function<void()> inEndCallback, SpeedStream inSpeed)
{
    m_swordGO->SetActive(true);
    NormalVoicePatternA->GetGameObject().SetActive(false);
    CriticalVoice->GetGameObject().SetActive(false);
    m_partyCanvasGroup->GetGameObject().SetActive(true);
    m_partyCanvasGroup->SetAlpha(0);
    m_partyTextImage->SetSprite(inPartySprite);
    inSpeed.Drive(GetComponent<Animator>());
    // May be empty, since the marker checks before it calls.
    m_startDamageEffect->CallbackAction = std::move(inAnimCallback);
    // Each Setup adds another listener, so one instance should be set up once.
    EndAnimationSmb::Listen(*GetComponent<Animator>(), [onEnd = std::move(inEndCallback)](Animator& animator) {
        // The battle receives the view before the caller's function runs; that function may be
        // empty.
        BattleBase::Instance()->SetBattleEffects(animator, animator.GetGameObject());
        if (onEnd)
            onEnd();
    });
}

}
