#pragma once

#include "Scripts/Common/Sound/Core/AbstractAudioComponent.h"

namespace Morvek {

// Plays one clip.
class SimpleAudioComponent final : public AbstractAudioComponent {
    COMPONENT(SimpleAudioComponent, AbstractAudioComponent)
protected:
    Ref<AudioClip> chooseClip() override;
};

// Plays any one of its clips, each time.
class RandomAudioComponent final : public AbstractAudioComponent {
    COMPONENT(RandomAudioComponent, AbstractAudioComponent)
protected:
    Ref<AudioClip> chooseClip() override;
};

// Plays its clips in turn, one each time.
class SequentialAudioComponent final : public AbstractAudioComponent {
    COMPONENT(SequentialAudioComponent, AbstractAudioComponent)
public:
    // Begins with the first one again.
    void Reset() { m_index = 0; }

protected:
    Ref<AudioClip> chooseClip() override;

private:
    size_t m_index = 0;
};

}
