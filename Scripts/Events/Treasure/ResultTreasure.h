#pragma once

#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"

namespace Morvek {

class QuestMapTreasure;
class TreasureData;

// After a battle of the treasure hunt: what it has won, and the settlement if the hunt ends here. Otherwise the map's
// menu follows.
class ResultTreasure final : public ResultEvent {
public:
    ResultTreasure(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder);
    ~ResultTreasure() override;

    std::string GetDropRewardText() const override;
    bool IsRewardAvailable() const override { return true; }
    Task<> PlayReward(CancellationToken inToken) override;
    std::string DestroyRewardReturningToMap() const override; // until then it covers the party

private:
    void addOrbMessage();
    void addEndMessage();

    const Ref<QuestMapTreasure> m_questMapClass; // none in the developers' scenes
    const Shared<const TreasureData> m_data;
};

}
