#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Core/Math.h"
#include "Scripts/Base/Localization/TermKey.h"

namespace Morvek {

// A shape that pictures can have. What the upright player sees as the upper and the lower edge are the left and the
// right one of the screen: there two bands cover what doesn't come into the picture.
class CameraAspectRatioBase : public Counted {
public:
    virtual float AspectRatio() const = 0; // of the screen's height to the width that is used
    // Measures the screen as it is now.
    virtual void Initialize();

    std::string ButtonText() const { return m_buttonText.Text(); }
    std::string EnabledButtonTextImagePath() const { return labelPath("enabled"); }
    std::string DisabledButtonTextImagePath() const { return labelPath("disabled"); }

    const Rect& CaptureScreenRect() const { return m_captureScreenRect; } // in pixels of the screen
    float FrameWidth() const { return m_frameWidth; }                     // of each band, in units of the interface
    bool IsAspectWidthLessThanScreenWidth() const;

protected:
    CameraAspectRatioBase(TermKey inButtonText, std::string_view inLabel) : m_buttonText(inButtonText), m_label(inLabel)
    {
    }

    Rect m_captureScreenRect;
    float m_frameWidth = 0;

private:
    std::string labelPath(std::string_view inState) const;

    TermKey m_buttonText;
    std::string_view m_label;
};

class CameraAspectRatioFull final : public CameraAspectRatioBase {
public:
    CameraAspectRatioFull();
    float AspectRatio() const override;
    void Initialize() override;
};

class CameraAspectRatio1To1 final : public CameraAspectRatioBase {
public:
    CameraAspectRatio1To1();
    float AspectRatio() const override { return 1; }
};

class CameraAspectRatio3To4 final : public CameraAspectRatioBase {
public:
    CameraAspectRatio3To4();
    float AspectRatio() const override { return 0.75f; }
};

}
