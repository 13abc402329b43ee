#pragma once

#include "Scripts/Common/RewardReceive/RewardData.h"
#include "Scripts/Records/Castle/MissionApi.h"

namespace Morvek {

// One reward that a claim has brought.
struct MissionRewardContentData final : RewardContentData {
    explicit MissionRewardContentData(const AbstractMissionRewardApi::RItem& inItem);

    bool IsNewSword;
    bool IsFirstGetSword;
};

// All that a claim has brought.
struct ReceivedRewardData {
    explicit ReceivedRewardData(const AbstractMissionRewardApi& inReply);

    // Kind after kind, and within one as the reply lists them.
    std::vector<RewardContentData> ContentsOf(std::initializer_list<RewardType> inTypes) const;

    bool IsReceiveLater; // some of it waits in the gift box
    std::vector<MissionRewardContentData> ContentDataList;
    std::vector<AbstractMissionRewardApi::RFinishMissionIds> FinishMissionIdList;
};

}
