#pragma once

#include "Scripts/System/Sound/Core/AbstractAudioComponent.h"

namespace Engine {
class AudioClip;
}

namespace Morvek {

// Plays through audio sources of its own object, and does to all of them what it is asked for.
class AbstractAudioComponentWithAudioSources : public AbstractAudioComponent {
    COMPONENT(AbstractAudioComponentWithAudioSources, AbstractAudioComponent)
public:
    class Data : public AudioComponentData {
    public:
        int NumOfAudioSources() const { return m_numOfAudioSources; }

    protected:
        Data(Morvek::AudioCategoryType inAudioCategoryType, Morvek::AudioCategoryBusType inAudioCategoryBusType,
             int inNumOfAudioSources)
            : AudioComponentData(inAudioCategoryType, inAudioCategoryBusType), m_numOfAudioSources(inNumOfAudioSources)
        {
        }

    private:
        int m_numOfAudioSources;
    };

    // The first one: it plays the clip. None before the first time.
    Ref<Engine::AudioSource> AudioSource() const;
    void SetAudioSourceReference(const Engine::AudioSource& inReference) override;

protected:
    class AudioSourcePlayer;

    AbstractAudioComponentWithAudioSources();
    ~AbstractAudioComponentWithAudioSources() override;

    void onInitialize() override;
    Task<> onPlay(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    void onSetTime(float inTimeBySec) override;
    Task<> onStop(AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    Task<> onPause(AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    Task<> onUnpause(AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    Task<> onMute(AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    Task<> onUnmute(AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    float onGetActualVolume() const final; // of the loudest source
    Task<> onSetVolume(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) override;
    void onSetCategory(AudioCategoryType inAudioCategoryType, AudioCategoryBusType inAudioCategoryBusType) override;
    bool checkStoppedAll() const override;

    // Starts what this kind plays.
    virtual Task<> playAudioSources(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) = 0;
    // On the first source. The object is called like the clip from then on.
    Task<> playClip(Ref<AudioClip> inAudioClip, float inVolume, AudioFadeData inAudioFadeData,
                    CancellationToken inToken);

private:
    using Operation = Task<> (AudioSourcePlayer::*)(AudioFadeData, CancellationToken);
    Task<> each(Operation inOperation, AudioFadeData inAudioFadeData, CancellationToken inToken);

    std::vector<Shared<AudioSourcePlayer>> m_audioSourcePlayerList;
};

}
