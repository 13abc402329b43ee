#pragma once

#include "Engine/Scenes/Component.h"

namespace Engine {

class RectTransform;

// Where an object stands, relative to its parent. What follows from that is worked out when somebody asks, and kept
// until something above changes; changing what nobody has asked for costs nothing.
class Transform : public Component {
    COMPONENT(Transform, Component)
public:
    Vec3 LocalPosition() const { return placeInParent(); }
    void SetLocalPosition(Vec3 inPosition);
    Quaternion LocalRotation() const { return Quaternion::Euler(m_rotation); }
    Vec3 LocalAngles() const { return m_rotation; } // degrees
    void SetLocalAngles(Vec3 inDegrees);
    void SetLocalRotation(Quaternion inRotation) { SetLocalAngles(inRotation.EulerAngles()); }
    Vec3 LocalScale() const { return m_scale; }
    void SetLocalScale(Vec3 inScale);

    Vec3 Position() const { return ToWorld().Point({}); }
    void SetPosition(Vec3 inPosition);
    const Matrix& ToWorld() const;
    Vec3 PointToWorld(Vec3 inPoint) const { return ToWorld().Point(inPoint); }
    Vec3 PointFromWorld(Vec3 inPoint) const { return ToWorld().Inverse().Point(inPoint); }

    Transform* Parent() const;
    virtual RectTransform* AsRect() { return nullptr; }
    const RectTransform* AsRect() const { return const_cast<Transform*>(this)->AsRect(); }

    // Called by the game object.
    virtual void OnParentChanged() { moved(); }

protected:
    // Its place in the world must be worked out anew, and that of all below. Where that is unknown already, nothing
    // below is known either.
    void moved();
    virtual void parentResized() { }
    // The position that the matrix uses; an interface rectangle works it out from its anchors.
    virtual Vec3 placeInParent() const { return m_position; }
    virtual void setPlaceInParent(Vec3 inPlace) { m_position = inPlace; }

    Vec3 m_position;

private:
    friend class RectTransform;

    Vec3 m_rotation;
    Vec3 m_scale = Vec3::ONE;
    mutable Matrix m_toWorld;
    mutable bool m_isWorldKnown = false;
};

// A rectangle of the interface. Its corners hang at two anchors in the parent's rectangle (0 to 1 of its size);
// `AnchoredPosition` is where the pivot stands from there, `SizeDelta` by how much it is larger than its anchors.
class RectTransform : public Transform {
    COMPONENT(RectTransform, Transform)
public:
    Vec2 AnchorMin() const { return m_anchorMin; }
    Vec2 AnchorMax() const { return m_anchorMax; }
    void SetAnchors(Vec2 inMin, Vec2 inMax);
    Vec2 Pivot() const { return m_pivot; }
    void SetPivot(Vec2 inPivot);
    Vec2 AnchoredPosition() const { return m_position.XY(); }
    void SetAnchoredPosition(Vec2 inPosition);
    Vec2 SizeDelta() const { return m_sizeDelta; }
    void SetSizeDelta(Vec2 inSize);

    // In its own coordinates: the pivot is at 0.
    const Rect& GetRect() const;
    Vec2 Size() const { return GetRect().Size(); }
    // Sets the size whatever the anchors are.
    void SetSize(Vec2 inSize);
    // Distances of the edges from the anchors: left, bottom; right, top count inwards as negative.
    Vec2 OffsetMin() const { return AnchoredPosition() - m_sizeDelta * m_pivot; }
    Vec2 OffsetMax() const { return AnchoredPosition() + m_sizeDelta * (Vec2::ONE - m_pivot); }
    void SetOffsets(Vec2 inMin, Vec2 inMax);
    // Hangs at the parent's four corners, without a gap.
    void Fill();
    // Lower left, upper left, upper right, lower right.
    std::array<Vec3, 4> WorldCorners() const;

    using Transform::AsRect;
    RectTransform* AsRect() override { return this; }
    void OnParentChanged() override;

protected:
    void parentResized() override;
    Vec3 placeInParent() const override;
    void setPlaceInParent(Vec3 inPlace) override;

private:
    Rect parentRect() const;
    Vec2 anchorPoint() const;
    bool isStretched() const { return m_anchorMin != m_anchorMax; }
    // Its size follows from other values now. Tells those who arrange it or what is in it.
    void resized();
    void forgetRect();

    Vec2 m_anchorMin = Vec2::HALF;
    Vec2 m_anchorMax = Vec2::HALF;
    Vec2 m_pivot = Vec2::HALF;
    Vec2 m_sizeDelta {100, 100};
    mutable Rect m_rect;
    mutable bool m_isRectKnown = false;
};

}
