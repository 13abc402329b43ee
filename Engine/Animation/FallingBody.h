#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"

namespace Engine {

// Lets its object fall and tumble within its parent. It meets nothing on the way.
class FallingBody final : public Component {
    COMPONENT(FallingBody, Component)

public:
    static constexpr float GRAVITY = 9.81f;

    // It moves only while it is neither asleep nor kinematic.
    void Sleep(); // and loses its speed
    void WakeUp() { m_isSleeping = false; }
    bool IsSleeping() const { return m_isSleeping; }
    void SetKinematic(bool inIsKinematic) { m_isKinematic = inIsKinematic; }

    void SetGravityScale(float inScale) { m_gravityScale = inScale; }
    void AddForce(Vec2 inForce); // one short push; a sideways one also sets it spinning

private:
    void update() override;

    float m_mass = 1;
    float m_gravityScale = 1;
    bool m_isSleeping = false;
    bool m_isKinematic = false;
    Vec2 m_speed;
    float m_spin = 0; // degrees a second
};

}
