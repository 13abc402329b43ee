/*
 * Answers layouts with the numbers set on it, and tells the object and its parent when they
 * change.
 */
#include "Engine/UI/Layout/LayoutElement.h"

#include "Engine/Scenes/GameObject.h"

namespace Engine {

VIEW(LayoutElement, m_isIgnored, m_least, m_preferred, m_flexible)

void LayoutElement::SetPreferred(Vec2 inSize)
{
    m_preferred = inSize;
    requestChanged();
}

void LayoutElement::SetFlexible(Vec2 inShare)
{
    m_flexible = inShare;
    requestChanged();
}

SizeRequest LayoutElement::RequestAlong(Axis inAxis)
{
    if (inAxis == Axis::Horizontal)
        return {m_least.x, m_preferred.x, m_flexible.x};
    return {m_least.y, m_preferred.y, m_flexible.y};
}

// The flag counts even on a disabled component, unlike the sizes, which RequestOf takes from
// active and enabled parts.
bool LayoutElement::IsIgnored(const GameObject& inObject)
{
    return std::ranges::any_of(inObject.Components(), [](const Component* component) {
        return component->GetType().Is(StaticType()) && static_cast<const LayoutElement*>(component)->m_isIgnored;
    });
}

}
