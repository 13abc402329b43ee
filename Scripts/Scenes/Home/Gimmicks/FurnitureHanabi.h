#pragma once

#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurnitureWithState.h"
#include "Scripts/Scenes/Home/Gimmicks/HanabiSparks.h"

namespace Engine {
class Sequence;
}

namespace Morvek {

// A show of fireworks, different each time: one timeline of volleys, their sounds and three spoken lines.
class HanabiAnimation final : public Component {
    COMPONENT(HanabiAnimation, Component)
public:
    using Voices = std::array<Ref<AudioClip>, 3>; // all, or none is heard

    static constexpr float SKY_WIDTH = 1136 - 50;
    // The middle of its share of the sky.
    static float SlotCentre(int inIndex, int inCount) { return SKY_WIDTH * ((inIndex + 0.5f) / inCount - 0.5f); }

    Task<> StartEffect(Voices inVoices, CancellationToken inToken);
    void SetTagActive(bool inIsShown) { m_fireworksTagGO->SetActive(inIsShown); }

private:
    void addVolley(Sequence& ioShow, const HanabiParam& inVolley);
    void addFirework(Sequence& ioShow, AbstractHanabiSpark& inFirework, float inTime);

    Ref<GameObject> m_fireworksTagGO;
    Ref<GameObject> m_fireworksParent;
    Ref<GameObject> m_reflectionParent; // in the river; it gets a copy of each
    float m_effectFinishedWaitTime = 0;
    std::vector<float> m_shapedWidthArray; // how far a firework may stray, by how many its volley has, from one
    float m_setOffSePlayWait = 0;
    float m_explodeSePlayWait = 0;
    std::vector<float> m_voicePlayWaits;
    std::vector<HanabiParam> m_hanabiParamArray;
};

// The room from which player and secretary watch fireworks, unless he is badly hurt. The server isn't asked.
class FurnitureHanabi final : public AbstractHomeFurnitureWithState {
    COMPONENT(FurnitureHanabi, AbstractHomeFurnitureWithState)
public:
    static constexpr int VOICE_CATEGORY_PATTERN = 2; // sets of three lines

    void Initialize(HomeSecretary& inHomeSecretary, RectTransform& inBackground, RectTransform& inForeground) override;

private:
    Task<> onStateChanged(CancellationToken inToken) override;
    Task<> loadBundles(CancellationToken inToken);

    Ref<HanabiAnimation> m_hanabiAnimationClass;
    Ref<Button> m_playAnimationButton;
    std::array<HanabiAnimation::Voices, VOICE_CATEGORY_PATTERN> m_loadedVoices;
    HanabiAnimation::Voices m_voices; // the last set that was chosen and complete
};

}
