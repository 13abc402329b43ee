/*
 * Holds the angle and the values, and turns a spoke into a point, first as a part of the rectangle
 * and then in the rectangle's own coordinates. The setters call onShapeChanged only when something
 * differs, so a derived chart may do costly work there.
 */
#include "Scripts/Widgets/Charts/AbstractGraphicRadarChart.h"

#include "Engine/Scenes/Transform.h"

namespace Morvek {

VIEW(AbstractGraphicRadarChart, m_angleOffset, m_vertexValueList)

void AbstractGraphicRadarChart::SetAngleOffset(float inDegrees)
{
    if (std::exchange(m_angleOffset, inDegrees) != inDegrees)
        onShapeChanged();
}

void AbstractGraphicRadarChart::SetVertexCount(int inCount)
{
    if (inCount < 0)
        throw std::out_of_range(Format("A chart can't have the value {} as its count of spokes", inCount));
    if (inCount == VertexCount())
        return;
    // Added spokes start at 0, in the centre.
    m_vertexValueList.resize(size_t(inCount));
    onShapeChanged();
}

void AbstractGraphicRadarChart::SetVertexValues(std::vector<float> inValues)
{
    if (inValues == m_vertexValueList)
        return;
    m_vertexValueList = std::move(inValues);
    onShapeChanged();
}

void AbstractGraphicRadarChart::SetVertexValue(int inIndex, float inValue)
{
    if (std::exchange(m_vertexValueList.at(size_t(inIndex)), inValue) != inValue)
        onShapeChanged();
}

Vec2 AbstractGraphicRadarChart::normalizedPointOf(int inIndex) const
{
    // Lets a loop ask for spoke i + 1 and so close the outline.
    const int spoke = inIndex == VertexCount() ? 0 : inIndex;
    const float radius = std::max(GetVertexValue(spoke), 0.f) / 2;
    // With four spokes and no offset, spoke 1 stands at 90 degrees; its value 1 gives the point
    // (1, 0.5), the middle of the right edge.
    const float angle = (360.f / float(VertexCount()) * float(spoke) + m_angleOffset) * std::numbers::pi_v<float> / 180;
    return Vec2::HALF + Vec2 {std::sin(angle), std::cos(angle)} * radius;
}

Vec2 AbstractGraphicRadarChart::toRect(Vec2 inNormalizedPoint) const
{
    const Rect& rect = GetRectTransform().GetRect();
    return rect.Min() + inNormalizedPoint * rect.Size();
}

}
