#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AudioClip;
class Image;
class Text;
}

namespace Morvek {

class RentaisenData;

// A flash over the counters, when they have counted up.
class RentaisenHeaderPointGetEffect final : public Component {
    COMPONENT(RentaisenHeaderPointGetEffect, Component)
public:
    Task<> StartEffect(CancellationToken inToken);

private:
    Ref<GameObject> m_particle;
    Ref<Image> m_whiteImage;
    Ref<AudioClip> m_audioClip;
};

// The points of the sortie, the battles that are left, and the item that raises the points. View:
// SeasonType/*/MapUI/StepAndPoint.
class StepAndPoint final : public Component {
    COMPONENT(StepAndPoint, Component)
public:
    void Initialize(Shared<RentaisenData> inRentaisenData);
    void UpdateStepAndPoint();
    Task<> CountUpSeasonPoint(CancellationToken inToken); // by those of the last battle

private:
    static constexpr float ADD_POINT_EFFECT_TIME = 0.5f;

    Ref<Text> m_seasonPointNameText, m_seasonPointNumText, m_stepNumText;
    Ref<GameObject> m_bonusItemGO, m_bonusItemGlowGO;
    Ref<Text> m_bonusItemText;
    Ref<RentaisenHeaderPointGetEffect> m_pointGetEffect;

    Shared<RentaisenData> m_rentaisenData;
};

}
