#pragma once

#include "Scripts/Common/Party/AbstractParty.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Scenes/QuestTop/Modes/SallyMode.h"

namespace Engine {
class Image;
}

namespace Morvek {

class QuestStatus;
class StartButtonWithWarningIcon;

// The party editor of the quest top, with what the sortie costs and its start button. A party that can't go is told
// why instead.
class QuestTopPartyManager final : public AbstractParty {
    COMPONENT(QuestTopPartyManager, AbstractParty)
public:
    // What an event adds to the rules of who may go.
    struct EventRules {
        bool isEvent = false;
        std::vector<int> restrictSwordIdList;
        int nowField = 0;
    };

    static std::string OrientationLinkOf(SallyMode inMode);

    Task<> InitializeParty(PartyPlace inStartParty, CancellationToken inToken) override;

    // Each time that the panel is shown. Going back from it is then told on OnPressReturnButtonObservable.
    void OpenParty(int inFatigue, int inExpRate, EventRules inEventRules);
    void SetExpRate(int inPercent);
    void ChangeSallyMode(SallyMode inMode); // only the parallel past shows the rate of experience

    const Observable<PartyPlace>& OnPressStartQuestPartyIdObservable() const
    {
        return m_onPressStartQuestPartyIdObservable;
    }
    const Observable<Unit>& OnPressReturnButtonObservable() const { return m_onPressReturnButtonSubject; }

private:
    void updateStatus() override { updateWarningStatus(); }
    std::string getDefaultOrientationLink() const override { return OrientationLinkOf(m_sallyMode); }

    PartyHelper::PartyStatusResult checkParty() const; // the one that is shown
    void updateWarningStatus();
    Task<> pressStart(CancellationToken inToken);

    Ref<StartButtonWithWarningIcon> m_startButtonWithWarningIcon;
    Ref<QuestStatus> m_questStatusFatigue;
    Ref<QuestStatus> m_questStatusExp;
    std::vector<Ref<Image>> m_changeColorBackgroundArray;

    EventRules m_eventRules;
    SallyMode m_sallyMode = SallyMode::Past;
    Subject<PartyPlace> m_onPressStartQuestPartyIdObservable;
    Subject<> m_onPressReturnButtonSubject;
};

}
