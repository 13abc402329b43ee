#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/AbstractResultSetter.h"

namespace Morvek {

class QuestMapParallelPast;

// The result in the parallel past: its drops are pieces of relics, and every way out leads past the lantern.
class ResultParallelPast final : public AbstractResultSetter {
public:
    using AbstractResultSetter::AbstractResultSetter;

    std::string GetDropRewardText() const override;
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayReward(CancellationToken inToken) override;
    Task<ReturnFinishType> FinishProcess(CancellationToken inToken) override;
    Task<> HomeSallyProcess(CancellationToken inToken) override;
    ReturnFinishType ContinuePopupReturnType() const override;

private:
    Task<> playEndingEffect(CancellationToken inToken);
};

}
