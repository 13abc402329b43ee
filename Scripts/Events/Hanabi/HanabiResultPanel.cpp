#include "Scripts/Events/Hanabi/HanabiResultPanel.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Items/CommonItemManager.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/Common/Popups/Effects/RankUpAnimation.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Utility/ObjectUtil.h"
#include "Scripts/Common/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Common/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Story/AdvManager.h"
#include "Scripts/Story/Records/AdvSwordData.h"

namespace Morvek {

VIEW(HanabiResultRewardItem, m_itemImage, m_itemText, m_rewardPointText, m_rewardCG)
VIEW(HanabiResultPanel, m_panelHeadText, m_getPointText, m_totalPointText, m_canvasGroup, m_bgImage, m_noRewardGO,
     m_rewardListFrame, m_rewardItemPrefab, m_itemDisplayCount, m_tapButton, m_fireworks)

namespace {

namespace Words = LocalizationKeys::EVENT::HANABI;
using Paths = AssetData::Event::Major::Hanabi;
using Reward = ControllerSally::RPointRewardInSword;

constexpr int BACKGROUND_IMAGE_ID = 471;
constexpr float APPEAR_SECONDS = 0.3f, FADE_DURATION = 0.15f, POINT_ANIM_TIME = 0.5f, REWARD_ANIM_TIME = 0.3f;
constexpr double POINT_WAIT_TIME = 1, TAP_WAIT_TIME = 3;

// The map shows it, and home.
std::string inEventFolder(std::string_view inName, AssetPathUtil::TypeEnum inType)
{
    return AssetPathUtil::GetAssetbundleEventMajorPath(std::string(inName), inType, "QuestMap");
}

Task<> count(const Ref<Text>& inText, int inFrom, int inTo, const CancellationToken& inToken)
{
    return ObjectUtil::CountPointEffectTween(*inText, POINT_ANIM_TIME, inTo, inFrom)->Wait(inToken);
}

}

void HanabiResultRewardItem::Initialize(const Reward& inReward)
{
    m_itemImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inReward.item_id, inReward.item_type, SizeCategory::M));
    m_itemText->SetText(Format(LocalizationKeys::COMMON::TEXT::ITEM_NAME_AND_AMOUNT,
                               CommonItemManager::GetItemName(inReward.item_id, inReward.item_type),
                               inReward.item_num));
    m_rewardPointText->SetText(Format(Words::GET_POINT_RESULT_REWARD_ITEM, inReward.point));
    m_rewardCG->SetAlpha(0);
}

void HanabiResultRewardItem::FadeItem(float inAlpha) { Tweens::Fade(*m_rewardCG, inAlpha, FADE_DURATION); }

const std::string HanabiResultPanel::NAME {Paths::RESULT_CONTENT_PREFAB};

Task<> HanabiResultPanel::Play(ControllerHanabi::RSettleUp inSettleUp, bool inIsWin, CancellationToken inToken)
{
    Ref<HanabiResultPanel> panel;
    {
        const InputLock lock;
        Ref<GameObject> prefab;
        std::vector<Asset> assets;
        assets.emplace_back(inEventFolder(NAME, AssetPathUtil::TypeEnum::prefab), prefab);
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
        panel = &MorvekSceneManager::Instance()->GetPreFadeContents<HanabiResultPanel>(*prefab, NAME);
        panel->m_settleUp = std::move(inSettleUp);
        panel->m_canvasGroup->SetAlpha(0);
        co_await panel->load(inIsWin, inToken);
    }
    co_await panel->play(inToken);
}

Task<> HanabiResultPanel::load(bool inIsWin, CancellationToken inToken)
{
    std::vector<Asset> assets;
    assets.emplace_back(inIsWin ? inEventFolder(Paths::REWARD_BG_PATH, AssetPathUtil::TypeEnum::png)
                                : AssetPathUtil::GetAssetbundleBattleBackgroundPath(BACKGROUND_IMAGE_ID),
                        [this](Object* sprite) { m_bgImage->SetSprite(dynamic_cast<Sprite*>(sprite)); });
    for (const Reward& reward : m_settleUp.reward)
        CommonItemManager::Instance()->AddCommonItemBundles(assets, reward.item_id, reward.item_type, SizeCategory::M);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

Task<> HanabiResultPanel::play(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_panelHeadText->SetText(Format(Words::GET_POINT_RESULT_REWARD_HEAD, Words::POINT_ITEM_NAME.Text()));
    m_noRewardGO->SetActive(m_settleUp.reward.empty());
    m_tapButton->SetInteractable(false);
    m_getPointText->SetText("0");
    m_totalPointText->SetText(std::to_string(m_settleUp.point - m_settleUp.takeout->point));
    co_await Tweens::Fade(*m_canvasGroup, 1, APPEAR_SECONDS)->Wait(linked.Token());
    co_await countUp(linked.Token());
    co_await showRewards(linked.Token());
    co_await introduceSwords(linked.Token());

    m_tapButton->SetInteractable(true);
    co_await m_tapButton->Clicked().Next(linked.Token());
    m_tapButton->SetInteractable(false);
    m_fireworks->Play(linked.Token()).Forget();
    co_await Delay(TAP_WAIT_TIME, linked.Token());
}

// The rewards appear while the sum still counts.
Task<> HanabiResultPanel::countUp(CancellationToken inToken)
{
    const int gained = m_settleUp.takeout->point;
    co_await count(m_getPointText, 0, gained, inToken);
    co_await Delay(POINT_WAIT_TIME, inToken);
    count(m_totalPointText, m_settleUp.point - gained, m_settleUp.point, inToken).Forget();
}

Task<> HanabiResultPanel::showRewards(CancellationToken inToken)
{
    const float rowHeight = m_rewardItemPrefab->GetTransform().AsRect()->Size().y;
    std::vector<Ref<HanabiResultRewardItem>> rows;
    for (const Reward& reward : m_settleUp.reward) {
        auto& row = ObjectUtil::InstantiatePrefabToObject(*m_rewardItemPrefab, m_rewardListFrame->GetGameObject());
        const int place = int(rows.size()), hidden = place - m_itemDisplayCount;
        RectTransform& frame = *row.GetTransform().AsRect();
        frame.SetAnchoredPosition({0, frame.AnchoredPosition().y - float(place) * rowHeight});
        row.GetGameObject().SetActive(true);
        row.Initialize(reward);
        row.FadeItem(1);
        rows.emplace_back(&row);
        if (hidden >= 0) {
            rows[size_t(hidden)]->FadeItem(0);
            co_await Tweens::MoveAnchoredY(*m_rewardListFrame, rowHeight * float(hidden + 1), FADE_DURATION)
                ->Wait(inToken);
        }
        co_await Delay(REWARD_ANIM_TIME, inToken);
    }
}

Task<> HanabiResultPanel::introduceSwords(CancellationToken inToken)
{
    std::vector<int> introduced;
    const std::vector<Reward> rewards = m_settleUp.reward;
    for (const Reward& reward : rewards) {
        if (reward.item_type != ItemType::SWORD || !AddOnce(introduced, reward.item_id))
            continue;
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Effects::FOUND_SWORD, inToken);
        const BgmVolumeChangeScope quiet(inToken);
        co_await AdvManager::PlayAdv(Make<AdvGetSwordData>(reward.item_id, reward.is_new_sword), inToken);
    }
}

}
