/*
 * Sends the restless player through the game: a short free walk, fifty steps around each of the
 * listed scenes, and a long walk that GoogleTest skips unless disabled tests are asked for. All of
 * them go through wander, which does the checking, so the tests only choose the player, scene,
 * seed and length.
 */
#include "Tests/Journeys/Restless/RestlessPlayer.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"

#include <fstream>

namespace Morvek {
namespace {

TEST_F(RestlessPlayer, TakesAShortWalk) { wander("veteran", {}, 150); }

class RestlessPlayerIn : public RestlessPlayer, public testing::WithParamInterface<MorvekScene> { };

TEST_P(RestlessPlayerIn, TouchesEverything) { wander("veteran", {.at = GetParam()}, 50); }

INSTANTIATE_TEST_SUITE_P(, RestlessPlayerIn,
                         testing::Values(MorvekScene::Artifact, MorvekScene::Conquest, MorvekScene::Duty,
                                         MorvekScene::Enhance, MorvekScene::Forge, MorvekScene::Portrait,
                                         MorvekScene::Practice, MorvekScene::QuestTop, MorvekScene::Repair,
                                         MorvekScene::Shop, MorvekScene::Walk),
                         [](const auto& test) { return std::string(EnumName(test.param)); });

// For Tools/restless, whose words come in the environment.
TEST_F(RestlessPlayer, DISABLED_TakesALongWalk)
{
    // getenv gives null for an unset name, and a string can't be made from that, so a missing word
    // reads as empty.
    const auto word = [](const char* name) { return std::string(std::getenv(name) ? std::getenv(name) : ""); };
    constexpr const char* LANGUAGES[] {"ja", "en", "zhtw"};
    // The seed settles more than the walk: 7 leaves 1 when divided by 3, so he plays in English,
    // and 1 when divided by 2, so he isn't in a hurry.
    const uint64_t seed = uint64_t(Strings::ToInteger(word("RESTLESS_SEED")).value());
    QuickStart::Options options {.language = LANGUAGES[seed % std::size(LANGUAGES)], .seed = seed};
    if (const std::string scene = word("RESTLESS_SCENE"); !scene.empty()) {
        options.at = SceneData::FindBySceneName(scene);
        m_hasPurpose = true;
    }
    if (options.at == MorvekScene::QuestTop || options.at == MorvekScene::QuestTopOld)
        options.arguments = Make<QuestTopArguments>(SallyType::Event); // the other tabs are open to everybody
    m_isInHurry = seed % 2 == 0;
    m_isTellingAll = true;
    wander(word("RESTLESS_PLAYER"), options, int(Strings::ToInteger(word("RESTLESS_STEPS")).value()));
    std::ofstream file(word("RESTLESS_DIARY"));
    for (const auto& [entry, count] : diary())
        file << count << ' ' << entry << '\n';
}

}
}
