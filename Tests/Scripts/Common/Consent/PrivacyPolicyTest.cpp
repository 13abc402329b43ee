/*
 * Walks through the consent popup as a player would, with real pages from an embedded server in a
 * web view. A click on a page has to travel back to the game before the toggles and the start
 * button change, so the tests wait for the visible effect and not for a fixed time. A flag set at
 * the end of a page load keeps the steps in order: Watch has to run before Tick or Follow, and
 * these two use the flag up.
 */
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"
#include "Tests/Support/PopupStage.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {
namespace {

class PrivacyPolicyTest : public testing::Test {
protected:
    bool IsTicked(const char* inBox) { return stage.Find(inBox).GetComponent<MorvekToggle>()->IsOn(); }
    Button& StartButton() { return *stage.Find("StartGameButton").GetComponent<Button>(); }
    // As a finger on the box of the page that is shown.
    void Tick()
    {
        auto& page = *stage.Find("WebViewController").GetComponent<WebViewController>();
        // The box exists only in a loaded page, so a script that ran earlier would find nothing.
        // The flag is then cleared so that the next step waits for a load of its own.
        ASSERT_TRUE(stage.Until([this] { return isLoaded; }));
        isLoaded = false;
        page.RunJavaScript("document.querySelector('.consent input').click()");
    }
    void Watch()
    {
        auto& page = *stage.Find("WebViewController").GetComponent<WebViewController>();
        // To be called once the popup is up, since the controller must be there to subscribe to.
        // One call covers later pages as well.
        page.PageLoadFinishedObservable().Subscribe(page, [this](const PageLoadFinishedArgs&) { isLoaded = true; });
    }
    void Follow(const char* inButton, const char* inPage)
    {
        auto& page = *stage.Find("WebViewController").GetComponent<WebViewController>();
        page.RunJavaScript(Format("document.querySelector('{}').click()", inButton));
        // The address is checked too, because a finished load alone does not tell which page has
        // come.
        ASSERT_TRUE(stage.UntilPage([&] { return isLoaded && page.Url().contains(inPage); })) << inPage;
        isLoaded = false;
    }

    PopupStage stage;
    EmbeddedServer server;
    bool isLoaded = false;
};

TEST_F(PrivacyPolicyTest, ANewPlayerBeginsWithBothDocumentsTicked)
{
    stage.Await(PrivacyPolicyManager::Initialize(3, 5));
    // Not awaited yet: the task ends only when the popup is answered, and the test has to do that
    // itself.
    const Task<bool> asking = PrivacyPolicyManager::ShowPrivacyPolicyIfNeeded(true, {});
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("StartGameButton"); }));
    Watch();
    Tick();
    ASSERT_TRUE(stage.UntilPage([this] { return IsTicked("TermsTab/Agreement"); }));
    stage.PagePicture("consent-terms");
    // One of two documents is ticked, which is not enough to start.
    EXPECT_FALSE(StartButton().IsInteractable());
    Follow("a.button", "/notice/privacy?");
    stage.PagePicture("consent-terms-policy");
    // Going from the terms to the policy and back must leave the page working; the shown address
    // tells that the way back was taken.
    Follow(".back", "/notice/terms-consent?");
    stage.PagePicture("consent-terms-again");

    stage.Tap("PolicyTab");
    // Opening the other tab loads its page, and that load is what this call waits for.
    Tick();
    ASSERT_TRUE(stage.UntilPage([this] { return IsTicked("PolicyTab/Agreement"); }));
    stage.PagePicture("consent-both");
    EXPECT_TRUE(StartButton().IsInteractable());
    stage.Tap("StartGameButton");
    EXPECT_TRUE(stage.Await(asking));
    EXPECT_FALSE(PrivacyPolicyManager::IsAnyAgreementNeeded());
    // The versions given to Initialize are stored on agreement: 3 for the policy and 5 for the
    // terms.
    EXPECT_EQ(SaveUtill::GetInt("policy_version", 0), 3);
    EXPECT_EQ(SaveUtill::GetInt("user_agreement_version", 0), 5);
}

TEST_F(PrivacyPolicyTest, AReturningPlayerIsAskedForWhatChangedOnly)
{
    SaveUtill::SetInt("policy_version", 3);
    SaveUtill::SetInt("user_agreement_version", 5);
    stage.Await(PrivacyPolicyManager::Initialize(3, 5));
    // Both stored versions match, so the answer is false and comes without anybody tapping.
    EXPECT_FALSE(stage.Await(PrivacyPolicyManager::ShowPrivacyPolicyIfNeeded(false, {})));

    // Only the policy moves, from 3 to 4, so the tab of the terms must not appear and a single
    // tick is enough to start.
    stage.Await(PrivacyPolicyManager::Initialize(4, 5));
    const Task<bool> asking = PrivacyPolicyManager::ShowPrivacyPolicyIfNeeded(false, {});
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("StartGameButton"); }));
    EXPECT_FALSE(stage.CanSee("TermsTab"));
    Watch();
    Tick();
    ASSERT_TRUE(stage.UntilPage([this] { return StartButton().IsInteractable(); }));
    stage.Tap("StartGameButton");
    EXPECT_TRUE(stage.Await(asking));
    EXPECT_EQ(SaveUtill::GetInt("policy_version", 0), 4);
}

}
}
