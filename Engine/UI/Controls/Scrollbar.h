#pragma once

#include "Engine/UI/Controls/Slider.h"

namespace Engine {

// Shows which part of something long is seen, and moves it: a slider with a handle as long as that part.
class Scrollbar final : public Slider {
    COMPONENT(Scrollbar, Slider)
public:
    float HandleSize() const { return m_handleSize; } // 0 to 1 of the bar
    void SetHandleSize(float inSize);

private:
    float handleSize() const override { return m_handleSize; }

    float m_handleSize = 0.2f;
};

}
