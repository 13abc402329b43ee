/*
 * Walks a party over the boards of the castle survey and checks gates, keys, the lantern and the
 * ways in which a field can end. One test walks the whole way, while the others start from a
 * checkpoint written by at() or from a player who stands in the dark passage already. They wait
 * until a square can be tapped and the map is at rest, step on it, and then look at the screen or
 * at the survey data. Several restart midway, to see that the server's state brings the party back
 * to the same point.
 */
#include "Scripts/Debug/Battle/EarlierResultOpener.h"
#include "Scripts/Events/Kumamoto/KumamotoData.h"
#include "Scripts/Events/Kumamoto/QuestMapKumamoto.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The survey of the locked castle, its keys and its dark passage.
class KumamotoJourney : public SurveyJourney {
protected:
    // Neither this nor survey() checks for null, so both may be used only while the map of this
    // event is up.
    static QuestMapKumamoto& map() { return *QuestMapScene::Setter<QuestMapKumamoto>(); }
    static KumamotoData& survey() { return *map().GetEventData<KumamotoData>(); }

    // The squares are entered in the order given, and one may come twice, as in 7, 8, 7 for a
    // detour and the way back.
    void walk(std::initializer_list<int> inWay) // and win
    {
        for (const int squareId : inWay) {
            setDifficulty(1);
            goTo(squareId);
        }
    }

    // Serves victory and defeat in the keep alike, as both end with this result. Afterwards no
    // sortie may be left open.
    void seeStamps(const std::string& inPicture) // and go home
    {
        tapUntilSeen("KumamotoFinalResultContent/TapButton");
        see(inPicture);
        tap("KumamotoFinalResultContent/TapButton");
        tapUntil(isHome);
        EXPECT_FALSE(isOut());
    }

    // A party on one of the boards of a field, where its journey goes on.
    static std::string at(int inField, int inSquareId, std::string_view inJourney)
    {
        // Doubled braces come out as single ones. at(1, 3, ...) with "stage": 4 gives field 1,
        // square_id 3 and a journey of "movement": 6, "stage": 4. The last argument is therefore a
        // list of fields without braces of its own, and must not be empty. The outer stage stays 2
        // and is not the one in the journey.
        return Format(R"(set CastleSurvey {{"field": {0}, "stage": 2, "told": ["first", "keys", "key", "dark"], )"
                      R"("checkpoint": {{"square_id": {1}, "journey": {{"movement": 6, {2}}}}}}})"
                      "\nsurvey 1",
                      inField, inSquareId, inJourney);
    }
};

TEST_F(KumamotoJourney, FromHomeToTheKeepWithARestartOnTheWay)
{
    begin("gatecrasher", {.changes = "item 52 count=99", .language = "en"});
    setOutPastTips();
    walk({2, 4, 7});
    // Restarting before the server has the party on 7 could bring it back on an earlier square,
    // and the walk to 9 would not fit.
    ASSERT_TRUE(stage.Until([this] { return squareOnServer() == 7; }));
    restart();
    walk({9, 10});
    // Square numbers begin anew on each board, so every walk that starts with 2 is a new one.
    walk({2, 5, 6, 7, 8, 7, 9, 10, 9, 12, 13, 14, 13, 12, 16, 15, 17});
    walk({2, 5, 6, 8, 10, 12, 14});
    walk({2, 3, 4});
    tapUntilSeen("EnemyIconParentGO/BossIcon"); // other than the gatekeeper he has no mark
    seeStamps("All");
}

// At the last square of the open part. Behind the gate are the towers with their keys.
TEST_F(KumamotoJourney, AGateOpensTheSquaresBehindIt)
{
    begin("gatecrasher", {.changes = at(1, 5, R"("stage": 2, "opened": 1, "done": [2])"), .language = "ja"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(6)) && isAtRest(); });
    see("Closed");
    setDifficulty(1);
    goTo(6);
    tapUntilSeen("MessageFox");
    EXPECT_TRUE(stage.CanSee("KeyIcon")) << "of which the fox tells";
    // The journey began with one part opened. The victory on 6 raises that to 2, and only then can
    // 7 be tapped.
    tapUntil([this] { return survey().ActiveSquareStatus == 2 && stage.CanTap(tile(7)) && isAtRest(); });
    stage.Pass(0.5);
    see("Open");
    goTo(7);
    goTo(8);
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("Key");
    tapUntilSeen("ResearchCommonPopup");
    stage.Pass(0.5);
    see("Checkpoint");
    tapUntil([this] { return survey().KeyPossessionNum == 1 && isAtRest(); });
    see("OneKey");
}

