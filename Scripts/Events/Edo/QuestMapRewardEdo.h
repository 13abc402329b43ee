#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct QuestMapRewardEdoData final : QuestMapRewardBaseData {
    enum class ReturnTypeEnum { None, GoHome, Survey };

    QuestMapRewardEdoData(std::vector<QuestMapRewardItemData> inRewardItemDataList, ReturnTypeEnum inReturnType,
                          bool inIsPlayTelop)
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), ReturnType(inReturnType), IsPlayTelop(inIsPlayTelop)
    {
    }

    const ReturnTypeEnum ReturnType;
    const bool IsPlayTelop; // the title of the way home
    int BgId = 20;          // of the battle that was fought
    bool IsFadeHideTelop = false;
    std::function<void()> UpdatePartyInfoCallback; // when the screen is covered
};

// What a free search has brought. The lines go on by themselves, and the last waits for a tap.
class QuestMapRewardEdo final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardEdo, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    const QuestMapRewardEdoData& data() const;
    Task<> playLines(CancellationToken inToken);
    Task<> playFinishTelop(CancellationToken inToken);
};

}
