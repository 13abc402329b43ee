/*
 * Works out world matrices and interface rectangles on demand and keeps them until a change drops
 * them. Setters write the local values and then call moved or resized, which carry the loss down
 * the tree; ToWorld and GetRect fill the gaps again, asking the parent first. So a known matrix
 * has known ones above it, and the walk down may stop at the first unknown one. A setter that
 * skips these calls leaves stale values below.
 */
#include "Engine/Scenes/Transform.h"

#include "Engine/Scenes/GameObject.h"

namespace Engine {

VIEW(Transform, m_position, m_rotation, m_scale)
VIEW(RectTransform, m_anchorMin, m_anchorMax, m_pivot, m_sizeDelta)

Transform* Transform::Parent() const
{
    GameObject* const parent = GetGameObject().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

void Transform::moved()
{
    if (!std::exchange(m_isWorldKnown, false))
        return;
    for (GameObject* child : GetGameObject().Children())
        child->GetTransform().moved();
}

void Transform::SetLocalPosition(Vec3 inPosition)
{
    setPlaceInParent(inPosition);
    moved();
}

void Transform::SetLocalAngles(Vec3 inDegrees)
{
    m_rotation = inDegrees;
    moved();
}

void Transform::SetLocalScale(Vec3 inScale)
{
    m_scale = inScale;
    moved();
}

void Transform::SetPosition(Vec3 inPosition)
{
    const Transform* const parent = Parent();
    // The parent's inverse matrix turns the world position into a local one; a root's local
    // position is its world position already.
    SetLocalPosition(parent ? parent->PointFromWorld(inPosition) : inPosition);
}

const Matrix& Transform::ToWorld() const
{
    if (m_isWorldKnown)
        return m_toWorld;
    const Transform* const parent = Parent();
    const Quaternion rotation = m_rotation == Vec3::ZERO ? Quaternion() : LocalRotation();
    const Matrix own = Matrix::Placed(placeInParent(), rotation, m_scale);
    // The parent's matrix stands on the left, so a point goes through this object's own placement
    // first.
    m_toWorld = parent ? parent->ToWorld() * own : own;
    m_isWorldKnown = true;
    return m_toWorld;
}

Rect RectTransform::parentRect() const
{
    const Transform* const parent = Parent();
    const RectTransform* const rect = parent ? parent->AsRect() : nullptr;
    return rect ? rect->GetRect() : Rect();
}

Vec2 RectTransform::anchorPoint() const
{
    const Rect around = parentRect();
    // The pivot picks a spot between the two anchors. Parent from -50 to 50, anchors 0.2 and 0.6,
    // pivot 0.5: -50 + 100 * 0.4 = -10.
    return around.Min() + around.Size() * (m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot);
}

Vec3 RectTransform::placeInParent() const
{
    const Vec2 place = anchorPoint() + AnchoredPosition();
    return {place.x, place.y, m_position.z};
}

void RectTransform::setPlaceInParent(Vec3 inPlace)
{
    // The reverse of placeInParent: without the subtraction LocalPosition would not give back what
    // was set.
    const Vec2 position = inPlace.XY() - anchorPoint();
    m_position = {position.x, position.y, inPlace.z};
}

const Rect& RectTransform::GetRect() const
{
    if (!m_isRectKnown) {
        Vec2 size = m_sizeDelta;
        // Parent 100 wide, anchors 0 and 1, size delta -20: the width is 80. With pivot 0.25 its
        // left edge is then at -20.
        if (isStretched())
            size += parentRect().Size() * (m_anchorMax - m_anchorMin);
        m_rect = {-size.x * m_pivot.x, -size.y * m_pivot.y, size.x, size.y};
        m_isRectKnown = true;
    }
    return m_rect;
}

void RectTransform::forgetRect()
{
    // While the rectangle is unknown, no child has worked out anything from it, so there is
    // nothing to pass on.
    if (!std::exchange(m_isRectKnown, false))
        return;
    for (GameObject* child : GetGameObject().Children())
        child->GetTransform().parentResized();
    GetGameObject().SendLayoutChanged();
}

void RectTransform::parentResized()
{
    // Needed without stretching too, since the anchor point shifts with the parent's size.
    moved();
    if (isStretched())
        forgetRect();
}

void RectTransform::resized()
{
    moved();
    forgetRect();
    // Outside forgetRect, so the parent hears of it even when the rectangle was unknown and
    // forgetRect stopped early.
    if (GameObject* const parent = GetGameObject().Parent())
        parent->SendLayoutChanged();
}

void RectTransform::OnParentChanged() { parentResized(); }

void RectTransform::SetAnchors(Vec2 inMin, Vec2 inMax)
{
    if (inMin == m_anchorMin && inMax == m_anchorMax)
        return;
    m_anchorMin = inMin;
    m_anchorMax = inMax;
    resized();
}

void RectTransform::SetPivot(Vec2 inPivot)
{
    if (inPivot == m_pivot)
        return;
    m_pivot = inPivot;
    resized();
}

void RectTransform::SetAnchoredPosition(Vec2 inPosition)
{
    if (inPosition == AnchoredPosition())
        return;
    m_position = {inPosition.x, inPosition.y, m_position.z};
    // The rectangle is measured from the pivot, so moving it changes no size and no layout needs
    // to hear of it.
    moved();
}

void RectTransform::SetSizeDelta(Vec2 inSize)
{
    if (inSize == m_sizeDelta)
        return;
    m_sizeDelta = inSize;
    resized();
}

// Solves GetRect's sum for the size delta: 80 wanted in a parent of 100 with anchors 0 and 1 gives
// -20.
void RectTransform::SetSize(Vec2 inSize) { SetSizeDelta(inSize - parentRect().Size() * (m_anchorMax - m_anchorMin)); }

void RectTransform::SetOffsets(Vec2 inMin, Vec2 inMax)
{
    SetSizeDelta(inMax - inMin);
    // Relies on the size delta just set. Offsets 10 and -10 give a delta of -20, and with pivot
    // 0.5 a position of 10 - 10 = 0.
    SetAnchoredPosition(inMin + m_sizeDelta * m_pivot);
}

void RectTransform::Fill()
{
    SetAnchors(Vec2::ZERO, Vec2::ONE);
    SetOffsets(Vec2::ZERO, Vec2::ZERO);
}

std::array<Vec3, 4> RectTransform::WorldCorners() const
{
    const Rect& rect = GetRect();
    const Matrix& toWorld = ToWorld();
    return {toWorld.Point({rect.x, rect.y}), toWorld.Point({rect.x, rect.Max().y}), toWorld.Point(rect.Max()),
            toWorld.Point({rect.Max().x, rect.y})};
}

}
