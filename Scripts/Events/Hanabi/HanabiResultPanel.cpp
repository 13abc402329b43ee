/*
 * Loads a panel over the scene and plays a settlement on it: the gained points count up, then the
 * total, then come the rewards, new swords and a tap for the fireworks. The static Play creates
 * the panel and runs load and play in turn on the same stored settlement. The settlement must have
 * a takeout, which callers make sure of with HasSettleUpPoint. The panel stays under NAME after
 * Play has ended, so whoever called it has to remove it by that name.
 */
#include "Scripts/Events/Hanabi/HanabiResultPanel.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/EventAssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

VIEW(HanabiResultPanel, m_panelHeadText, m_bgImage, m_fireworks)

namespace {

namespace Terms = LocalizationKeys::EVENT::HANABI;
using Paths = AssetData::Event::Major::Hanabi;

// QuestMapRewardHanabi shows the same background number, so the picture stays the same when this
// panel follows it.
constexpr int BACKGROUND_IMAGE_ID = 471;

}

const std::string HanabiResultPanel::NAME {Paths::RESULT_CONTENT_PREFAB};

Task<> HanabiResultPanel::Play(ControllerHanabi::RSettleUp inSettleUp, bool inIsWin, CancellationToken inToken)
{
    Ref<HanabiResultPanel> panel;
    {
        // The lock covers the loading alone. It must be gone before play, which waits for a tap.
        const InputLock lock;
        const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::EventMapPath(NAME, AssetPathUtil::TypeEnum::prefab), inToken);
        panel = &MorvekSceneManager::Instance()->GetPreFadeContents<HanabiResultPanel>(*prefab, NAME);
        // The settlement has to be in place before load, which queues the reward pictures from it.
        panel->m_settleUp = std::move(inSettleUp);
        // The panel is already in the scene while its pictures load, so it stays transparent until
        // play fades it in.
        panel->m_canvasGroup->SetAlpha(0);
        co_await panel->load(inIsWin, inToken);
    }
    co_await panel->play(inToken);
}

Task<> HanabiResultPanel::load(bool inIsWin, CancellationToken inToken)
{
    std::vector<Asset> assets;
    // A win is shown before the fireworks picture, any other end before the plain battle
    // background.
    assets.emplace_back(inIsWin ? AssetPathUtil::EventMapPath(Paths::REWARD_BG_PATH, AssetPathUtil::TypeEnum::png)
                                : AssetPathUtil::GetAssetbundleBattleBackgroundPath(BACKGROUND_IMAGE_ID),
                        [this](Sprite* sprite) { m_bgImage->SetSprite(sprite); });
    CommonItemManager::Instance()->AddRewardBundles(assets, m_settleUp.reward, SizeCategory::M);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), std::move(inToken));
}

Task<> HanabiResultPanel::play(CancellationToken inToken)
{
    // The show ends with the caller's token or with the panel itself, whichever comes first, so no
    // step touches a destroyed panel.
    const CancellationSource linked {inToken, DestroyToken()};
    m_panelHeadText->SetText(Format(Terms::GET_POINT_RESULT_REWARD_HEAD, Terms::POINT_ITEM_NAME.Text()));
    m_noRewardGO->SetActive(m_settleUp.reward.empty());
    m_getPointText->SetText("0");
    // The total starts at its value before this sortie. With a point of 1200 and a takeout of 300
    // it reads 900 here, the gained points count from 0 to 300, and then the total counts from 900
    // to 1200.
    m_totalPointText->SetText(std::to_string(m_settleUp.point - m_settleUp.takeout->point));
    co_await Tweens::Fade(*m_canvasGroup, 1, APPEAR_SECONDS)->Wait(linked.Token());
    co_await countUp(linked.Token());
    co_await showRewards(m_settleUp.reward, Terms::GET_POINT_RESULT_REWARD_ITEM, linked.Token());
    co_await introduceSwords(m_settleUp.reward, linked.Token());
    co_await m_screenButton->WaitForClick(linked.Token());
    // The fireworks are not awaited: play returns after TAP_WAIT_TIME, and the caller may go on
    // while they are still in the air.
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

}
