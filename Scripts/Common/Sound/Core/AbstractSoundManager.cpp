/*
 * Builds a tree of mixer buses, starts sounds that play through it, and keeps a list of the sounds
 * that are under way. Sounds enter the list through RegisterPlayingAudioComponent; update takes
 * them out again once they are ready or inactive, and destroys the objects of those that asked for
 * it. Stopping, pausing and the question what plays all work on that list. The buses and
 * controllers are made in awake, so levels, routing and ducking must not be used before it has
 * run.
 */
#include "Scripts/Common/Sound/Core/AbstractSoundManager.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Logger/JovLogger.h"
#include "Scripts/Common/Sound/Core/AudioMixerController.h"
#include "Scripts/Common/Sound/Core/SimpleAudioComponent.h"

namespace Morvek {

VIEW(AbstractSoundManager, m_maxMasterVolume, m_maxBgmCategoryVolume, m_maxSeCategoryVolume, m_maxVoiceCategoryVolume,
     m_logLevel)

namespace {
constexpr const char* LOG_TAG = "VyrAudioSystem";
}

AbstractSoundManager::AbstractSoundManager() = default;
AbstractSoundManager::~AbstractSoundManager() = default;

void AbstractSoundManager::awake()
{
    SingletonMonoBehaviour::awake();
    // The root of the tree: with three categories of nine buses each below it, 28 buses are added
    // in all.
    const AudioMixer::Bus masterBus = AudioMixer::AddBus();
    m_master = Make<AudioMixerController>(masterBus, m_maxMasterVolume, AudioMixerController::MINIMUM_DECIBEL);
    // In the order of AudioCategoryType, because the loop's index serves as the category's number.
    const std::array highest {m_maxBgmCategoryVolume, m_maxSeCategoryVolume, m_maxVoiceCategoryVolume};
    for (size_t i = 0; i < m_buses.size(); ++i) {
        // Index 0 is the category's Master bus and the parent of the other eight, so it has to be
        // added first. Voice on Bus3, for example, ends up in m_buses[2][3].
        m_buses[i][0] = AudioMixer::AddBus(masterBus);
        for (size_t bus = 1; bus < m_buses[i].size(); ++bus)
            m_buses[i][bus] = AudioMixer::AddBus(m_buses[i][0]);
        // The controller sits on bus 0, above the category's other buses, so one level covers them
        // all.
        m_categories[i] = Make<AudioMixerController>(m_buses[i][0], highest[i], AudioMixerController::MINIMUM_DECIBEL);
    }
}

// Walks over a copy, because entries are erased from the real list on the way.
void AbstractSoundManager::update()
{
    for (const Ref<AbstractAudioComponent>& component : registered()) {
        // One whose object was put away is silent, and doesn't tell.
        if (component && component->IsActiveAndEnabled() && component->CurrentStatus() != AudioStatusType::Ready)
            continue;
        // An entry whose component is gone is taken out as well, but leaves nothing to destroy.
        std::erase(m_playingAudioComponentList, component);
        if (component && component->NeedDestroyWhenStopped())
            Destroy(&component->GetGameObject());
    }
}

// A number outside the three categories throws. The controller is dereferenced unchecked, which is
// why awake has to come first.
AudioMixerController& AbstractSoundManager::category(AudioCategoryType inCategory)
{
    return *m_categories.at(size_t(inCategory));
}

// Returns a copy, so a loop over it stays valid when the list changes meanwhile.
std::vector<Ref<AbstractAudioComponent>> AbstractSoundManager::registered() const
{
    return m_playingAudioComponentList;
}

// Keeps each component in the list once; a second entry would make stopAll or pauseAll address the
// same sound twice.
void AbstractSoundManager::RegisterPlayingAudioComponent(AbstractAudioComponent& inComponent)
{
    if (std::ranges::find(m_playingAudioComponentList, &inComponent) == m_playingAudioComponentList.end())
        m_playingAudioComponentList.emplace_back(&inComponent);
}

// Both numbers are checked by at(), which throws for a category or bus outside the table.
void AbstractSoundManager::SetMixerToAudioSource(AudioSource& ioAudioSource, AudioCategoryType inCategory,
                                                 AudioCategoryBusType inBus) const
{
    ioAudioSource.SetOutput(m_buses.at(size_t(inCategory)).at(size_t(inBus)));
}

SimpleAudioComponent* AbstractSoundManager::play(AudioComponentData inData, float inVolume, AudioFadeData inFade,
                                                 GameObject* inParent)
{
    // Only the first clip is checked, because SimpleAudioComponent plays no other.
    if (inData.clips.empty() || !inData.clips.front())
        return nullptr;
    if (inParent && !inParent->IsActive()) {
        // Logged as Basic, so the warning is written whatever log level is set.
        WriteLogWarning(Format("{} は非アクティブのため、再生できません。", inParent->Name()),
                        SoundManagerLogLevelType::Basic);
        return nullptr;
    }
    GameObject& object = GameObject::Create("Sound", inParent ? inParent : &GetGameObject());
    auto& component = object.AddComponent<SimpleAudioComponent>();
    // The data must be set before Play, since the clip is chosen from it and SetData throws while
    // the sound is playing.
    component.SetData(std::move(inData));
    // The last argument hands the object's end to update, which destroys it after the sound. The
    // returned pointer doesn't own it and must not be kept beyond that.
    component.Play(inVolume, inFade, true);
    return &component;
}

Task<> AbstractSoundManager::stopByCategory(AudioCategoryType inCategory, AudioFadeData inFade,
                                            CancellationToken inToken)
{
    std::vector<Task<>> stops;
    for (const Ref<AbstractAudioComponent>& component : registered()) {
        if (component && component->GetData().category == inCategory)
            stops.push_back(component->Stop(inFade, inToken));
    }
    // The stops are waited for together: three fades of 2 seconds take about 2 seconds, not 6.
    return WhenAll(std::move(stops));
}

Task<> AbstractSoundManager::stopAll(AudioFadeData inFade, CancellationToken inToken)
{
    std::vector<Task<>> stops;
    for (const Ref<AbstractAudioComponent>& component : registered()) {
        if (component)
            stops.push_back(component->Stop(inFade, inToken));
    }
    return WhenAll(std::move(stops));
}

Task<> AbstractSoundManager::pauseAll(AudioFadeData inFade, CancellationToken inToken)
{
    // A second call while paused returns at once and doesn't wait for the fades of the first.
    if (std::exchange(m_isPaused, true))
        return {};
    std::vector<Task<>> pauses;
    for (const Ref<AbstractAudioComponent>& component : registered()) {
        if (component)
            pauses.push_back(component->Pause(inFade, inToken));
    }
    return WhenAll(std::move(pauses));
}

Task<> AbstractSoundManager::unPauseAll(AudioFadeData inFade, CancellationToken inToken)
{
    // Does nothing unless pauseAll came before. Otherwise every listed sound is asked to go on,
    // including one that was paused by itself.
    if (!std::exchange(m_isPaused, false))
        return {};
    std::vector<Task<>> pauses;
    for (const Ref<AbstractAudioComponent>& component : registered()) {
        if (component)
            pauses.push_back(component->Unpause(inFade, inToken));
    }
    return WhenAll(std::move(pauses));
}

// Goes by the list and not by the status, so a sound that has just ended counts until update
// removes it. The bus must match exactly: a sound on Bus1 isn't found under Master.
bool AbstractSoundManager::isPlayingByCategory(AudioCategoryType inCategory, AudioCategoryBusType inBus) const
{
    return std::ranges::any_of(m_playingAudioComponentList, [&](const Ref<AbstractAudioComponent>& component) {
        return component && component->GetData().category == inCategory && component->GetData().bus == inBus;
    });
}

void AbstractSoundManager::setDuckingThreshold(AudioCategoryType inCategory, float inThreshold)
{
    // The voice category's main bus is the one listened to. Thresholds out of range are clamped: 5
    // becomes 0, and -100 becomes the minimum.
    AudioMixer::SetDucking(m_buses.at(size_t(inCategory))[0], m_buses[size_t(AudioCategoryType::Voice)][0],
                           std::clamp(inThreshold, AudioMixerController::MINIMUM_DECIBEL, 0.f));
}

// Basic lines pass even when there is no manager; the instance is looked at only for details, and
// only after HasInstance has confirmed it.
bool AbstractSoundManager::validateLogType(SoundManagerLogLevelType inLogLevelType)
{
    return inLogLevelType == SoundManagerLogLevelType::Basic
        || (HasInstance() && Instance()->m_logLevel == SoundManagerLogLevelType::Detail);
}

void AbstractSoundManager::WriteLog(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType)
{
    if (validateLogType(inLogLevelType))
        Logging::Logger().Log(LOG_TAG, inLogMessage);
}

void AbstractSoundManager::WriteLogWarning(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType)
{
    if (validateLogType(inLogLevelType))
        Logging::Logger().LogWarning(LOG_TAG, inLogMessage);
}

void AbstractSoundManager::WriteLogError(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType)
{
    if (validateLogType(inLogLevelType))
        Logging::Logger().LogError(LOG_TAG, inLogMessage);
}

}
