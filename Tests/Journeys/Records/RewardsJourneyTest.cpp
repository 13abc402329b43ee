/*
 * Claims rewards from missions and the gift box, looks through the belongings, and compares the
 * game with the server. A test first gives the player something to claim, through the changes
 * option or AddTally(), then opens an entry of the menu, receives, and closes the popups with
 * dismiss(). Koban is noted before a claim where its gain is checked. Several tests call
 * lookAtBelongings() before expectSameAsServer(), so that the game's counts are up to date by
 * then.
 */
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Possession/PossessionPopupScrollViewItem.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

class RewardsJourney : public PlayerJourney {
protected:
    void openFromMenu(const std::string& inEntry)
    {
        press("MorvekHeader/MenuButton");
        press(inEntry);
    }
    // The game learns of most items only where it shows them.
    void lookAtBelongings()
    {
        stage.Pass(1);
        ASSERT_TRUE(stage.Until(isOpen));
        goTo(MorvekScene::Home);
        openFromMenu("PossessionEntry");
        waitFor("PossessionPopup/OtherTab");
    }
    // The button is looked for inside the popup, as the same name occurs in others. The picture is
    // named after the popup, and the wait at the end keeps the next press from meeting a popup
    // that is still closing.
    void dismiss(const std::string& inPopup, const std::string& inButton = "ReturnButton")
    {
        waitFor(inPopup + "/" + inButton);
        stage.Pass(0.4);
        see(inPopup);
        stage.Tap(inPopup + "/" + inButton);
        waitUntilGone(inPopup);
    }
    // Waits for the scene to start first, since its end would otherwise seem to have come already.
    void welcomeSword()
    {
        ASSERT_TRUE(stage.Until([] { return AdvManager::IsPlaying() && isOpen(); }));
        tapUntil([] { return !AdvManager::IsPlaying() && isOpen(); });
    }
};

TEST_F(RewardsJourney, ClaimsTheDaysMissionsOnce)
{
    stage.SetFrameSeconds(0.25);
    begin("newcomer", {.changes = "record sorties=1 forgings=1", .language = "en"});
    onServer([](LocalServer::Player& player) { AddTally(player, LocalServer::Tally::Sorties); });
    openFromMenu("MissionEntry");
    readFox();
    waitFor("DailyPage/ReceiveAllButton");
    EXPECT_FALSE(stage.CanSee("EventsTab"));
    EXPECT_EQ(stage.Read("DailyBadge"), "2");

    const int koban = PlayerData::Current().money;
    stage.Tap("DailyPage/ReceiveAllButton");
    dismiss("MissionRewardReceiveItemsPopup");
    EXPECT_FALSE(stage.CanSee("DailyBadge"));
    see("Claimed");
    stage.Tap("MainTab");
    see("Main");
    dismiss("MissionPopup", "CloseButton");
    EXPECT_EQ(PlayerData::Current().money, koban + 100);
    lookAtBelongings();
    expectSameAsServer();
}

TEST_F(RewardsJourney, RenewsABoardThatTheNightHasOvertaken)
{
    begin("veteran", {.now = "2026-12-10 23:00:00", .language = "ja"});
    onServer([](LocalServer::Player& player) { AddTally(player, LocalServer::Tally::Sorties); });
    openFromMenu("MissionEntry");
    waitFor("DailyPage/ReceiveAllButton");
    EXPECT_EQ(stage.Read("DailyBadge"), "2");
    // Two hours from 23:00 lead to 01:00 of the next day, so the claim meets a board that is out
    // of date. A notice answers it, and the badge falls from 2 to 1.
    passTime(2h);
    stage.Tap("DailyPage/ReceiveAllButton");
    press("SingleButton");
    ASSERT_TRUE(stage.Until([this] { return stage.Read("DailyBadge") == "1"; })); // for being there that day
    expectSameAsServer();
}

TEST_F(RewardsJourney, ReceivesTheGiftsThatThereIsRoomFor)
{
    // With this limit on swords and this stock of item 1002, not everything finds room: two gifts
    // have to stay in the box after the claim.
    begin("veteran", {.changes = "set Profile {\"max_sword\": 100}\nitem 1002 count=50", .language = "en"});
    openFromMenu("ReceiveBoxEntry");
    const int koban = PlayerData::Current().money;
    press("WaitingPage/ReceiveAllButton");
    waitFor("ReceivedItemPopup/ReturnButton");
    EXPECT_EQ(PlayerData::Current().money, koban + 1000);
    stage.Pass(0.4);
    see("Received");
    stage.Tap("ReceivedItemPopup/ReturnButton");
    // The first press turns the popup to its warning; only the second closes it.
    waitToSee("ReceivedItemPopup/WarningText");
    dismiss("ReceivedItemPopup");
    waitFor("HistoryTab");
    onServer([](LocalServer::Player& player) { EXPECT_EQ(CountGifts(player), 2); });

    stage.Tap("HistoryTab");
    waitToSee("HistoryPage/Done");
    EXPECT_EQ(differencesFromServer(true), std::vector<std::string>()); // the reply's counts go by base item
    dismiss("ReceiveBoxPopup", "CloseButton");
    lookAtBelongings();
    expectSameAsServer();
}

