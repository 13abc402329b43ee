#pragma once

#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

// A survey in which a boss walks over the board by himself, and can be caught in traps. The server moves him: what he
// did in the last step is shown before the next one.
class TosaData final : public ResearchData {
public:
    Maybe<ControllerResearchTosa::RTagEnemyInfo> NewTagEnemyInfoClass;      // while he is out
    std::vector<ControllerResearchTosa::RTagEnemyMove> NewTagEnemyMoveList; // begins with the square that he leaves
    bool IsTrapEnable = false;                                              // one was laid where the piece stands
    bool HasTagEnemy = false;                                               // the board has a square of his
    int ViewSwordId = 0;      // whom the last battle's result presents; 0: nobody
    bool IsInGiftBox = false; // he waits there
    int TagBgmId = 0;         // the music while he is out
    std::optional<BaseVoiceData> TrapVoice, RestartVoice;

    std::string OrientationLink() const override;

    // ---- Replies.
    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;
    void SetEventLeaveBattleParameter(const SallyEventReturnApi& inReply) override;
    void SetEventInterruptParameter(const SallyEventInterruptApi& inReply) override;

    // ---- Questions.
    bool CheckHasTagEnemyInfo() const { return NewTagEnemyInfoClass.has_value(); }
    bool CheckIsMoveBoss() const { return !NewTagEnemyMoveList.empty(); }

private:
    void setSettingsData() override;
    void resetDataAtAdvancing() override;
    void updateHasTagEnemy();
};

}
