/*
 * Fills the outline with one triangle for each spoke, made of the centre, that spoke's point and
 * the next one's.
 */
#include "Scripts/Widgets/Charts/FillRadarChart.h"

#include "Engine/Graphics/Painter.h"

namespace Morvek {

VIEW(FillRadarChart, m_sprite)

// As triangles around the centre: the whole is seldom convex.
void FillRadarChart::paint(Painter& inPainter, Color inColor)
{
    if (VertexCount() < 3)
        return;
    // The normalized point is also the texture coordinate, which pins the texture to the rectangle
    // whatever the values are.
    const auto corner = [&](Vec2 point) { return PaintVertex {toRect(point), point, inColor}; };
    for (int i = 0; i < VertexCount(); ++i) {
        const std::array triangle {corner(Vec2::HALF), corner(normalizedPointOf(i)), corner(normalizedPointOf(i + 1))};
        inPainter.DrawPolygon(triangle, m_sprite ? m_sprite->GetTexture() : nullptr);
    }
}

}
