#pragma once

#include "Scripts/Base/Engine.h"

#include "Engine/Scenes/Component.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// Materials fly into what they strengthen, and when all is booked it shines. View: Effects/Melding/Melding.
class MeldingEffect : public Component {
    COMPONENT(MeldingEffect, Component)

public:
    // So many lights gather, up to the view's stateMax. Done when they have arrived.
    Task<> Play(int inCount, CancellationToken inToken);
    Task<> PlaySuccess(CancellationToken inToken);
    // Takes the effect away, if there is one, and the outer wall that came with it.
    static void Remove(const Ref<MeldingEffect>& inEffect);

private:
    Task<> playToEnd(CancellationToken inToken);

    Ref<Animator> m_animator;
    int m_stateMax = 0;
};

// Shows the outer wall while its effect darkens the screen.
class EnhanceOuterWall final : public Component {
    COMPONENT(EnhanceOuterWall, Component)

private:
    void onEnable() override;
};

}
