/*
 * Buys, trades and places rooms in the furniture scene, and compares the client with the server's
 * collection. The tests choose a room by its name in the list, press the execute button of the
 * open panel and answer the question that follows. Money, owned rooms, the first tab and the date
 * are set at the start, and they decide which rooms and buttons are offered.
 */
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Furniture/FurnitureSceneArguments.h"
#include "Server/Rules/Collection.h"
#include "Tests/Journeys/Home/HomeJourney.h"

namespace Morvek {
namespace {

class FurnitureJourney : public HomeJourney {
protected:
    // Each panel has an ExecuteButton of its own, so the panel's name has to lead the path.
    bool canExecute(const std::string& inPanel) { return canPress(inPanel + "/ExecuteButton"); }
    // Compares the shown names, so the name must be in the test's language. Inactive rows are
    // passed over, and the tap goes to the name's place on the screen. FAIL returns from here
    // only; the test itself runs on.
    void choose(const std::string& inName)
    {
        for (GameObject* const row : stage.Find("Rooms/Rows").Children()) {
            GameObject* const name = row->IsActive() ? row->Find("NameText") : nullptr;
            if (name && name->GetComponent<Text>()->GetText() == inName) {
                tapAt(Canvas::Of(*row)->ToScreen(name->GetTransform().Position()));
                return;
            }
        }
        FAIL() << inName;
    }
    void agreeAndReceive()
    {
        press("YesButton");
        press("SingleButton");
        // Without this wait the next press could meet the popup that is still closing.
        waitUntilGone("SingleButton");
    }
};

TEST_F(FurnitureJourney, ARoomIsExplainedBoughtPlacedAndLivedIn)
{
    begin("newcomer", {.at = MorvekScene::Furniture, .changes = R"(set Inventory {"money": 2400})", .language = "en"});
    readFox();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    EXPECT_FALSE(canExecute("SettingsContent")); // it is placed already

    press("ShopTab");
    waitFor("ShopContent");
    choose("Summer Garden");
    press("ShopContent/ExecuteButton");
    agreeAndReceive();
    // The room that was bought is no longer the selected one; the selection has moved to the next.
    EXPECT_EQ(stage.Read("Preview/NameText"), "Autumn Garden");
    // Of the 2,400 at the start the Summer Garden took 1,200, and the same sum is left for the
    // next room.
    EXPECT_TRUE(canExecute("ShopContent")); // 1,200 are just enough
    expectSameAsServer();

    press("SettingsTab");
    stage.Pass(0.5);
    see("DefaultKind");
    EXPECT_EQ(stage.Read("EverydayDropdown/Label"), "Everyday") << "which the new room isn't";
    press("AllTab");
    press("OrderButton");
    // One frame lets the rows take their new order, as choose taps where it finds the name.
    stage.Frame();
    choose("Summer Garden");
    press("SettingsContent/ExecuteButton");
    // Room 4 is the Summer Garden; once it is placed, it can't be placed again.
    ASSERT_TRUE(stage.Until([] { return PlayerData::Current().furniture_id == 4 && isOpen(); }));
    EXPECT_FALSE(canExecute("SettingsContent"));
    press("OtherDropdown");
    press("DropdownMask/Entry/Button");
    press("EverydayDropdown");
    pressBackKey();
    stage.Pass(0.3);
    EXPECT_TRUE(isOpen()) << "the list lies over the screen";
    see("Dropdown");
    goTo(MorvekScene::Home);
    waitFor("Chime");
}

TEST_F(FurnitureJourney, TheAnswerIsAboutTheRoomThatWasShown)
{
    begin("veteran",
          {.at = MorvekScene::Furniture,
           .arguments = Make<FurnitureSceneArguments>(FurnitureTabType::Shop),
           .changes = R"(set Collection {"rooms": [1]})"});
    press("ShopContent/ExecuteButton");
    waitFor("YesButton");
    // The spring garden comes as a gift meanwhile, and the selection behind the question moves on to summer.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Collection>().rooms.push_back(3); });
    // The server's list alone doesn't reach the client, so the event tells it of the gift while
    // the question is still open.
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Furniture);
    press("YesButton");
    // The purchase has to have been sent, or the unchanged rooms below would prove nothing.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/furniture/buy") == 1; }));
    stage.Pass(1);
    onServer([](LocalServer::Player& player) {
        // Room 3 is there once, as the gift, and summer's 4 is missing: the answer didn't buy the
        // room that the selection had moved on to.
        EXPECT_EQ(player.Get<LocalServer::Collection>().rooms, (std::vector {1, 3}));
    });
    stage.TakeReports(); // of the refusal
}

TEST_F(FurnitureJourney, CropsAreTradedForARoomOfTheSeasonOnce)
{
    begin("veteran",
          {.at = MorvekScene::Furniture,
           .arguments = Make<FurnitureSceneArguments>(FurnitureTabType::Exchange),
           .changes = R"(set Collection {"rooms": [1, 2, 3, 4, 5, 6, 7, 8, 9]})",
           .language = "ja"});
    waitFor("ExchangeContent");
    EXPECT_FALSE(stage.CanSee("Need2"));
    choose("狐の書斎");
    press("ExchangeContent/ExecuteButton");
    agreeAndReceive();
    EXPECT_EQ(stage.Read("Preview/NameText"), "狐の書斎");
    // The traded room stays selected but can't be traded for again.
    EXPECT_FALSE(canExecute("ExchangeContent"));
    expectSameAsServer();
    press("InstructionButton");
    press("SingleButton");
    waitUntilGone("SingleButton");

    press("ShopTab"); // the veteran has all the gardens, with which it begins
    waitFor("WarningText");
    EXPECT_FALSE(canExecute("ShopContent"));
    // With nothing left to buy there is no price to show, so the number is 0.
    EXPECT_EQ(stage.Read("RequiredNumText"), "0");
}

TEST_F(FurnitureJourney, InTheRainsItIsToldWhyNothingIsTraded)
{
    begin("veteran",
          {.at = MorvekScene::Furniture,
           .arguments = Make<FurnitureSceneArguments>(FurnitureTabType::Exchange),
           .now = "2027-06-28 12:00:00",
           .language = "en"});
    // The date alone makes the difference: the same player and tab offer a trade in the test
    // above, where no date is set.
    waitFor("Closed");
    EXPECT_FALSE(stage.CanSee("WarningIcon")); // nor words beside it
}

}
}
