#pragma once

#include "Scripts/Events/Research/ResearchFinalResult.h"

namespace Morvek {

// What the search has come to, and all that its last boss leaves to tell. View: Result/TempoEdoFinalResultContent.
class TempoEdoFinalResult final : public ResearchFinalResult {
    COMPONENT(TempoEdoFinalResult, ResearchFinalResult)
private:
    void setupBeltContents() override;
    Task<> playRecollectionAfterDisappearResultTelop(CancellationToken inToken) override
    {
        return playBossScenes(std::move(inToken));
    }

    Ref<GameObject> m_landingStage;
};

}
