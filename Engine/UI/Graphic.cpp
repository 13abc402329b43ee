/*
 * Draws a graphic by multiplying its colour, tint and the groups' alpha, and leaves the shape to
 * the subclass's paint. A fade needs no updates, as fadedTint works it out from the time whenever
 * it is drawn.
 */
#include "Engine/UI/Graphic.h"

#include "Engine/Core/Time.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Drawing.h"

namespace Engine {

VIEW(Graphic, m_color, m_material, m_isCatchingTouches, m_touchPadding)

void Graphic::SetMaterial(Ref<Material> inMaterial) { m_material = inMaterial; }

void Graphic::SetTint(Color inColor, float inSeconds)
{
    // Read before the fields below change, so that a fade cut short goes on from the colour seen
    // now.
    m_oldTint = fadedTint();
    m_tint = inColor;
    m_tintBegin = Time::Now();
    m_tintSeconds = inSeconds;
}

Color Graphic::fadedTint() const
{
    const float passed = float(Time::Now() - m_tintBegin);
    // With 0 seconds the comparison fails, so nothing is divided by zero.
    return passed < m_tintSeconds ? Lerp(m_oldTint, m_tint, passed / m_tintSeconds) : m_tint;
}

bool Graphic::IsHit(Vec2 inPoint) const { return GetRectTransform().GetRect().Inset(m_touchPadding).Contains(inPoint); }

void Graphic::draw(Drawing& inDrawing)
{
    if (!m_isMask)
        paintThrough(inDrawing);
}

void Graphic::paintThrough(Drawing& inDrawing)
{
    Color color = m_color * fadedTint();
    color.a *= inDrawing.alpha;
    if (color.a <= 0)
        return;
    inDrawing.painter.SetTransform(GetTransform().ToWorld());
    inDrawing.painter.SetMaterial(m_material.Get());
    paint(inDrawing.painter, color);
}

}
