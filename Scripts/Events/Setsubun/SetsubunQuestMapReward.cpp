/*
 * Plays the step between the sortie and home: background, found items, then a title if the ending
 * has one. What happens last depends on whether the bean panel follows. The assets are picked by
 * the same ending that the playback reads, so m_rewardData has to be set before either.
 */
#include "Scripts/Events/Setsubun/SetsubunQuestMapReward.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(SetsubunQuestMapReward)

namespace {

using Ending = SetsubunQuestMapRewardData::ReturnTypeEnum;

constexpr float FADE_SECONDS = 0.1f;

}

const SetsubunQuestMapRewardData& SetsubunQuestMapReward::data() const
{
    return dynamic_cast<SetsubunQuestMapRewardData&>(*m_rewardData);
}

bool SetsubunQuestMapReward::hasTitle() const
{
    // The endings None and Lose go without a title, so none is loaded or shown for them.
    return data().ReturnType == Ending::GoHome || data().ReturnType == Ending::Subjugate;
}

void SetsubunQuestMapReward::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Titles = AssetData::Battle::QuestReward;
    QuestMapRewardBase::SetAssetLoad(ioAssetList);
    if (hasTitle())
        setTitleAssetLoad(ioAssetList,
                          data().ReturnType == Ending::GoHome ? Titles::GO_HOME_PATH : Titles::SUBJUGATE_DONE_PATH);
}

// The argument is left unnamed and unused; data() reads m_rewardData instead.
Task<> SetsubunQuestMapReward::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await startBgIn(true, linked.Token());
    co_await scenes->Fade(SceneFadeType::In, linked.Token(), FADE_SECONDS);
    co_await tellRewards(data().RewardItemDataList, linked.Token());
    if (hasTitle())
        co_await showTitle(linked.Token());
    if (data().HasSettleUpEffect) {
        // Only the band goes, and the background stays for the beans to slide over. Without beans
        // the scene is faded instead.
        hideBand();
    } else {
        co_await scenes->Fade(SceneFadeType::Out, linked.Token(), FADE_SECONDS);
    }
    callEndCallback();
}

}
