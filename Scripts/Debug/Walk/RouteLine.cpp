/*
 * Paints a walker's curve as short straight pieces and marks its control points with crosses. Show
 * supplies the walker and the map, and nothing is painted until both are there and the curve has
 * points. Positions are converted through the map at each painting, so the drawing follows the
 * map's current view.
 */
#include "Scripts/Debug/Walk/RouteLine.h"

#include "Engine/Graphics/Painter.h"
#include "Scripts/Scenes/Walk/Map/MapController.h"

namespace Morvek {

VIEW(RouteLine)

namespace {

constexpr int PIECES = 500;
constexpr float HALF_THICKNESS = 2, CROSS = 8;
constexpr Color CROSS_COLOR {0.1F, 0.2F, 0.9F, 1};

void drawLine(Painter& ioPainter, Vec2 inBegin, Vec2 inEnd, Color inColor)
{
    const Vec2 way = inEnd - inBegin;
    // A piece without length has no direction, and its length is a divisor below.
    if (way == Vec2())
        return;
    // The way turned by a right angle and cut to half the thickness: (30, 40) has length 50 and
    // gives (-1.6, 1.2), which is 2 long.
    const Vec2 side = Vec2(-way.y, way.x) * (HALF_THICKNESS / way.Length());
    const auto corner = [&](Vec2 point) { return PaintVertex {point, {}, inColor}; };
    ioPainter.DrawPolygon(
        std::array {corner(inBegin + side), corner(inEnd + side), corner(inEnd - side), corner(inBegin - side)});
}

}

void RouteLine::Show(Shared<const AbstractMovePointsLocationHandler> inWalker, const MapController& inMap)
{
    m_walker = std::move(inWalker);
    m_map = &inMap;
}

void RouteLine::paint(Painter& inPainter, Color inColor)
{
    if (!m_walker || !m_map || m_walker->Curve().PointCount() == 0)
        return;
    const CatmullRomCurve& curve = m_walker->Curve();
    const Rect screen = GetRectTransform().GetRect();
    // The curve lies in Mercator coordinates, while the map asks for latitude and longitude.
    const auto onScreen = [&](Vector2d position) {
        return m_map->LatLngToUICanvasPosition(LatLng::FromVector2d(Mercator::ToLatLng(position)));
    };
    for (const CatmullRomCurve::Point& point : curve.GetPointList()) {
        if (const Vec2 place = onScreen(point.Position); screen.Contains(place)) {
            drawLine(inPainter, place - Vec2(CROSS, 0), place + Vec2(CROSS, 0), CROSS_COLOR);
            drawLine(inPainter, place - Vec2(0, CROSS), place + Vec2(0, CROSS), CROSS_COLOR);
        }
    }
    Vec2 begin = onScreen(curve.GetPosition(0));
    // The curve's parameter runs from 0 to 1 in steps of 0.002, and the last step is exactly 1, so
    // the end is reached.
    for (int i = 1; i <= PIECES; ++i) {
        const Vec2 end = onScreen(curve.GetPosition(double(i) / PIECES));
        if (screen.Contains(begin) || screen.Contains(end))
            drawLine(inPainter, begin, end, inColor);
        // Each piece starts where the previous one ended, including one that was not drawn.
        begin = end;
    }
}

}
