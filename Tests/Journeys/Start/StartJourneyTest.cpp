/*
 * Plays the way into the game against an embedded server: splash, consent, choice of a province,
 * opening film, downloads, names and the first steps at home. The helpers of the fixture are
 * stretches of that way and have to be called in its order: settle ends before the opening,
 * skipOpening at the download menu, enter at the title's home button. Tests then leave the way at
 * some point, by a restart, a lost network, a cleared cache or a takeover on another device, and
 * check where the game goes on. Some write player data or saved keys directly to stand where a
 * settled player would.
 */
#include "Engine/Assets/Resources.h"
#include "Engine/Data/Culture.h"
#include "Engine/Device/WebView.h"
#include "Engine/Net/HostMap.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/Store/Store.h"
#include "Engine/Text/Font.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/UserData/DeleteUserDataManager.h"
#include "Scripts/Common/WebView/WebViewController.h"
#include "Scripts/Common/WebView/WebViewPopupManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Scripts/System/Notifications/NotificationSender.h"
#include "Tests/Journeys/Journey.h"
#include "Tests/Journeys/Story/TutorialPupil.h"
#include "Tests/Support/ForcedLanguage.h"
#include "Tests/Support/ProjectFolder.h"
#include "Tools/QuickStart/EmbeddedServer.h"

namespace Morvek {
namespace {

// Against the local server.
class StartJourney : public Journey {
protected:
    void agreeToDocuments()
    {
        waitFor("StartGameButton");
        agree("TermsTab/Agreement");
        if (stage.CanSee("PolicyTab")) { // there is none in Traditional Chinese
            stage.Tap("PolicyTab");
            agree("PolicyTab/Agreement");
        }
        stage.Pass(0.3);
        see("Agreed");
        stage.Tap("StartGameButton");
    }
    // Ticks the box of a document's page, until the popup has heard of it.
    void agree(std::string_view inBox)
    {
        // Two boxes are at work: the one in the web page, which the script clicks, and this toggle
        // of the game, which turns on once the page has reported back. Success is read from the
        // toggle.
        const auto& box = *stage.Find(inBox).GetComponent<Toggle>();
        auto& page = *stage.Find("WebViewController").GetComponent<WebViewController>();
        const auto& view = *page.GetGameObject().Find("Page")->GetComponent<WebView>();
        // Before the page has loaded there is no box in it for the script to find.
        ASSERT_TRUE(stage.Until([&] { return !view.IsLoading(); }, 60));
        // The page lives in a process of its own, which a busy machine can keep waiting.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
        // The script may run many times before the toggle follows. It clicks just a box that is
        // unchecked, so a second run can't take the consent back, and it does nothing while the
        // page has no such box.
        while (!box.IsOn() && std::chrono::steady_clock::now() < end)
            stage.Await(page.RunJavaScriptWithResult(
                "var b = document.querySelector('.consent input'); b && !b.checked && b.click()", {}));
        ASSERT_TRUE(box.IsOn()) << inBox;
    }
    // From the consent to a castle in a province.
    void settle()
    {
        // Starts from the consent popup and ends with the province decided; what follows is the
        // opening, or a popup that comes before it.
        agreeToDocuments();
        press("GameStartButton");
        confirm();
        waitFor("TapToStart");
        stage.Tap("ClickButton");
        see("Gauge");
        waitFor("WorldPanel");
        see("Province");
        stage.Tap("SelectButton");
        stage.Tap("DecisionButton");
    }
    void skipOpening()
    {
        // Has to be called while the film is what comes next. Skipping asks for a confirmation,
        // and the download menu appears after it.
        waitFor("MovieImage");
        stage.Tap("SwitchButton");
        confirm();
        waitFor("DownloadMenu");
        stage.Pass(1); // it slides in
    }
    void enter()
    {
        // Waits for the home button, which takes the place of the download menu when nothing is
        // left to fetch, so this also waits for a download to finish.
        waitFor("HomeButton");
        stage.Pass(1);
        see("Title");
        stage.Tap("HomeButton");
    }
    // With the opening skipped and all that is needed downloaded.
    void enterFirstTime()
    {
        skipOpening();
        stage.Tap("DownloadMenu");
        confirm();
        waitFor("LoadingMeter");
        enter();
    }
    void giveName(const char* inName)
    {
        // The same popup asks for the player's name and then for the castle's, so two calls in a
        // row give both. It decides twice, once for the text and once on the question that has the
        // back button. Waiting until that button is unseen keeps a second call from typing into
        // the popup that is still closing.
        press("InputField");
        stage.Type(inName);
        stage.Tap("DecideButton");
        waitFor("BackButton");
        stage.Tap("Buttons/DecideButton");
        waitUntilUnseen("BackButton");
    }
    // From the screen for new players to where a code is entered. In Chinese, the page for letters leads there.
    void openTakeover()
    {
        waitFor("GameStartButton");
        press(stage.CanSee("DataTransferButton") ? "DataTransferButton" : "ContactButton");
        press("LinkageButton");
        waitFor("RightOption");
        stage.Tap("RightOption/Button");
        waitFor("IdInputField");
    }
    // From the title to a code for this castle. In Chinese, the information leads there.
    void askForCode()
    {
        // The button itself tells which way to go, so no language has to be asked. The longer way
        // starts the game from the title, skips the opening and reaches the code through the
        // information page.
        if (stage.CanSee("PublishButton")) {
            stage.Tap("PublishButton");
        } else {
            stage.Tap("ClickButton");
            press("SwitchButton"); // of the opening
            confirm();
            press("InformationButton");
            press("LinkageButton");
            waitFor("SelectPage");
            stage.Tap("RightOption/Button");
            waitFor("DevicePage");
            stage.Tap("LeftOption/Button");
        }
        waitFor("CopyButton");
    }
    void startAgain()
    {
        // Ends at the title with its tap still to be made, so that a caller can do something else
        // there first.
        MorvekSceneManager::Instance()->Reboot();
        waitFor("TapToStart");
    }
    void openDataSettings()
    {
        stage.Tap("SettingButton");
        press("DataTab");
    }
    // Up to the last word about it.
    void clearCache()
    {
        // Stops with the last popup open. The caller taps it away and can change something
        // beforehand, such as taking the network down.
        openDataSettings();
        waitFor("CacheClearButton");
        stage.Pass(0.5);
        stage.Tap("CacheClearButton");
        confirm();
        waitFor("SingleButton");
    }
    void confirm() { press("YesButton"); }

