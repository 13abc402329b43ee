/*
 * Passes one observable speed on to animators and tweens, so that they change pace while they run.
 * MakeSequence and Wait both go through the Drive for tweens, whose subscription lasts until the
 * tween ends.
 */
#include "Scripts/Battle/Driver/SpeedStream.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

namespace {

// Owns the subscription for the length of the wait. Its share of the tween also keeps the raw
// pointer in the follow callback valid.
Task<> endWithTween(Shared<Tween> inTween, Subscription inSubscription)
{
    const ScopedSubscription following = std::move(inSubscription);
    co_await inTween->Wait();
}

}

SpeedStream SpeedStream::OfPlayerSetting() { return PlayerData::Current().BattleSetting->Speed; }

Subscription SpeedStream::Subscribe(Object& inOwner, std::function<void(const float&)> inReceive) const
{
    return m_speed->Subscribe(inOwner, std::move(inReceive));
}

void SpeedStream::Drive(const Ref<Animator>& inAnimator) const
{
    if (inAnimator)
        Subscribe(*inAnimator, [inAnimator](float speed) { inAnimator->SetSpeed(speed); });
}

Shared<Tween> SpeedStream::Drive(Shared<Tween> inTween) const
{
    // Sets the present speed by hand, as the subscription below is to changes.
    inTween->SetTimeScale(Value());
    const auto follow = [tween = inTween.Get()](float speed) { tween->SetTimeScale(speed); };
    endWithTween(inTween, m_speed->Changes().SubscribeUnowned(follow)).Forget();
    return inTween;
}

Shared<Sequence> SpeedStream::MakeSequence(Object& inOwner) const
{
    const Shared<Sequence> sequence = Tweens::MakeSequence();
    Drive(sequence->SetTarget(&inOwner));
    return sequence;
}

Task<> SpeedStream::Wait(float inSeconds, CancellationToken inToken) const
{
    // Three seconds at speed 2 are over after 1.5.
    return Drive(Tweens::MakeSequence()->AppendInterval(inSeconds))->Wait(std::move(inToken));
}

}
