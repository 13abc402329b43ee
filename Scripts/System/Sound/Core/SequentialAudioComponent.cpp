/*
 * Builds the component's data from its clip list and plays the clip at m_index, which moves on
 * with each call.
 */
#include "Scripts/System/Sound/Core/SequentialAudioComponent.h"

#include "Engine/Audio/AudioClip.h"

namespace Morvek {

VIEW(SequentialAudioComponent, m_audioClipList)

Shared<AudioComponentData> SequentialAudioComponent::createComponentData() const
{
    return Make<Data>(m_categoryType, m_audioClipList, m_categoryBusName);
}

Task<> SequentialAudioComponent::playAudioSources(float inVolume, AudioFadeData inAudioFadeData,
                                                  CancellationToken inToken)
{
    const auto& clips = dynamic_cast<const Data&>(componentData()).AudioClipList();
    // With three clips, 0, 1 and 2 play; the index is then 3 and goes back to 0 here.
    if (m_index >= clips.size())
        m_index = 0;
    return playClip(clips.at(m_index++), inVolume, inAudioFadeData, std::move(inToken));
}

}
