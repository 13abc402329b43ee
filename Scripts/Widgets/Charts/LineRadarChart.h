#pragma once

#include "Scripts/Widgets/Charts/AbstractGraphicRadarChart.h"

namespace Morvek {

// A plain line through the values, from two spokes on.
class LineRadarChart final : public AbstractGraphicRadarChart {
    COMPONENT(LineRadarChart, AbstractGraphicRadarChart)
public:
    float LineWeight() const { return m_lineWeight; }
    void SetLineWeight(float inWeight) { m_lineWeight = std::max(inWeight, MIN_LINE_WEIGHT); }

protected:
    void paint(Painter& inPainter, Color inColor) override;

private:
    float m_lineWeight = 2;
};

}
