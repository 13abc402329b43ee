/*
 * Derives one side of a rectangle from the other, or both from the room in the parent. The setters
 * ask for a new layout, which then calls FitSelf for one axis at a time.
 */
#include "Engine/UI/Layout/AspectRatioFitter.h"

#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(AspectRatioFitter, m_mode, m_ratio)

void AspectRatioFitter::SetMode(AspectMode inMode)
{
    m_mode = inMode;
    onLayoutChanged();
}

void AspectRatioFitter::SetRatio(float inWidthByHeight)
{
    m_ratio = inWidthByHeight;
    onLayoutChanged();
}

void AspectRatioFitter::FitSelf(Axis inAxis)
{
    // A ratio of 0 or below gives no usable size, so the rectangle stays as it is.
    if (m_ratio <= 0)
        return;
    RectTransform& rect = GetRectTransform();
    const Vec2 size = rect.Size();
    if (m_mode == AspectMode::FitInParent || m_mode == AspectMode::EnvelopeParent)
        fitToParent();
    else if (m_mode == AspectMode::WidthControlsHeight && inAxis == Axis::Vertical)
        rect.SetSize({size.x, size.x / m_ratio});
    else if (m_mode == AspectMode::HeightControlsWidth && inAxis == Axis::Horizontal)
        rect.SetSize({size.y * m_ratio, size.y});
}

void AspectRatioFitter::fitToParent()
{
    RectTransform& rect = GetRectTransform();
    const Transform* const parent = rect.Parent();
    if (!parent || !parent->AsRect())
        return;
    const Vec2 room = parent->AsRect()->Size();
    // Room of 200 by 100 at ratio 1: the full width would need a height of 200, so fitting goes by
    // the height and gives 100 by 100, while enveloping goes by the width and gives 200 by 200.
    const bool isWidthGiven = (room.x / m_ratio <= room.y) == (m_mode == AspectMode::FitInParent);
    const Vec2 size = isWidthGiven ? Vec2 {room.x, room.x / m_ratio} : Vec2 {room.y * m_ratio, room.y};
    // Hanging at the parent's corners, it hears when the parent changes.
    rect.SetAnchors(Vec2::ZERO, Vec2::ONE);
    rect.SetOffsets((room - size) / 2, (size - room) / 2);
}

}
