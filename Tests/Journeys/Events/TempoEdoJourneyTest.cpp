/*
 * Plays a survey in which the party opens squares, looks for hidden mines and moves from board to
 * board until the stamps are given. Tests start from a checkpoint written in JSON, with the
 * party's square, its movement, the mines and the squares already opened, so that a late moment is
 * reached in a few taps. goTo waits until a square can be tapped, isAtRest tells that the map has
 * stopped going on by itself, and map and survey give the state that the screen doesn't show.
 */
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Events/TempoEdo/QuestMapTempoEdoNew.h"
#include "Scripts/Events/TempoEdo/TempoEdoData.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Tests/Journeys/Events/SurveyJourney.h"

namespace Morvek {

// The survey that searches for mines, from the choice of a companion to the stamps.
class TempoEdoJourney : public SurveyJourney {
protected:
    // On the second board, where these squares are mined and those are open.
    static std::string atCanals(int inSquareId, std::string_view inMines, std::string_view inOpened, int inMovement = 6)
    {
        // The lists are pasted in as they stand, so "10, 13, 17" becomes the array [10, 13, 17].
        // Doubled braces come out as single ones. A mine that is also among the opened squares
        // counts as found: with mines 13, 14 and 17, of which 13 and 14 are opened, one is left.
        return Format(R"(set MineSurvey {{"stage": 2, "companion": 29, "told": ["canals", "hint", "mine", "all"], )"
                      R"("checkpoint": {{"square_id": {}, "journey": {{"stage": 2, "movement": {}, )"
                      R"("search": {{"mines": [{}], "opened": [{}]}}}}}}}})"
                      "\nsurvey 1",
                      inSquareId, inMovement, inMines, inOpened);
    }

