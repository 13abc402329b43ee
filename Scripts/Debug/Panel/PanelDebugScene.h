#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class DebugUserLogin;

// The way into the game with the overlay, which its scene places. The login form starts the game over as the user that
// is typed in; closing it leads home.
class PanelDebugScene final : public AbstractScene {
    COMPONENT(PanelDebugScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    Ref<DebugUserLogin> m_debugLogin;
};

// ---- Places for what a development build would add to the start. All are empty.

class BootDebug final : public Component {
    COMPONENT(BootDebug, Component)
};

class PCDebugConf final : public SingletonMonoBehaviour<PCDebugConf> {
    COMPONENT(PCDebugConf, Component)
};

struct JovDebugInitializer {
    static void initialize() { }
};

}
