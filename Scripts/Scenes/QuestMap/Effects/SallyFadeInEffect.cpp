/*
 * Slides a curtain off to the left or back in from the right, with its black panel moving in the
 * same time. Both ways run through slide() and then reset the positions, unless the object is
 * destroyed.
 */
#include "Scripts/Scenes/QuestMap/Effects/SallyFadeInEffect.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"

namespace Morvek {

VIEW(SallyFadeInEffect, m_moveContentRT, m_blackPanelRT, m_fadePanelRT, m_animationTime)

Task<> SallyFadeInEffect::StartSallyFadeIn(bool inIsDestroy, CancellationToken inToken)
{
    GetGameObject().SetActive(true);
    co_await slide(-1, -m_fadePanelRT->SizeDelta().x, inToken);
    if (inIsDestroy) {
        Destroy(&GetGameObject());
        co_return;
    }
    // Hidden before the reset, which would otherwise put the curtain back over the map.
    GetGameObject().SetActive(false);
    resetPosition();
}

Task<> SallyFadeInEffect::StartFadeOut(CancellationToken inToken)
{
    GetGameObject().SetActive(true);
    // Mirrored, so that the side that trails on the way out leads on the way in.
    m_moveContentRT->SetLocalScale({-1, 1, 1});
    Slide::Place(*m_moveContentRT, 1);
    co_await slide(0, 0, inToken);
    resetPosition();
}

Task<> SallyFadeInEffect::slide(float inLeft, float inBandX, CancellationToken inToken)
{
    return Tweens::MakeSequence()
        ->Append(Slide::To(*m_moveContentRT, inLeft, m_animationTime))
        ->Join(Tweens::MoveAnchoredX(*m_blackPanelRT, inBandX, m_animationTime))
        ->Wait(inToken);
}

void SallyFadeInEffect::resetPosition()
{
    Slide::Place(*m_moveContentRT, 0);
    m_blackPanelRT->SetSizeDelta({});
    m_moveContentRT->SetLocalScale(Vec3::ONE);
}

}
