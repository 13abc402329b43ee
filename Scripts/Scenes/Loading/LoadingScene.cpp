/*
 * Runs the title screen: set-up, opening movie, download, menu and the ways into the game.
 * MorvekSceneStart goes through the first steps in order and ends either at a download question
 * or, with nothing to fetch, at the start menu. After that buttons drive it, and each way out
 * passes through finishLoadingScene before it loads its scene. The parts meet in a few flags:
 * whether the interface is shown, a download runs, the scene is being left or the opening was
 * skipped. Movie callbacks and taps read them before they touch the interface.
 */
#include "Scripts/Scenes/Loading/LoadingScene.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/AppUpdate/AppAccess.h"
#include "Scripts/Common/Menu/WalkMaintenanceCheck.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Common/UserData/DeleteUserDataManager.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/Scenes/Loading/LoadingCacheClear.h"
#include "Scripts/Scenes/Loading/LoadingMeter.h"
#include "Scripts/Scenes/Loading/LoadingSceneModel.h"
#include "Scripts/Scenes/Loading/LoadingSceneView.h"
#include "Scripts/Scenes/Loading/MovieManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/OrientationTransition.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::LOADING;
using Constants = LoadingSceneConstants;
using Keys = PlayerPrefsKeyData;

VIEW(LoadingScene, m_view, m_movieManager, m_loadingMeter, m_loadingMeterPrefab)

LoadingScene::LoadingScene() = default;
LoadingScene::~LoadingScene() = default;

Task<> LoadingScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    m_model = Make<LoadingSceneModel>();
    m_model->Initialize(m_movieManager);
    // The main interface stays unclickable until a menu is ready for it.
    m_view->SetMainUIClickable(false);
    initialize();
    co_await m_model->LoadAssetsBeforeLoadingScreen(token);
    // Needs the sprites loaded just above, and comes before the fade so that the title appears
    // complete.
    setSpecialEffectBackground();

    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
    // Asked once and kept, so the prologue, the background movie and the wait below all go by the
    // same answer.
    const bool isOpeningDue = m_model->GetCanPlayPrologue();
    if (isOpeningDue)
        co_await m_model->PlayPrologue(token);
    m_isBackgroundPlay = m_model->IsPlayBackgroundMovie();
    // An opening that is due turns the movie on even where IsPlayBackgroundMovie says no.
    m_model->PlayBackgroundMovie(isOpeningDue || m_isBackgroundPlay, token);
    m_view->SetDecorationsActive(bool(m_model->NewYearAnniversarySprite));
    // The opening keeps the interface hidden until a skip or its end. Otherwise the interface
    // comes right away: at once without a background movie, with a fade over one.
    if (isOpeningDue)
        co_await waitForOpening(token);
    else
        onSwitchUI(!m_isBackgroundPlay);

    // Returns after the whole download when nothing has to be asked, but right away when the
    // download menu is shown first.
    co_await setPlatformDownloadStart(token);
    m_view->SetSkipButtonActive(false);
    LocalNotificationManager::ChangeAll();
    m_model->SetLogined(false);
    m_view->SetMainUIClickable(true);
}

void LoadingScene::initialize()
{
    setinitializeView();
    m_view->SetTitleLogo(Resources::Load<Sprite>(AssetPathUtil::GetResourcesTexturePath("Logo/TitleLogo")));
    m_view->SetCopyRightText(m_model->GetCopyright());
    subscribeButtons();
    if (DeviceData::IsPlatformMobile())
        initializeSNSButton();
    subscribeSettings();
    // Has to follow subscribeSettings: onFinishMovie uses the m_cacheClear made there.
    waitForFirstMovie(DestroyToken()).Forget();
    if (m_model->HasAnniversaryKneelData())
        setKneelSkipToggle();
}

void LoadingScene::setinitializeView()
{
    // Stays invisible until the first onSwitchUI fades it in.
    m_view->SetUiAlpha(0);
    m_view->SetSwitchTitleUiButtonActive(false);
    m_loadingMeter->SetMeterActive(false);
    m_view->SetkneelSkipActive(m_model->HasAnniversaryKneelData());
    m_view->ResetUIPosition();
    m_view->ChangeMenuDisplay(m_model->GetDeviceType());
}

