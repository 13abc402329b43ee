/*
 * Runs the restless player on one free walk and around four single scenes, and, when the disabled
 * test is asked for, on a long walk that the environment describes.
 */
#include "Tests/Journeys/RestlessPlayer.h"

#include "Engine/Core/Strings.h"

namespace Morvek {
namespace {

TEST_F(RestlessPlayer, TakesAShortWalk) { wander("veteran", {}, 150); }

TEST_F(RestlessPlayer, Repairs) { wander("veteran", {.at = MorvekScene::Repair}, 60); }
TEST_F(RestlessPlayer, AssignsDuties) { wander("veteran", {.at = MorvekScene::Duty}, 60); }
TEST_F(RestlessPlayer, SendsExpeditions) { wander("veteran", {.at = MorvekScene::Conquest}, 60); }
TEST_F(RestlessPlayer, Spars) { wander("veteran", {.at = MorvekScene::Practice}, 60); }

// For "./test --restless", whose words come in the environment.
TEST_F(RestlessPlayer, DISABLED_TakesALongWalk)
{
    const auto word = [](const char* name) { return std::string(std::getenv(name) ? std::getenv(name) : ""); };
    QuickStart::Options options {.seed = Strings::ToInteger(word("RESTLESS_SEED")).value()};
    // Without a scene options.at stays empty, and then keepToScene never counts him as away, so he
    // may roam.
    if (const std::string scene = word("RESTLESS_SCENE"); !scene.empty())
        options.at = SceneData::FindBySceneName(scene);
    wander(word("RESTLESS_PLAYER"), options, int(Strings::ToInteger(word("RESTLESS_STEPS")).value()));
}

}
}
