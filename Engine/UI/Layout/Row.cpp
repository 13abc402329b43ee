/*
 * Lays children out one after another along m_axis and aligns each by itself across it. Requests
 * add up along the line, while across it the largest counts; placing then divides the actual size
 * by the same figures. Both go through requestOf, which settles whether a child's size comes from
 * what it asks for or from its own rectangle.
 */
#include "Engine/UI/Layout/Row.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(Line, m_gap, m_isReversed, m_controlsWidth, m_controlsHeight, m_expandsWidth, m_expandsHeight)
VIEW(Row)
VIEW(Column)

void Line::SetControl(bool inOfWidth, bool inOfHeight)
{
    change(m_controlsWidth, inOfWidth);
    change(m_controlsHeight, inOfHeight);
}

void Line::SetExpansion(bool inOfWidth, bool inOfHeight)
{
    change(m_expandsWidth, inOfWidth);
    change(m_expandsHeight, inOfHeight);
}

SizeRequest Line::requestOf(RectTransform& inChild, Axis inAxis) const
{
    SizeRequest request {0, 0, 0};
    if (isControlled(inAxis)) {
        request = Layout::RequestOf(inChild.GetGameObject(), inAxis);
    } else {
        // The child keeps its own size here, so its fitters must run first, or the size read below
        // could be out of date.
        for (Component* component : inChild.GetGameObject().Components()) {
            if (component->IsActiveAndEnabled() && component->GetType().Is(LayoutController::StaticType()))
                static_cast<LayoutController*>(component)->FitSelf(inAxis);
        }
        request.least = request.preferred = inAxis == Axis::Horizontal ? inChild.Size().x : inChild.Size().y;
    }
    // A child that asks for no share gets one of 1, so that it takes part in dividing spare room.
    if (isExpanded(inAxis))
        request.flexible = std::max(request.flexible, 1.f);
    return request;
}

SizeRequest Line::requestOfChildren(Axis inAxis)
{
    SizeRequest total {0, 0, 0};
    const std::vector<RectTransform*> children = arrangedChildren();
    for (RectTransform* child : children) {
        const SizeRequest request = requestOf(*child, inAxis);
        if (inAxis == m_axis) {
            total.least += request.least;
            total.preferred += request.preferred;
            total.flexible += request.flexible;
        } else {
            total.least = std::max(total.least, request.least);
            total.preferred = std::max(total.preferred, request.preferred);
            total.flexible = std::max(total.flexible, request.flexible);
        }
    }
    // 4 children with a gap of 10 have 3 gaps between them, 30 in all.
    const float gaps = inAxis == m_axis && !children.empty() ? m_gap * float(children.size() - 1) : 0;
    total.least += paddingAlong(inAxis) + gaps;
    total.preferred += paddingAlong(inAxis) + gaps;
    return total;
}

void Line::arrangeChildren(Axis inAxis)
{
    std::vector<RectTransform*> children = arrangedChildren();
    if (m_isReversed)
        std::ranges::reverse(children);
    if (inAxis == m_axis)
        placeInTurn(children, inAxis);
    else
        placeSideBySide(children, inAxis);
}

void Line::placeInTurn(const std::vector<RectTransform*>& inChildren, Axis inAxis)
{
    const SizeRequest total = RequestAlong(inAxis);
    const float size = sizeAlong(inAxis);
    const float room = size - total.preferred;
    // Too little room takes from what lies between the least and the preferred sizes, too much goes to the shares.
    const float squeeze = total.preferred > total.least
        ? std::clamp((size - total.least) / (total.preferred - total.least), 0.f, 1.f)
        : 1;
    // At size 300 with totals of 200 and 400, squeeze is 0.5, and a child with 60 and 100 gets 80.
    // At size 500 with shares of 2 in all, share is 50, and a child with 1 gets 50 more.
    const float share = room > 0 && total.flexible > 0 ? room / total.flexible : 0;
    // The totals include the padding, which startAlong takes off by itself. Where shares use up
    // the spare room, the alignment moves nothing.
    float place = startAlong(
        inAxis, std::lerp(total.least, total.preferred, squeeze) + total.flexible * share - paddingAlong(inAxis));
    for (RectTransform* child : inChildren) {
        const SizeRequest request = requestOf(*child, inAxis);
        const float slot = Lerp(request.least, request.preferred, squeeze) + request.flexible * share;
        // A child that keeps its size is aligned within its slot: 100 in a slot of 150, centred,
        // begins 25 further on.
        if (isControlled(inAxis))
            Line::place(*child, inAxis, place, slot);
        else
            Line::place(*child, inAxis, place + (slot - request.preferred) * alignmentAlong(inAxis), request.preferred);
        place += slot + m_gap;
    }
}

void Line::placeSideBySide(const std::vector<RectTransform*>& inChildren, Axis inAxis)
{
    const float room = sizeAlong(inAxis) - paddingAlong(inAxis);
    for (RectTransform* child : inChildren) {
        const SizeRequest request = requestOf(*child, inAxis);
        float size = request.preferred;
        // With room 200, least 50 and preferred 120 the child gets 120, or with a share the whole
        // 200. In room 30 it still gets 50 and sticks out. The inner max keeps the upper bound
        // from falling below the lower one, which std::clamp requires.
        if (isControlled(inAxis))
            size = std::clamp(room, request.least,
                              std::max(request.least, request.flexible > 0 ? room : request.preferred));
        place(*child, inAxis, startAlong(inAxis, size), size);
    }
}

}
