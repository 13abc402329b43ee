#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Image;
class Material;
class Sprite;
}

namespace Morvek {

// A speaker of the survey opening, seen through a bad connection. Times are in seconds.
class ResearchCharacterWindow final : public Component {
    COMPONENT(ResearchCharacterWindow, Component)
public:
    void SetSprite(Ref<Sprite> inSprite);
    void SetShown(bool inIsShown);
    // The only window: in the middle, as wide as its picture, and disturbed from the start.
    void StandAlone();
    // The picture takes the alpha and the material of the noise.
    void Disturb();
    // Block noise and glitches, from now on.
    void StartFlicker();

    // Each shows its frames one after the other, and hides them again.
    Task<> PlayNoise(size_t inStartIndex, CancellationToken inToken);
    Task<> PlayFinishNoise(CancellationToken inToken);

private:
    using Frames = std::vector<Ref<GameObject>>; // under one parent

    Task<> playFrames(Frames inFrames, size_t inStartIndex, CancellationToken inToken);
    Routine playBlockNoise();
    Routine playGlitches();
    Material& material() const;

    Ref<Image> m_image;
    Ref<Material> m_noiseMaterial;
    Frames m_noiseArray;
    Frames m_finishNoiseArray;
    float m_noiseAlpha = 1;
    float m_noiseAnimationDuration = 0.05f; // of each frame

    float m_blockNoiseWeakRatio = 0.2f;
    float m_blockNoiseInterval = 0.05f;
    int m_blockNoiseSplit = 16;
    float m_minGlitchInterval = 0.1f, m_maxGlitchInterval = 1;
    float m_showGlitchTime = 0.05f;
    float m_maxGlitchThreshold = 0.5f;
    float m_glitchRandomMin = 0, m_glitchRandomMax = 0.1f;
};

}