    // On a day of an event, which needs downloads of its own.
    EmbeddedServer server {*LocalServer::ParseTime("2026-12-22 12:00:00")};
};

TEST_F(StartJourney, LeadsANewPlayerHome)
{
    waitFor("Logo");
    waitFor("Network");
    settle();
    waitFor("OpeningText");
    stage.Pass(7);
    see("Prologue");
    enterFirstTime();
    giveName("Haru");
    giveName("Hana");
    waitFor("SelectSword");
    stage.Tap("DecideButton");
    confirm();
    waitFor("CastleText");
    EXPECT_EQ(PlayerData::Current().CastleName, "Hana");

    // Whatever was on its way when the game starts over stays silent.
    for (int frames = 10; frames < 300; frames += 20) {
        // The loop restarts the game after 10, 30, 50 and so on up to 290 frames, fifteen times in
        // all, to catch it at different moments of loading and signing in.
        MorvekSceneManager::Instance()->Reboot();
        int left = frames;
        stage.Until([&] {
            if (stage.CanSee("TapToStart") && isOpen())
                stage.Tap("ClickButton");
            // The condition counts the frames down as it is asked. It also waits for a scene
            // manager to exist, because the next round calls Reboot on it.
            return --left <= 0 && MorvekSceneManager::Instance();
        });
        EXPECT_EQ(stage.TakeReports(), std::vector<std::string>()) << frames;
    }

    // The next start needs two taps.
    startAgain();
    stage.Tap("ClickButton");
    enter();
    waitFor("CastleText");
    // Names from anywhere can be read, with a font that came encrypted.
    for (const char* name : {"CastleText", "MainDorvanText"})
        EXPECT_TRUE(stage.Find(name).GetComponent<Text>()->GetFont()->FontFor(U'한').Has(U'한')) << name;
}

TEST_F(StartJourney, SpeaksWhatThePhoneSpeaksNow)
{
    waitFor("Network");
    EXPECT_TRUE(stage.Read("Network").contains("online"));
    // The language changes while no game is running. The next start has to ask the phone afresh;
    // if it kept what the first one had found, the text would still be the English one.
    stage.KillGame();
    Resources::SetFile(ProjectFolder() / "build/content/Resources");
    SetDeviceLocale("ja_JP");
    Scenes::Load(SceneData::SCENE_SPLASH).Forget();
    waitFor("Network");
    EXPECT_TRUE(stage.Read("Network").contains("電波"));
}

using FirstTapJourney = TutorialPupil<StartJourney>;

// Nothing is prepared and nothing is hurried.
TEST_F(FirstTapJourney, LeadsThroughTheWholeTutorial)
{
    settle();
    enterFirstTime();
    giveName("Haru");
    giveName("Hana");
    waitFor("SelectSword");
    stage.Tap("DecideButton");
    confirm();
    // The steps are followed by their numbers, ForgeStart and Summary included. Each builds on the
    // one before, so the first that fails ends the test.
    for (int step = int(Tutorial::Step::ForgeStart); step <= int(Tutorial::Step::Summary); ++step)
        ASSERT_NO_FATAL_FAILURE(followTheFoxTo(Tutorial::Step(step)));

    startAgain();
    stage.Tap("ClickButton");
    waitFor("HomeButton");
    stage.Pass(1);
    see("SecondTitle");
    EXPECT_FALSE(stage.CanSee("DownloadMenu")) << "all that a castle needs came the first time";
}

TEST_F(StartJourney, TellsOfAnOpenPurchaseBeforeAnythingIsDownloaded)
{
    // The order is open before the game first looks at the store. Its popup has to come between
    // the choice of a province and the opening, and the order has to be closed by then.
    Store::AddOrder("gold.160");
    waitFor("Logo");
    waitFor("Network");
    settle();
    waitFor("MobileShopPurchaseCompletePopup");
    stage.Tap("MobileShopPurchaseCompletePopup/ReturnButton");
    waitFor("OpeningText");
    EXPECT_TRUE(Store::OpenOrders().empty());
}

TEST_F(StartJourney, TheSplashCanBeSkippedOnceItWasSeenWhole)
{
    waitFor("Logo");
    // On the first showing this tap must change nothing: the network notice still follows. After
    // the restart below the same tap has to lead to the boot scene within three frames.
    stage.Tap("SkipButton");
    waitFor("Network");
    waitFor("StartGameButton");
    MorvekSceneManager::Instance()->RebootToSplash();
    waitFor("Logo");
    stage.Tap("SkipButton");
    stage.Frame(3);
    EXPECT_EQ(Scenes::CurrentName(), SceneData::SCENE_BOOT);
}

TEST_F(StartJourney, AsksAgainForARefusedNameAndGoesOnWhereThePlayerLeft)
{
    settle();
    enterFirstTime();
    giveName("<b>Haru");
    waitFor("CloseButton"); // of the notice that refuses it
    stage.Tap("CloseButton");
    giveName("Haru");
    // The restart must not come before the name has been taken, or the game would ask for it again
    // and the castle's name below would become the player's.
    ASSERT_TRUE(stage.Until([] { return PlayerData::Current().UserName == "Haru"; }));

    startAgain();
    stage.Tap("ClickButton");
    // The film is shown again after a restart, but the downloads were done before it, so the way
    // goes from the skipped film straight to the home button.
    waitFor("MovieImage");
    stage.Tap("SwitchButton");
    confirm();
    enter();
    giveName("Hana");
    waitFor("SelectSword");
    EXPECT_EQ(PlayerData::Current().UserName, "Haru");
    EXPECT_EQ(PlayerData::Current().CastleName, "Hana");

    stage.Tap("Enrai/Face");
    stage.Drag("Strip", {400, 0}, 0.5); // back, while the strip is on its way to him
    stage.Pass(1);
    EXPECT_EQ(stage.Find("Strip").GetComponent<ScrollSnap>()->TargetPanel(), 0);
    EXPECT_EQ(stage.Read("NameText"), "Asanagi") << "what is told isn't about whom one sees";

    stage.Tap("Usurai/Face");
    stage.Pass(1);
    stage.Tap("NextButton");
    stage.Pass(1);
    see("LastWarrior");
    stage.Tap("DecideButton");
    confirm();
    waitFor("CastleText");
    EXPECT_EQ(PlayerData::Current().secretary, 101);
}

TEST_F(StartJourney, TidiesUpAndLetsACastleGo)
{
    settle();
    skipOpening();
    openDataSettings();
    press("WalkCacheClearButton");
    confirm();
    press("SingleButton");
    // Clearing this cache does not restart the game. The settings have to be gone before
    // clearCache opens them again, whereas the larger clearing below leads back to the title.
    waitUntilGone("WalkCacheClearButton");
    stage.Pass(0.5);

    clearCache();
    stage.Tap("SingleButton");
    waitFor("TapToStart");
    stage.Tap("ClickButton");
    skipOpening(); // there is something to download again

    // Written after both caches were cleared, so its absence at the end is owed to the deletion of
    // the castle and to nothing before it.
    const std::filesystem::path walked = PersistentFolder::Path() / "MapCache/tile";
    Files::Write(walked, "a street");
    // The data tab hides this button, and nothing shows it again.
    openDataSettings();
    waitFor("CacheClearButton");
    stage.Pass(0.5);
    // Found by way of a neighbour that can be seen and clicked on the component itself, since no
    // tap reaches a hidden button.
    GameObject& button = *stage.Find("CacheClearButton").Parent()->Find("DeleteUserDataButton");
    button.SetActive(true);
    button.GetComponent<Button>()->Click();
    waitFor("ConfirmPopup");
    stage.Tap("DeleteUserDataPopup/DeleteUserDataButton");
    // The last button stays locked until the box beside it is ticked.
    EXPECT_FALSE(canPress("FinalDeleteUserDataButton"));
    stage.Tap("FinalAgreeToggle");
    stage.Pass(0.3);
    see("FinalConfirm");
    stage.Tap("FinalDeleteUserDataButton");
    waitFor("CompleteConfirmButton");
    EXPECT_FALSE(SaveUtill::HasKey("sp_id"));
    EXPECT_FALSE(Files::Exists(walked));
    stage.Tap("CompleteConfirmButton");
    waitFor("StartGameButton"); // as on the first day
}

TEST_F(StartJourney, DownloadsEverythingAtOnce)
{
    settle();
    skipOpening();
    openDataSettings();
    press("DownloadAllButton");
    confirm();
    waitFor("HomeButton");
    stage.Pass(1); // it slides in
    // The settings are opened a second time, because the button's state is what shows that the
    // download was complete.
    openDataSettings();
    waitFor("DownloadAllButton");
    EXPECT_FALSE(canPress("DownloadAllButton")) << "there is nothing left";
}

TEST_F(StartJourney, ShowsTheWayToTheMenuAfterTheWholeOpening)
{
    // Longer frames bring the whole film to its end in fewer of them: the four shots below take 20
    // seconds, which is 80 frames of 0.25.
    stage.SetFrameSeconds(0.25);
    settle();
    waitFor("MovieImage");
    for (int shot = 0; shot < 4; ++shot) {
        stage.Pass(5);
        see("Opening");
    }
    waitFor("MenuSign", 120);
    stage.Pass(1);
    stage.Tap("MenuSign"); // nothing lies above it unseen
    waitFor("DownloadMenu");
    EXPECT_FALSE(stage.CanSee("MenuSign"));
}

TEST_F(StartJourney, TheDownloadsMeterStaysWhenTheSkippedOpeningEnds)
{
    settle();
    skipOpening();
    std::atomic<bool> isStalled = true;
    // Holds back the server's answers for as long as the flag is true, so the download stands
    // still while the film, skipped but not over, runs out. The lambda refers to a local variable
    // and has to be taken away before the test ends.
    server.SetFaults([&isStalled](const auto&) {
        isStalled.wait(true);
        return EmbeddedServer::Fault::None;
    });
    stage.OutrunWorkers();
    stage.Tap("DownloadMenu");
    confirm();
    stage.Pass(28);
    EXPECT_TRUE(stage.CanSee("LoadingMeter"));
    EXPECT_FALSE(stage.CanSee("MenuSign"));
    EXPECT_FALSE(stage.CanTap("SwitchButton")) << "it would hide the meter";
    // The flag is changed before anyone is woken, since a waiter that still found it true would go
    // back to sleep. The checks above don't end the test when they fail, so the server is released
    // in that case too.
    isStalled = false;
    isStalled.notify_all();
    server.SetFaults({});
}

TEST_F(StartJourney, TheTitlesButtonsMakeRoomForTheNextFilm)
{
    settle();
    skipOpening();
    // Makes the player one who has finished the tutorial, and the opening one that is to be shown,
    // before the loading scene is entered afresh and reads both.
    PlayerData::Current().tutorial = int(Tutorial::Step::Summary);
    SaveUtill::SetBoolean(PlayerPrefsKeyData::LOADING_IS_SHOW_OPENING, true);
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Loading);
    stage.Pass(3);
    waitFor("DownloadMenu");
    // The first tap hides the menu to make room for the film and the second brings it back. The
    // last wait then wants it to go without a tap, when the next film begins.
    stage.Tap("SwitchButton");
    stage.Pass(1);
    EXPECT_FALSE(stage.CanSee("DownloadMenu"));
    stage.Tap("SwitchButton");
    stage.Pass(1);
    EXPECT_TRUE(stage.CanSee("DownloadMenu"));
    waitUntilUnseen("DownloadMenu", 60);
}

// New year and the game's anniversary, for a player who has settled in.
TEST_F(StartJourney, CelebratesOnTheWayIn)
{
    settle();
    skipOpening();
    constexpr int SECRETARY = 85;
    PlayerData& player = PlayerData::Current();
    player.tutorial = int(Tutorial::Step::Summary);
    player.CastleName = "Hana";
    player.secretary = SECRETARY;
    player.IsServiceAnniversaryTerm = true;
    // The sword of the anniversary is the secretary too, number 85 in both places.
    player.AnniversaryEffectData = RAnniversaryEffect {.anniversary_id = 2, .sword_id = SECRETARY};
    // The login answer is copied, changed and put back, so whoever still holds the old one sees no
    // change. All of this has to be set before the loading scene is entered.
    auto login = std::make_shared<LoginStartApi>(*player.LoginStartApi);
    login->new_year_effect = LoginStartApi::RNewYearEffect {.special_effect = true};
    player.LoginStartApi = login;
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Loading);
    stage.Pass(3);
    waitFor("DownloadMenu");
    stage.Pass(1);
    stage.Tap("DownloadMenu");
    press("NoButton"); // changes nothing
    waitUntilGone("NoButton");
    stage.Tap("DownloadMenu");
    confirm();
    waitFor("PortraitButton");
    stage.Pass(1);
    stage.Tap("KneelSkipToggle");
    waitFor("SingleButton"); // explains what is skipped
    stage.Tap("SingleButton");
    waitUntilGone("SingleButton");
    see("Skipped");
    // Takes back the first tap, so home is entered with the toggle as it was and the greeting is
    // not skipped.
    stage.Tap("KneelSkipToggle");
    stage.Tap("HomeButton");
    waitFor("ArrowIconGO");
    stage.Tap("NextMessageButton");
    waitToSee("LoadingEffect", 60);
    stage.Pass(6);
    see("Anniversary");
    for (int line = 0; line < 2; ++line) {
        // The arrow has to go before the loop comes round. Otherwise the second wait would be met
        // by the arrow of the line just tapped away.
        waitFor("ArrowIconGO");
        stage.Tap("NextMessageButton");
        waitUntilGone("ArrowIconGO");
    }
    waitFor("LoginBannerPopup"); // the new player's first stamp
}

