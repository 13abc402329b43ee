/*
 * Shows the beans of a sortie on a panel that slides in, reveals its parts one by one and counts
 * up the total. Play loads the prefab and places the panel, then hands over to the panel's own
 * playRewardEffect, which ends after the player has clicked the button. The numbers are set while
 * the groups are still invisible.
 */
#include "Scripts/Events/Setsubun/SetsubunResultContent.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Ground.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Meters/SpriteNumberSetter.h"

namespace Morvek {

VIEW(SetsubunResultContent, m_showRewardWaitTime, m_fadeAnimTime, m_pointAnimTime, m_rewardCanvasGroup,
     m_oniCanvasGroup, m_bossCanvasGroup, m_oniDenominator, m_bossDenominator, m_totalDenominator, m_returnHomeButton)

namespace {

constexpr const char* NAME = "Result/SetsubunResultContent";
constexpr float SLIDE_SECONDS = 0.2f;

}

// The map shows it, and home.
Task<> SetsubunResultContent::Play(int inOniPoint, int inBossPoint, CancellationToken inToken)
{
    Ref<SetsubunResultContent> panel;
    {
        // The lock covers loading and placing only. It ends with this block, because the player
        // has to be able to click the button during the effect.
        const InputLock lock;
        const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
            AssetPathUtil::EventMapPath(NAME, AssetPathUtil::TypeEnum::prefab), inToken);
        panel = &MorvekSceneManager::Instance()->GetPreFadeContents<SetsubunResultContent>(*prefab, NAME);
    }
    co_await panel->playRewardEffect(inOniPoint, inBossPoint, inToken);
}

Task<> SetsubunResultContent::playRewardEffect(int inOniPoint, int inBossPoint, CancellationToken inToken)
{
    // Waiting also ends when the panel itself is destroyed, not just when the caller cancels.
    const CancellationSource linked {inToken, DestroyToken()};
    for (const Ref<CanvasGroup>& group : {m_rewardCanvasGroup, m_oniCanvasGroup, m_bossCanvasGroup})
        group->SetAlpha(0);
    const Task<> isRead = m_returnHomeButton->Clicked().Next(linked.Token()); // maybe before all is counted
    RectTransform& place = GetRectTransform();
    // The panel starts outside, at its own height, and slides to x = 0.
    place.SetAnchoredPosition({GROUND_WAY_OUT, place.AnchoredPosition().y});
    m_oniDenominator->SetNum(inOniPoint);
    m_bossDenominator->SetNum(inBossPoint);
    m_totalDenominator->SetNum(0);
    co_await Tweens::MoveAnchoredX(place, 0, SLIDE_SECONDS)->Wait(linked.Token());

    co_await Delay(m_showRewardWaitTime, linked.Token());
    co_await fadeIn(m_rewardCanvasGroup, linked.Token());
    co_await fadeIn(m_oniCanvasGroup, linked.Token());
    // Without beans from the leader his group stays at alpha 0. The ogres' group is shown even for
    // 0.
    if (inBossPoint > 0)
        co_await fadeIn(m_bossCanvasGroup, linked.Token());
    // The total runs up to the sum of both: 30 and 12 end at 42.
    co_await m_totalDenominator->SetPointAnimation(m_pointAnimTime, inOniPoint + inBossPoint, 0, linked.Token());
    // A click during the count is already kept in this task, so the wait is then over at once;
    // otherwise the panel stands until the click comes.
    co_await isRead;
}

Task<> SetsubunResultContent::fadeIn(Ref<CanvasGroup> inGroup, CancellationToken inToken)
{
    return Tweens::Fade(*inGroup, 1, m_fadeAnimTime)->Wait(std::move(inToken));
}

}
