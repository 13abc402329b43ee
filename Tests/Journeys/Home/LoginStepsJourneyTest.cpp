/*
 * Plays what comes between the login and an open home: sheets of stamps, news, campaigns, letters,
 * stories, guides and battles. Each test begins with a save in which certain steps are due, taps
 * through them in the order in which they must come, and ends with home within reach or with the
 * scene a step leads to. Requests counted on the server show that a step was reported, and not
 * more often than it should be. The counts run on through a whole test, across new logins, so
 * later checks include what came before.
 */
#include "Engine/Device/Launcher.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Player/ConfManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/KiwameManager.h"
#include "Scripts/Scenes/Home/HomeSceneUtil.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"
#include "Scripts/Scenes/Home/Login/News/HiddenNews.h"
#include "Scripts/Scenes/Home/Login/News/HomeFalroScroll.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"
#include "Tests/Journeys/Home/HomeJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

// Adds reading to the journey through home: most steps open only after others were tapped away, so
// a test names the thing it waits for and the helpers tap until it is there.
class LoginJourney : public HomeJourney {
protected:
    // Taps through scenes, letters and the fox until that can be tapped.
    void readUntil(std::string_view inName)
    {
        // Being visible is not enough: a popup may lie over the thing, or the scene may still be
        // opening.
        const auto isThere = [&] { return isOpen() && stage.CanSee(inName) && stage.CanTap(inName); };
        tapUntil(isThere);
        // Waits a moment and then asks again, since another step could have come over the thing
        // after the tapping stopped.
        stage.Pass(0.3);
        see(inName);
        ASSERT_TRUE(isThere()) << inName;
    }
    void readAndPress(std::string_view inName)
    {
        readUntil(inName);
        stage.Tap(inName);
        // Gives a pressed popup time to go. Several sheets share one name, and without the pause
        // the next call could find the old one again.
        stage.Pass(0.2);
    }
    // The button can be tapped only when no step lies over it any more, so this also checks that
    // nothing unexpected is left.
    void expectHomeOpens() { readUntil("SallyTabButton"); }
    // Lets the login steps be worked out anew, from whatever the server holds by now.
    void logInAgain()
    {
        MorvekSceneManager::Instance()->Reboot();
        stage.Frame(2);
        startAgain();
    }
    // The place of a stamp exists whether or not it is stamped, so the image on it is asked and
    // not the object.
    bool isStamped(std::string_view inPlace) { return stage.Find(inPlace).GetComponent<Image>()->IsEnabled(); }
    int count(std::string_view inPath) { return server().CountOf(inPath); }
};

TEST_F(LoginJourney, StampsAndNewsComeOnceADayAndHiddenNewsStayAway)
{
    stage.SetFrameSeconds(0.25);
    begin("regular", {.language = "en"});
    readUntil("LoginBannerPopup/CloseButton");
    // The sheet in the middle of its course: 3 was stamped before, 4 is being pressed today, and 5
    // is still to come.
    EXPECT_TRUE(isStamped("Stamp3"));
    EXPECT_TRUE(stage.CanSee("Stamp4/PressedStamp/Ink"));
    EXPECT_FALSE(isStamped("Stamp5"));
    EXPECT_FALSE(stage.CanSee("NeverShowAgainButton"));
    // A tap on the sheet itself has to lead on to the news, without its CloseButton.
    tapMiddleOf("LoginBannerPopup/Paper"); // as everybody does
    readUntil("NewsBannerPopup/CloseButton");
    EXPECT_EQ(stage.Read("NewsBannerPopup/Text"), "Complete five daily missions for one more reward.");
    press("NewsBannerPopup/NeverShowAgainButton");
    expectHomeOpens();

    // On the same day neither stamps nor news may return; either would lie over home and keep it
    // from opening.
    logInAgain();
    expectHomeOpens();

    passTime(24h); // and the game is never closed. A survey begins, with stamps of its own
    press("SallyTabButton");
    press("SallyButton");
    press("ApplyButton");
    // The press after a day's change sends the player back to the start, so the login is gone
    // through from there.
    startAgain();
    readAndPress("LoginBannerPopup/CloseButton");
    readAndPress("LoginBannerPopup/CloseButton");
    readUntil("NewsBannerPopup/CloseButton");
    // A different text from yesterday's: the news that was dismissed for good has made way for the
    // next.
    EXPECT_EQ(stage.Read("NewsBannerPopup/Text"),
              "Six warriors, each with soldiers, have a far easier time in battle.");
    press("NewsBannerPopup/CloseButton");
    expectHomeOpens();
}