TEST_F(StartJourney, GoesOnWhenALostNetworkIsBack)
{
    settle();
    skipOpening();
    // A copy of the entry, taken before it is overwritten, so that the network can be given back
    // exactly as it was.
    const HostMap::Place place = HostMap::Places().at("*");
    HostMap::Set("*", {"127.0.0.1", 1}); // nobody listens there
    stage.Tap("DownloadMenu");
    confirm();
    waitToSee("RetryButton", 60);
    see("Lost");
    HostMap::Set("*", place);
    stage.Tap("RetryButton");
    enter();
}

// Whoever goes back to the title instead of waiting hears nothing of what was left unfinished.
TEST_F(StartJourney, CanBeGivenUpWhileTheNetworkIsLost)
{
    settle();
    // The network is lost at two points. In the first round it goes before the cleared cache
    // restarts the game, so the manifest can't be fetched; in the second it goes once the title
    // has come up, so the manifest is there and the files are missing.
    for (const bool hasManifest : {false, true}) {
        skipOpening();
        clearCache();
        // Just the host of the static files is led astray; the others keep their places, and the
        // one for the rest is what this host is given again below.
        const auto lose = [] { HostMap::Set("static.morvek.test", {"127.0.0.1", 1}); }; // nobody listens there
        if (!hasManifest)
            lose();
        stage.Tap("SingleButton");
        if (hasManifest) {
            waitFor("TapToStart");
            lose();
            stage.Tap("ClickButton");
        }
        waitToSee("RetryButton", 60);
        HostMap::Set("static.morvek.test", HostMap::Places().at("*"));
        stage.Tap("ReturnButton");
        waitFor("TapToStart");
        // Starts the game once more, so that the next round finds the opening where skipOpening
        // expects it.
        stage.Tap("ClickButton");
    }
}

