#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
class Image;
class Material;
}

namespace Morvek {

// The searchlight: a hole in the dark that flies a shrinking figure of eight, then opens wide or goes out. A tap skips
// the flight. Its image covers the screen, and has a material with the shader PreBattle/PinSpot.
class MathSinScript final : public Component {
    COMPONENT(MathSinScript, Component)

public:
    void SetCanCalculateFlagOn(); // from the beginning
    // Called once, when the flight is over.
    void SetCallback(std::function<void()> inCallback) { m_callback = std::move(inCallback); }

    bool CanCalculateFlag = false;
    bool ScoutScuccessFlag = false; // it opens
    Ref<Image> ShaderObj;

protected:
    void awake() override;
    void onEnable() override { reset(); }
    void update() override;
    void onDestroy() override;

private:
    void reset();
    void skip();
    void show() const;
    void fly(float inStep);
    void settle(float inStep);

    float m_speedMagnification = 1.5f;
    Ref<Button> m_skipButton;
    Ref<Material> m_ownMaterial;
    std::function<void()> m_callback;
    float m_count = 0;    // the angle along the figure
    float m_posCount = 0; // its size; below 0 the flight is over
    float m_accPos = 0;   // how fast that shrinks
    float m_sizeOfHole = 0;
};

}
