/*
 * Plays the raid's front as the watchman: the way there, the choice of line, squad and party, the
 * question before the sortie, the purchases, the log, and what follows when the front changes or
 * the event ends. Tests steer it from the server's side, through its clock and its player, and
 * prove what the game asked for by counting requests to a path. A second /sally/raid_main means
 * that the front was loaded anew. Where the changes don't set has_seen_all, the fox and the help
 * pages come first and readGuides has to get past them.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Image.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Events/DefensiveBattle/DefensiveBattleData.h"
#include "Scripts/Events/Raid/QuestTopRaid/Log/RaidLogScrollView.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Tests/Journeys/PlayerJourney.h"

using namespace Morvek;

namespace Morvek {

class RaidJourney : public PlayerJourney {
protected:
    int count(std::string_view inPath) { return server().CountOf(std::string(inPath)); }
    // The fox speaks twice with the help pages between, and these must be closed before his second
    // speech can be read. An ASSERT leaves just this helper when it fails, so the calling test
    // still goes on to its next step.
    void readGuides()
    {
        readFox(); // the help pages open next
        press("CloseButton");
        readFox();
        ASSERT_TRUE(stage.Until(isOpen));
    }
    // Stops after QuestStartButton because the tests differ from there: one meets a shortage,
    // another the question with StartQuestButton. The pauses give the squads and then the party
    // time to come up before the next press.
    void sendAgainstFirstSquad()
    {
        press("Line1/Ground");
        stage.Pass(1.5);
        press("Squad1/Ground");
        stage.Pass(0.5);
        press("QuestStartButton");
    }
};

TEST_F(RaidJourney, TheFoxLeadsThereOnceAndLaterTheQuestTopDoes)
{
    // The scene is current before it can be used, so isOpen has to hold as well.
    const auto isAtFront = [] { return isAt(MorvekScene::QuestTopRaid) && isOpen(); };
    // The time is fixed so that the eleven minutes added below carry the clock from 12:20 to
    // 12:31, past the half hour.
    begin("watchman", {.now = "2026-12-10 12:20:00", .language = "ja"});
    readFox();
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopRaid); }));
    waitFor("FoxTapArea");
    passTime(std::chrono::minutes(11)); // the front changes while he speaks, which is told afterwards
    stage.Pass(1);
    // The notice of the change has to hold back while the fox speaks; it is pressed after
    // readGuides has finished with him.
    EXPECT_FALSE(stage.CanSee("SingleButton"));
    readGuides();
    press("SingleButton");
    // The front may still look open just after the press, with its old state. Waiting for the
    // second request as well makes sure that the new one is meant.
    ASSERT_TRUE(stage.Until([&] { return count("/sally/raid_main") == 2 && isAtFront(); }));
    press("ReturnButton");
    press("SallyTabButton");
    press("SallyButton");
    press("EventTab");
    press("PartySelectButton");
    EXPECT_TRUE(stage.Until(isAtFront));
    stage.Pass(2);
    see("Front");
    EXPECT_FALSE(stage.CanSee("MessageFox"));
}

TEST_F(RaidJourney, TheFirstPartySetsOutAgainstASquadWithHelp)
{
    stage.SetFrameSeconds(0.25);
    begin("watchman", {.at = MorvekScene::QuestTopRaid, .language = "en"});
    readGuides();
    see("Lines");
    press("Line1/Ground");
    waitFor("Squad1");
    stage.Pass(1);
    see("Squads");
    press("Squad1/Ground");
    stage.Pass(0.5);
    // The back key undoes one step a round. The first round finds the party on show and returns to
    // the squads; the second finds no start button and returns to the lines, which is why Squad1
    // is gone afterwards and Line2 is back.
    for (const bool isPartyShown : {true, false}) {
        EXPECT_EQ(stage.CanTap("QuestStartButton"), isPartyShown);
        pressBackKey();
        stage.Pass(1);
    }
    EXPECT_FALSE(stage.CanSee("Squad1"));
    EXPECT_TRUE(stage.CanSee("Line2"));

    press("Line2/Ground");
    stage.Pass(1.5);
    press("Squad2/Ground");
    stage.Pass(0.5);
    see("Party");
    press("ArrowRight");
    stage.Pass(0.5);
    see("SecondParty");
    // The button has to follow the party on show: refused for the second one, allowed again as
    // soon as the first is chosen.
    EXPECT_FALSE(canPress("QuestStartButton"));
    press("Party1/Button");
    EXPECT_TRUE(canPress("QuestStartButton"));
    press("QuestStartButton");
    readFox(); // about the parties that can help
    see("Question");
    EXPECT_EQ(count("/party/getsupportpartyinfo"), 1);
    press("UseToggle");
    press("StartQuestButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    EXPECT_EQ(count("/sally/raid_sally"), 1);
}

TEST_F(RaidJourney, WhoeverHasRunOutBuysPassesAndABeacon)
{
    begin("watchman",
          {.changes = "set Guides {\"has_seen_all\": true}\nitem 48 count=0\nitem 49 count=0", .language = "en"});
    // The passes are paid before goTo opens the front, so that the front already loads with them
    // spent. Both items are set to 0 for the same reason: the purchases below have to be needed.
    onServer([](LocalServer::Player& player) {
        for (int pass = 0; pass < 6; ++pass)
            LocalServer::PayPass(player);
    });
    goTo(MorvekScene::QuestTopRaid);
    sendAgainstFirstSquad();
    press("ShortageButton");
    press("Offer1/SelectButton");
    press("ConfirmYesButton");
    press("CommonButton");

    // The first press of this button led to the shortage. With passes bought, the same press now
    // gets as far as the question about help, where the beacon is missing too.
    press("QuestStartButton");
    press("PurchaseButton"); // beside the beacon
    press("BuyButton");
    press("PurchaseKoshuGoldConfirmPopup/PurchaseButton");
    waitUntilGone("PurchaseConfirmPopupRaid"); // below the result
    press("PurchaseResultPopup/ReturnButton");
    waitUntilGone("PurchaseResultPopup");
    press("UseToggle");
    EXPECT_TRUE(canPress("StartQuestButton"));
}

TEST_F(RaidJourney, WhoeverSetsOutTooLateIsToldThatTheFrontHasChanged)
{
    begin("watchman",
          {.at = MorvekScene::QuestTopRaid,
           .changes = "set Guides {\"has_seen_all\": true}",
           .now = "2026-12-10 12:20:00",
           .language = "en"});
    sendAgainstFirstSquad();
    waitFor("StartQuestButton");
    passTime(std::chrono::minutes(11));
    press("StartQuestButton");
    waitFor("SingleButton");
    // The late request does reach the server and is counted once; its answer brings the notice
    // instead of the map.
    EXPECT_EQ(count("/sally/raid_sally"), 1);
    press("SingleButton");
    ASSERT_TRUE(stage.Until([this] { return count("/sally/raid_main") == 2 && isOpen(); }));
    // A line has to answer again after the reload, so the front is usable and not merely visible.
    press("Line1/Ground");
    waitFor("Squad1");
}

TEST_F(RaidJourney, ASortieIsGrantedWithItsHelp)
{
    constexpr int BEACON = 48;
    begin("watchman", {.at = MorvekScene::QuestTopRaid, .changes = "set Guides {\"has_seen_all\": true}"});
    EXPECT_FALSE(store().ArtifactList().empty()) << "the parties' totals count them";
    // Asks the repository directly, without any buttons. The progress_code in this answer has to
    // go with the sortie: the last line of the test sends another text in its place and gets
    // is_modified back.
    const SallyRaidApi top = stage.Await(SallyApiRepository::RaidMain({}));
    RaidData event;
    // The sortie's answer is handed to the event's data, which must then know that the support
    // item was used and that the experience item, which was not sent, was not.
    event.SetEventStartParameter(
        stage.Await(SallyApiRepository::RaidSally(2, 2, FIRST_PARTY, top.progress_code, {BEACON}, {})));
    EXPECT_TRUE(event.IsUsedSupportItem());
    EXPECT_FALSE(event.IsUsedExpUpItem());
    EXPECT_GT(event.ImageId, 0);
    // The front is asked again because top keeps what was left before the sortie; the two together
    // show that a pass was paid.
    EXPECT_LT(stage.Await(SallyApiRepository::RaidMain({})).cost->rest, top.cost->rest);
    EXPECT_TRUE(stage.Await(SallyApiRepository::RaidSally(2, 2, FIRST_PARTY, "an old one", {}, {})).is_modified);
}

TEST_F(RaidJourney, TheTabTellsHowTheLinesStandAndLeadsThere)
{
    begin("watchman",
          {.at = MorvekScene::QuestTop, .changes = "set Guides {\"has_seen_all\": true}", .language = "zhtw"});
    // The ground can be found before it shows, so its alpha decides. Exactly 1 is asked for, which
    // a fade that is still running does not satisfy.
    const auto hasGround = [this] { return stage.Find("EventGround").GetComponent<Image>()->Alpha() == 1; };
    EXPECT_FALSE(hasGround());
    press("EventTab");
    waitFor("PartySelectButton");
    EXPECT_TRUE(stage.Until(hasGround));
    see("Tab");
    press("PartySelectButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopRaid) && isOpen(); }));
    see("Front");
}

TEST_F(RaidJourney, TheEarlierQuestTopShowsItToo)
{
    begin("watchman",
          {.at = MorvekScene::EventTop, .changes = "set Guides {\"has_seen_all\": true}", .language = "en"});
    stage.Pass(1);
    see("EarlierTop");
    press("EventQuestTopRaidContent/PartySelectButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopRaid) && isOpen(); }));
}

TEST_F(RaidJourney, TheInterfaceGivesWayToTheBattlefront)
{
    begin("watchman",
          {.at = MorvekScene::QuestTopRaid,
           .changes = "set Guides {\"has_seen_all\": true}",
           .now = "2026-12-10 17:00:00"});
    // At the lines, BackButton takes the interface away and a second press brings it back. Once a
    // line is chosen, the same button leads back to the lines instead.
    press("BackButton");
    stage.Pass(1);
    EXPECT_FALSE(stage.CanSee("Line1"));
    see("Evening");
    press("BackButton");
    stage.Pass(1);
    EXPECT_TRUE(stage.CanSee("Line1"));

    press("Line1/Ground");
    EXPECT_TRUE(stage.Until([this] { return stage.CanSee("BackArrow"); })) << "it leads back to the lines now";
    press("BackButton");
    // Both halves count: the lines must be back and the arrow must have gone, or the button would
    // still stand for the way back from a line.
    EXPECT_TRUE(stage.Until([this] { return stage.CanSee("Line2") && !stage.CanSee("BackArrow"); }));
}

TEST_F(RaidJourney, WhoeverWatchesForLongIsLeftWithNoMoreObjects)
{
    begin("watchman", {.at = MorvekScene::QuestTopRaid, .changes = "set Guides {\"has_seen_all\": true}"});
    // Counts the transforms below each root as a measure of the objects there. Inside this test
    // the name hides the class's count, which tallies requests.
    const auto count = [] {
        size_t objects = 0;
        for (const GameObject* const root : Scenes::Roots())
            objects += root->GetComponentsInChildren<Transform>().size();
        return objects;
    };
    // The first 90 seconds let the scene reach its usual size. In the next 600 it may grow by 19
    // objects at most, so a single one left behind every 30 seconds would make 20 and fail.
    stage.Pass(90);
    const size_t early = count();
    stage.Pass(600);
    EXPECT_LT(count(), early + 20);

    GarbageManager::Instance()->UnloadAssetBeforeNewScene(); // which is slow to come
    stage.Pass(10);
    EXPECT_EQ(stage.TakeReports(), std::vector<std::string>());
}

TEST_F(RaidJourney, TheLogFollowsItsEndAndLeavesWhoeverReadsFurtherUp)
{
    begin("watchman", {.at = MorvekScene::QuestTopRaid, .changes = "set Guides {\"has_seen_all\": true}"});
    const Ref<ScrollView> log = stage.Find("Castles").GetComponentInChildren<ScrollView>();
    const Ref<RaidLogScrollView> news = stage.Find("Castles").GetComponentInChildren<RaidLogScrollView>();
    // World coordinates are compared because the content itself may move to keep the view still: a
    // line's place within the content says nothing about where the reader sees it.
    const auto placeOf = [](const GameObject& line) { return line.GetRectTransform().WorldCorners()[0].y; };
    const Ref<GameObject> lineView = stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::EventView("ScrollBar/RaidLogScrollItem"), {}));
    // Adds the lines one at a time with a pause after each, so that the log can lay itself out and
    // scroll between them. With room for 30, the first call's 35 lines push out five.
    const auto tell = [&](int count) {
        constexpr int MOST_LINES = 30;
        for (; count > 0; --count) {
            news->AddLogItem({}, "The riders of Starlight Castle gallop through.", *lineView, MOST_LINES);
            stage.Pass(0.1);
        }
    };
    tell(35); // the oldest lines have gone
    // A normalized height of 0 is the lower end, so the log has kept up with its newest line.
    EXPECT_NEAR(log->NormalizedPosition().y, 0, 0.001f);

    stage.Drag("Castles", {0, -200}); // not as far as the oldest lines
    stage.Pass(4);                    // it glides on
    // Child 20 is far enough from the oldest lines to outlive the five that the next call pushes
    // out. One of the first five would be gone before it could be measured.
    const Ref<GameObject> line = log->Content().GetGameObject().Children().at(20);
    const float place = placeOf(*line);
    tell(5);
    EXPECT_NEAR(placeOf(*line), place, 0.01f);
}

TEST_F(RaidJourney, AChangedFrontIsLoadedAnewAndOneThatIsOverLeadsHome)
{
    begin("watchman",
          {.at = MorvekScene::QuestTopRaid, .changes = "set Guides {\"has_seen_all\": true}", .language = "ja"});
    // The front asks for news by itself. The tally is taken first, since requests may have been
    // made already, and 20 seconds have to add at least three.
    const int polls = count("/sally/raid_current_info");
    stage.Pass(20);
    EXPECT_GE(count("/sally/raid_current_info"), polls + 3);
    see("Log");
    passTime(std::chrono::minutes(31));
    waitToSee("SingleButton");
    see("Changed");
    press("SingleButton");
    ASSERT_TRUE(stage.Until([this] { return count("/sally/raid_main") == 2 && isOpen(); }));

    // The end is set one second before the server's present, so the event is over at once, but the
    // game learns of it with its next request. The six seconds are there for that.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::RunningEvent>().ends_at = player.Now() - 1; });
    passTime(std::chrono::seconds(6));
    press("SingleButton");
    readFox();
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::Home); })) << "the raid is over";
    restart(); // at the front again
    EXPECT_TRUE(stage.Until([] { return isAt(MorvekScene::Home); }));
}

}
