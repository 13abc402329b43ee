#pragma once

#include "Scripts/Events/Research/ResultResearch.h"

namespace Morvek {

class KofuData;

// After a battle of the defence: who has fallen, and at the very end how well the castle was held.
class ResultKofu final : public ResultResearch {
public:
    using ResultResearch::ResultResearch;

    // Past the defence the map itself leads home.
    bool IsEventReturnToMap() const override;

private:
    bool isConditionEachEvent() const override;
    void addMessageEachEvent() override;
    bool getCanShowSpecialEffect() const override { return hasGrade(); }
    Task<> playFinalResult(CancellationToken inToken) override;

    KofuData& kofu() const;
};

}
