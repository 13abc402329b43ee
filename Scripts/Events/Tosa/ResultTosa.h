#pragma once

#include "Scripts/Events/Research/ResultResearch.h"

namespace Morvek {

class TosaData;

// After a battle of the survey with the moving boss: who has been found, who has fallen, and at the end the boss's
// story.
class ResultTosa final : public ResultResearch {
public:
    using ResultResearch::ResultResearch;

    Task<> PlayReward(CancellationToken inToken) override;

private:
    bool getCanShowSpecialEffect() const override { return hasGrade(); }
    Task<> playFinalResult(CancellationToken inToken) override;

    TosaData& tosa() const;
    static Task<> presentSword(int inSwordId, CancellationToken inToken);
};

}
