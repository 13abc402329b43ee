/*
 * Joins the two ways an egg is shown: the still picture of the view and the animated effects of
 * the model. Set chooses between them from the sparrow's data. An effect has to be created under
 * the view's effect parent before it can play. Each wait is linked to this component's destroy
 * token, so none goes on after the component.
 */
#include "Scripts/Scenes/Walk/Sparrow/EggContents.h"

#include "Scripts/Scenes/Walk/Pins/SparrowData.h"
#include "Scripts/Scenes/Walk/Sparrow/EggView.h"

namespace Morvek {

VIEW(EggContents, m_view)

void EggContents::Set(const SparrowData& inData)
{
    SetActive(true);
    // A hatchable egg is animated; an unhatchable or unavailable one is the still picture, with
    // the crest set for the unavailable. In any other state the egg is left as it was.
    if (inData.IsEggHatchable())
        PlayHatchable();
    else if (inData.IsEggUnhatchable() || inData.IsUnavailable())
        SetEggActive(true, inData.IsUnavailable());
}

void EggContents::SetActive(bool inIsActive) { m_view->SetActive(inIsActive); }

void EggContents::SetEggActive(bool inIsActive, bool inIsHatchable)
{
    m_view->SetEggCrest(inIsHatchable);
    m_view->SetEggActive(inIsActive);
}

void EggContents::PlayHatchable()
{
    // The still egg makes way for the effect. The model does nothing if that effect hasn't been
    // created, so CreateHatchableEffect belongs before this.
    SetEggActive(false, true);
    m_model->PlayHatchable();
}

Task<> EggContents::CreateHatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->CreateHatchableEffect(&m_view->EffectParentGO(), linked.Token());
}

Task<> EggContents::CreateRehatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->CreateRehatchableEffect(&m_view->EffectParentGO(), linked.Token());
}

Task<> EggContents::CreateBackToEggEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->CreateBackToEggEffect(&m_view->EffectParentGO(), linked.Token());
}

Task<> EggContents::PlayRehatchable(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->PlayRehatchableEffect(linked.Token());
}

Task<> EggContents::PlayBackToEgg(bool inIsHatchable, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    // The return must have finished before the egg settles into one of its two ends.
    // CreateBackToEggEffect must be done by then, as the model doesn't check for it.
    co_await m_model->PlayBackToEggEffect(linked.Token());
    co_await (inIsHatchable ? m_model->PlayToHatchableEffect(linked.Token())
                            : m_model->PlayToUnhatchableEffect(linked.Token()));
}

}
