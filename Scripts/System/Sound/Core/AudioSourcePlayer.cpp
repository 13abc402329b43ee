/*
 * Plays, pauses, mutes and stops one audio source, with its volume faded in SetVolume, where a
 * counter lets the newest change win. Play and Unpause start the source before their fade, Stop
 * and Pause halt it after theirs, so that the fade can be heard.
 */
#include "Scripts/System/Sound/Core/AudioSourcePlayer.h"

#include "Engine/Core/Finally.h"

namespace Morvek {

using Kind = AbstractAudioComponentWithAudioSources;

Task<> Kind::AudioSourcePlayer::Play(Ref<AudioClip> inAudioClip, float inVolume, AudioFadeData inAudioFadeData,
                                     CancellationToken inToken)
{
    m_source->SetClip(inAudioClip);
    // SetVolume fades from the source's present volume, so a fade-in has to begin at 0 here.
    m_source->SetVolume(inAudioFadeData.IsInstant() ? inVolume : 0);
    m_source->Play();
    return SetVolume(inVolume, inAudioFadeData, std::move(inToken));
}

Task<> Kind::AudioSourcePlayer::Stop(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // Runs however the coroutine is left, so a cancelled fade still stops the source.
    const Finally end([this] {
        if (m_source)
            m_source->Stop();
    });
    co_await SetVolume(0, inAudioFadeData, inToken);
}

Task<> Kind::AudioSourcePlayer::Pause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // If a newer change cancels this fade, the exception leaves here and the source is not paused.
    co_await SetVolume(0, inAudioFadeData, inToken);
    if (m_source)
        m_source->Pause();
}

Task<> Kind::AudioSourcePlayer::Unpause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    m_source->Unpause();
    return SetVolume(m_component->isMuted() ? 0 : m_component->GetVolume(), inAudioFadeData, std::move(inToken));
}

Task<> Kind::AudioSourcePlayer::Mute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return SetVolume(0, inAudioFadeData, std::move(inToken));
}

Task<> Kind::AudioSourcePlayer::Unmute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return SetVolume(m_component->GetVolume(), inAudioFadeData, std::move(inToken));
}

Task<> Kind::AudioSourcePlayer::SetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    writeDetail(Format("フェードを開始します。: Duration {}", inAudioFadeData.Duration()));
    const int number = ++m_fadeCount;
    AudioFadeData fade = inAudioFadeData.Clone();
    fade.Start(m_source->Volume(), inVolume);
    while (!fade.IsInstant() && !inToken.IsCancelled()) {
        m_source->SetVolume(fade.GetValue());
        if (fade.IsFinished())
            break;
        co_await NextFrame();
        if (m_fadeCount != number)
            throw Cancelled();
        // The source may have gone during the frame.
        if (!m_source)
            co_return;
    }
    // Sets the exact target, since a curve may end short of it: EASE_OUT_EXPO stops at 1023/1024
    // of the change.
    m_source->SetVolume(inVolume);
    if (!fade.IsInstant())
        inToken.ThrowIfCancelled();
}

}
