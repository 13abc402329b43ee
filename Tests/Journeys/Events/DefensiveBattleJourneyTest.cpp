/*
 * Plays the raid from its front and the mock siege from the earlier quest top, tapping named
 * buttons as a player would. The tests start a prepared player and let the stage run, and several
 * then change the state of the local server between taps. The helpers share the way into the raid,
 * the look at the merits, and two restarts around a battle. An encounter can be altered only once
 * the party has set out, because the sortie holds none before. Several journeys end by comparing
 * what the game holds with what the server holds.
 */
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Player/Items/FurnitureData.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Tallies.h"
#include "Server/Rules/Visits.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

// Holds the steps that several journeys share. Their assertions leave only the helper in which
// they fail, so a test carries on after a failed joinRaid unless it checks for itself.
class DefensiveBattleJourney : public EventJourney {
protected:
    // From the front, against a squad of its outer line.
    void joinRaid(bool inWithHelp = false)
    {
        press("Line1/Ground");
        stage.Pass(1.5);
        press("Squad1/Ground");
        stage.Pass(0.5);
        press("QuestStartButton");
        // Tapped towards instead of pressed at once, so that whatever still lies over the button
        // is cleared first.
        tapUntil([this] { return stage.CanTap("StartQuestButton"); });
        if (inWithHelp)
            press("UseToggle");
        // Help has to be chosen before this press, which sends the party off to the battlefield.
        press("StartQuestButton");
        ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    }

    // Until the count of the experience, which a tap would end.
    void seeMerits()
    {
        // Waits without tapping, since a tap here would skip the counting that is to be pictured.
        waitFor("Headings", 300);
        stage.Pass(1);
        see("Counting");
        tapUntilSeen("TapWaitButton");
        see("Merits");
        press("TapWaitButton");
        waitFor("Experience");
        stage.Pass(1);
        see("Experience");
    }

    // One before the battle, which then begins, and one after it: the merits are still paid.
    void outlastsRestarts()
    {
        // The first restart must come before the game has asked for the battle. A call counted
        // here already would make the wait for exactly one call below meaningless.
        EXPECT_EQ(server().CountOf("/battle/battle"), 0);
        restart();
        waitFor("SingleButton");
        see("Offer");
        press("SingleButton");
        // The battle is begun by this press and not by the restart. Waiting for the call makes
        // sure that the server has taken it before the second restart.
        ASSERT_TRUE(stage.Until([this] { return server().CountOf("/battle/battle") == 1; }));
        stage.Pass(5);
        see("Battle");

        // By now the server has settled the battle, but the player has not yet seen it through.
        // The merits must come from what the server kept, so the count of battle calls is still
        // one at the end.
        restart();
        press("SingleButton");
        seeMerits();
        tapUntil([] { return isHome(); });
        EXPECT_EQ(server().CountOf("/battle/battle"), 1);
        expectSameAsServer();
    }
};

TEST_F(DefensiveBattleJourney, TheRaidIsHeldWithHelpAndLeadsBackToTheFront)
{
    // Four steps make a second of stage time, which keeps the long wait for help cheap.
    stage.SetFrameSeconds(0.25);
    begin("watchman",
          {.at = MorvekScene::QuestTopRaid, .changes = "set Guides {\"has_seen_all\": true}", .language = "en"});
    joinRaid(true);
    hurryBattles();
    waitFor("SupportContent", 100);
    see("Help");
    seeMerits();
    // Reaching the scene is not enough. It must be open as well, or the comparison with the server
    // could run while something is still in the way.
    tapUntil([] { return isAt(MorvekScene::QuestTopRaid) && isOpen(); });
    expectSameAsServer();
}

TEST_F(DefensiveBattleJourney, ABeatenPartyIsPaidToo_AndItsFirstWoundsAreSeenTo)
{
    // The guides are not marked as seen here, unlike in the other raids, so help pages open and
    // must be closed before a line can be chosen.
    begin("watchman", {.at = MorvekScene::QuestTopRaid, .language = "en"});
    tapUntilSeen("CloseButton");
    press("CloseButton"); // of the help pages
    tapUntil([this] { return stage.CanTap("Line1/Ground"); });
    joinRaid();
    // Runs after joinRaid because the encounter exists only then. A high difficulty together with
    // a party without soldiers brings about the defeat that the test needs.
    onServer([](LocalServer::Player& player) {
        player.Get<LocalServer::Sortie>().encounter->difficulty = 44;
        for (const LocalServer::Sword* const member : LocalServer::MembersOf(player, 1)) {
            for (const int unit : member->soldiers) {
                // A 0 marks a place without a unit. It is skipped, so that the server is asked
                // only for equipment that is there.
                if (unit != 0)
                    LocalServer::GetEquipment(player, unit).soldiers_left = 0;
            }
        }
    });
    hurryBattles();
    tapUntilSeen("Headings");
    readFox();
    press("TapWaitButton");
    tapUntil([] { return isAt(MorvekScene::QuestTopRaid) && isOpen(); });
    expectSameAsServer();
    // The merits were shown, yet a lost raid must not count as a victory on the server.
    EXPECT_EQ(ask([](LocalServer::Player& player) { return TallyOf(player, LocalServer::Tally::RaidVictories); }), 0);
}

