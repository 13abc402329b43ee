#pragma once

#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class AbstractPlatform;

// Where every start and restart of the game begins: it checks the version, then logs in or greets a new player.
class BootScene final : public AbstractScene {
    COMPONENT(BootScene, AbstractScene)
public:
    ~BootScene() override;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    Task<> runBoot(CancellationToken inToken);
    Task<> runPlatform(CancellationToken inToken);
    void startLogin(CancellationToken inToken);
    Task<> greetNewUser(CancellationToken inToken);

    Ref<GameObject> m_gameSettingsGO; // the new player's screen goes there
    Ref<GameObject> m_newUserPrefab;
    Shared<AbstractPlatform> m_platformClass;
};

}
