/*
 * Shows the week's steps and what is still missing for the step in progress. SetData picks the
 * explanation, has setNeeds write the missing points and hands each step to its own view. Filling
 * a view also hides its stamp, so SetStamp has to come after SetData.
 */
#include "Scripts/Scenes/Walk/Missions/WalkWeeklyMission.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/MasterData/MasterTable/Walk/WalkWeeklyMissionContentsMasterTable.h"
#include "Scripts/Scenes/Walk/Missions/WeeklyStep.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::WALK;
using Step = WalkMissionApi::RWeekly;
using StepStatus = ControllerWalkWeekly::WeeklyStepStatus;

VIEW(WalkWeeklyMission, m_nextStepWalkPointText, m_nextStepSecretaryPointText, m_missionDescriptionText, m_stepList)

namespace {

// With 500 needed and 320 had it writes 180; once the need is met or exceeded, the achieved text
// stands there instead of a zero or negative count.
std::string remainingText(int inNeed, int inHave)
{
    return inNeed > inHave ? StringExtensions::ToFormat(Terms::MULTIPLY_VALUE, inNeed - inHave)
                           : Terms::ACHIEVEMENT_MISSION.Text();
}

}

void WalkWeeklyMission::SetData(const Steps& inSteps, const IAssetContainer& inIcons)
{
    // Every status past Progress counts as done, and an empty list counts as complete too.
    const bool isComplete =
        std::ranges::all_of(inSteps, [](const Step& step) { return step.status > StepStatus::Progress; });
    m_missionDescriptionText->SetText(isComplete ? Terms::COMPLETE_ALL_WEEKLY_MISSION.Text()
                                                 : Terms::WEEKLY_MISSION_EXPLANATION.Text());
    setNeeds(inSteps);
    // Steps count from 1, so step 1 goes to index 0; a number outside the list makes at() throw.
    for (const Step& step : inSteps)
        m_stepList.at(size_t(step.step - 1))
            ->SetStep(step, AssetContainerExtension::GetItemIconSprite(inIcons, *step.reward, WeeklyStep::ICON_SIZE));
}

void WalkWeeklyMission::setNeeds(const Steps& inSteps)
{
    // When no step is in progress both needs stay 0, which leaves nothing to count down.
    const auto next = Find(inSteps, StepStatus::Progress, &Step::status);
    int walkPoints = 0, secretaryPoints = 0;
    Step::RProgressInfo have;
    if (next) {
        const auto need = WalkWeeklyMissionContentsMasterTable::GetConditions(next->weekly_mission_id);
        walkPoints = need.walk_point;
        secretaryPoints = need.secretary_point;
        have = *next->progress_info;
    }
    m_nextStepWalkPointText->SetText(remainingText(walkPoints, have.walk_point));
    m_nextStepSecretaryPointText->SetText(remainingText(secretaryPoints, have.secretary_point));
}

void WalkWeeklyMission::SetStamp(const Steps& inSteps)
{
    for (const Step& step : inSteps)
        m_stepList.at(size_t(step.step - 1))->SetStamp(step.status);
}

}
