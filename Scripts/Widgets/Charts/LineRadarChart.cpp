/*
 * Draws each side of the outline as a strip of its own, four corners around the way between two
 * neighbouring points.
 */
#include "Scripts/Widgets/Charts/LineRadarChart.h"

#include "Engine/Graphics/Painter.h"

namespace Morvek {

VIEW(LineRadarChart, m_lineWeight)

void LineRadarChart::paint(Painter& inPainter, Color inColor)
{
    if (VertexCount() < 2)
        return;
    const auto corner = [inColor](Vec2 point) { return PaintVertex {point, {}, inColor}; };
    for (int i = 0; i < VertexCount(); ++i) {
        const Vec2 from = PointOf(i);
        const Vec2 to = PointOf(i + 1);
        const Vec2 way = to - from;
        // Equal points have no direction, and the next step would divide by zero.
        if (way.Length() == 0)
            continue;
        // A quarter turn, cut to half the weight: the way (10, 0) with weight 2 gives (0, 1).
        const Vec2 side = Vec2 {-way.y, way.x} * (m_lineWeight / 2 / way.Length());
        inPainter.DrawPolygon(
            std::array {corner(from - side), corner(from + side), corner(to + side), corner(to - side)});
    }
}

}
