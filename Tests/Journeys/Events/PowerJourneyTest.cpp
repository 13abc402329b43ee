/*
 * Plays the challenger's event from its tab to the way home, with the helpers of the shared
 * journey class alone. A test opens the tab, sets out, sets the difficulty and goes on until the
 * wanted moment. The three ways out are a party that goes home, one that is beaten, and one that
 * is given up after a restart.
 */
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

class PowerJourney : public EventJourney { };

TEST_F(PowerJourney, AMasterIsBeatenTwiceAndWhatHidesOnTheWayIsFoundOnce)
{
    openTab("challenger", {.language = "en"});
    EXPECT_EQ(stage.Read("Masters/Master1/ValueText"), "3");
    setOut();
    setDifficulty(1);
    goOnUntil([this] { return stage.CanSee("CutInTextImage"); });
    stage.Pass(1.5);
    see("Won");
    tapUntilSeen("ContinuePopup/RestartButton");
    tapUntilAsked();
    see("Again");
    // The tab read 3 before the party set out, so the first victory makes 4 and the one after
    // RestartButton makes 5.
    EXPECT_EQ(stage.Read("DefeatBossCountText"), "4");
    tap("ContinuePopup/RestartButton");
    setDifficulty(1);
    goOnUntil([this] { return !isOut(); });
    tapUntilAsked();
    EXPECT_EQ(stage.Read("DefeatBossCountText"), "5");
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(PowerJourney, AnInterruptedWayIsOfferedAtHomeAndADefeatEndsIt)
{
    openTab("challenger", {.language = "ja"});
    tap("Fields/Field2");
    see("Second");
    setOut();
    setDifficulty(1);
    goOnUntil([this] { return stage.CanSee("ResourceRewardReceiveItemsPopup/ReturnButton"); });
    see("Find");
    tapUntilAsked();
    see("Between");
    restartUntilOffered();
    tap("YesButton");
    tapUntilAsked();
    see("Resumed");
    wearOut();
    tap("ContinuePopup/ContinueButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(PowerJourney, AWayCanBeGivenUpAtHome)
{
    openTab("challenger", {.language = "zhtw"});
    setOut();
    setDifficulty(1);
    tapUntilAsked();
    restartUntilOffered();
    tap("NoButton");
    // The offer is itself made at home, so isHome could hold too early; the cleared flag shows
    // that the answer has been taken.
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

}
