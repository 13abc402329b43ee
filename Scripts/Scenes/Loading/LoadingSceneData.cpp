/*
 * Handles the title's settings requests: it opens the settings, clears downloaded data and starts
 * the deletion of user data. A full clear runs as a chain, from the question through
 * cacheClearProcess and completeCacheClearProcess to an exit from the scene, since the title
 * cannot go on without the data it removed. Clearing the walk's files is lighter and stays on the
 * title. Both clears begin with a yes/no question, and a no changes nothing.
 */
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/CacheManager/CacheManager.h"
#include "Scripts/Common/Colors/ColorManager.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/System/RequestManager.h"
#include "Scripts/Common/System/UrlUtil.h"
#include "Scripts/Common/System/WebGLPluginManager.h"
#include "Scripts/Common/UserData/DeleteUserDataManager.h"
#include "Scripts/MasterData/MasterDataManager.h"
#include "Scripts/Scenes/Loading/LoadingMeter.h"
#include "Scripts/Scenes/Loading/LoadingScene.h"
#include "Scripts/Scenes/Loading/LoadingSceneModel.h"
#include "Scripts/Scenes/Walk/FileCache.h"

// What the settings ask of the title: to clear what was downloaded, and to give up the castle.
namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::LOADING;

void LoadingScene::onSetting()
{
    // The flag comes from the last CalculateDownloadSize: a total of 0 passes false, any other
    // size passes true.
    const auto arguments = Make<SettingsPopupArgumentsAtLoading>(m_model->AllDownloadDataSize != 0);
    SettingsPopupManager::Instance()->Open(DestroyToken(), arguments).Forget();
}

// ---- Everything that was downloaded.

Task<> LoadingScene::onCacheClear(CancellationToken inToken)
{
    CommonPopupData question(Terms::CACHE_CLEAR, Terms::POPUP_CLEAR_START_MESSAGE_1, CommonPopupType::YesNo);
    question.AppendWarningText(Terms::POPUP_CLEAR_START_MESSAGE_2);
    if (!co_await CommonPopupManager::Instance()->Ask(question, inToken))
        co_return;
    // Voices are played from bundled clips, so they are silenced before the bundles are cleared.
    MorvekSoundManager::StopAllVoices();
    co_await cacheClearProcess(inToken);
}

Task<> LoadingScene::cacheClearProcess(CancellationToken inToken)
{
    // Stays set until completeCacheClearProcess, after the progress popup has closed.
    m_isClearingCache = true;
    // The meter does not exist until the popup builds its contents. This shared holder lets the
    // builder below fill it in and the progress callback read it later.
    const auto meter = std::make_shared<Ref<LoadingMeter>>();
    CommonPopupData notice(Terms::CACHE_CLEAR, Terms::POPUP_CLEAR_MIDDLE_MESSAGE, CommonPopupType::Blank);
    notice.AppendObject(m_loadingMeterPrefab, [meter](GameObject& made) {
        *meter = made.GetComponentInChildren<LoadingMeter>(true);
        (*meter)->SetBlinkActive(false);
        (*meter)->SetProgress(0);
    });
    // Must finish before the clearing starts, because the progress callback uses the meter that is
    // made here.
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(notice, inToken);
    MasterDataManager::ClearAllMasterData();
    // Only this step moves the meter; the master data before it and the cache after it report no
    // progress.
    co_await AssetBundleManager::Instance()->CacheAllClear(
        inToken, [meter](float progress) { (*meter)->SetProgress(progress); });
    CacheManager::Instance()->DeleteCache();
    co_await PopupManager::Instance()->UnloadAssetBeforeNewScene(inToken);
    co_await dialog->Close(inToken);
    co_await completeCacheClearProcess(inToken);
}

Task<> LoadingScene::completeCacheClearProcess(CancellationToken inToken)
{
    // The answer to the notice is not looked at: once it is dismissed, the scene is left in either
    // case.
    m_isClearingCache = false;
    const std::string& text =
        DeviceData::IsPlatformWebGL() ? Terms::POPUP_CLEAR_END_MESSAGE_WEBGL : Terms::POPUP_CLEAR_END_MESSAGE;
    co_await CommonPopupManager::Instance()->Ask({Terms::CACHE_CLEAR, text, CommonPopupType::Single}, inToken);
    co_await exitScenebyClearingCacheProccess(inToken);
}

// Back to the screen that loads the master data; from there the title asks for the downloads again.
Task<> LoadingScene::exitScenebyClearingCacheProccess(CancellationToken inToken)
{
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    // The screen is covered first, so that neither the refresh nor the rebuilding below is seen.
    co_await manager.Fade(SceneFadeType::OutToLoading, inToken);
    if (DeviceData::IsPlatformWebGL()) {
        // A refresh starts the whole page again, so nothing needs to be set up by hand on this
        // path.
        WebGLPluginManager::RefreshBrowser();
        co_return;
    }
    // Without a page refresh the program keeps running, so the bundle manager is set up again
    // here, from the static address followed by the bundle path, before the next scene asks for
    // anything.
    co_await AssetBundleManager::Instance()->Initialize(
        RequestManager::Instance()->StaticUrl + UrlUtil::GetAssetBundleBasePath(), {});
    co_await ColorManager::Instance()->InitializeColor(inToken); // the palette went with everything else
    manager.LoadSceneLocal(MorvekScene::Preparation);
}

// ---- The maps of the walk.

Task<> LoadingScene::onWalkCacheClear(CancellationToken inToken)
{
    const CommonPopupData question(Terms::WALK_CACHE_CLEAR, Terms::POPUP_WALK_CLEAR_START_MESSAGE,
                                   CommonPopupType::YesNo);
    if (!co_await CommonPopupManager::Instance()->Ask(question, inToken))
        co_return;
    MorvekSoundManager::StopAllVoices();
    co_await walkCacheClearProcess(inToken);
}

Task<> LoadingScene::walkCacheClearProcess(CancellationToken inToken)
{
    // Only the walk's files go. Bundles and master data stay, so there is no meter and no change
    // of scene.
    FileCache::ClearCacheFiles();
    const CommonPopupData notice(Terms::WALK_CACHE_CLEAR, Terms::POPUP_WALK_CLEAR_END_MESSAGE, CommonPopupType::Single);
    if (co_await CommonPopupManager::Instance()->Ask(notice, inToken))
        co_await SettingsPopupManager::Instance()->Close(inToken);
}

// ---- The castle itself.

Task<> LoadingScene::onDeleteUserData(CancellationToken inToken)
{
    // The popup is loaded and initialized on the first request only. Later requests skip to
    // StartProcess on the same object.
    if (!m_deleteUserDataManager) {
        const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::GetApplicationScenePath("DeleteUserDataPopup", AssetPathUtil::TypeEnum::prefab), inToken);
        // The prefab's name serves as the key under which the scene manager keeps the made object.
        m_deleteUserDataManager =
            &MorvekSceneManager::Instance()->GetPreFadeContents<DeleteUserDataManager>(*prefab, prefab->Name());
        m_deleteUserDataManager->Initialize();
    }
    co_await m_deleteUserDataManager->StartProcess();
}

}