void LoadingScene::subscribeButtons()
{
    answer(m_view->OnClickDownloadButton(), &LoadingScene::onDownload);
    answer(m_view->OnClickHomeButton(), &LoadingScene::onHome);
    answer(m_view->OnClickPortraitButton(), &LoadingScene::onPortrait);
    answer(m_view->OnClickWalkButton(), &LoadingScene::onWalk);
    answer(m_view->OnClickInformationButton(), &LoadingScene::onInformation);
    answer(m_view->OnClickSettingButton(), &LoadingScene::onSetting);
    answer(m_view->OnClickBannerButton(), &LoadingScene::onBanner);
    answer(m_view->OnClickSwitchUIButton(), &LoadingScene::onPressScreen);
    answer(m_view->OnClickSkipVoiceButton(), &LoadingScene::skipVoice);
    answer(m_view->KneelSkipToggleObservable(), &LoadingScene::onChangeKneelSkipToggle);
}

void LoadingScene::onDestroy()
{
    // Made only on mobile platforms, so it may be null.
    if (m_appAccess)
        m_appAccess->Dispose();
    AbstractScene::onDestroy();
}

void LoadingScene::initializeSNSButton()
{
    using AppType = AbstractAppAccessController::AppType;
    m_appAccess = AppAccessFactory::Create();
    const auto open = [this](const Observable<Unit>& clicks, AppType app) {
        answer(clicks, [this, app] { m_appAccess->AppAccess(app); });
    };
    open(m_view->OnClickTwitterButton(), AppType::Twitter);
    open(m_view->OnClickYoutubeButton(), AppType::Youtube);
    open(m_view->OnClickLineButton(), AppType::Line);
}

void LoadingScene::subscribeSettings()
{
    const SettingsPopupManager& settings = *SettingsPopupManager::Instance();
    answer(settings.OnDownloadAllObservable(), &LoadingScene::onAllDownload);
    answer(settings.OnDeleteUserDataObservable(), &LoadingScene::onDeleteUserData);
    // Kept as a member because onFinishMovie asks it whether a clearing is running.
    m_cacheClear = Make<LoadingCacheClear>(m_loadingMeterPrefab);
    answer(settings.OnCacheClearObservable(),
           [this](CancellationToken token) { return m_cacheClear->OnCacheClear(token); });
    answer(settings.OnWalkCacheClearObservable(), &LoadingCacheClear::OnWalkCacheClear);
}

void LoadingScene::setSpecialEffectBackground()
{
    if (m_model->KadomatsuSprite)
        m_view->SetKadomatsuSprite(m_model->KadomatsuSprite);
    if (m_model->NewYearAnniversarySprite)
        m_view->SetEventBg(m_model->NewYearAnniversarySprite);
    m_view->SetFlowerOrKadomatsu(bool(m_model->KadomatsuSprite));
    m_view->SetBannerButton(m_model->BannerSprite);
}

// ---- The opening and the interface above it.

Task<> LoadingScene::waitForOpening(CancellationToken inToken)
{
    // When the movie ends by itself, an unanswered skip question has lost its point: it is closed
    // and the interface shown. Without that question only the menu sign appears, unless the
    // interface is up or a download runs.
    answer(m_movieManager->OnFinishFirstMovieAsObservable(), [this] {
        if (m_skipPopupController && !m_isSkipPopupYes) {
            m_skipPopupController->Close(DestroyToken()).Forget();
            onSwitchUI();
        }
        if (!m_isActiveTitleUI && !m_isDownloadingAssetBundle)
            m_view->ShowMenuSign(); // the player hasn't sent the menu away
    });
    m_view->SetSwitchTitleUiButtonActive(true);
    m_view->SetSkipButtonActive(false);
    // A skip is enough on its own; the wait doesn't need the movie to have ended.
    co_await WaitUntil([this] { return m_isSkipPopupYes || m_movieManager->IsFinishFirstMovie; }, inToken);
}

