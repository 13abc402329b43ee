#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct QuestMapRewardTreasureData final : QuestMapRewardBaseData {
    enum class ReturnTypeEnum { None, GoHome, Survey, Lose };

    QuestMapRewardTreasureData(std::vector<QuestMapRewardItemData> inRewardItemDataList, ReturnTypeEnum inReturnType)
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), ReturnType(inReturnType)
    {
    }

    const ReturnTypeEnum ReturnType; // anything but None ends the hunt
};

// After a battle of the treasure hunt, and at its end. The orbs are told first.
class QuestMapRewardTreasure final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardTreasure, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    QuestMapRewardTreasureData::ReturnTypeEnum ending() const;
    std::vector<QuestMapRewardItemData> getOrbSortedInfoList() const;
};

}
