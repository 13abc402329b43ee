#pragma once

#include "Scripts/Base/SceneData.h"
#include "Scripts/Events/Raid/QuestTopRaid/Lines/RaidDefenseLineButton.h"
#include "Scripts/Events/Raid/QuestTopRaid/Log/RaidLogController.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"
#include "Scripts/Scenes/QuestTop/Start/SortieMarch.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class FormationReplaceManager;
class IPartyStatusCheckable;
class MorvekOrientationButton;
class RaidEnemySquadButton;
class RaidTegataContent;
class QuestTopPartyScrollController;

// The raid: a battlefront with three lines of defence, the squads of enemies before each, and a log that moves on while
// the player looks at it. All that it shows belongs to one progress code of the server's; when that has changed, the
// player is told and the scene begins anew.
class QuestTopRaidScene final : public AbstractScene {
    COMPONENT(QuestTopRaidScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    void onDestroy() override;
    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    Task<> loadEnemyIcons(CancellationToken inToken) const;
    void initializePasses();
    void initializeParty();
    void initializeDefenseLineButtons();
    void initializeEnemySquadButtons();
    Task<> playOpening(CancellationToken inToken);

    // ---- The guides.
    Task<> playMessageFox(int inSituation, CancellationToken inToken);
    Task<> openTips(CancellationToken inToken);

    // ---- A line and its squads.
    Task<> chooseLine(Ref<RaidDefenseLineButton> inLine, CancellationToken inToken);
    Task<> leaveLine(CancellationToken inToken);
    void setCurrentButton(Ref<RaidDefenseLineButton> inLine);
    void awaitGoingBack();
    void setupEnemySquadButtons(const RaidDefenseLineButton& inLine);
    Shared<Tween> fadeHeader(float inAlpha) const;
    void setHeader(bool inIsDefense);
    void setLinesInteractable(bool inAreInteractable);
    Task<> pressBack(CancellationToken inToken);
    void toggleInterface(); // away from the battlefront, or back

    // ---- A sortie.
    Task<> pressStart(CancellationToken inToken);
    Task<> startQuest(CancellationToken inToken);
    Task<> showDataChangedPopup(CancellationToken inToken);
    void leaveFor(MorvekScene inScene);

    Ref<RaidQuestTopUISettings> m_uiSettings;
    Ref<FormationReplaceManager> m_formationReplaceManager;
    Ref<QuestTopPartyScrollController> m_partyScrollController;
    Ref<RaidLogController> m_raidLogController;
    Ref<RaidTegataContent> m_tegataContent;
    Ref<GameObject> m_3dRootGO;                                       // before a camera of its own
    std::vector<Ref<RaidDefenseLineButton>> m_defenseLineButtonArray; // from the outer one
    std::vector<Ref<RaidEnemySquadButton>> m_raidEnemySquadButtonArray;
    Ref<GameObject> m_enemySquadRootGO;
    Ref<Button> m_partyCloseButton, m_returnButton, m_questStartButton, m_backButton;
    Ref<GameObject> m_eye, m_backArrow; // what the back button does: put the interface away, or leave the line
    Ref<MorvekOrientationButton> m_tipsButton;
    Ref<Text> m_headerText;
    Ref<CanvasGroup> m_headerCanvasGroup;
    Ref<CanvasGroup> m_uiCanvasGroup; // all but the back button
    float m_chosenLineY = 0;          // where a line stands while its squads are shown

    SallyRaidApi m_sallyRaidApi;
    EventSettings::SettingsColumnForRaid m_eventSettings;
    const Shared<SortieMarch> m_march = Make<SortieMarch>();
    Shared<IPartyStatusCheckable> m_partyStatusChecker;
    Ref<RaidCircleSelectionController> m_circles;
    Ref<GameObject> m_thumbnailPrefab;

    Ref<RaidDefenseLineButton> m_currentButton; // whose squads are shown
    float m_currentButtonStartY = 0;
    int m_selectedLayerId = 0;
    int m_backActionId = 0;
    bool m_isMoving = false;      // between the lines and the squads
    bool m_isOpeningOver = false; // the back button then puts the interface away
    bool m_isInterfaceHidden = false;
    Shared<Tween> m_interfaceFade;
    bool m_isSceneExiting = false;
    Shared<RaidLogController::Pause> m_partyPause, m_popupPause;
    int m_openPopups = 0;
};

}
