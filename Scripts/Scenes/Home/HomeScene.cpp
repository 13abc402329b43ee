/*
 * Builds the home screen and then keeps watch over it. MorvekSceneStart asks the server, loads the
 * assets, runs the login steps and opens the screen, in that order, as each stage uses the results
 * of the one before. From then on validateState derives what may react from one shared flag, from
 * the popups and from the visible interface. A loop looks in every frame for finished expeditions
 * and duties, and presents them when nothing else is going on. Exiting ends that loop and keeps
 * the screen disabled.
 */
#include "Scripts/Scenes/Home/HomeScene.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Api/Repository/Castle/HomeApiRepository.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Homecoming/DutyReport.h"
#include "Scripts/Common/Homecoming/Expedition.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/CalcElapsedDay.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Popups/Settings/SettingsPopupManager.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Scenes/Home/AnniversaryCalendar.h"
#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurnitureWithState.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Interface/HomeSceneUi.h"
#include "Scripts/Scenes/Home/Login/HomeEntranceSteps.h"
#include "Scripts/Scenes/Home/Login/HomeLoginProcessList.h"
#include "Scripts/Scenes/Home/Secretary/HomeSecretary.h"
#include "Scripts/Scenes/Home/Shortcut/ShortcutManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/WebViewPopupTabReadStatus.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"

namespace Morvek {

VIEW(HomeScene, m_anniversaryCalendarContainerGO, m_shortcutManager, m_morvekHeader, m_homeSecretary,
     m_backgroundSecretaryRT, m_foregroundSecretaryRT, m_furnitureContainerGO, m_homeSceneUi, m_inputBlockerGO)

namespace {

constexpr std::string_view CALENDAR_PATH = "Anniversary/Dorvan/AnniversaryCalendar";

// Lets the static switch reach the current scene; awake sets it.
Static<Ref<HomeScene>> s_instance;

void stopSlotPolling()
{
    ConquestSituationManager::Stop();
    DutySituationManager::Stop();
    ForgeSituationManager::Stop();
    RepairSituationManager::Stop();
}

void startSlotPolling(const HomeIndexApi::RSituation& inSituation)
{
    // Each manager gets its data before it starts, so that it never begins with an outdated
    // situation.
    ConquestSituationManager::SetData(inSituation.conquest);
    ConquestSituationManager::Start();
    DutySituationManager::SetData(inSituation.duty);
    DutySituationManager::Start();
    ForgeSituationManager::SetData(inSituation.forge);
    ForgeSituationManager::Start();
    RepairSituationManager::SetData(inSituation.repair);
    RepairSituationManager::Start();
}

bool isDutyCompleted() { return DutySituationManager::Status() == DutySituationStatusType::Completed; }
bool isSeOrVoicePlaying() { return MorvekSoundManager::IsPlayingSe() || MorvekSoundManager::IsPlayingVoice(); }

}

HomeScene::HomeScene() = default;
HomeScene::~HomeScene() = default;

void HomeScene::awake()
{
    AbstractScene::awake();
    *s_instance = this;
}

void HomeScene::setDisabledAllBehaviour(bool inIsDisabled)
{
    // Once the scene is exiting, the flag stays set whatever is asked for. Without a scene the
    // call does nothing.
    if (const Ref<HomeScene> scene = *s_instance)
        scene->m_isDisabledAllBehaviour.Set(inIsDisabled || scene->m_isExiting);
}

Task<> HomeScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    m_morvekHeader->InitializeHeader();
    m_morvekHeader->OrientationButton().SetLink(LinkParams::Home::Info);
    m_homeSecretary->Hide();
    m_costumeChangeEffectController = Make<CostumeChangeEffectController>();
    // Answered from the start, although validateState ignores changes until the screen has opened.
    answer(m_isDisabledAllBehaviour.Changes(), &HomeScene::validateState);
    placeOuterWall();

    MorvekSceneManager::Instance()->SetWallMaskActive(true); // until the screen opens
    co_await preInitializeSceneAnimation(token);
    const bool isFromPortrait = MorvekSceneManager::Instance()->PreviousMorvekScene == MorvekScene::Portrait;
    co_await requestApi(dynamic_cast<Arguments*>(inArguments.Get()), token);
    co_await bundleLoad(token);
    co_await initialize(isFromPortrait, token);
    co_await finalizeInitialProcess(token);
}

Task<> HomeScene::MorvekSceneExit(CancellationToken inToken)
{
    // Has to come first: a guard that unwinds when the watcher is cancelled may try to enable the
    // screen again, and this flag turns that down.
    m_isExiting = true;
    // Empty if the scene is left before its start has got as far as the watcher.
    if (m_watcherSource)
        m_watcherSource->Cancel();
    DisableAllBehaviour();
    MorvekSoundManager::StopAllVoicesWithFadeOut(inToken).Forget();
    MorvekSoundManager::StopAllSeWithFadeOut(inToken).Forget();
    return {};
}

