#include "Scripts/Player/Slots/DutySituationManager.h"

#include "Engine/Core/Static.h"
#include "Scripts/Api/Repository/Castle/DutyApiRepository.h"
#include "Scripts/Base/Localization/TextData.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvDutyData.h"
#include "Scripts/Common/Homecoming/ScrollEffectAnimation.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Slots/SlotPolling.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

static const ResetHook s_resetDuty {ResetHook::Moment::Restart, DutySituationManager::Stop};

using namespace std::chrono;

namespace {

struct State {
    DutySituationStatusType status = DutySituationStatusType::Waiting;
    std::optional<DateTime> finishedAt;
    DutySituationManager::SwordNames swordNames;
    SlotPolling polling;
};
Static<State> s_duty;

Task<> loadRewardItemIcons(OrderedMap<int, std::vector<DutyCompleteApi::RReward>> inRewards, CancellationToken inToken)
{
    if (inRewards.IsEmpty())
        co_return;
    std::vector<Asset> assets;
    for (const auto& [position, rewards] : inRewards) {
        for (const auto& reward : rewards)
            CommonItemManager::Instance()->AddCommonItemBundles(assets, reward.item_id, reward.item_type,
                                                                SizeCategory::M);
    }
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

}

void DutySituationManager::SetData(const Maybe<HomeIndexApi::RSituation::RDuty>& inDuty)
{
    if (!inDuty)
        return SetData(SwordIds(), "");
    SetData({inDuty->horse_sword_id1, inDuty->horse_sword_id2, inDuty->field_sword_id1, inDuty->field_sword_id2,
             inDuty->bout_sword_id1, inDuty->bout_sword_id2},
            inDuty->finished_at);
}

void DutySituationManager::SetData(const SwordIds& inSwordIds, std::string_view inFinishedAt)
{
    std::ranges::transform(inSwordIds, s_duty->swordNames.begin(), TextData::GenerateSwordName);
    s_duty->finishedAt = ReadFinishTime(inFinishedAt);
    s_duty->status = s_duty->finishedAt ? DutySituationStatusType::Working : DutySituationStatusType::Waiting;
    update();
}

void DutySituationManager::Complete()
{
    s_duty->finishedAt.reset();
    s_duty->status = DutySituationStatusType::Waiting;
}

Task<> DutySituationManager::StartAdv(CancellationToken inToken)
{
    if (s_duty->status != DutySituationStatusType::Completed)
        co_return;
    const DutyCompleteApi reply = co_await DutyApiRepository::Complete(inToken);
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
    co_await AdvManager::PlayAdv(Make<AdvDutyData>(reply), inToken);
    s_duty->status = DutySituationStatusType::Waiting;
}

DutySituationStatusType DutySituationManager::Status() { return s_duty->status; }
std::optional<DateTime> DutySituationManager::FinishedAt() { return s_duty->finishedAt; }

milliseconds DutySituationManager::RemainingTime()
{
    if (!s_duty->finishedAt)
        return milliseconds(0);
    return std::max(*s_duty->finishedAt - ApptimeManager::Instance()->Now(), milliseconds(0));
}

const DutySituationManager::SwordNames& DutySituationManager::SwordArray() { return s_duty->swordNames; }

void DutySituationManager::Start() { s_duty->polling.Start(update); }
void DutySituationManager::Stop() { s_duty->polling.Stop(); }

void DutySituationManager::update()
{
    if (s_duty->status == DutySituationStatusType::Working && RemainingTime() == milliseconds(0))
        s_duty->status = DutySituationStatusType::Completed;
}

}
