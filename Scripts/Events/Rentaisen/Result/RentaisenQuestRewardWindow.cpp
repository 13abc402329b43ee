/*
 * Shows the earnings in one box, in two stages: first the points, where bonuses are counted onto
 * the sum of the sortie and the total rises to its new value, then the rewards one by one,
 * followed by the new swords. The window and both contents share one RentaisenData, whose SettleUp
 * has to be filled. Initialize comes first, because it stores that data and hides what later fades
 * in; the assets are loaded next, and only then may StartEffect run. The stages wait for taps, so
 * the player sets the pace.
 */
#include "Scripts/Events/Rentaisen/Result/RentaisenQuestRewardWindow.h"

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
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Events/Rentaisen/Result/GetSwordBeltEffect.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(RentaisenQuestRewardPointContent, m_pointContentCG, m_getPointTitleText, m_getPointText, m_getPointUnitText,
     m_totalPointTitleText, m_totalPointText, m_totalPointUnitText, m_pointUpCG, m_clearBonusCG, m_pointUpItemNameText,
     m_pointUpUsePointText, m_clearBonusPointText, m_getPointFinishButton)
VIEW(RentaisenQuestRewardAchievementRewardContent, m_rewardContentCG, m_rewardIconAreaCG, m_rewardTitleEffectImage,
     m_rewardIconImage, m_rewardIconMaskImage, m_achievementPointBackgroundImage, m_rewardItemText,
     m_achievementPointNameText, m_achievementPointText, m_achievementPointUnitText, m_rewardFinishButton)
VIEW(RentaisenQuestRewardWindow, m_resultBoxWindowImage, m_whiteImage, m_pointContent, m_achievementRewardContent)

namespace {

namespace Terms = LocalizationKeys::EVENT::RENTAISEN;

constexpr float COUNT_SECONDS = 0.5f, FADE_SECONDS = 0.2f;

}

// ---- The points.

void RentaisenQuestRewardPointContent::Initialize(Shared<RentaisenData> inRentaisenData)
{
    m_rentaisenData = std::move(inRentaisenData);
    const RentaisenData& data = *m_rentaisenData;
    const auto point = RentaisenData::Settings().point;
    m_getPointTitleText->SetText(Format(Terms::POINTGET_POINTNAME, point.name));
    m_getPointText->SetText(std::to_string(data.SallyTotalPoint));
    m_getPointUnitText->SetText(point.unit);
    m_totalPointTitleText->SetText(Format(Terms::TOTAL_POINT_LABEL, point.name));
    // The total is first shown as it was before this series. With a settled total of 1500 of which
    // 400 were brought home it reads 1100, and StartEffect later counts it up to 1500.
    m_totalPointText->SetText(std::to_string(data.SettleUp->point - data.SettleUp->takeout->point));
    m_totalPointUnitText->SetText(point.unit);
    // The name is set only if an item was used and the master table knows it. Its panel is shown
    // only after an item was used.
    if (const ConsumableMaster* const item =
            data.IsUsePointupItem() ? ConsumableMasterTable::GetData(data.PointUpItem->consumable_id) : nullptr)
        m_pointUpItemNameText->SetText(item->Name);
    m_pointUpUsePointText->SetText(std::to_string(data.ItemBonusPoint()));
    m_clearBonusPointText->SetText(std::to_string(data.ClearBonusPoint()));

    m_pointContentCG->SetAlpha(0);
    // The numbers are hidden singly as well as through their group, because StartEffect shows the
    // group at once and then fades in the total and the earned points separately.
    for (const Ref<Text>& text : {m_getPointText, m_getPointUnitText, m_totalPointText, m_totalPointUnitText})
        text->SetAlpha(0);
    m_pointUpCG->GetGameObject().SetActive(false);
    m_clearBonusCG->GetGameObject().SetActive(false);
}

