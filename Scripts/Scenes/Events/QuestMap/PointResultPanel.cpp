/*
 * Supplies the steps from which the point result panels are built: counting a sum, listing rewards
 * and introducing swords. showRewards makes a row from the prefab for each reward and scrolls the
 * list once more rows exist than fit. introduceSwords goes through the same kind of list and hands
 * each different sword to IntroduceSword, which either tells where it waits or plays its scene.
 * The steps are awaitable, so a derived panel decides their order.
 */
#include "Scripts/Scenes/Events/QuestMap/PointResultPanel.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/RewardReceive/RewardReceivePopupUtil.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

VIEW(PointRewardItem, m_itemImage, m_itemText, m_rewardPointText, m_rewardCG)
VIEW(PointResultPanel, m_getPointText, m_totalPointText, m_canvasGroup, m_noRewardGO, m_rewardListFrame,
     m_rewardItemPrefab, m_itemDisplayCount, m_screenButton)

namespace {

using Reward = ControllerSally::RPointRewardInSword;

constexpr float FADE_DURATION = 0.15f;

}

void PointRewardItem::Initialize(const Reward& inReward, TermKey inPointFormat)
{
    m_itemImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inReward.item_id, inReward.item_type, SizeCategory::M));
    m_itemText->SetText(Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT,
                               CommonItemManager::GetItemName(inReward.item_id, inReward.item_type),
                               inReward.item_num));
    m_rewardPointText->SetText(Format(inPointFormat, inReward.point));
    // Starts invisible; the row appears through FadeItem.
    m_rewardCG->SetAlpha(0);
}

// The fade is started and not awaited, so that it can run beside the scrolling of the list.
void PointRewardItem::FadeItem(float inAlpha) { Tweens::Fade(*m_rewardCG, inAlpha, FADE_DURATION); }

Task<> PointResultPanel::count(const Ref<Text>& inText, int inFrom, int inTo, const CancellationToken& inToken)
{
    return ObjectUtil::CountPointEffectTween(*inText, POINT_ANIM_TIME, inTo, inFrom)->Wait(inToken);
}

// The rewards are taken by value, because the loop holds references into them across its waits.
Task<> PointResultPanel::showRewards(Rewards inRewards, TermKey inPointFormat, CancellationToken inToken)
{
    const float rowHeight = m_rewardItemPrefab->GetRectTransform().Size().y;
    std::vector<Ref<PointRewardItem>> rows;
    for (const Reward& reward : inRewards) {
        auto& row = ObjectUtil::InstantiatePrefabToObject(*m_rewardItemPrefab, m_rewardListFrame->GetGameObject());
        // The index of the row that has to make room, negative while there is still space. With 4
        // places, the fifth row has place 4 and gives 0, so the first row leaves.
        const int place = int(rows.size()), hidden = place - m_itemDisplayCount;
        RectTransform& frame = row.GetRectTransform();
        // Counted from the prefab's own position: the third row sits two row heights below it.
        frame.SetAnchoredPosition({0, frame.AnchoredPosition().y - float(place) * rowHeight});
        row.GetGameObject().SetActive(true);
        row.Initialize(reward, inPointFormat);
        row.FadeItem(1);
        rows.emplace_back(&row);
        if (hidden >= 0) {
            rows[size_t(hidden)]->FadeItem(0);
            // The target is measured from the list's start and not from its last position. At
            // place 5 with 4 shown, hidden is 1 and the frame moves to two row heights. The new
            // row fades in and the old one out meanwhile.
            co_await Tweens::MoveAnchoredY(*m_rewardListFrame, rowHeight * float(hidden + 1), FADE_DURATION)
                ->Wait(inToken);
        }
        // Paces the rows, and also holds for a moment after the last one.
        co_await Delay(REWARD_ANIM_TIME, inToken);
    }
}

Task<> PointResultPanel::introduceSwords(Rewards inRewards, CancellationToken inToken)
{
    std::vector<int> introduced;
    for (const Reward& reward : inRewards) {
        // The type is checked first, so that the id of another kind of item never enters the list
        // and hides a sword with the same number.
        if (reward.item_type == ItemType::SWORD && AddOnce(introduced, reward.item_id))
            co_await IntroduceSword(reward, inToken);
    }
}

Task<> PointResultPanel::IntroduceSword(Reward inReward, CancellationToken inToken)
{
    // A sword in reserve gets the notice alone, without the effect and the scene.
    if (inReward.is_reserve) {
        co_await RewardReceivePopupUtil::TellWhereSwordWaits(inToken);
        co_return;
    }
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::FOUND_SWORD, inToken);
    // Opened after the effect's await and kept to the end of the coroutine, so it covers the whole
    // scene.
    const BgmVolumeChangeScope quiet(inToken);
    co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(inReward.item_id, inReward.is_new_sword), inToken);
}

}
