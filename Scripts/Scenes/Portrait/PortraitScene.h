#pragma once

#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class PortraitManager;

// The standby display: the secretary stands beside clock, date and battery, on a phone that is held upright. From here
// the player opens the camera, or goes home.
class PortraitScene final : public AbstractScene {
    COMPONENT(PortraitScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Ref<GameObject> m_contentContainer;
    Ref<PortraitManager> m_portraitManager;
};

}
