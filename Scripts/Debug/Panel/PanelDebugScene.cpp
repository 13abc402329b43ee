/*
 * Offers a login form with two ways on: logging in saves the typed user and reboots, closing loads
 * home. The form is wired and filled with the current player's data before the fade begins.
 */
#include "Scripts/Debug/Panel/PanelDebugScene.h"

#include "Scripts/Debug/Panel/DebugUserLogin.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

VIEW(PanelDebugScene, m_debugLogin)
VIEW(BootDebug)
VIEW(PCDebugConf)

namespace {

void startOverAs(const std::string& inUserId, const std::string& inPassword)
{
    // Saved before the reboot, because the game that starts over is to run as this user.
    GameDataManager::SaveUserData(inUserId, inPassword, true);
    MorvekSceneManager::Instance()->Reboot();
}

void goHome()
{
    MorvekSceneManager::Instance()->CurrentSceneName = SceneData::SCENE_LOADING; // home starts up after the title
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

}

Task<> PanelDebugScene::MorvekSceneStart(Shared<SceneArguments>)
{
    m_debugLogin->Initialize(startOverAs, goHome);
    m_debugLogin->SetUserName(PlayerData::Current().userId);
    m_debugLogin->SetPassword(PlayerData::Current().passwd);
    return MorvekSceneManager::Instance()->Fade(SceneFadeType::In, DestroyToken());
}

}
