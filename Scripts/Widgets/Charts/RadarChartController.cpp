/*
 * Stores values and maxima, and pushes their ratios to the charts through syncVertex. A change at
 * once is pushed by the setter itself; a moving value is written by its tween into m_movements,
 * which marks the charts as dirty, and lateUpdate pushes it. setTarget doesn't push anything, so
 * its callers have to call syncVertex after it.
 */
#include "Scripts/Widgets/Charts/RadarChartController.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Widgets/Charts/AbstractGraphicRadarChart.h"

namespace Morvek {

VIEW(RadarChartController, m_radarChartArray, m_angleOffset, m_vertexDataList)

void RadarChartController::SetAngleOffset(float inDegrees)
{
    m_angleOffset = inDegrees;
    syncVertex();
}

void RadarChartController::SetVertexCount(int inCount)
{
    if (inCount < 0)
        throw std::out_of_range(Format("A chart can't have {} spokes", inCount));
    // Done while the old count still holds. A movement left behind would keep IsAnimating true,
    // and would show again if the spoke came back.
    for (int index = inCount; index < VertexCount(); ++index)
        stopMovement(index);
    m_vertexDataList.resize(size_t(inCount));
    syncVertex();
}

void RadarChartController::SetVertexMaxValue(int inIndex, float inMaxValue)
{
    m_vertexDataList.at(size_t(inIndex)).MaxValue = inMaxValue;
    syncVertex();
}

void RadarChartController::SetVertexMaxValue(float inMaxValue)
{
    for (VertexData& vertex : m_vertexDataList)
        vertex.MaxValue = inMaxValue;
    syncVertex();
}

float RadarChartController::GetVertexValue(int inIndex, bool inIsAnimated) const
{
    const auto movement = Find(m_movements, inIndex);
    return inIsAnimated && movement ? movement->currentValue : m_vertexDataList.at(size_t(inIndex)).Value;
}

void RadarChartController::SetVertexValue(int inIndex, float inValue, float inDuration, Ease inEase)
{
    setTarget(inIndex, inValue, inDuration, inEase);
    syncVertex();
}

void RadarChartController::SetVertexValues(std::span<const float> inValues, float inDuration, Ease inEase)
{
    for (int index = 0; index < std::min(int(inValues.size()), VertexCount()); ++index)
        setTarget(index, inValues[size_t(index)], inDuration, inEase);
    syncVertex();
}

void RadarChartController::setTarget(int inIndex, float inValue, float inDuration, Ease inEase)
{
    // Read before stopMovement forgets it, so that a new target goes on from what is shown:
    // stopped at 40 on the way to 100, a spoke sent to 80 moves from 40. A wrong index throws
    // here, before anything has changed.
    const float start = GetVertexValue(inIndex, true);
    stopMovement(inIndex);
    m_vertexDataList[size_t(inIndex)].Value = inValue;
    if (inDuration <= 0)
        return;
    // The entry has to be in m_movements by the first call, since at() throws without one.
    const auto show = [this, inIndex](float value) {
        m_movements.at(inIndex).currentValue = value;
        m_isVertexDirty = true;
    };
    const Shared<Tween> tween = Tweens::To<float>([start] { return start; }, show, inValue, inDuration);
    // With its entry gone, the spoke is shown at its stored Value, which is the end of the
    // movement.
    tween->SetEase(inEase)->SetTarget(this)->OnComplete([this, inIndex] { m_movements.erase(inIndex); });
    m_movements[inIndex] = {start, tween};
}

void RadarChartController::stopMovement(int inIndex)
{
    if (const auto movement = m_movements.extract(inIndex))
        movement.mapped().tween->Kill();
}

void RadarChartController::AbortAnimation(bool inKeepsCurrent)
{
    // The value shown now, or the target, becomes the new target; a duration of 0 ends the
    // movement there.
    for (int index = 0; index < VertexCount(); ++index)
        setTarget(index, GetVertexValue(index, inKeepsCurrent), 0, Ease::Linear);
    syncVertex();
}

// Once a frame, however many spokes move.
void RadarChartController::lateUpdate()
{
    if (m_isVertexDirty)
        syncVertex();
}

void RadarChartController::syncVertex()
{
    m_isVertexDirty = false;
    std::vector<float> parts;
    // A value of 500 with a maximum of 1000 gives 0.5, halfway to the rim.
    for (int index = 0; index < VertexCount(); ++index)
        parts.push_back(GetVertexMaxValue(index) > 0 ? GetVertexValue(index, true) / GetVertexMaxValue(index) : 0);
    for (const Ref<AbstractGraphicRadarChart>& chart : m_radarChartArray) {
        chart->SetAngleOffset(m_angleOffset);
        // This also sets each chart's count of spokes.
        chart->SetVertexValues(parts);
    }
}

}
