/*
 * Replaces the scene for choosing a province with one that has pages, and walks through it from
 * the title screen. The fixture swaps the scene's source before the test starts. The test then
 * loads the scene once more with seven worlds of its own and turns the page.
 */
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Preferences/SaveUtill.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Scenes/World/WorldArguments.h"
#include "Tests/Journeys/Journey.h"
#include "Tests/Support/LocalServerProcess.h"

namespace Morvek {
namespace {

// The choice of a province on pages in place of the usual one.
class WorldPages : public Journey {
protected:
    WorldPages()
    {
        SaveUtill::SetInt(PrivacyPolicyManager::ACCEPTED_POLICY_VERSION_KEY, 1);
        SaveUtill::SetInt(PrivacyPolicyManager::ACCEPTED_USER_AGREEMENT_VERSION_KEY, 1);
        // Only the world scene is swapped; other names are looked up unchanged.
        Scenes::SetSource([](const std::string& name) {
            return Assets::FindScene(name == SceneData::SCENE_WORLD ? "WorldPages" : name);
        });
    }

    LocalServerProcess server;
};

TEST_F(WorldPages, ShowFiveProvincesEachAndLeadIntoOne)
{
    waitFor("GameStartButton");
    stage.Tap("GameStartButton");
    waitFor("YesButton");
    stage.Tap("YesButton");
    waitFor("TapToStart");
    stage.Tap("ClickButton");
    waitFor("WorldPanel");

    OrderedMap<std::string, LoginIndexApi::RWorld> worlds;
    // Seven worlds at five a page make two pages, the second with two.
    for (int id = 1; id <= 7; ++id)
        worlds[std::to_string(id)] = {.world_id = id, .value = id == 7 ? 100 : 10 * id};
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::World, Make<WorldArguments>(worlds));
    // The scene being replaced has a WorldPanel too, and without these frames waitFor could find
    // the old one.
    stage.Frame(10);
    waitFor("WorldPanel");
    EXPECT_FALSE(stage.CanSee("ArrowLeft"));
    stage.Tap("ArrowRight");
    waitFor("ArrowLeft");
    EXPECT_FALSE(stage.CanSee("ArrowRight"));
    stage.Tap("SelectButton");
    EXPECT_TRUE(stage.Until([] { return Scenes::CurrentName() == SceneData::SCENE_LOADING; }));
}

}
}
