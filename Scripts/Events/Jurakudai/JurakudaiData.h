#pragma once

#include "Scripts/Events/Research/ResearchData.h"

namespace Morvek {

// The survey that ends with a grade. The server gives it after the last battle, with the stories around it.
class JurakudaiData final : public ResearchData {
public:
    int GradeId = 0;                              // 1 is the best; below that, none is shown
    OrderedMap<int, std::vector<int>> SceneIdDic; // by the step of the grade's screen

    std::string OrientationLink() const override;

    void SetEventStartParameter(const SallyEventSallyApi& inReply) override;
    void SetEventAdvancingParameter(const SallyEventForwardApi& inReply) override;
    void SetEventReturnParameter(const SallyEventResumeApi& inReply) override;
    void SetEventBattleParameter(const BattleBattleApi& inReply) override;

private:
    void setSettingsData() override;
    void setFinalResultData(const BattleBattleApi::RResearch::RSettleUp& inSettleUp) override;
};

}
