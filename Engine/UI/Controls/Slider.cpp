#include "Engine/UI/Controls/Slider.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Engine {

VIEW(Slider, m_min, m_max, m_value, m_isWhole, m_direction, m_fillRect, m_handle, m_onChange)

void Slider::onEnable()
{
    Selectable::onEnable();
    set(m_value, false);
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

void Slider::SetWhole(bool inIsWhole)
{
    m_isWhole = inIsWhole;
    set(m_value, true);
}

float Slider::NormalizedValue() const
{
    return m_max > m_min ? std::clamp((m_value - m_min) / (m_max - m_min), 0.f, 1.f) : 0;
}

void Slider::SetNormalizedValue(float inPart) { SetValue(Lerp(m_min, m_max, inPart)); }

void Slider::set(float inValue, bool inIsTold)
{
    const float value = std::clamp(m_isWhole ? std::round(inValue) : inValue, m_min, std::max(m_min, m_max));
    if (value == m_value)
        return;
    m_value = value;
    show();
    if (!inIsTold)
        return;
    m_changed.Send(m_value);
    for (const MethodCall& call : std::vector(m_onChange))
        call();
}

void Slider::show()
{
    const float part = NormalizedValue();
    if (m_fillRect) {
        auto* const image = m_fillRect->GetComponent<Image>();
        if (image && image->Type() == ImageType::Filled)
            image->SetFill(part);
        else
            SlideTrack::Place(*m_fillRect, m_direction, 0, part);
    }
    if (m_handle)
        SlideTrack::Place(*m_handle, m_direction, part, part);
}

void Slider::OnPointerDown(PointerEvent& inEvent)
{
    Selectable::OnPointerDown(inEvent);
    if (!IsInteractable())
        return;
    m_grip = m_handle ? SlideTrack::GripOn(*m_handle, inEvent) : Vec2();
    if (m_grip == Vec2::ZERO)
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
    const Ref<RectTransform>& part = m_handle ? m_handle : m_fillRect;
    const Transform* const parent = part ? part->Parent() : &GetTransform();
    const RectTransform* const track = parent ? parent->AsRect() : nullptr;
    if (!track)
        return;
    const Vec2 point = Canvas::PointIn(*track, inEvent.position) - m_grip;
    SetNormalizedValue(SlideTrack::PartAt(*track, m_direction, point));
}

}