Task<> RentaisenQuestRewardPointContent::StartEffect(CancellationToken inToken)
{
    const RentaisenData& data = *m_rentaisenData;
    m_pointContentCG->SetAlpha(1);
    co_await Tweens::MakeSequence()
        ->AppendInterval(0.3f)
        ->Append(Tweens::Fade(*m_totalPointText, 1, FADE_SECONDS))
        ->Join(Tweens::Fade(*m_totalPointUnitText, 1, FADE_SECONDS))
        ->AppendInterval(0.3f)
        ->Append(Tweens::Fade(*m_getPointText, 1, FADE_SECONDS))
        ->Join(Tweens::Fade(*m_getPointUnitText, 1, FADE_SECONDS))
        ->SetTarget(this)
        ->Wait(inToken, TweenCancel::Complete);

    // A running sum, so that each bonus goes on from where the last one stopped. With 300 points,
    // an item bonus of 60 and a clear bonus of 40, the text counts from 300 to 360 and then to
    // 400; without the item it goes from 300 to 340.
    int earned = data.SallyTotalPoint;
    if (data.IsUsePointupItem()) {
        co_await startBonusPointCountUpEffect(m_pointUpCG, earned, earned + data.ItemBonusPoint(), inToken);
        earned += data.ItemBonusPoint();
    }
    // A clear bonus of zero plays nothing, while the item's panel depends only on whether an item
    // was used.
    if (data.ClearBonusPoint() >= 1)
        co_await startBonusPointCountUpEffect(m_clearBonusCG, earned, earned + data.ClearBonusPoint(), inToken);
    const int total = data.SettleUp->point;
    // The end value is passed before the start value, here as in the bonus count below.
    co_await ObjectUtil::CountPointEffectTween(*m_totalPointText, COUNT_SECONDS, total,
                                               total - data.SettleUp->takeout->point)
        ->Wait(inToken, TweenCancel::Complete);
    co_await Delay(0.3, inToken);
    co_await m_getPointFinishButton->WaitForClick(inToken);
}

// It rises from the number that it is added to.
Task<> RentaisenQuestRewardPointContent::startBonusPointCountUpEffect(Ref<CanvasGroup> inBonus, int inFrom, int inTo,
                                                                      CancellationToken inToken)
{
    constexpr float RISE = 26;
    RectTransform& bonus = inBonus->GetRectTransform();
    // Put back to y 0 and made transparent before it is activated, so that it does not flash up at
    // its final place.
    bonus.SetAnchoredPosition({bonus.AnchoredPosition().x, 0});
    inBonus->SetAlpha(0);
    inBonus->GetGameObject().SetActive(true);
    // Fade and rise run together, and the count starts when the longer of them is done: 0.3
    // seconds of rising and 0.5 of counting.
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(*inBonus, 1, FADE_SECONDS))
        ->Join(Tweens::MoveAnchoredY(bonus, RISE, 0.3f))
        ->Append(ObjectUtil::CountPointEffectTween(*m_getPointText, COUNT_SECONDS, inTo, inFrom))
        ->SetTarget(this)
        ->Wait(inToken);
    // Switched off before the pause, so the panels of the two bonuses are not up together.
    inBonus->GetGameObject().SetActive(false);
    co_await Delay(0.3, inToken);
}

// ---- The rewards.

void RentaisenQuestRewardAchievementRewardContent::Initialize(Shared<RentaisenData> inRentaisenData)
{
    m_rentaisenData = std::move(inRentaisenData);
    const auto point = RentaisenData::Settings().point;
    m_rewardContentCG->SetAlpha(0);
    m_achievementPointNameText->SetText(point.name);
    m_achievementPointUnitText->SetText(Format(Terms::ACHIEVED_POINT_AMOUNT_LABEL, point.unit));
}

void RentaisenQuestRewardAchievementRewardContent::SetLoadBundles(std::vector<Asset>& ioAssetList)
{
    // The rewards come from the data stored by Initialize, which therefore has to run before the
    // assets are listed.
    const std::vector<RReward>& rewards = m_rentaisenData->SettleUp->reward;
    CommonItemManager::Instance()->AddRewardBundles(ioAssetList, rewards, SizeCategory::L);
    // The belt is loaded only if at least one reward is a sword. Without it m_getSwordEffect stays
    // unset, and StartEffect ends after the last reward's tap.
    if (!Contains(rewards, int(ItemType::SWORD), &RReward::item_type))
        return;
    const std::string belt = AssetPathUtil::GetAssetbundleCommonPath("Effects/NewSwordBelt/GetSwordContent",
                                                                     AssetPathUtil::TypeEnum::prefab);
    ioAssetList.emplace_back(belt, [this](GameObject& prefab) {
        // The belt is hung beside the window rather than inside it. This takes the window to be
        // the direct parent of this content, and to have a parent itself.
        GameObject& window = *GetGameObject().Parent();
        m_getSwordEffect = Clone(prefab, window.Parent()).GetComponent<GetSwordBeltEffect>();
    });
}

Task<> RentaisenQuestRewardAchievementRewardContent::StartEffect(CancellationToken inToken)
{
    GetGameObject().SetActive(true);
    // Each reward has the box to itself until the player taps, in the order of the settlement.
    for (const RReward& reward : m_rentaisenData->SettleUp->reward) {
        co_await present(reward, inToken);
        co_await m_rewardFinishButton->WaitForClick(inToken);
    }
    if (m_getSwordEffect)
        co_await startGetSwordEffect(inToken);
}

