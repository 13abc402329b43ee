#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class RectTransform;
}

namespace Morvek {

class MorvekText;
class OneShotAnimator;
class PinSparrowBonusView;

// One pin of a day that is looked back on.
class LookBackReport final : public Component {
    COMPONENT(LookBackReport, Component)
public:
    // The sparrow's index counts the day's sparrow pins from 0; without a sparrow there is no icon.
    void SetReport(int inIndex, int inWalkPoint, Ref<Sprite> inFace, Ref<Sprite> inSparrow, int inSparrowIndex);
    void StandbyEffect();
    RectTransform& GetRectTransform() const { return *m_reportRect; }
    Task<> PlayArrowEffect(CancellationToken inToken) { return play(m_arrowAnimator, std::move(inToken)); }
    Task<> PlayReportEffect(CancellationToken inToken) { return play(m_reportAnimator, std::move(inToken)); }

private:
    Task<> play(Ref<OneShotAnimator> inAnimator, CancellationToken inToken);

    Ref<MorvekText> m_pinNumberText;
    Ref<MorvekText> m_walkPointText;
    Ref<Image> m_pinSwordImage;
    Ref<GameObject> m_pinDotNormalGO;
    Ref<GameObject> m_pinDotSparrowGO;
    Ref<Image> m_sparrowImage;
    Ref<PinSparrowBonusView> m_sparrowPinBonus;
    Ref<GameObject> m_arrowGO; // from the pin before it
    Ref<OneShotAnimator> m_arrowAnimator;
    Ref<OneShotAnimator> m_reportAnimator;
    Ref<RectTransform> m_reportRect;
};

}
