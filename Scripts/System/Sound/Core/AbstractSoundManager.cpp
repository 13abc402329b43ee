/*
 * Controls the game's sound on two levels. Volume, mute and ducking work on buses of the mixer,
 * through one controller for the master and one for each category, and so reach sounds that start
 * later too. Stopping and pausing work on the components in m_playingAudioComponentList. A new
 * sound gets a game object and a component that suits its data; the component's Play() enters it
 * in that list, and update() takes it out after the end. awake() makes the controllers, so it has
 * to run before a volume is asked for or set.
 */
#include "Scripts/System/Sound/Core/AbstractSoundManager.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Logger/JovLogger.h"
#include "Scripts/System/Sound/Core/AudioMixerController.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"

namespace Morvek {

VIEW(AbstractSoundManager, m_maxMasterVolume, m_maxBgmCategoryVolume, m_maxSeCategoryVolume, m_maxVoiceCategoryVolume,
     m_logLevel)

namespace {

constexpr const char* LOG_TAG = "VyrAudioSystem";

// The game's part of the mixer. It is built once and outlives its managers, of which each restart brings a new one.
struct Buses {
    // The buses form a tree: the first of a row feeds the master, and the rest of the row feeds
    // the first. A volume set on a category's first bus therefore holds for its other buses as
    // well.
    Buses()
    {
        for (auto& row : byCategory) {
            row[0] = AudioMixer::AddBus(master);
            std::generate(row.begin() + 1, row.end(), [&] { return AudioMixer::AddBus(row[0]); });
        }
    }
    AudioMixer::Bus Of(AudioCategoryType inCategory, AudioCategoryBusType inBus = AudioCategoryBusType::Master) const
    {
        // Both lookups are checked: a category or bus outside the table throws std::out_of_range.
        return byCategory.at(size_t(inCategory)).at(size_t(inBus));
    }

