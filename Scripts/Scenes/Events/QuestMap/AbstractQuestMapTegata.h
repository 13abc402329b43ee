#pragma once

#include "Scripts/Scenes/Events/QuestMap/NextEventSortie.h"
#include "Scripts/Scenes/Events/QuestMap/QuestMapEventNew.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/TegataUsePopupModel.h"

namespace Morvek {

// The map of an event whose sorties cost passes, and which can begin another one from a result.
class AbstractQuestMapTegata : public QuestMapEventNew {
public:
    using QuestMapEventNew::QuestMapEventNew;

    void SetBattleData(const BattleBattleApi& inReply) override;
    Task<bool> TegataUseConfirm(CancellationToken inToken); // true: it is to begin
    Task<> RestartEventSallyFromContinue(CancellationToken inToken) override;

protected:
    // What the event's record knows of the passes after a battle; none when the replies don't tell.
    virtual Maybe<ControllerSally::RCost> getRestartCost() const = 0;

private:
    const Shared<TegataUsePopupModel> m_tegataUsePopupModel = Make<TegataUsePopupModel>();
    const Shared<NextEventSortie> m_nextSortie = Make<NextEventSortie>();
};

}
