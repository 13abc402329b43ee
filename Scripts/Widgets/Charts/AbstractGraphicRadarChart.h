#pragma once

#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Draws values on spokes that leave its centre at equal angles, clockwise from the top: 0 is the centre, 1 the rim of
// its rectangle, and more reaches beyond it.
class AbstractGraphicRadarChart : public Graphic {
    COMPONENT(AbstractGraphicRadarChart, Graphic)
public:
    static constexpr float MIN_LINE_WEIGHT = 0.01f;

    float AngleOffset() const { return m_angleOffset; } // in degrees
    void SetAngleOffset(float inDegrees);
    int VertexCount() const { return int(m_vertexValueList.size()); }
    void SetVertexCount(int inCount);
    const std::vector<float>& VertexValues() const { return m_vertexValueList; }
    void SetVertexValues(std::vector<float> inValues);
    float GetVertexValue(int inIndex) const { return m_vertexValueList.at(size_t(inIndex)); }
    void SetVertexValue(int inIndex, float inValue);

    // Where a spoke's value stands in its rectangle. After the last spoke comes the first.
    Vec2 PointOf(int inIndex) const { return toRect(normalizedPointOf(inIndex)); }

protected:
    virtual void onShapeChanged() { }
    Vec2 normalizedPointOf(int inIndex) const; // 0 to 1 of its rectangle
    Vec2 toRect(Vec2 inNormalizedPoint) const;

private:
    float m_angleOffset = 0;
    std::vector<float> m_vertexValueList;
};

}
