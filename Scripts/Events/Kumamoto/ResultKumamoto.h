#pragma once

#include "Scripts/Events/Research/ResultResearch.h"

namespace Morvek {

class KumamotoData;

// After a battle in the locked castle: a key, a lantern, or a boss who is no more.
class ResultKumamoto final : public ResultResearch {
public:
    using ResultResearch::ResultResearch;

private:
    bool isConditionEachEvent() const override;
    void addMessageEachEvent() override;
    bool getCanShowSpecialEffect() const override { return hasBossDirection(); }
    Task<> playFinalReward(CancellationToken inToken) override;
    Task<> commonEffect(CancellationToken inToken) override;
    Task<> playFinalResult(CancellationToken inToken) override;

    int foughtCategory() const;
    KumamotoData& kumamoto() const;
};

}
