/*
 * Follows a ParticleSystem that does not loop from its first particles to its last, then plays it
 * again, looks for its colour on the screen and restarts it by hiding and showing its object.
 */
#include "Engine/UI/ParticleSystem.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

TEST(ParticleSystem, SendsOutWhatTheRateOwesAndEndsWithTheLastParticle)
{
    Stage stage;
    GameObject& object = GameObject::Create("Petals", &MakeCanvas().GetGameObject());
    auto& particles = object.AddComponent<ParticleSystem>();
    particles.SetLooping(false);
    stage.Pass(3);
    EXPECT_NEAR(double(particles.ParticleCount()), 20, 1) << "ten a second, each for two seconds";
    particles.SetMaxParticles(5);
    // 5.5 seconds have now passed: nothing new is sent out, but the last particles are still in
    // the air. Two seconds later these are gone too.
    stage.Pass(2.5);
    EXPECT_FALSE(particles.IsPlaying());
    EXPECT_TRUE(particles.IsAlive());
    stage.Pass(2);
    EXPECT_FALSE(particles.IsAlive());

    particles.Play();
    stage.Frame();
    particles.SetColorsOverLifetime({{1, 0, 0, 1}});
    particles.Simulate(0.5f);
    const Picture picture = Screen::Capture();
    int red = 0;
    // Four bytes make a pixel, and the first of them is red.
    for (size_t i = 0; i < picture.pixels.size(); i += 4)
        red += picture.pixels[i] == 255;
    EXPECT_GT(red, 0);

    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(particles.ParticleCount(), 0u) << "a new burst begins without the last one's rest";
}

}
}
