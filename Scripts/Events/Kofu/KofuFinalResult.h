#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/Events/Research/ResearchFinalResult.h"

namespace Morvek {

struct KofuFinalResultArguments final : ResearchFinalResultArguments {
    // Scenes by their moment: before the result, before it leaves, and after that.
    enum Moment { BeforeResult = 1, BeforeLeaving, AfterLeaving };

    int Grade = 0;
    OrderedMap<int, std::vector<int>> SceneIdDic;
    std::vector<Ref<Sprite>> ConditionStampArray; // row by row
};

// How well the castle was held: each row has its own stamp, and the last one is the grade.
// View: Result/KofuFinalResultContent.
class KofuFinalResult final : public ResearchFinalResult {
    COMPONENT(KofuFinalResult, ResearchFinalResult)
private:
    using Moment = KofuFinalResultArguments::Moment;

    void setupBeltContents() override;
    Task<> playRecollectionBeforeResultTelop(CancellationToken inToken) override;
    Task<> playRecollectionBeforeDisappearResultTelop(CancellationToken inToken) override;
    bool isLossRecollectionAvailable() const override;
    Task<> playRecollectionAfterDisappearResultTelop(CancellationToken inToken) override;

    const KofuFinalResultArguments& arguments() const;
    Task<> playMoment(Moment inMoment, CancellationToken inToken); // also ends the music
};

}
