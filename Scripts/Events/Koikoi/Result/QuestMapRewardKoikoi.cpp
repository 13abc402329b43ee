/*
 * Plays what follows a battle for flower cards as a chain of stages on the map's reward view: item
 * rewards, an effect handed in by the caller, messages, and a closing title. One reward list is
 * split by a predicate, so that items and messages are told at different moments. The stages read
 * the data object held by the base class, and those without content are skipped. They share one
 * flag, which lets the caller's screen callback run once, at whichever stage covers the screen
 * first.
 */
#include "Scripts/Events/Koikoi/Result/QuestMapRewardKoikoi.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"

namespace Morvek {

VIEW(QuestMapRewardKoikoi)

namespace {

using Titles = AssetData::Battle::QuestReward;

constexpr int BACKGROUND_ID = 9;
constexpr auto PICTURE = AssetPathUtil::TypeEnum::png;

// An entry needs both an id above 0 and a type other than ICON_ORB. An orb entry with id 7 would
// still be told as a message.
bool isItem(const QuestMapRewardItemData& inReward)
{
    return inReward.ItemInfo.ItemId() > 0 && inReward.ItemInfo.ItemType() != ItemType::ICON_ORB;
}

bool isMessage(const QuestMapRewardItemData& inReward) { return !isItem(inReward); }

std::vector<QuestMapRewardItemData> chosen(const QuestMapRewardBaseData& inData,
                                           bool (*inIsChosen)(const QuestMapRewardItemData&))
{
    std::vector<QuestMapRewardItemData> rewards;
    std::ranges::copy_if(inData.RewardItemDataList, std::back_inserter(rewards), inIsChosen);
    return rewards;
}

}

const QuestMapRewardKoikoiData& QuestMapRewardKoikoi::data() const
{
    // A reference cast, so data of another type throws std::bad_cast instead of giving null.
    return dynamic_cast<QuestMapRewardKoikoiData&>(*m_rewardData);
}

void QuestMapRewardKoikoi::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Ending = QuestMapRewardKoikoiData::ReturnTypeEnum;
    ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleBattleBackgroundPath(BACKGROUND_ID),
                             [this](Sprite* sprite) { m_rewardView->BgImage->SetSprite(sprite); });
    ioAssetList.emplace_back(AssetPathUtil::EventMapPath("Result/Telop/ResultPanel", PICTURE),
                             [this](Sprite* sprite) { m_rewardView->SetTextBgSprite(sprite, true); });
    ioAssetList.emplace_back(AssetPathUtil::GetSEWavPath(Titles::CLEAR_SE_PATH), m_clearSE);
    // None and Lose load no title: playEnd() is not reached with None, and skips showTitle() for
    // Lose.
    if (data().ReturnType == Ending::GoHome)
        setTitleAssetLoad(ioAssetList, Titles::GO_HOME_KOIKOI_PATH);
    if (data().ReturnType == Ending::Survey)
        setTitleAssetLoad(ioAssetList, Titles::SURVEY_DONE_KOIKOI_PATH);
}

Task<> QuestMapRewardKoikoi::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_rewardView->SetViewType(QuestMapRewardView::ViewType::Koikoi);
    if (auto items = chosen(data(), isItem); !items.empty()) {
        co_await cover(linked.Token());
        co_await tellRewards(std::move(items), linked.Token());
        setTextBgActive(false);
    }
    if (data().EffectTask) {
        // Without items nothing has faded the background in yet, so it is set at once here and the
        // screen reported as covered before the effect starts.
        showBg();
        callScreenCovered();
        co_await data().EffectTask(linked.Token());
    }
    if (auto messages = chosen(data(), isMessage); !messages.empty())
        co_await playMessages(std::move(messages), linked.Token());
    if (data().IsFinish())
        co_await playEnd(linked.Token());
    callEndCallback();
}

Task<> QuestMapRewardKoikoi::cover(CancellationToken inToken)
{
    co_await startBgIn(true, inToken);
    callScreenCovered();
}

void QuestMapRewardKoikoi::showBg()
{
    if (m_rewardView->BgImage->GetSprite())
        m_rewardView->BgImage->SetAlpha(1);
}

// The first time only.
void QuestMapRewardKoikoi::callScreenCovered()
{
    if (!std::exchange(m_isScreenCovered, true) && data().OnScreenCovered)
        data().OnScreenCovered();
}

Task<> QuestMapRewardKoikoi::playMessages(std::vector<QuestMapRewardItemData> inMessages, CancellationToken inToken)
{
    co_await cover(inToken);
    // The text may still hold the name of the last item, so it is emptied before it is made
    // visible again.
    m_rewardView->RewardItemText().SetText("");
    m_rewardView->RewardItemText().SetAlpha(1);
    co_await tellRewards(std::move(inMessages), inToken);
    // Stays up when an ending follows, for playEnd() to put away after the title.
    setTextBgActive(data().IsFinish());
}

Task<> QuestMapRewardKoikoi::playEnd(CancellationToken inToken)
{
    co_await cover(inToken);
    if (data().ReturnType != QuestMapRewardKoikoiData::ReturnTypeEnum::Lose)
        co_await showTitle(inToken);
    setTextBgActive(false);
    m_rewardView->CutInTextImage->GetGameObject().SetActive(false);
}

void QuestMapRewardKoikoi::setTextBgActive(bool inIsShown)
{
    m_rewardView->TextBgImage->GetGameObject().SetActive(inIsShown);
}

}