void LoadingScene::onPressScreen()
{
    // Three cases: with neither an opening nor a background movie a tap does nothing; during an
    // opening not yet skipped or finished it asks about skipping; otherwise it shows or hides the
    // interface.
    const bool isOpeningDue = m_model->GetCanPlayPrologue();
    if (!m_isBackgroundPlay && !isOpeningDue)
        return;
    if (!isOpeningDue || m_isSkipPopupYes || m_movieManager->IsFinishFirstMovie)
        onSwitchUI();
    else
        showSkipPopup(DestroyToken()).Forget();
}

Task<> LoadingScene::showSkipPopup(CancellationToken inToken)
{
    // The controller is kept so that waitForOpening can close the question if the movie ends
    // first.
    m_skipPopupController = co_await CommonPopupManager::Instance()->Create(
        Terms::OP_SKIP_CONFIRM_POPUP_TITLE, Terms::OP_SKIP_CONFIRM_POPUP_MAIN, CommonPopupType::YesNo, inToken);
    answer(m_skipPopupController->OnConfirmedObservable(), [this] {
        onSwitchUI();
        // Releases the wait in waitForOpening, so the download step can start.
        m_isSkipPopupYes = true;
        playVoice(VoiceCategory::LOADING, true);
    });
}

Task<> LoadingScene::waitForFirstMovie(CancellationToken inToken)
{
    // Waits for one end of a movie only, so onFinishMovie runs at most once in this scene.
    co_await m_model->OnFinishMovieAsObservable().Next(inToken);
    onFinishMovie();
}

// The interface makes room for the next movie.
void LoadingScene::onFinishMovie()
{
    // A toggle now would disturb a clearing, a download, the way out, a running tween or content
    // lying over the scene.
    const bool isBusy = m_cacheClear->IsClearingCache() || m_isDownloadingAssetBundle || m_isNextScene
        || m_view->TitleUITweenPlaying() || MorvekSceneManager::Instance()->IsAnyActivePreFadeContents();
    // onSwitchUI only toggles, so a hidden interface has to be ruled out here or it would come
    // back.
    if (m_isBackgroundPlay && m_isActiveTitleUI && !isBusy)
        onSwitchUI();
}

void LoadingScene::onSwitchUI(bool inIsImmediate)
{
    const float seconds = inIsImmediate ? 0 : Constants::UI_TWEEN_TIME;
    m_isActiveTitleUI = !m_isActiveTitleUI;
    if (m_isActiveTitleUI)
        m_view->FadeInUI(seconds);
    else
        m_view->FadeOutUI(seconds);
}

void LoadingScene::playVoice(int inVoiceCategory, bool inCanSkip)
{
    MorvekSoundManager::PlayVoice(m_model->GetSwordVoice(inVoiceCategory), {}, true);
    // The flag and the button are set together, since skipVoice goes by the flag, not by the
    // button.
    m_canVoiceSkip = inCanSkip;
    m_view->SetSkipButtonActive(inCanSkip);
}

void LoadingScene::skipVoice()
{
    // Clears the flag as it reads it, so a second press, or one during a voice that can't be
    // skipped, does nothing.
    if (!std::exchange(m_canVoiceSkip, false))
        return;
    MorvekSoundManager::StopAllVoices();
    m_view->SetSkipButtonActive(false);
}

// ---- The menus.

void LoadingScene::onInformation()
{
    WebViewPopupManager::ShowInformationPopup(
        Make<InformationPopupArguments>(InformationPage::Faq, true, LinkageReturn::Title, true), DestroyToken())
        .Forget();
}

void LoadingScene::onBanner()
{
    WebViewPopupManager::ShowNoticePopup(Make<NoticePopup::Arguments>(NoticePage::Index), DestroyToken()).Forget();
}

