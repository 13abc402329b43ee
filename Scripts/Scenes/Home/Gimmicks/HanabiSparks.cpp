/*
 * Dresses, launches and times single fireworks. Dress must come before SetOff and scales a
 * firework's layers, giving them one randomly drawn set of colours for its kind; Lifetime tells
 * the show when the object can be removed.
 */
#include "Scripts/Scenes/Home/Gimmicks/HanabiSparks.h"

#include "Engine/Core/Random.h"
#include "Engine/UI/ParticleSystem.h"

namespace Morvek {

VIEW(AbstractHanabiSpark, GeneratePosYMin, GeneratePosYMax, SetOffSe, ExplodeSe, m_insideSpark, m_smoke)
VIEW(HomeHanabiSingleSpark)
VIEW(HomeHanabiTwinSpark, m_outsideSpark)
VIEW(HomeHanabiQuadSpark, m_outsideSpark, m_mainSpark, m_glitterSpark)
VIEW(HomeHanabiPellamiro, m_parentGo, m_rotationYMin, m_rotationYMax, m_rotationZMin, m_rotationZMax)

namespace {

const HanabiColor& anyOf(const std::vector<HanabiColor>& inSets)
{
    // The range excludes its upper bound, so each index is valid, but the list must not be empty.
    return inSets[Random::Range(0, int(inSets.size()))];
}

void dressLayer(ParticleSystem& ioLayer, const std::vector<Color>& inColors, float inScale)
{
    // Multiplies the prefab's own scale: 2 dressed with 1.5 becomes 3. A second call would enlarge
    // it again, so a firework is dressed once.
    ioLayer.GetTransform().SetLocalScale(ioLayer.GetTransform().LocalScale() * inScale);
    ioLayer.SetColorsOverLifetime(inColors);
}

}

void AbstractHanabiSpark::SetOff()
{
    for (ParticleSystem* const layer : GetGameObject().GetComponentsInChildren<ParticleSystem>())
        layer->Play();
}

float AbstractHanabiSpark::Lifetime() const
{
    // With a rocket of 1 second, a smoke delay of 0.5 and smoke lasting up to 2, this gives 3.5
    // seconds.
    return GetComponent<ParticleSystem>()->Duration() + m_smoke->StartDelay() + m_smoke->LongestLifetime();
}

void HomeHanabiSingleSpark::Dress(const HanabiParam& inVolley, float inScale)
{
    dressLayer(*m_insideSpark, anyOf(inVolley.SingleSparkColorSettingArray).Inside, inScale);
}

void HomeHanabiTwinSpark::Dress(const HanabiParam& inVolley, float inScale)
{
    const HanabiColor& colors = anyOf(inVolley.TwinSparkColorSettingArray);
    dressLayer(*m_insideSpark, colors.Inside, inScale);
    dressLayer(*m_outsideSpark, colors.Outside, inScale);
}

void HomeHanabiQuadSpark::Dress(const HanabiParam& inVolley, float inScale)
{
    // Drawn once for all four layers, so that their colours come from the same set.
    const HanabiColor& colors = anyOf(inVolley.QuadSparkColorSettingArray);
    dressLayer(*m_insideSpark, colors.Inside, inScale);
    dressLayer(*m_outsideSpark, colors.Outside, inScale);
    dressLayer(*m_mainSpark, colors.Main, inScale);
    dressLayer(*m_glitterSpark, colors.Glitter, inScale);
}

void HomeHanabiPellamiro::Dress(const HanabiParam& inVolley, float inScale)
{
    HomeHanabiQuadSpark::Dress(inVolley, inScale);
    Transform& face = m_parentGo->GetTransform();
    // Only y and z are drawn anew; x keeps the prefab's tilt.
    face.SetLocalAngles({face.LocalAngles().x, Random::Range(m_rotationYMin, m_rotationYMax),
                         Random::Range(m_rotationZMin, m_rotationZMax)});
}

}
