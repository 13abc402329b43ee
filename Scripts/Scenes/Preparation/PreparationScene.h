#pragma once

#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class SakuraLoading;

// The screen that waits for a tap, then loads the master data and leads to the title or to the choice of a server.
class PreparationScene final : public AbstractScene {
    COMPONENT(PreparationScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    void setupSP();
    void setupPublish();
    void publish();
    void setupMessage();
    Task<> setupPrivacyPolicy(CancellationToken inToken);

    Task<> waitForPress(CancellationToken inToken);
    void onPressScreen();
    Task<> preparingNextScene(CancellationToken inToken);
    Task<> initBillingSP(CancellationToken inToken);
    Task<> initMasterData(CancellationToken inToken);
    void openNextScene();

    Ref<GameObject> m_attentionMessageParentGO;
    Ref<GameObject> m_attentionMessageWebGLGO;
    Ref<GameObject> m_attentionMessageSPGO;
    Ref<Text> m_waitMessageText;
    Ref<GameObject> m_attentionStartGO;
    Ref<GameObject> m_sakuraLoadingGO; // the gauge goes there
    Ref<GameObject> m_sakuraLoadingPrefab;
    Ref<Button> m_clickButton;
    Ref<Text> m_userIdText;
    Ref<Button> m_publishButton;
    Ref<SakuraLoading> m_spawnSakuraLoadingGO;
    Shared<SceneArguments> m_worldData; // for the choice of a server
};

}