TEST_F(StartJourney, TheNewsCanBeLeafedThrough)
{
    settle();
    skipOpening();
    // The popup is opened from code and its task kept. At the end the inner wait yields the popup
    // and the outer one lasts until it has closed, so a close button without effect would be
    // noticed.
    const auto notice = WebViewPopupManager::ShowNoticePopup(NoticePage::News);
    waitFor("NewsBannerPanel");
    stage.Pass(1);
    see("News");
    const auto& strip = *stage.Find("Strip").GetComponent<ScrollSnap>();
    EXPECT_EQ(strip.PanelCount(), 3);
    stage.Tap("NextButton");
    stage.Pass(1);
    see("NextNews");
    // The strip starts at panel 0 of three, so one tap on the next button makes panel 1 its
    // target.
    EXPECT_EQ(strip.TargetPanel(), 1);
    stage.Tap("IndexTab");
    stage.Pass(0.1);
    EXPECT_FALSE(stage.CanSee("NewsBannerPanel"));
    stage.Tap("CloseButton");
    stage.Await(stage.Await(notice)->OnCloseAsync({}));
}

// From the first screen to the takeover, and back to where the game begins.
TEST_F(StartJourney, LeadsToTheTakeoverAndBack)
{
    agreeToDocuments();
    openTakeover();
    for (const char* part : {"ab", "c"}) {
        // The field is tapped again before the second part. What was typed first has to stay, so
        // "ab" and then "c" give "abc" and not "c".
        stage.Tap("IdInputField");
        stage.Type(part);
    }
    EXPECT_EQ(stage.Read("IdInputField"), "abc");
    stage.Tap("ImportantPointsButton");
    waitFor("LinkagePage");
    EXPECT_FALSE(stage.CanSee("LinkageButton"));
    stage.Tap("CloseButton");
    waitUntilGone("LinkagePage");
    stage.Tap("ReturnToGameButton");
    waitFor("GameStartButton");
}

