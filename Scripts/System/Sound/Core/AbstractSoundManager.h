#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/Sound/Core/AudioFadeData.h"
#include "Scripts/System/Sound/Core/AudioTypes.h"
#include "Scripts/System/Sound/Core/SingletonMonoBehaviour.h"

namespace Engine {
class AudioClip;
class AudioSource;
enum class LogLevel;
}

namespace Morvek {

class AbstractAudioComponent;
class AudioComponentData;
class AudioMixerController;
class JovLogger;
class SimpleAudioComponent;

// The base of the one sound manager: plays sounds, knows all that play, and sets the levels of the three categories and
// of everything together. Its operations are for the manager derived from it. What returns no task is instant; what
// returns one is done when the change has been carried out.
class AbstractSoundManager : public Core::SingletonMonoBehaviour<AbstractSoundManager> {
    COMPONENT(AbstractSoundManager, Component)
public:
    // For sound objects.
    void RegisterPlayingAudioComponent(AbstractAudioComponent& inComponent);
    void SetMixerToAudioSource(AudioSource& ioAudioSource, AudioCategoryType inCategory,
                               AudioCategoryBusType inBus) const;
    // Whether everything is muted, and whether the category is.
    std::pair<bool, bool> GetMuteStatus(AudioCategoryType inAudioCategoryType) const;

    // Details are told only when the manager's view asks for them.
    void WriteLog(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const;
    void WriteLogWarning(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const;
    void WriteLogError(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const;

protected:
    AbstractSoundManager();
    ~AbstractSoundManager() override;
    void awake() override;
    void update() override;
    void onDestroy() override;

    // Levels, as they were asked for and as the mixer has them now.
    float getMasterVolumeByDecibel() const;
    float getActualMasterVolumeByDecibel() const;
    float getMasterVolumeByLinear() const;
    float getActualMasterVolumeByLinear() const;
    float getCategoryVolumeByDecibel(AudioCategoryType inAudioCategoryType) const;
    float getActualCategoryVolumeByDecibel(AudioCategoryType inAudioCategoryType) const;
    float getCategoryVolumeByLinear(AudioCategoryType inAudioCategoryType) const;
    float getActualCategoryVolumeByLinear(AudioCategoryType inAudioCategoryType) const;
    Task<> setMasterVolumeByDecibel(float inVolumeByDecibel, AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> setMasterVolumeByLinear(float inVolumeByLinear, AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> setCategoryVolumeByDecibel(AudioCategoryType inAudioCategoryType, float inVolumeByDecibel,
                                      AudioFadeData inAudioFadeData, CancellationToken inToken);
    Task<> setCategoryVolumeByLinear(AudioCategoryType inAudioCategoryType, float inVolumeByLinear,
                                     AudioFadeData inAudioFadeData, CancellationToken inToken);

    // Muted sounds go on unheard.
    bool isAllSoundMuted() const;
    bool isCategoryMuted(AudioCategoryType inAudioCategoryType) const;
    void muteAll();
    Task<> muteAll(AudioFadeData inAudioFadeData, CancellationToken inToken);
    void unmuteAll();
    Task<> unmuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken);
    void muteByCategory(AudioCategoryType inAudioCategoryType);
    Task<> muteByCategory(AudioCategoryType inAudioCategoryType, AudioFadeData inAudioFadeData,
                          CancellationToken inToken);
    void unmuteByCategory(AudioCategoryType inAudioCategoryType);
    Task<> unmuteByCategory(AudioCategoryType inAudioCategoryType, AudioFadeData inAudioFadeData,
                            CancellationToken inToken);

    // The new sound object stands below the parent, or else below the manager. None when there is no clip or the parent
    // is inactive.
    SimpleAudioComponent* play(AudioCategoryType inAudioCategoryType, Ref<AudioClip> inAudioClip, float inVolume,
                               AudioFadeData inAudioFadeData, bool inLoop, AudioCategoryBusType inAudioCategoryBusType,
                               GameObject* inParent = nullptr, const AudioSource* inReference = nullptr,
                               bool inNeedDestroyWhenStopped = true);
    // By an object of the kind that the data are for.
    AbstractAudioComponent* play(const AudioComponentData& inComponentData, float inVolume,
                                 AudioFadeData inAudioFadeData, GameObject* inParent = nullptr,
                                 const AudioSource* inReference = nullptr, bool inNeedDestroyWhenStopped = true);
    // Paused and fading ones count.
    bool isPlayingByCategory(AudioCategoryType inAudioCategoryType, AudioCategoryBusType inAudioCategoryBusType) const;

    // On any bus of the category.
    void stopByCategory(AudioCategoryType inAudioCategoryType);
    Task<> stopByCategory(AudioCategoryType inAudioCategoryType, AudioFadeData inAudioFadeData,
                          CancellationToken inToken);
    void stopAll();
    Task<> stopAll(AudioFadeData inAudioFadeData, CancellationToken inToken);
    // Sounds that begin later are not paused.
    void pauseAll();
    Task<> pauseAll(AudioFadeData inAudioFadeData, CancellationToken inToken);
    void unPauseAll();
    Task<> unPauseAll(AudioFadeData inAudioFadeData, CancellationToken inToken);

    // How loud a voice must be to push the music or the effects back, from -80 to 0 decibels. 0: never.
    void setBgmDuckingThreshold(float inThreshold);
    void setSeDuckingThreshold(float inThreshold);

    // None: the engine's log.
    void setLogger(JovLogger* inLogger) { m_logger = inLogger; }

private:
    using Operation = Task<> (AbstractAudioComponent::*)(AudioFadeData, CancellationToken);

    AudioMixerController& category(AudioCategoryType inAudioCategoryType) const;
    AbstractAudioComponent* createComponent(const AudioComponentData& inComponentData, GameObject* inParent,
                                            const AudioSource* inReference);
    Task<> each(Operation inOperation, AudioFadeData inAudioFadeData, CancellationToken inToken,
                std::optional<AudioCategoryType> inOnly = {}) const;
    void setDuckingThreshold(AudioCategoryType inAudioCategoryType, float inThreshold);
    bool validateLogType(SoundManagerLogLevelType inLogLevelType) const;
    void write(LogLevel inType, std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const;

    // The highest levels that can be set, in decibels.
    float m_maxMasterVolume = 0;
    float m_maxBgmCategoryVolume = 0;
    float m_maxSeCategoryVolume = 0;
    float m_maxVoiceCategoryVolume = 0;
    SoundManagerLogLevelType m_logLevel = SoundManagerLogLevelType::Basic;

    JovLogger* m_logger = nullptr;
    Shared<AudioMixerController> m_masterAudioMixerController;
    std::array<Shared<AudioMixerController>, 3> m_categories;
    std::vector<Ref<AbstractAudioComponent>> m_playingAudioComponentList;
    bool m_isPaused = false;
};

}