TEST_F(DefensiveBattleJourney, ARestartBeforeARaidsBattleAndAfterItLosesNothing)
{
    begin("watchman", {.changes = "set Guides {\"has_seen_all\": true}", .language = "ja"});
    goTo(MorvekScene::QuestTopRaid);
    joinRaid();
    outlastsRestarts();
}

TEST_F(DefensiveBattleJourney, AWonRaidIsFollowedHomeByItsStory)
{
    // Decides on the server whether a visit home is quiet. It must be false before going home for
    // the story to start there.
    const auto setQuiet = [this](bool isQuiet) {
        onServer([=](LocalServer::Player& player) { player.Get<LocalServer::Visits>().is_quiet = isQuiet; });
    };
    const auto isCalled = [this] { return isOpen() && stage.CanTap("YesButton"); };
    const auto isAtRest = [this] { return isHome() && stage.CanTap("SallyTabButton"); };
    // Reads the room that the game itself shows now, so it tells whether the story has locked or
    // opened it on the player's side.
    const auto isSealed = [] { return PlayerData::Current().furniture_id == FurnitureData::LOCKED_ROOM_ID; };
    begin("newcomer",
          {.changes = "set RunningEvent {\"event_id\": 116, \"ends_at\": 4102444800}\n"
                      "set Guides {\"has_seen_all\": true}\nchange 85 level=30",
           .language = "en"});
    goTo(MorvekScene::QuestTopRaid);
    joinRaid();
    // The lowest difficulty used here, set after setting out, so that the raid is won and the
    // story has its first victory to follow.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().encounter->difficulty = 1; });
    hurryBattles();
    seeMerits();
    tapUntil([] { return isAt(MorvekScene::QuestTopRaid) && isOpen(); });

    setQuiet(false);
    goTo(MorvekScene::Home);
    tapUntilSeen("FoxBG");
    tapUntil(isCalled);
    setQuiet(true); // without the stamps of the day
    // Restarts between the call and its answer. The call must be offered again, or the chapter
    // would be lost to a player who closes the game at this point.
    restart();
    waitFor("YesButton");
    see("Called");
    press("YesButton");
    tapUntilSeen("RaidMap");
    stage.Pass(1);
    see("Map");
    tapUntilSeen("HakujinsenCanvas");
    tapUntil(isAtRest);
    see("Sealed");
    EXPECT_TRUE(isSealed());

    // Stands in for another won raid by raising the tally on the server, without a fight. The
    // visit is made loud again because it was made quiet before the restart above.
    const auto winAgain = [&] {
        onServer([](LocalServer::Player& player) { AddTally(player, LocalServer::Tally::RaidVictories); });
        setQuiet(false);
        goTo(MorvekScene::Home);
    };
    winAgain();
    tapUntilSeen("StoryDigest1");
    tapUntilSeen("WarningContent");
    press("NextButton");
    stage.Pass(0.5);
    see("Companions");
    press("Category5");
    press("KiwameToggle");
    press("WhichYesButton");
    press("ConfirmationYesButton");
    tapUntil(isCalled);
    see("Rescue");
    press("YesButton");
    tapUntilSeen("HakujinsenCanvas");
    tapUntil(isAtRest);
    // The second chapter must leave the room locked. Only the third opens it, which is checked
    // further down.
    EXPECT_TRUE(isSealed());

    winAgain();
    tapUntilSeen("StoryDigest2");
    stage.Pass(2.5);
    see("Digest");
    tapUntil(isCalled);
    see("LastCall");
    press("YesButton");
    tapUntilSeen("RaidTransformation");
    tapUntil([this] { return isOpen() && stage.CanTap("SingleButton"); });
    see("Promised");
    press("SingleButton");
    tapUntil(isAtRest);
    EXPECT_FALSE(isSealed());
    // Asks the server and not the game, so the new companion must have been stored and not merely
    // shown.
    EXPECT_TRUE(ask([](LocalServer::Player& player) {
        return std::ranges::any_of(player.Get<LocalServer::Army>().swords,
                                   [](const auto& entry) { return entry.second.sword_id == 3; });
    })) << "Tomoshibi has come";
}