TEST_F(KumamotoJourney, TheLeaderSpeaksOnTheWayHomeFromACheckpoint)
{
    begin("gatecrasher", {.changes = at(1, 7, R"("stage": 2, "opened": 2, "done": [2, 6, 7])"), .language = "ja"});
    hurryBattles();
    setDifficulty(1);
    goTo(8);
    tapUntilSeen("ResearchCommonPopup/YesButton");
    // Yes at the checkpoint means going home, while No leads on, as the test with the four keys
    // does.
    tap("ResearchCommonPopup/YesButton");
    tapUntilSeen("AdvSwordMessageWindow/NamePlate");
    EXPECT_NE(stage.Read("NamePlate/NameText"), "？？？") << "only who calls from the castle is unknown";
    EXPECT_FALSE(stage.CanSee("KeyPossessionNumText")) << "behind him";
    EXPECT_FALSE(stage.CanSee("MenuTabButton"));
    see("Leader");
    tapUntil(isHome);
}

TEST_F(KumamotoJourney, FourKeysBringOutTheGatekeeper)
{
    begin("gatecrasher",
          {.changes = at(1, 15, R"("stage": 2, "opened": 3, "keys": 3, "done": [2, 6, 7, 8, 10, 12, 13, 14, 15])"),
           .language = "en"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(17)) && isAtRest(); });
    see("ThreeKeys");
    // A bare tap and not goTo, since with three keys the party is not meant to arrive on 17.
    tap(tile(17));
    stage.Pass(0.5);
    see("Locked");
    setDifficulty(1);
    goTo(16);
    // The victory on 16 brings the fourth key, and with it the gatekeeper on 11, who has to be
    // beaten before the way to 17 is taken.
    tapUntil([this] { return survey().IsShowKeyCollectBoss() && stage.CanTap(tile(11)) && isAtRest(); });
    stage.Pass(0.5);
    see("Gatekeeper");
    goTo(11);
    tapUntilSeen("TransferLight");
    stage.Pass(0.8);
    see("SecretDoor");
    walk({16, 15, 17});
    tapUntil([this] {
        // Checked at every poll, so that even a mark shown for a moment fails the test.
        EXPECT_FALSE(stage.CanSee("EnemyIconParentGO/BossIcon")) << "his mark is there already";
        return stage.CanTap("ResearchCommonPopup/NoButton");
    });
    stage.Pass(0.5);
    see("HomeOrOn");
    tap("ResearchCommonPopup/NoButton");
    tapUntil([this] { return survey().IsPlayingDarkRoad() && stage.CanTap(tile(2)) && isAtRest(); });
    stage.Pass(0.5);
    see("DarkPassage");
}

// The light shrinks after some steps, and grows again with the lantern of an enemy.
TEST_F(KumamotoJourney, ALanternLightsTheDarkPassage)
{
    begin("lampbearer", {.language = "zhtw"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(2)) && isAtRest(); });
    stage.Pass(0.5);
    see("OneLantern");
    // A round of five steps that ends on 2 again: it uses up the light but leaves the enemy on 3
    // unbeaten for later.
    walk({2, 5, 4, 1, 2});
    tapUntil([this] { return survey().LanternStatus == 1 && stage.CanTap(tile(3)) && isAtRest(); });
    stage.Pass(1);
    see("BurntDown");
    restart();
    tapUntil([this] { return stage.CanTap(tile(3)) && isAtRest(); });
    stage.Pass(0.5);
    see("AfterARestart");
    setDifficulty(1);
    goTo(3);
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("Lantern");
    // From 1 the victory on 3 brings the light to 2.
    tapUntil([this] { return survey().LanternStatus == 2 && isAtRest(); });
    stage.Pass(1);
    see("BrightAgain");
}

