/*
 * Declares a sound component that keeps a list of clips beside a random generator of its own, with
 * AudioClipListData as its data type.
 */
#pragma once

#include "Scripts/System/Sound/Core/AudioClipListData.h"

#include <random>

namespace Morvek {

// Plays any one of its clips, each time.
class RandomAudioComponent final : public AbstractAudioComponentWithAudioSources {
    COMPONENT(RandomAudioComponent, AbstractAudioComponentWithAudioSources)
public:
    using Data = AudioClipListData<RandomAudioComponent>;

protected:
    Shared<AudioComponentData> createComponentData() const override;
    Task<> playAudioSources(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) override;

private:
    std::vector<Ref<AudioClip>> m_audioClipList;
    // Seeded once, when the component is built; it keeps its state between draws.
    std::minstd_rand m_random {std::random_device()()};
};

}
