#pragma once

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The dark curtain that is drawn off a map when it begins; view: Sally/StartFadeInContent.
class SallyFadeInEffect final : public Component {
    COMPONENT(SallyFadeInEffect, Component)
public:
    // Off to the left. One that isn't destroyed afterwards is hidden.
    Task<> StartSallyFadeIn(bool inIsDestroy, CancellationToken inToken);
    // Back from the right, and it stays.
    Task<> StartFadeOut(CancellationToken inToken);

private:
    Task<> slide(float inLeft, float inBandX, CancellationToken inToken);
    void resetPosition();

    Ref<RectTransform> m_moveContentRT;
    Ref<RectTransform> m_blackPanelRT;
    Ref<RectTransform> m_fadePanelRT; // its soft edge, which has to leave the screen too
    float m_animationTime = 0.45f;
};

}
