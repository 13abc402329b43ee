/*
 * Shows the treasure rewards: background, then the lines with the orbs in front, then a title if
 * the ending has one. The ending in m_rewardData steers both SetAssetLoad and PlayRewardEffect, so
 * the endings they name have to match: a title may only be shown if its picture was requested.
 */
#include "Scripts/Events/Treasure/QuestMapRewardTreasure.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Text.h"
#include "Scripts/Events/Treasure/TreasureUI.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"

namespace Morvek {

VIEW(QuestMapRewardTreasure)

namespace {

using Ending = QuestMapRewardTreasureData::ReturnTypeEnum;

constexpr float FONT_SIZE = 26; // what is lost and what comes home takes four lines

}

Ending QuestMapRewardTreasure::ending() const
{
    // The reward data has to be of the treasure kind; with another the cast throws.
    return dynamic_cast<QuestMapRewardTreasureData&>(*m_rewardData).ReturnType;
}

void QuestMapRewardTreasure::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Titles = AssetData::Battle::QuestReward;
    QuestMapRewardBase::SetAssetLoad(ioAssetList);
    if (ending() == Ending::GoHome)
        setTitleAssetLoad(ioAssetList, Titles::GO_HOME_PATH);
    if (ending() == Ending::Survey)
        setTitleAssetLoad(ioAssetList, Titles::SURVEY_DONE_PATH);
}

// The data passed in is not read: the lines and the ending come from m_rewardData.
Task<> QuestMapRewardTreasure::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_rewardView->RewardItemText().SetFontSize(FONT_SIZE);
    co_await startBgIn(true, linked.Token());
    if (const Ref<TreasureUI> panel = TreasureUI::Instance())
        panel->SetActiveRewardBG(true);
    co_await tellRewards(getOrbSortedInfoList(), linked.Token());
    if (ending() == Ending::GoHome || ending() == Ending::Survey)
        co_await showTitle(linked.Token());
    // With None the band stays, as the hunt goes on and the menu stands over it.
    if (ending() != Ending::None)
        hideBand();
    callEndCallback();
}

std::vector<QuestMapRewardItemData> QuestMapRewardTreasure::getOrbSortedInfoList() const
{
    // A copy, so that the order in m_rewardData stays as it was.
    std::vector<QuestMapRewardItemData> rewards = m_rewardData->RewardItemDataList;
    const auto isOrb = [](const QuestMapRewardItemData& reward) {
        return reward.ItemInfo.ItemType() == ItemType::ICON_ORB;
    };
    const auto orb = FindIf(rewards, isOrb);
    if (!orb)
        return rewards;
    // Taken out before the erase changes the list. The lines item, orb, item become orb, item,
    // item.
    const QuestMapRewardItemData first = *orb;
    std::erase_if(rewards, isOrb);
    rewards.insert(rewards.begin(), first);
    return rewards;
}

}
