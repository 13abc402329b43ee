#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultStateAnimatorParameter.h"
#include "Scripts/Records/Rows/RParameterUp.h"

namespace Morvek {

class QuestResultBase;

// The order in which the earlier result is shown is a graph's, Earlier/Presentation. This component hears which of its
// states is entered or left, and acts for the result on the same object.
class QuestResultAnimator final : public Component {
    COMPONENT(QuestResultAnimator, Component)
public:
    static constexpr float WAIT_TIME_FOR_MAGATSU_CLICK_ACTIVATION = 5;

    // Once, before a parameter is written. From then on it plays at the battle's speed.
    void InitializeAnimator();
    // Takes new values at once, and not with the next frame.
    void Advance() const;

    Shared<QuestResultStateAnimatorParameter> Param;

    // ---- The states, in the order in which a result reaches them.
    void QuestResultStateAnimatorEnter();
    void StatusTextInSmbEnter();
    void QuestResultContens1OutExit();
    void QuestResultContens2InSmbEnter();
    void QuestResultContens2InSmbExit();
    void RankUpADVStartSmbEnter();
    void RankUpADVStartSmbExit();
    void NewSwordADVSmbEnter();
    void MagatsuAdvanceNoticeSmbEnter();
    void WaitSmbEnter();
    void GoBackToHomeSmbEnter();
    void FinishResultSmbEnter();
    void NextQuestSelectInSmbEnter();

    // ---- Those of events.
    void EventResultSmbEnter();
    void InfoFoxSallyAfterSmbEnter();

private:
    void swordParameterUp();
    Task<> openParameterUpPopup(std::vector<RParameterUp> inGains, CancellationToken inToken);
    void onCompleteExperienceCountup();
    Task<> offerToLeavePowerfulEnemy(CancellationToken inToken);

    Ref<QuestResultBase> m_questResultClass;
};

}
