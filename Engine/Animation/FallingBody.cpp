/*
 * Moves and turns a transform each update by a speed and a spin that pushes build up.
 */
#include "Engine/Animation/FallingBody.h"

#include "Engine/Core/Time.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(FallingBody, m_mass, m_gravityScale)

namespace {

constexpr float PUSH_SECONDS = 0.02f;
constexpr float DEGREES_PER_UNIT = 0.8f;

}

void FallingBody::Sleep()
{
    m_isSleeping = true;
    m_speed = {};
    m_spin = 0;
}

void FallingBody::AddForce(Vec2 inForce)
{
    // A force of 50 on a mass of 2 adds 50 * 0.02 / 2 = 0.5 to the speed.
    const Vec2 gain = inForce * (PUSH_SECONDS / m_mass);
    m_speed = m_speed + gain;
    m_spin -= gain.x * DEGREES_PER_UNIT;
}

void FallingBody::update()
{
    if (m_isSleeping || m_isKinematic)
        return;
    const float seconds = Time::Delta();
    // Speed changes before the position, so this step already moves with the new speed.
    m_speed.y -= GRAVITY * m_gravityScale * seconds;
    Transform& transform = GetTransform();
    transform.SetLocalPosition(transform.LocalPosition() + Vec3(m_speed.x, m_speed.y, 0) * seconds);
    transform.SetLocalAngles(transform.LocalAngles() + Vec3(0, 0, m_spin * seconds));
}

}