TEST_F(RewardsJourney, AGiftWhoseTimeRunsOutHoldsUpNoOthers)
{
    begin("newcomer",
          {.changes = "set GiftBox {\"gifts\": []}\ngift 1 8 5 expires=1h\ngift 4 0 1000\ngift 5 2 500",
           .language = "en"});
    openFromMenu("ReceiveBoxEntry");
    waitFor("WaitingPage/ReceiveAllButton");
    // One gift lasts an hour, so two hours after the list was opened it has expired. The first
    // claim brings a notice, and the second receives the other two, 1000 koban among them.
    passTime(2h);
    const int koban = PlayerData::Current().money;
    stage.Tap("WaitingPage/ReceiveAllButton");
    press("SingleButton");
    press("WaitingPage/ReceiveAllButton");
    dismiss("ReceivedItemPopup");
    waitFor("ReceiveBoxPopup/EmptyNote");
    EXPECT_EQ(PlayerData::Current().money, koban + 1000);
    expectSameAsServer();
}

TEST_F(RewardsJourney, AMissionsSwordWithoutRoomWaitsInTheGiftBox)
{
    // With a limit of two swords the reward has to go elsewhere: the mission announces it in the
    // text popup, and the sword appears as a row in the gift box.
    begin("newcomer", {.changes = "set Profile {\"max_sword\": 2}", .language = "en"});
    onServer([](LocalServer::Player& player) { AddTally(player, LocalServer::Tally::BossVictories, 5); });
    openFromMenu("MissionEntry");
    readFox();
    press("MainTab");
    press("MainPage/ReceiveAllButton");
    dismiss("MissionRewardReceiveTextPopup");
    dismiss("MissionPopup", "CloseButton");
    // The menu is still there beneath the closed missions, so its entry can be pressed at once.
    press("ReceiveBoxEntry");
    waitFor("GiftRow/ReceiveButton");
    EXPECT_EQ(stage.Read("GiftRow/TitleText"), "Hozuki ×1");
}

TEST_F(RewardsJourney, WelcomesTheSwordsOfAMissionAndAGiftWhileAnEventRuns)
{
    begin("delver", {.language = "en"});
    onServer([](LocalServer::Player& player) {
        AddTally(player, LocalServer::Tally::EventFloors, 5);
        AddTally(player, LocalServer::Tally::BossVictories, 5); // brings a sword
    });
    openFromMenu("MissionEntry");
    press("EventsTab");
    press("EventPage/ReceiveAllButton");
    dismiss("MissionRewardReceiveItemsPopup");
    see("Event");
    press("MainTab");
    press("MainPage/ReceiveAllButton");
    // Pressed without dismiss(), which would wait for the popup to go while its second page is
    // still to come.
    press("MissionRewardReceiveItemsPopup/ReturnButton");
    dismiss("MissionRewardReceiveItemsPopup"); // the new parties have a page of their own
    welcomeSword();
    dismiss("MissionPopup", "CloseButton");

    press("ReceiveBoxEntry");
    press("WaitingPage/ReceiveAllButton");
    waitFor("ReceivedItemPopup/ReturnButton");
    EXPECT_FALSE(stage.CanSee("ReceiveBoxPopup/EmptyNote")) << "the list is as it was loaded";
    dismiss("ReceivedItemPopup");
    welcomeSword();
    dismiss("ReceiveBoxPopup", "CloseButton");
    lookAtBelongings();
    expectSameAsServer();
}

// Runs its test once for each language listed below; the parameter goes into the options of
// begin().
class BelongingsIn : public RewardsJourney, public testing::WithParamInterface<const char*> { };

TEST_P(BelongingsIn, TheWholeNoteOfEachItemIsShown)
{
    begin("newcomer", {.language = GetParam()});
    // One of every consumable is put into the server's inventory before the popup opens, so that
    // each note has its turn.
    onServer([](LocalServer::Player& player) {
        for (const ConsumableMaster& row : LocalServer::Tables::All<ConsumableMaster>())
            player.Get<LocalServer::Inventory>().items.Set(row.ConsumableId, 1);
    });
    openFromMenu("PossessionEntry");
    waitFor("PossessionPopup/OtherTab");
    // Positions go down from 1 by steps of 0.05, giving pictures At100, At95, At90 and so on; the
    // 0.3 seconds let the list come to rest.
    for (float height = 1; height >= 0; height -= 0.05F) {
        stage.Find("Items").GetComponent<PossessionPopupScrollView>()->SetVerticalNormalizedPosition(height);
        stage.Pass(0.3);
        see(Format("At{:.0f}", 100 * height));
    }
}

INSTANTIATE_TEST_SUITE_P(All, BelongingsIn, testing::Values("ja", "en", "zhtw"));

TEST_F(RewardsJourney, OpensBoxesOfKoban)
{
    begin("newcomer", {.changes = "item 13 count=3\nitem 3 2 count=2", .language = "zhtw"});
    openFromMenu("PossessionEntry");
    waitFor("PossessionPopup/OtherTab");
    stage.Pass(0.5);
    see("All");
    stage.Tap("PossessionPopup/OtherTab");
    // The amount is left open and only a change is asked for. One press must also be enough to
    // make the button go.
    const std::string before = stage.Read("KobanText");
    press("UseItemButton");
    dismiss("PossessionUseItemResultPopup");
    EXPECT_NE(stage.Read("KobanText"), before);
    EXPECT_FALSE(stage.CanSee("UseItemButton"));
    expectSameAsServer();
}

}
}
