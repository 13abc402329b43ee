/*
 * Plays a fireworks event through its screens, from the event tab over the battles to the
 * settlement, the title or home. Some tests seed a record through the changes text, so that play
 * begins near the moment in question. tapUntilAsked() brings a test to the question between
 * battles, where it goes on, begins again, goes home or restarts the game.
 */
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

class HanabiJourney : public EventJourney { };

TEST_F(HanabiJourney, ALanternIsUsedATargetIsReachedAndTheLeaderLeadsToAnotherRound)
{
    openTab("pyrotechnist", {.language = "en"});
    setOut();
    waitFor("DecisionButton");
    tap("UseToggle");
    see("Confirm");
    tap("DecisionButton");
    setDifficulty(1);
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("UseItemGO") && isOpen(); }));
    stage.Pass(1);
    see("Map");
    goOnUntil([this] { return stage.CanSee("CompleteResult/Message"); });
    stage.Pass(0.6);
    see("Target");
    goOnUntil([this] { return stage.CanSee("HanabiResultContent/Board"); });
    stage.Pass(3);
    see("Settlement");
    tapUntilSeen("ContinuePopup/RestartButton");
    tapUntilAsked();
    see("Again");
    tap("ContinuePopup/RestartButton");
    waitFor("DecisionButton");
    see("Confirm");
    tap("DecisionButton");
    setDifficulty(1);
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(HanabiJourney, WhoeverSetsOutAfterTheEndIsLedToTheTitle)
{
    openTab("pyrotechnist", {.now = "2027-02-07 23:00:00", .language = "en"});
    setOut();
    waitFor("DecisionButton");
    // The clock moves while the confirmation is still open: 23:00 and two hours make 01:00 of the
    // next day, so it is the tap below that comes too late, not the setting out.
    passTime(std::chrono::hours(2));
    tap("DecisionButton");
    waitFor("CommonPopup/ReturnToTitleButton");
    see("TooLate");
    // Counted before the tap, because a login may be on the list already; one more shows that the
    // game began again.
    const int logins = server().CountOf("/login/sp");
    stage.Tap("CommonPopup/ReturnToTitleButton");
    EXPECT_TRUE(stage.Until([&] { return server().CountOf("/login/sp") > logins; }));
}

TEST_F(HanabiJourney, AfterARestartTheShellsAreSettledAtHome)
{
    openTab("pyrotechnist", {.changes = R"(set Fireworks {"cleared": 2, "point": 149})", .language = "ja"});
    setOut();
    tap("DecisionButton");
    setDifficulty(1);
    tapUntilAsked();
    see("Between");
    restartUntilOffered();
    tap("YesButton");
    tapUntilAsked();
    see("Resumed");
    restartUntilOffered();
    tap("NoButton");
    tapUntilSeen("CutInTextImage");
    stage.Pass(1);
    see("Homeward");
    // Being home is not enough, since the offer may have been declined there; the flag shows that
    // the sortie itself is closed.
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    expectSameAsServer();
}

TEST_F(HanabiJourney, ADefeatSettlesToo)
{
    openTab("pyrotechnist", {.changes = R"(set Fireworks {"cleared": 3, "point": 790})", .language = "zhtw"});
    setOut();
    tap("DecisionButton");
    setDifficulty(1);
    tapUntilAsked();
    // Worn out at the question, so that the battle begun by the tap below is lost.
    wearOut();
    tap("ContinuePopup/ContinueButton");
    tapUntilSeen("HanabiResultContent/Board");
    stage.Pass(3);
    see("Settlement");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(HanabiJourney, WhenNothingIsLeftToReachTheLeaderEndsTheEvent)
{
    // As many are cleared as in the defeat above, but with 1700 points instead of 790 nothing is
    // left to reach.
    openTab("pyrotechnist", {.changes = R"(set Fireworks {"cleared": 3, "point": 1700})", .language = "ja"});
    setOut();
    tap("DecisionButton");
    setDifficulty(1);
    goOnUntil([this] { return stage.CanSee("CutInTextImage"); });
    stage.Pass(1);
    see("AllClear");
    tapUntilAsked();
    see("Again");
}

}
