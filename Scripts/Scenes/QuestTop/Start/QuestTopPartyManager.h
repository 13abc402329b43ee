#pragma once

#include "Scripts/Common/Party/AbstractOutingParty.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Scenes/QuestTop/Modes/SallyMode.h"
#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Engine {
class Image;
}

namespace Morvek {

class QuestStatus;

// The party editor of the quest top, with what the sortie costs.
class QuestTopPartyManager final : public AbstractOutingParty {
    COMPONENT(QuestTopPartyManager, AbstractOutingParty)
public:
    static std::string OrientationLinkOf(SallyMode inMode);

    // Each time that the panel is shown.
    void OpenParty(int inFatigue, int inExpRate, EventRules inEventRules);
    void SetExpRate(int inPercent);
    void ChangeSallyMode(SallyMode inMode); // only the parallel past shows the rate of experience

    const Observable<PartyPlace>& OnPressStartQuestPartyIdObservable() const { return OnPressStartButtonObservable(); }

private:
    PartyHelper::Outing outing() const override { return PartyHelper::Outing::Sortie; }
    MorvekColorButtonEnum startButtonColor() const override { return MorvekColorButtonEnum::QuestTop; }
    void refuse(std::vector<std::string> inReasons) override;
    std::string getDefaultOrientationLink() const override { return OrientationLinkOf(m_sallyMode); }

    Ref<QuestStatus> m_questStatusFatigue;
    Ref<QuestStatus> m_questStatusExp;
    std::vector<Ref<Image>> m_changeColorBackgroundArray;

    SallyMode m_sallyMode = SallyMode::Past;
};

}
