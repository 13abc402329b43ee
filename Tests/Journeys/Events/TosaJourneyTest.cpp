/*
 * Plays a survey on a board of numbered squares, in which a boss walks about during one of the
 * stages. Each test opens the event tab or its earlier top with a prepared state, sets out, steps
 * from square to square with goTo and waits with waitForChoice until the party can choose again.
 * What is checked comes partly from pictures and texts on the stage and partly from the client's
 * own map and event data, which map() and survey() fetch afresh at each call. The hunter's route
 * is worked out with the server's board and roads, starting from the square that the client
 * reports.
 */
#include "Scripts/Events/Tosa/QuestMapTosaNew.h"
#include "Scripts/Events/Tosa/TosaData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Roads.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The survey with the boss who walks.
class TosaJourney : public SurveyJourney {
protected:
    // Dereferenced without a check, as survey() below does too, so both may be called only while
    // the quest map exists.
    static QuestMapTosaNew& map() { return *QuestMapScene::Setter<QuestMapTosaNew>(); }
    static TosaData& survey() { return *map().GetEventData<TosaData>(); }

    using SurveyJourney::goTo;
    // The using line above keeps the inherited overloads of goTo visible, which this one would
    // otherwise hide.
    void goTo(int inSquareId)
    {
        tapUntil([&] { return stage.CanTap(tile(inSquareId)) && isOpen(); });
        // Set after the wait and directly before the tap, so that whatever the step sets off finds
        // it in place.
        setDifficulty(1);
        tap(tile(inSquareId));
    }

    // The scene is asked first, so off the quest map the inherited check isn't made at all.
    bool isAtRest() { return isAt(MorvekScene::QuestMap) && SurveyJourney::isAtRest(); }
    void waitForChoice()
    {
        tapUntil([this] { return isAtRest(); });
    }

    // On the last board: towards the General while he is out, and then to his master.
    static int huntersStep()
    {
        // The predicate answers true to whatever it is asked, so it adds no condition of its own
        // to the route.
        const LocalServer::Roads roads(LocalServer::GetBoard("event 109 1 3"), 0, map().CurrentSquareId,
                                       [](int) { return true; });
        // While he is out his own square is the goal; once HasTagEnemy is false the same call
        // leads to the TILE_BOSS square, so the loop that uses it needs no second phase.
        const int prey = survey().HasTagEnemy ? BattleData::TILE_CATEGORY_TAG_ENEMY : BattleData::TILE_BOSS;
        // The search goes by the category, and the square's id is the key of the entry found. A
        // square of that category has to exist, as the result is used without comparing it with
        // the end.
        const auto square = std::ranges::find(survey().SquareDic, prey, [](const auto& entry) { return entry.second; });
        // Only the first step is used, because he may stand elsewhere after it; the next call
        // plans anew. The route must not be empty.
        return roads.RouteTo(square->first).front();
    }
};

TEST_F(TosaJourney, AGuestWaitsOnTheWayAcrossTheStrand)
{
    openTab("shorewalker", {.language = "en"});
    tap("RewardButton");
    waitFor("EventRewardListPopup/CloseButton");
    see("Rewards");
    tap("EventRewardListPopup/CloseButton");
    setOut();
    tapUntilSeen("OrientationPopup/CloseButton");
    stage.Pass(0.5);
    see("Tips");
    tap("OrientationPopup/CloseButton");
    // Spelled out instead of left to goTo, since the picture has to be taken before the first
    // step.
    tapUntil([this] { return stage.CanTap(tile(3)); });
    see("Strand");
    goTo(3);
    goTo(6);
    goTo(7);
    tapUntilSeen("ResearchJoinSwordCutIn");
    stage.Pass(1);
    see("Guest");
    waitForChoice();
    tap("MenuTabButton");
    stage.Pass(0.5);
    see("Six");
    tap("MenuTabButton");
    goTo(8);
    goTo(11);
    // Square 11 ends this stage: the status becomes 2 and the party stands on square 1 again, so
    // the status alone isn't enough and rest is awaited too.
    tapUntil([this] { return survey().ProgressStatus == 2 && isAtRest(); });
    see("Flats");
    EXPECT_EQ(map().CurrentSquareId, 1);
}

