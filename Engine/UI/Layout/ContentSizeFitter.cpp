/*
 * Gives an object the least or preferred size that its own components ask for, one axis per call.
 */
#include "Engine/UI/Layout/ContentSizeFitter.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(ContentSizeFitter, m_width, m_height)

void ContentSizeFitter::SetFit(Fit inWidth, Fit inHeight)
{
    m_width = inWidth;
    m_height = inHeight;
    onLayoutChanged();
}

void ContentSizeFitter::FitSelf(Axis inAxis)
{
    const Fit fit = inAxis == Axis::Horizontal ? m_width : m_height;
    if (fit == Fit::None)
        return;
    const SizeRequest request = Layout::RequestOf(GetGameObject(), inAxis);
    // The other side goes back unchanged, so that fitting the height doesn't undo the width.
    Vec2 size = GetRectTransform().Size();
    (inAxis == Axis::Horizontal ? size.x : size.y) = fit == Fit::Least ? request.least : request.preferred;
    GetRectTransform().SetSize(size);
}

}
