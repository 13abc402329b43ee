#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class RentaisenBonusStageGauge;
class RentaisenData;

// Tells at the end of a sortie who has brought more for the bonus stage, and how far its gauge has come. View:
// Result/ResultSpecialRewardGetTelop.
class ResultSpecialRewardGetTelop final : public Component {
    COMPONENT(ResultSpecialRewardGetTelop, Component)
public:
    void Initialize(RentaisenData& ioRentaisenData); // which takes in what the settlement brings
    void SetIcon(Ref<Sprite> inSprite);
    Task<> StartEffects(CancellationToken inToken); // done when it is hidden again

private:
    void reset();

    Ref<RectTransform> m_telopRT;
    Ref<CanvasGroup> m_telopCG, m_contentsCG;
    Ref<Image> m_whiteMaskImage, m_itemIconImage;
    Ref<RentaisenBonusStageGauge> m_bonusStageGauge;
    Ref<Text> m_pointGetText;
};

}
