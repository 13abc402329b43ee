/*
 * Plays a sound effect each time its object is enabled. Disabling doesn't stop it; that takes a
 * call to Stop.
 */
#include "Scripts/Common/Widgets/Animation/AnimationSound.h"

#include "Scripts/Common/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AnimationSound, clip)

void AnimationSound::onEnable()
{
    if (clip)
        m_audioComponent = MorvekSoundManager::PlaySe(clip);
}

void AnimationSound::Stop(bool inIsFadeOut)
{
    // Taking the sound out of the field makes a second Stop do nothing.
    if (const Ref<SimpleAudioComponent> sound = std::exchange(m_audioComponent, nullptr))
        sound->Stop(inIsFadeOut ? MorvekSoundManager::CreateFadeOutData() : AudioFadeData(), DestroyToken()).Forget();
}

}
