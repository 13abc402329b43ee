#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

struct QuestMapRewardParallelPastData final : QuestMapRewardBaseData {
    QuestMapRewardParallelPastData(bool inIsBattleClearEffect, std::vector<QuestMapRewardItemData> inRewardItemDataList,
                                   std::function<void()> inEndCallback = {})
        : QuestMapRewardBaseData(std::move(inRewardItemDataList), std::move(inEndCallback)),
          IsBattleClearEffect(inIsBattleClearEffect)
    {
    }

    const bool IsBattleClearEffect; // the title follows
};

// After a battle in the parallel past: a cut-in of a relic's piece and the rewards, over whatever the screen shows.
// Swords alone are not worth that.
class QuestMapRewardParallelPast final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardParallelPast, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

private:
    bool hasTitle() const;
    Task<> playItems(CancellationToken inToken);
    Task<> playArtifactPieceFoundEffect(CancellationToken inToken);

    Ref<GameObject> m_artifactPieceCutInPrefabGO;
};

}
