#pragma once

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestTop/Modes/SallyMode.h"
#include "Scripts/Scenes/QuestTop/Start/QuestTopPartyManager.h"
#include "Scripts/System/AbstractScene.h"

namespace Morvek {

class MorvekHeader;
class MorvekOrientationButton;
class MorvekTab;
class QuestTopEventView;
class QuestTopGuides;
class QuestTopSallyModeController;
class SortieStart;
struct QuestTopArguments;

// Where the player chooses a map and a party: the eras, an era's maps, the running event or the party panel, one at a
// time. It keeps the way back, the music and the help link in step with what is shown. Takes QuestTopArguments, or
// none.
class QuestTopScene final : public AbstractScene {
    COMPONENT(QuestTopScene, AbstractScene)
public:
    enum class QuestTopTabEnum { Normal, Event, Incident };
    enum class QuestTopContentEnum { Episode, Field, Event, Incident, Party };

    QuestTopScene();
    ~QuestTopScene() override;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;

private:
    void awake() override;
    void listenToModes();
    void listenToParty();

    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    bool canPlayVoice() const;
    Task<> initializePartySelect(CancellationToken inToken);
    Task<> openFirstContent(Shared<QuestTopArguments> inArguments, CancellationToken inToken);
    Task<> showAfterParallelPast(CancellationToken inToken);
    Task<> onUpdateFromMissionOrRecieveBox(int inItemTypeFlags, CancellationToken inToken);

    void openEpisode();
    void openField();
    void openEvent();
    void openParty(int inFatigue, QuestTopPartyManager::EventRules inEventRules);
    void closeParty();
    void selectTab(QuestTopTabEnum inTab);
    void updateContents(QuestTopContentEnum inContent);
    void onChangeSallyMode(SallyMode inMode);
    void followSallyMode(SallyMode inMode); // the party panel, the help link and the music
    void setParallelPastBackAction();
    void setOrientationLink(const std::string& inLink);

    void showItemExpRate(const std::pair<int, bool>& inChoice);
    Task<> onPressStartQuestButtonProcess(PartyPlace inParty, CancellationToken inToken);
    Task<> startResearchResumeProcess(CancellationToken inToken);
    Task<> openAvailableSwordsPopup(CancellationToken inToken);
    Task<> openAvailableRecollectionPopup(CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<QuestTopPartyManager> m_partyManager;
    Ref<QuestTopEventView> m_eventView;
    Ref<QuestTopSallyModeController> m_sallyModeController;
    Ref<GameObject> m_episodeGO, m_fieldGO, m_eventGO, m_incidentGO, m_partyGO;
    Ref<MorvekTab> m_tabButton;
    std::vector<Ref<MorvekOrientationButton>> m_orientationButtonArray;

    Shared<QuestTopGuides> m_guides;
    Shared<SortieStart> m_sortieStart;
    bool m_isSceneInitialized = false; // later replies leave the eras, the maps and the guide alone
    QuestTopTabEnum m_currentTabEnum = QuestTopTabEnum::Normal;
    SallyType m_firstDisplaySallyType = SallyType::Normal;
    Maybe<SallyApi::REvent> m_eventApiData; // while an event runs
    Maybe<SallyMemoryApi> m_memoryApiData;  // asked for once a visit
};

}