TEST_F(TosaJourney, OnlyFiveMaySetOut)
{
    openTab("shorewalker", {.changes = "change 2 party=1\nset TideSurvey {\"told\": [\"first\"]}", .language = "en"});
    setOut();
    waitFor("PartyWarningPopup");
    EXPECT_EQ(stage.Read("PartyWarningPopup/Reasons"), "Only a party of 5 can go there");
    tap("PartyWarningPopup/CloseButton");
    // The sixth member is the one too many for a party of 5; without it the same start button
    // leads to the map.
    tap("Member6/RemoveButton");
    tap("StartButton/Button");
    waitForChoice();
}

// In the sixth place, which is free now.
TEST_F(TosaJourney, WhoHasComeToStayMayBeTakenAlong)
{
    openTab("shorewalker",
            {.changes = R"(set TideSurvey {"clears": 1, "told": ["first"]})"
                        "\nsword 73 party=1\nset Progress {\"cleared_maps\": []}",
             .language = "en"});
    tap("EventContent/OpenPartyButton");
    waitFor("StartButton/Button");
    see("Party");
    tap("StartButton/Button");
    waitForChoice();
}

TEST_F(TosaJourney, TheLookoutCallsTheGeneralOfTheSea)
{
    openTab("shorewalker",
            {.changes = R"(set TideSurvey {"stage": 3, "told": ["first", "rest"], "checkpoint": {)"
                        R"("square_id": 9, "journey": {"stage": 3, "movement": 4}}})",
             .language = "ja"});
    setOut();
    goTo(10);
    // Both the data and the icon are awaited, as the one doesn't prove that the other is there
    // yet.
    tapUntil([this] { return survey().HasTagEnemy && stage.CanSee("TosaMoveBossIcon"); });
    stage.Pass(1.5);
    see("ComingOut");
    tapUntilSeen("ResearchCommonPopup/NoButton");
    // Compared while the popup is still open, before waitForChoice goes on past it.
    EXPECT_EQ(survey().GetReStartProgressStatus(), survey().RespawnProgressStatus) << "the hunt";
    waitForChoice();
    stage.Pass(0.6);
    see("Hunt");
}

TEST_F(TosaJourney, HeWalksIsCaughtAndMetOnHisSquare)
{
    // The nets on 4, 7 and 12 are laid so that he meets one whichever way he takes, which the
    // reading of his movement below relies on.
    openTab("netmaker", {.changes = hunting(10, R"("square_id": 8, "traps": [4, 7, 12])"), .language = "zhtw"});
    setOut();
    tapUntilSeen("ResearchCommonPopup/NoButton"); // who begins at a checkpoint may turn back there
    stage.Pass(0.5);
    see("OnOrHome");
    waitForChoice();
    stage.Pass(0.3);
    see("Out");
    goTo(11);
    tapUntilSeen("ActionPointNumberText");
    stage.Pass(0.4);
    see("Walk");
    stage.Pass(0.9);
    see("Caught");
    waitForChoice();
    EXPECT_EQ(stage.Read("MoveBossMovementText"), "2") << "every way led into a net";
    see("Slower");

    restart(); // while he is out
    waitForChoice();
    EXPECT_TRUE(survey().HasTagEnemy);
    stage.Pass(0.6);
    see("AfterRestart");
}

TEST_F(TosaJourney, AVictoryLeavesANetWhereTheEnemyFell)
{
    openTab("netmaker", {.changes = hunting(10, R"("square_id": 16, "movement": 0)"), .language = "en"});
    setOut();
    goTo(9);
    tapUntil([] { return survey().IsTrapEnable; });
    tapUntilSeen("MessageFox");
    stage.Pass(1);
    see("Net");
    waitForChoice();
    // The party has just fought on square 9, so a net there shows that the victory changed the
    // square's category.
    EXPECT_EQ(survey().GetCurrentCategoryId(9), int(BattleData::TILE_TRAP));
}

