/*
 * Declares the banner, the arguments it needs and the table that maps voice types to milestone
 * floors. Initialize has to come before StartEffects, since it sets the place from which the
 * banner slides in.
 */
#pragma once

#include "Engine/Graphics/SpriteAtlas.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class CanvasGroup;
class Image;
}

namespace Morvek {

struct KobanSallyTelopArguments {
    int VoiceCategory = 0;
    int VoiceType = 0;
    // The type is qualified because the member bears the same name.
    Ref<Engine::SpriteAtlas> SpriteAtlas;
};

// The banner that crosses the screen when a floor begins. A milestone's has the floor's number.
class KobanSallyTelop final : public Component {
    COMPONENT(KobanSallyTelop, Component)
public:
    // By the voice's type, from 1.
    static constexpr std::array LAYER_LIST_OF_SCENE_CLEAR_VOICES {10, 20, 30, 40, 50, 60, 70, 80, 90, 99};

    void Initialize(const KobanSallyTelopArguments& inArguments); // hides it
    Task<> StartEffects(CancellationToken inToken);

private:
    // Durations in seconds.
    float m_telopBgFadeinTime = 0.2f, m_telopSlideinTime = 0.25f, m_telopSlowTime = 1.2f;
    float m_telopSlideoutTime = 0.3f, m_telopBgFadeoutTime = 0.3f, m_telopTextFadeoutTime = 0.3f;
    // The x positions fall from 1200 to -700, so the banner travels leftwards. It covers 980 units
    // in 0.25 seconds, then only 60 in 1.2, which leaves time to read it.
    float m_telopSlideinStartPosX = 1200, m_telopSlowStartPosX = 220, m_telopSlowEndPosX = 160;
    float m_telopSlideoutEndPosX = -700;
    float m_floorTelopPosX = -150, m_startTelopPosX = 190;
    Ref<RectTransform> m_telopRT, m_startRT;
    Ref<CanvasGroup> m_telopTextCG;
    Ref<Image> m_telopBackImage, m_floorImage;
};

}