class TakeoverJourney : public StartJourney, public testing::WithParamInterface<const char*> {
protected:
    TakeoverJourney()
    {
        // Done in the constructor, which runs before SetUp. A language forced from outside wins
        // over the parameter.
        if (ForcedLanguage().empty())
            SetDeviceLocale(GetParam());
    }
};

TEST_P(TakeoverJourney, CarriesACastleToASecondDevice)
{
    settle();
    enterFirstTime();
    giveName("Haru");
    ASSERT_TRUE(stage.Until([] { return PlayerData::Current().UserName == "Haru"; }));
    startAgain();
    askForCode();
    const std::string id = stage.Read("IdText");
    const std::string password = stage.Read("PasswordText");
    // Copied while the old device's data still exists; the deletion below would take them away,
    // and they are needed once more near the end.
    const LocalServer::Request::Values oldDevice {{"sp_id", PlayerData::Current().userId},
                                                  {"passwd", PlayerData::Current().passwd}};

    // Both settings are given values a new device doesn't have, so the checks after the deletion
    // can tell whether they were reset.
    PlayerData::Current().isCooperate = true;
    PlayerData::Current().SetCanPlayIdleVoice(false);
    DeleteUserDataManager::DeleteAllUserData(); // from here on it is another device
    stage.Tap("ReturnToGameButton");
    agreeToDocuments();
    EXPECT_FALSE(PlayerData::Current().isCooperate);
    EXPECT_TRUE(PlayerData::Current().CanPlayIdleVoice());

    // On which another castle was played.
    using Keys = PlayerPrefsKeyData;
    const std::string ownForge = Keys::GetSelectResourceCountPrefsKey(MorvekScene::Forge, 0);
    const char* const former[] {Keys::PARTY_VIEWPAGER_STATUS,        Keys::QUEST_TOP_PARTY_NO,
                                Keys::QUEST_TOP_EPISODE_ID,          Keys::QUEST_TOP_FIELD_ID,
                                Keys::HOME_USER_LEVEL_UP_POPUP_TEXT, ownForge.c_str()};
    for (const char* key : former)
        SaveUtill::SetInt(key, 3);
    LocalNotificationManager::Send(LocalNotificationManager::Category::REPAIR, 3600, 1);
    openTakeover();
    for (const auto& [field, text] : {std::pair("IdInputField", id), {"PasswordInputField", password}}) {
        stage.Tap(field);
        stage.Type(text);
    }
    stage.Tap("DecideButton");
    press("ConsentCheckBox");
    // The first takeover request is made to fail with a lost reply, and the completion page has to
    // come all the same.
    server.FailNext("/sp/takeover", EmbeddedServer::Fault::ReplyLost);
    stage.Tap("DecideButton");
    waitFor("CompletePage");
    for (const char* key : former)
        EXPECT_FALSE(SaveUtill::HasKey(key)) << key;
    EXPECT_TRUE(NotificationSender::GetAllNotifyIds().empty());
    // The old device asks for its code again with its former id and password, after the castle has
    // moved. The new device must still start as Haru.
    server.Game().Answer({.path = "/sp/takeovercode", .fields = oldDevice}); // whose page is opened once more
    stage.Tap("CloseButton");
    waitFor("TapToStart");
    EXPECT_EQ(PlayerData::Current().UserName, "Haru");
}

// The two languages take different ways in openTakeover and askForCode, so both are played.
INSTANTIATE_TEST_SUITE_P(In, TakeoverJourney, testing::Values("en_US", "zh_TW"),
                         [](const auto& locale) { return std::string(locale.param); });

}
}
