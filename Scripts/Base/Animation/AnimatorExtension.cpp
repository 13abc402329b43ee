/*
 * Tells whether an animation is still running and lets coroutines wait for its end, for Animator
 * and SimpleAnimation alike. The waits poll: Routine versions yield frame by frame, Task versions
 * take a cancellation token. Progress is read as normalized time, where 1 is the end of the clip.
 */
#include "Scripts/Base/Animation/AnimatorExtension.h"

#include "Engine/Scenes/GameObject.h"

namespace Morvek {

namespace {

// Brings an animator up to date whenever its object is enabled.
class FirstFrameUpdate final : public Component {
    COMPONENT(FirstFrameUpdate, Component)
protected:
    void onEnable() override
    {
        // A step of 0 refreshes the animator without moving its time on; an object without an
        // Animator is left alone.
        if (const auto animator = GetComponent<Animator>())
            animator->Update(0);
    }
};
VIEW(FirstFrameUpdate)

void checkState(const SimpleAnimation& inAnimation, const std::string& inState)
{
    // An unknown state name throws, so a misspelled one does not pass for a state that is merely
    // not playing.
    if (!inAnimation.HasState(inState))
        throw std::logic_error(Format("State\"{}\" is not found.", inState));
}

}

bool AnimatorExtension::IsPlaying(const Animator& inAnimator, int inLayer)
{
    // The bound is inclusive: 0.5 and 1 still count as playing, 1.01 does not.
    return inAnimator.GetCurrentState(inLayer).normalizedTime <= 1;
}

bool AnimatorExtension::IsPlaying(const Animator& inAnimator, int inLayer, int inStateHash)
{
    // False as well while another state is current, so a wait by hash ends at once if the state
    // has not been entered yet.
    return inAnimator.GetCurrentState(inLayer).nameHash == inStateHash && IsPlaying(inAnimator, inLayer);
}

Routine AnimatorExtension::WaitForStateEnd(Ref<Animator> inAnimator)
{
    // The animator has to exist until the routine ends, as it is dereferenced on each pass.
    while (IsPlaying(*inAnimator))
        co_yield Routine::Frame();
}

Task<> AnimatorExtension::WaitForStateEnd(Ref<Animator> inAnimator, CancellationToken inToken)
{
    // An animator that is gone counts as finished, which keeps the wait from hanging.
    co_await WaitUntil([inAnimator] { return !inAnimator || !IsPlaying(*inAnimator); }, inToken);
}

Task<> AnimatorExtension::WaitForStateEnd(Ref<Animator> inAnimator, int inStateHash, CancellationToken inToken)
{
    co_await WaitUntil([=] { return !inAnimator || !IsPlaying(*inAnimator, 0, inStateHash); }, inToken);
}

Task<> AnimatorExtension::WaitForPlayAndFinish(Ref<Animator> inAnimator, std::string inState, CancellationToken inToken)
{
    return WaitForPlayAndFinish(inAnimator, Animator::Hash(inState), inToken);
}

Task<> AnimatorExtension::WaitForPlayAndFinish(Ref<Animator> inAnimator, int inStateHash, CancellationToken inToken)
{
    const auto isEntered = [=] {
        return inAnimator->GetGameObject().IsActiveSelf() && inAnimator->GetCurrentState().nameHash == inStateHash;
    };
    // Entering is awaited first: a previous state already past 1 would otherwise end the second
    // wait immediately. That second wait looks at the time alone, not at the hash.
    co_await WaitUntil([&] { return !inAnimator || isEntered(); }, inToken);
    co_await WaitForStateEnd(inAnimator, inToken);
}

void AnimatorExtension::RegisterFirstFrameUpdate(Animator& inAnimator)
{
    inAnimator.GetGameObject().AddComponent<FirstFrameUpdate>();
}

void SimpleAnimationExtension::Initialize(SimpleAnimation& inAnimation, Shared<AnimationClip> inClip)
{
    inAnimation.AddClip(std::move(inClip));
}

Routine SimpleAnimationExtension::PlayClip(Ref<SimpleAnimation> inAnimation, std::string inState)
{
    inAnimation->Play(inState);
    // Play has to come before this loop, which would otherwise find the state idle and end at
    // once.
    while (inAnimation->IsPlaying(inState))
        co_yield Routine::Frame();
}

Task<> SimpleAnimationExtension::PlayClip(Ref<SimpleAnimation> inAnimation, std::string inState,
                                          CancellationToken inToken)
{
    inAnimation->Play(inState);
    co_await WaitUntil([=] { return !inAnimation->IsPlaying(inState); }, inToken);
}

bool SimpleAnimationExtension::IsPlayingAndNotReachedLastFrame(const SimpleAnimation& inAnimation,
                                                               const std::string& inState)
{
    checkState(inAnimation, inState);
    // Together with the next method this splits a playing state at 1: 0.99 is true here, 1 is true
    // there. Both are false once it stops.
    return inAnimation.IsPlaying(inState) && inAnimation.NormalizedTime(inState) < 1;
}

bool SimpleAnimationExtension::IsPlayingAndReachedLastFrame(const SimpleAnimation& inAnimation,
                                                            const std::string& inState)
{
    checkState(inAnimation, inState);
    return inAnimation.IsPlaying(inState) && inAnimation.NormalizedTime(inState) >= 1;
}

Task<> SimpleAnimationExtension::WaitForReachLastFrame(Ref<SimpleAnimation> inAnimation, std::string inState,
                                                       bool inChecksStop, CancellationToken inToken)
{
    // With inChecksStop a stopped state ends the wait too. Without it only a state that is playing
    // and at 1 or beyond does, so one stopped at 0.8 keeps the loop waiting until it plays to the
    // end or the token cancels.
    while (!(inChecksStop && !inAnimation->IsPlaying(inState)) && !IsPlayingAndReachedLastFrame(*inAnimation, inState))
        co_await NextFrame(inToken);
}

}
