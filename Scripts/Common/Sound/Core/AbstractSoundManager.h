#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Sound/Core/AudioFadeData.h"
#include "Scripts/Common/Sound/Core/AudioTypes.h"
#include "Scripts/Common/Sound/Core/SingletonMonoBehaviour.h"

namespace Engine {
class AudioSource;
}

namespace Morvek {

class AbstractAudioComponent;
class AudioMixerController;
class SimpleAudioComponent;

// The base of the one sound manager: plays sounds, knows all that play, and sets the levels of the three categories and
// of everything together. Its operations are for the manager derived from it.
class AbstractSoundManager : public Core::SingletonMonoBehaviour<AbstractSoundManager> {
    COMPONENT(AbstractSoundManager, Component)
public:
    // For sound objects.
    void RegisterPlayingAudioComponent(AbstractAudioComponent& inComponent);
    void SetMixerToAudioSource(AudioSource& ioAudioSource, AudioCategoryType inCategory,
                               AudioCategoryBusType inBus) const;

    // Details are told only when the manager's view asks for them.
    static void WriteLog(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType);
    static void WriteLogWarning(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType);
    static void WriteLogError(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType);

protected:
    AbstractSoundManager();
    ~AbstractSoundManager() override;
    void awake() override;
    void update() override;

    AudioMixerController& master() { return *m_master; }
    AudioMixerController& category(AudioCategoryType inCategory);

    // The new sound object stands below the parent, or else below the manager. None when there is no clip
    // or the parent is inactive.
    SimpleAudioComponent* play(AudioComponentData inData, float inVolume, AudioFadeData inFade,
                               GameObject* inParent = nullptr);

    // Of any bus of the category. Done when all have stopped.
    Task<> stopByCategory(AudioCategoryType inCategory, AudioFadeData inFade, CancellationToken inToken);
    Task<> stopAll(AudioFadeData inFade, CancellationToken inToken);
    // Sounds that begin later are not paused.
    Task<> pauseAll(AudioFadeData inFade, CancellationToken inToken);
    Task<> unPauseAll(AudioFadeData inFade, CancellationToken inToken);
    // Paused and fading ones count.
    bool isPlayingByCategory(AudioCategoryType inCategory, AudioCategoryBusType inBus) const;

    // How loud a voice must be to push the category back, from -80 to 0 decibels. 0: never.
    void setDuckingThreshold(AudioCategoryType inCategory, float inThreshold);

private:
    static bool validateLogType(SoundManagerLogLevelType inLogLevelType);
    std::vector<Ref<AbstractAudioComponent>> registered() const;

    // The highest levels that can be set, in decibels.
    float m_maxMasterVolume = 0;
    float m_maxBgmCategoryVolume = 0;
    float m_maxSeCategoryVolume = 0;
    float m_maxVoiceCategoryVolume = 0;
    SoundManagerLogLevelType m_logLevel = SoundManagerLogLevelType::Basic;

    std::array<std::array<int, 9>, 3> m_buses {}; // of the mixer, by category and bus
    Shared<AudioMixerController> m_master;
    std::array<Shared<AudioMixerController>, 3> m_categories;
    std::vector<Ref<AbstractAudioComponent>> m_playingAudioComponentList;
    bool m_isPaused = false;
};

}