    // Dereferences without a check, so it may be called just while this event's map is up. The
    // tests come to rest on a square before they use it or survey.
    static QuestMapTempoEdoNew& map() { return *QuestMapScene::Setter<QuestMapTempoEdoNew>(); }
    static TempoEdoData& survey() { return *map().GetEventData<TempoEdoData>(); }
};

TEST_F(TempoEdoJourney, OneOfTwoSwordsIsAskedToComeAlong)
{
    begin("ferryman", {.language = "en"});
    hurryBattles();
    tapUntilSeen("ChoiceSwordAdv/MessageWindowText");
    tapUntil([this] { return stage.CanTap("Choice29"); });
    see("Choice");
    // The first restart comes before an answer, so the choice has to be offered again. The one
    // after ConfirmYesButton must not bring it back.
    restart(); // nobody has been asked
    tapUntil([this] { return stage.CanTap("Choice41"); });
    tap("Choice41");
    see("Maho");
    // Declining leads back to the choice, where the other sword can still be asked.
    tap("ConfirmNoButton");
    tap("Choice29");
    tap("ConfirmYesButton");
    tapUntil([this] { return isAtRest(); });
    see("LandingStage");
    restart();
    tapUntil([this] { return isAtRest(); });
    EXPECT_FALSE(stage.CanSee("ChoiceSwordAdv"));
    goTo(5);
    tapUntilSeen("ResearchJoinSwordCutIn");
    stage.Pass(1);
    see("Joins");
    // The tile tapped next belongs to the lesson, so the search must have begun and the map must
    // be resting.
    tapUntil([this] { return survey().IsPlayingMineSweep() && isAtRest(); });
    see("Lesson");
    goTo(4);
    tapUntil([this] { return stage.CanSee("MessageText") && isOpen(); });
    stage.Pass(0.5);
    see("Find");
}

// What can be paid shines. A far square costs more, and the party is asked before it goes there.
TEST_F(TempoEdoJourney, HintsLeadToAMineWhichIsACheckpointThen)
{
    begin("ferryman", {.changes = atCanals(8, "10, 13, 17", "1, 5, 7, 8"), .language = "en"});
    hurryBattles();
    tapUntil([this] { return stage.CanTap(tile(10)); });
    stage.Pass(1);
    see("Hints");
    tap(tile(6));
    see("Price");
    // Declining the price must leave the party where it is and the square open to choice, so the
    // same tile is tapped once more and then paid for.
    tap("ResearchCommonPopup/NoButton");
    tap(tile(6));
    tap("ResearchCommonPopup/YesButton");
    stage.Pass(0.5);
    see("Route");
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(0.6);
    see("Hint");
    goTo(17);
    tap("ResearchCommonPopup/YesButton");
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("Mine");
    tapUntilSeen("ResearchCommonPopup");
    stage.Pass(0.4);
    see("Checkpoint");
    restart();
    // None of the three mines was opened at the start. Square 17 held one, and after the restart
    // the count must still be two.
    tapUntil([this] { return isAtRest() && survey().RemainMineCount == 2; });
    see("AfterARestart");
}

// All that is left to search lies beyond the edge of the screen, where the party stands in a corner.
TEST_F(TempoEdoJourney, ASquareThatCanBeChosenIsBroughtIntoView)
{
    begin("ferryman", {.changes = atCanals(7, "13, 14, 17", "1, 5, 7, 8, 10, 11, 12, 13, 14"), .language = "en"});
    hurryBattles();
    tapUntil([this] { return isAtRest(); });
    stage.Pass(1);
    see("InView");
    // The bare name stands for any square's button, because it doesn't matter which one has been
    // brought into view.
    EXPECT_TRUE(stage.CanTap("TileButton"));
}

// The lesson's hints stay behind; on the next board the first battle brings others.
TEST_F(TempoEdoJourney, BeyondTheLandingStageTheSearchBegins)
{
    // Mine 7 is not among the opened squares, so the party leaves this board with a mine still
    // hidden.
    begin("ferryman",
          {.changes = R"(set MineSurvey {"companion": 41, "checkpoint": {"square_id": 8, "journey": {"movement": 6, )"
                      R"("search": {"mines": [7], "opened": [1, 5, 2, 6, 8]}}}})"
                      "\nsurvey 1",
           .language = "zhtw"});
    hurryBattles();
    goTo(9);
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("Guard");
    // The name is taken from the survey itself, so the check holds in whatever language the game
    // runs.
    EXPECT_TRUE(stage.Read("RewardItemDefaultText").contains(survey().GetProgressStatusName(2)))
        << "where the party begins after a defeat";
    goTo(10);
    // The first board has a square 5 too, so the tile alone would not prove that the next board
    // has come.
    tapUntil([this] { return survey().ProgressStatus == 2 && stage.CanTap(tile(5)); });
    see("NextBoard");
    goTo(5);
    tapUntil([this] { return survey().HasRemainingMineInfo() && isAtRest(); });
    stage.Pass(1);
    see("Search");
    EXPECT_TRUE(stage.CanSee("MineHint"));
}

// In the second field, which is one board.
TEST_F(TempoEdoJourney, LightCarriesThePartyPastTheKeeper)
{
    // Of the mines 10, 13 and 14 the first two are opened already, so the step to 14 finds the
    // last one and opens the way to the keeper on 19.
    begin("ferryman",
          {.changes = R"(set MineSurvey {"field": 2, "stage": 2, "companion": 41, "told": ["canals", "hint", "mine"], )"
                      R"("checkpoint": {"square_id": 11, "journey": {"stage": 2, "movement": 6, "search": )"
                      R"({"mines": [10, 13, 14], "opened": [1, 5, 8, 10, 11, 13]}}}})"
                      "\nsurvey 1",
           .language = "ja"});
    hurryBattles();
    goTo(14);
    tap("ResearchCommonPopup/YesButton");
    tapUntil([this] { return survey().RemainMineCount == 0 && stage.CanTap(tile(19)) && isOpen(); });
    see("Keeper");
    tap(tile(19));
    tap("ResearchCommonPopup/YesButton");
    // Tapping on would answer this question with NoButton by itself, so the test stops as soon as
    // the button is seen and answers after the look.
    tapUntilSeen("ResearchCommonPopup/NoButton");
    stage.Pass(0.4);
    see("HomeOrOn");
    tap("ResearchCommonPopup/NoButton");
    tapUntilSeen("TransferLight");
    stage.Pass(0.8);
    see("Light");
    // The light takes the party from 19 to square 2, and the tile of 3 shows that it can go on
    // from there.
    tapUntil([this] { return map().CurrentSquareId == 2 && stage.CanTap(tile(3)); });
    see("Island");
}

TEST_F(TempoEdoJourney, TheLastBossEndsTheSearchWithStamps)
{
    begin("lockkeeper", {.language = "zhtw"});
    hurryBattles();
    // No wait is needed between the two squares: goTo taps on until the next tile can be tapped,
    // through whatever happens on square 3.
    goTo(3);
    goTo(4);
    tapUntilSeen("TempoEdoFinalResultContent/TapButton");
    see("Stamps");
    tap("TempoEdoFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(TempoEdoJourney, WhoIsBeatenAtTheGateBeginsThereAgain)
{
    begin("lockkeeper", // of the second field, which has no landing stage
          {.changes = R"(set MineSurvey {"field": 2, "stage": 3, "clears": 1, "companion": 29, "told": ["keeper"]})"
                      "\nsurvey 1",
           .language = "en"});
    hurryBattles();
    goTo(3);
    // The party has to stand on square 3 before it is worn out, so that the defeat falls at square
    // 4.
    tapUntil([this] { return map().CurrentSquareId == 3 && stage.CanTap(tile(4)); });
    wearOut();
    goTo(4);
    tapUntilSeen("TempoEdoFinalResultContent/TapButton");
    see("Lost");
    EXPECT_FALSE(stage.CanSee("LandingStage"));
    tap("TempoEdoFinalResultContent/TapButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

TEST_F(TempoEdoJourney, TheWayFromHomeLeadsOverTheEarlierTop)
{
    begin("veteran", {.changes = "secretary 3\nchange 2 party=0", .now = "2026-02-16 12:00:00", .language = "en"});
    hurryBattles();
    tapUntil(isHome);
    tap("SallyTabButton");
    tap("SallyButton");
    tap("EventTab");
    stage.Pass(0.5);
    see("Tab");
    tap("ToEarlierTop");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopOld); }));
    stage.Pass(0.5);
    see("Top");
    tap("OpenRewardPopupButton");
    see("Rewards");
    tap("EventRewardPopup/CloseButton");
    tap("EventQuestTopCommonContent/PartySelectButton");
    tap("QuestStartButton");
    tapUntilSeen("OrientationPopup/CloseButton");
    stage.Pass(0.4);
    see("Tips");
    tap("OrientationPopup/CloseButton");
    tapUntil([this] { return stage.CanTap("Choice41"); });
    see("Choice");
    tap("Choice41");
    tap("ConfirmYesButton");
    goTo(5);
    // Three things are awaited together: the party has arrived, the search has started and nothing
    // is moving any more. The menu is opened next and needs the last of them.
    tapUntil([this] { return map().CurrentSquareId == 5 && survey().IsPlayingMineSweep() && isAtRest(); });
    see("Search");
    EXPECT_TRUE(QuestMapBase::Instance());
    tap("MenuTabButton");
    tap("HomeButton/Face");
    tap("ResearchCommonPopup/YesButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
}

// Until then the map goes on by itself, and whatever the menu opens would lie over the next battle.
TEST_F(TempoEdoJourney, TheMenuWaitsUntilTheMapRests)
{
    begin("lockkeeper");
    // Stops at whichever comes first, the rest or the offer of dice. The line below then demands
    // that it was the offer, so a menu that opens too early fails.
    tapUntil([this] { return isAtRest() || stage.CanSee("MultipleItemUsePopup"); });
    EXPECT_FALSE(isAtRest()) << "the dice are still to be offered";
}

TEST_F(TempoEdoJourney, NobodyMovesOnWhileThePartyEats)
{
    begin("lockkeeper");
    tapUntil([this] { return stage.CanTap(tile(3)) && isOpen(); });
    tap("MenuTabButton");
    tap("RecoverButton/Face");
    waitFor("SupplyPopup/CloseButton");
    // Reaches the tile system directly, as a tap through the open popup would not get there.
    Scenes::FindComponent<TapTileSystem>()->ForceTap(3); // it was on its way
    stage.Pass(3);
    // For three seconds no step may be sent. After the popup closes exactly one has to follow, so
    // the tap is held back and neither lost nor doubled.
    EXPECT_EQ(server().CountOf("/sally/eventforward"), 0);
    tap("SupplyPopup/CloseButton");
    EXPECT_TRUE(stage.Until([this] { return server().CountOf("/sally/eventforward") == 1; }));
}

}
