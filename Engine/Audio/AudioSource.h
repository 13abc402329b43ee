/*
 * Keeps the settings of one sound and steers the mixer voice that plays it. Setters store their
 * value first and then hand all settings to the voice if there is one, so they also work before
 * playing and carry over to the next start. While paused there is no voice, only m_pausedAt.
 */
#pragma once

#include "Engine/Audio/AudioMixer.h"
#include "Engine/Scenes/Component.h"

namespace Engine {

// Plays one clip at a time. Stops when its object is deactivated.
class AudioSource final : public Component {
    COMPONENT(AudioSource, Component)
public:
    const Ref<AudioClip>& Clip() const { return m_clip; }
    // What plays or is paused goes on with the old samples; the new clip is heard from the next
    // Play().
    void SetClip(Ref<AudioClip> inClip) { m_clip = inClip; }
    AudioMixer::Bus Output() const { return m_settings.bus; }
    void SetOutput(AudioMixer::Bus inBus) { change(m_settings.bus, inBus); }
    float Volume() const { return m_settings.volume; }
    void SetVolume(float inVolume) { change(m_settings.volume, inVolume); }
    bool IsLooping() const { return m_settings.isLooping; }
    void SetLooping(bool inIsLooping) { change(m_settings.isLooping, inIsLooping); }
    float Pan() const { return m_settings.pan; } // -1 left, 1 right
    void SetPan(float inPan) { change(m_settings.pan, inPan); }
    float Pitch() const { return m_settings.pitch; }
    void SetPitch(float inPitch) { change(m_settings.pitch, inPitch); }

    void Play(); // from the start
    void Stop();
    void Pause();
    void Unpause();
    bool IsPlaying() const; // not while paused
    float Seconds() const;
    void SetSeconds(float inSeconds);

protected:
    void onDisable() override { Stop(); }

private:
    // The setting must be a field of m_settings, because that is what the voice gets.
    template<class T>
    void change(T& outSetting, T inValue)
    {
        outSetting = inValue;
        if (m_voice)
            AudioMixer::Change(*m_voice, m_settings);
    }
    void begin(double inSeconds);
    void end();

    Ref<AudioClip> m_clip;
    std::shared_ptr<const AudioSamples> m_samples; // of what plays or is paused, whatever becomes of its clip
    AudioMixer::VoiceSettings m_settings;
    // Stays set when the sound ends by itself, so IsPlaying() has to ask the mixer too.
    std::shared_ptr<AudioMixer::Voice> m_voice;
    std::optional<double> m_pausedAt;
};

}