void LoadingScene::onSetting()
{
    const auto arguments = Make<SettingsPopupArgumentsAtLoading>(m_model->AllDownloadDataSize != 0);
    SettingsPopupManager::Instance()->Open(DestroyToken(), arguments).Forget();
}

Task<> LoadingScene::onDeleteUserData(CancellationToken inToken)
{
    if (!m_deleteUserDataManager) {
        const InputLock lock; // a second press would set the dialog up twice
        const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::GetApplicationScenePath(AssetData::Scenes::Loading::DELETE_USER_DATA_POPUP_PATH,
                                                   AssetPathUtil::TypeEnum::prefab),
            inToken);
        m_deleteUserDataManager =
            &MorvekSceneManager::Instance()->GetPreFadeContents<DeleteUserDataManager>(*prefab, prefab->Name());
        m_deleteUserDataManager->Initialize();
    }
    // Outside the lock, so the dialog can be pressed.
    co_await m_deleteUserDataManager->StartProcess();
}

// Each anniversary begins with the whole greeting.
void LoadingScene::setKneelSkipToggle()
{
    const auto& effect = PlayerData::Current().AnniversaryEffectData;
    const int anniversary = effect ? effect->anniversary_id : 0;
    // With id 2 stored and 3 now running, the skip is turned off and 3 stored; the next visit
    // finds 3 equal to 3 and keeps what the player chose.
    if (SaveUtill::GetInt(Keys::LOADING_KNEEL_SKIP_ANNIVERSARY_ID, 0) != anniversary) {
        SaveUtill::SetBoolean(Keys::LOADING_IS_KNEEL_SKIP, false);
        SaveUtill::SetInt(Keys::LOADING_KNEEL_SKIP_ANNIVERSARY_ID, anniversary);
    }
    m_view->SetkneelSkipToggleIsOn(SaveUtill::GetBoolean(Keys::LOADING_IS_KNEEL_SKIP, false));
}

void LoadingScene::onChangeKneelSkipToggle(bool inIsKneelSkip)
{
    // Only remembered here; finishLoadingScene saves it when the player leaves the title.
    m_currentIsKneelSkip = inIsKneelSkip;
    // The explanation appears the first time the skip is turned on, and the stored key keeps it
    // from coming again.
    if (!inIsKneelSkip || !SaveUtill::GetBoolean(Keys::LOADING_IS_ACTIVE_KNEEL_SKIP_POPUP, true))
        return;
    CommonPopupManager::Instance()
        ->Create(Terms::BUTTON_KNEEL_SKIP, Terms::POPUP_KNEEL_SKIP, CommonPopupType::Single, DestroyToken())
        .Forget();
    SaveUtill::SetBoolean(Keys::LOADING_IS_ACTIVE_KNEEL_SKIP_POPUP, false);
}

// ---- Downloads.

Task<> LoadingScene::setPlatformDownloadStart(CancellationToken inToken)
{
    if (!DeviceData::IsPlatformWebGL()) // a browser loads what it needs without a question
        m_model->CalculateDownloadSize();
    // With nothing to fetch the download process runs all the same, because it also brings up the
    // start menu.
    if (m_model->PreDownloadDataSize == 0)
        return assetBundleDownloadProcess(false, std::move(inToken));
    m_view->ChangeStartMenu(Constants::MenuType::Download);
    onShowMainMenu();
    // An empty task, so the caller goes on at once; the download waits for onDownload.
    return {};
}

Task<> LoadingScene::onDownload(CancellationToken inToken)
{
    const uint32_t size = LoadingSceneModel::ConversionMegaByte(m_model->PreDownloadDataSize);
    co_await confirmDownload(Terms::DATA_DOWNLOAD, Format(Terms::POPUP_PREDOWNLOAD_WARNING_MESSAGE_1, size),
                             Terms::POPUP_PREDOWNLOAD_WARNING_MESSAGE_2, inToken);
    co_await assetBundleDownloadProcess(false, inToken);
}

