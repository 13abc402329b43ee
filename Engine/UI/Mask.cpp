/*
 * Wraps the children's drawing in a mask shaped by the graphic on the same object: draw opens it,
 * drawAfterChildren pops it. The graphic carries a flag for as long as this component is enabled.
 */
#include "Engine/UI/Mask.h"

#include "Engine/Graphics/Painter.h"
#include "Engine/UI/Drawing.h"
#include "Engine/UI/Graphic.h"

namespace Engine {

VIEW(Mask, m_showsGraphic)

void Mask::onEnable()
{
    m_graphic = GetComponent<Graphic>();
    if (m_graphic)
        m_graphic->m_isMask = true;
}

void Mask::onDisable()
{
    if (m_graphic)
        m_graphic->m_isMask = false;
}

void Mask::draw(Drawing& inDrawing)
{
    m_isOpen = m_graphic && m_graphic->IsActiveAndEnabled();
    if (!m_isOpen)
        return;
    inDrawing.painter.BeginMask(m_showsGraphic);
    m_graphic->paintThrough(inDrawing);
    inDrawing.painter.EndMask();
}

void Mask::drawAfterChildren(Drawing& inDrawing)
{
    // Goes by what draw did, not by the graphic's present state, so a graphic switched off in
    // between can't leave a mask unpopped.
    if (std::exchange(m_isOpen, false))
        inDrawing.painter.PopMask();
}

bool Mask::letsTouchThrough(Vec2 inPoint) const
{
    return !m_graphic || !m_graphic->IsActiveAndEnabled() || m_graphic->IsHit(inPoint);
}

}
