#pragma once

#include "Scripts/Scenes/Walk/Map/OnMapObject.h"

namespace Morvek {

class MorvekText;

// A name on the map.
class OnMapText final : public OnMapObject {
    COMPONENT(OnMapText, OnMapObject)
public:
    std::string Text() const;
    void SetText(std::string_view inText);
    // It can be read from below while the map turns.
    void SetKeepUpper(bool inIsKeeping);
    // However large the map is drawn, the text stays between these two.
    void SetLossyScaleRange(bool inIsEnabled, float inMin, float inMax);

protected:
    void onTransformUpdated() override;

private:
    void turnUp();
    void clampScale();

    OptionalRef<MorvekText> m_text;
    bool m_keepUpper = false;
    bool m_enableLossyScaleRange = false;
    float m_lossyScaleRangeMin = 0.3f;
    float m_lossyScaleRangeMax = 0.6f;
};

}
