#pragma once

#include "Engine/Audio/AudioSource.h"
#include "Scripts/System/Sound/Core/AbstractAudioComponentWithAudioSources.h"

namespace Morvek {

// Changes the volume of one audio source over time. A newer change goes on from where the older one is, whose task ends
// cancelled. A change whose token is cancelled jumps to its end.
class AbstractAudioComponentWithAudioSources::AudioSourcePlayer final : public Counted {
public:
    AudioSourcePlayer(AbstractAudioComponentWithAudioSources& inComponent, Engine::AudioSource& inAudioSource)
        : m_component(&inComponent), m_source(&inAudioSource)
    {
    }

    const Ref<Engine::AudioSource>& AudioSource() const { return m_source; }

    Task<> Play(Ref<AudioClip> inAudioClip, float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> Stop(AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> Pause(AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> Unpause(AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> Mute(AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> Unmute(AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> SetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken);

private:
    Ref<AbstractAudioComponentWithAudioSources> m_component;
    Ref<Engine::AudioSource> m_source;
    int m_fadeCount = 0;
};

}