Task<> LoadingScene::onAllDownload(CancellationToken inToken)
{
    const uint32_t size = LoadingSceneModel::ConversionMegaByte(m_model->AllDownloadDataSize);
    co_await confirmDownload(Terms::DOWNLOAD_ALL, Format(Terms::POPUP_ALLDOWNLOAD_WARNING_MESSAGE_1, size),
                             Terms::POPUP_ALLDOWNLOAD_WARNING_MESSAGE_2, inToken);
    // Not awaited: the settings close while the download starts.
    SettingsPopupManager::Instance()->Close(inToken).Forget();
    co_await assetBundleDownloadProcess(true, inToken);
}

Task<> LoadingScene::confirmDownload(std::string inTitle, std::string inMessage, std::string inWarning,
                                     CancellationToken inToken)
{
    CommonPopupData question(inTitle, inMessage, CommonPopupType::YesNo);
    question.AppendWarningText(inWarning);
    const Shared<CommonPopupController> dialog = co_await CommonPopupManager::Instance()->Create(question, inToken);
    co_await dialog->OnConfirmedAsync(inToken);
    // Tracked after the yes and before the download, so a refused question leaves no event.
    if (m_model->IsFirstDownload())
        DataTrackingManager::TrackSimpleEvent(TrackEventNames::DOWNLOAD_BUTTON);
}

Task<> LoadingScene::assetBundleDownloadProcess(bool inIsAll, CancellationToken inToken)
{
    // Only one download runs at a time; a second request ends here without a word.
    if (std::exchange(m_isDownloadingAssetBundle, true))
        co_return;
    m_view->SetMainUIClickable(false);
    m_view->SetSwitchTitleUiButtonActive(false); // or a tap would send away the meter and the menu that follows it
    m_view->ResetUIPosition();
    m_loadingMeter->SetMeterActive(true);
    // With an opening due, showSkipPopup plays this voice on a yes, so it isn't started again
    // here.
    if (!m_model->GetCanPlayPrologue())
        playVoice(VoiceCategory::LOADING, true);
    co_await downloadBundles(inIsAll, inToken);
    // Measured again, so onSetting sees what is still left.
    m_model->CalculateDownloadSize();
    // The loading voice may outlast a short download. The player can wait for its end or skip it,
    // and only then comes the title voice.
    m_canVoiceSkip = true;
    m_view->SetSkipButtonActive(true);
    co_await WaitUntil([] { return !MorvekSoundManager::IsPlayingVoice(); }, inToken);
    displayStartButton();
    m_loadingMeter->SetMeterActive(false);
    m_isDownloadingAssetBundle = false;
    m_view->SetMainUIClickable(true);
}

Task<> LoadingScene::downloadBundles(bool inIsAll, CancellationToken inToken)
{
    // The meter would otherwise show the end of an earlier download until the first report.
    m_loadingMeter->SetProgress(0);
    const Shared<AssetBundleManager> bundles = AssetBundleManager::Instance();
    const auto showProgress = [meter = m_loadingMeter](float progress) { meter->SetProgress(progress); };
    if (inIsAll)
        co_await bundles->DownloadAllBundles(inToken, showProgress);
    else
        co_await bundles->DownloadedNeededBundles(inToken, showProgress);
    // Keeps the caller from going on to the start menu should the download return normally after a
    // cancel.
    inToken.ThrowIfCancelled();
}

void LoadingScene::displayStartButton()
{
    // This voice can't be skipped, so the skip button goes too.
    playVoice(VoiceCategory::TITLE, false);
    m_view->ChangeStartMenu(Constants::MenuType::GameStart);
    onShowMainMenu();
}

void LoadingScene::onShowMainMenu()
{
    m_view->ShowUIPosition();
    // Gives back the tap that assetBundleDownloadProcess took away.
    m_view->SetSwitchTitleUiButtonActive(true);
}

// ---- The ways out.

Task<> LoadingScene::onHome(CancellationToken inToken)
{
    co_await finishLoadingScene("onHome", inToken);
    m_model->GoToNextScene();
}

