/*
 * Plays three timed effects of the defence: a cannon's flash, a shell's burst with or without a
 * flight, and the banner of the enemies' turn. Each task ends when its effect has run, so a caller
 * can await it and then destroy the object. Each also joins the caller's token with that of its
 * component, so destroying the component cancels the wait.
 */
#include "Scripts/Events/Kofu/KofuStageEffects.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Events/Research/QuestMapResearchNew.h"

namespace Morvek {

VIEW(KofuCannonSquareIcon, m_bombEffectGO, m_bossIconGO)
VIEW(KofuBombEffect)
VIEW(EnemyInvasionTelop, m_textBackgroundImage, m_textCG)

void KofuCannonSquareIcon::awake()
{
    // Both start hidden, so the flash is seen only during Shot and the boss icon only after
    // ShowBossIcon.
    m_bombEffectGO->SetActive(false);
    m_bossIconGO->SetActive(false);
}

Task<> KofuCannonSquareIcon::Shot(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_bombEffectGO->SetActive(true);
    co_await Delay(1, linked.Token());
    m_bombEffectGO->SetActive(false);
}

Task<> KofuBombEffect::Bomb(Vec3 inPosition, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    GetTransform().SetLocalPosition(inPosition);
    co_await Delay(1.2, linked.Token());
}

Task<> KofuBombEffect::Shot(Shared<QuestMapResearchNew> inQuestMap, Vec3 inStart, Vec3 inEnd, CancellationToken inToken)
{
    constexpr float HEIGHT = 200, SECONDS = 0.8f;
    const CancellationSource linked {inToken, DestroyToken()};
    GetTransform().SetLocalPosition(inStart);
    inQuestMap->MoveScrollPosByMoveObj(GetGameObject());
    // The path bends through a point 200 above the middle: from (0, 0) to (400, 100) it passes
    // (200, 250).
    const Vec3 top = (inStart + inEnd) * 0.5f + Vec3 {0, HEIGHT, 0};
    co_await Tweens::Path(GetTransform(), {top, inEnd}, SECONDS)
        ->SetEase(Ease::OutCubic)
        ->OnUpdate([inQuestMap] { inQuestMap->UpdateScrollPosition(); })
        ->Wait(linked.Token(), TweenCancel::Complete);
    co_await Bomb(inEnd, linked.Token());
}

Task<> EnemyInvasionTelop::StartEffect(CancellationToken inToken)
{
    constexpr float DRIFT = 15, OUTSIDE = 1376;
    const CancellationSource linked {inToken, DestroyToken()};
    RectTransform& text = m_textCG->GetRectTransform();
    // The text comes in over 0.4 seconds, drifts for 1.4 and leaves in 0.3, about 2.1 seconds in
    // all.
    co_await Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(text, 0, 0.4f))
        ->Join(Tweens::Fade(*m_textCG, 1, 0.4f))
        ->Join(Tweens::Fade(*m_textBackgroundImage, 1, 0.2f))
        ->Append(Tweens::MoveAnchoredX(text, DRIFT, 1.4f))
        ->Wait(linked.Token(), TweenCancel::Complete);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(text, OUTSIDE, 0.3f))
        ->Join(Tweens::Fade(*m_textCG, 0, 0.3f))
        ->Join(Tweens::Fade(*m_textBackgroundImage, 0, 0.3f))
        ->Wait(linked.Token(), TweenCancel::Complete);
}

}
