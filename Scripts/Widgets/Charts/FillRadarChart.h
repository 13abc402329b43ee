#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Widgets/Charts/AbstractGraphicRadarChart.h"

namespace Morvek {

// The area within the values, from three spokes on. A sprite's whole texture lies over the chart's rectangle.
class FillRadarChart final : public AbstractGraphicRadarChart {
    COMPONENT(FillRadarChart, AbstractGraphicRadarChart)
public:
    Sprite* GetSprite() const { return m_sprite.Get(); }
    void SetSprite(Ref<Sprite> inSprite) { m_sprite = inSprite; }

protected:
    void paint(Painter& inPainter, Color inColor) override;

private:
    OptionalRef<Sprite> m_sprite;
};

}
