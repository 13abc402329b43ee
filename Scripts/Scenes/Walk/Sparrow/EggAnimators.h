#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

// Each stands on the root of one of the egg's effects.
namespace Morvek {

class OneShotAnimator;

// An egg that can hatch, and how it shakes while it is held.
class HatchableAnimator final : public Component {
    COMPONENT(HatchableAnimator, Component)
public:
    bool IsHatchable() const;
    void PlayHatchable();
    void PlayPressing();

private:
    Ref<Animator> m_animator;
};

// The spent egg wakes.
class RehatchableAnimator final : public Component {
    COMPONENT(RehatchableAnimator, Component)
public:
    const Observable<Unit>& OnPlaySeAnimationEventObservable() const { return m_onPlaySeAnimationEventSubject; }
    void Standby();
    Task<> Play(CancellationToken inToken);
    void NotifyPlaySeEvent() { m_onPlaySeAnimationEventSubject.Send(); } // called by its clip

private:
    Ref<OneShotAnimator> m_oneShotAnimator;
    Subject<> m_onPlaySeAnimationEventSubject;
};

// The sparrow has carried its pin and becomes an egg again, which may hatch at once or not.
class BackToEggAnimator final : public Component {
    COMPONENT(BackToEggAnimator, Component)
public:
    void SetEnabled(bool inIsEnabled);
    Task<> PlayBackToEgg(CancellationToken inToken) { return play("BackToEgg", std::move(inToken)); }
    Task<> PlayToHatchable(CancellationToken inToken) { return play("ToHatchable", std::move(inToken)); }
    Task<> PlayToUnhatchable(CancellationToken inToken) { return play("ToUnhatchable", std::move(inToken)); }

private:
    // Each state has a trigger of its own name.
    Task<> play(std::string inState, CancellationToken inToken);

    Ref<Animator> m_animator;
};

}
