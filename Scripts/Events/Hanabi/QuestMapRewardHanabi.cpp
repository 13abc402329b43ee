/*
 * Plays the screen after a battle or at the end of a sortie, with its steps chosen by the ending,
 * the rewards and whether a target was reached. All of them read m_rewardData through data(),
 * which must be set before SetAssetLoad, since that already picks the title by the ending.
 * PlayRewardEffect then runs from the fade-in through the rewards and the reached target to the
 * last title. Both of its ways out run the end callback.
 */
#include "Scripts/Events/Hanabi/QuestMapRewardHanabi.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Events/Hanabi/HanabiCompleteResult.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapRewardHanabi)

namespace {

using Titles = AssetData::Battle::QuestReward;
using Paths = AssetData::Event::Major::Hanabi;

// The short time uncovers the screen at the start; the longer one is for the fades around the
// panel of a reached target.
constexpr float FADE_IN_SECONDS = 0.1f, FADE_TIME = 0.3f;
constexpr int BACKGROUND_ID = 471;

std::string fireworksPath()
{
    return AssetPathUtil::GetAssetbundleEventMajorPath(Paths::REWARD_BG_PATH, AssetPathUtil::TypeEnum::png);
}

}

const QuestMapRewardHanabiData& QuestMapRewardHanabi::data() const
{
    // Data of another event's type makes the cast throw.
    return dynamic_cast<QuestMapRewardHanabiData&>(*m_rewardData);
}

void QuestMapRewardHanabi::addBackground(std::vector<Asset>& ioAssetList, std::string inPath)
{
    // The callback writes into this component's view, so the component must live until the load is
    // done. A later load of another path replaces the picture.
    ioAssetList.emplace_back(std::move(inPath), [this](Sprite* sprite) { m_rewardView->BgImage->SetSprite(sprite); });
}

void QuestMapRewardHanabi::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    addBackground(ioAssetList, AssetPathUtil::GetAssetbundleBattleBackgroundPath(BACKGROUND_ID));
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(Titles::CLEAR_SE_PATH), m_clearSE);
    if (data().ReturnType == Ending::GoHome)
        setTitleAssetLoad(ioAssetList, Titles::GO_HOME_PATH);
    if (data().ReturnType == Ending::Survey)
        setTitleAssetLoad(ioAssetList, Titles::SURVEY_DONE_PATH);
}

Task<> QuestMapRewardHanabi::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    // Leaving the screen cancels the steps as well as the caller's token does.
    const CancellationSource linked {inToken, DestroyToken()};
    const bool isComplete = data().CompleteData.IsComplete;
    if (data().CompleteData.IsAllClear) {
        // The fireworks are loaded before the fade-in, so the plain background never shows on this
        // way.
        co_await loadHanabiBg(linked.Token());
        co_await playIn(linked.Token());
        co_await showTitle(linked.Token());
        co_return callEndCallback();
    }
    co_await playIn(linked.Token());
    if (data().ReturnType == Ending::GoHome)
        co_await showTitle(linked.Token());
    // For Lose with two items and no target reached, the screen fades in, the items play, a tap is
    // awaited, the item texts fade out, and the end callback runs. With an empty list there is no
    // tap to wait for.
    if (!data().RewardItemDataList.empty()) {
        co_await playRewardContents(data().RewardItemDataList, linked.Token());
        co_await waitForOnClick(linked.Token());
        // With a reached target the rewards stay up, because playComplete covers them with its own
        // fade to dark.
        if (!isComplete)
            co_await fadeOutRewardItemInfo(linked.Token());
        if (!isComplete && data().IsRewardHideFade)
            co_await fadeHideEffect(linked.Token());
    }
    if (isComplete)
        co_await playComplete(linked.Token());
    // The survey's title comes last, after rewards and target, whereas the go-home title opens the
    // screen.
    if (data().ReturnType == Ending::Survey) {
        co_await loadHanabiBg(linked.Token());
        co_await showTitle(linked.Token());
    }
    hideBand();
    callEndCallback();
}

// A badly hurt leader is told of over what the screen shows.
Task<> QuestMapRewardHanabi::playIn(CancellationToken inToken)
{
    if (data().ReturnType == Ending::LeaderSeriouslyInjure)
        m_rewardView->BgImage->SetSprite(nullptr);
    // The background comes in under the cover, and only then is the scene uncovered.
    co_await startBgIn(true, inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken, FADE_IN_SECONDS);
}

Task<> QuestMapRewardHanabi::loadHanabiBg(CancellationToken inToken)
{
    const InputLock lock;
    std::vector<Asset> assets;
    addBackground(assets, fireworksPath());
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // playComplete can have set the fireworks already, but this image is switched on here alone,
    // so the survey calls this method in either case.
    m_rewardView->TextBgImage->GetGameObject().SetActive(true);
}

// The panel comes and goes behind a fade, and before the last title the fireworks are there when it has gone. Its load
// ends with this component alone.
Task<> QuestMapRewardHanabi::playComplete(CancellationToken inToken)
{
    const std::string name {Paths::COMPLETE_GO_PATH};
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await scenes->Fade(SceneFadeType::Out, inToken, FADE_TIME);
    Ref<HanabiCompleteResult> panel;
    {
        // The lock ends with the block, before the panel waits for its tap.
        const InputLock lock;
        Ref<GameObject> prefab;
        std::vector<Asset> assets;
        // Two loads are needed: the figure and the sound can be queued only by the panel, which
        // exists only once its prefab is here.
        assets.emplace_back(AssetPathUtil::EventView(name), prefab);
        if (data().ReturnType == Ending::Survey)
            addBackground(assets, fireworksPath());
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), DestroyToken());
        panel = &scenes->GetPreFadeContents<HanabiCompleteResult>(*prefab, name);
        // A moved-from vector is valid but its content is unspecified, so it is emptied before its
        // second use.
        assets.clear();
        panel->SetAssetLoad(assets, data().CompleteData.LeaderSwordId);
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), DestroyToken());
    }
    // The band goes while the screen is dark, so its end is not seen.
    hideBand();
    panel->Initialize(data().CompleteData.CompleteMsg);
    co_await scenes->Fade(SceneFadeType::In, inToken, FADE_TIME);
    co_await panel->Play(inToken);
    co_await scenes->Fade(SceneFadeType::Out, inToken, FADE_TIME);
    // The panel must go between the two fades; removed later, it would vanish in plain sight.
    scenes->DestroyPreFadeContents(name);
    co_await scenes->Fade(SceneFadeType::In, inToken, FADE_TIME);
}

}
