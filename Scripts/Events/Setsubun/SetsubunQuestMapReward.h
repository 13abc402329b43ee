/*
 * Carries the found items, the kind of ending and the word on beans from the map to the reward
 * effect that plays them.
 */
#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct SetsubunQuestMapRewardData final : QuestMapRewardBaseData {
    enum class ReturnTypeEnum { None, GoHome, Subjugate, Lose };

    // The list is taken by value and moved on, so a caller that passes its own list keeps it
    // unchanged.
    SetsubunQuestMapRewardData(std::vector<QuestMapRewardItemData> inRewardItemDataList, ReturnTypeEnum inReturnType,
                               bool inHasSettleUpEffect)
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), ReturnType(inReturnType),
          HasSettleUpEffect(inHasSettleUpEffect)
    {
    }

    const ReturnTypeEnum ReturnType;
    // Has to agree with what the caller does next: if true, the effect ends without its closing
    // fade.
    const bool HasSettleUpEffect; // the beans follow, over the background
};

// The way home from the bean throwing.
class SetsubunQuestMapReward final : public QuestMapRewardBase {
    COMPONENT(SetsubunQuestMapReward, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    const SetsubunQuestMapRewardData& data() const;
    bool hasTitle() const;
};

}