TEST_F(KumamotoJourney, ABattleStillWaitsAfterARestart)
{
    const auto restartBefore = [this](int inSquareId) {
        hurryBattles();
        setDifficulty(1);
        goTo(inSquareId);
        // The server has the party on the square, but the client has not played the battle to its
        // end. A failure here leaves only the lambda, and the test goes on.
        ASSERT_TRUE(stage.Until([&] { return squareOnServer() == inSquareId; }));
        restart();
        tapUntil([this] { return isAtRest(); });
    };
    begin("gatecrasher", {.changes = at(1, 7, R"("stage": 2, "opened": 2, "done": [2, 6, 7])"), .language = "en"});
    restartBefore(8);
    // The key shows that the battle was not lost with the restart and its victory counted once.
    EXPECT_EQ(survey().KeyPossessionNum, 1);
    begin("lampbearer", {.language = "en"});
    goTo(2);
    restartBefore(3);
    // Only one step came before square 3 here, so the light ends at 3 and not at 2, as it does
    // after the long round.
    EXPECT_EQ(survey().LanternStatus, 3);
}

TEST_F(KumamotoJourney, TheFirstFieldEndsInTheKeep)
{
    begin("gatecrasher", {.changes = at(1, 3, R"("stage": 4, "done": [3])"), .language = "en"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(4)) && isAtRest(); });
    see("Keep");
    setDifficulty(1);
    goTo(4);
    seeStamps("Stamps");
}

TEST_F(KumamotoJourney, TheSecondFieldEndsWhereThePassageDoes)
{
    begin("gatecrasher", {.changes = at(2, 12, R"("stage": 3, "lanterns": 2, "done": [12])"), .language = "ja"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(14)) && isAtRest(); });
    see("TwoLanterns");
    setDifficulty(1);
    goTo(14);
    tapUntilSeen("CutInTextImage");
    stage.Pass(1);
    see("Morning");
    tapUntil([this] {
        EXPECT_FALSE(stage.CanSee("KumamotoFinalResultContent")) << "whose areas are the first field's";
        return isHome();
    });
    // Exactly one request, so the story is neither left out nor played twice.
    EXPECT_EQ(server().CountOf("/scene/reproduce"), 1) << "the end of the story";
    EXPECT_FALSE(isOut());
}

// In which developers can see every battle end.
TEST_F(KumamotoJourney, TheEarlierResultLeadsToTheStampsToo)
{
    begin("gatecrasher", {.changes = at(1, 3, R"("stage": 4, "done": [3])"), .language = "en"});
    // Switched on before the battle whose end it is to show.
    EarlierResultOpener::Start();
    hurryBattles();
    walk({4});
    seeStamps("Earlier");
}

TEST_F(KumamotoJourney, TheEarlierResultTellsWhatTheCaptainOfThePassageLeaves)
{
    begin("gatecrasher", {.changes = at(2, 6, R"("stage": 3, "lanterns": 2, "done": [6])"), .language = "en"});
    EarlierResultOpener::Start();
    hurryBattles();
    walk({8});
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("Captain");
    EXPECT_TRUE(stage.Read("RewardItemDefaultText").contains("checkpoint")) << stage.Read("RewardItemDefaultText");
}

TEST_F(KumamotoJourney, WhoIsBeatenInTheKeepIsToldSo)
{
    begin("gatecrasher", {.changes = at(1, 3, R"("stage": 4, "done": [3])"), .language = "zhtw"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(4)) && isAtRest(); });
    // Takes the place of setDifficulty(1) before the last step, so that the battle is lost.
    wearOut();
    goTo(4);
    seeStamps("Lost");
}

TEST_F(KumamotoJourney, WhoIsBeatenAtTheEndOfThePassageGoesHome)
{
    begin("gatecrasher", {.changes = at(2, 12, R"("stage": 3, "lanterns": 2, "done": [12])"), .language = "en"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(14)) && isAtRest(); });
    wearOut();
    goTo(14);
    // A defeat here is told in the reward text and leads home, without the stamps that the keep
    // shows.
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("Lost");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

}
