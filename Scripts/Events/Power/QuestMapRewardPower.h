#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct QuestMapRewardPowerData final : QuestMapRewardBaseData {
    using QuestMapRewardBaseData::QuestMapRewardBaseData;
};

// After a battle of the power event: the title, and what was won. It begins and ends behind the fade.
class QuestMapRewardPower final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardPower, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken) override
    {
        return playBetweenFades(0.1f, inToken);
    }
};

}
