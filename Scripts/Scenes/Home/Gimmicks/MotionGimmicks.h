#pragma once

#include "Scripts/Scenes/Home/Gimmicks/AbstractHomeFurniture.h"

namespace Engine {
class Animator;
class Image;
}

// The gimmicks that are seen. They move whenever their room is shown, playing or not.
namespace Morvek {

class AnimationSound;

// Fireflies that dim and brighten again, under a night sky that is never quite the same.
class Furniture007000 final : public AbstractHomeFurniture {
    COMPONENT(Furniture007000, AbstractHomeFurniture)
public:
    static constexpr float FLASH_INTERVAL = 0.5f;
    static constexpr float ALPHA_STEP = 0.02f; // in each frame
    static constexpr float DIMMEST = 0.3f;

private:
    enum class Flash { None, Dimming, Brightening };

    void start() override;
    void update() override;

    Ref<RectTransform> m_skyRT;
    std::vector<Ref<Image>> m_fireflyList;
    std::vector<Flash> m_flashes; // of the same
    float m_untilNextFlash = 0;
};

// A wind chime that rings when it is tapped, and clouds that drift by.
class Furniture000004 final : public AbstractHomeFurniture {
    COMPONENT(Furniture000004, AbstractHomeFurniture)
public:
    static constexpr int FRAMES_BEFORE_DRIFT = 40;
    static constexpr float DRIFT_STEP = 0.2f; // in each frame
    static constexpr float DRIFT_END = 568;   // the sky repeats after twice this

    void WindChimeAnimationEnd(); // called by the chime's clip

private:
    void start() override;
    void update() override;
    void onStop() override;
    void onDisable() override;
    void setRinging(bool inIsRinging);

    Ref<Button> m_windChimeButton;
    Ref<Animator> m_windChimeAnimator;
    Ref<AnimationSound> m_animationSound;
    Ref<RectTransform> m_skyBackgroundRT;
    int m_frames = 0;
};

// The fox sits in the room; once in a long while it is the black one.
class Furniture001170 final : public AbstractHomeFurniture {
    COMPONENT(Furniture001170, AbstractHomeFurniture)
private:
    void onEnable() override;

    Ref<GameObject> m_foxGO;
    Ref<GameObject> m_kFoxGO;
    float m_probability = 0.0005f;
};

// A butterfly, which takes one of its flights after another.
class FurnitureButterfly final : public AbstractHomeFurniture {
    COMPONENT(FurnitureButterfly, AbstractHomeFurniture)
private:
    void start() override;
    void update() override;
    void chooseNextFlight();

    Ref<Animator> m_animator;
    int m_animationTypeMax = 3;
    int m_playingStateHash = 0; // in which the next one was chosen
};

// Lamps of which one flares up, whenever their clip says so.
class LampAnimationAtWinterNightGarden final : public Component {
    COMPONENT(LampAnimationAtWinterNightGarden, Component)
public:
    void PlayRandomLamp();

private:
    Ref<Animator> m_lampLightAnimation;
};

}
