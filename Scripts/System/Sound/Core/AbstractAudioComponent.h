#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/System/Sound/Core/AudioComponentData.h"
#include "Scripts/System/Sound/Core/AudioFadeData.h"

namespace Engine {
class AudioSource;
}

namespace Morvek {

enum class AudioStatusType {
    Ready, // not playing: before the first time, or after the end
    Playing,
    Pausing, // fading out into a pause
    Pause,
    Stopping, // fading out into the end
    Stopped,  // until the next frame
};

// A sound object: plays one sound of one category at a time. The sound manager makes one for each sound that is played
// through it; others stand in scenes. This class decides what is allowed when; how it sounds is up to the kinds.
// What returns no task is instant and can't fail; what returns one is done when the change has been carried out.
class AbstractAudioComponent : public Component {
    COMPONENT(AbstractAudioComponent, Component)
public:
    using Data = AudioComponentData;

    // Refused while the sound is stopping. With the flag, the manager destroys the object after the end.
    void Play(float inVolume = 1, AudioFadeData inAudioFadeData = {}, bool inNeedDestroyWhenStopped = false);
    void Stop();
    Task<> Stop(AudioFadeData inAudioFadeData, CancellationToken inToken);
    void Pause();
    Task<> Pause(AudioFadeData inAudioFadeData, CancellationToken inToken);
    void Unpause();
    Task<> Unpause(AudioFadeData inAudioFadeData, CancellationToken inToken);
    // Goes on unheard.
    void Mute();
    Task<> Mute(AudioFadeData inAudioFadeData, CancellationToken inToken);
    void UnMute();
    Task<> UnMute(AudioFadeData inAudioFadeData, CancellationToken inToken);

    float GetVolume() const { return m_volume; } // as it was asked for
    float GetActualVolume() const { return onGetActualVolume(); }
    void SetVolume(float inVolume);
    Task<> SetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken);
    void SetTime(float inTimeBySec);

    // Done when the sound has ended, however that came about; at once when it doesn't play.
    Task<> WaitUntilStopped(CancellationToken inToken);
    Task<> WaitUntilStopped2(CancellationToken inToken) { return WaitUntilStopped(std::move(inToken)); }

    Shared<const Data> GetData() const;
    // Keeps a copy. Throws while the sound is playing.
    void SetData(const Data& inComponentData);

    bool IsInitialized() const { return m_isInitialized; } // has played, or was made ready to
    AudioStatusType CurrentStatus() const { return m_currentStatus; }
    const Observable<AudioStatusType>& OnStatusChangedObservable() const { return m_onStatusChangedSubject; }
    bool NeedDestroyWhenStopped() const { return m_needDestroyWhenStopped; }
    // Sounds like that source from now on.
    virtual void SetAudioSourceReference(const AudioSource& inReference) = 0;

protected:
    void awake() override { onAwake(); }
    void onEnable() override;
    void update() override;

    virtual void onAwake() { }
    virtual void onInitialize() = 0; // once, before anything else is asked for
    virtual void onUpdate() { }
    virtual Task<> onPlay(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual void onSetTime(float inTimeBySec) = 0;
    virtual Task<> onStop(AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual Task<> onPause(AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual Task<> onUnpause(AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual Task<> onMute(AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual Task<> onUnmute(AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual float onGetActualVolume() const = 0;
    virtual Task<> onSetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    virtual void onSetCategory(AudioCategoryType inAudioCategoryType, AudioCategoryBusType inAudioCategoryBusType) = 0;
    virtual bool checkStoppedAll() const = 0; // everything it played has ended
    // What the view says, for an object that was given no data.
    virtual Shared<Data> createComponentData() const = 0;

    void initialize();
    const Data& componentData() const { return *m_componentData; }
    bool isMuted() const { return m_mute; }
    static void copyAudioSourceParameters(const AudioSource& inReference, AudioSource& ioDestination);
    static void writeDetail(std::string_view inLogMessage);

    AudioCategoryType m_categoryType = AudioCategoryType::Bgm;
    AudioCategoryBusType m_categoryBusName = AudioCategoryBusType::Master;

private:
    bool isControllable() const;
    void changeStatus(AudioStatusType inStatusType);
    void setCategory(AudioCategoryType inAudioCategoryType, AudioCategoryBusType inAudioCategoryBusType);

    bool m_playOnEnabled = false;

    Shared<Data> m_componentData;
    Subject<AudioStatusType> m_onStatusChangedSubject;
    AudioStatusType m_currentStatus = AudioStatusType::Ready;
    float m_volume = 0;
    bool m_mute = false;
    bool m_isPause = false;
    bool m_isInitialized = false;
    bool m_needDestroyWhenStopped = false;
};

}
