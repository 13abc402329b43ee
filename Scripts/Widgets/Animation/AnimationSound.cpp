/*
 * Starts a clip on activation and keeps hold of the sound so that it can be stopped.
 */
#include "Scripts/Widgets/Animation/AnimationSound.h"

#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AnimationSound, clip)

void AnimationSound::onEnable()
{
    if (clip)
        m_audioComponent = MorvekSoundManager::PlaySe(clip);
}

void AnimationSound::Stop(bool inIsFadeOut)
{
    // Taken out of the field first, so a second Stop does nothing.
    if (const Ref<SimpleAudioComponent> sound = std::exchange(m_audioComponent, nullptr))
        sound->Stop(inIsFadeOut ? MorvekSoundManager::CreateFadeOutData() : AudioFadeData(), DestroyToken()).Forget();
}

}
