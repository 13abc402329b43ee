/*
 * Plays a clip on an audio source of its game object and follows it from Ready through playing and
 * pausing to Stopped. An AudioSourcePlayer, made at first need, does the sounding and fading.
 * Status changes go through changeStatus, which also tells the listeners. The update notices when
 * a clip has run out, and takes Stopped back to Ready, from where Play works again. Volume, mute
 * and pause are remembered apart from what the source does, so that undoing one respects the
 * others.
 */
#include "Scripts/Common/Sound/Core/AbstractAudioComponent.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Sound/Core/AbstractSoundManager.h"
#include "Scripts/Common/Sound/Core/AudioSourcePlayer.h"

namespace Morvek {

VIEW(AbstractAudioComponent, m_componentData, m_playOnEnabled)

namespace {

// The status is used as the index, so the names have to stay in the order of AudioStatusType.
constexpr const char* STATUS_NAMES[] {"Ready", "Playing", "Pausing", "Pause", "Stopping", "Stopped"};

void writeDetail(std::string_view inText) { AbstractSoundManager::WriteLog(inText, SoundManagerLogLevelType::Detail); }

}

AbstractAudioComponent::AbstractAudioComponent() = default;
AbstractAudioComponent::~AbstractAudioComponent() = default;

void AbstractAudioComponent::onEnable()
{
    if (m_playOnEnabled)
        Play();
}

bool AbstractAudioComponent::isControllable() const
{
    return m_player && m_currentStatus != AudioStatusType::Stopping && m_currentStatus != AudioStatusType::Stopped;
}

void AbstractAudioComponent::changeStatus(AudioStatusType inStatusType)
{
    // Set before the listeners hear of it, so one that asks for the status gets the new one.
    m_currentStatus = inStatusType;
    writeDetail(Format("Status changed : {}", STATUS_NAMES[size_t(inStatusType)]));
    m_onStatusChanged.Send(inStatusType);
}

void AbstractAudioComponent::initialize()
{
    if (!m_player)
        m_player = Make<AudioSourcePlayer>(GetGameObject().AddComponent<Engine::AudioSource>());
}

void AbstractAudioComponent::Play(float inVolume, AudioFadeData inAudioFadeData, bool inNeedDestroyWhenStopped)
{
    // Has to come before the check, as nothing is controllable without a player. A component that
    // is disabled, stopping or stopped then returns without any change of status.
    initialize();
    const Ref<AudioClip> clip = isControllable() && IsEnabled() ? chooseClip() : nullptr;
    if (!clip)
        return;
    if (const auto manager = AbstractSoundManager::Instance()) {
        manager->SetMixerToAudioSource(*AudioSource(), m_componentData.category, m_componentData.bus);
        manager->RegisterPlayingAudioComponent(*this);
    }
    AudioSource()->SetLooping(m_componentData.is_loop);
    // BgmPlayer knows music that is already playing by this name.
    GetGameObject().SetName(clip->Name());
    m_volume = inVolume;
    m_isPause = false;
    m_needDestroyWhenStopped = inNeedDestroyWhenStopped;
    changeStatus(AudioStatusType::Playing);
    // A muted start is silent and has no fade; m_volume keeps the wanted volume for UnMute.
    m_player->Play(clip, m_mute ? 0 : inVolume, m_mute ? AudioFadeData() : inAudioFadeData, DestroyToken()).Forget();
}

void AbstractAudioComponent::Stop() { Stop({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Stop(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    if (!isControllable())
        co_return;
    changeStatus(AudioStatusType::Stopping);
    std::exception_ptr failure;
    try {
        co_await m_player->Stop(inAudioFadeData, inToken);
    } catch (...) {
        // Held back until the status is Stopped. Otherwise a cancelled fade would leave it at
        // Stopping, which neither the controls nor update can end.
        failure = std::current_exception();
    }
    changeStatus(AudioStatusType::Stopped);
    if (failure)
        std::rethrow_exception(failure);
}

void AbstractAudioComponent::Pause() { Pause({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Pause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // The flag is set while it is asked for, so a second Pause during the fade ends here.
    if (!isControllable() || std::exchange(m_isPause, true))
        co_return;
    changeStatus(AudioStatusType::Pausing);
    co_await m_player->Pause(inAudioFadeData, inToken);
    changeStatus(AudioStatusType::Pause);
}

void AbstractAudioComponent::Unpause() { Unpause({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Unpause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // Controllability is tested first, so a refused call leaves the pause flag as it was.
    if (!isControllable() || !std::exchange(m_isPause, false))
        return {};
    changeStatus(AudioStatusType::Playing);
    return m_player->Unpause(m_mute ? 0 : m_volume, inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::Mute() { Mute({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Mute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // The flag is set even if nothing can be controlled, so a later Play starts silent.
    if (std::exchange(m_mute, true) || !isControllable())
        return {};
    return m_player->SetVolume(0, inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::UnMute() { UnMute({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::UnMute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // During a pause only the flag changes, and Unpause then brings back m_volume.
    if (!std::exchange(m_mute, false) || !isControllable() || m_isPause)
        return {};
    return m_player->SetVolume(m_volume, inAudioFadeData, std::move(inToken));
}

float AbstractAudioComponent::GetActualVolume() const { return AudioSource() ? AudioSource()->Volume() : 0; }

void AbstractAudioComponent::SetVolume(float inVolume) { SetVolume(inVolume, {}, DestroyToken()).Forget(); }

// What is silent now takes the volume when it is heard again; a fade into silence goes on.
Task<> AbstractAudioComponent::SetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    m_volume = inVolume;
    if (!isControllable() || m_isPause || m_mute)
        return {};
    return m_player->SetVolume(inVolume, inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::SetTime(float inTimeBySec)
{
    // There is no source before the player is made, and the call is then dropped. A negative time
    // counts as 0.
    if (AudioSource())
        AudioSource()->SetSeconds(std::max(inTimeBySec, 0.f));
}

Task<> AbstractAudioComponent::WaitUntilStopped(CancellationToken inToken)
{
    // Stopped lasts only until the next update and could be missed between two frames, so Ready
    // ends the wait too. A component that has not played yet therefore does not wait at all.
    while (!IsDestroyed() && m_currentStatus != AudioStatusType::Stopped && m_currentStatus != AudioStatusType::Ready)
        co_await NextFrame(inToken);
}

void AbstractAudioComponent::SetData(AudioComponentData inComponentData)
{
    // Play hands category, bus and loop to the source when it starts, so a change is refused until
    // the status is Ready again.
    if (m_currentStatus != AudioStatusType::Ready)
        throw std::logic_error("再生中にコンポーネントデータを再設定することはできません。");
    m_componentData = std::move(inComponentData);
}

bool AbstractAudioComponent::IsInitialized() const { return m_player != nullptr; }

Ref<Engine::AudioSource> AbstractAudioComponent::AudioSource() const { return m_player ? m_player->Source() : nullptr; }

void AbstractAudioComponent::SetAudioSourceReference(const Engine::AudioSource& inReference)
{
    // Makes the source if needed, so that pan and pitch can be set before the first Play.
    initialize();
    AudioSource()->SetPan(inReference.Pan());
    AudioSource()->SetPitch(inReference.Pitch());
}

void AbstractAudioComponent::update()
{
    // A pausing sound still fades and so counts as heard. Pause is left out, because a silent
    // source would be taken there for a finished clip.
    const bool isHeard = m_currentStatus == AudioStatusType::Playing || m_currentStatus == AudioStatusType::Pausing;
    if (m_currentStatus == AudioStatusType::Stopped) {
        writeDetail("STOPPED を感知したため、READY に移行します。");
        changeStatus(AudioStatusType::Ready);
    } else if (isHeard && !AudioSource()->IsPlaying()) {
        writeDetail("終了を感知したため、STOPPED に移行します。");
        changeStatus(AudioStatusType::Stopped);
    }
}

}
