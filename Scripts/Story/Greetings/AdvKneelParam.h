#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
}

namespace Morvek {

// The stage of the kneel greeting: two layers that show the same picture and fade into one another, and when they do.
// Times are in seconds.
class AdvKneelParam final : public Component {
    COMPONENT(AdvKneelParam, Component)
public:
    float StartCrossFadeDelayTime = 0, StartCrossFadeTime = 0;
    float ZoomUpCrossFadeDelayTime = 0, ZoomUpCrossFadeTime = 0, ZoomUpDelayTime = 0;
    Ease ZoomUpEaseTypeOther = Ease::Linear, ZoomUpEaseTypeDagger = Ease::Linear;
    float BustShotCrossFadeDelayTime = 0, BustShotCrossFadeTime = 0, BustShotDelayTime = 0;
    float BustShotMessageDelayTime = 0;
    float FaceCrossFadeDelayTime = 0, FaceCrossFadeTime = 0, FaceMessageDelayTime = 0;
    float EndCrossFadeDelayTime = 0, EndCrossFadeTime = 0;
    float EndFadeDelayTime = 0, EndFadeTime = 0, EndDelayTime = 0;

    // Each has a canvas group.
    Ref<GameObject> BackLayer, FrontLayer;
    Ref<Image> BackLayerCharacterImg, FrontLayerCharacterImg;
};

}
