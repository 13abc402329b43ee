#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/QuestTop/Start/SortieMarch.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class Button;
}

namespace Morvek {

class EventQuestTopController;
class FieldContent;
class FieldInfoContent;
class FormationReplaceManager;
class MorvekOrientationButton;
class QuestTopEpisodeContent;
class QuestTopPartyScrollController;
struct QuestTopArguments;

// The earlier quest top: an era, one of its maps and a party are chosen on one screen. Some events have their tops only
// here. Takes QuestTopArguments, or none.
class OldQuestTopScene final : public AbstractScene {
    COMPONENT(OldQuestTopScene, AbstractScene)
public:
    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    void listenToButtons();
    void selectFirst(const QuestTopArguments* inArguments);
    Task<> initializeSceneApi(CancellationToken inToken) override;
    Task<> bundleLoad(CancellationToken inToken) override;
    void showEras();
    void showField();
    Task<> playTutorial(CancellationToken inToken);
    Task<> playMessageFox(CancellationToken inToken);

    Task<> pressStart(CancellationToken inToken);
    Task<> startQuest(CancellationToken inToken);
    Task<> startEventQuest(CancellationToken inToken);
    void lockPartyPanel();
    bool isGuideDue() const;

    Ref<Button> m_questStartButton, m_partySelectButton, m_partyCloseButton;
    Ref<MorvekOrientationButton> m_gotoHowtoPlayButton;
    Ref<GameObject> m_episodeParentGO;        // the strip of eras is made below it
    Ref<GameObject> m_eventParentGO;          // the event's top, over all the rest
    OptionalRef<GameObject> m_tutorialPrefab; // a TutorialQuestTop
    Ref<FormationReplaceManager> m_formationReplaceManager;
    Ref<QuestTopPartyScrollController> m_partyScrollController;
    Ref<FieldContent> m_fieldContent;
    Ref<FieldInfoContent> m_fieldInfoContent;

    Ref<QuestTopEpisodeContent> m_episodeContent;
    Ref<EventQuestTopController> m_eventController; // while an event runs that has a top here
    const Shared<SortieMarch> m_march = Make<SortieMarch>();
    SallyApi m_sallyApi;
    int m_selectEpisodeId = 1, m_selectFieldId = 1;
    bool m_isEventFirst = false;
};

}