    // As a member initializer this runs before the constructor's body, which attaches the
    // categories to it.
    AudioMixer::Bus master = AudioMixer::AddBus();
    std::array<std::array<AudioMixer::Bus, size_t(AudioCategoryBusType::Bus8) + 1>,
               size_t(AudioCategoryType::Voice) + 1>
        byCategory {};
};
Static<std::optional<Buses>> s_buses;

// Built on the first call, not at program start. One star reaches the optional, the second the
// buses in it; emplace() returns the ones it has just made.
const Buses& buses() { return *s_buses ? **s_buses : s_buses->emplace(); }

}

AbstractSoundManager::AbstractSoundManager() = default;
AbstractSoundManager::~AbstractSoundManager() = default;

void AbstractSoundManager::awake()
{
    SingletonMonoBehaviour::awake();
    constexpr float LOWEST = AudioMixerController::MINIMUM_DECIBEL;
    m_masterAudioMixerController = Make<AudioMixerController>(buses().master, m_maxMasterVolume, LOWEST);
    // Must stand in the order of AudioCategoryType, because one index picks both the bus and its
    // highest volume.
    const std::array highest {m_maxBgmCategoryVolume, m_maxSeCategoryVolume, m_maxVoiceCategoryVolume};
    for (size_t i = 0; i < m_categories.size(); ++i)
        m_categories[i] = Make<AudioMixerController>(buses().Of(AudioCategoryType(i)), highest[i], LOWEST);
    // The game before may have ended in the midst of a speech.
    setBgmDuckingThreshold(0);
    setSeDuckingThreshold(0);
}

void AbstractSoundManager::update()
{
    // A copy, because the loop erases from the list itself.
    const auto registered = m_playingAudioComponentList;
    for (const Ref<AbstractAudioComponent>& component : registered) {
        // One whose object was put away is silent, and doesn't tell.
        if (component && component->IsActiveAndEnabled() && component->CurrentStatus() != AudioStatusType::Ready)
            continue;
        // Reached by sounds that have ended, that were put away, or whose component is gone; for
        // an empty reference, erase takes out all empty ones together. A sound in Stopped stays
        // until its own update has made it Ready, and a paused one stays registered.
        std::erase(m_playingAudioComponentList, component);
        // Sounds without the flag are only forgotten here; their objects live on and can be played
        // again, which registers them anew.
        if (component && component->NeedDestroyWhenStopped())
            Destroy(&component->GetGameObject());
    }
}

// The buses are the next manager's from now on.
void AbstractSoundManager::onDestroy()
{
    m_masterAudioMixerController->CancelFade();
    std::ranges::for_each(m_categories, &AudioMixerController::CancelFade);
}

AudioMixerController& AbstractSoundManager::category(AudioCategoryType inAudioCategoryType) const
{
    // The cast also catches negative values: -1 becomes the largest size_t and fails the test.
    if (size_t(inAudioCategoryType) >= m_categories.size())
        throw std::out_of_range("inAudioCategoryType");
    return *m_categories[size_t(inAudioCategoryType)];
}

// The getters for the master, and those for a category below, only pass the question on;
// conversion between decibels and linear values is the controller's work.
float AbstractSoundManager::getMasterVolumeByDecibel() const
{
    return m_masterAudioMixerController->GetVolumeByDecibel();
}
float AbstractSoundManager::getActualMasterVolumeByDecibel() const
{
    return m_masterAudioMixerController->GetActualVolumeByDecibel();
}
float AbstractSoundManager::getMasterVolumeByLinear() const
{
    return m_masterAudioMixerController->GetVolumeByLinear();
}
float AbstractSoundManager::getActualMasterVolumeByLinear() const
{
    return m_masterAudioMixerController->GetActualVolumeByLinear();
}

float AbstractSoundManager::getCategoryVolumeByDecibel(AudioCategoryType inAudioCategoryType) const
{
    return category(inAudioCategoryType).GetVolumeByDecibel();
}
float AbstractSoundManager::getActualCategoryVolumeByDecibel(AudioCategoryType inAudioCategoryType) const
{
    return category(inAudioCategoryType).GetActualVolumeByDecibel();
}
float AbstractSoundManager::getCategoryVolumeByLinear(AudioCategoryType inAudioCategoryType) const
{
    return category(inAudioCategoryType).GetVolumeByLinear();
}
float AbstractSoundManager::getActualCategoryVolumeByLinear(AudioCategoryType inAudioCategoryType) const
{
    return category(inAudioCategoryType).GetActualVolumeByLinear();
}

Task<> AbstractSoundManager::setMasterVolumeByDecibel(float inVolumeByDecibel, AudioFadeData inAudioFadeData,
                                                      CancellationToken inToken)
{
    return m_masterAudioMixerController->SetVolumeByDecibel(inVolumeByDecibel, inAudioFadeData, std::move(inToken));
}
Task<> AbstractSoundManager::setMasterVolumeByLinear(float inVolumeByLinear, AudioFadeData inAudioFadeData,
                                                     CancellationToken inToken)
{
    return m_masterAudioMixerController->SetVolumeByLinear(inVolumeByLinear, inAudioFadeData, std::move(inToken));
}
// Not a coroutine, so a category out of range throws at the call itself and not in the task. The
// same holds for the other functions that take a category and return the controller's task.
Task<> AbstractSoundManager::setCategoryVolumeByDecibel(AudioCategoryType inAudioCategoryType, float inVolumeByDecibel,
                                                        AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return category(inAudioCategoryType).SetVolumeByDecibel(inVolumeByDecibel, inAudioFadeData, std::move(inToken));
}
Task<> AbstractSoundManager::setCategoryVolumeByLinear(AudioCategoryType inAudioCategoryType, float inVolumeByLinear,
                                                       AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return category(inAudioCategoryType).SetVolumeByLinear(inVolumeByLinear, inAudioFadeData, std::move(inToken));
}

bool AbstractSoundManager::isAllSoundMuted() const { return m_masterAudioMixerController->IsMuted(); }

bool AbstractSoundManager::isCategoryMuted(AudioCategoryType inAudioCategoryType) const
{
    return category(inAudioCategoryType).IsMuted();
}

std::pair<bool, bool> AbstractSoundManager::GetMuteStatus(AudioCategoryType inAudioCategoryType) const
{
    // The first is for all sound, the second for the category. They are independent: {true, false}
    // means that the category isn't muted itself but is silenced by the master above it.
    return {isAllSoundMuted(), isCategoryMuted(inAudioCategoryType)};
}

// This and the other short forms pass default fade data and the manager's own token, then let go
// of the task, so the caller learns neither of its end nor of a failure.
void AbstractSoundManager::muteAll() { muteAll({}, DestroyToken()).Forget(); }
// Done on the master bus; the components' own mute flags stay as they are. A sound that was muted
// by itself is still silent after unmuteAll().
Task<> AbstractSoundManager::muteAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return m_masterAudioMixerController->Mute(inAudioFadeData, std::move(inToken));
}

