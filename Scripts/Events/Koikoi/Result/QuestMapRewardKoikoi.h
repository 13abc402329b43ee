#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct QuestMapRewardKoikoiData final : QuestMapRewardBaseData {
    enum class ReturnTypeEnum { None, GoHome, Survey, Lose };

    QuestMapRewardKoikoiData(std::vector<QuestMapRewardItemData> inRewardItemDataList, ReturnTypeEnum inReturnType,
                             std::function<void()> inOnScreenCovered = {},
                             std::function<Task<>(CancellationToken)> inEffectTask = {})
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), ReturnType(inReturnType),
          OnScreenCovered(std::move(inOnScreenCovered)), EffectTask(std::move(inEffectTask))
    {
    }
    bool IsFinish() const { return ReturnType != ReturnTypeEnum::None; }

    const ReturnTypeEnum ReturnType; // what its title says; none for the first and the last
    const std::function<void()> OnScreenCovered;
    const std::function<Task<>(CancellationToken)> EffectTask; // something of the caller's, over the background
};

// After a battle for flower cards, and at the end: the items, the caller's effect, what there is to say, and the title.
class QuestMapRewardKoikoi final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardKoikoi, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    const QuestMapRewardKoikoiData& data() const;
    Task<> cover(CancellationToken inToken);
    void showBg();
    void callScreenCovered();
    Task<> playMessages(std::vector<QuestMapRewardItemData> inMessages, CancellationToken inToken);
    Task<> playEnd(CancellationToken inToken);
    void setTextBgActive(bool inIsShown);

    bool m_isScreenCovered = false;
};

}
