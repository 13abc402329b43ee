#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/FrontFadeBase.h"

namespace Engine {
class AudioClip;
class RectTransform;
class Sequence;
}

namespace Morvek {

// Bands that slide over the screen from both sides, and go on beyond the other side. Until they do, they creep on, so
// that the player sees that something happens.
class PortraitModeTransition final : public FrontFadeBase {
    COMPONENT(PortraitModeTransition, FrontFadeBase)
public:
    PortraitModeTransition();
    ~PortraitModeTransition() override;

    Task<> PlayAnimationToMiddle(CancellationToken inToken);
    Task<> PlayAnimationFromMiddleToEnd(CancellationToken inToken);

protected:
    void awake() override;

private:
    float m_durationAtFirstHalf = 1; // of each band's way
    float m_durationAtLatterHalf = 1;
    std::vector<float> m_delayAtFirstHalfArr; // one for each band
    std::vector<float> m_delayAtLatterHalfArr;
    std::vector<Ref<RectTransform>> m_bandTransList;
    Ref<AudioClip> m_transitionAudioClip;
    std::vector<float> m_initialPosXArr; // beside the screen
    Shared<Sequence> m_sequence;
};

}
