/*
 * Plays practice battles against the five opponents of the day, from the choice of one through his
 * party and the player's own to the battle and back. The server holds who the opponents are and
 * which were fought, so the tests replace that state behind the game's back and then make the
 * screen load it again.
 */
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/Castle/CastleJourney.h"

namespace Morvek {

namespace {

class PracticeJourney : public CastleJourney {
protected:
    void drawNewOpponents() // as on another day
    {
        // The game doesn't notice this by itself. The tests follow it with NotifyItemReceived,
        // which makes the screen ask the server again.
        onServer([](LocalServer::Player& player) { player.Overwrite("Rivals", R"({"day": 0})"); });
    }
};

TEST_F(PracticeJourney, FightsAnOpponentOnceADay)
{
    begin({.at = MorvekScene::Practice, .language = "en"});
    EXPECT_FALSE(stage.CanSee("Opponent1/CommentGO"));
    tap("MessageToggle");
    EXPECT_TRUE(SaveUtill::GetBoolean("MessageFlag", false));
    see("Opponents");
    tap("Opponent1/SelectButton");
    waitFor("SelectOpponentButton");
    see("TheirParty");
    tap("TurnButton");
    tap("TurnButton");
    see("TheirChart");
    tap("SelectOpponentButton");
    see("OwnParty");
    tap("StartButton/Button");

    waitFor("Formation1");
    see("Formation");
    pressBackKey();
    pressBackKey();
    EXPECT_TRUE(MorvekHistoryManager::HasAction()) << "the two pages behind the battle stay as they are";
    tapUntil([this] { return server().CountOf("/practice") == 2 && isOpen(); });
    see("Fought");
    EXPECT_TRUE(stage.CanSee("Opponent1/ResultIconImage"));
    EXPECT_FALSE(stage.CanSee("Opponent1/SelectButton"));
    EXPECT_FALSE(MorvekHistoryManager::HasAction());
    // The battle's music mustn't keep its priority, or it would still rule over the castle's.
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), 0);

    // After a new start the result can't come from the screen's memory, so it must have been kept
    // with the player.
    restart();
    waitFor("Opponent2/SelectButton");
    EXPECT_TRUE(stage.CanSee("Opponent1/ResultIconImage"));

    // New opponents come with the reply after a gift, and the rows show them.
    drawNewOpponents();
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword);
    waitFor("Opponent1/SelectButton");
}

TEST_F(PracticeJourney, GoesBackPageByPage)
{
    begin({.at = MorvekScene::Practice, .language = "ja"});
    see("Opponents");
    tap("Opponent5/SelectButton");
    tap("SelectOpponentButton");
    tap("PartyEditor/BackButton");
    waitFor("SelectOpponentButton");
    see("TheirParty");
    tap("ListButton");
    waitFor("Opponent5/SelectButton");
}

// The new opponents arrive while the page of a party member is open, three presses deep. The
// second round shows that the screen which was built anew can be used just as fully as the first.
TEST_F(PracticeJourney, BeginsAnewWhenMidnightFindsThePlayerAmongHisWarriors)
{
    begin({.at = MorvekScene::Practice, .language = "en"});
    for (int day = 0; day < 2; ++day) {
        tap("Opponent5/SelectButton");
        tap("SelectOpponentButton");
        tap("Member2/ChangeButton");
        drawNewOpponents();
        MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword);
        waitFor("Opponent5/SelectButton");
    }
}

}

}
