/*
 * Declares the moon viewing's reward screen and the data it is given. The data is complete when
 * created, since loading and playing both go by its flags and must agree.
 */
#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Engine {
class CanvasGroup;
}

namespace Morvek {

struct TsukimiQuestMapRewardData final : QuestMapRewardBaseData {
    TsukimiQuestMapRewardData(std::vector<QuestMapRewardItemData> inRewardItemDataList, bool inIsSurveyComplete,
                              bool inHasRabbit)
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), IsSurveyComplete(inIsSurveyComplete),
          HasRabbit(inHasRabbit)
    {
    }

    const bool IsSurveyComplete, HasRabbit;
};

// After a battle of the moon viewing: its dumplings below the moon, and the rabbit when it is found.
class TsukimiQuestMapReward final : public QuestMapRewardBase {
    COMPONENT(TsukimiQuestMapReward, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    const TsukimiQuestMapRewardData& data() const;

    // Both are filled while the assets load. m_rabbitContent stays none when the data has no
    // rabbit.
    Ref<CanvasGroup> m_grassContent, m_rabbitContent;
};

}
