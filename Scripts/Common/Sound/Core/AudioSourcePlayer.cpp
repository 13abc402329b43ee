/*
 * Carries out playing, stopping and pausing as volume changes of one source, all through the loop
 * in SetVolume. Each change takes a new number, by which an older one notices that it has been
 * overtaken.
 */
#include "Scripts/Common/Sound/Core/AudioSourcePlayer.h"

#include "Scripts/Common/Sound/Core/AbstractSoundManager.h"

namespace Morvek {

Task<> AudioSourcePlayer::Play(Ref<AudioClip> inAudioClip, float inVolume, AudioFadeData inFade,
                               CancellationToken inToken)
{
    m_source->SetClip(inAudioClip);
    // A fade starts from the source's current volume, so it must be 0 beforehand.
    m_source->SetVolume(inFade.IsInstant() ? inVolume : 0);
    m_source->Play();
    return SetVolume(inVolume, inFade, std::move(inToken));
}

Task<> AudioSourcePlayer::Stop(AudioFadeData inFade, CancellationToken inToken)
{
    // Kept until the source has been stopped: a cancelled or overtaken fade still ends the sound.
    std::exception_ptr failure;
    try {
        co_await SetVolume(0, inFade, inToken);
    } catch (...) {
        failure = std::current_exception();
    }
    if (m_source)
        m_source->Stop();
    if (failure)
        std::rethrow_exception(failure);
}

Task<> AudioSourcePlayer::Pause(AudioFadeData inFade, CancellationToken inToken)
{
    // If this throws, the source isn't paused, unlike in Stop.
    co_await SetVolume(0, inFade, inToken);
    if (m_source)
        m_source->Pause();
}

Task<> AudioSourcePlayer::Unpause(float inVolume, AudioFadeData inFade, CancellationToken inToken)
{
    // Comes first, so that the rise is heard.
    m_source->Unpause();
    return SetVolume(inVolume, inFade, std::move(inToken));
}

Task<> AudioSourcePlayer::SetVolume(float inVolume, AudioFadeData inFade, CancellationToken inToken)
{
    AbstractSoundManager::WriteLog(Format("フェードを開始します。: Duration {}", inFade.Duration()),
                                   SoundManagerLogLevelType::Detail);
    const int number = ++m_fadeCount;
    inFade.Start(m_source->Volume(), inVolume);
    while (!inFade.IsInstant() && !inFade.IsFinished() && !inToken.IsCancelled()) {
        m_source->SetVolume(inFade.GetValue());
        co_await NextFrame();
        if (m_fadeCount != number)
            throw Cancelled();
        if (!m_source)
            co_return;
    }
    // Also reached on cancellation: the target is set before the exception leaves.
    m_source->SetVolume(inVolume);
    if (!inFade.IsInstant())
        inToken.ThrowIfCancelled();
}

}
