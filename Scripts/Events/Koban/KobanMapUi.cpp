/*
 * Shows the campaign mark when the event's settings call for it, and fades the whole display in
 * and out through its animator.
 */
#include "Scripts/Events/Koban/KobanMapUi.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Events/Koban/KobanData.h"

namespace Morvek {

VIEW(KobanMapUi, m_kobanIncreaseGO, m_visibleAnimator)

void KobanMapUi::Initialize() { m_kobanIncreaseGO->SetActive(KobanData::IsCampaign()); }

Task<> KobanMapUi::ShowUI(CancellationToken inToken)
{
    // Either the caller or the end of this component can cancel the animation. The source is a
    // local of the coroutine, so it lasts until the await is over.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_visibleAnimator->Show(linked.Token());
}

Task<> KobanMapUi::HideUI(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_visibleAnimator->Hide(linked.Token());
}

}
