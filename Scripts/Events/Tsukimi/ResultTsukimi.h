#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class TsukimiData;

// After a battle of the moon viewing: its dumplings, why the party turns back if it must, and the rabbit at the end.
class ResultTsukimi final : public ResultEvent {
public:
    ResultTsukimi(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    ~ResultTsukimi() override;

    std::string GetDropRewardText() const override;
    bool IsRewardAvailable() const override { return true; }
    Task<> PlayReward(CancellationToken inToken) override;
    std::string DestroyRewardReturningToMap() const override;

private:
    std::optional<std::string> orientationLink() const override;
    void addMoonState();
    void addReturnState();

    const Shared<TsukimiData> m_data;
};

}
