/*
 * Holds a proportion and a mode that says which side, or the parent, decides the size.
 */
#pragma once

#include "Engine/UI/Layout/Layout.h"

namespace Engine {

enum class AspectMode { None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent };

// Keeps width and height of its object in one proportion.
class AspectRatioFitter final : public LayoutController {
    COMPONENT(AspectRatioFitter, LayoutController)
public:
    void SetMode(AspectMode inMode);
    float Ratio() const { return m_ratio; }
    void SetRatio(float inWidthByHeight);
    void FitSelf(Axis inAxis) override;

private:
    void fitToParent();

    AspectMode m_mode = AspectMode::None;
    // Width divided by height; at 0 or below, FitSelf leaves the size alone.
    float m_ratio = 1;
};

}
