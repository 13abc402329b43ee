#pragma once

#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Common/AbstractWalkPicturePopup.h"

namespace Morvek {

class MorvekText;
class WeeklyStep;

// The week's steps, on which those get their stamps that a pin has just reached.
class AchievementWalkWeeklyMissionPopup final : public AbstractWalkPicturePopup {
    COMPONENT(AchievementWalkWeeklyMissionPopup, AbstractWalkPicturePopup)
public:
    using Steps = std::vector<ControllerWalkWeekly::RWeekly>;

    Task<> Open(Steps inSteps, CancellationToken inToken);

private:
    Task<> loadIcons(const Steps& inSteps, CancellationToken inToken);

    Ref<MorvekText> m_progressStepText;
    std::vector<Ref<WeeklyStep>> m_stepList;
};

}
