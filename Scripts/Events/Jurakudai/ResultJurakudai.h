#pragma once

#include "Scripts/Events/Research/ResultResearch.h"

namespace Morvek {

class JurakudaiData;

// The last battle of this survey, won or lost, is followed by the grade.
class ResultJurakudai final : public ResultResearch {
public:
    using ResultResearch::ResultResearch;

private:
    bool getCanShowSpecialEffect() const override { return hasGrade(); }
    bool tellsOfCheckpoint() const override { return false; }
    Task<> playFinalResult(CancellationToken inToken) override;

    JurakudaiData& jurakudai() const;
};

}
