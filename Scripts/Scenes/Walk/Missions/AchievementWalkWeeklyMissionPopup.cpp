/*
 * Shows the weekly steps and stamps those just reached. Open() loads the reward icons, fills the
 * text and the steps, opens the popup and only then sets the stamps. newSteps() picks the reached
 * steps, which decide both the text and the order of the stamp effects.
 */
#include "Scripts/Scenes/Walk/Missions/AchievementWalkWeeklyMissionPopup.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Walk/Missions/WeeklyStep.h"
#include "Scripts/Scenes/Walk/Sound/WalkSeType.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using RewardedStep = ControllerWalkWeekly::RWeekly;
using StepStatus = ControllerWalkWeekly::WeeklyStepStatus;

VIEW(AchievementWalkWeeklyMissionPopup, m_progressStepText, m_stepList)

namespace {

constexpr int MAX_STEP = 5;

// Only steps with the status Achievement count. They are sorted, since progressText() takes the
// first as the lowest and the last as the highest.
std::vector<int> newSteps(const std::vector<RewardedStep>& inSteps)
{
    std::vector<int> steps;
    for (const RewardedStep& step : inSteps) {
        if (step.status == StepStatus::Achievement)
            steps.push_back(step.step);
    }
    std::ranges::sort(steps);
    return steps;
}

std::string progressText(const std::vector<int>& inNewSteps)
{
    if (inNewSteps.empty())
        return "";
    // {4} names step 4, {2, 3} names 2 and 3, and {3, 4, 5} ends at MAX_STEP and gives the text
    // for all.
    const int first = inNewSteps.front(), last = inNewSteps.back();
    if (last == MAX_STEP)
        return Terms::COMPLETE_ALL_WEEKLY_MISSION;
    return first == last ? StringExtensions::ToFormat(Terms::COMPLETE_STEP_WEEKLY_MISSION, first)
                         : StringExtensions::ToFormat(Terms::COMPLETE_MULTI_STEP_WEEKLY_MISSION, first, last);
}

}

Task<> AchievementWalkWeeklyMissionPopup::Open(Steps inSteps, CancellationToken inToken)
{
    const CancellationSource linked = getLinkedTokenSource(inToken);
    const InputLock lock;
    co_await loadIcons(inSteps, linked.Token());
    const std::vector<int> reached = newSteps(inSteps);
    m_progressStepText->SetText(progressText(reached));
    // Steps count from 1 and the list from 0; a step outside the list makes at() throw. Each step
    // must have a reward, which is dereferenced here and in loadIcons().
    for (const RewardedStep& step : inSteps)
        m_stepList.at(size_t(step.step - 1))
            ->SetStep(step, AssetContainerExtension::GetItemIconSprite(assets(), *step.reward, WeeklyStep::ICON_SIZE));
    play(WalkSeType::RewardPopupJingle);
    co_await open(linked.Token());
    for (const RewardedStep& step : inSteps)
        m_stepList.at(size_t(step.step - 1))->SetStamp(step.status);
    // Awaited one by one, so the effects play in turn from the lowest step.
    for (const int step : reached)
        co_await m_stepList.at(size_t(step - 1))->PlayStampEffect(linked.Token());
}

Task<> AchievementWalkWeeklyMissionPopup::loadIcons(const Steps& inSteps, CancellationToken inToken)
{
    for (const RewardedStep& step : inSteps)
        AssetLoadControllerExtension::RegisterItemIconSprite(assets(), *step.reward, WeeklyStep::ICON_SIZE);
    return assets().Load(std::move(inToken));
}

}
