/*
 * Runs the melding animation and the outer wall that goes with it. Play and PlaySuccess set an
 * animator parameter, then wait in playToEnd for the state it leads to. Enabling EnhanceOuterWall
 * turns the wall on, and Remove reverts it.
 */
#include "Scripts/Common/Enhancement/MeldingEffect.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"

namespace Morvek {

VIEW(MeldingEffect, m_animator, m_stateMax)
VIEW(EnhanceOuterWall)

Task<> MeldingEffect::Play(int inCount, CancellationToken inToken)
{
    // With m_stateMax at 5, a count of 8 plays state 5 and a negative one plays state 0.
    m_animator->SetInteger("State", std::clamp(inCount, 0, m_stateMax));
    return playToEnd(inToken);
}

Task<> MeldingEffect::PlaySuccess(CancellationToken inToken)
{
    m_animator->SetTrigger("Success");
    return playToEnd(inToken);
}

Task<> MeldingEffect::playToEnd(CancellationToken inToken)
{
    m_animator->Update(0); // or the wait would see the state before, which has ended
    return AnimatorExtension::WaitForStateEnd(m_animator, inToken);
}

void MeldingEffect::Remove(const Ref<MeldingEffect>& inEffect)
{
    if (!inEffect)
        return;
    Destroy(&inEffect->GetGameObject());
    if (const auto scenes = MorvekSceneManager::Instance())
        scenes->OuterWallController().RevertActive();
}

void EnhanceOuterWall::onEnable()
{
    if (const auto scenes = MorvekSceneManager::Instance())
        scenes->OuterWallController().SetActive(true);
}

}
