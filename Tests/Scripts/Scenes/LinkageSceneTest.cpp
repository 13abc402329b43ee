/*
 * Plays the scene in which a player moves an account to another device, from the first page to the
 * saved login. A test server stands in for the game's own and picks its reply by the path and by
 * the code typed in, so each test steers the outcome through its code. The fixture enters the
 * scene, turns pages and fills in fields, and the tests then look at the screen, at the requests
 * counted by the server and at the user data in storage. Stored user data decides whether a guest
 * account is asked for, so it must be saved before Enter.
 */
#include "Scripts/Scenes/Linkage/LinkageScene.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Tests/Support/PopupStage.h"
#include "Tests/Support/ProjectFolder.h"
#include "Tests/Support/TestServer.h"

namespace Morvek {
namespace {

// Replies by path, and the order matters: "/sp/takeover" is also contained in the paths for giving
// out a code and for confirming one, so it has to be tried after both. The code oldcode1 is
// refused at confirmation, while latecode and oddcode1 pass it and fail only at the takeover
// itself.
TestServer::Reply answer(const TestServer::Request& inRequest)
{
    const std::string code = inRequest.Field("cooperation_id");
    if (inRequest.path.contains("/sp/guest"))
        return {R"({"status": 0, "sp_id": 7, "passwd": "guest"})"};
    if (inRequest.path.contains("/sp/takeovercode"))
        return {R"({"status": 0, "cooperation_id": "abcd1234", "cooperation_passwd": "wxyz5678",
                    "limit_at": "2026-07-27 18:00:00"})"};
    if (inRequest.path.contains("/sp/takeoverconf"))
        return {code == "oldcode1"
                    ? R"({"status": 0, "coop_result": 5})"
                    : R"({"status": 0, "coop_result": 0, "src_name": "", "dst_name": "Haru", "dst_level": 12})"};
    // The id comes as text here and as a number for the guest, so the scene has to read both
    // forms.
    if (inRequest.path.contains("/sp/takeover"))
        return {code == "latecode"       ? R"({"status": 0, "coop_result": 5})"
                    : code == "oddcode1" ? R"({"status": 0, "coop_result": 4})"
                                         : R"({"status": 0, "sp_id": "31", "passwd": "new"})"};
    if (inRequest.path.contains("/login/sp"))
        return {R"({"status": 0, "is_regist": true})"};
    return {.status = 404};
}

class LinkageSceneTest : public testing::Test {
protected:
    // Loads the scene from the project's content and waits a little until it takes touches. A
    // failed ASSERT_TRUE leaves only this method, and the calling test goes on.
    void Enter(bool inIsExistingUser, bool inPublishOnly)
    {
        stage.AddScene("Linkage", Files::ReadText(ProjectFolder() / "Content/Scenes/Linkage.scene"));
        const auto arguments = Make<LinkageScene::Arguments>(inIsExistingUser, LinkageReturn::Title, inPublishOnly);
        stage.Manager().LoadSceneLocal(MorvekScene::Linkage, Shared<SceneArguments>(arguments));
        ASSERT_TRUE(stage.Arrives(MorvekScene::Linkage));
        stage.Pass(0.3);
    }
    // To another page, which takes no touches at first.
    void Turn(const char* inButton)
    {
        stage.Tap(inButton);
        stage.Pass(0.4);
    }
    void Write(const char* inField, const char* inText)
    {
        stage.Tap(inField);
        stage.Type(inText);
    }
    // Starts on the page for entering a code and ends on the confirmation page with the consent
    // ticked. The last tap on DecideButton, which makes the takeover final, is left to the test.
    void AgreeTo(const char* inCode)
    {
        Write("IdInputField", inCode);
        Write("PasswordInputField", "wxyz5678");
        stage.Tap("DecideButton");
        ASSERT_TRUE(stage.Until([this] { return stage.CanSee("ConsentText"); }));
        stage.Pass(0.4);
        stage.Tap("ConsentCheckBox");
        stage.Pass(0.3);
    }

