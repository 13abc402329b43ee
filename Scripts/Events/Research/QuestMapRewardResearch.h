#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardBase.h"

namespace Morvek {

// The lines alone, over whatever the screen shows, and a tap.
class QuestMapRewardJustItemTelop final : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardJustItemTelop, QuestMapRewardBase)
public:
    void SetAssetLoad(std::vector<Asset>&) override { }
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;
};

struct QuestMapRewardResearchData : QuestMapRewardBaseData {
    QuestMapRewardResearchData(std::vector<QuestMapRewardItemData> inRewardItemDataList, bool inIsWin)
        : QuestMapRewardBaseData(std::move(inRewardItemDataList)), IsWin(inIsWin)
    {
    }

    const bool IsWin;
};

// The end of a survey: what it gives, and that it is done. Its background stays for what follows, and after a defeat it
// is all that is shown.
class QuestMapRewardResearch : public QuestMapRewardBase {
    COMPONENT(QuestMapRewardResearch, QuestMapRewardBase)
public:
    static constexpr const char* EVENT_SPECIAL_BG_PATH = "Result/bg_reward"; // in the event's folder

    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
    Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) override;

protected:
    virtual void setAssetBGImageLoad(std::vector<Asset>& ioAssetList);
    void setBackgroundLoad(std::vector<Asset>& ioAssetList, std::string inPath);

private:
    bool isWin() const;
};

}
