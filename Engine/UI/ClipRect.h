#pragma once

#include "Engine/Core/Math.h"
#include "Engine/UI/InterfacePart.h"

namespace Engine {

// Shows the object's children only within its rectangle. Costs less than a mask.
class ClipRect final : public InterfacePart {
    COMPONENT(ClipRect, InterfacePart)
public:
    // How much less than the rectangle is shown: left, bottom, right, top. Negative: more.
    void SetPadding(Vec4 inPadding) { m_padding = inPadding; }
    Rect OpenRect() const; // what is shown, in the rectangle's coordinates

private:
    void draw(Drawing& inDrawing) override;
    void drawAfterChildren(Drawing& inDrawing) override;
    bool letsTouchThrough(Vec2 inPoint) const override;

    Vec4 m_padding;
};

}
