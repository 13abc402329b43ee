#pragma once

#include "Scripts/Events/Research/QuestMapRewardResearch.h"

namespace Morvek {

struct QuestMapRewardKumamotoData final : QuestMapRewardResearchData {
    QuestMapRewardKumamotoData(std::vector<QuestMapRewardItemData> inRewardItemDataList, bool inIsWin,
                               bool inIsDarkRoadEnd)
        : QuestMapRewardResearchData(std::move(inRewardItemDataList), inIsWin), IsDarkRoadEnd(inIsDarkRoadEnd)
    {
    }

    const bool IsDarkRoadEnd;
};

// The end of the survey of the locked castle: where it ended in the dark, morning comes behind it.
class QuestMapRewardKumamoto final : public QuestMapRewardResearch {
    COMPONENT(QuestMapRewardKumamoto, QuestMapRewardResearch)
public:
    static constexpr const char* KUMAMOTO_DARKROAD_BG = "000463"; // among the stories' backgrounds

private:
    void setAssetBGImageLoad(std::vector<Asset>& ioAssetList) override;
};

}
