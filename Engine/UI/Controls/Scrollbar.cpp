#include "Engine/UI/Controls/Scrollbar.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"

namespace Engine {

VIEW(Scrollbar, m_value, m_handleSize, m_direction, m_handle)

void Scrollbar::onEnable()
{
    Selectable::onEnable();
    show();
}

void Scrollbar::SetHandle(Ref<RectTransform> inHandle) { m_handle = inHandle; }

void Scrollbar::SetHandleSize(float inSize)
{
    const float size = std::clamp(inSize, 0.f, 1.f);
    if (std::exchange(m_handleSize, size) != size)
        show();
}

void Scrollbar::set(float inValue, bool inIsTold)
{
    const float value = std::clamp(inValue, 0.f, 1.f);
    if (std::exchange(m_value, value) == value)
        return;
    show();
    if (inIsTold)
        m_changed.Send(m_value);
}

void Scrollbar::show()
{
    const float from = m_value * (1 - m_handleSize);
    SlideTrack::Place(*m_handle, m_direction, from, from + m_handleSize);
}

void Scrollbar::OnPointerDown(PointerEvent& inEvent)
{
    Selectable::OnPointerDown(inEvent);
    if (!IsInteractable())
        return;
    m_grip = SlideTrack::GripOn(*m_handle, inEvent);
    if (m_grip == Vec2::ZERO)
        followPointer(inEvent);
}

void Scrollbar::OnPotentialDrag(PointerEvent& inEvent) { inEvent.isWaitingForThreshold = false; }

void Scrollbar::OnDrag(PointerEvent& inEvent)
{
    if (IsActiveAndEnabled() && IsInteractable())
        followPointer(inEvent);
}

void Scrollbar::followPointer(const PointerEvent& inEvent)
{
    const Transform* const parent = m_handle->Parent();
    const RectTransform* const track = parent ? parent->AsRect() : nullptr;
    if (track)
        SetValue(
            SlideTrack::PartAt(*track, m_direction, Canvas::PointIn(*track, inEvent.position) - m_grip, m_handleSize));
}

}
