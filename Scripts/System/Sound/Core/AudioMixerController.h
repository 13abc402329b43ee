#pragma once

#include "Engine/Audio/AudioMixer.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/System/Sound/Core/AudioFadeData.h"
#include "Scripts/System/Sound/Core/SoundManagerUtil.h"

namespace Morvek {

// Sets the level of one bus of the mixer. The level asked for is kept while the bus is muted. A newer change takes the
// place of one that still runs, whose task ends cancelled.
class AudioMixerController final : public Counted {
public:
    static constexpr float MINIMUM_DECIBEL = SoundManagerUtil::MINIMUM_DECIBEL;

    AudioMixerController(AudioMixer::Bus inBus, float inMaxVolumeByDecibel, float inMinVolumeByDecibel);

    bool IsMuted() const { return m_isMuted; }
    // What was asked for, and what the mixer has now.
    float GetVolumeByDecibel() const { return m_volumeByDecibel; }
    float GetVolumeByLinear() const { return SoundManagerUtil::ConvertFromDecibelToLinear(m_volumeByDecibel); }
    float GetActualVolumeByDecibel() const { return AudioMixer::Decibels(m_bus); }
    float GetActualVolumeByLinear() const;

    Task<> SetVolumeByDecibel(float inVolumeByDecibel, AudioFadeData inFade = {}, CancellationToken inToken = {});
    Task<> SetVolumeByLinear(float inVolumeByLinear, AudioFadeData inFade = {}, CancellationToken inToken = {});
    Task<> Mute(AudioFadeData inFade = {}, CancellationToken inToken = {});
    Task<> Unmute(AudioFadeData inFade = {}, CancellationToken inToken = {});
    void CancelFade() { ++m_fadeCount; } // the level stays where it is

private:
    Task<> startFade(float inVolumeFrom, float inVolumeTo, AudioFadeData inFade, CancellationToken inToken);

    AudioMixer::Bus m_bus;
    float m_maxVolumeByDecibel;
    float m_minVolumeByDecibel;
    float m_volumeByDecibel = 0;
    bool m_isMuted = false;
    int m_fadeCount = 0;
};

}
