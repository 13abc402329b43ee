#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class CanvasGroup;
class Text;
}

namespace Morvek {

class HomeSallyButtonsController;
class HomeSituationPanel;
class HomeTabButtonController;
class HomeTabButtonControllerWithMiniBanner;
class NoticeIconView;
class VisibleAnimator;

// All that lies over the room: the ways to other screens, the badges, and four tabs. Of the event, situation and other
// tabs one at most is on; the sortie tab goes by itself. The player can put it all away to look at the room.
class HomeSceneUi final : public Component {
    COMPONENT(HomeSceneUi, Component)
public:
    Task<> LoadMiniBanner(CancellationToken inToken); // a tab without banners is hidden
    void Initialize();                                // when the screen opens

    void Show();
    void Hide(bool inIsActiveShowButton);
    bool IsVisible() const;
    bool CanUseShortCut() const; // not while a finger is on the banners

    void OpenEventTab();
    void OpenOtherTab();
    void CloseAllTab();
    bool IsOpenedAny() const;
    bool IsOpenedEventMiniBanner() const;

    void UpdateReceiveBoxNoticeIcon(int inReceiveBoxNoticeCount);
    void UpdateMissionNoticeIcon(int inMissionNoticeCount);
    void UpdateNoticeNewIcon(bool inHasNewNotice) { m_noticeNewIconGO->SetActive(inHasNewNotice); }

    const Observable<Unit>& OnReceiveBoxButtonClickedObservable() const;
    const Observable<Unit>& OnNoticeButtonClickedObservable() const;
    const Observable<Unit>& OnMissionButtonClickedObservable() const;

private:
    void awake() override;
    void update() override;
    void setUpTabs();
    void setUpLinks();
    std::array<HomeTabButtonController*, 3> sideTabs() const;
    Task<> switchSituationPanel(bool inIsOn, CancellationToken inToken);
    Task<> switchSallyButtons(bool inIsOn, CancellationToken inToken);
    void setVisible(bool inIsVisible);

    Ref<Button> m_hideAllUiButton;
    Ref<VisibleAnimator> m_allUiVisibleAnimator;
    Ref<CanvasGroup> m_allUiCanvasGroup;
    Ref<Button> m_showAllUiButton;
    Ref<HomeSituationPanel> m_situationPanel;
    Ref<HomeSallyButtonsController> m_sallyButtonsController;
    Ref<Button> m_portraitButton;
    Ref<Button> m_morvekListButton;
    Ref<HomeTabButtonControllerWithMiniBanner> m_eventTabButtonController;
    Ref<HomeTabButtonController> m_situationTabButtonController;
    Ref<HomeTabButtonControllerWithMiniBanner> m_otherTabButtonController;
    Ref<Button> m_receiveBoxButton;
    Ref<NoticeIconView> m_receiveBoxNoticeIcon;
    Ref<Button> m_noticeButton;
    Ref<GameObject> m_noticeNewIconGO;
    Ref<Button> m_missionButton;
    Ref<NoticeIconView> m_missionNoticeIcon;
    Ref<Button> m_partyButton;
    Ref<HomeTabButtonController> m_sallyTabButtonController;
    Ref<Button> m_sallyButton;
    Ref<Button> m_conquestButton;
    Ref<Button> m_practiceButton;
    Ref<Button> m_walkButton;
    Ref<Text> m_castleText;
};

}
