#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct QuestMapRewardNormalMapData final : QuestMapRewardBaseData {
    QuestMapRewardNormalMapData(bool inIsLastAreaTelop, std::vector<QuestMapRewardItemData> inRewardItemDataList,
                                std::function<void()> inEndCallback = {})
        : QuestMapRewardBaseData(std::move(inRewardItemDataList), std::move(inEndCallback)),
          IsLastAreaTelop(inIsLastAreaTelop)
    {
    }

    const bool IsLastAreaTelop; // an era is won, not only a battle
};

// After a battle on a map of the eras: the title, a tap, the rewards, a tap. It begins and ends behind the screen's
// fade.
class QuestMapRewardNormalMap final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardNormalMap, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;
};

}
