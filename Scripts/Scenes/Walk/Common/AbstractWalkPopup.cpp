/*
 * Runs the coming and going of a walk popup. Opening activates the object, awaits onOpening and
 * then sends the opened event; closing awaits onClosing, deactivates the object, calls onClosed
 * and sends the closed event that waiting callers listen for. The animator popup fills both hooks
 * with its show and hide animations.
 */
#include "Scripts/Scenes/Walk/Common/AbstractWalkPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(AbstractWalkPopup)
VIEW(AbstractWalkAnimatorPopup, m_visibleAnimator, m_backgroundButton)

CancellationSource AbstractWalkPopup::getLinkedTokenSource(const CancellationToken& inToken) const
{
    return CancellationSource {inToken, DestroyToken()};
}

Task<> AbstractWalkPopup::OnCloseAsync(CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    co_await m_closedSubject.Next(linked.Token());
}

Task<> AbstractWalkPopup::UntilClosed(Task<> inOpening, CancellationToken inToken)
{
    // The wait for the closing is set up before the opening is awaited. In the other order, a
    // popup that closes during its opening would send its event unheard, and the caller would wait
    // on.
    const Task<> closed = OnCloseAsync(std::move(inToken));
    co_await inOpening;
    co_await closed;
}

Task<> AbstractWalkPopup::open(CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const InputLock lock;
    GetGameObject().SetActive(true);
    co_await onOpening(linked.Token());
    m_openedSubject.Send();
}

Task<> AbstractWalkPopup::close(CancellationToken inToken)
{
    const InputLock lock;
    co_await onClosing(inToken);
    GetGameObject().SetActive(false);
    onClosed();
    m_closedSubject.Send();
}

Task<> AbstractWalkAnimatorPopup::onOpening(CancellationToken inToken) { return m_visibleAnimator->Show(inToken); }

Task<> AbstractWalkAnimatorPopup::onClosing(CancellationToken inToken)
{
    leaveDarkBehind();
    return m_visibleAnimator->Hide(inToken);
}

// It lights up slowly at first: another popup may follow this one.
void AbstractWalkAnimatorPopup::leaveDarkBehind() const
{
    constexpr float LIGHTING_TIME = 0.35f;
    if (!m_backgroundButton)
        return; // it is lighting up already
    const Ref<GameObject> dark = &m_backgroundButton->GetGameObject();
    // Moved out to the popup's parent, since close() deactivates the popup and would hide the dark
    // with it.
    dark->SetParent(GetGameObject().Parent());
    dark->SetSiblingIndex(GetGameObject().SiblingIndex());
    Image& look = *dark->GetComponent<Image>();
    look.SetCatchingTouches(false);
    // InQuad squares the elapsed share: halfway, at 0.175 s, only a quarter of the fade is done.
    Tweens::Fade(look, 0, LIGHTING_TIME)->SetEase(Ease::InQuad)->OnKill([dark] { Destroy(dark); });
}

}
