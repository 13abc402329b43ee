/*
 * Clears downloads after a yes from the player, in two separate runs. The full one shows a meter,
 * empties master data, bundles and caches, tells the player and then leaves the title, by a
 * browser reload or by way of the preparation scene. The one for the walk only removes map files
 * and closes the settings, so the player stays on the title. The steps are awaited in a chain, so
 * a refusal or a cancel stops all that would follow.
 */
#include "Scripts/Scenes/Loading/LoadingCacheClear.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/Scenes/Loading/LoadingMeter.h"
#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/CacheManager/CacheManager.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::LOADING;

namespace {

// Voices end with the player's yes, and the wait when the question has gone. A refusal cancels.
Task<> confirmClearing(CommonPopupData inQuestion, CancellationToken inToken)
{
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(inQuestion, inToken);
    co_await dialog->OnConfirmedAsync(inToken);
    MorvekSoundManager::StopAllVoices();
    co_await dialog->OnCloseAsync(inToken);
}

}

// ---- Everything that was downloaded.

Task<> LoadingCacheClear::OnCacheClear(CancellationToken inToken)
{
    CommonPopupData question(Terms::CACHE_CLEAR, Terms::POPUP_CLEAR_START_MESSAGE_1, CommonPopupType::YesNo);
    question.AppendWarningText(Terms::POPUP_CLEAR_START_MESSAGE_2);
    co_await confirmClearing(question, inToken);
    // Only reached after a yes, since a refusal cancels the wait above.
    co_await cacheClearProcess(inToken);
}

Task<> LoadingCacheClear::cacheClearProcess(CancellationToken inToken)
{
    // LoadingScene reads this when a movie ends, to leave the interface alone meanwhile.
    m_isClearingCache = true;
    // The meter exists only once the popup has built its content. The shared holder lets the first
    // callback put it there and the second find it, even though both hold their own copy of the
    // pointer.
    const auto meter = std::make_shared<Ref<LoadingMeter>>();
    CommonPopupData notice(Terms::CACHE_CLEAR, Terms::POPUP_CLEAR_MIDDLE_MESSAGE, CommonPopupType::Blank);
    notice.AppendObject(m_meterPrefab, [meter](GameObject& made) {
        *meter = made.GetComponentInChildren<LoadingMeter>(true);
        (*meter)->SetBlinkActive(false);
        (*meter)->SetProgress(0);
    });
    // Must be awaited before the bundles are cleared: the progress callback uses the meter without
    // checking for null.
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(notice, inToken);
    MasterDataManager::ClearAllMasterData();
    co_await AssetBundleManager::Instance()->CacheAllClear(
        inToken, [meter](float progress) { (*meter)->SetProgress(progress); });
    CacheManager::Instance()->DeleteCache();
    co_await PopupManager::Instance()->UnloadAssetBeforeNewScene(inToken); // the settings close too
    co_await dialog->Close(inToken);
    co_await completeCacheClearProcess(inToken);
}

Task<> LoadingCacheClear::completeCacheClearProcess(CancellationToken inToken)
{
    m_isClearingCache = false;
    const std::string& text =
        DeviceData::IsPlatformWebGL() ? Terms::POPUP_CLEAR_END_MESSAGE_WEBGL : Terms::POPUP_CLEAR_END_MESSAGE;
    co_await CommonPopupManager::Instance()->Tell(Terms::CACHE_CLEAR, text, inToken);
    co_await exitScenebyClearingCacheProccess(inToken);
}

// Back to the screen that loads the master data; from there the title asks for the downloads again.
Task<> LoadingCacheClear::exitScenebyClearingCacheProccess(CancellationToken inToken)
{
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    // Covered first, so the reload or the change of scene isn't seen.
    co_await manager.Fade(SceneFadeType::OutToLoading, inToken);
    if (DeviceData::IsPlatformWebGL()) {
        WebGLPluginManager::RefreshBrowser();
        // The reload starts the whole game again, so nothing below is needed.
        co_return;
    }
    // Its cache has just been emptied, so the manager is set up again before the next scene asks
    // it for a bundle.
    co_await AssetBundleManager::Instance()->Initialize(
        RequestManager::Instance()->StaticUrl + UrlUtil::GetAssetBundleBasePath(), {});
    co_await ColorManager::Instance()->InitializeColor(inToken); // the palette went with everything else
    manager.LoadSceneLocal(MorvekScene::Preparation);
}

// ---- The maps of the walk.

Task<> LoadingCacheClear::OnWalkCacheClear(CancellationToken inToken)
{
    const CommonPopupData question(Terms::WALK_CACHE_CLEAR, Terms::POPUP_WALK_CLEAR_START_MESSAGE,
                                   CommonPopupType::YesNo);
    co_await confirmClearing(question, inToken);
    co_await walkCacheClearProcess(inToken);
}

Task<> LoadingCacheClear::walkCacheClearProcess(CancellationToken inToken)
{
    FileCache::ClearCacheFiles();
    const CommonPopupData notice(Terms::WALK_CACHE_CLEAR, Terms::POPUP_WALK_CLEAR_END_MESSAGE, CommonPopupType::Single);
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(notice, inToken);
    // The settings stay open behind the notice until the player confirms it.
    co_await dialog->OnConfirmedAsync(inToken);
    co_await SettingsPopupManager::Instance()->Close(inToken);
}

}
