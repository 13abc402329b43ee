#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Engine {
class CanvasGroup;
class Image;
class Sprite;
}

namespace Morvek {

class AnimationVoice;
class StartDamageEffect;

// The cut-in of a sword from another party. Its own animator ends in a state with EndAttackerCutinAnimSmb.
class SupportEffectManager final : public Component {
    COMPONENT(SupportEffectManager, Component)

public:
    // As AttackerContentCanvas::Setup, under the name of that party.
    void Setup(Ref<Sprite> inPartySprite, std::function<void()> inAnimCallback, std::function<void()> inEndCallback,
               SpeedStream inSpeed);

    Ref<GameObject> SwordAssetGO; // the place of the figure
    Ref<AnimationVoice> NormalVoicePatternA, CriticalVoice;

private:
    Ref<CanvasGroup> m_partyCanvasGroup;
    Ref<Image> m_partyTextImage;
    Ref<GameObject> m_swordGO;
    Ref<StartDamageEffect> m_startDamageEffect;
};

}
