#pragma once

#include "Engine/Core/Math.h"
#include "Engine/UI/InterfacePart.h"

namespace Engine {

class Material;
class Painter;

// What is seen of an interface and touched in it: images and texts.
class Graphic : public InterfacePart {
    COMPONENT(Graphic, InterfacePart)
public:
    Color GetColor() const { return m_color; }
    void SetColor(Color inColor) { m_color = inColor; }
    float Alpha() const { return m_color.a; }
    void SetAlpha(float inAlpha) { m_color.a = inAlpha; }
    // A second colour, multiplied with the first: what controls show their state with.
    Color Tint() const { return m_tint; }
    void SetTint(Color inColor, float inSeconds = 0);

    // None: the plain one. Shared with all who have it; give it a copy to change it for this one alone.
    const Ref<Material>& GetMaterial() const { return m_material; }
    void SetMaterial(Ref<Material> inMaterial);

    bool IsCatchingTouches() const { return m_isCatchingTouches; }
    void SetCatchingTouches(bool inIsCatching) { m_isCatchingTouches = inIsCatching; }
    // How much less than its rectangle takes touches: left, bottom, right, top. Negative: more.
    void SetTouchPadding(Vec4 inPadding) { m_touchPadding = inPadding; }

    // Whether a touch there, in its rectangle's coordinates, meets it.
    virtual bool IsHit(Vec2 inPoint) const;

protected:
    friend class Mask;

    Graphic() = default;
    void draw(Drawing& inDrawing) override;
    // In its rectangle's coordinates.
    virtual void paint(Painter& inPainter, Color inColor) = 0;

    Color m_color;
    OptionalRef<Material> m_material;
    bool m_isCatchingTouches = true;
    Vec4 m_touchPadding;

private:
    void paintThrough(Drawing& inDrawing);
    Color fadedTint() const;

    Color m_tint;
    Color m_oldTint;
    double m_tintBegin = 0;
    float m_tintSeconds = 0;
    bool m_isMask = false; // the mask draws it
};

}
