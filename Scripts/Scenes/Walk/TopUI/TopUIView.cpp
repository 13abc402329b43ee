/*
 * Turns clicks on the bar's buttons into one stream of button types and shows what it is told
 * about pins, map and fading. It decides nothing about the answer to a click. Its awake sets the
 * state that holds until the first news of the map and the pins arrives.
 */
#include "Scripts/Scenes/Walk/TopUI/TopUIView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(TopUIView, m_returnButton, m_compassButton, m_currLocationButton, m_missionButton, m_pinButton, m_pinRestZeroGO,
     m_restPinActionCount, m_restPinBalloonAnimator, m_skipButton, m_attributionButton, m_canvasGroup, m_topUiAnimator)

void TopUIView::awake()
{
    // Both stay off until the map has reported: the compass wakes with the first direction, the
    // other with a place away from the player.
    m_compassButton->SetInteractable(false);
    m_currLocationButton->SetInteractable(false);
    m_pinButton->GetGameObject().SetActive(false);
    m_pinRestZeroGO->SetActive(false);
    // The skip button is not among them, since it has a stream of its own.
    for (const auto& [button, type] :
         {std::pair(m_returnButton, TopUIButtonTypes::ReturnToHome),
          std::pair(m_compassButton, TopUIButtonTypes::Compass),
          std::pair(m_currLocationButton, TopUIButtonTypes::CurrentLocation),
          std::pair(m_missionButton, TopUIButtonTypes::Mission), std::pair(m_pinButton, TopUIButtonTypes::Pin),
          std::pair(m_attributionButton, TopUIButtonTypes::Attribution)})
        answer(button, [this, type] { m_anyButtonClickedSubject.Send(type); });
}

const Observable<Unit>& TopUIView::SkipObservable() const { return m_skipButton->Clicked(); }

bool TopUIView::IsDisplayed() const
{
    // The fade may end a hair below 1. An alpha of 0.9995 counts as displayed, 0.99 does not.
    constexpr float NEARLY = 0.999f;
    return m_canvasGroup->Alpha() >= NEARLY;
}

// The mark shows exactly when button and balloon don't, so one of the two always stands there.
void TopUIView::SetPinButtonActive(bool inIsActive)
{
    m_pinButton->GetGameObject().SetActive(inIsActive);
    m_restPinBalloonAnimator->GetGameObject().SetActive(inIsActive);
    m_pinRestZeroGO->SetActive(!inIsActive);
}

void TopUIView::SetPinCountText(const std::string& inText) { m_restPinActionCount->SetText(inText); }
void TopUIView::SetPinBalloonAnimatorEnabled(bool inIsEnabled) { m_restPinBalloonAnimator->SetEnabled(inIsEnabled); }

void TopUIView::OnUpdatedMapDirection(float inDegrees)
{
    // The first direction proves that the map is there to be turned back.
    m_compassButton->SetInteractable(true);
    m_compassButton->GetTransform().SetLocalAngles({0, 0, inDegrees});
}

// There is nowhere to go when the map already shows the player.
void TopUIView::OnUpdatedMapLocation(bool inIsAtPlayer) { m_currLocationButton->SetInteractable(!inIsAtPlayer); }
void TopUIView::ToggleSkipButtonActive(bool inIsActive) { m_skipButton->GetGameObject().SetActive(inIsActive); }

void TopUIView::FadeInOut(bool inIsFadeIn) { (inIsFadeIn ? show(DestroyToken()) : hide(DestroyToken())).Forget(); }

Task<> TopUIView::show(CancellationToken inToken)
{
    co_await m_topUiAnimator->Show(inToken);
    // Touches are let in only after the fade, and hide shuts them out before it, so a half-faded
    // bar isn't opened to touch by either.
    m_canvasGroup->SetInteractable(true);
}

Task<> TopUIView::hide(CancellationToken inToken)
{
    m_canvasGroup->SetInteractable(false);
    co_await m_topUiAnimator->Hide(inToken);
}

}
