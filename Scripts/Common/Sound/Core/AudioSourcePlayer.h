#pragma once

#include "Engine/Audio/AudioSource.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Sound/Core/AudioFadeData.h"

namespace Morvek {

// Changes the volume of one audio source over time. A newer change goes on from where the older one is, whose task ends
// cancelled. A change whose token is cancelled jumps to its end.
class AudioSourcePlayer final : public Counted {
public:
    explicit AudioSourcePlayer(AudioSource& inAudioSource) : m_source(&inAudioSource) { }

    const Ref<AudioSource>& Source() const { return m_source; }

    Task<> Play(Ref<AudioClip> inAudioClip, float inVolume, AudioFadeData inFade, CancellationToken inToken);
    Task<> Stop(AudioFadeData inFade, CancellationToken inToken);
    Task<> Pause(AudioFadeData inFade, CancellationToken inToken);
    Task<> Unpause(float inVolume, AudioFadeData inFade, CancellationToken inToken);
    Task<> SetVolume(float inVolume, AudioFadeData inFade, CancellationToken inToken);

private:
    Ref<AudioSource> m_source;
    int m_fadeCount = 0;
};

}
