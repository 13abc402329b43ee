/*
 * Declares the component that shows production results, with one entry point for a single attempt
 * and one for a batch. CreateTabWindow awaits either and hands in the voice as a callback, so the
 * view picks the moment and the caller the words.
 */
#pragma once

#include "Scripts/Scenes/Produce/ProduceEquipData.h"

namespace Engine {
class AudioClip;
class Button;
}

namespace Morvek {

class ProduceCreateEffect;
class ProduceMultipleCubeEffect;
class ProduceMultipleEffect;

// Shows how production went, over the whole screen, which takes no other taps meanwhile. Each is done when the player
// has tapped to go on.
class CreateTabWindowView final : public Component {
    COMPONENT(CreateTabWindowView, Component)
public:
    using Attempts = std::vector<ProduceContinueApi::REquip>;
    using Speak = std::function<void(bool inIsSuccess)>;

    Task<> PlayCreateAnimation(int inEquipId, bool inIsSuccess, Speak inSpeak, CancellationToken inToken);
    // Plays inLastSound for the final attempt and inSound for the others. inSpeak is called once
    // for the whole batch, with true if at least one attempt succeeded.
    Task<> PlayMultipleAnimation(Attempts inAttempts, Ref<AudioClip> inSound, Ref<AudioClip> inLastSound, Speak inSpeak,
                                 CancellationToken inToken);

private:
    using Cubes = std::vector<Ref<ProduceMultipleCubeEffect>>;

    void awake() override;
    // Returns when both the large effect and the cube's have finished, so attempts never overlap.
    Task<> revealOne(ProduceContinueApi::REquip inAttempt, Ref<ProduceMultipleCubeEffect> inCube,
                     CancellationToken inToken);
    Task<> popAndShine(Cubes inCubes, CancellationToken inToken);
    Task<> waitForTap(CancellationToken inToken);

    Ref<GameObject> m_effectBackgroundGO;
    Ref<ProduceCreateEffect> m_createEffect;
    Ref<GameObject> m_frontTableGO;
    Ref<GameObject> m_multipleEffectParent;
    Ref<ProduceMultipleEffect> m_multipleEffectTemplate;
    Ref<ProduceMultipleCubeEffect> m_cubeEffectTemplate;
    // Parents of the cubes, by place. There must be at least as many as attempts.
    std::vector<Ref<GameObject>> m_cubePositionArray;
    // The pause after each cube in the popping stage.
    float m_multipleEffectDelay = 0;
    Ref<Button> m_skipButton;
    Ref<Button> m_tapButton;

    bool m_isMultipleSkip = false; // hurries the next attempt
};

}
