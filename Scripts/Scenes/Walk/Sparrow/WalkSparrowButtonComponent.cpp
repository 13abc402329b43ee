/*
 * Turns pointer events into begin, complete, cancel and click signals. In Press mode a finger
 * going down starts a timed coroutine, which Reset, a change of mode or the end of the component
 * cancels; a release only reports how far it came. In Click mode a tap sends the click, and
 * Inactive sends nothing.
 */
#include "Scripts/Scenes/Walk/Sparrow/WalkSparrowButtonComponent.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Graphic.h"

namespace Morvek {

VIEW(WalkSparrowButtonComponent)

void WalkSparrowButtonComponent::SetMode(SparrowButtonMode inMode)
{
    Reset();
    m_mode = inMode;
    Button& button = *GetComponent<Button>();
    button.SetInteractable(inMode != SparrowButtonMode::Inactive);
    if (Graphic* const target = button.Target())
        target->SetCatchingTouches(inMode != SparrowButtonMode::Inactive);
}

void WalkSparrowButtonComponent::Reset()
{
    Dispose();
    m_isPressDone = false;
    m_isPressing = false;
}

void WalkSparrowButtonComponent::Dispose()
{
    if (auto source = std::exchange(m_cancellationTokenSource, std::nullopt))
        source->Cancel();
}

void WalkSparrowButtonComponent::OnPointerDown(PointerEvent& inEvent)
{
    if (!inEvent.IsPrimary())
        return;
    m_isHeld = true;
    if (m_mode != SparrowButtonMode::Press)
        return;
    Reset();
    m_onLongPressCancelSubject.Send(false);
    m_cancellationTokenSource = CancellationSource {DestroyToken()};
    press(m_cancellationTokenSource->Token()).Forget();
}

void WalkSparrowButtonComponent::release(const PointerEvent& inEvent)
{
    // Up and exit both arrive here; clearing m_isHeld lets only the first of them count.
    if (!inEvent.IsPrimary() || !std::exchange(m_isHeld, false))
        return;
    // Lifted after 0.1 seconds this sends false, after 0.5 true, and after the full 1.2 nothing,
    // as long as no Reset came between.
    if (m_mode != SparrowButtonMode::Inactive && !m_isPressDone)
        m_onLongPressCancelSubject.Send(m_isPressing);
}

void WalkSparrowButtonComponent::OnPointerClick(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary() && m_mode == SparrowButtonMode::Click)
        m_onClickSubject.Send();
}

Task<> WalkSparrowButtonComponent::press(CancellationToken inToken)
{
    co_await Delay(BEGIN_PRESS, inToken);
    m_isPressing = true;
    m_onBeginPressSubject.Send();
    co_await Delay(DEFAULT_DURATION, inToken);
    m_isPressDone = true;
    m_onPressSubject.Send();
}

}