TEST_F(TosaJourney, ABattleThatWaitsIsFoughtAfterARestartWhileHeIsOut)
{
    openTab("netmaker", {.changes = hunting(10, R"("square_id": 12)"), .language = "ja"});
    setOut();
    goTo(9);
    // The restart comes as soon as the encounter shows, so the battle is still to be fought when
    // the client returns.
    tapUntilSeen("EnemyEncount");
    restart();
    // The scene is checked as well as the icon, since the restart leaves the map first.
    tapUntil([this] { return isAt(MorvekScene::QuestMap) && stage.CanSee("TosaMoveBossIcon"); });
    waitForChoice();
    see("Goes");
    // Only a victory on square 9 leaves the net, so this tells that the waiting battle was fought
    // after all.
    EXPECT_EQ(survey().GetCurrentCategoryId(9), int(BattleData::TILE_TRAP));
}

TEST_F(TosaJourney, TheEarlierTopLeadsToTheBayToo)
{
    begin("shorewalker", {.at = MorvekScene::EventTop, .language = "en"});
    hurryBattles();
    waitFor("OpenRewardPopupButton");
    see("Top");
    press("PartySelectButton");
    press("QuestStartButton");
    tapUntilSeen("OrientationPopup/CloseButton");
}

// In one sitting, wherever he walks.
TEST_F(TosaJourney, TheHuntGoesFromTheLookoutToTheStamps)
{
    openTab("shorewalker",
            {.changes = R"(set TideSurvey {"stage": 3, "told": ["first", "rest"], "checkpoint": {)"
                        R"("square_id": 9, "journey": {"stage": 3, "movement": 1}}})",
             .language = "zhtw"});
    setOut();
    goTo(10);
    const auto isOver = [this] { return stage.CanTap("TosaFinalResultContent/TapButton"); };
    // The bound of 20 steps ends a hunt that never comes to its result; the tap after the loop
    // then has nothing to find.
    for (int steps = 0; steps < 20 && !isOver(); ++steps) {
        waitForChoice();
        // Worked out in each round, because the party has moved and he may have too.
        const int next = huntersStep();
        if (survey().GetCurrentCategoryId(next) == BattleData::TILE_CATEGORY_TAG_ENEMY)
            EXPECT_EQ(stage.Find(tile(next)).GetRectTransform().Size().y, 180) << "as tall as he";
        goTo(next);
        // The last battle leads to the result and not back to rest, so either one ends the wait.
        tapUntil([&] { return isAtRest() || isOver(); });
    }
    tap("TosaFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(TosaJourney, BeyondHimIsHisMaster)
{
    openTab("netmaker", {.changes = hunting(8, R"("square_id": 12, "movement": 0)"), .language = "en"});
    setOut();
    goTo(12);
    waitForChoice();
    see("WayToTheShrine");
    // Status 5 is the stage after the hunt, and its name in the title shows that meeting him on
    // square 12 ended it.
    EXPECT_EQ(stage.Read("MapTitleBg/TitleText"), survey().GetProgressStatusName(5)) << "the hunt is over";
    EXPECT_FALSE(stage.CanSee("TosaMoveBossIcon"));
    goTo(17);
    tapUntilSeen("BossIcon");
    tapUntilSeen("TosaFinalResultContent/TapButton");
    see("Stamps");
    tap("TosaFinalResultContent/TapButton");
    tapUntilSeen("CharactersGO");
    stage.Pass(2);
    see("HisStory");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(TosaJourney, ADefeatAtTheShrineIsStampedToo)
{
    openTab("netmaker",
            {.changes = R"(set TideSurvey {"stage": 5, "told": ["first", "rest", "hunt"], "checkpoint": {)"
                        R"("square_id": 12, "journey": {"stage": 5, "movement": 4, "done": [10]}}})",
             .language = "ja"});
    setOut();
    // The wait and tap of goTo(17) without its setDifficulty(1), as this battle is meant to be
    // lost.
    tapUntil([this] { return stage.CanTap(tile(17)) && isOpen(); });
    tap(tile(17));
    wearOut();
    tapUntilSeen("TosaFinalResultContent/TapButton");
    see("Lost");
    tap("TosaFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

}
