/*
 * Fades in a ground and two lines in turn, then takes both lines away together. All three are made
 * transparent before the screen's fade lifts, so none shows too early.
 */
#include "Scripts/Scenes/QuestMap/Effects/EndTextEffect.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(EndTextEffect, m_backImage, m_text1Text, m_text2Text)

Task<> EndTextEffect::PlayBossMoveEndTextEffect(CancellationToken inToken)
{
    for (const Ref<Graphic>& part : {m_backImage, m_text1Text, m_text2Text})
        part->SetAlpha(0);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    // The appended steps add up to 9.9 seconds; the joined fade adds nothing.
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_backImage, 1, 0.6f))
        ->Append(Tweens::Fade(*m_text1Text, 1, 1))
        ->AppendInterval(2)
        ->Append(Tweens::Fade(*m_text2Text, 1, 1))
        ->AppendInterval(3.5f)
        ->Append(Tweens::Fade(*m_text1Text, 0, 1))
        ->Join(Tweens::Fade(*m_text2Text, 0, 1))
        ->AppendInterval(0.8f)
        ->Wait(inToken);
}

}
