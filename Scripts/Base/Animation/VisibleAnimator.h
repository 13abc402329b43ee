#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Animation/IShowHideAnimation.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// Shows and hides its object by the parameter "State" of the animator beside it. The graph decides how.
class VisibleAnimator final : public Component, public IShowHideAnimation {
    COMPONENT(VisibleAnimator, Component)
public:
    enum class Animation { Hide = 0, Show = 1 };

    Task<> Show(CancellationToken inToken) override { return play(Animation::Show, inToken); }
    Task<> Hide(CancellationToken inToken) override { return play(Animation::Hide, inToken); }
    // Hidden about one frame later, without the movement.
    Task<> HideWithSkip(CancellationToken inToken);
    // Jumps to the end of what is playing.
    void Skip();
    bool IsPlayng() const;

    float Speed() const;
    void SetSpeed(float inSpeed);

protected:
    void awake() override;

private:
    Animator& animator() const; // also before its object has ever been active
    Task<> play(Animation inAnimation, CancellationToken inToken);

    mutable Ref<Animator> m_animator;
};

}
