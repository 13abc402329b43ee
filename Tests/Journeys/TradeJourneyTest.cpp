/*
 * Plays the trade screen against the local server: trading items, the guides of a first visit, and
 * the cellars whose boxes are opened with keys. Each test starts on the trade scene with stock and
 * progress set by its change text, presses its way through, and compares the labels, the player's
 * items or the server's count of requests. Rewards and guides lie over the screen, so they have to
 * be dismissed before the next button can be used.
 */
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/System/History/MorvekHistoryManager.h"
#include "Tests/Journeys/StoryJourney.h"

namespace Morvek {
namespace {

constexpr int HELP_BILL = 8, CITRON = 2001, KEY = 31;

class TradeJourney : public StoryJourney {
protected:
    using PlayerJourney::begin;

    bool canUse(std::string_view inName) { return stage.Find(inName).GetComponent<Selectable>()->IsInteractable(); }
    // Waits for the hint, since a tap on the wall is meant for the rewards once they are all
    // shown. The two frames let them go before the next press.
    void leaveRewards()
    {
        waitFor("TapHint");
        stage.Tap("OpenWall");
        stage.Frame(2);
    }
    // Opens what is left on the page that is shown, not in the whole cellar. A cellar with two
    // pages needs a call for each, with NextButton between them.
    void openAll()
    {
        press("OpenAllBoxesButton");
        press("CompleteButton");
        leaveRewards();
    }
};

TEST_F(TradeJourney, TheSliderEndsAtWhatCanBePaidAndTheWholePriceIsShown)
{
    begin("veteran", {.at = MorvekScene::Trade, .changes = "item 2001 count=12", .language = "en"});
    // Read beforehand, as the veteran may own some already and the check is on what the trade
    // adds.
    const int bills = UserItemDataManager::GetItemNum(HELP_BILL);
    press("PlusButton");
    stage.Frame(2);
    EXPECT_EQ(stage.Read("TimesText"), "2");
    EXPECT_FALSE(canUse("PlusButton")); // a trade takes five
    see("Offers");

    press("ExecuteButton");
    waitFor("YesButton");
    see("Confirmation");
    press("YesButton");
    waitFor("SingleButton");
    // Twelve citrons pay for two trades of five, which leaves 12 - 10 = 2. That is too few for
    // another, so the button is off. The six bills are three for each trade.
    EXPECT_EQ(UserItemDataManager::GetItemNum(CITRON), 2);
    EXPECT_EQ(UserItemDataManager::GetItemNum(HELP_BILL), bills + 6);
    EXPECT_FALSE(canUse("ExecuteButton"));
    expectSameAsServer();
}

TEST_F(TradeJourney, TheFirstVisitIsExplainedAlsoOutOfSeason)
{
    begin("veteran",
          {.at = MorvekScene::Trade, .changes = "now 2027-06-01 12:00:00\nset Guides {\"has_seen_all\": false}"});
    stage.Pass(2);
    see("Guide");
    readFox();
    // Waits for the request that records the guide and not just for the open screen, so the checks
    // below see the state after it.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    EXPECT_TRUE(stage.CanSee("Closed"));
    EXPECT_FALSE(stage.CanSee("ExecuteButton"));
}

TEST_F(TradeJourney, TheCellarsAreExplainedOnceAndTheWayBackFromTheShopLeadsToThem)
{
    begin("veteran",
          {.at = MorvekScene::Trade, .changes = R"(set Guides {"has_seen_all": false})", .language = "zhtw"});
    readFox();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    press("EventTab");
    readFox();
    press("Outside/ShopButton");
    ASSERT_TRUE(stage.Until([] { return Scenes::CurrentName() == "Shop" && isOpen(); }));
    // Going back has to return to the cellars and not to the first tab. The count of one then
    // shows that their guide was recorded once and not again on the return.
    MorvekHistoryManager::Back(MorvekScene::Shop);
    waitFor("Cellar1/CellarImage");
    EXPECT_EQ(server().CountOf("/guide/update"), 1);
}

TEST_F(TradeJourney, ACellarIsEmptiedToItsLastPageUnlocksTheNextAndIsRefilled)
{
    begin("veteran", {.at = MorvekScene::Trade, .changes = "item 31 count=64\nitem 3402 count=1", .language = "en"});
    press("EventTab");
    press("Cellar1/CellarImage");
    press("Box1/BoxClosedImage");
    stage.Pass(0.3);
    // With a single box selected on an untouched page, neither opening everything nor turning the
    // page is offered yet.
    EXPECT_FALSE(canUse("OpenAllBoxesButton"));
    EXPECT_FALSE(stage.CanSee("NextButton"));
    see("Selected");
    press("OpenBoxesButton");
    leaveRewards();
    openAll();
    press("NextButton");
    openAll();
    // Emptying both pages has used sixty of the 64 keys, so four are left.
    EXPECT_EQ(stage.Read("RoomCount/Remaining"), "0");
    EXPECT_EQ(UserItemDataManager::GetItemNum(KEY), 4);

    press("Inside/BackButton");
    press("SingleButton"); // the Back Room is open
    EXPECT_EQ(server().CountOf("/trade/room_open_effect"), 1);
    press("ResetButton");
    press("SelectToggle");
    press("YesButton");
    press("SingleButton");
    // The refilled cellar counts its twenty boxes from the start again.
    EXPECT_EQ(stage.Read("Cellar1/Remaining"), "20");
    EXPECT_EQ(stage.Read("Tags/Held"), "0");
}

TEST_F(TradeJourney, ASwordComesOutOfTheLastBoxAndTheScreenIsUsableAfterHisStory)
{
    begin("veteran",
          {.at = MorvekScene::Trade,
           .changes =
               R"(item 31 count=3
set TreasureCellars {"season_id": 1, "rooms": {"2": {"is_unlocked": true, "is_unlocking_shown": true, "opened": )"
               R"({"1":1,"2":2,"3":2,"4":2,"5":3,"6":3,"7":3,"8":3,"9":3,"10":4,"11":4,"12":4,"13":4,"14":4}}}})",
           .language = "ja"});
    press("EventTab");
    press("Cellar2/CellarImage");
    press("Box0/BoxClosedImage");
    press("OpenBoxesButton");
    // The story of the sword comes before the reward, so the test taps on until the name of the
    // item in the box can be seen.
    tapUntil([this] { return stage.CanSee("Box0/ItemNameText"); });
    leaveRewards();
    ASSERT_TRUE(stage.Until([] { return isOpen(); }));
    EXPECT_EQ(stage.Read("RoomCount/Remaining"), "0");
}

}
}