TEST_F(LoginJourney, AfterALongAbsenceComeTheGreetingAndEverySheet)
{
    // Stored before the game begins, as an earlier run would have left it, with an entry that is
    // no number among the ids.
    SaveUtill::SetString(PlayerPrefsKeyData::HOME_DONT_DISPLAY_NEWS_IDS, "0,x,1,2,3,77");
    begin("returner", {.language = "ja"});
    // All six sheets bear the same name, so the loop counts them. A seventh would keep the next
    // button from being reached.
    for (int sheet = 0; sheet < 6; ++sheet)
        readAndPress("LoginBannerPopup/CloseButton");
    readAndPress("SingleButton");
    expectHomeOpens();
    // The flags that called up the greeting and the popup have to be used up, or both would come
    // again at the next visit.
    EXPECT_FALSE(PlayerData::Current().IsWelcomeBack);
    EXPECT_FALSE(HomeSceneUtil::HasUserLevelUpPopup());
    // Of the six entries in the stored list only 1 is kept; the rest, the one that is no number
    // included, are cleared out along the way.
    EXPECT_EQ(SaveUtill::GetString(PlayerPrefsKeyData::HOME_DONT_DISPLAY_NEWS_IDS, ""), "1");
}

TEST_F(LoginJourney, EachAnniversaryIsGreetedBeforeTheStamp)
{
    for (const char* age : {"365d", "730d"}) {
        begin("celebrant", {.changes = Format("level 4 since={}", age), .language = "zhtw"});
        // The scene has to be playing before any sheet is closed, which proves the order of the
        // two.
        ASSERT_TRUE(stage.Until(AdvManager::IsPlaying)) << age;
        stage.Pass(3);
        see(Format("Anniversary{}", age));
        readAndPress("LoginBannerPopup/CloseButton");
        // Home has to be reached before the next round begins another game in the same test.
        ASSERT_TRUE(stage.Until(isHome));
    }
}

TEST_F(LoginJourney, CampaignsLeadToTheirPagesAndCanBeDismissed)
{
    begin("applicant", {.language = "en"});
    EXPECT_TRUE(MorvekSceneManager::Instance()->IsBlackScreen());
    stage.Pass(0.3);
    see("Present");
    stage.Tap("SingleButton");
    readAndPress("Type1Button");
    EXPECT_TRUE(isStamped("Stamp5"));
    readAndPress("YesButton");
    readUntil("NeverShowAgainButton");
    // Stops the test if no page was opened, as the next line reads the last entry of the list.
    ASSERT_EQ(Launcher::Opened().size(), 1);
    EXPECT_TRUE(Launcher::Opened().back().contains("/reserve/certify_token?token="));
    // This campaign is dismissed for good, while the next one is merely closed.
    press("NeverShowAgainButton");
    readAndPress("LinkButton");
    readAndPress("YesButton");
    readAndPress("EventSerialCodeBannerPopup/CloseButton");
    EXPECT_EQ(Launcher::Opened().size(), 2);
    expectHomeOpens();

    // With the day of the last showing set back, the campaign that was only closed has to come up
    // again.
    onServer([](LocalServer::Player& player) { player.Overwrite("Campaigns", R"({"shown_day": 0})"); });
    goTo(MorvekScene::Home);
    readUntil("LinkButton");
}

