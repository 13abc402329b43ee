/*
 * Plays the beanthrower's sortie, which is already under way when the player comes home and is
 * taken up with YesButton or given up with NoButton. goOn and goOnToRandomSquare resume it and
 * choose the first way, and walkUntil takes it from fork to fork until a condition holds. Lots and
 * difficulty are settled on the way, so that each test meets the square it needs.
 */
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

class SetsubunJourney : public EventJourney {
protected:
    // The sortie waits at home.
    void goOn(const char* inLanguage, int inFirstWay, int inDifficulty = 1)
    {
        // Resumes the sortie before it sets the difficulty, then stops at the first fork to look
        // at the map and takes the way it was given.
        begin("beanthrower", {.language = inLanguage});
        hurryBattles();
        waitFor("YesButton");
        see("Waiting");
        tap("YesButton");
        setDifficulty(inDifficulty);
        goOnUntil([this] { return stage.CanTap("TileButton"); });
        see("Map");
        tap(Format("PathContent/{}/TileButton", inFirstWay));
    }

    // The way to square 3, which holds what the next lot says: a find up to 35, an enemy up to 70, or nothing.
    void goOnToRandomSquare(const char* inLanguage, int inFirstLot, int inLastLot, int inDifficulty = 1)
    {
        begin("beanthrower", {.language = inLanguage});
        hurryBattles();
        tap("YesButton");
        setDifficulty(inDifficulty);
        goOnUntil([this] { return stage.CanTap("TileButton"); });
        // The lot has to be settled before the tile is tapped, since that step decides what the
        // square holds.
        drawLotBetween(inFirstLot, inLastLot);
        tap("PathContent/3/TileButton");
        stage.Pass(0.8);
        see("Random");
    }

    // Always to the first square that shines, where the road forks.
    void walkUntil(const std::function<bool()>& inCondition)
    {
        // A round goes on until the condition holds or a fork is reached. After a tap at the third
        // fork nothing follows but the assertion, so at most two forks may lie before what is
        // awaited.
        for (int fork = 0; fork < 3 && !inCondition(); ++fork) {
            goOnUntil([&] { return inCondition() || stage.CanTap("TileButton"); });
            if (!inCondition())
                tap("TileButton");
        }
        ASSERT_TRUE(inCondition());
    }
};

TEST_F(SetsubunJourney, BeansDriveTheOgresAway)
{
    // Lots from 71 leave square 3 empty, so the first fight comes further on.
    goOnToRandomSquare("ja", 71, 100);
    walkUntil([this] { return stage.CanSee("SetsubunEnsenAttackContentCanvas"); });
    stage.Pass(0.5);
    see("Beans");
    walkUntil([this] { return !isOut(); });
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(SetsubunJourney, AfterARestartEachSquareShowsWhatItHeld)
{
    goOnToRandomSquare("zhtw", 1, 35);
    // Restarts once square 6 is behind the party, then walks on to 8, so that squares from before
    // and after the restart are on the map together.
    walkUntil([this] { return squareOnServer() >= 6; });
    restartUntilOffered();
    tap("YesButton");
    walkUntil([this] { return squareOnServer() >= 8; });
    see("Resumed");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(SetsubunJourney, ThePartyGoesHomeWithItsBeans)
{
    goOn("en", 4, 8); // against easier ones the first strikes leave no ogre
    tapUntilSeen("SetsubunEnsenAttackContentCanvas");
    stage.Pass(0.5);
    see("OneOgre");
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntilSeen("CutInTextImage");
    stage.Pass(0.5);
    see("Homeward");
    tapUntilSeen("SetsubunResultContent/ReturnHomeButton");
    stage.Pass(2.5); // until the beans are counted
    see("Won");
    tap("SetsubunResultContent/ReturnHomeButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(SetsubunJourney, ThePartyIsGivenUpAtHomeAndSetsOutAgain)
{
    begin("beanthrower", {.changes = R"(set BeanThrowing {"ogre_beans": 5})"});
    tap("NoButton");
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    EXPECT_FALSE(isOut());
    expectSameAsServer();

    goTo(MorvekScene::QuestTop);
    tap("EventTab");
    tap("ToEarlierTop");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopOld); }));
    stage.Pass(0.5);
    see("Top");
    tap("EventQuestTopCommonContent/PartySelectButton");
    tap("QuestStartButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    walkUntil([this] { return squareOnServer() >= 2; });
    EXPECT_TRUE(isOut());
}

TEST_F(SetsubunJourney, ADefeatEndsTheSortie)
{
    goOnToRandomSquare("zhtw", 36, 70);
    // Square 3 holds an enemy with these lots, and the worn-out party has to lose to it.
    wearOut();
    // Taken once the party is on its way to square 3: the defeat must not be followed by another
    // step.
    const int steps = server().CountOf("/sally/eventforward");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    EXPECT_EQ(server().CountOf("/sally/eventforward"), steps);
    expectSameAsServer();
}

}
