/*
 * Checks the choice of a province when it is full, has filled up meanwhile or is spread over
 * pages. arrive() takes a new player through the real start to the list, and offer() then loads
 * the scene again with made-up numbers. Those numbers change only what the screen shows: the
 * embedded server still decides by its own whether a province takes the player.
 */
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Device/Platform.h"
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/System/Arguments/WorldArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Net/Site.h"
#include "Tests/Journeys/Journey.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {
namespace {

// A new player before the provinces, with a list of them that the test makes up.
class WorldChoice : public Journey {
protected:
    WorldChoice()
    {
        // The current versions count as accepted, so that the start does not stop at the documents
        // and arrive() can begin with GameStartButton.
        SaveUtill::SetInt(PrivacyPolicyManager::ACCEPTED_POLICY_VERSION_KEY, LocalServer::Site::DOCUMENTS_VERSION);
        SaveUtill::SetInt(PrivacyPolicyManager::ACCEPTED_USER_AGREEMENT_VERSION_KEY,
                          LocalServer::Site::DOCUMENTS_VERSION);
    }

    void arrive()
    {
        press("GameStartButton");
        press("YesButton");
        waitFor("TapToStart");
        stage.Tap("ClickButton");
        waitFor("WorldPanel");
    }
    // How full the provinces are, from the first on.
    void offer(const std::vector<int>& inValues)
    {
        OrderedMap<std::string, LoginIndexApi::RWorld> worlds;
        // Ids start at 1 and the list at 0: offer({10, 20}) makes province "1" with value 10 and
        // "2" with value 20.
        for (int id = 1; id <= int(inValues.size()); ++id)
            worlds[std::to_string(id)] = {.world_id = id, .value = inValues[size_t(id - 1)]};
        MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::World, Make<WorldArguments>(worlds));
        // A WorldPanel is already there from before, so waiting at once could be satisfied by the
        // old scene.
        stage.Frame(10);
        waitFor("WorldPanel");
    }

    EmbeddedServer server;
};

TEST_F(WorldChoice, AProvinceThatHasFilledUpMeanwhileCantBeChosenAgain)
{
    arrive();
    // The screen is told that there is room, but the server refuses. After that the choice must be
    // gone.
    offer({50});
    EXPECT_FALSE(stage.CanSee("DecisionButton")); // none is chosen yet
    stage.Tap("SelectButton");
    stage.Tap("DecisionButton");
    waitFor("WorldServerFullPopupForSP"); // it was the last one
    EXPECT_FALSE(stage.CanSee("DecisionButton"));
    EXPECT_FALSE(stage.CanSee("WorldServerConfirmPopupForSP"));
}

TEST_F(WorldChoice, ABrowserTellsThatAllAreFullToo)
{
    arrive();
    // The platform changes only after arrive(), so just the list itself is shown as in a browser.
    SetPlatform(Platform::Browser);
    offer({100});
    waitFor("WorldServerFullPopupForWebGL");
    EXPECT_FALSE(stage.CanSee("Arrow"));
}

TEST_F(WorldChoice, PagesShowFiveProvincesEachAndLeadIntoOne)
{
    // The source is set before arrive(), so that each load of the world scene in this test uses
    // the paged layout.
    Scenes::SetSource([](const std::string& name) {
        return Assets::FindScene(name == SceneData::SCENE_WORLD ? "WorldPages" : name);
    });
    arrive();
    offer({50});
    stage.Tap("SelectButton");
    waitFor("WorldServerFullPopupForSP");

    // Seven provinces make two pages, of five and two. The first has no way left and the last no
    // way right.
    offer({10, 20, 30, 40, 50, 60, 70});
    EXPECT_FALSE(stage.CanSee("ArrowLeft"));
    stage.Tap("ArrowRight");
    waitFor("ArrowLeft");
    EXPECT_FALSE(stage.CanSee("ArrowRight"));
    stage.Tap("ArrowLeft");
    waitFor("ArrowRight");
    stage.Pass(1);
    // With the newest first, the first page holds 7, 6, 5, 4 and 3, so its last child is province
    // 3.
    stage.Find("WorldPoolPage").Children().back()->SetName("Third"); // the newest is first; the server has room here
    stage.Tap("Third/SelectButton");
    EXPECT_TRUE(stage.Until([] { return Scenes::CurrentName() == SceneData::SCENE_LOADING; }));
}

}
}
