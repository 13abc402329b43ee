#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Canvas;
class RectTransform;
}

namespace Morvek {

class FadeImageEffect;
class OuterWallController;
class ScreenFade;

// The game lies on its side. Two features stand upright: the portrait mode turns the whole interface on the lying
// screen, and the walk mode turns the screen itself.
class ScreenRotation final : public Component {
    COMPONENT(ScreenRotation, Component)
public:
    static constexpr float PORTRAIT_FADE_TIME = 0.2f;

    void ActivatePortraitMode(bool inActivatePortrait);
    // Follows a screen that presents itself upright or lying within the portrait mode.
    void RotatePortraitAndLandscape(bool inIsUpright, float inDegrees);
    // Forward while the phone lies on its left side, back on its right side.
    Vec3 GetCurrentRotationDirection() const;

    // Ends with an opaque screen, so that the scene that follows starts covered.
    Task<> ActivateWalkPortraitMode(bool inActivate);
    // The same behind a camera fade.
    Task<> SwitchWalkMode(bool inActivate);
    // Leaves it behind a camera fade that stays.
    Task<> LeaveWalkMode();

    // The landscape side on which the phone was held last.
    DeviceOrientation CurrentOrientation = DeviceOrientation::LandscapeLeft;
    bool IsPortraitMode = false;
    bool IsWalkMode = false;

protected:
    void update() override;
    void onDestroy() override;

private:
    void forceUpdate();

    Ref<Canvas> m_sceneManagerCanvas;
    Ref<RectTransform> m_mainSystemCanvasRT;
    Ref<RectTransform> m_preFadeContents;
    Ref<OuterWallController> m_outerWallController;
    Ref<FadeImageEffect> m_fadeImageEffect;
    Ref<ScreenFade> m_fade;
};

}
