/*
 * Plays the change from one figure to the other as a single sequence: place both, fade out, show
 * them, fade in, let the animator run, then fade out again and leave black.
 */
#include "Scripts/Story/Battles/AdvRaidTransformation.h"

#include "Engine/UI/Image.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(AdvRaidTransformation, m_animationAreaGO, m_swordKiwameGO, m_swordNormalGO, m_whiteImg)

Task<> AdvRaidTransformation::PlayEffect(TransformationData inAssetData, CancellationToken inToken)
{
    const Ref<Animator> animator = GetComponent<Animator>();
    const Ref<MorvekSceneManager> screen = MorvekSceneManager::Instance();
    // The area stays hidden until the screen is dark, so the figures don't pop into view.
    m_animationAreaGO->SetActive(false);
    inAssetData.SwordKiwame.PlaceIn(*m_swordKiwameGO);
    inAssetData.SwordNormal.PlaceIn(*m_swordNormalGO);
    co_await screen->Fade(SceneFadeType::Out, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
    m_animationAreaGO->SetActive(true);
    co_await screen->Fade(SceneFadeType::In, inToken);

    animator->SetBool("CanEnterAnim", true);
    // The graph needs a moment to enter the state. Checked at once, the loop below could still
    // find the state before it and end too early.
    co_await Delay(0.2f, inToken);
    while (animator->GetCurrentState().pathHash == Animator::Hash("MainAnim.Animation"))
        co_await NextFrame(inToken);
    animator->SetEnabled(false);

    co_await screen->Fade(SceneFadeType::Out, inToken, MorvekSceneManager::FADE_SPEED_SLOW);
    m_swordKiwameGO->SetActive(false);
    m_swordNormalGO->SetActive(false);
    SetTopColor(Color::BLACK);
    co_await screen->Fade(SceneFadeType::In, inToken);
}

void AdvRaidTransformation::SetTopColor(Color inColor) { m_whiteImg->SetColor(inColor); }

}
