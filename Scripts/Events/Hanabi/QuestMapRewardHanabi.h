/*
 * Describes what the screen after a battle has to show, and declares the component that plays it.
 * The caller builds the data once with the rewards, the ending and the reached target; its own
 * fields are constant, so the choices cannot change between loading and playing. The component
 * picks its titles, backgrounds and steps from them.
 */
#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct HanabiCompleteData {
    // It is read when IsComplete leads to the panel with the figure.
    int LeaderSwordId = 0;
    bool IsAllClear = false; // there is nothing left to reach: only the title plays
    // IsAllClear is tested first, so with both set this one has no effect.
    bool IsComplete = false; // a target was reached
    std::string CompleteMsg;
};

struct QuestMapRewardHanabiData final : QuestMapRewardBaseData {
    // GoHome and Survey each load a title of their own, and LeaderSeriouslyInjure removes the
    // background picture.
    enum class ReturnTypeEnum { None, GoHome, Survey, Lose, LeaderSeriouslyInjure };

    // The defaults stand for no reached target and no extra fade, which is how the settlement at
    // home uses it.
    QuestMapRewardHanabiData(std::vector<QuestMapRewardItemData> inRewardItemDataList, ReturnTypeEnum inReturnType,
                             HanabiCompleteData inCompleteData = {}, bool inIsRewardHideFade = false)
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), ReturnType(inReturnType),
          CompleteData(std::move(inCompleteData)), IsRewardHideFade(inIsRewardHideFade)
    {
    }

    const ReturnTypeEnum ReturnType;
    const HanabiCompleteData CompleteData;
    // It takes effect after rewards were shown, and not when a target was reached.
    const bool IsRewardHideFade;
};

// After a battle of the fireworks event, and at its end.
class QuestMapRewardHanabi final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardHanabi, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    using Ending = QuestMapRewardHanabiData::ReturnTypeEnum;

    const QuestMapRewardHanabiData& data() const;
    void addBackground(std::vector<Asset>& ioAssetList, std::string inPath);
    Task<> playIn(CancellationToken inToken);
    Task<> loadHanabiBg(CancellationToken inToken);
    Task<> playComplete(CancellationToken inToken);
};

}
