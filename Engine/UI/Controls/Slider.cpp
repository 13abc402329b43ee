/*
 * Keeps a number within a range, and the handle and gauge in step with it. Values pass through
 * set, which rounds, clamps, shows and then tells listeners; a new range calls show as well,
 * because the handle can move while the value stays. The other way round, followPointer turns a
 * pointer's place on the track into a value. m_handle has to be set by then, as show and
 * followPointer use it directly.
 */
#include "Engine/UI/Controls/Slider.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Engine {

VIEW(Slider, m_min, m_max, m_value, m_isWhole, m_direction, m_gauge, m_handle, m_onChange)

void Slider::onEnable()
{
    Selectable::onEnable();
    set(m_value, false);
    // set shows only a changed value, so a stored one that is already in range still needs this.
    show();
}

void Slider::SetHandle(Ref<RectTransform> inHandle)
{
    m_handle = inHandle;
    show();
}

void Slider::SetRange(float inMin, float inMax)
{
    m_min = inMin;
    m_max = inMax;
    set(m_value, true);
    show();
}

void Slider::SetWithoutNotify(float inMin, float inMax, float inValue)
{
    m_min = inMin;
    m_max = inMax;
    set(inValue, false);
    show();
}

void Slider::SetWhole(bool inIsWhole)
{
    m_isWhole = inIsWhole;
    set(m_value, true);
}

void Slider::set(float inValue, bool inIsTold)
{
    // The upper bound is never below the lower one, as clamp requires: a range of 5 to 2 holds
    // just 5.
    const float value = std::clamp(m_isWhole ? std::round(inValue) : inValue, m_min, std::max(m_min, m_max));
    if (std::exchange(m_value, value) == value)
        return;
    show();
    if (!inIsTold)
        return;
    m_changed.Send(m_value);
    // Runs over a copy, so that a called method may change the list.
    for (const MethodCall& call : std::vector(m_onChange))
        call();
}

bool Slider::isReversed() const
{
    return m_direction == SlideDirection::RightToLeft || m_direction == SlideDirection::TopToBottom;
}

void Slider::show()
{
    const float part = m_max > m_min ? (m_value - m_min) / (m_max - m_min) : 0;
    if (m_gauge)
        m_gauge->SetFill(part);
    // The handle's start moves only over what its length leaves free: with size 0.2 and part 0.5
    // it reaches from 0.4 to 0.6. With size 0 both anchors meet at the part.
    const float from = (isReversed() ? 1 - part : part) * (1 - handleSize());
    const float to = from + handleSize();
    const Vec2 min = m_handle->AnchorMin(), max = m_handle->AnchorMax();
    if (isVertical())
        m_handle->SetAnchors({min.x, from}, {max.x, to});
    else
        m_handle->SetAnchors({from, min.y}, {to, max.y});
}

// Which may take touches beyond its edges.
bool Slider::isOnHandle(const PointerEvent& inEvent) const
{
    return inEvent.under && inEvent.under->IsWithin(m_handle->GetGameObject());
}

void Slider::OnPointerDown(PointerEvent& inEvent)
{
    Selectable::OnPointerDown(inEvent);
    if (!IsInteractable())
        return;
    const bool isHeld = isOnHandle(inEvent);
    // Remembers where the handle is held, so that it doesn't jump to centre itself under the
    // finger. A press beside it has no grip and moves the handle there at once.
    m_grip = isHeld ? Canvas::PointIn(*m_handle, inEvent.position) - m_handle->GetRect().Centre() : Vec2();
    if (!isHeld)
        followPointer(inEvent);
}

void Slider::OnPotentialDrag(PointerEvent& inEvent) { inEvent.isWaitingForThreshold = false; }

void Slider::OnDrag(PointerEvent& inEvent)
{
    if (IsActiveAndEnabled() && IsInteractable())
        followPointer(inEvent);
}

void Slider::followPointer(const PointerEvent& inEvent)
{
    const RectTransform& track = *m_handle->Parent()->AsRect();
    const float way = (isVertical() ? track.Size().y : track.Size().x) * (1 - handleSize());
    if (way <= 0)
        return; // the handle fills it
    // Measured from the track's centre, hence the 0.5 below: with a way of 80, a point 20 past the
    // centre gives 20 / 80 + 0.5 = 0.75.
    const Vec2 fromCentre = Canvas::PointIn(track, inEvent.position) - m_grip - track.GetRect().Centre();
    const float part = std::clamp((isVertical() ? fromCentre.y : fromCentre.x) / way + 0.5f, 0.f, 1.f);
    SetValue(Lerp(m_min, m_max, isReversed() ? 1 - part : part));
}

}
