#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// One of the two bands that cover what doesn't come into the picture, with a line at its inner edge. On a screen that
// presents itself lying they stand at its sides.
class PortraitFrameSetter final : public Component {
    COMPONENT(PortraitFrameSetter, Component)
public:
    static constexpr float FRAME_SIZE = 1000; // its depth, most of which lies beyond the screen

    void ApplyCameraAspectRatio(bool inIsLying, bool inIsTopFrame, float inSlideFrameValue);
    void SetActiveForFrame(bool inIsActive, bool inIsFrameLineActive);
    void SetActiveFrameLine(bool inIsActive);

private:
    Ref<RectTransform> m_lineRect;
};

}
