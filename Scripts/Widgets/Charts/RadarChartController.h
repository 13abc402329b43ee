#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class AbstractGraphicRadarChart;

// Keeps a value and a maximum for each spoke, and shows their ratio on one or more charts, at once or moving there.
// A spoke whose maximum isn't above 0 stays in the centre. View: Controls/RadarChart, with eight spokes up to 1000.
class RadarChartController final : public Component {
    COMPONENT(RadarChartController, Component)
public:
    struct VertexData {
        float Value = 0; // where it is, or is moving to
        float MaxValue = 1;

        RECORD(VertexData, Value, MaxValue)
    };

    float AngleOffset() const { return m_angleOffset; }
    void SetAngleOffset(float inDegrees);
    int VertexCount() const { return int(m_vertexDataList.size()); }
    void SetVertexCount(int inCount);

    float GetVertexMaxValue(int inIndex) const { return m_vertexDataList.at(size_t(inIndex)).MaxValue; }
    void SetVertexMaxValue(int inIndex, float inMaxValue);
    void SetVertexMaxValue(float inMaxValue); // of all spokes

    // With the flag: where it is shown now, on its way.
    float GetVertexValue(int inIndex, bool inIsAnimated = false) const;
    void SetVertexValue(int inIndex, float inValue, float inDuration, Ease inEase);
    void SetVertexValueImmediate(int inIndex, float inValue) { SetVertexValue(inIndex, inValue, 0, Ease::Linear); }
    // From the first spoke on, as far as there are values and spokes.
    void SetVertexValues(std::span<const float> inValues, float inDuration, Ease inEase);
    void SetVertexValuesImmediate(std::span<const float> inValues) { SetVertexValues(inValues, 0, Ease::Linear); }

    bool IsAnimating() const { return !m_movements.empty(); }
    // Moving values stay where they are, or jump to their ends.
    void AbortAnimation(bool inKeepsCurrent);

protected:
    void onEnable() override { syncVertex(); }
    void lateUpdate() override;

private:
    struct Movement {
        float currentValue;
        Shared<Tween> tween;
    };

    void setTarget(int inIndex, float inValue, float inDuration, Ease inEase);
    void stopMovement(int inIndex);
    void syncVertex();

    std::vector<Ref<AbstractGraphicRadarChart>> m_radarChartArray;
    float m_angleOffset = 0;
    std::vector<VertexData> m_vertexDataList;
    std::map<int, Movement> m_movements; // of the spokes that move
    bool m_isVertexDirty = false;
};

}
