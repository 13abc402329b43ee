/*
 * Plays one clip, picked at random from its list, each time it is asked to play.
 */
#include "Scripts/System/Sound/Core/RandomAudioComponent.h"

#include "Engine/Audio/AudioClip.h"

namespace Morvek {

VIEW(RandomAudioComponent, m_audioClipList)

Shared<AudioComponentData> RandomAudioComponent::createComponentData() const
{
    return Make<Data>(m_categoryType, m_audioClipList, m_categoryBusName);
}

Task<> RandomAudioComponent::playAudioSources(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken)
{
    const auto& clips = dynamic_cast<const Data&>(componentData()).AudioClipList();
    // The remainder stays below the size: 7 with 3 clips gives 1. An empty list avoids the
    // division, and at(0) throws.
    const size_t index = clips.empty() ? 0 : m_random() % clips.size();
    return playClip(clips.at(index), inVolume, inAudioFadeData, std::move(inToken));
}

}
