#pragma once

#include "Scripts/Events/Research/ResearchFinalResult.h"

namespace Morvek {

// What the way through the locked castle has come to, and all that its last boss leaves to tell.
// View: Result/KumamotoFinalResultContent.
class KumamotoFinalResult final : public ResearchFinalResult {
    COMPONENT(KumamotoFinalResult, ResearchFinalResult)
private:
    void setupBeltContents() override;
    Task<> playRecollectionAfterDisappearResultTelop(CancellationToken inToken) override
    {
        return playBossScenes(std::move(inToken));
    }
};

}
