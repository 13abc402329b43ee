/*
 * Decides whether the title can fetch its bundles at once or must ask first, then runs the
 * download and brings up the start button. Every route, automatic or confirmed, passes through
 * assetBundleDownloadProcess, which lets one download run at a time. The sizes shown in the
 * questions come from the model and are worked out again after each completed download.
 */
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/VoiceCategory.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Scenes/Loading/LoadingMeter.h"
#include "Scripts/Scenes/Loading/LoadingScene.h"
#include "Scripts/Scenes/Loading/LoadingSceneModel.h"
#include "Scripts/Scenes/Loading/LoadingSceneView.h"

// How the title brings the game's bundles onto the device.
namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::LOADING;
using MenuType = LoadingSceneConstants::MenuType;

Task<> LoadingScene::setPlatformDownloadStart(CancellationToken inToken)
{
    // WebGL never shows the download menu: it goes straight to fetching, without working out a
    // size first.
    if (DeviceData::IsPlatformWebGL()) {
        co_await initializeDownloadStartButton(true, inToken);
        co_return;
    }
    m_model->CalculateDownloadSize();
    // With 0 bytes needed there is nothing to ask, yet the download process still runs, because it
    // is what leads to the start button. With 1 byte or more the download menu appears.
    co_await initializeDownloadStartButton(m_model->PreDownloadDataSize == 0, inToken);
}

Task<> LoadingScene::initializeDownloadStartButton(bool inIsDownloadedAtOnce, CancellationToken inToken)
{
    if (inIsDownloadedAtOnce) {
        co_await assetBundleDownloadProcess(false, inToken);
        co_return;
    }
    m_view->ChangeStartMenu(MenuType::Download);
    onShowMainMenu();
}

Task<> LoadingScene::onDownload(CancellationToken inToken)
{
    // Relies on an earlier CalculateDownloadSize. The figure shown is at least 1, even for a small
    // download.
    const uint32_t size = LoadingSceneModel::ConversionMegaByte(m_model->PreDownloadDataSize);
    if (co_await confirmDownload(Terms::DATA_DOWNLOAD, Format(Terms::POPUP_PREDOWNLOAD_WARNING_MESSAGE_1, size),
                                 Terms::POPUP_PREDOWNLOAD_WARNING_MESSAGE_2, inToken))
        co_await assetBundleDownloadProcess(false, inToken);
}

Task<> LoadingScene::onAllDownload(CancellationToken inToken)
{
    const uint32_t size = LoadingSceneModel::ConversionMegaByte(m_model->AllDownloadDataSize);
    if (!co_await confirmDownload(Terms::DOWNLOAD_ALL, Format(Terms::POPUP_ALLDOWNLOAD_WARNING_MESSAGE_1, size),
                                  Terms::POPUP_ALLDOWNLOAD_WARNING_MESSAGE_2, inToken))
        co_return;
    // Not awaited, so the download starts while the settings are still closing.
    SettingsPopupManager::Instance()->Close(inToken).Forget();
    co_await assetBundleDownloadProcess(true, inToken);
}

Task<bool> LoadingScene::confirmDownload(std::string inTitle, std::string inMessage, std::string inWarning,
                                         CancellationToken inToken)
{
    CommonPopupData question(inTitle, inMessage, CommonPopupType::YesNo);
    question.AppendWarningText(inWarning);
    const bool isConfirmed = co_await CommonPopupManager::Instance()->Ask(question, inToken);
    // This tests tutorial progress, not earlier downloads: a player with no progress is counted
    // again at each yes.
    if (isConfirmed && m_model->IsFirstDownload())
        DataTrackingManager::TrackSimpleEvent(TrackEventNames::DOWNLOAD_BUTTON);
    co_return isConfirmed;
}

Task<> LoadingScene::assetBundleDownloadProcess(bool inIsAll, CancellationToken inToken)
{
    // Sets the flag and reads its old value in one step. A second caller returns at once and does
    // not wait for the running download.
    if (std::exchange(m_isDownloadingAssetBundle, true))
        co_return;
    m_view->SetMainUIClickable(false);
    resetMainMenuUiPosition();
    m_loadingMeter->SetMeterActive(true);
    // The voice is left out when the prologue can play.
    if (!m_model->GetCanPlayPrologue())
        playVoice(VoiceCategory::LOADING, true);
    m_loadingMeter->SetProgress(0);

    const Shared<AssetBundleManager> bundles = AssetBundleManager::Instance();
    const auto showProgress = [meter = m_loadingMeter](float progress) { meter->SetProgress(progress); };
    if (inIsAll)
        co_await bundles->DownloadAllBundles(inToken, showProgress);
    else
        co_await bundles->DownloadedNeededBundles(inToken, showProgress);
    // Keeps a cancelled download from going on to the start button.
    inToken.ThrowIfCancelled();

    // The sizes have changed now, and onSetting and the next question read them.
    m_model->CalculateDownloadSize();
    m_canVoiceSkip = true;
    m_view->SetSkipButtonActive(true);
    // Waits for silence, so that the title voice in displayStartButton does not talk over the
    // loading voice. If nothing is playing, there is nothing to wait for.
    co_await WaitUntil([] { return !MorvekSoundManager::IsPlayingVoice(); }, inToken);
    displayStartButton();
    m_loadingMeter->SetMeterActive(false);
    m_isDownloadingAssetBundle = false;
    m_view->SetMainUIClickable(true);
}

void LoadingScene::displayStartButton()
{
    playVoice(VoiceCategory::TITLE, false);
    m_view->ChangeStartMenu(MenuType::GameStart);
    onShowMainMenu();
}

void LoadingScene::onShowMainMenu()
{
    // Serves both the download menu and the start menu, so ChangeStartMenu has to be called first
    // to choose between them.
    m_view->ShowUIPosition(m_defaultTopUiPositionY, m_defaultBottomPositionY);
    m_view->SetSwitchTitleUiButtonActive(true);
}

void LoadingScene::resetMainMenuUiPosition() { m_view->ResetUIPosition(); }

}
