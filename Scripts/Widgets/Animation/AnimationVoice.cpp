/*
 * Plays voices on activation. One component does no more, one sets a trigger after a fixed time,
 * and one awaits the sound's own end and calls back.
 */
#include "Scripts/Widgets/Animation/AnimationVoice.h"

#include "Engine/Animation/Animator.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AnimationMultiVoice, clip)
VIEW(AnimationVoice, Animator, KeyString, SetTriggerDelayTime)
VIEW(AnimationAnytimePlayVoice, VoiceClip)

void AnimationMultiVoice::onEnable()
{
    if (clip)
        MorvekSoundManager::PlayVoice(clip);
}

void AnimationVoice::onEnable()
{
    AnimationMultiVoice::onEnable();
    if (!KeyString.empty() && Animator)
        StartRoutine(setTriggerLater());
}

Routine AnimationVoice::setTriggerLater()
{
    // A clip of 2.5 seconds makes this wait 2.5, whatever the delay time says.
    co_yield Routine::Seconds(clip ? clip->Length() : SetTriggerDelayTime);
    // Asked again, as the animator may have gone meanwhile.
    if (Animator)
        Animator->SetTrigger(KeyString);
}

Task<> AnimationAnytimePlayVoice::play()
{
    if (!VoiceClip)
        co_return;
    const Ref<SimpleAudioComponent> voice = MorvekSoundManager::PlayVoice(VoiceClip, {}, true);
    if (!voice)
        co_return;
    // Bound to destruction, not to deactivation.
    co_await voice->WaitUntilStopped(DestroyToken());
    if (CallBackAction)
        CallBackAction();
}

}