TEST_F(LoginJourney, ASwordLeavesWritesAndReturns)
{
    begin("traveller", {.changes = R"(set Visits {"tips": 3})", .language = "en"});
    // Agrees to the sword's leaving; the single request counted below is the answer.
    readAndPress("YesButton");
    expectHomeOpens();
    EXPECT_EQ(count("/guide/record"), 1); // the fox has explained the journey
    EXPECT_EQ(count("/home/leave"), 1);

    // The letter is looked for a day later, and the return three days after that: 25 and 72 hours
    // make 97 since he left. Each time a new login is needed for the step to come up.
    passTime(25h);
    logInAgain();
    readAndPress("LoginBannerPopup/CloseButton");
    readAndPress("LoginBannerPopup/CloseButton");
    readUntil("NextMessageButton");
    expectHomeOpens();
    EXPECT_EQ(count("/home/readletter"), 1);

    passTime(72h);
    logInAgain();
    readAndPress("LoginBannerPopup/CloseButton");
    readAndPress("LoginBannerPopup/CloseButton");
    expectHomeOpens();
    EXPECT_EQ(count("/home/back"), 1);
    // The return has been told, so it must not wait for the next login.
    EXPECT_FALSE(KiwameManager::HasBack());
}

TEST_F(LoginJourney, EveryKindOfStoryIsToldOnce)
{
    begin("listener", {.language = "en"});
    readAndPress("SingleButton"); // the recollection is in the album
    readAndPress("SingleButton"); // the reserved sword
    readUntil("NextButton");
    press("NextButton");
    // A category is opened and left again before another is chosen, so the way back through the
    // choice is walked too.
    readAndPress("Category5");
    readAndPress("ReturnButton");
    press("NextButton");
    press("Category4");
    // A category alone is no choice: the button stays locked until a form is picked.
    EXPECT_FALSE(canPress("WhichYesButton"));
    press("NormalToggle");
    // Picked after the other form, and the later choice counts: the name below is that of the
    // awakened one.
    press("KiwameToggle");
    readAndPress("WhichYesButton");
    EXPECT_EQ(stage.Read("SelectSwordNameText"), "Asanagi Awakened");
    readAndPress("ConfirmationYesButton");
    expectHomeOpens();
    EXPECT_EQ(count("/story/update"), 8);
    EXPECT_FALSE(HomeSceneUtil::HasStory());
    EXPECT_FALSE(ConfManager::isHomePlayScene());
}

TEST_F(LoginJourney, ADigestWhoseReportIsRefusedComesAgain)
{
    // Two digests are due, and one of their two reports is going to be refused.
    begin("newcomer", {.changes = R"(set HomeStory {"due": [20102, 20103]})", .language = "en"});
    readUntil("FoxTapArea");
    readFox();
    waitToSee("StoryDigest1");
    server().FailNext("/story/update");
    readUntil("FoxTapArea");
    readFox();
    // A refused request is counted as well, so 2 means that both reports were sent, though only
    // one was accepted.
    ASSERT_TRUE(stage.Until([this] { return count("/story/update") == 2; }));
    stage.Pass(2);
    see("Refused");
    stage.TakeReports();

    logInAgain();
    readUntil("FoxTapArea");
    EXPECT_TRUE(stage.CanSee("StoryDigest1"));
    expectHomeOpens();
    // One more than before: only the digest whose report was refused was still due, and this time
    // it is told and reported.
    EXPECT_EQ(count("/story/update"), 3);
}

