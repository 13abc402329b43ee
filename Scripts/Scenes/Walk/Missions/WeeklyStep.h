#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;
class OneShotAnimator;

// An item that a mission gives, with the stamp that can be put on it.
class MissionReward : public Component {
    COMPONENT(MissionReward, Component)
public:
    void SetItem(const ControllerWalkReward::RReward& inReward, Ref<Sprite> inIcon);

    void StandbyStampEffect();
    Task<> PlayStampEffect(CancellationToken inToken);
    void SkipStampEffect(); // it is there at once

private:
    Ref<Image> m_itemImage;
    Ref<MorvekText> m_itemNameText;
    Ref<MorvekText> m_itemNumText;
    Ref<OneShotAnimator> m_stampAnimator;
};

// One of the week's five steps, with the line that leads to it from the one before.
class WeeklyStep final : public MissionReward {
    COMPONENT(WeeklyStep, MissionReward)
public:
    static constexpr auto ICON_SIZE = SizeCategory::M;

    void SetStep(const ControllerWalkWeekly::RWeekly& inStep, Ref<Sprite> inIcon);
    void SetStamp(ControllerWalkWeekly::WeeklyStepStatus inStatus); // as it has been put on before

private:
    Ref<GameObject> m_beforeGO;
    Ref<GameObject> m_achievedGO;
    OptionalRef<GameObject> m_beforeLineGO; // the first step has no line
    OptionalRef<GameObject> m_achievedLineGO;
};

}
