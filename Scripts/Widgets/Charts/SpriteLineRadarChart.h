#pragma once

#include "Scripts/Widgets/Charts/AbstractGraphicRadarChart.h"

namespace Engine {
class Image;
}

namespace Morvek {

// A sliced sprite stretched between two points of its parent; its left and right borders are the line's caps.
class SpriteLine final : public Component {
    COMPONENT(SpriteLine, Component)
public:
    Image& LineImage() const;
    float LineWeight() const { return m_lineWeight; }
    void SetLineWeight(float inWeight);
    Vec2 GetEndPoint(int inIndex) const { return m_endPointArray.at(size_t(inIndex)); } // 0 or 1
    void SetEndPoint(int inIndex, Vec2 inPoint);

protected:
    void onEnable() override { updateLine(); }

private:
    void updateLine();

    float m_lineWeight = 3;
    Ref<Image> m_lineImage;
    std::array<Vec2, 2> m_endPointArray;
};

// A line of sprites through the values, from two spokes on.
class SpriteLineRadarChart final : public AbstractGraphicRadarChart {
    COMPONENT(SpriteLineRadarChart, AbstractGraphicRadarChart)
public:
    float LineWeight() const { return m_lineWeight; }
    void SetLineWeight(float inWeight);

protected:
    void awake() override;
    void onEnable() override;
    void lateUpdate() override;
    void onShapeChanged() override { m_isDirty = true; }
    void paint(Painter&, Color) override { } // its children are the lines

private:
    void updateLines();

    Ref<SpriteLine> m_spriteLinePrefab;
    float m_lineWeight = 3;
    std::vector<Ref<SpriteLine>> m_spriteLineList;
    bool m_isDirty = false;
};

}
