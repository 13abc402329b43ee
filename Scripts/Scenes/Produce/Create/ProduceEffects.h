#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
class AnimatorGraph;
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class OneShotAnimator;

// What an effect shows of the soldiers that were tried for. Each leaves out the parts that it has no use for.
class ProducedEquipView final : public Component {
    COMPONENT(ProducedEquipView, Component)
public:
    // A failure may name soldiers that don't exist: it shows the plainest cube, and neither icon nor name.
    void Set(int inEquipId, bool inIsSuccess) const;

private:
    Ref<Image> m_equipImage;
    OptionalRef<Text> m_successText;
    OptionalRef<Image> m_rarityCubeImage, m_rarityTextBgImage;
    std::vector<Ref<Sprite>> m_rarityCubeSpriteArray, m_bgSpriteArray; // by the index of the rarity
};

// One attempt: the making, then how it went.
class ProduceCreateEffect final : public Component {
    COMPONENT(ProduceCreateEffect, Component)
public:
    Task<> PlayEffect(int inEquipId, bool inIsSuccess, CancellationToken inToken);

private:
    Task<> playPhase(Ref<AnimatorGraph> inPhase, CancellationToken inToken);

    Ref<ProducedEquipView> m_view;
    Ref<Animator> m_produceEffectAnimator;
    Ref<OneShotAnimator> m_oneShotAnimator;
    Ref<AnimatorGraph> m_makingGraph, m_successGraph, m_failedGraph;
};

// One of ten attempts, large. It is done while it begins to close.
class ProduceMultipleEffect final : public Component {
    COMPONENT(ProduceMultipleEffect, Component)
public:
    Task<> PlayEffect(int inEquipId, bool inIsSuccess, bool inIsSkip, CancellationToken inToken);

private:
    Ref<ProducedEquipView> m_view;
    Ref<GameObject> m_successGO, m_failedGO;
    Ref<Animator> m_produceMainEffectAnimator;
    float m_waitForShow = 0, m_waitForShowInSkip = 0;
};

// The same attempt as a small cube on the table. When all ten are there, those that have succeeded pop and shine.
class ProduceMultipleCubeEffect final : public Component {
    COMPONENT(ProduceMultipleCubeEffect, Component)
public:
    Task<> PlayEffect(int inEquipId, bool inIsSuccess, bool inIsSkip, CancellationToken inToken);
    // By its place among the ten, from 0.
    Task<> PlayPopEffect(int inIndex, CancellationToken inToken);
    Task<> PlayShineEffect(int inIndex, CancellationToken inToken);

private:
    Ref<ProducedEquipView> m_view;
    Ref<Animator> m_produceEffectAnimator;
    Ref<GameObject> m_produceEqGO;
    bool m_isSuccess = false;
};

// Lights that come on one after another, in no order, each time they are shown.
class ProduceRandomLightAnimScript final : public Component {
    COMPONENT(ProduceRandomLightAnimScript, Component)
private:
    void onEnable() override;
    void update() override;

    std::vector<Ref<GameObject>> m_lights;
    double m_nextAt = 0;
};

}
