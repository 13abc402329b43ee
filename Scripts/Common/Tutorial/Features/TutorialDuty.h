#pragma once

#include "Scripts/Widgets/AsyncImage/BaseImageLoader.h"

namespace Engine {
class TextAsset;
}

namespace Morvek {

// The three duties in pictures. It stands beside a TutorialNaviCanvasScreenShot.
class TutorialDuty final : public Component {
    COMPONENT(TutorialDuty, Component)
public:
    void PlayTutorial(CancellationToken inToken) { play(std::move(inToken)).Forget(); }

private:
    Task<> play(CancellationToken inToken);
    Task<> bundleLoad(CancellationToken inToken);
};

// Shows a picture that comes as bytes in the image beside it.
class TutorialNaviDutyBytesImageLoader final : public BaseImageLoader {
    COMPONENT(TutorialNaviDutyBytesImageLoader, BaseImageLoader)
public:
    OptionalRef<TextAsset> taImage;

private:
    void awake() override;
    void onDestroy() override;
};

}