void AbstractSoundManager::unmuteAll() { unmuteAll({}, DestroyToken()).Forget(); }
Task<> AbstractSoundManager::unmuteAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return m_masterAudioMixerController->Unmute(inAudioFadeData, std::move(inToken));
}

void AbstractSoundManager::muteByCategory(AudioCategoryType inAudioCategoryType)
{
    muteByCategory(inAudioCategoryType, {}, DestroyToken()).Forget();
}
// Works on the category's bus, so what is played in this category afterwards is silent too, until
// unmuteByCategory().
Task<> AbstractSoundManager::muteByCategory(AudioCategoryType inAudioCategoryType, AudioFadeData inAudioFadeData,
                                            CancellationToken inToken)
{
    return category(inAudioCategoryType).Mute(inAudioFadeData, std::move(inToken));
}

void AbstractSoundManager::unmuteByCategory(AudioCategoryType inAudioCategoryType)
{
    unmuteByCategory(inAudioCategoryType, {}, DestroyToken()).Forget();
}
Task<> AbstractSoundManager::unmuteByCategory(AudioCategoryType inAudioCategoryType, AudioFadeData inAudioFadeData,
                                              CancellationToken inToken)
{
    return category(inAudioCategoryType).Unmute(inAudioFadeData, std::move(inToken));
}

void AbstractSoundManager::setBgmDuckingThreshold(float inThreshold)
{
    setDuckingThreshold(AudioCategoryType::Bgm, inThreshold);
}

void AbstractSoundManager::setSeDuckingThreshold(float inThreshold)
{
    setDuckingThreshold(AudioCategoryType::Se, inThreshold);
}

void AbstractSoundManager::setDuckingThreshold(AudioCategoryType inAudioCategoryType, float inThreshold)
{
    // The voice bus is the one that the given category makes way for. The threshold is held
    // between MINIMUM_DECIBEL and 0, so a value of 5 is passed on as 0.
    AudioMixer::SetDucking(buses().Of(inAudioCategoryType), buses().Of(AudioCategoryType::Voice),
                           std::clamp(inThreshold, AudioMixerController::MINIMUM_DECIBEL, 0.f));
}

void AbstractSoundManager::RegisterPlayingAudioComponent(AbstractAudioComponent& inComponent)
{
    // A sound that is played again while still listed must not get a second entry, or each() would
    // give it every order twice.
    if (!Contains(m_playingAudioComponentList, &inComponent))
        m_playingAudioComponentList.emplace_back(&inComponent);
}

void AbstractSoundManager::SetMixerToAudioSource(AudioSource& ioAudioSource, AudioCategoryType inCategory,
                                                 AudioCategoryBusType inBus) const
{
    // For a category that has no controller the source keeps its output, such as one copied from a
    // reference.
    if (size_t(inCategory) < m_categories.size())
        ioAudioSource.SetOutput(buses().Of(inCategory, inBus));
}

