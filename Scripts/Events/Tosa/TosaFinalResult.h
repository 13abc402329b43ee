#pragma once

#include "Scripts/Events/Research/ResearchFinalResult.h"

namespace Morvek {

// How the hunt for the boss has gone. Once the belt has gone, the first of his scenes is told.
// View: Result/TosaFinalResultContent.
class TosaFinalResult final : public ResearchFinalResult {
    COMPONENT(TosaFinalResult, ResearchFinalResult)
private:
    Task<> playRecollectionAfterDisappearResultTelop(CancellationToken inToken) override;
};

}
