#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

constexpr int HELP_BILL = 8, CITRON = 2001;

class TradeJourney : public PlayerJourney {
protected:
    bool canUse(std::string_view inName) { return stage.Find(inName).GetComponent<Selectable>()->IsInteractable(); }
};

TEST_F(TradeJourney, TheSliderEndsAtWhatCanBePaidAndTheWholePriceIsShown)
{
    begin("veteran", {.at = MorvekScene::Trade, .changes = "item 2001 count=12", .language = "en"});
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
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    EXPECT_TRUE(stage.CanSee("Closed"));
    EXPECT_FALSE(stage.CanSee("ExecuteButton"));
}

}
}