Task<> LoadingScene::onPortrait(CancellationToken inToken)
{
    co_await finishLoadingScene("onPortrait", inToken);
    co_await NextFrame(inToken);
    co_await PortraitTransitAnimationManager::PlayGotoPortraitSceneAnimationToMiddle(inToken);
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Portrait, {}, true);
}

Task<> LoadingScene::onWalk(CancellationToken inToken)
{
    // Comes first, because finishLoadingScene hides the title and there would be nothing to return
    // to.
    if (co_await WalkMaintenanceCheck::CheckMaintenance(inToken))
        co_return;
    co_await finishLoadingScene("onWalk", inToken);
    {
        const InputLock lock;
        m_view->SetBacgroundActive(false);
        // finishLoadingScene left the screen covered. It is opened for the turn to be seen and
        // covered again before the walk loads.
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
        co_await OrientationTransition::PlayHV(this, inToken);
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken,
                                                      Constants::NEXTSCENE_FADEOUT_TIME);
    }
    MorvekSceneManager::Instance()->LoadPortraitSceneAssetbundle(MorvekScene::Walk, true);
}

Task<> LoadingScene::finishLoadingScene(std::string inPlace, CancellationToken inToken)
{
    // Stops onFinishMovie from toggling the interface on the way out.
    m_isNextScene = true;
    if (m_model->HasAnniversaryKneelData())
        SaveUtill::SetBoolean(Keys::LOADING_IS_KNEEL_SKIP, m_currentIsKneelSkip);
    m_view->SetMainUIClickable(false);
    if (MorvekSoundManager::IsVoiceEnabled()) {
        playVoice(VoiceCategory::START, true);
        co_await WaitUntil([] { return !MorvekSoundManager::IsPlayingVoice(); }, inToken);
    }
    {
        // Movie and interface go only after the fade has covered them. The lock ends with this
        // block, so it doesn't hold during the effects.
        const InputLock lock;
        co_await fadeOutToLoading(inPlace, inToken);
        co_await CommonPopupManager::Instance()->LoadFont(inToken);
        m_model->StopMovie();
        m_view->HideAllUI();
    }
    co_await playSpecialEffect(inToken);
}

// A fade that fails is told, and the player gets on all the same.
Task<> LoadingScene::fadeOutToLoading(std::string inPlace, CancellationToken inToken)
{
    try {
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken,
                                                      Constants::NEXTSCENE_FADEOUT_TIME);
    } catch (const Cancelled&) {
        // A cancel isn't a failure to report: it has to reach the callers so they don't load the
        // next scene.
        throw;
    } catch (const std::exception& failure) {
        errorInvestigation(failure, inPlace + ":finishLoadingScene");
    }
}

Task<> LoadingScene::playSpecialEffect(CancellationToken inToken)
{
    // An id below 1, such as 0, stands for no secretary, and then no effect plays.
    if (m_model->SecretaryId() < 1)
        co_return;
    m_view->SetDecorationsActive(true);
    // The effects are awaited in turn, so several on one day play one after the other.
    if (m_model->IsNewYearEffect())
        co_await m_model->PlayNewYearLoginBonus(inToken);
    if (m_model->IsOmikujiEffect())
        co_await m_model->PlayOmikuji(inToken);
    // The player's skip drops both effects below, but not the two above.
    if (m_currentIsKneelSkip)
        co_return;
    if (m_model->IsAnniversaryEffect())
        co_await m_model->PlayServiceAnniversary(inToken);
    if (m_model->IsKneelEffect()) {
        m_view->SetBacgroundActive(false);
        co_await m_model->PlayKneelEffect(inToken);
    }
}

void LoadingScene::errorInvestigation(const std::exception& inException, std::string_view inPlace) const
{
    // Joins the state of the title to the failure, since the message alone wouldn't tell in what
    // situation the fade broke.
    ExceptionSender::Throw(ClientException(
        Format("調査 - 関数:{}, ActiveTitleUI:{}, SwordId:{}, IsBackgroundPlay:{} Exception:{}", inPlace,
               m_isActiveTitleUI, m_model->SwordIdInvestigation, m_isBackgroundPlay, inException.what())));
}

}
