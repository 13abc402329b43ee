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

void Transform::changed() { GetGameObject().SendTransformChanged(); }

Vec3 Transform::LocalPosition() const { return placeInParent(); }

void Transform::SetLocalPosition(Vec3 inPosition)
{
    setPlaceInParent(inPosition);
    changed();
}

void Transform::SetLocalAngles(Vec3 inDegrees)
{
    m_rotation = inDegrees;
    changed();
}

void Transform::SetLocalScale(Vec3 inScale)
{
    m_scale = inScale;
    changed();
}

void Transform::SetPosition(Vec3 inPosition)
{
    const Transform* const parent = Parent();
    SetLocalPosition(parent ? parent->PointFromWorld(inPosition) : inPosition);
}

const Matrix& Transform::ToWorld() const
{
    if (m_isWorldKnown)
        return m_toWorld;
    const Transform* const parent = Parent();
    const Matrix own = Matrix::Placed(placeInParent(), LocalRotation(), m_scale);
    m_toWorld = parent ? parent->ToWorld() * own : own;
    m_isWorldKnown = true;
    return m_toWorld;
}

Rect RectTransform::parentRect() const
{
    const auto* const parent = dynamic_cast<const RectTransform*>(Parent());
    return parent ? parent->GetRect() : Rect();
}

Vec2 RectTransform::anchorPoint() const
{
    const Rect around = parentRect();
    return around.Min() + around.Size() * (m_anchorMin + (m_anchorMax - m_anchorMin) * m_pivot);
}

Vec3 RectTransform::placeInParent() const
{
    const Vec2 place = anchorPoint() + AnchoredPosition();
    return {place.x, place.y, m_position.z};
}

void RectTransform::setPlaceInParent(Vec3 inPlace)
{
    const Vec2 position = inPlace.XY() - anchorPoint();
    m_position = {position.x, position.y, inPlace.z};
}

Rect RectTransform::GetRect() const
{
    Vec2 size = m_sizeDelta;
    if (m_anchorMin != m_anchorMax)
        size += parentRect().Size() * (m_anchorMax - m_anchorMin);
    return {-size.x * m_pivot.x, -size.y * m_pivot.y, size.x, size.y};
}

void RectTransform::SetAnchors(Vec2 inMin, Vec2 inMax)
{
    m_anchorMin = inMin;
    m_anchorMax = inMax;
    changed();
}

void RectTransform::SetPivot(Vec2 inPivot)
{
    m_pivot = inPivot;
    changed();
}

void RectTransform::SetAnchoredPosition(Vec2 inPosition)
{
    if (inPosition == AnchoredPosition())
        return;
    m_position = {inPosition.x, inPosition.y, m_position.z};
    changed();
}

void RectTransform::SetSizeDelta(Vec2 inSize)
{
    if (inSize == m_sizeDelta)
        return;
    m_sizeDelta = inSize;
    changed();
}

void RectTransform::SetSize(Vec2 inSize) { SetSizeDelta(inSize - parentRect().Size() * (m_anchorMax - m_anchorMin)); }

void RectTransform::SetOffsets(Vec2 inMin, Vec2 inMax)
{
    m_sizeDelta = inMax - inMin;
    const Vec2 position = inMin + m_sizeDelta * m_pivot;
    m_position = {position.x, position.y, m_position.z};
    changed();
}

std::array<Vec3, 4> RectTransform::WorldCorners() const
{
    const Rect rect = GetRect();
    const Matrix& toWorld = ToWorld();
    return {toWorld.Point({rect.x, rect.y}), toWorld.Point({rect.x, rect.Max().y}), toWorld.Point(rect.Max()),
            toWorld.Point({rect.Max().x, rect.y})};
}

}
