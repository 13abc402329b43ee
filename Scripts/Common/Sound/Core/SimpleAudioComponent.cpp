/*
 * Chooses the clip for the next play: the first, a random one or the next in turn, and none when
 * there are no clips.
 */
#include "Scripts/Common/Sound/Core/SimpleAudioComponent.h"

#include "Engine/Audio/AudioClip.h"

#include <random>

namespace Morvek {

VIEW(SimpleAudioComponent)
VIEW(RandomAudioComponent)
VIEW(SequentialAudioComponent)

Ref<AudioClip> SimpleAudioComponent::chooseClip()
{
    const auto& clips = GetData().clips;
    return clips.empty() ? nullptr : clips.front();
}

Ref<AudioClip> RandomAudioComponent::chooseClip()
{
    static std::minstd_rand s_random {std::random_device()()};
    const auto& clips = GetData().clips;
    if (clips.empty())
        return nullptr;
    // Both bounds are inclusive; without the check above, size() - 1 would wrap round.
    return clips[std::uniform_int_distribution<size_t>(0, clips.size() - 1)(s_random)];
}

Ref<AudioClip> SequentialAudioComponent::chooseClip()
{
    const auto& clips = GetData().clips;
    // Three clips give 0, 1, 2, 0.
    return clips.empty() ? nullptr : clips[m_index++ % clips.size()];
}

}