Task<> RentaisenQuestRewardAchievementRewardContent::present(RReward inReward, CancellationToken inToken)
{
    m_rewardItemText->SetText(Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT,
                                     CommonItemManager::GetItemName(inReward.item_id, inReward.item_type),
                                     inReward.item_num));
    m_rewardIconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inReward.item_id, inReward.item_type, SizeCategory::L));
    m_achievementPointText->SetText(std::to_string(inReward.point));
    // The same widgets serve one reward after another, so their alphas are reset each time.
    // Otherwise the second reward would begin with the icon and points of the first animation
    // already visible.
    m_rewardContentCG->SetAlpha(1);
    m_rewardTitleEffectImage->SetAlpha(1);
    m_achievementPointBackgroundImage->SetAlpha(0);
    m_rewardIconAreaCG->SetAlpha(0);
    m_rewardIconMaskImage->SetAlpha(0);
    for (const Ref<Text>& text : {m_achievementPointNameText, m_achievementPointText, m_achievementPointUnitText})
        text->SetAlpha(0);
    // The points that were needed appear before the item they bring. The mask's two yoyo loops
    // take it up to 0.9 and back to 0 in 0.6 seconds, so it outlasts the icon's fade of 0.2 and
    // leaves the icon uncovered.
    return Tweens::MakeSequence()
        ->Append(Tweens::Fade(*m_rewardTitleEffectImage, 0, 0.25f))
        ->AppendInterval(0.3f)
        ->Append(Tweens::Fade(*m_achievementPointBackgroundImage, 1, FADE_SECONDS))
        ->AppendInterval(0.1f)
        ->AppendCallback([this] {
            m_achievementPointNameText->SetAlpha(1);
            m_achievementPointUnitText->SetAlpha(1);
        })
        ->Append(Tweens::Fade(*m_achievementPointText, 1, FADE_SECONDS))
        ->AppendInterval(0.1f)
        ->Append(Tweens::Fade(*m_rewardIconAreaCG, 1, FADE_SECONDS))
        ->Join(Tweens::Fade(*m_rewardIconMaskImage, 0.9f, 0.3f)->SetLoops(2, LoopType::Yoyo))
        ->AppendInterval(0.05f)
        ->SetTarget(this)
        ->Wait(std::move(inToken));
}

Task<> RentaisenQuestRewardAchievementRewardContent::startGetSwordEffect(CancellationToken inToken)
{
    // The belt runs once, however many swords there are. A second pass over the rewards then
    // introduces the swords and leaves out other items.
    co_await m_getSwordEffect->StartEffect(inToken);
    for (const RReward& reward : m_rentaisenData->SettleUp->reward) {
        if (reward.item_type != ItemType::SWORD)
            continue;
        // A sword held in reserve gets a notice of where it waits in place of its introduction
        // scene.
        if (reward.is_reserve)
            co_await RewardReceivePopupUtil::TellWhereSwordWaits(inToken);
        else
            co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(reward.item_id, reward.is_new_sword, false), inToken);
    }
    // The belt hangs outside this window, so it is removed here by hand once the last sword has
    // been shown.
    Destroy(&m_getSwordEffect->GetGameObject());
}

// ---- Both.

void RentaisenQuestRewardWindow::Initialize(Shared<RentaisenData> inRentaisenData)
{
    // The window keeps the data for itself too, as StartEffect looks there for rewards.
    m_rentaisenData = inRentaisenData;
    m_pointContent->Initialize(inRentaisenData);
    m_achievementRewardContent->Initialize(inRentaisenData);
    m_resultBoxWindowImage->SetAlpha(0);
}

Task<> RentaisenQuestRewardWindow::StartEffect(CancellationToken inToken)
{
    GetGameObject().SetActive(true); // before, it would catch the taps of the result below it
    co_await Tweens::Fade(*m_resultBoxWindowImage, 1, 0.5f)->Wait(inToken, TweenCancel::Complete);
    co_await m_pointContent->StartEffect(inToken);
    // With no rewards the points stay on screen, and the task ends after their tap.
    if (m_rentaisenData->SettleUp->reward.empty())
        co_return;
    // The points are exchanged for the rewards at full white. The cover goes in one step, and the
    // first reward begins with its title effect at full alpha, so the flash dies away there.
    m_whiteImage->SetAlpha(0);
    m_whiteImage->GetGameObject().SetActive(true);
    co_await Tweens::Fade(*m_whiteImage, 1, 0.1f)->Wait(inToken);
    m_whiteImage->GetGameObject().SetActive(false);
    m_pointContent->GetGameObject().SetActive(false);
    co_await m_achievementRewardContent->StartEffect(inToken);
}

}
