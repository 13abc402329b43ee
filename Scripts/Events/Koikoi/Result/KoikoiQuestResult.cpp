/*
 * Shows the settlement at the end of a quest: the points earned, the new total, the rewards
 * reached and, on a second page, the complete hands. Play loads what is needed, has initialize set
 * the starting values and returns the button with which the player leaves. In between, playResult
 * slides the band in, counts the points up, lists the rewards and only then offers the buttons.
 * The texts set by initialize and the counts in countUp are built from the same figures and have
 * to agree, or the numbers would jump.
 */
#include "Scripts/Events/Koikoi/Result/KoikoiQuestResult.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Events/Koikoi/KoikoiCards.h"
#include "Scripts/Events/Koikoi/KoikoiCompleteHandInfo.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/Events/QuestMap/PointResultPanel.h"
#include "Scripts/Scenes/QuestMap/Effects/Slide.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(KoikoiQuestResultRewardItem, m_rootCG, m_itemImage, m_itemNameText, m_itemCountText, m_rewardPointValueText,
     m_rewardPointSuffixTextGO)
VIEW(KoikoiQuestResult, m_telopRootRT, m_rewardContentCG, m_battleRewardPointText, m_handRewardPointText,
     m_totalRewardPointText, m_cumulativeTotalRewardPointText, m_specialSallyCG, m_specialSallyText,
     m_specialSallyRateText, m_rewardItemParentGO, m_rewardItemPrefab, m_itemDisplayCount, m_completeHandsButton,
     m_goToHomeButton, m_continueQuestButton, m_completeHandsContentGO, m_completeHandInfoParentGO, m_effectText,
     m_completePointText, m_backButton)

namespace {

namespace KOIKOI = LocalizationKeys::EVENT::KOIKOI;
using RTakeOut = ControllerKoikoi::RSettleUp::RTakeOut;

constexpr float FADE_DURATION = 0.15f, COUNT_SECONDS = 0.5f, BANNER_SECONDS = 0.35f, NEXT_REWARD_SECONDS = 0.35f;

// Takes the numbers as from and to, while the helper wants the target before the start.
Shared<Tween> count(const Ref<Text>& inText, int inFrom, int inTo)
{
    return ObjectUtil::CountPointEffectTween(*inText, COUNT_SECONDS, inTo, inFrom);
}

}

// ---- A reward.

void KoikoiQuestResultRewardItem::Initialize(const ControllerSally::RPointRewardInSword& inReward)
{
    Sprite* const icon =
        CommonItemManager::Instance()->GetItemSprite(inReward.item_id, inReward.item_type, SizeCategory::M);
    m_itemImage->SetSprite(icon);
    // The image is hidden if there is no icon for the item.
    m_itemImage->GetGameObject().SetActive(icon != nullptr);
    m_itemNameText->SetText(CommonItemManager::GetItemName(inReward.item_id, inReward.item_type));
    m_itemCountText->SetText(Format(LocalizationKeys::COMMON::TEXT::AMOUNT, inReward.item_num));
    // Negative points mean that the reward has no threshold to show, so the number and its suffix
    // both vanish. 0 is still shown.
    m_rewardPointValueText->SetText(inReward.point < 0 ? "" : std::to_string(inReward.point));
    m_rewardPointSuffixTextGO->SetActive(inReward.point >= 0);
    // Invisible until FadeInItem is called.
    m_rootCG->SetAlpha(0);
}

void KoikoiQuestResultRewardItem::FadeInItem() { Tweens::Fade(*m_rootCG, 1, FADE_DURATION); }

void KoikoiQuestResultRewardItem::FadeOutItem()
{
    RectTransform& row = GetRectTransform();
    Tweens::Fade(*m_rootCG, 0, FADE_DURATION);
    // The row loses its height while it fades and keeps its width. It is destroyed when the
    // shrinking ends, through a reference to the object that the callback holds itself.
    Tweens::Resize(row, {row.SizeDelta().x, 0}, FADE_DURATION)->OnComplete([row = Ref(&GetGameObject())] {
        Destroy(row);
    });
}

// ---- The whole.