void HomeScene::placeOuterWall()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const Vec2 room = m_furnitureContainerGO->GetRectTransform().Size();
    // Screen pixels are divided by the scale to compare them with the room's size. A safe area of
    // 2400 at a scale of 2 is 1200 wide, so a room of 1136 would leave a gap and the wall is
    // shown. Either direction is enough.
    const Vec2 safe = Screen::SafeArea().Size() / scenes->Canvas().ScaleFactor();
    scenes->OuterWallController().SetActive(safe.x > room.x || safe.y > room.y);
}

Task<> HomeScene::requestApi(Shared<Arguments> inArguments, CancellationToken inToken)
{
    Maybe<HomeStartUpApi> startUp;
    if (HomeSceneUtil::NeedStartUp()) {
        // The slots pause during the start-up call; startSlotPolling below sets them going again
        // with the new situation.
        stopSlotPolling();
        startUp = co_await HomeApiRepository::StartUp(inToken);
    }
    HomeIndexApi index = co_await HomeApiRepository::Index(inToken);
    // The index is handed over as a copy, because it is read again below.
    HomeSceneUtil::Initialize(std::move(startUp), index, inArguments);

    if (const MorvekScene other = HomeSceneUtil::FindMainTutorialOfOtherScene(); other != MorvekScene::None) {
        co_await HomeSceneUtil::Attempt(HomeLoginPlayBgmProcess::PlayAtOnce(inToken));
        MorvekSceneManager::Instance()->SetWallMaskActive(false);
        // Comes back only by cancellation, so none of the later loading takes place for a player
        // whose tutorial goes on elsewhere.
        co_await HomeLinks::Leave(other, {}, inToken);
    }

    if (HomeSceneUtil::HasEventSpecialCleared())
        ConfManager::SetHomePlayScenes(index.event->scene);
    m_homeSceneUi->UpdateReceiveBoxNoticeIcon(PlayerData::Current().ReceiveBoxCount);
    m_homeSceneUi->UpdateMissionNoticeIcon(PlayerData::Current().MissionCount);
    // Not awaited, since it lasts until the player has read every notice, which may never happen.
    showNoticeMark(inToken).Forget();
    startSlotPolling(index.situation.value_or());
    co_await NextFrame(inToken); // in which the slots learn whether their time is up

    // The login steps get a way to show the screen early, for a tutorial that needs its buttons.
    m_loginProcessList =
        Make<HomeLoginProcessList>(m_homeSecretary, [this](CancellationToken token) { return showForTutorial(token); });
}

Task<> HomeScene::showNoticeMark(CancellationToken inToken)
{
    if (HomeSceneUtil::HomeIndexApi().notice_updated_at) {
        WebViewPopupTabReadStatus::UpdateNoticeAllRead();
        m_homeSceneUi->UpdateNoticeNewIcon(!WebViewPopupTabReadStatus::IsAllNoticeRead());
        // The mark goes away as soon as the last notice is read, without a new request. If the
        // server names no notice, it is removed at once.
        co_await WaitUntil(WebViewPopupTabReadStatus::IsAllNoticeRead, inToken);
    }
    m_homeSceneUi->UpdateNoticeNewIcon(false);
}

// The tutorial has the player press the screen's own buttons, although the screen never opens.
Task<> HomeScene::showForTutorial(CancellationToken inToken)
{
    showSceneAnimation(std::move(inToken)).Forget();
    // Lifted by hand, because validateState does nothing before the screen has opened.
    m_inputBlockerGO->SetActive(false);
    return {};
}

