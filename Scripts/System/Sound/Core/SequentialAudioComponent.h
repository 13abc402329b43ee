#pragma once

#include "Scripts/System/Sound/Core/AudioClipListData.h"

namespace Morvek {

// Plays its clips in turn, one each time.
class SequentialAudioComponent final : public AbstractAudioComponentWithAudioSources {
    COMPONENT(SequentialAudioComponent, AbstractAudioComponentWithAudioSources)
public:
    using Data = AudioClipListData<SequentialAudioComponent>;

    // Begins with the first one again.
    void Reset() { m_index = 0; }

protected:
    Shared<AudioComponentData> createComponentData() const override;
    Task<> playAudioSources(float inVolume, AudioFadeData inAudioFadeData, CancellationToken inToken) override;

private:
    std::vector<Ref<AudioClip>> m_audioClipList;
    size_t m_index = 0;
};

}
