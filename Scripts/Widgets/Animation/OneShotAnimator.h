#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// An effect: the state "Play" of the animator beside it, from its first picture to its end. Until it is played, it
// stands on the first picture whenever it is shown.
class OneShotAnimator final : public Component {
    COMPONENT(OneShotAnimator, Component)
public:
    enum class Animation { Play = 0, Standby = 1 };

    Task<> Play(CancellationToken inToken);
    void Standby();
    void Skip();
    Task<> WaitForStateEnd(CancellationToken inToken);
    void SetActive(bool inIsActive);
    bool IsAnimationStanby() const { return m_animation == Animation::Standby; }

protected:
    void awake() override;
    void onEnable() override;
    void start() override;

private:
    Animator& animator();

    Animation m_initAnimation = Animation::Standby;
    Ref<Animator> m_animator;
    Animation m_animation = Animation::Standby;
    bool m_isReady = false;
};

}
