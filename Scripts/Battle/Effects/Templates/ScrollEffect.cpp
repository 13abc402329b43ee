/*
 * Dresses a scroll in one kind's pictures and later ends it. Initialize comes first, as it sets
 * the fade time and the callback that finish() uses; the lettering is set separately.
 */
#include "Scripts/Battle/Effects/Templates/ScrollEffect.h"

#include "Engine/Animation/Animator.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ScrollEffectImage, RollBackground, RollLeft, RollRight)
VIEW_WITH_METHODS(ScrollEffect,
                  (m_rollBackgroundImage, m_rollLeftImage, m_rollRightImage, m_textImage, SwordHelperList),
                  FinishEffect)

void ScrollEffect::Initialize(const ScrollEffectImage& inImages, std::function<void()> inCompleteCallback)
{
    m_completeCallback = std::move(inCompleteCallback);
    // Resets the fade, so another FadeTime has to be set after Initialize.
    FadeTime = MorvekSceneManager::FADE_SPEED_NORMAL;
    m_rollBackgroundImage->SetSprite(inImages.RollBackground);
    m_rollLeftImage->SetSprite(inImages.RollLeft);
    m_rollRightImage->SetSprite(inImages.RollRight);
}

void ScrollEffect::SetTextImage(Ref<Sprite> inSprite) { m_textImage->SetSprite(inSprite); }

Routine ScrollEffect::finish()
{
    // The routine goes on once the fade is done, so the trigger and callback act behind a dark
    // screen.
    co_yield Routine::Inner(MorvekSceneManager::Instance()->FadeOutStart(FadeTime, false));
    GetComponent<Animator>()->SetTrigger("EffectFinishOrSkipTrigger");
    if (m_completeCallback)
        m_completeCallback();
}

}