SimpleAudioComponent* AbstractSoundManager::play(AudioCategoryType inAudioCategoryType, Ref<AudioClip> inAudioClip,
                                                 float inVolume, AudioFadeData inAudioFadeData, bool inLoop,
                                                 AudioCategoryBusType inAudioCategoryBusType, GameObject* inParent,
                                                 const AudioSource* inReference, bool inNeedDestroyWhenStopped)
{
    // A missing clip is no error: nothing is made, and the caller gets null.
    if (!inAudioClip)
        return nullptr;
    // May end with this call, since the component keeps a clone of it.
    const auto data =
        Make<SimpleAudioComponent::Data>(inAudioCategoryType, inAudioClip, inAudioCategoryBusType, inLoop);
    // The cast relies on SimpleAudioComponent::Data adding a SimpleAudioComponent to the object. A
    // null from the other play() stays null.
    return static_cast<SimpleAudioComponent*>(
        play(*data, inVolume, inAudioFadeData, inParent, inReference, inNeedDestroyWhenStopped));
}

AbstractAudioComponent* AbstractSoundManager::play(const AudioComponentData& inComponentData, float inVolume,
                                                   AudioFadeData inAudioFadeData, GameObject* inParent,
                                                   const AudioSource* inReference, bool inNeedDestroyWhenStopped)
{
    // Null when the parent is inactive, so callers have to test what play() returns.
    AbstractAudioComponent* const component = createComponent(inComponentData, inParent, inReference);
    if (component)
        component->Play(inVolume, inAudioFadeData, inNeedDestroyWhenStopped);
    return component;
}

AbstractAudioComponent* AbstractSoundManager::createComponent(const AudioComponentData& inComponentData,
                                                              GameObject* inParent, const AudioSource* inReference)
{
    // A sound below an inactive object would be inactive as well, and update() would drop it from
    // the list. It is refused before an object is created, so nothing is left to clean up.
    if (inParent && !inParent->IsActive()) {
        WriteLogWarning(Format("{} は非アクティブのため、再生できません。", inParent->Name()),
                        SoundManagerLogLevelType::Basic);
        return nullptr;
    }
    // Without a parent the object hangs below the manager's own. The longer name has to wait, as
    // it contains the type of the component that the data adds.
    GameObject& object = GameObject::Create("VyrAudioObject", inParent ? inParent : &GetGameObject());
    AbstractAudioComponent& component = inComponentData.AddComponentTo(object);
    object.SetName(Format("VyrAudioObject[VYR.Audio.Core.Component.{}+Data]", component.GetType().name));
    // The order matters: taking over a reference initializes the component, which reads the number
    // of sources from its data. Set later, the data would come after the sources were made from
    // the view's defaults.
    component.SetData(inComponentData);
    if (inReference)
        component.SetAudioSourceReference(*inReference);
    return &component;
}

bool AbstractSoundManager::isPlayingByCategory(AudioCategoryType inAudioCategoryType,
                                               AudioCategoryBusType inAudioCategoryBusType) const
{
    // Asks what is registered, so a sound that is paused or fading out counts as playing. Category
    // and bus must both match: a sound on Bus8 isn't found by asking for Master.
    return std::ranges::any_of(m_playingAudioComponentList, [&](const Ref<AbstractAudioComponent>& component) {
        if (!component)
            return false;
        const auto data = component->GetData();
        return data->AudioCategoryType() == inAudioCategoryType
            && data->AudioCategoryBusType() == inAudioCategoryBusType;
    });
}

