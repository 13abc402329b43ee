#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Morvek {

class AnimationVoice;
class StartDamageEffect;

// The cut-in of an attacker. Each side has an animator, which ends in a state with EndAttackerCutinAnimSmb.
class AttackerContentCanvas final : public Component {
    COMPONENT(AttackerContentCanvas, Component)

public:
    // Plays one side, with all voices hidden: the effect shows the one that it wants, and places the figure. The first
    // callback comes with the blow, the second when the canvas has been handed to the battle.
    void Setup(bool inIsEnemy, std::function<void()> inAnimCallback, std::function<void()> inEndCallback,
               SpeedStream inSpeed);
    Animator& getEffectAnimator() const;

    OptionalRef<AnimationVoice> NormalVoicePatternA, NormalVoicePatternB, CriticalVoice;
    Ref<GameObject> Player, PlayerChar;
    Ref<GameObject> Enemy, EnemyChar;
    std::function<void()> EndDelegate;

private:
    std::vector<Ref<StartDamageEffect>> m_startDamageEffectArray;
    bool m_isEnemy = false;
};

}
