/*
 * Drives the title screen as a set of awaitable steps. On the download side,
 * setPlatformDownloadStart either fetches at once or shows a menu, and both routes lead to
 * assetBundleDownloadProcess, which ends with the start button. The model holds the download sizes
 * and what is known of the player, while the view holds the menus. The long steps take a token, so
 * that a cancelled scene can stop at an await.
 */
#pragma once

#include "Scripts/Scenes/Loading/LoadingSceneConstants.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

// Naming these is enough here, because the fields hold them through Ref or Shared; the full types
// are needed only where they are used.
class AbstractAppAccessController;
class CommonPopupController;
class DeleteUserDataManager;
class LoadingCacheClear;
class LoadingMeter;
class LoadingSceneModel;
class LoadingSceneView;
class MovieManager;

// The title. It plays the opening, brings the bundles that the game needs onto the device, and leads into the castle.
class LoadingScene final : public AbstractScene {
    COMPONENT(LoadingScene, AbstractScene)
public:
    LoadingScene();
    ~LoadingScene() override;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    void onDestroy() override;

    void initialize();
    void setinitializeView();
    void subscribeButtons();
    void initializeSNSButton();
    void subscribeSettings();
    void setSpecialEffectBackground();

    // ---- The opening and the interface above it.
    Task<> waitForOpening(CancellationToken inToken);
    Task<> showSkipPopup(CancellationToken inToken);
    void onPressScreen();
    Task<> waitForFirstMovie(CancellationToken inToken);
    void onFinishMovie();
    void onSwitchUI(bool inIsImmediate = false);
    void playVoice(int inVoiceCategory, bool inCanSkip);
    void skipVoice();

    // ---- The menus.
    void onInformation();
    void onBanner();
    void onSetting();
    Task<> onDeleteUserData(CancellationToken inToken);
    void setKneelSkipToggle();
    void onChangeKneelSkipToggle(bool inIsKneelSkip);

    // ---- Downloads.
    Task<> setPlatformDownloadStart(CancellationToken inToken);
    Task<> onDownload(CancellationToken inToken);
    Task<> onAllDownload(CancellationToken inToken);
    // Tells how much will be loaded, and asks: a refusal cancels. A new player's yes is counted.
    Task<> confirmDownload(std::string inTitle, std::string inMessage, std::string inWarning,
                           CancellationToken inToken);
    // False fetches only the bundles that the game needs, true fetches all of them.
    Task<> assetBundleDownloadProcess(bool inIsAll, CancellationToken inToken);
    Task<> downloadBundles(bool inIsAll, CancellationToken inToken);
    void displayStartButton();
    void onShowMainMenu();

    // ---- The ways out.
    Task<> onHome(CancellationToken inToken);
    Task<> onPortrait(CancellationToken inToken);
    Task<> onWalk(CancellationToken inToken);
    Task<> finishLoadingScene(std::string inPlace, CancellationToken inToken);
    Task<> fadeOutToLoading(std::string inPlace, CancellationToken inToken);
    Task<> playSpecialEffect(CancellationToken inToken);
    void errorInvestigation(const std::exception& inException, std::string_view inPlace) const;

    Ref<LoadingSceneView> m_view;
    Ref<MovieManager> m_movieManager;
    Ref<LoadingMeter> m_loadingMeter;
    // Clearing the cache builds a second meter from this inside its popup; downloads drive
    // m_loadingMeter instead.
    Ref<GameObject> m_loadingMeterPrefab;

    Shared<LoadingSceneModel> m_model;
    Shared<LoadingCacheClear> m_cacheClear;
    // Empty until the first onDeleteUserData, then reused.
    Ref<DeleteUserDataManager> m_deleteUserDataManager;
    Shared<AbstractAppAccessController> m_appAccess;
    Shared<CommonPopupController> m_skipPopupController;
    bool m_canVoiceSkip = false;
    bool m_isActiveTitleUI = false;
    // Set for the length of a download, so that a second request leaves at once.
    bool m_isDownloadingAssetBundle = false;
    bool m_isBackgroundPlay = false;
    bool m_currentIsKneelSkip = false;
    bool m_isNextScene = false;
    bool m_isSkipPopupYes = false;
};

}
