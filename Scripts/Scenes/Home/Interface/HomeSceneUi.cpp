/*
 * Runs the buttons, tabs and badges that lie over the room. Waking connects the buttons and tabs,
 * LoadMiniBanner then fills the two banner tabs from the visit's data, which HomeSceneUtil must
 * already hold, and Initialize readies the situation panel and the walk button. What a tab unfolds
 * follows its switch event, so other code turns the tab on or off and leaves the panel or buttons
 * to the handler. Hiding everything also reaches the canvases registered with HomeSceneUtil.
 */
#include "Scripts/Scenes/Home/Interface/HomeSceneUi.h"

#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Menu/UprightModes.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ForgeSituationManager.h"
#include "Scripts/Player/Slots/RepairSituationManager.h"
#include "Scripts/Scenes/Home/HomeLinks.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Interface/AreaSensor.h"
#include "Scripts/Scenes/Home/Interface/HomeSallyButtonsController.h"
#include "Scripts/Scenes/Home/Interface/HomeSituationPanel.h"
#include "Scripts/Scenes/Home/Interface/HomeTabButtonControllerWithMiniBanner.h"
#include "Scripts/Scenes/Organization/OrganizationSceneArguments.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Items/NoticeIconView.h"

namespace Morvek {

VIEW(HomeSceneUi, m_hideAllUiButton, m_allUiVisibleAnimator, m_allUiCanvasGroup, m_showAllUiButton, m_situationPanel,
     m_sallyButtonsController, m_portraitButton, m_morvekListButton, m_eventTabButtonController,
     m_situationTabButtonController, m_otherTabButtonController, m_receiveBoxButton, m_receiveBoxNoticeIcon,
     m_noticeButton, m_noticeNewIconGO, m_missionButton, m_missionNoticeIcon, m_partyButton, m_sallyTabButtonController,
     m_sallyButton, m_conquestButton, m_practiceButton, m_walkButton, m_castleText)
VIEW(HomeSallyButtonsController, m_visibleAnimator)
VIEW(AreaSensor)

namespace {

void showCount(NoticeIconView& ioBadge, int inCount)
{
    // The count is set even when it is 0, but then the badge is switched off with it.
    ioBadge.SetCount(inCount);
    ioBadge.GetGameObject().SetActive(inCount > 0);
}

void openIfShown(HomeTabButtonController& ioTab)
{
    // LoadMiniBanner switches off a tab that has no banners, and such a tab must not be opened.
    if (ioTab.GetGameObject().IsActiveSelf())
        ioTab.SetOn(true);
}

}

void HomeSceneUi::awake()
{
    m_castleText->SetText(PlayerData::Current().CastleName);
    // With true the show button appears, the player's way back to the hidden buttons.
    answer(m_hideAllUiButton, [this] { Hide(true); });
    answer(m_showAllUiButton, &HomeSceneUi::Show);
    setUpTabs();
    setUpLinks();

    // Reads both counts from the player's data when it runs, so one handler serves both events,
    // whichever of the counts has changed.
    const auto updateBadges = [this] {
        UpdateMissionNoticeIcon(PlayerData::Current().MissionCount);
        UpdateReceiveBoxNoticeIcon(PlayerData::Current().ReceiveBoxCount);
    };
    answer(MorvekEvents::OnItemReceivedObservable(), updateBadges);
    answer(MorvekEvents::OnMissionAndReceiveBoxBadgeCountChangedObservable(), updateBadges);
}

void HomeSceneUi::setUpTabs()
{
    for (HomeTabButtonController* const tab : sideTabs()) {
        answer(tab->OnSwitchedObservable(), [this, tab](bool isOn) {
            // At most one side tab stays open: turning one on turns off the other two. Their own
            // events then arrive with false and go no further here, so the handlers don't chase
            // each other. The sortie tab isn't among them and may stay open beside one.
            for (HomeTabButtonController* const other : sideTabs()) {
                if (isOn && other != tab)
                    other->SetOn(false);
            }
        });
    }
    // Not awaited, or a switch that comes during the animation would be lost.
    answer(m_situationTabButtonController->OnSwitchedObservable(),
           [this](bool isOn) { switchSituationPanel(isOn, DestroyToken()).Forget(); });
    answer(m_sallyTabButtonController->OnSwitchedObservable(),
           [this](bool isOn) { switchSallyButtons(isOn, DestroyToken()).Forget(); });
    // The close button turns off the tab instead of hiding the panel, so the tab's state and the
    // panel can't drift apart.
    answer(m_situationPanel->OnCloseButtonClickObservable(), [this] { m_situationTabButtonController->SetOn(false); });
}

void HomeSceneUi::setUpLinks()
{
    // The inner handler copies scene and arguments, because the click comes long after this
    // function has returned.
    const auto link = [this](Ref<Button> button, MorvekScene scene, Shared<SceneArguments> arguments = {}) {
        answer(button, [=] { HomeLinks::GoTo(scene, arguments); });
    };
    link(m_morvekListButton, MorvekScene::Organization, Make<OrganizationSceneArguments>(OrganizationTabType::Sword));
    link(m_partyButton, MorvekScene::Party);
    link(m_sallyButton, MorvekScene::QuestTop);
    link(m_practiceButton, MorvekScene::Practice);
    answer(m_conquestButton, [](CancellationToken token) { return HomeLinks::GoToConquest(token); });

    // Both upright modes are offered on mobile platforms only.
    m_portraitButton->GetGameObject().SetActive(DeviceData::IsPlatformMobile());
    m_walkButton->GetGameObject().SetActive(DeviceData::IsPlatformMobile());
    answer(m_portraitButton, [](CancellationToken token) { return UprightModes::EnterPortrait(token); });
}

Task<> HomeSceneUi::LoadMiniBanner(CancellationToken inToken)
{
    const HomeIndexApi& summary = HomeSceneUtil::HomeIndexApi();
    // A visit without mini banners skips the loading, and HasBanners decides below whether the tab
    // is shown at all.
    if (summary.mini_banner)
        co_await m_eventTabButtonController->Initialize(*summary.mini_banner, inToken);
    m_eventTabButtonController->GetGameObject().SetActive(m_eventTabButtonController->HasBanners());
    // Connected after the loading, so a switch made before this point isn't saved. Later ones are,
    // including a close that comes from another tab or from CloseAllTab.
    answer(m_eventTabButtonController->OnSwitchedObservable(), [](bool isOn) {
        SaveUtill::SetBoolean(PlayerPrefsKeyData::HOME_OPEN_MINI_BANNER_TAB, isOn);
        SaveUtill::Save();
    });

    co_await m_otherTabButtonController->Initialize(summary.event_reserve, summary.event_serialcode,
                                                    summary.service_announce, inToken);
    m_otherTabButtonController->GetGameObject().SetActive(m_otherTabButtonController->HasBanners());
}

void HomeSceneUi::Initialize()
{
    m_situationPanel->Initialize();
    // Connected here and not on waking, so the walk button answers only once Initialize has run.
    answer(m_walkButton, [this](CancellationToken token) { return UprightModes::EnterWalk(this, token); });
}

void HomeSceneUi::update()
{
    // Asked every frame, so the mark follows the counts without an event. One finished repair or
    // forging is enough.
    m_situationTabButtonController->SetNotifyIconActive(RepairSituationManager::GetFinishedCount() > 0
                                                        || ForgeSituationManager::GetFinishedCount() > 0);
}

void HomeSceneUi::Show()
{
    // Takes effect at once, while the animation is still running and isn't waited for.
    setVisible(true);
    m_allUiVisibleAnimator->Show(DestroyToken()).Forget();
    m_showAllUiButton->GetGameObject().SetActive(false);
}

void HomeSceneUi::Hide(bool inIsActiveShowButton)
{
    // Touches are cut off before the animation starts, so a button that is fading out can't be
    // pressed.
    setVisible(false);
    m_allUiVisibleAnimator->Hide(DestroyToken()).Forget();
    m_showAllUiButton->GetGameObject().SetActive(inIsActiveShowButton);
}

void HomeSceneUi::setVisible(bool inIsVisible)
{
    m_allUiCanvasGroup->SetInteractable(inIsVisible);
    m_allUiCanvasGroup->SetBlockingTouches(inIsVisible);
    // Registered canvases are switched along with the group, the open situation panel's among
    // them.
    HomeSceneUtil::SetEnabledRegisteredCanvas(inIsVisible);
}

// The group's interactable flag serves as the state, so this changes as soon as Show or Hide is
// called and not when the animation ends.
bool HomeSceneUi::IsVisible() const { return m_allUiCanvasGroup->IsInteractable(); }

bool HomeSceneUi::CanUseShortCut() const
{
    // A finger on either banner tab keeps the shortcut away. The situation tab isn't asked.
    return !m_eventTabButtonController->AreaSensor().IsOn && !m_otherTabButtonController->AreaSensor().IsOn;
}

std::array<HomeTabButtonController*, 3> HomeSceneUi::sideTabs() const
{
    // These are the tabs that shut one another. A tab added here joins that rule and is also
    // covered by IsOpenedAny and CloseAllTab.
    return {&*m_eventTabButtonController, &*m_situationTabButtonController, &*m_otherTabButtonController};
}

void HomeSceneUi::OpenEventTab() { openIfShown(*m_eventTabButtonController); }
void HomeSceneUi::OpenOtherTab() { openIfShown(*m_otherTabButtonController); }
bool HomeSceneUi::IsOpenedEventMiniBanner() const { return m_eventTabButtonController->IsOn(); }

bool HomeSceneUi::IsOpenedAny() const
{
    return m_sallyTabButtonController->IsOn() || std::ranges::any_of(sideTabs(), &HomeTabButtonController::IsOn);
}

void HomeSceneUi::CloseAllTab()
{
    for (HomeTabButtonController* const tab : sideTabs())
        tab->SetOn(false);
    m_sallyTabButtonController->SetOn(false);
}

Task<> HomeSceneUi::switchSituationPanel(bool inIsOn, CancellationToken inToken)
{
    // Holds off touches until the animation is over, and is released as well when the wait is
    // cancelled.
    const InputLock lock;
    const Ref<Canvas> canvas = m_situationPanel->GetComponent<Canvas>();
    if (inIsOn) {
        m_situationPanel->GetGameObject().SetActive(true);
        // Registered before the animation, so the panel already lies on top while it comes in.
        HomeSceneUtil::RegisterCanvasOrder(*canvas);
        co_await m_situationPanel->Show(inToken);
    } else {
        // The panel stays active and keeps its place among the canvases until it has gone, and
        // only then is it switched off and lowered.
        co_await m_situationPanel->Hide(inToken);
        m_situationPanel->GetGameObject().SetActive(false);
        HomeSceneUtil::UnregisterCanvasOrder(*canvas);
    }
}

Task<> HomeSceneUi::switchSallyButtons(bool inIsOn, CancellationToken inToken)
{
    const InputLock lock;
    if (inIsOn) {
        m_sallyButtonsController->GetGameObject().SetActive(true);
        co_await m_sallyButtonsController->Show(inToken);
    } else {
        // The same order as for the panel: the object must stay active for as long as its
        // animation runs. These buttons take no place among the registered canvases.
        co_await m_sallyButtonsController->Hide(inToken);
        m_sallyButtonsController->GetGameObject().SetActive(false);
    }
}

void HomeSceneUi::UpdateReceiveBoxNoticeIcon(int inReceiveBoxNoticeCount)
{
    showCount(*m_receiveBoxNoticeIcon, inReceiveBoxNoticeCount);
}

void HomeSceneUi::UpdateMissionNoticeIcon(int inMissionNoticeCount)
{
    showCount(*m_missionNoticeIcon, inMissionNoticeCount);
}

const Observable<Unit>& HomeSceneUi::OnReceiveBoxButtonClickedObservable() const
{
    // This click and the two below are only handed out; what opens is up to whoever subscribes.
    return m_receiveBoxButton->Clicked();
}

const Observable<Unit>& HomeSceneUi::OnNoticeButtonClickedObservable() const { return m_noticeButton->Clicked(); }
const Observable<Unit>& HomeSceneUi::OnMissionButtonClickedObservable() const { return m_missionButton->Clicked(); }

}
