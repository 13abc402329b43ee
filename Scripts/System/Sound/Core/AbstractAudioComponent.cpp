/*
 * Keeps the state machine of a sound object and leaves the audible part to the virtual hooks. A
 * request first passes the checks on status and flags, then the new status is recorded and sent to
 * subscribers around the call of the matching hook. What no request brings about is found by
 * update(): a sound that has run out goes to Stopped and, one update later, to Ready. Data must
 * exist before a category is set or a hook reads it, which is why Play() calls initialize() first.
 */
#include "Scripts/System/Sound/Core/AbstractAudioComponent.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Finally.h"
#include "Scripts/System/Sound/Core/AbstractSoundManager.h"

namespace Morvek {

VIEW(AbstractAudioComponent, m_categoryType, m_categoryBusName, m_playOnEnabled)

void AbstractAudioComponent::writeDetail(std::string_view inLogMessage)
{
    if (AbstractSoundManager::HasInstance())
        AbstractSoundManager::Instance()->WriteLog(inLogMessage, SoundManagerLogLevelType::Detail);
}

// Starts at volume 1 without fade data, and again whenever the component is enabled anew.
void AbstractAudioComponent::onEnable()
{
    if (m_playOnEnabled)
        Play();
}

bool AbstractAudioComponent::isControllable() const
{
    // A sound that has just ended also refuses orders, until update() has taken it from Stopped to
    // Ready.
    return m_currentStatus != AudioStatusType::Stopping && m_currentStatus != AudioStatusType::Stopped;
}

void AbstractAudioComponent::changeStatus(AudioStatusType inStatusType)
{
    // Set before anyone is told, so a subscriber that asks for the status or gives a new order
    // meets the new one.
    m_currentStatus = inStatusType;
    writeDetail(Format("Status changed : {}", EnumName(inStatusType)));
    m_onStatusChangedSubject.Send(inStatusType);
}

void AbstractAudioComponent::setCategory(AudioCategoryType inAudioCategoryType,
                                         AudioCategoryBusType inAudioCategoryBusType)
{
    m_categoryType = inAudioCategoryType;
    m_categoryBusName = inAudioCategoryBusType;
    // The data has to follow, because the manager picks sounds by the category in GetData() and
    // not by these fields.
    m_componentData->UpdateCategory(inAudioCategoryType, inAudioCategoryBusType);
    onSetCategory(inAudioCategoryType, inAudioCategoryBusType);
}

void AbstractAudioComponent::initialize()
{
    if (m_isInitialized)
        return;
    // Data from SetData() takes precedence; the view's values are used only when there is none.
    if (!m_componentData)
        m_componentData = createComponentData();
    onInitialize();
    m_isInitialized = true;
}

void AbstractAudioComponent::Play(float inVolume, AudioFadeData inAudioFadeData, bool inNeedDestroyWhenStopped)
{
    if (!isControllable() || !IsEnabled())
        return;
    initialize();
    setCategory(m_componentData->AudioCategoryType(), m_componentData->AudioCategoryBusType());
    // Registered before the status changes, so a subscriber to Playing already finds the sound in
    // the manager's list.
    if (const auto manager = AbstractSoundManager::Instance())
        manager->RegisterPlayingAudioComponent(*this);
    m_volume = inVolume;
    m_needDestroyWhenStopped = inNeedDestroyWhenStopped;
    changeStatus(AudioStatusType::Playing);
    onPlay(inVolume, inAudioFadeData, DestroyToken()).Forget();
}

void AbstractAudioComponent::Stop() { Stop({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Stop(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    if (!isControllable())
        co_return;
    changeStatus(AudioStatusType::Stopping);
    // Runs too when the fade throws or is cancelled. Otherwise the sound would stay in Stopping,
    // where requests to play or stop are refused and update() offers no way out.
    const Finally end([this] { changeStatus(AudioStatusType::Stopped); });
    co_await onStop(inAudioFadeData, inToken);
}

void AbstractAudioComponent::Pause() { Pause({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Pause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // The flag is touched only if the sound is controllable, so a refused pause leaves no trace. A
    // second pause returns at once and doesn't wait for the first one's fade.
    if (!isControllable() || std::exchange(m_isPause, true))
        co_return;
    changeStatus(AudioStatusType::Pausing);
    co_await onPause(inAudioFadeData, inToken);
    changeStatus(AudioStatusType::Pause);
}

void AbstractAudioComponent::Unpause() { Unpause({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Unpause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    if (!isControllable() || !std::exchange(m_isPause, false))
        return {};
    changeStatus(AudioStatusType::Playing);
    return onUnpause(inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::Mute() { Mute({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::Mute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // Muting is a flag beside the status and is allowed in any state. Set before the first Play(),
    // it makes the sound start unheard.
    if (std::exchange(m_mute, true))
        return {};
    return onMute(inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::UnMute() { UnMute({}, DestroyToken()).Forget(); }

Task<> AbstractAudioComponent::UnMute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    if (!std::exchange(m_mute, false))
        return {};
    return onUnmute(inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::SetVolume(float inVolume) { SetVolume(inVolume, {}, DestroyToken()).Forget(); }

// What is silent now takes the volume when it is heard again; a fade into silence goes on.
Task<> AbstractAudioComponent::SetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    m_volume = inVolume;
    if (CurrentStatus() == AudioStatusType::Pausing || m_mute)
        return {};
    return onSetVolume(inVolume, inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponent::SetTime(float inTimeBySec) { onSetTime(std::max(inTimeBySec, 0.f)); }

Task<> AbstractAudioComponent::WaitUntilStopped(CancellationToken inToken)
{
    // Ready counts as the end as well: Stopped lasts just until the next update, and a look once
    // per frame could miss it.
    while (!IsDestroyed() && m_currentStatus != AudioStatusType::Stopped && m_currentStatus != AudioStatusType::Ready)
        co_await NextFrame(inToken);
}

Shared<const AbstractAudioComponent::Data> AbstractAudioComponent::GetData() const
{
    if (m_componentData)
        return m_componentData;
    // Made afresh for this call and not kept.
    return createComponentData();
}

void AbstractAudioComponent::SetData(const Data& inComponentData)
{
    // Even Stopped is too early; the data can be replaced once update() has brought back Ready.
    if (m_currentStatus != AudioStatusType::Ready)
        throw std::logic_error("再生中にコンポーネントデータを再設定することはできません。");
    // The copy keeps setCategory() from changing the caller's object.
    m_componentData = inComponentData.Clone();
}

void AbstractAudioComponent::copyAudioSourceParameters(const AudioSource& inReference, AudioSource& ioDestination)
{
    ioDestination.SetEnabled(inReference.IsEnabled());
    ioDestination.SetOutput(inReference.Output());
    ioDestination.SetPan(inReference.Pan());
    ioDestination.SetPitch(inReference.Pitch());
}

void AbstractAudioComponent::update()
{
    // A clip that runs out before update 10 is set to Stopped there and to Ready in update 11,
    // after which the manager lets go of it. A paused sound isn't tested for its end, but one
    // still fading into the pause is, since its clip can run out meanwhile.
    switch (m_currentStatus) {
    case AudioStatusType::Ready:
    case AudioStatusType::Pause:
        return;
    case AudioStatusType::Stopped:
        writeDetail("STOPPED を感知したため、READY に移行します。");
        return changeStatus(AudioStatusType::Ready);
    case AudioStatusType::Playing:
    case AudioStatusType::Pausing:
        if (checkStoppedAll()) {
            writeDetail("終了を感知したため、STOPPED に移行します。");
            changeStatus(AudioStatusType::Stopped);
        }
        break;
    case AudioStatusType::Stopping:
        break;
    }
    onUpdate();
}

}
