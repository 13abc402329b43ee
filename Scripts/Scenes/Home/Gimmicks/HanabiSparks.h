#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class ParticleSystem;
}

// The kinds of fireworks.
namespace Morvek {

// What the sparks of a firework go through during their life. A kind uses those of its own layers.
struct HanabiColor {
    std::vector<Color> Inside, Outside, Main, Glitter;

    RECORD(HanabiColor, Inside, Outside, Main, Glitter)
};

// One volley of a show. Bounds are inclusive, times are seconds from the show's start.
struct HanabiParam {
    float MinSetOffWaitTime = 0, MaxSetOffWaitTime = 0;
    std::vector<float> WaitTimeArray; // in their place, if there is one for each firework
    int MinCount = 0, MaxCount = 0;
    float MinSize = 1, MaxSize = 1;
    std::vector<HanabiColor> SingleSparkColorSettingArray, TwinSparkColorSettingArray, QuadSparkColorSettingArray;
    std::vector<Ref<GameObject>> HanabiPrefabArray;

    RECORD(HanabiParam, MinSetOffWaitTime, MaxSetOffWaitTime, WaitTimeArray, MinCount, MaxCount, MinSize, MaxSize,
           SingleSparkColorSettingArray, TwinSparkColorSettingArray, QuadSparkColorSettingArray, HanabiPrefabArray)
};

// The particle system beside it is the rocket; those below it burst after their delay.
class AbstractHanabiSpark : public Component {
    COMPONENT(AbstractHanabiSpark, Component)
public:
    float GeneratePosYMin = 0, GeneratePosYMax = 0;
    Ref<AudioClip> SetOffSe;
    Ref<AudioClip> ExplodeSe;

    // With one of the volley's sets of colours for its kind.
    virtual void Dress(const HanabiParam& inVolley, float inScale) = 0;
    void SetOff();
    float Lifetime() const; // from setting off until its smoke has gone

protected:
    Ref<ParticleSystem> m_insideSpark;

private:
    Ref<ParticleSystem> m_smoke;
};

class HomeHanabiSingleSpark final : public AbstractHanabiSpark {
    COMPONENT(HomeHanabiSingleSpark, AbstractHanabiSpark)
public:
    void Dress(const HanabiParam& inVolley, float inScale) override;
};

class HomeHanabiTwinSpark final : public AbstractHanabiSpark {
    COMPONENT(HomeHanabiTwinSpark, AbstractHanabiSpark)
public:
    void Dress(const HanabiParam& inVolley, float inScale) override;

private:
    Ref<ParticleSystem> m_outsideSpark;
};

class HomeHanabiQuadSpark : public AbstractHanabiSpark {
    COMPONENT(HomeHanabiQuadSpark, AbstractHanabiSpark)
public:
    void Dress(const HanabiParam& inVolley, float inScale) override;

private:
    Ref<ParticleSystem> m_outsideSpark, m_mainSpark, m_glitterSpark;
};

// The fox's face, turned a little by chance.
class HomeHanabiPellamiro final : public HomeHanabiQuadSpark {
    COMPONENT(HomeHanabiPellamiro, HomeHanabiQuadSpark)
public:
    void Dress(const HanabiParam& inVolley, float inScale) override;

private:
    Ref<GameObject> m_parentGo;
    float m_rotationYMin = 0, m_rotationYMax = 0, m_rotationZMin = 0, m_rotationZMax = 0;
};

}
