#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/WalkApi.h"

namespace Engine {
class Image;
}

namespace Morvek {

class MorvekText;
class OneShotAnimator;

// The player's own level, and how a walk's experience raises it.
class UserExpGauge final : public Component {
    COMPONENT(UserExpGauge, Component)
public:
    void SetData(const ControllerWalkPlayer::RPlayer& inPlayer); // as he was before the gain
    // Fills anew at each level on the way, and then tells of the new one.
    Task<> PlayGain(ControllerWalkPlayer::RPlayer inPlayer, CancellationToken inToken);
    Task<> PlayExperienceGauge(int inBeforeExp, int inAfterExp, CancellationToken inToken);
    Task<> PlayLevelUpEffect(CancellationToken inToken);

private:
    void setExperience(int inExp);

    Ref<MorvekText> m_userLevelText;
    Ref<MorvekText> m_userExpText;
    Ref<Image> m_userExpGaugeImage;
    Ref<MorvekText> m_getMoneyText;
    Ref<OneShotAnimator> m_userLevelUpAnimator;
    float m_gaugeDuration = 1;
};

}
