/*
 * Moves one mixer bus to a level, at once or frame by frame. Changes that have to be heard go
 * through startFade, which gives each a number; a running fade gives up once the counter has moved
 * on. The wanted level is stored apart from the mixer's own, which lets Unmute find it again.
 */
#include "Scripts/System/Sound/Core/AudioMixerController.h"

namespace Morvek {

AudioMixerController::AudioMixerController(AudioMixer::Bus inBus, float inMaxVolumeByDecibel,
                                           float inMinVolumeByDecibel)
    : m_bus(inBus), m_maxVolumeByDecibel(inMaxVolumeByDecibel), m_minVolumeByDecibel(inMinVolumeByDecibel)
{
}

float AudioMixerController::GetActualVolumeByLinear() const
{
    return SoundManagerUtil::ConvertFromDecibelToLinear(GetActualVolumeByDecibel());
}

Task<> AudioMixerController::SetVolumeByDecibel(float inVolumeByDecibel, AudioFadeData inFade,
                                                CancellationToken inToken)
{
    // Stored before the mute check, as Unmute fades to this value. With limits of -80 and 0, a
    // request for 6 becomes 0.
    m_volumeByDecibel = std::clamp(inVolumeByDecibel, m_minVolumeByDecibel, m_maxVolumeByDecibel);
    if (m_isMuted)
        return {};
    return startFade(GetActualVolumeByDecibel(), m_volumeByDecibel, inFade, std::move(inToken));
}

Task<> AudioMixerController::SetVolumeByLinear(float inVolumeByLinear, AudioFadeData inFade, CancellationToken inToken)
{
    return SetVolumeByDecibel(SoundManagerUtil::ConvertFromLinearToDecibel(inVolumeByLinear), inFade,
                              std::move(inToken));
}

Task<> AudioMixerController::Mute(AudioFadeData inFade, CancellationToken inToken)
{
    // A second Mute must not reach startFade, where it would raise the count and cancel the fade
    // still running.
    if (std::exchange(m_isMuted, true))
        return {};
    return startFade(GetActualVolumeByDecibel(), MINIMUM_DECIBEL, inFade, std::move(inToken));
}

Task<> AudioMixerController::Unmute(AudioFadeData inFade, CancellationToken inToken)
{
    if (!std::exchange(m_isMuted, false))
        return {};
    return startFade(MINIMUM_DECIBEL, m_volumeByDecibel, inFade, std::move(inToken));
}

Task<> AudioMixerController::startFade(float inVolumeFrom, float inVolumeTo, AudioFadeData inFade,
                                       CancellationToken inToken)
{
    // Instant changes count too; otherwise an older fade would overwrite their level on its next
    // frame.
    const int number = ++m_fadeCount;
    if (inFade.IsInstant()) {
        AudioMixer::SetDecibels(m_bus, inVolumeTo);
        co_return;
    }
    inFade.Start(inVolumeFrom, inVolumeTo);
    while (!inFade.IsFinished() && !inToken.IsCancelled()) {
        AudioMixer::SetDecibels(m_bus, inFade.GetValue());
        co_await NextFrame(inToken);
        if (m_fadeCount != number)
            throw Cancelled();
    }
}

}
