/*
 * Keeps a list of particles that move ages and shifts, and draws each as a textured quad. Play
 * sets the clock, update feeds it frame time, and Simulate feeds the same move in small steps.
 * While playing, move also sends out new particles: a burst at the start of each round and a
 * steady flow by rate. Stop ends only the sending, so particles in flight live out their time.
 */
#include "Engine/UI/ParticleSystem.h"

#include "Engine/Core/Random.h"
#include "Engine/Core/Time.h"
#include "Engine/Graphics/Painter.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Drawing.h"

namespace Engine {

VIEW(ParticleSystem, m_sprite, m_rate, m_burst, m_duration, m_startDelay, m_isLooping, m_playsAtOnce, m_isWarm,
     m_maxParticles, m_lifetime, m_area, m_direction, m_spread, m_speed, m_pull, m_size, m_angle, m_spin, m_colors,
     m_sizes, m_isAdditive)

namespace {

float within(Vec2 inRange) { return Random::Range(inRange.x, inRange.y); }

// Where a life has got to, between even steps.
template<class T>
T during(const std::vector<T>& inSteps, float inPart, T inWithout)
{
    if (inSteps.empty())
        return inWithout;
    const float place = std::clamp(inPart, 0.f, 1.f) * float(inSteps.size() - 1);
    // With three steps and a part of 0.75, place is 1.5: half way between the second and the
    // third. At part 1 both indices stay on the last step.
    const size_t step = std::min(size_t(place), inSteps.size() - 1);
    return Lerp(inSteps[step], inSteps[std::min(step + 1, inSteps.size() - 1)], place - float(step));
}

}

void ParticleSystem::onEnable()
{
    if (m_playsAtOnce)
        Play();
}

void ParticleSystem::Play()
{
    m_isPlaying = m_isBeginning = true;
    // Below zero the clock counts the delay down; move sends nothing until it reaches zero.
    m_time = -m_startDelay;
    m_due = 0;
    if (m_isWarm)
        Simulate(m_startDelay + m_duration);
}

void ParticleSystem::Stop() { m_isPlaying = false; }

void ParticleSystem::update() { move(Time::Delta()); }

void ParticleSystem::Simulate(float inSeconds)
{
    // All particles sent in one move start at age 0, so one long step would let them out as a
    // single clump. 0.05 seconds become steps of 1/30 and 1/60.
    constexpr float STEP = 1.f / 30;
    for (float rest = inSeconds; rest > 0; rest -= STEP)
        move(std::min(rest, STEP));
}

void ParticleSystem::move(float inSeconds)
{
    for (Particle& particle : m_particles) {
        particle.age += inSeconds;
        particle.speed += m_pull * inSeconds;
        particle.position += particle.speed * inSeconds;
        particle.angle += particle.spin * inSeconds;
    }
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
    if (!m_isPlaying)
        return;

    m_time += inSeconds;
    if (m_time < 0)
        return;
    if (std::exchange(m_isBeginning, false))
        sendOut(m_burst);
    // When the delay ends within this step, only the part after zero counts: from -0.01 a step of
    // 0.03 earns 0.02 seconds of rate.
    m_due += m_rate * std::min(inSeconds, m_time);
    sendOut(int(m_due));
    // The fraction is carried over, or a low rate would never send: 10 per second at 60 frames
    // owes a sixth of a particle per frame. Whole ones that found no room are dropped, not owed.
    m_due -= std::floor(m_due);
    if (m_time < m_duration)
        return;
    // Starts the next round at zero, so the start delay isn't repeated, and the burst comes again
    // if it loops.
    m_time = 0;
    m_isBeginning = true;
    m_isPlaying = m_isLooping;
}

void ParticleSystem::sendOut(int inCount)
{
    // Negative if the maximum was lowered below what flies already; then the loop doesn't run.
    const int room = m_maxParticles - int(m_particles.size());
    for (int i = 0; i < std::min(inCount, room); ++i) {
        const Vec2 place = Vec2 {Random::Value() - 0.5f, Random::Value() - 0.5f} * m_area;
        const Vec2 speed = Vec2::Towards(m_direction + within({-m_spread, m_spread})) * within(m_speed);
        m_particles.push_back({place, speed, 0, within(m_lifetime), within(m_size), within(m_angle), within(m_spin)});
    }
}

void ParticleSystem::draw(Drawing& inDrawing)
{
    Painter& painter = inDrawing.painter;
    const Texture* texture = m_sprite ? m_sprite->GetTexture() : nullptr;
    const Rect uv = m_sprite ? m_sprite->TextureRect() : Rect {0, 0, 1, 1};
    // Scaled so that the longer side is 1, which makes a particle's size its longer side: 200 by
    // 100 becomes 1 by 0.5.
    const Vec2 shape = m_sprite ? m_sprite->Size() / std::max(m_sprite->Size().x, m_sprite->Size().y) : Vec2::ONE;
    painter.SetTransform(GetTransform().ToWorld());
    painter.SetMaterial(nullptr);
    painter.SetBlend(m_isAdditive ? Blend::Additive : Blend::Normal);
    for (const Particle& particle : m_particles) {
        const float part = particle.age / particle.lifetime;
        Color color = during(m_colors, part, Color::WHITE);
        color.a *= inDrawing.alpha;
        const Vec2 half = shape * (particle.size * during(m_sizes, part, 1.f) / 2);
        const Vec2 along = Vec2::Towards(particle.angle);
        // The second axis is the first one turned by a quarter, so the quad keeps its right angles
        // at any rotation.
        const Vec2 right = along * half.x, up = Vec2 {-along.y, along.x} * half.y;
        const Vec2 at = particle.position;
        painter.DrawPolygon(std::array<PaintVertex, 4> {{{at - right - up, uv.Min(), color},
                                                         {at - right + up, {uv.x, uv.Max().y}, color},
                                                         {at + right + up, uv.Max(), color},
                                                         {at + right - up, {uv.Max().x, uv.y}, color}}},
                            texture);
    }
    painter.SetBlend(Blend::Normal);
}

}