// An empty inOnly means every category. All components get the order before anything is awaited,
// so their fades overlap; one that refuses the order returns at once and holds nobody up.
Task<> AbstractSoundManager::each(Operation inOperation, AudioFadeData inAudioFadeData, CancellationToken inToken,
                                  std::optional<AudioCategoryType> inOnly) const
{
    std::vector<Task<>> tasks;
    const auto registered = m_playingAudioComponentList; // whoever hears of a change may play something
    for (const Ref<AbstractAudioComponent>& component : registered) {
        // A component may be gone while its reference is still listed, hence the test before it is
        // asked for its data.
        if (component && (!inOnly || component->GetData()->AudioCategoryType() == inOnly))
            tasks.push_back((*component.*inOperation)(inAudioFadeData, inToken));
    }
    return WhenAll(std::move(tasks));
}

void AbstractSoundManager::stopByCategory(AudioCategoryType inAudioCategoryType)
{
    stopByCategory(inAudioCategoryType, {}, DestroyToken()).Forget();
}
Task<> AbstractSoundManager::stopByCategory(AudioCategoryType inAudioCategoryType, AudioFadeData inAudioFadeData,
                                            CancellationToken inToken)
{
    // Stop has two overloads; the type Operation picks the one that takes a fade and returns a
    // task.
    return each(&AbstractAudioComponent::Stop, inAudioFadeData, std::move(inToken), inAudioCategoryType);
}

void AbstractSoundManager::stopAll() { stopAll({}, DestroyToken()).Forget(); }
// Doesn't touch the list: stopped sounds leave it in update(), once they are Ready.
Task<> AbstractSoundManager::stopAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return each(&AbstractAudioComponent::Stop, inAudioFadeData, std::move(inToken));
}

void AbstractSoundManager::pauseAll() { pauseAll({}, DestroyToken()).Forget(); }
Task<> AbstractSoundManager::pauseAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    // A flag, not a counter: after two calls of pauseAll() one unPauseAll() resumes the sounds.
    // While it is set another pauseAll() does nothing, so a sound started in between plays on.
    if (std::exchange(m_isPaused, true))
        return {};
    return each(&AbstractAudioComponent::Pause, inAudioFadeData, std::move(inToken));
}

void AbstractSoundManager::unPauseAll() { unPauseAll({}, DestroyToken()).Forget(); }
Task<> AbstractSoundManager::unPauseAll(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    if (!std::exchange(m_isPaused, false))
        return {};
    // Reaches every registered sound that is paused, including one that was paused by itself and
    // not by pauseAll().
    return each(&AbstractAudioComponent::Unpause, inAudioFadeData, std::move(inToken));
}

bool AbstractSoundManager::validateLogType(SoundManagerLogLevelType inLogLevelType) const
{
    // Basic messages pass at any level, others only when m_logLevel is Detail.
    return inLogLevelType == SoundManagerLogLevelType::Basic || m_logLevel == SoundManagerLogLevelType::Detail;
}

void AbstractSoundManager::write(LogLevel inType, std::string_view inLogMessage,
                                 SoundManagerLogLevelType inLogLevelType) const
{
    if (!validateLogType(inLogLevelType))
        return;
    // The logger takes the tag as a separate argument. Without a logger it is put before the text,
    // so "x" is written as "[VyrAudioSystem] x".
    if (m_logger)
        m_logger->Log(inType, LOG_TAG, inLogMessage);
    else
        Log::Write(inType, Format("[{}] {}", LOG_TAG, inLogMessage));
}

// Components report their status changes here as Detail, so those lines appear only at that level.
void AbstractSoundManager::WriteLog(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const
{
    write(LogLevel::Log, inLogMessage, inLogLevelType);
}

void AbstractSoundManager::WriteLogWarning(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const
{
    write(LogLevel::Warning, inLogMessage, inLogLevelType);
}

void AbstractSoundManager::WriteLogError(std::string_view inLogMessage, SoundManagerLogLevelType inLogLevelType) const
{
    write(LogLevel::Error, inLogMessage, inLogLevelType);
}

}