TEST_F(DefensiveBattleJourney, AFullPartyMakesRoomForTomoshibiInTheLastBattle)
{
    // Starts in the third chapter with the call already made, so the journey can answer at once
    // without winning raids first.
    begin("veteran", {.changes = "set RaidStory {\"chapter\": 3, \"is_called\": true}", .language = "zhtw"});
    press("YesButton");
    tapUntilSeen("CompanionContent");
    stage.Pass(1);
    see("Together");
    tapUntil([this] { return isOpen() && stage.CanTap("SingleButton"); });
}

TEST_F(DefensiveBattleJourney, ARestartBeforeTheMockSiegeAndAfterItLosesNothing)
{
    begin("garrison", {.changes = "set Guides {\"has_seen_all\": true}", .language = "en"});
    goTo(MorvekScene::QuestTopOld);
    press("BannerButton");
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    press("StartQuestButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    // Called as soon as the map is reached, because it expects that no battle has been asked for
    // yet.
    outlastsRestarts();
}

// Told on the way, to whoever sets out before home could. What is seen next is the battlefield.
TEST_F(DefensiveBattleJourney, TheOpeningOfTheMockSiegeEndsOnItsBattlefield)
{
    begin("garrison",
          {.at = MorvekScene::QuestTopOld, .changes = "set Guides {\"has_seen_all\": true}", .language = "en"});
    // The player began with a quiet visit. Lifting that before setting out lets the opening be
    // told on the way.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Visits>().is_quiet = false; });
    press("BannerButton");
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    press("StartQuestButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    tapUntil([] { return AdvManager::IsPlaying(); });
    bool isNothingShown = false;
    tapUntil([&] {
        const bool isOver = !AdvManager::IsPlaying(), isThere = stage.CanSee("Battle/Background");
        // Keeps a single bad moment for good. If the story is over, the background is not there
        // and the screen is not black, the flag turns true and later looks cannot clear it.
        isNothingShown |= isOver && !isThere && !MorvekSceneManager::Instance()->IsBlackScreen();
        return isOver && isThere;
    });
    stage.Pass(0.5);
    see("Battlefield");
    EXPECT_FALSE(isNothingShown);
}

TEST_F(DefensiveBattleJourney, TheFoxLeadsThroughTheMockSiegeWhereSomebodyLearnsANewForm)
{
    begin("garrison", {.at = MorvekScene::QuestTop, .changes = "change 54 form=53 level=24", .language = "zhtw"});
    press("EventTab");
    waitFor("ToEarlierTop");
    see("Tab");
    press("ToEarlierTop");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopOld) && isOpen(); }));
    readFox(); // his help page opens next
    press("CloseButton");
    stage.Pass(0.5);
    see("Top");
    press("EventQuestTopCommonContent/PartySelectButton");
    press("QuestStartButton");
    readFox();
    see("Question");
    press("StartQuestButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    onServer([](LocalServer::Player& player) {
        // The second member, whose index 1 is Row2 on the result screens below.
        LocalServer::Sword& learner = *LocalServer::MembersOf(player, 1)[1];
        learner.hp /= 3;
        // One point short of the next level, so the smallest gain raises it. At level 24, for
        // example, it is the experience for level 25 less one.
        learner.exp = LocalServer::ExperienceFor(learner.sword_id, learner.level + 1) - 1;
    });
    hurryBattles();
    tapUntil([this] { return stage.CanSee("MessageFox"); });
    stage.Pass(1);
    see("General");
    EXPECT_FALSE(stage.CanTap("SpeedUpButton")) << "it lies below what he says";
    tapUntilSeen("Headings");
    seeMerits();

    waitFor("CommonStatusUpPopup/CloseButton");
    see("Gains");
    press("CommonStatusUpPopup/CloseButton");
    // Still hurt here, which proves that the healing seen later comes from the new form and not
    // from the battle's end.
    EXPECT_TRUE(stage.CanSee("Row2/DamageStateImage"));
    press("MainButton/Button");
    stage.Pass(5);
    see("NewForm");
    // The wound starts as true, so the test fails if the row is never seen again, and otherwise
    // the last sight of it counts. The darkness starts as false and keeps any sighting.
    bool isHurt = true, isFoxInTheDark = false;
    tapUntil([&] {
        if (stage.CanSee("Experience/Row2"))
            isHurt = stage.CanSee("Row2/DamageStateImage");
        if (stage.CanSee("MessageFox"))
            isFoxInTheDark |= MorvekSceneManager::Instance()->IsBlackScreen();
        return isAt(MorvekScene::QuestTop) && isOpen();
    });
    EXPECT_FALSE(isHurt) << "a new form heals";
    EXPECT_FALSE(isFoxInTheDark);
    expectSameAsServer();
}

}