    PopupStage stage;
    TestServer server {answer};
};

TEST_F(LinkageSceneTest, ANewPlayerTakesOverACastle)
{
    Enter(false, false);
    EXPECT_EQ(PlayerData::Current().userId, "7");
    EXPECT_FALSE(GameDataManager::HasUserData("sp_id")) << "the guest is only for asking";
    stage.Picture("linkage-1-select");
    Turn("RightOption/Button");
    ASSERT_TRUE(stage.CanSee("IdInputField")) << "there is no castle to give a code for";

    Write("IdInputField", "old-code!");
    Write("PasswordInputField", "short");
    // A code with signs in it and a password of five characters must be stopped on the device: the
    // server sees no request for confirmation.
    stage.Tap("DecideButton");
    stage.Frame();
    EXPECT_EQ(server.Count("/sp/takeoverconf"), 0);
    Turn("ReturnButton");
    Turn("RightOption/Button");
    Write("IdInputField", "oldcode1");
    Write("PasswordInputField", "wxyz5678");
    stage.Tap("DecideButton");
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Error1/WarningText"); }));
    stage.Pass(0.3);
    stage.Picture("linkage-2-error");

    Turn("ReturnButton");
    Turn("RightOption/Button");
    // The page starts afresh when it is opened again, so the warning about the earlier code must
    // be gone.
    EXPECT_FALSE(stage.CanSee("Error1/WarningText"));
    AgreeTo("abcd1234");
    EXPECT_EQ(stage.Read("LeftAccountInfoView/AccountNameText"), "Haru");
    stage.Picture("linkage-3-confirm");
    stage.Tap("DecideButton");
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("CloseButton"); }));
    // The button is visible at once but takes taps only later: not yet after 0.1 seconds, but
    // after 0.4.
    stage.Pass(0.1);
    EXPECT_FALSE(stage.CanTap("CloseButton")) << "the second of two quick taps would skip the page";
    stage.Pass(0.3);
    EXPECT_TRUE(stage.CanTap("CloseButton"));
    stage.Picture("linkage-4-complete");
    // What is stored is the account that was taken over, 31, and not the guest 7 used for asking.
    EXPECT_EQ(GameDataManager::LoadUserData("sp_id"), "31");
    EXPECT_EQ(GameDataManager::LoadUserData("passwd"), "new");
}

TEST_F(LinkageSceneTest, TellsWhenACodeIsRefusedInTheEnd)
{
    Enter(false, false);
    Turn("RightOption/Button");
    // Confirmation accepts this code and the takeover then answers with 5, so the refusal comes
    // after the player has agreed. It must show a dialog and store nothing.
    AgreeTo("latecode");
    stage.Tap("DecideButton");
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("SingleButton"); }));
    stage.Pass(0.5);
    stage.Picture("linkage-6-refused");
    EXPECT_FALSE(stage.CanSee("CloseButton"));
    EXPECT_FALSE(GameDataManager::HasUserData("sp_id"));
}

TEST_F(LinkageSceneTest, ARefusalWithoutAKnownReasonIsAnError)
{
    Enter(false, false);
    Turn("RightOption/Button");
    // The takeover answers 4, for which the player gets no dialog. It must turn up among the
    // reports instead.
    AgreeTo("oddcode1");
    stage.Tap("DecideButton");
    ASSERT_TRUE(stage.Until([this] { return !stage.TakeReports().empty(); }));
    EXPECT_FALSE(stage.CanSee("SingleButton"));
}

TEST_F(LinkageSceneTest, AsksWithAnAccountThatHasNotLoggedInYet)
{
    // The false marks the account as one that has not logged in yet. It is used as it is, without
    // asking for a guest.
    ASSERT_TRUE(GameDataManager::SaveUserData("31", "old", false));
    Enter(false, false);
    EXPECT_EQ(server.Count("/sp/guest"), 0);
    EXPECT_EQ(PlayerData::Current().userId, "31");
    EXPECT_EQ(PlayerData::Current().passwd, "old");
}

TEST_F(LinkageSceneTest, GivesOutACode)
{
    ASSERT_TRUE(GameDataManager::SaveUserData("31", "old", true));
    // For publishing only, the scene goes straight to the page with the code, and there is no page
    // to return to.
    Enter(true, true);
    ASSERT_TRUE(stage.Until([this] { return stage.Read("IdText") == "abcd1234"; }));
    EXPECT_EQ(server.Count("/sp/guest"), 0);
    EXPECT_FALSE(stage.CanSee("ReturnButton"));
    stage.Pass(0.3);
    stage.Picture("linkage-5-publish");
    stage.Tap("CopyButton");
    // The copied text may hold more than the password, so it is searched and not compared.
    EXPECT_NE(Phone::Current().clipboard.find("wxyz5678"), std::string::npos);
}

}
}
