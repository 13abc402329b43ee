/*
 * Runs one mixer voice at a time: each start goes through begin(), which ends the voice before it,
 * and a pause is just a remembered position from which a new voice starts.
 */
#include "Engine/Audio/AudioSource.h"

namespace Engine {

VIEW(AudioSource, m_clip)

void AudioSource::begin(double inSeconds)
{
    end();
    m_pausedAt.reset();
    if (m_samples)
        m_voice = AudioMixer::Start(m_samples, m_settings, inSeconds);
}

void AudioSource::end()
{
    if (m_voice)
        AudioMixer::End(*m_voice);
    m_voice.reset();
}

void AudioSource::Play()
{
    m_samples = m_clip ? m_clip->Samples() : nullptr;
    begin(0);
}

void AudioSource::Stop()
{
    end();
    m_pausedAt.reset();
    m_samples.reset();
}

void AudioSource::Pause()
{
    if (!IsPlaying())
        return;
    // Read before end(), which lets go of the voice that knows the position.
    m_pausedAt = AudioMixer::Seconds(*m_voice);
    end();
}

void AudioSource::Unpause()
{
    if (m_pausedAt)
        begin(*m_pausedAt);
}

bool AudioSource::IsPlaying() const { return m_voice && !AudioMixer::HasEnded(*m_voice); }

float AudioSource::Seconds() const { return float(m_voice ? AudioMixer::Seconds(*m_voice) : m_pausedAt.value_or(0)); }

void AudioSource::SetSeconds(float inSeconds)
{
    // While paused only the remembered position moves; when stopped or ended, nothing happens.
    if (m_pausedAt)
        m_pausedAt = inSeconds;
    else if (IsPlaying())
        begin(inSeconds);
}

}