Task<> HomeScene::bundleLoad(CancellationToken inToken)
{
    // The loader fills these through the assets tied to them. calendarPrefab stays empty outside
    // the anniversary period, and the check further down relies on that.
    Ref<GameObject> calendarPrefab, roomPrefab;
    std::vector<Asset> assets;
    if (CalcElapsedDay::IsUserAnniversaryPeriod())
        assets.emplace_back(
            AssetPathUtil::GetAssetbundleEventLimitedPath(CALENDAR_PATH, AssetPathUtil::TypeEnum::prefab),
            calendarPrefab);
    assets.emplace_back(AssetPathUtil::GetFurnituresPath(PlayerData::Current().furniture_id), roomPrefab);
    // The login steps' assets join the same batch, so everything is there before the first step
    // runs.
    std::ranges::copy(co_await m_loginProcessList->Initialize(inToken), std::back_inserter(assets));
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    m_furnitureBehaviour =
        ObjectUtil::InstantiatePrefabToObject<AbstractHomeFurniture>(*roomPrefab, *m_furnitureContainerGO);
    if (m_furnitureBehaviour)
        co_await setUpGimmick(inToken);
    co_await m_homeSecretary->Load(inToken);
    if (calendarPrefab) {
        m_anniversaryCalendar = ObjectUtil::InstantiatePrefabToObject<AnniversaryCalendar>(
            *calendarPrefab, *m_anniversaryCalendarContainerGO);
        co_await m_anniversaryCalendar->BundleLoad(inToken);
    }
    co_await m_homeSceneUi->LoadMiniBanner(inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

Task<> HomeScene::setUpGimmick(CancellationToken inToken)
{
    // The furniture is initialized before its assets are requested, and they are loaded before the
    // room first plays.
    m_furnitureBehaviour->Initialize(*m_homeSecretary, *m_backgroundSecretaryRT, *m_foregroundSecretaryRT);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(m_furnitureBehaviour->GetAssetList(), inToken);
    // Only furniture with a state reports its performances; the interface is hidden for as long as
    // one lasts.
    if (auto* const stateful = dynamic_cast<AbstractHomeFurnitureWithState*>(m_furnitureBehaviour.Get()))
        answer(stateful->OnStateChangedObservable(), &HomeScene::setPerforming);
}

Task<> HomeScene::initialize(bool inNeedReleasePortraitTransitionEffect, CancellationToken inToken)
{
    if (m_anniversaryCalendar) {
        m_anniversaryCalendar->GetGameObject().SetActive(true);
        m_anniversaryCalendar->ShowCalendar();
    }

    // The buttons are connected before the login steps run, because a tutorial among them may have
    // the player press one.
    answer(SettingsPopupManager::Instance()->OnClothesTypeChangedObservable(), &HomeScene::changeCostume);
    answer(m_homeSceneUi->OnReceiveBoxButtonClickedObservable(),
           [](CancellationToken token) { return HomeLinks::Open(PopupInfoConstants::ReceiveBox::MAIN, {}, token); });
    answer(m_homeSceneUi->OnNoticeButtonClickedObservable(),
           [] { return Untyped(WebViewPopupManager::ShowNoticePopup(NoticePage::News)); });
    answer(m_homeSceneUi->OnMissionButtonClickedObservable(),
           [](CancellationToken token) { return HomeLinks::Open(PopupInfoConstants::Mission::MAIN, {}, token); });

    // Coming from the portrait, the secretary is made active and the fade done before the
    // transition plays. The login steps wait for its end.
    if (inNeedReleasePortraitTransitionEffect) {
        m_homeSecretary->GetGameObject().SetActive(true);
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, 0);
        co_await PortraitTransitAnimationManager::PlayGotoHomeSceneAnimationToEnd(inToken);
    }
    co_await m_loginProcessList->Execute(inToken);
}

Task<> HomeScene::finalizeInitialProcess(CancellationToken inToken)
{
    answer(m_shortcutManager->OnVisibleChangedObservable(), [](bool isOpen) { setDisabledAllBehaviour(isOpen); });
    // Marks the exit as soon as a shortcut is taken, so no completion is presented while the next
    // scene is still loading.
    answer(m_shortcutManager->OnMoveToOtherSceneObservable(), [this] { m_isExiting = true; });
    if (m_anniversaryCalendar && CalcElapsedDay::IsUserAnniversaryPeriodAfterDay())
        m_anniversaryCalendar->StartAnimation();

    // Tied to the scene's token, but with a source of its own, so that an exit can end the watch
    // before the scene is destroyed.
    m_watcherSource = CancellationSource {inToken};
    watchCompletion(m_watcherSource->Token()).Forget();

    if (!HomeSceneUtil::HasEventOpening())
        m_homeSecretary->PlayFirstVoice();
    m_homeSceneUi->Initialize();

    EnableAllBehaviour();
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    openFirstTab(); // only now, since it takes a lock of its own
    co_await showSceneAnimation(inToken);
    // Changes during the opening were ignored, so validateState is called once by hand to catch up
    // with them.
    m_isInitialized = true;
    validateState();
    m_shortcutManager->Initialize();
}

void HomeScene::openFirstTab()
{
    const auto& banners = HomeSceneUtil::HomeIndexApi().mini_banner;
    // A service announcement comes first, then the server's wish or the player's saved setting. If
    // none applies, no tab is opened.
    if (HomeSceneUtil::IsDisplayServiceAnnounceMiniBannerTab())
        m_homeSceneUi->OpenOtherTab();
    else if ((banners && banners->force_display)
             || SaveUtill::GetBoolean(PlayerPrefsKeyData::HOME_OPEN_MINI_BANNER_TAB, false))
        m_homeSceneUi->OpenEventTab();
}

void HomeScene::validateState()
{
    const Ref<PopupManager> popups = PopupManager::Instance();
    if (!m_isInitialized || !m_homeSceneUi || !popups) // a restart takes the managers before the scene
        return;
    const bool isDisabled = m_isDisabledAllBehaviour.Value();
    // A popup blocks the secretary, the shortcuts and input, but not the furniture, which gets
    // only isDisabled and so keeps playing behind it.
    const bool isFree = !isDisabled && !popups->ExistsOpenedPopup();
    m_shortcutManager->SetEnabled(isFree && m_homeSceneUi->IsVisible() && m_homeSceneUi->CanUseShortCut());
    m_homeSecretary->SetEnabled(isFree);
    if (m_furnitureBehaviour)
        validateGimmick(isDisabled);
    m_inputBlockerGO->SetActive(!isFree);
}

void HomeScene::validateGimmick(bool inIsDisabled)
{
    AbstractHomeFurniture& gimmick = *m_furnitureBehaviour;
    // Furniture with a state can't be used while a sound or voice plays, yet it isn't stopped for
    // that: only inIsDisabled decides between Stop and Play below.
    const bool waitsForQuiet = dynamic_cast<AbstractHomeFurnitureWithState*>(&gimmick) && isSeOrVoicePlaying();
    const bool isUsable = !inIsDisabled && !waitsForQuiet;
    GameObject& foreground = m_foregroundSecretaryRT->GetGameObject();
    // Objects are switched only when something differs, so that repeated calls don't activate them
    // again.
    if (isUsable != foreground.IsActiveSelf() || isUsable != gimmick.IsEnabled()) {
        foreground.SetActive(isUsable);
        m_backgroundSecretaryRT->GetGameObject().SetActive(isUsable);
        gimmick.SetEnabled(isUsable);
    }
    if (inIsDisabled)
        gimmick.Stop();
    else
        gimmick.Play();
}

// A gimmick's performance and a change of costume have the room to themselves.
void HomeScene::setPerforming(bool inIsPerforming)
{
    if (!m_homeSceneUi) // the scene is going
        return;
    if (inIsPerforming)
        m_homeSceneUi->Hide(true);
    else
        m_homeSceneUi->Show();
    setDisabledAllBehaviour(inIsPerforming);
}

bool HomeScene::canPresentCompletion() const
{
    return !isSeOrVoicePlaying() && HomeSceneUtil::IsFree() && m_homeSceneUi->IsVisible()
        && !m_shortcutManager->IsOpen() && !m_isExiting;
}

Task<> HomeScene::checkCompleteConquestAndDuty(CancellationToken inToken)
{
    // The cheap question comes first, as this runs in every frame. A completion that can't be
    // shown now isn't lost: it is asked for again in the next one.
    if ((!ConquestSituationManager::ExistCompletedParty() && !isDutyCompleted()) || !canPresentCompletion())
        co_return;
    DisableAllBehaviour();
    // Enables the screen again on every way out, also when a report fails or is cancelled.
    const Finally enable(EnableAllBehaviour);
    const bool wasEventTabOpen = m_homeSceneUi->IsOpenedEventMiniBanner();
    m_homeSceneUi->CloseAllTab();

    if (ConquestSituationManager::ExistCompletedParty()) {
        const BgmVolumeChangeScope quiet(inToken);
        // Several parties may be back; they are reported one after another under a single change
        // of volume, which ends before the duty's report.
        while (ConquestSituationManager::ExistCompletedParty())
            co_await Expedition::ProcessComplete(inToken);
    }
    // Asked anew, since the duty may have been completed during the reports above.
    if (isDutyCompleted())
        co_await DutyReport::StartAdv(inToken);
    if (wasEventTabOpen)
        m_homeSceneUi->OpenEventTab();
}

Task<> HomeScene::watchCompletion(CancellationToken inToken)
{
    while (true) {
        // Awaited, so two presentations never overlap. The frame's wait after it keeps the loop
        // from spinning when there is nothing to show.
        co_await checkCompleteConquestAndDuty(inToken);
        co_await NextFrame(inToken);
    }
}

Task<> HomeScene::changeCostume(CancellationToken inToken)
{
    const InputLock lock;
    const BgmVolumeChangeScope quiet(inToken);
    setPerforming(true);
    // Guards unwind in reverse: the interface returns first, then the volume, and the input lock
    // goes last.
    const Finally restore([this] { setPerforming(false); });
    // Sounds, voices and popups end side by side, and the blind comes down only when all three are
    // done.
    co_await WhenAll({MorvekSoundManager::StopAllSeWithFadeOut(inToken),
                      MorvekSoundManager::StopAllVoicesWithFadeOut(inToken),
                      PopupManager::Instance()->CloseAll(inToken)});

    co_await m_costumeChangeEffectController->StartBlinderDownEffect(inToken);
    co_await HomeSceneUtil::Attempt(m_homeSecretary->Load(inToken)); // the blind must go up again
    co_await m_costumeChangeEffectController->StartBlinderUpEffect(inToken);
}

}
