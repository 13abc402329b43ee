/*
 * Ends a finished duty step by step: the local status, the server's reply, a dark screen, the
 * reward icons, the scroll and at last the story. Each step is awaited before the next, and one
 * reply feeds both the icons and the story.
 */
#include "Scripts/Common/Homecoming/DutyReport.h"

#include "Scripts/Api/Repository/Castle/DutyApiRepository.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvDutyData.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Player/Slots/DutySituationManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

// Takes the rewards by value, so that the coroutine owns them while it waits. The icons of all
// positions go into one list and are loaded together.
static Task<> loadRewardItemIcons(OrderedMap<int, std::vector<DutyCompleteApi::RReward>> inRewards,
                                  CancellationToken inToken)
{
    if (inRewards.IsEmpty())
        co_return;
    std::vector<Asset> assets;
    for (const auto& [position, rewards] : inRewards)
        CommonItemManager::Instance()->AddRewardBundles(assets, rewards, SizeCategory::M);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

Task<> DutyReport::StartAdv(CancellationToken inToken)
{
    if (DutySituationManager::Status() != DutySituationStatusType::Completed)
        co_return;
    const DutyCompleteApi reply = co_await DutyApiRepository::Complete(inToken);
    // A reply without swords ends it here, before the screen has been darkened.
    if (reply.sword.IsEmpty())
        co_return;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
    co_await loadRewardItemIcons(reply.reward, inToken);
    // The scroll begins in the dark, whatever was shown while the icons came.
    co_await scenes->Fade(SceneFadeType::OutToLoading, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
    co_await ScrollEffectAnimation::Play(
        Make<ScrollEffectAnimationArguments>(ScrollEffectConstants::AnimationType::Duty,
                                             ScrollEffectConstants::SituationType::Finish),
        inToken);
    // The scroll closes in the dark, so the story takes over a black screen.
    co_await AdvManager::PlayAdv(Make<AdvDutyData>(reply), inToken);
}

}