Task<KoikoiQuestResult::CloseButtonType>
KoikoiQuestResult::Play(Shared<const KoikoiData> inData, bool inIsContinueQuestEnable, CancellationToken inToken)
{
    Ref<KoikoiQuestResult> result;
    {
        const InputLock lock;
        const auto cards = Make<KoikoiCards>();
        Ref<GameObject> handTemplate, prefab;
        std::vector<Asset> assets;
        // Card images are loaded only if some hand is complete; otherwise setHands shows just the
        // row for no hand. The test is wider than the one in setHands, which also wants the hand
        // to be active.
        if (std::ranges::any_of(inData->Hands, [](const auto& hand) { return hand.second.is_complete; }))
            cards->SetAssetLoad(assets, inData->HandCardIds(), SizeCategory::M);
        assets.emplace_back(
            AssetPathUtil::EventMapPath("Result/KoikoiCompleteHandInfo", AssetPathUtil::TypeEnum::prefab),
            handTemplate);
        assets.emplace_back(AssetPathUtil::EventMapPath(NAME, AssetPathUtil::TypeEnum::prefab), prefab);
        CommonItemManager::Instance()->AddRewardBundles(assets, inData->SettleUp->reward, SizeCategory::M);
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
        result = &MorvekSceneManager::Instance()->GetPreFadeContents<KoikoiQuestResult>(*prefab, NAME);
        // The data is moved into the panel, so inData must not be used after this line. The
        // template and the cards are only lent for the call.
        result->initialize(std::move(inData), *handTemplate->GetComponent<KoikoiCompleteHandInfo>(), *cards);
    }
    co_return co_await result->playResult(inIsContinueQuestEnable, inToken);
}

void KoikoiQuestResult::awake()
{
    answer(m_completeHandsButton, [this] { showHands(true); });
    answer(m_backButton, [this] { showHands(false); });
}

// Exactly one of the two pages is active at a time.
void KoikoiQuestResult::showHands(bool inIsShown)
{
    m_completeHandsContentGO->SetActive(inIsShown);
    m_rewardContentCG->GetGameObject().SetActive(!inIsShown);
}

// Needs initialize to have stored the data, and the settlement to contain a takeout; neither is
// checked here.
const RTakeOut& KoikoiQuestResult::takeOut() const { return *m_koikoiData->SettleUp->takeout; }

void KoikoiQuestResult::initialize(Shared<const KoikoiData> inData, KoikoiCompleteHandInfo& inHandTemplate,
                                   const KoikoiCards& inCards)
{
    m_koikoiData = std::move(inData);
    showHands(false);
    m_rewardContentCG->SetAlpha(0);
    m_specialSallyCG->SetAlpha(0);
    // The buttons stay away until playResult has shown everything, so the player can't leave in
    // the middle of the counting.
    for (const Ref<MorvekButton>& button : {m_completeHandsButton, m_goToHomeButton, m_continueQuestButton})
        button->GetGameObject().SetActive(false);
    Slide::Place(*m_telopRootRT, 1);

    const RTakeOut& points = takeOut();
    // The smaller of the base and the final value is the starting point. With a base of 100 and a
    // final 150 it shows 100, and countUp adds the rest; if the points were cut to 60, it shows 60
    // from the start.
    m_battleRewardPointText->SetText(std::to_string(std::min(points.base_enemy_point, points.enemy_point)));
    m_handRewardPointText->SetText(std::to_string(std::min(points.base_hand_point, points.hand_point)));
    m_totalRewardPointText->SetText("0");
    // The settlement's sum already includes this quest, so its points are taken off again: a sum
    // of 1000 with 300 gained starts at 700.
    m_cumulativeTotalRewardPointText->SetText(std::to_string(m_koikoiData->SettleUp->point - points.point));
    if (m_koikoiData->IsSpecialSally()) {
        m_specialSallyText->SetText(
            Format(LocalizationKeys::EVENT::TREASURE::USE_SPECIAL_ITEM_NAME_TEXT, m_koikoiData->PointUpItemName()));
        // The rate is a percentage, so 150 becomes 1.5.
        m_specialSallyRateText->SetText(
            Format(LocalizationKeys::EVENT::TREASURE::POINT_UP_RATE_TEXT, float(points.point_up_rate) / 100));
    }
    // Without any points from hands there is nothing to explain.
    m_effectText->SetText(points.hand_point < 1 ? "" : notice());
    m_completePointText->SetText(std::to_string(points.hand_point));
    setHands(inHandTemplate, inCards);
}

// They open at once, so that they lie there when the player turns the page.
void KoikoiQuestResult::setHands(KoikoiCompleteHandInfo& inTemplate, const KoikoiCards& inCards)
{
    std::vector<Ref<KoikoiCompleteHandInfo>> rows;
    const auto addRow = [&]() -> KoikoiCompleteHandInfo& {
        rows.emplace_back(&ObjectUtil::InstantiatePrefabToObject(inTemplate, *m_completeHandInfoParentGO));
        return *rows.back();
    };
    // Only hands that are both active and complete get a row. If there are none, a single row says
    // so.
    for (const auto& [type, hand] : m_koikoiData->Hands) {
        if (hand.is_active && hand.is_complete)
            addRow().SetCompleteHand(type, hand, inCards);
    }
    if (rows.empty())
        addRow().SetCompleteNoHand();
    KoikoiCompleteHandInfo::FitRows(*m_completeHandInfoParentGO, rows);
    // Not awaited, and started with an empty token, so the opening isn't tied to the token of
    // Play.
    for (const Ref<KoikoiCompleteHandInfo>& row : rows)
        row->OpenCards({}).Forget();
}

