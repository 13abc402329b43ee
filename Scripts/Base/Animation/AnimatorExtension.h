#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Tests and waits on animators. A state plays until its normalised time has gone past 1, so a looping one has ended
// after its first round. A destroyed animator ends a wait like a finished state.
class AnimatorExtension {
public:
    static bool IsPlaying(const Animator& inAnimator, int inLayer = 0);
    static bool IsPlaying(const Animator& inAnimator, int inLayer, int inStateHash);

    static Routine WaitForStateEnd(Ref<Animator> inAnimator);
    static Task<> WaitForStateEnd(Ref<Animator> inAnimator, CancellationToken inToken);
    // Ends as well when another state has become current.
    static Task<> WaitForStateEnd(Ref<Animator> inAnimator, int inStateHash, CancellationToken inToken);

    // First waits until the state is current on an active object. The caller has started it before.
    static Task<> WaitForPlayAndFinish(Ref<Animator> inAnimator, std::string inState, CancellationToken inToken);
    static Task<> WaitForPlayAndFinish(Ref<Animator> inAnimator, int inStateHash, CancellationToken inToken);

    // From now on, the first picture after the object is enabled shows the animation already.
    static void RegisterFirstFrameUpdate(Animator& inAnimator);
};

// The same for animations that are played by the name of their clip. They have to live until the wait ends.
class SimpleAnimationExtension {
public:
    static void Initialize(SimpleAnimation& inAnimation, Shared<AnimationClip> inClip);
    static Routine PlayClip(Ref<SimpleAnimation> inAnimation, std::string inState);
    static Task<> PlayClip(Ref<SimpleAnimation> inAnimation, std::string inState, CancellationToken inToken);

    // Both throw when there is no such state.
    static bool IsPlayingAndNotReachedLastFrame(const SimpleAnimation& inAnimation, const std::string& inState);
    static bool IsPlayingAndReachedLastFrame(const SimpleAnimation& inAnimation, const std::string& inState);
    // May be over at once. With the stop check, a state that has stopped ends the wait too.
    static Task<> WaitForReachLastFrame(Ref<SimpleAnimation> inAnimation, std::string inState, bool inChecksStop,
                                        CancellationToken inToken);
};

}
