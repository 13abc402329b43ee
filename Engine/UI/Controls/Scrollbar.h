#pragma once

#include "Engine/UI/Controls/Slider.h"

namespace Engine {

// Shows which part of something long is seen, and moves it: a slider with a handle as long as that part. A press beside
// the handle is for the list around it.
class Scrollbar final : public Slider {
    COMPONENT(Scrollbar, Slider)
public:
    float HandleSize() const { return m_handleSize; } // 0 to 1 of the bar
    void SetHandleSize(float inSize);

    void OnPotentialDrag(PointerEvent& inEvent) override;

private:
    float handleSize() const override { return m_handleSize; }

    float m_handleSize = 0.2f;
};

}