TEST_F(LoginJourney, AStepThatLacksItsPictureIsReportedAndTheOthersGoOn)
{
    begin("newcomer");
    onServer([](LocalServer::Player& player) {
        player.Overwrite("HomeStory", R"({"due": [20102, 20101], "gate_picture": "Nowhere"})");
    });
    // Loaded directly, so that home is built anew from the changed story while the test itself
    // watches for the report.
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
    std::vector<std::string> reports;
    // Taking the reports also removes them, so the condition keeps what it took; a second call
    // would no longer find it.
    ASSERT_TRUE(stage.Until([&] { return !(reports = stage.TakeReports()).empty(); }));
    EXPECT_TRUE(reports[0].contains("Nowhere")) << reports[0];
    readUntil("FoxTapArea");
    expectHomeOpens();
    // Of the two stories due only one is reported: the step without its picture was not told, and
    // does not count as told.
    EXPECT_EQ(count("/story/update"), 1);
}

TEST_F(LoginJourney, TheFoxTellsOfARaidOnce)
{
    begin("watchman", {.language = "zhtw"});
    readUntil("FoxTapArea");
    readFox();
    // The guide does not end at home: the fox himself leads on to the raid.
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopRaid); }));
    EXPECT_EQ(count("/guide/update"), 1);
}

TEST_F(LoginJourney, AGuideAndThenAWaitingStoryLeadToTheParallelPast)
{
    const auto isAtQuestTop = [] { return isAt(MorvekScene::QuestTop) && isOpen(); };
    begin("wanderer", {.language = "en"});
    readUntil("FoxTapArea");
    readFox();
    ASSERT_TRUE(stage.Until(isAtQuestTop));

    // With the opening scene already seen and these maps cleared, a story waits there in place of
    // the guide.
    onServer([](LocalServer::Player& player) {
        RecordScene(player, LocalServer::PARALLEL_PAST_OPENING_SCENE);
        player.Get<LocalServer::Eras>().cleared_parallel_maps = {101, 102, 103, 104};
    });
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
    // The player already stands at the target, so the check below would pass at once. The second
    // request to home proves that he has been there and was led away again.
    ASSERT_TRUE(stage.Until([this] { return count("/home/index") == 2; }));
    ASSERT_TRUE(stage.Until(isAtQuestTop));
    EXPECT_TRUE(stage.Until(AdvManager::IsPlaying));
    see("Story");
}

TEST_F(LoginJourney, AnEventOpensAndItsSwordsJoin)
{
    begin("victor", {.language = "zhtw"});
    readAndPress("SingleButton");
    readAndPress("SingleButton");
    expectHomeOpens();
    // Each of these tells of one kind of step, so a step told twice, or left out, shows in its own
    // count.
    EXPECT_EQ(count("/mission/reward"), 1);
    EXPECT_EQ(count("/guide/update"), 2);
    EXPECT_EQ(count("/scene/view"), 1);

    onServer([](LocalServer::Player& player) {
        player.Overwrite("EventReward", R"({"sword_id": 17, "special_scene": 11407})");
    });
    goTo(MorvekScene::Home);
    readAndPress("SingleButton");
    expectHomeOpens();
    // One for each of the two rewards in this test. The guides below stay at 2, as the second
    // reward brings none.
    EXPECT_EQ(count("/home/update_event_effect_flag"), 2);
    EXPECT_EQ(count("/guide/update"), 2);
    EXPECT_FALSE(stage.CanSee("BgForHomeKofuSpecialClearEvent"));
    // Asked on the server, since the scene has to be remembered beyond this visit.
    EXPECT_TRUE(ask([](LocalServer::Player& player) { return HasSeenScene(player, 11407); }));
}

TEST_F(LoginJourney, WarriorsWhoFindAFullHallWaitInTheGiftBox)
{
    // Room for a single sword, so whoever joins finds the hall full.
    begin("victor",
          {.changes = R"(set Profile {"max_sword": 1}
set EventReward {"event_id": 146}
set HomeStory {"reserved_sword_id": 89})",
           .language = "en"});
    // Read without pressing, as the body has to be seen while it is open; this dialog is then the
    // first of the six below.
    readUntil("SingleButton");
    EXPECT_TRUE(stage.Read("CommonPopup/Body").contains("Survey of Bellfall Fort"));
    for (int dialog = 0; dialog < 6; ++dialog)
        readAndPress("SingleButton"); // one tells that he has come, one where he waits
    expectHomeOpens();
    // With the last dialog gone, no scene may still be playing behind the open home.
    EXPECT_FALSE(AdvManager::IsPlaying());
}

