#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Morvek {

class IAssetContainer;
class MorvekText;
class WeeklyStep;

// The week on the mission board: five steps, and what the next one still takes.
class WalkWeeklyMission final : public Component {
    COMPONENT(WalkWeeklyMission, Component)
public:
    using Steps = std::vector<WalkMissionApi::RWeekly>;

    void SetData(const Steps& inSteps, const IAssetContainer& inIcons);
    void SetStamp(const Steps& inSteps); // once it is seen

private:
    void setNeeds(const Steps& inSteps);

    Ref<MorvekText> m_nextStepWalkPointText;
    Ref<MorvekText> m_nextStepSecretaryPointText;
    Ref<MorvekText> m_missionDescriptionText;
    std::vector<Ref<WeeklyStep>> m_stepList;
};

}
