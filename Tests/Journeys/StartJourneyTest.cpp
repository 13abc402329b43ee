#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Stage.h"
#include "Engine/UI/Toggle.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Tests/Support/LocalServerProcess.h"

namespace Morvek {
namespace {

// The whole game against the local server, touched as a player would. $PICTURES names a folder for what was seen.
class StartJourney : public testing::Test {
protected:
    StartJourney()
    {
        Resources::SetFile(std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path()
                           / "content/Resources");
        Scenes::Load(SceneData::SCENE_SPLASH).Forget();
    }

    // Waits until something can be seen and touched, and tells what was there instead if it never comes.
    void waitFor(std::string_view inName, double inSeconds = 60)
    {
        const bool isThere = stage.Until([&] { return stage.CanSee(inName) && isOpen(); }, inSeconds);
        see(isThere ? inName : "Missing");
        ASSERT_TRUE(isThere) << inName << " did not come; the scene is " << Scenes::CurrentName();
    }
    static bool isOpen()
    {
        const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
        return !manager || (!manager->IsFading() && !manager->GetIsWallMaskLocked() && !manager->IsBlackScreen());
    }
    void agreeToDocuments()
    {
        waitFor("StartGameButton");
        agree("TermsBox");
        stage.Tap("PolicyTab");
        agree("PolicyBox");
        stage.Pass(0.3);
        see("Agreed");
        stage.Tap("StartGameButton");
    }
    // Ticks the box of a document's page, until the popup has heard of it.
    void agree(std::string_view inBox)
    {
        const auto& box = *stage.Find(inBox).GetComponent<Toggle>();
        auto& page = *stage.Find("WebViewController").GetComponent<WebViewController>();
        for (int i = 0; i < 1000 && !box.IsOn(); ++i)
            stage.Await(page.RunJavaScriptWithResult(
                "var b = document.querySelector('.consent input'); b && !b.checked && b.click()", {}));
        ASSERT_TRUE(box.IsOn()) << inBox;
    }
    void see(std::string_view inName)
    {
        if (const char* const folder = std::getenv("PICTURES"))
            stage.Picture(std::filesystem::path(folder) / Format("{:02}-{}.png", ++m_pictures, inName));
    }

    Stage stage;
    LocalServerProcess server;

private:
    int m_pictures = 0;
};

TEST_F(StartJourney, LeadsANewPlayerHome)
{
    waitFor("Logo");
    waitFor("Network");
    agreeToDocuments();
    waitFor("GameStartButton");
    stage.Tap("GameStartButton");
    waitFor("YesButton");
    stage.Tap("YesButton");
    waitFor("TapToStart");
    stage.Tap("ClickButton");
    waitFor("WorldPanel");
}

// From the first screen to the takeover, and back to where the game begins.
TEST_F(StartJourney, LeadsToTheTakeoverAndBack)
{
    agreeToDocuments();
    waitFor("DataTransferButton");
    stage.Tap("DataTransferButton");
    waitFor("LinkageButton");
    stage.Tap("LinkageButton");
    waitFor("RightOption");
    stage.Tap("RightButton");
    waitFor("IdInputField");
    stage.Tap("ImportantPointsButton");
    waitFor("LinkagePage");
    EXPECT_FALSE(stage.CanSee("LinkageButton"));
    stage.Tap("CloseButton");
    ASSERT_TRUE(stage.Until([this] { return !stage.CanSee("LinkagePage") && isOpen(); }));
    stage.Tap("ReturnToGameButton");
    waitFor("DataTransferButton");
}

}
}
