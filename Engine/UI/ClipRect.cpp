/*
 * Pushes a clip before the children are drawn and pops it after them, and refuses touches outside
 * the same rectangle.
 */
#include "Engine/UI/ClipRect.h"

#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Drawing.h"

namespace Engine {

VIEW(ClipRect, m_padding)

Rect ClipRect::OpenRect() const { return GetRectTransform().GetRect().Inset(m_padding); }

void ClipRect::draw(Drawing& inDrawing)
{
    // The rectangle is in the object's own coordinates, so the transform has to be set before the
    // clip.
    inDrawing.painter.SetTransform(GetTransform().ToWorld());
    inDrawing.painter.PushClip(OpenRect());
}

void ClipRect::drawAfterChildren(Drawing& inDrawing) { inDrawing.painter.PopClip(); }
bool ClipRect::letsTouchThrough(Vec2 inPoint) const { return OpenRect().Contains(inPoint); }

}
