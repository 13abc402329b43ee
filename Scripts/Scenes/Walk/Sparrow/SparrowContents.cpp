/*
 * Joins the hatched sparrow's model to its view: the model loads and clones, the view supplies the
 * parent objects and the visibility. Set swaps in a sparrow and lets it idle, whereas a hatching
 * needs CreateSparrow and CreateHatchableEffect first and then the two Play methods. The waits
 * also end when the component is destroyed.
 */
#include "Scripts/Scenes/Walk/Sparrow/SparrowContents.h"

#include "Scripts/Scenes/Walk/Pins/SparrowData.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowAnimator.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowView.h"

namespace Morvek {

VIEW(SparrowContents, m_view)

Task<> SparrowContents::Set(Shared<const SparrowData> inData, CancellationToken inToken)
{
    DestroySparrow();
    co_await CreateSparrow(inData->SparrowId, inToken);
    playIdle();
}

Task<> SparrowContents::CreateSparrow(int inSparrowId, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->CreateSparrowGO(inSparrowId, &m_view->SparrowParentGO(), linked.Token());
    // Subscribes anew for each sparrow, because each clone brings its own animator.
    answer(m_model->SparrowAnimator()->OnAnimationEventObservable(), [this](const std::string& tag) {
        if (tag == SparrowAnimator::ANIM_TAG_LAND)
            m_onHatchableJumpSubject.Send();
    });
    // Shown only once the clone exists.
    SetActive(true);
}

Task<> SparrowContents::CreateHatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->CreateHatchableEffectAnimator(&m_view->SparrowEffectParentGO(), linked.Token());
}

Task<> SparrowContents::PlayHatchable(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->SparrowAnimator()->BaseLayer().PlayTopHatch(linked.Token());
}

Task<> SparrowContents::PlayHatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_model->PlayHatchableEffect(linked.Token());
}

Task<> SparrowContents::PlayJump(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    SparrowAnimatorLayerBase& layer = m_model->SparrowAnimator()->BaseLayer();
    // PlayTopJump sets TopJump at once, so a second tap during the jump returns without pulling
    // the trigger again.
    if (layer.State() != SparrowAnimatorLayerBase::StateEnum::TopJump)
        co_await layer.PlayTopJump(linked.Token());
}

void SparrowContents::DestroySparrow()
{
    // Works with no sparrow or effect too, since the model skips what it does not hold.
    m_model->DestroySparrowGO();
    m_model->DestroyHatchableEffect();
    SetActive(false);
}

void SparrowContents::SetActive(bool inIsActive) { m_view->SetActive(inIsActive); }

void SparrowContents::playIdle()
{
    // onDisable may come before a sparrow is created or after it is destroyed.
    if (m_model->SparrowAnimator())
        m_model->SparrowAnimator()->BaseLayer().SetState(SparrowAnimatorLayerBase::StateEnum::TopIdle);
}

}
