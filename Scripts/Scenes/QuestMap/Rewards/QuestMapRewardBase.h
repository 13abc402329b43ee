#pragma once

#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardView.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

class Asset;

// What one presentation shows. A kind may derive its own.
struct QuestMapRewardBaseData : Counted {
    explicit QuestMapRewardBaseData(std::vector<QuestMapRewardItemData> inRewardItemDataList,
                                    std::function<void()> inEndCallback = {})
        : RewardItemDataList(std::move(inRewardItemDataList)), EndCallback(std::move(inEndCallback))
    {
    }

    const std::vector<QuestMapRewardItemData> RewardItemDataList;
    const std::function<void()> EndCallback;
};

// A kind of presentation: it loads its pictures, and puts the steps below in its own order. It lives for one play of
// QuestMapRewardManager.
class QuestMapRewardBase : public Component {
    COMPONENT(QuestMapRewardBase, Component)
public:
    // How long a line stays, and the last one.
    static constexpr float WAITTIME_COMMON = 2.5f, WAITTIME_FAST = 1.0f;

    virtual void Initialize(Shared<QuestMapRewardBaseData> inData) { m_rewardData = std::move(inData); }
    virtual void SetAssetLoad(std::vector<Asset>& ioAssetList); // the usual background and sound
    void AddGetItemBundles(std::vector<Asset>& ioAssetList) const;
    void SetView(QuestMapRewardView& inView);
    virtual Task<> PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken) = 0;

protected:
    static std::string getRewardPath(std::string_view inName); // of a title, in the player's language
    void setTitleAssetLoad(std::vector<Asset>& ioAssetList, std::string_view inName);

    // ---- Background and title.
    Task<> startBgIn(bool inIsActiveTextBg, CancellationToken inToken)
    {
        return startBgIn(inIsActiveTextBg, true, inToken);
    }
    Task<> startBgIn(bool inIsActiveTextBg, bool inShowBackground, CancellationToken inToken);
    Task<> startCutInClearText(CancellationToken inToken);
    Task<> showTitle(CancellationToken inToken); // until a tap
    void setOverlay(Color inColor, Ref<Material> inMaterial);
    void playClearSE();

    // ---- The band. Its first line takes the title's place.
    void setItemTextBox(int inIndex);
    void setItemTextBox(ItemStruct inItem, const std::string& inMessage);
    // The callback changes the band while it is covered.
    Task<> setTextBoxContents(std::function<void()> inCallback, float inWaitTime, CancellationToken inToken);
    Task<> setTextBoxContents(ItemStruct inItem, std::string inMessage, CancellationToken inToken);
    // One after another, the last one briefly: the first so many of the data, or these.
    Task<> playRewardContents(int inRewardContentNum, CancellationToken inToken);
    Task<> playRewardContents(std::vector<QuestMapRewardItemData> inRewards, CancellationToken inToken);
    Task<> playEveryReward(float inLastWaitTime, CancellationToken inToken); // all of the data
    Task<> fadeOutRewardItemInfo(CancellationToken inToken);
    // These until a tap, and then they fade. Nothing for none.
    Task<> tellRewards(std::vector<QuestMapRewardItemData> inRewards, CancellationToken inToken);

    // The title, then all rewards, from one fade to the next.
    Task<> playBetweenFades(float inFadeSeconds, CancellationToken inToken);

    // ---- The end.
    void hideBand(); // with what stands on it
    Task<> waitForOnClick(CancellationToken inToken);
    Task<> waitForOnClickOrTime(float inWaitTime, CancellationToken inToken);
    Task<> fadeHideEffect(CancellationToken inToken);
    void callEndCallback() const;

    Shared<QuestMapRewardBaseData> m_rewardData;
    Ref<QuestMapRewardView> m_rewardView;
    Ref<AudioClip> m_clearSE;

private:
    void onDestroy() override { m_rewardData = nullptr; }
};

}
