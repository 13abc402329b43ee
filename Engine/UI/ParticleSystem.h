#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/InterfacePart.h"

namespace Engine {

// Many small pictures that leave one place and fade: petals, sparks, smoke. Where a pair of numbers is asked for,
// each particle gets something between the two.
class ParticleSystem final : public InterfacePart {
    COMPONENT(ParticleSystem, InterfacePart)
public:
    void Play(); // from the beginning
    void Stop(); // sends out no more; what flies, flies on
    bool IsPlaying() const { return m_isPlaying; }
    bool IsAlive() const { return m_isPlaying || !m_particles.empty(); }
    size_t ParticleCount() const { return m_particles.size(); }

    float Duration() const { return m_duration; }
    float StartDelay() const { return m_startDelay; }
    float LongestLifetime() const { return m_lifetime.y; }
    void SetLooping(bool inIsLooping) { m_isLooping = inIsLooping; }
    void SetRate(float inPerSecond) { m_rate = inPerSecond; }
    void SetMaxParticles(int inCount) { m_maxParticles = inCount; }
    // What a particle's colour goes through during its life, in even steps.
    void SetColorsOverLifetime(std::vector<Color> inColors) { m_colors = std::move(inColors); }

    // As if so much time had passed.
    void Simulate(float inSeconds);

private:
    struct Particle {
        Vec2 position;
        Vec2 speed;
        float age;
        float lifetime;
        float size;
        float angle; // in degrees
        float spin;
    };

    void onEnable() override;
    void onDisable() override { m_particles.clear(); } // or what is shown again would begin with them
    void update() override;
    void draw(Drawing& inDrawing) override;
    void sendOut(int inCount);
    void move(float inSeconds);

    OptionalRef<Sprite> m_sprite;
    float m_rate = 10; // per second
    int m_burst = 0;   // all at once, whenever the duration begins
    float m_duration = 5;
    float m_startDelay = 0;
    bool m_isLooping = true;
    bool m_playsAtOnce = true;
    bool m_isWarm = false; // begins as if it had played for its duration
    int m_maxParticles = 1000;
    Vec2 m_lifetime {2, 2};
    Vec2 m_area;            // they begin somewhere in this rectangle around the object's place
    float m_direction = 90; // in degrees, counted from the right to the left
    float m_spread = 30;    // to both sides of it
    Vec2 m_speed {100, 100};
    Vec2 m_pull; // on all of them, in units per second and second
    Vec2 m_size {20, 20};
    Vec2 m_angle; // at first
    Vec2 m_spin;  // degrees per second
    std::vector<Color> m_colors {Color::WHITE, {1, 1, 1, 0}};
    std::vector<float> m_sizes; // over the lifetime, in parts of the particle's own
    bool m_isAdditive = false;

    std::vector<Particle> m_particles;
    bool m_isPlaying = false;
    bool m_isBeginning = false;
    float m_time = 0;
    float m_due = 0; // particles that the rate owes
};

}
