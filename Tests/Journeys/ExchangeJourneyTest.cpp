/*
 * Exchanges seals for swords, items and rooms, and checks the client's count of them after each
 * test's last exchange. Both tests begin directly in the exchange scene with a set number of
 * seals; agree asks and confirms, and the caller closes what follows with SingleButton. Requests
 * counted on the server show when a guide has been recorded or the lists were loaded again.
 */
#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Tests/Journeys/StoryJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

// The same ids stand as plain numbers in the "item" changes of the tests, so the two have to be
// changed together.
constexpr int SEAL = 58, YEAR_END_SEAL = 3403;

class ExchangeJourney : public StoryJourney {
protected:
    using PlayerJourney::begin;

    bool canExchange() { return stage.Find("ExchangeButton").GetComponent<Selectable>()->IsInteractable(); }
    // The number is the total of guides recorded so far, not the guide's own: 1 for the first, 2
    // for the second.
    void readGuide(int inNumber)
    {
        readFox();
        ASSERT_TRUE(stage.Until([&] { return server().CountOf("/guide/record") == inNumber && isOpen(); }));
        stage.Frame(2); // then the selected sword's voice is loaded, behind the input wall
    }
    void agree()
    {
        press("ExchangeButton");
        press("YesButton");
    }
};

TEST_F(ExchangeJourney, SealsBringASwordAnItemAndARoomOnce)
{
    begin("veteran",
          {.at = MorvekScene::Exchange,
           .changes = "item 58 count=95\nset Collection {\"rooms\": [1], \"room\": 1}",
           .language = "ja"});
    stage.Pass(1);
    agree();
    tapUntil([this] { return stage.CanSee("SingleButton"); });
    press("SingleButton");
    EXPECT_FALSE(canExchange()); // 45 are left of the 50 that he takes

    press("ToolTab");
    agree();
    press("SingleButton");
    press("FurnitureTab");
    agree();
    press("SingleButton");
    // The 45 seals left after the sword paid for the item and the room together, so none remain
    // for this one.
    EXPECT_EQ(stage.Read("SpendNumText"), "60"); // the next room is selected
    EXPECT_EQ(UserItemDataManager::GetItemNum(SEAL), 0);
    waitFor("HadTag");
    expectSameAsServer();
}

TEST_F(ExchangeJourney, AnExchangeThatHasClosedTakesNoSeals)
{
    begin("veteran",
          {.at = MorvekScene::Exchange,
           .changes = "now 2027-01-15 23:50:00\nitem 3403 count=80\nset Guides {\"has_seen_all\": false}",
           .language = "en"});
    readGuide(1);
    press("LimitedTab");
    readGuide(2);
    // From 23:50 to 00:05 on the next day, past the closing, while the screen still shows the old
    // offer.
    passTime(15min);
    agree();
    press("SingleButton");
    // The second loading follows the refusal and takes the closed tab away.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/exchange/index") == 2 && isOpen(); }));
    waitFor("WalkTab");
    EXPECT_FALSE(stage.CanSee("LimitedTab"));
    EXPECT_EQ(UserItemDataManager::GetItemNum(YEAR_END_SEAL), 80);
}

}
}
