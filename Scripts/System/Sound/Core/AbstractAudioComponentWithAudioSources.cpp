/*
 * Carries out the base class's hooks on audio sources that it adds to its own game object, with
 * one AudioSourcePlayer for each source. The data says how many there are, and initialization
 * reads that once, so the list is empty until then. Stop, pause, mute and volume go to all players
 * at once and are done when the last of them is; a clip and a playing position concern the first
 * source alone. Derived kinds decide in playAudioSources() what is started.
 */
#include "Scripts/System/Sound/Core/AbstractAudioComponentWithAudioSources.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/System/Sound/Core/AbstractSoundManager.h"
#include "Scripts/System/Sound/Core/AudioSourcePlayer.h"

namespace Morvek {

VIEW(AbstractAudioComponentWithAudioSources)

AbstractAudioComponentWithAudioSources::AbstractAudioComponentWithAudioSources() = default;
// Defined here, where AudioSourcePlayer is a complete type; the header merely declares it.
AbstractAudioComponentWithAudioSources::~AbstractAudioComponentWithAudioSources() = default;

Ref<Engine::AudioSource> AbstractAudioComponentWithAudioSources::AudioSource() const
{
    return m_audioSourcePlayerList.empty() ? nullptr : m_audioSourcePlayerList.front()->AudioSource();
}

void AbstractAudioComponentWithAudioSources::SetAudioSourceReference(const Engine::AudioSource& inReference)
{
    // The sources must exist before anything can be copied to them, and this may come before the
    // first Play(). Data has to be set earlier still: a later SetData() doesn't change the number
    // of sources.
    initialize();
    for (const auto& player : m_audioSourcePlayerList)
        copyAudioSourceParameters(inReference, *player->AudioSource());
}

void AbstractAudioComponentWithAudioSources::onInitialize()
{
    // Throws std::bad_cast if the component was given data of a kind without a number of sources.
    const int count = dynamic_cast<const Data&>(componentData()).NumOfAudioSources();
    for (int i = 0; i < count; ++i) {
        auto& source = GetGameObject().AddComponent<Engine::AudioSource>();
        m_audioSourcePlayerList.push_back(Make<AudioSourcePlayer>(*this, source));
    }
}

// A coroutine, so that a missing clip fails the task and not whoever plays.
Task<> AbstractAudioComponentWithAudioSources::onPlay(float inVolume, AudioFadeData inAudioFadeData,
                                                      CancellationToken inToken)
{
    // A muted sound is started at volume 0 and without its fade, not held back, so it runs on and
    // can be unmuted in the middle.
    if (isMuted())
        co_await playAudioSources(0, {}, inToken);
    else
        co_await playAudioSources(inVolume, inAudioFadeData, inToken);
}

Task<> AbstractAudioComponentWithAudioSources::playClip(Ref<AudioClip> inAudioClip, float inVolume,
                                                        AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    GetGameObject().SetName(inAudioClip->Name());
    // Throws std::out_of_range when the data asked for no sources.
    return m_audioSourcePlayerList.at(0)->Play(inAudioClip, inVolume, inAudioFadeData, std::move(inToken));
}

void AbstractAudioComponentWithAudioSources::onSetTime(float inTimeBySec)
{
    // Without a source the time is dropped; it isn't remembered for a later start.
    if (const Ref<Engine::AudioSource> source = AudioSource())
        source->SetSeconds(inTimeBySec);
}

// Every player is given the operation before anything is awaited, so fades run side by side: two
// sources that fade for 1 second take 1 second together, not 2.
Task<> AbstractAudioComponentWithAudioSources::each(Operation inOperation, AudioFadeData inAudioFadeData,
                                                    CancellationToken inToken)
{
    std::vector<Task<>> tasks;
    for (const auto& player : m_audioSourcePlayerList)
        tasks.push_back((*player.*inOperation)(inAudioFadeData, inToken));
    return WhenAll(std::move(tasks));
}

// Whether the request is allowed has been settled by the base class, so this and the next four
// pass it on without a check.
Task<> AbstractAudioComponentWithAudioSources::onStop(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return each(&AudioSourcePlayer::Stop, inAudioFadeData, std::move(inToken));
}

Task<> AbstractAudioComponentWithAudioSources::onPause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return each(&AudioSourcePlayer::Pause, inAudioFadeData, std::move(inToken));
}

Task<> AbstractAudioComponentWithAudioSources::onUnpause(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return each(&AudioSourcePlayer::Unpause, inAudioFadeData, std::move(inToken));
}

Task<> AbstractAudioComponentWithAudioSources::onMute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return each(&AudioSourcePlayer::Mute, inAudioFadeData, std::move(inToken));
}

Task<> AbstractAudioComponentWithAudioSources::onUnmute(AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    return each(&AudioSourcePlayer::Unmute, inAudioFadeData, std::move(inToken));
}

Task<> AbstractAudioComponentWithAudioSources::onSetVolume(float inVolume, AudioFadeData inAudioFadeData,
                                                           CancellationToken inToken)
{
    // Not done by each(), because the extra volume argument doesn't fit Operation.
    std::vector<Task<>> tasks;
    for (const auto& player : m_audioSourcePlayerList)
        tasks.push_back(player->SetVolume(inVolume, inAudioFadeData, inToken));
    return WhenAll(std::move(tasks));
}

float AbstractAudioComponentWithAudioSources::onGetActualVolume() const
{
    // Read from the sources themselves, so it can differ from GetVolume(). Sources at 0.2 and 0.7
    // give 0.7; no sources give 0.
    float loudest = 0;
    for (const auto& player : m_audioSourcePlayerList)
        loudest = std::max(loudest, player->AudioSource()->Volume());
    return loudest;
}

void AbstractAudioComponentWithAudioSources::onSetCategory(AudioCategoryType inAudioCategoryType,
                                                           AudioCategoryBusType inAudioCategoryBusType)
{
    // Without a manager the sources keep the output they have.
    if (const auto manager = AbstractSoundManager::Instance()) {
        for (const auto& player : m_audioSourcePlayerList)
            manager->SetMixerToAudioSource(*player->AudioSource(), inAudioCategoryType, inAudioCategoryBusType);
    }
}

bool AbstractAudioComponentWithAudioSources::checkStoppedAll() const
{
    // none_of is true for an empty list, so without the first test a sound that has no sources
    // would count as ended. With two sources, one that still plays keeps the whole sound going.
    return !m_audioSourcePlayerList.empty() && std::ranges::none_of(m_audioSourcePlayerList, [](const auto& player) {
        return player->AudioSource()->IsPlaying();
    });
}

}
