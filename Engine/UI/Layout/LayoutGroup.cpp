/*
 * Remembers what the children ask for, picks the children that count, and turns places measured
 * from the left and top into positions of their rectangles. A subclass adds up the requests in
 * requestOfChildren and places the children in arrangeChildren. The remembered requests hold until
 * onLayoutChanged has them forgotten.
 */
#include "Engine/UI/Layout/LayoutGroup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Layout/LayoutElement.h"

namespace Engine {

VIEW(LayoutGroup, m_padding, m_align)

SizeRequest LayoutGroup::RequestAlong(Axis inAxis)
{
    std::optional<SizeRequest>& request = m_requests[size_t(inAxis)];
    if (!request)
        request = requestOfChildren(inAxis);
    return *request;
}

bool LayoutGroup::forgetRequests()
{
    const bool wasAsked = m_requests[0] || m_requests[1];
    m_requests = {};
    return wasAsked;
}

std::vector<RectTransform*> LayoutGroup::arrangedChildren() const
{
    std::vector<RectTransform*> children;
    for (const GameObject* child : GetGameObject().Children()) {
        RectTransform* const rect = child->GetTransform().AsRect();
        if (rect && child->IsActiveSelf() && !LayoutElement::IsIgnored(*child))
            children.push_back(rect);
    }
    return children;
}

float LayoutGroup::sizeAlong(Axis inAxis) const
{
    const Vec2 size = GetRectTransform().Size();
    return inAxis == Axis::Horizontal ? size.x : size.y;
}

float LayoutGroup::paddingAlong(Axis inAxis) const
{
    return inAxis == Axis::Horizontal ? m_padding.x + m_padding.y : m_padding.z + m_padding.w;
}

float LayoutGroup::alignmentAlong(Axis inAxis) const
{
    // The values of Align run in rows of three: MiddleRight is 5, so 5 % 3 = 2 gives 1 across, and
    // 5 / 3 = 1 gives 0.5 down.
    return float(inAxis == Axis::Horizontal ? int(m_align) % 3 : int(m_align) / 3) / 2;
}

float LayoutGroup::startAlong(Axis inAxis, float inContentSize) const
{
    // Content larger than the room makes this negative, and centred content then sticks out
    // equally on both sides.
    const float spare = sizeAlong(inAxis) - paddingAlong(inAxis) - inContentSize;
    return (inAxis == Axis::Horizontal ? m_padding.x : m_padding.z) + spare * alignmentAlong(inAxis);
}

void LayoutGroup::place(RectTransform& inChild, Axis inAxis, float inPlace, float inSize)
{
    Vec2 size = inChild.Size();
    (inAxis == Axis::Horizontal ? size.x : size.y) = inSize;
    // With both anchors in the upper left corner the size delta is the whole size. There y grows
    // upwards: place 10, size 40 and pivot 0.5 give -10 - 20 = -30.
    inChild.SetAnchors({0, 1}, {0, 1});
    inChild.SetSizeDelta(size);
    Vec2 position = inChild.AnchoredPosition();
    if (inAxis == Axis::Horizontal)
        position.x = inPlace + inSize * inChild.Pivot().x;
    else
        position.y = -inPlace - inSize * (1 - inChild.Pivot().y);
    inChild.SetAnchoredPosition(position);
}

}
