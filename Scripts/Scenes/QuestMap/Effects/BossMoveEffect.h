#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The enemy's leader flees from the party's piece: by a clip that is given, or by the view's own animator.
class BossMoveEffect final : public Component {
    COMPONENT(BossMoveEffect, Component)
public:
    Task<> PlayBossMoveEffect(Shared<AnimationClip> inClip, CancellationToken inToken);
    Task<> PlayBossMoveEffect(CancellationToken inToken);

private:
    OptionalRef<Animator> m_bossMoveEffectAnimator;
    float m_afterFadeWaitSecond = 0;
};

}