TEST_F(LoginJourney, AForcedBattleIsDeclinedAndThenFought)
{
    begin("besieged", {.language = "ja"});
    readAndPress("NoButton");
    expectHomeOpens();
    // Declining does not settle the matter: the same question has to come again at the next visit.
    goTo(MorvekScene::Home);
    readAndPress("YesButton");
    expectHomeOpens();
    // Only the battle that was fought is reported; the refusal before it sent nothing.
    EXPECT_EQ(count("/story/update"), 1);
    EXPECT_FALSE(PlayerData::Current().IsForceBattle());
}

TEST_F(LoginJourney, AForcedBattleIsRefusedToAPartyThatIsNotAtHome)
{
    // One of the first party's swords is under repair, which is enough to keep the party from
    // going.
    begin("besieged", {.changes = "sword 5 party=1 hp=50 repair=1h", .language = "en"});
    readAndPress("YesButton");
    readAndPress("ExitButton");
    expectHomeOpens();
    // Nothing is reported, though the player agreed: a battle that was not fought stays due.
    EXPECT_EQ(count("/story/update"), 0);
}

TEST_F(LoginJourney, AnInterruptedSortieIsDiscardedOrResumed)
{
    begin("veteran", {.language = "en"});
    // Opens a sortie on the server alone and then logs in again, as though the game had been
    // closed on the way. It is used twice, because each answer needs a sortie of its own.
    const auto interrupt = [this] {
        onServer([](LocalServer::Player& player) {
            OpenSortie(player,
                       {.kind = LocalServer::SortieKind::ParallelPast, .episode_id = 1, .field_id = 1, .party_no = 1});
        });
        logInAgain();
    };
    interrupt();
    readAndPress("NoButton");
    expectHomeOpens();
    // Discarding has to clear the client's mark too, or the question would return.
    EXPECT_FALSE(PlayerData::Current().CanWeReturnToParallelPast);
    interrupt();
    readAndPress("YesButton");
    // Comes last because resuming leads away from home.
    EXPECT_TRUE(stage.Until([this] { return count("/sally/parallelpastresume") == 1; }));
}

TEST_F(LoginJourney, TheNoticeViewerTurnsItsPages)
{
    begin("newcomer");
    const auto assets = AssetBundleManager::Instance();
    // The viewer is put up by itself, without a login that calls for it, so the pages and the
    // callback are the test's own.
    const LoginOverlay viewer(
        *stage.Await(assets->LoadAsset<GameObject>(LoginStepUtil::TemplatePath("Banner/NoticeViewer"), {})));
    std::vector<Ref<Sprite>> pages;
    for (const std::string name : {"Gate", "Market"})
        pages.push_back(stage.Await(assets->LoadAsset<Sprite>(
            AssetPathUtil::GetAssetbundleAdvPath("Bg/TextureSprite/" + name, AssetPathUtil::TypeEnum::png), {})));
    int closings = 0;
    viewer.Get<HomeFalroScroll>()->InitializeScroll(pages, [&] { ++closings; }, {});
    // On the first page there is nothing to go back to; on the last, further down, nothing to go
    // on to.
    EXPECT_FALSE(stage.CanSee("NoticeViewer/PrevButton"));
    press("NoticeViewer/NextButton");
    readAndPress("NoticeViewer/CloseButton");
    // Nodes are numbered from 1 and pages from 0, so Node2 has to show the second picture,
    // pages[1].
    EXPECT_EQ(stage.Find("Node2").GetComponent<Image>()->GetSprite(), pages[1].Get());
    EXPECT_FALSE(stage.CanSee("NoticeViewer/NextButton"));
    // One press, one call: the owner must not be told twice that the viewer was closed.
    EXPECT_EQ(closings, 1);
}

}
}