// Why the points are not what the hands are worth.
std::string KoikoiQuestResult::notice() const
{
    // The item's effect takes precedence over the other reasons. Without it, a text appears only
    // if the points fell below their base: with a base of 200 and 150 left, it names the injury
    // after a win and the defeat after a loss.
    if (m_koikoiData->IsSpecialSally())
        return Format(KOIKOI::RESULT_TEXT_ITEM_EFFECT, m_koikoiData->PointUpItemName(),
                      m_koikoiData->PointUpItem->point_up_rate);
    if (takeOut().point >= takeOut().base_point)
        return {};
    return m_koikoiData->IsWon ? KOIKOI::RESULT_TEXT_NOTICE_INJURY.Text() : KOIKOI::RESULT_TEXT_NOTICE_LOSE.Text();
}

Task<KoikoiQuestResult::CloseButtonType> KoikoiQuestResult::playResult(bool inIsContinueQuestEnable,
                                                                       CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await Tweens::MakeSequence()
        ->Append(Slide::To(*m_telopRootRT, 0, BANNER_SECONDS))
        ->Append(Tweens::Fade(*m_rewardContentCG, 1, 0.3f))
        ->Wait(linked.Token());
    co_await countUp(linked.Token());
    co_await playRewards(linked.Token());

    m_completeHandsButton->GetGameObject().SetActive(true);
    m_goToHomeButton->GetGameObject().SetActive(true);
    m_continueQuestButton->GetGameObject().SetActive(inIsContinueQuestEnable);
    // The quest map may not exist at this point, and then the fox is left out.
    if (const Ref<IQuestMap> map = IQuestMap::Instance())
        co_await map->PlayFrontFadeFox(TextInfoData::FoxSituation::BattleResult, linked.Token());
    // The index of the pressed button is turned into the result, so the order of this list has to
    // match the values of CloseButtonType.
    const int pressed = co_await WhenAny(
        {m_goToHomeButton->Clicked().Next(linked.Token()), m_continueQuestButton->Clicked().Next(linked.Token())});
    // Checked before the index is used, because a cancelled wait says nothing about a button.
    linked.Token().ThrowIfCancelled();
    co_return CloseButtonType(pressed);
}

Task<> KoikoiQuestResult::countUp(CancellationToken inToken)
{
    const RTakeOut& points = takeOut();
    // The total first counts to the smaller of base and final points, and the bonus is added after
    // it. With a base of 200, final points of 300 and a sum of 1000, it runs from 0 to 200, then
    // to 300, and the overall total from 700 to 1000.
    const int start = std::min(points.base_point, points.point), sum = m_koikoiData->SettleUp->point;
    const Shared<Sequence> steps = Tweens::MakeSequence();
    steps->Append(count(m_totalRewardPointText, 0, start));
    if (m_koikoiData->IsSpecialSally()) {
        steps->Append(Tweens::Fade(*m_specialSallyCG, 1, BANNER_SECONDS));
        steps->AppendInterval(2.3f);
        steps->Append(
            count(m_battleRewardPointText, std::min(points.base_enemy_point, points.enemy_point), points.enemy_point));
        // Joined to the step before, so that both parts and the total rise at the same time.
        steps->Join(
            count(m_handRewardPointText, std::min(points.base_hand_point, points.hand_point), points.hand_point));
        steps->Join(count(m_totalRewardPointText, start, points.point));
    }
    steps->AppendInterval(1);
    steps->Append(count(m_cumulativeTotalRewardPointText, sum - points.point, sum));
    if (m_koikoiData->IsSpecialSally())
        steps->Append(Tweens::Fade(*m_specialSallyCG, 0, BANNER_SECONDS));
    // Returns the task of the whole sequence directly; the caller awaits it.
    return steps->Wait(std::move(inToken));
}

Task<> KoikoiQuestResult::playRewards(CancellationToken inToken)
{
    // A copy, which both loops use across their waits.
    const auto rewards = m_koikoiData->SettleUp->reward;
    std::deque<Ref<KoikoiQuestResultRewardItem>> shown;
    for (const auto& reward : rewards) {
        shown.emplace_back(&ObjectUtil::InstantiatePrefabToObject(*m_rewardItemPrefab, *m_rewardItemParentGO));
        shown.back()->GetGameObject().SetActive(true);
        shown.back()->Initialize(reward);
        shown.back()->FadeInItem();
        // Limits the list to m_itemDisplayCount rows by sending the oldest away. With a limit of
        // 3, the fourth reward makes the first one fade out.
        if (int(shown.size()) > m_itemDisplayCount) {
            shown.front()->FadeOutItem();
            shown.pop_front();
        }
        co_await Delay(NEXT_REWARD_SECONDS, inToken);
    }
    // Swords are introduced one by one, after the whole list has gone by.
    for (const auto& reward : rewards) {
        if (reward.item_type == ItemType::SWORD)
            co_await PointResultPanel::IntroduceSword(reward, inToken);
    }
}

}
