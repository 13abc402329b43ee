/*
 * Plays the flight of an enemy leader in one of two ways, both of which lift the screen's fade
 * before anything moves. With a clip, a SimpleAnimation is added to the object and plays it by the
 * clip's own name; without one, the view's animator plays a fixed state after a set pause.
 */
#include "Scripts/Scenes/QuestMap/Effects/BossMoveEffect.h"

#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(BossMoveEffect, m_bossMoveEffectAnimator, m_afterFadeWaitSecond)

Task<> BossMoveEffect::PlayBossMoveEffect(Shared<AnimationClip> inClip, CancellationToken inToken)
{
    const Ref<SimpleAnimation> animation = &GetGameObject().AddComponent<SimpleAnimation>();
    SimpleAnimationExtension::Initialize(*animation, inClip);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await SimpleAnimationExtension::PlayClip(animation, inClip->Name(), inToken);
}

Task<> BossMoveEffect::PlayBossMoveEffect(CancellationToken inToken)
{
    constexpr const char* STATE = "BossMoveEffect";
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await Delay(m_afterFadeWaitSecond, inToken);
    m_bossMoveEffectAnimator->Play(STATE);
    co_await AnimatorExtension::WaitForPlayAndFinish(m_bossMoveEffectAnimator, STATE, inToken);
}

}
