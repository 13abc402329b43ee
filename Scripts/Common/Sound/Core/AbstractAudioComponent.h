#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Sound/Core/AudioFadeData.h"
#include "Scripts/Common/Sound/Core/AudioTypes.h"

namespace Engine {
class AudioSource;
}

namespace Morvek {

class AudioSourcePlayer;

enum class AudioStatusType {
    Ready, // not playing: before the first time, or after the end
    Playing,
    Pausing, // fading out into a pause
    Pause,
    Stopping, // fading out into the end
    Stopped,  // until the next frame
};

// A sound object: plays one sound of one category at a time. The sound manager makes one for each sound that is played
// through it; others stand in scenes.
// What returns no task is instant and can't fail; what returns one is done when the change has been carried out.
class AbstractAudioComponent : public Component {
    COMPONENT(AbstractAudioComponent, Component)
public:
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
    float GetActualVolume() const;
    void SetVolume(float inVolume);
    Task<> SetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken);
    void SetTime(float inTimeBySec);

    // Done when the sound has ended, however that came about; at once when it doesn't play.
    Task<> WaitUntilStopped(CancellationToken inToken);
    Task<> WaitUntilStopped2(CancellationToken inToken) { return WaitUntilStopped(std::move(inToken)); }

    const AudioComponentData& GetData() const { return m_componentData; }
    // Throws while the sound is playing.
    void SetData(AudioComponentData inComponentData);

    bool IsInitialized() const; // has played, or was made ready to
    AudioStatusType CurrentStatus() const { return m_currentStatus; }
    const Observable<AudioStatusType>& OnStatusChangedObservable() const { return m_onStatusChanged; }
    bool NeedDestroyWhenStopped() const { return m_needDestroyWhenStopped; }
    // None before the first time.
    Ref<Engine::AudioSource> AudioSource() const;
    // Sounds like that source from now on: its pan and pitch.
    void SetAudioSourceReference(const Engine::AudioSource& inReference);

protected:
    AbstractAudioComponent();
    ~AbstractAudioComponent() override;
    void onEnable() override;
    void update() override;
    // The clip for the next time.
    virtual Ref<AudioClip> chooseClip() = 0;

private:
    bool isControllable() const;
    void changeStatus(AudioStatusType inStatusType);
    void initialize();

    AudioComponentData m_componentData;
    bool m_playOnEnabled = false;

    Shared<AudioSourcePlayer> m_player;
    Subject<AudioStatusType> m_onStatusChanged;
    AudioStatusType m_currentStatus = AudioStatusType::Ready;
    float m_volume = 0;
    bool m_mute = false;
    bool m_isPause = false;
    bool m_needDestroyWhenStopped = false;
};

}
