/*
 * Plays a one-shot animation and shows a skip button beside it. An event in the clip allows
 * skipping, and until then SkipToEnd does nothing. A click isn't tied to SkipToEnd here: the
 * caller has to join them.
 */
#include "Scripts/Scenes/QuestMap/Effects/ParallelPastFinishEffect.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

VIEW_WITH_METHODS(ParallelPastFinishEffect, (m_animator, m_skipButton), enableSkipFromAnimationEvent)

Task<> ParallelPastFinishEffect::Play(CancellationToken inToken)
{
    // The button may be gone when the scope switches it off, hence the check.
    const auto skipShown = ToggleScope::On([button = m_skipButton](bool isOn) {
        if (button)
            button->GetGameObject().SetActive(isOn);
    });
    co_await m_animator->Play(inToken);
}

const Observable<Unit>& ParallelPastFinishEffect::OnSkipButtonObservable() const { return m_skipButton->Clicked(); }

void ParallelPastFinishEffect::SetSkipButtonInteractable(bool inIsInteractable)
{
    m_skipButton->SetInteractable(inIsInteractable);
}

void ParallelPastFinishEffect::SkipToEnd()
{
    if (m_isSkipEnabled)
        m_animator->Skip();
}

}
