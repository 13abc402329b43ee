/*
 * Loads and plays the reward display of a survey. SetAssetLoad queues the images and sound, then
 * PlayRewardEffect brings in the background, shows the rewards, waits for a tap and ends on the
 * title. Both ask the same win flag, so after a defeat only the background is queued and shown.
 * The shorter telop queues nothing and finishes by fading out its whole view and calling the end
 * callback.
 */
#include "Scripts/Events/Research/QuestMapRewardResearch.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"

namespace Morvek {

VIEW(QuestMapRewardJustItemTelop)
VIEW(QuestMapRewardResearch)

Task<> QuestMapRewardJustItemTelop::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    // The waits below end when the caller cancels or when this component is destroyed, whichever
    // comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await startBgIn(true, linked.Token());
    co_await playEveryReward(0, linked.Token());
    co_await waitForOnClick(linked.Token());
    co_await Tweens::Fade(*m_rewardView->GetComponent<CanvasGroup>(), 0, 0.5f)
        ->Wait(linked.Token(), TweenCancel::Complete);
    callEndCallback();
}

// The cast to a reference throws std::bad_cast for other data, so m_rewardData must already hold a
// QuestMapRewardResearchData when assets are queued.
bool QuestMapRewardResearch::isWin() const { return dynamic_cast<QuestMapRewardResearchData&>(*m_rewardData).IsWin; }

void QuestMapRewardResearch::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Paths = AssetData::Battle::QuestReward;
    setAssetBGImageLoad(ioAssetList);
    if (!isWin())
        return;
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(Paths::CLEAR_SE_PATH), m_clearSE);
    setTitleAssetLoad(ioAssetList, Paths::SURVEY_DONE_PATH);
}

void QuestMapRewardResearch::setAssetBGImageLoad(std::vector<Asset>& ioAssetList)
{
    setBackgroundLoad(ioAssetList, AssetPathUtil::EventMapPath(EVENT_SPECIAL_BG_PATH, AssetPathUtil::TypeEnum::png));
}

void QuestMapRewardResearch::setBackgroundLoad(std::vector<Asset>& ioAssetList, std::string inPath)
{
    // The callback holds a bare this, so the component must still exist when the sprite is
    // delivered.
    ioAssetList.emplace_back(std::move(inPath), [this](Sprite* sprite) { m_rewardView->BgImage->SetSprite(sprite); });
}

Task<> QuestMapRewardResearch::PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken)
{
    co_await NextFrame(inToken);
    co_await startBgIn(isWin(), inToken);
    if (!isWin())
        co_return;
    // Without items there is no tap to wait for either: the title follows the background directly.
    if (!inData->RewardItemDataList.empty()) {
        co_await playEveryReward(WAITTIME_COMMON, inToken);
        co_await waitForOnClick(inToken);
        co_await fadeOutRewardItemInfo(inToken);
    }
    co_await showTitle(inToken);
    m_rewardView->TextBgImage->GetGameObject().SetActive(false);
    m_rewardView->CutInTextImage->GetGameObject().SetActive(false);
}

}
