/*
 * Plays the forge and the making of soldiers the way a player would, against a server that runs
 * inside the test. A journey begins from a named starting player, to whom changes can be applied.
 * Presses go to controls by their path, passTime moves the clock, and results are read back as
 * texts from the stage. New swords have to be met before the screen takes touches again, and the
 * fixture's two helpers lead through that. Several tests then compare the game with the server, so
 * that a number is right on both sides.
 */
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guests.h"
#include "Server/Rules/Inventory.h"
#include "Tests/Journeys/PlayerJourney.h"
#include "Tests/Journeys/Story/StoryJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

// The using declaration keeps the begin that takes a starting player's name callable here, even
// where StoryJourney has a begin of its own.
class ForgeJourney : public StoryJourney {
protected:
    using PlayerJourney::begin;

    // Taps through what swords have to say, until that is there again.
    void meetThemUntil(const std::string& inName)
    {
        // The talk has to have begun first. Without this wait the condition below could hold
        // before a word is said, and the helper would return too early. A failed ASSERT leaves
        // this helper alone, so the calling test still goes on with its next line.
        ASSERT_TRUE(stage.Until(AdvManager::IsPlaying));
        stage.Pass(1);
        EXPECT_FALSE(stage.CanTap("ForgeTab")) << "the forge beneath takes touches";
        // The end of the talk isn't enough: the screen must also take touches and show the named
        // control, since callers press or read right after this.
        tapUntil([&] { return !AdvManager::IsPlaying() && isOpen() && stage.CanSee(inName); });
        stage.Pass(2);
    }

    // The same with the button that ten at once have.
    void skipToAllTen()
    {
        waitToSee("MultipleForgeSkipButton");
        stage.Pass(1.3); // he is about to speak
        stage.Tap("MultipleForgeSkipButton");
        tapUntil([this] { return stage.CanSee("MultipleForgeResult") && isOpen(); });
        // The skip comes at about the moment he speaks, so a line that has begun or is due mustn't
        // sound over the results.
        EXPECT_FALSE(MorvekSoundManager::IsPlayingVoice());
        // The list can be seen before its close button takes a press, and callers press that
        // button next.
        ASSERT_TRUE(stage.Until([this] { return canPress("MultipleForgeResult/CloseButton"); }));
    }
};

// One order goes through the whole round of slot 2, which the name of its button tells:
// SelectForgeButton when free, HelpButton while the work runs, CompleteButton when the time is up,
// and SelectForgeButton again once the sword has been met.
TEST_F(ForgeJourney, ASwordIsForgedWaitedForAndWelcomed)
{
    stage.SetFrameSeconds(0.25);
    begin("newcomer", {.at = MorvekScene::Forge, .language = "en"});
    EXPECT_TRUE(stage.CanSee("Slot3/ExtensionButton"));
    press("Slot2/SelectForgeButton");
    press("Charcoal/Hundreds/UpButton");
    EXPECT_EQ(stage.Read("Charcoal/After/Number"), "750");
    press("ForgeStartButton");
    stage.Pass(0.4);
    see("Smith");
    waitFor("Slot2/HelpButton");
    EXPECT_EQ(stage.Read("Tokens/Count"), "8");

    passTime(1h);
    press("Slot2/CompleteButton");
    meetThemUntil("Slot2/SelectForgeButton");
    EXPECT_EQ(stage.Read("Held/Count"), "3");
    press("Slot2/SelectForgeButton");
    waitFor("ForgeStartButton");
    EXPECT_EQ(stage.Read("Charcoal/Hundreds/DigitText"), "1") << "the recipe is remembered";
    EXPECT_FALSE(stage.Find("OneSmith").Find("Hammer")->IsActiveSelf()) << "and nobody strikes yet";
    // Two ways lead from the recipe back to the slots, and both are tried: its own back button,
    // then a press on the tab that is already open.
    press("RecipeTab/BackButton/Button");
    press("Slot2/SelectForgeButton");
    press("ForgeTab");
    waitFor("Slot2/SelectForgeButton");
    expectSameAsServer();

    press("DismantleTab");
    // Locking one sword is enough to empty the list, so of the three held just one could be
    // dismantled.
    press("Swords/LockGO");
    waitToSee("EmptyNote");
}

// The hall starts full: the newcomer holds two swords and the limit is set to two. The reward
// raises the limit by ten, to 12, and the order at the end shows that the new room counts without
// leaving the scene.
TEST_F(ForgeJourney, CarpentersToolsFromAMissionMakeRoomAtOnce)
{
    begin("newcomer", {.at = MorvekScene::Forge, .changes = "set Profile {\"max_sword\": 2}", .language = "en"});
    // Puts twenty swords in the album, ids 1, 5, 9 and so on up to 77. It has to happen before the
    // missions are opened and their rewards received.
    onServer([](LocalServer::Player& player) {
        for (int swordId = 1; swordId <= 4 * 20; swordId += 4)
            LocalServer::AddToAlbum(player, swordId);
    });
    press("MorvekHeader/MenuButton");
    press("MissionEntry");
    readFox();
    press("MainTab");
    press("MainPage/ReceiveAllButton");
    press("MissionRewardReceiveItemsPopup/ReturnButton");
    press("MissionPopup/CloseButton");
    press("GlobalMenuPopup/CloseButton");
    ASSERT_TRUE(stage.Until([this] { return stage.Read("Held/Most") == "12"; }));
    press("Slot2/SelectForgeButton");
    press("ForgeStartButton");
    waitFor("Slot2/HelpButton");
}

// The changes empty the box before they add a gift, so receiving everything takes that one alone.
// The limit is compared with its earlier value, because what matters is that it moves while the
// scene stays open.
TEST_F(ForgeJourney, TheGiftBoxStaysOpenUntilCarpentersToolsHaveMadeRoom)
{
    begin("newcomer",
          {.at = MorvekScene::Forge, .changes = "set GiftBox {\"gifts\": []}\ngift 1 10 1", .language = "en"});
    const std::string before = stage.Read("Held/Most");
    press("MorvekHeader/MenuButton");
    press("ReceiveBoxEntry");
    // The fault meets the next call to this path, so it has to be set before the press that leads
    // to the call.
    server().FailNext("/user/param", EmbeddedServer::Fault::Failed); // the game asks again
    press("WaitingPage/ReceiveAllButton");
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/user/param") > 0; }));
    // A request has reached the server by now, but the first one fails. Until the game has its
    // answer the box mustn't close, or the player could go back to a hall that still shows the old
    // limit.
    EXPECT_FALSE(stage.CanTap("ReceiveBoxPopup/CloseButton"));
    press("ReceivedItemPopup/ReturnButton");
    press("ReceiveBoxPopup/CloseButton");
    press("GlobalMenuPopup/CloseButton");
    EXPECT_TRUE(stage.Until([&] { return stage.Read("Held/Most") != before; }));
}

TEST_F(ForgeJourney, AGuestOfASurveyTakesNoPlaceInTheHall)
{
    begin("newcomer", {.at = MorvekScene::Forge, .language = "en"});
    EXPECT_EQ(stage.Read("Held/Count"), "2");
    onServer([](LocalServer::Player& player) { LocalServer::WelcomeGuest(player, 1, 117, 0); });
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword); // the screen begins anew
    // The first call to /forge came with begin, the second with the new start of the screen.
    // Without waiting for it, the count below could be read from the old screen, which says 2 in
    // either case.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/forge") == 2 && isOpen(); }));
    EXPECT_EQ(stage.Read("Held/Count"), "2");
}

TEST_F(ForgeJourney, TenAtOnceEarnPointsAndNeedHelpOnlyForTheUnfinished)
{
    begin("veteran",
          {.at = MorvekScene::Forge, .changes = "item 4 count=10", .now = "2026-12-25 12:00:00", .language = "ja"});
    press("Slot2/SelectMultipleForgeButton");
    press("MileageSetCheckButton");
    stage.Tap("Tablets/Choice");
    EXPECT_EQ(stage.Read("MileagePointText"), "+150");
    press("MultipleForgeStartButton");
    waitFor("ExchangeConfirmPopup/YesButton");
    EXPECT_NE(stage.Read("Charcoal/CostText"), "0");
    see("Price");
    press("ExchangeConfirmPopup/YesButton");
    waitFor("Slot2/MultipleForgeStateButton");
    // The points are credited when the order starts, long before the swords are ready: the 150
    // that were promised above are already the balance.
    EXPECT_EQ(stage.Read("Mileage/BeforeText"), "150");

    // After 110 minutes some of the ten are finished and others aren't, which is the mixed state
    // that the count of help bills below depends on.
    passTime(110min);
    press("Slot2/MultipleForgeStateButton");
    press("BgButton");
    press("Slot2/HelpButton");
    press("ConfirmButton");
    skipToAllTen();
    see("Ten");
    press("MultipleForgeResult/CloseButton");
    waitFor("Slot2/SelectForgeButton");
    // The veteran's 100 swords and the ten new ones.
    EXPECT_EQ(stage.Read("Held/Count"), "110");
    // The veteran has 20 help bills. One for each of the ten swords would leave 10, so a different
    // number shows that finished swords cost none.
    EXPECT_NE(stage.Read("HelpBills/Count"), "10");
    expectSameAsServer();
}

TEST_F(ForgeJourney, WhatPointsBuyIsCountedAmongTheGifts)
{
    begin("veteran",
          {.at = MorvekScene::Forge,
           .changes = R"(set Mileage {"event_id": 24324, "point": 190})",
           .now = "2026-12-25 12:00:00",
           .language = "en"});
    // Taken before the order, as the reward arrives with its reply. The game's own count has to
    // rise by one although the gift box is never opened here.
    const int before = PlayerData::Current().ReceiveBoxCount;
    press("Slot2/SelectForgeButton");
    press("MileageSetCheckButton");
    press("ForgeStartButton");
    waitFor("SingleButton");
    see("Earned");
    press("SingleButton");
    EXPECT_EQ(PlayerData::Current().ReceiveBoxCount, before + 1);
}

// From 390 points the ten orders go past more than one reward. One popup tells of both swords, and
// its text has to name 400.
TEST_F(ForgeJourney, TenAtOnceMayEarnTwoSwords)
{
    begin("veteran",
          {.at = MorvekScene::Forge,
           .changes = "item 4 count=10\n"
                      R"(set Mileage {"event_id": 24324, "point": 390})",
           .now = "2026-12-25 12:00:00",
           .language = "en"});
    press("Slot2/SelectMultipleForgeButton");
    press("MileageSetCheckButton");
    press("MultipleForgeStartButton");
    press("ExchangeConfirmPopup/YesButton");
    waitFor("SingleButton");
    see("EarnedTwo");
    EXPECT_TRUE(stage.Read("CommonPopup/Body").contains("400"));
}

TEST_F(ForgeJourney, AHelpItemBringsTheSwordAtOnceAndAGiftReturnsToTheSameSlot)
{
    begin("veteran", {.at = MorvekScene::Forge, .language = "zhtw"});
    press("Slot3/SelectForgeButton");
    waitFor("ForgeStartButton");
    // A Ref turns false once its object is destroyed. That tells the old tab from the new one,
    // which a search by the same name couldn't do.
    const Ref<GameObject> oldTab = &stage.Find("RecipeTab");
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword);
    ASSERT_TRUE(stage.Until([&] { return !oldTab; }));

    // Slot 3 isn't selected again here: the rebuilt screen must have come back to its recipe by
    // itself, or these controls wouldn't be there. The bill then brings the sword without
    // passTime, and 20 bills become 19.
    press("HelpBills/Choice");
    press("ForgeStartButton");
    meetThemUntil("Slot3/SelectForgeButton");
    EXPECT_EQ(stage.Read("HelpBills/Count"), "19");
    expectSameAsServer();
}

// The limit of 100 equals the number of swords the veteran holds, so the hall is full. Slot 1 is
// tried both while it still needs help and after two hours, when it is complete.
TEST_F(ForgeJourney, TellsWhatIsShortAndSendsNothing)
{
    begin("veteran",
          {.at = MorvekScene::Forge,
           .changes = "resources 12000 bill=8\nset Profile {\"max_sword\": 100}",
           .language = "en"});
    press("Slot1/HelpButton");
    press("SingleButton");
    passTime(2h);
    press("Slot1/CompleteButton");
    press("SingleButton");
    // The refusals come from the game itself. Counts can't be negative, so a sum of 0 means that
    // neither path was called.
    EXPECT_EQ(server().CountOf("/forge/fast") + server().CountOf("/forge/complete"), 0);

    press("Slot2/SelectMultipleForgeButton");
    press("GoToShopPopup/ShopButton");
    EXPECT_TRUE(stage.Until([] { return Scenes::CurrentName() == "Shop"; }));
}

TEST_F(ForgeJourney, AnEventThatEndsWhileTheRecipeIsDialledCostsNothing)
{
    begin("veteran", {.at = MorvekScene::Forge, .now = "2026-12-31 23:50:00", .language = "en"});
    // The first round orders at 23:50, while the event runs. The second opens its recipe before
    // midnight and starts it at ten past, so the clock must move after the wait for
    // ForgeStartButton and before the press.
    for (const std::string slot : {"Slot2", "Slot3"}) {
        press(slot + "/SelectForgeButton");
        waitFor("ForgeStartButton");
        if (slot == "Slot2")
            press("MileageSetCheckButton");
        else
            passTime(20min);
        press("ForgeStartButton");
    }
    press("SingleButton"); // it is over
    // The first /forge came with begin. The second means that the refused order made the screen
    // load its state anew.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/forge") == 2; }));
    press("SingleButton"); // what has become of the points
    waitFor("Slot3/SelectForgeButton");
    // The order in slot 2 has been paid for; the refused one in slot 3 mustn't lower the number
    // further.
    EXPECT_EQ(stage.Read("Tokens/Count"), "119");
    expectSameAsServer();
}

// Sword 5 is in the album but not among the swords held, so all ten targets are of a kind that the
// player once had and lost.
TEST_F(ForgeJourney, OfThoseWhoComeAgainAfterALossTheFirstIsLockedAndTheOthersCanBeDismantled)
{
    begin("newcomer",
          {.at = MorvekScene::Forge,
           .changes = "set Collection {\"album\": {\"1\": 1, \"5\": 1, \"85\": 1}}\n"
                      "set Jobs {\"running\": [{\"slot\": 2, \"targets\": [5, 5, 5, 5, 5, 5, 5, 5, 5, 5]}]}\n"
                      "sword 9\nduty 9 0 0 0 0 0 left=1h",
           .language = "en"});
    press("Slot2/CompleteButton");
    skipToAllTen();
    press("MultipleForgeResult/CloseButton");
    waitFor("Slot2/SelectForgeButton");
    expectSameAsServer();

    press("DismantleTab");
    press("SelectAllButton");
    press("DismantleButton");
    press("SwordSelectDetailPopup/OkButton");
    // Two swords of the newcomer, number 9 on duty and the ten new ones make 13. The first of the
    // ten is locked, nine are dismantled, and 4 remain.
    ASSERT_TRUE(stage.Until([this] { return stage.Read("Held/Count") == "4"; }));
    expectSameAsServer();
}

TEST_F(ForgeJourney, DismantlesOnlySpareSwords)
{
    begin("veteran", {.at = MorvekScene::Forge, .language = "en"});
    press("DismantleTab");
    press("Swords/SelectButton");
    EXPECT_EQ(stage.Read("SelectNumText"), "1");
    press("Swords/LockGO");
    ASSERT_TRUE(stage.Until([this] { return stage.Read("SelectNumText") == "0"; })) << "a locked sword stays chosen";
    press("SelectAllButton");
    // Thirty is as many as one choice takes, not the number of spare swords: select buttons come
    // back after the dismantling, when 70 of the 100 are left.
    EXPECT_EQ(stage.Read("SelectNumText"), "30");
    EXPECT_FALSE(stage.CanSee("Swords/SelectButton"));
    EXPECT_FALSE(canPress("SelectAllButton"));
    press("DismantleButton");
    press("SwordSelectDetailPopup/OkButton");
    // Stops in the middle of the animation for the picture. The count is awaited afterwards, as it
    // changes later.
    stage.Pass(0.7);
    see("Shrinking");
    ASSERT_TRUE(stage.Until([this] { return stage.Read("Held/Count") == "70"; }));
    waitFor("Swords/SelectButton");
    expectSameAsServer();
}

TEST_F(ForgeJourney, TheTutorialLeadsToTheSecondSword)
{
    begin("recruit", {.at = MorvekScene::Forge, .language = "en"});
    pressHole();
    // After the first press the fox speaks twice, followed by one press and then by two.
    for (const int holes : {1, 2}) {
        readFox();
        for (int hole = 0; hole < holes; ++hole)
            pressHole();
    }
    meetThemUntil("Slot1/SelectForgeButton");
    readFox();
    EXPECT_TRUE(Tutorial::IsCompletedTo(Tutorial::Step::ForgeEnd));
    EXPECT_TRUE(stage.Until([] { return Scenes::CurrentName() == "Party"; }));
}

TEST_F(ForgeJourney, SoldiersAreMadeOnceAndTenTimesAndDisbanded)
{
    begin("newcomer", {.at = MorvekScene::Produce, .changes = "item 42", .language = "en"});
    const auto held = [this] { return std::stoi(stage.Read("Held/Count")); };
    const int before = held();
    // The first try yields nothing and has to be tapped away. The second yields one, so the count
    // is up by one after both.
    press("CreateButton"); // they fail
    stage.Pass(1.2);
    see("Making");
    press("TapButton");
    press("CreateButton");
    press("TapButton");
    EXPECT_TRUE(stage.Until([&] { return held() == before + 1; })) << held();

    press("Steel/Hundreds/UpButton");
    // Gives the last item row a name of its own, so that the press below can reach it by path. The
    // list mustn't be empty here.
    stage.Find("CreateTab/Items").Children().back()->SetName("Pattern");
    press("Pattern/Choice");
    EXPECT_EQ(stage.Read("Steel/Hundreds/DigitText"), "0") << "the pattern takes the least amounts";
    press("MultipleButton");
    press("ExchangeConfirmPopup/YesButton");
    stage.Pass(3);
    for (int i = 0; i < 2; ++i)
        MorvekHistoryManager::Back(MorvekScene::Produce); // does nothing now
    press("SkipButton");
    press("TapButton");
    const int most = held();
    // One from the single try and ten from the multiple one.
    EXPECT_EQ(most, before + 11);

    press("DestroyTabButton");
    press("Soldiers/SelectButton");
    press("ChangeButton");
    press("DestroyButton");
    press("YesButton");
    ASSERT_TRUE(stage.Until([&] { return held() == most - 1; }));
    expectSameAsServer();
}

TEST_F(ForgeJourney, TheTutorialShowsTheSoldiersThatAreThereAlready)
{
    begin("recruit", {.at = MorvekScene::Produce, .changes = R"(set Profile {"tutorial": 10})", .language = "ja"});
    pressHole();
    pressHole();
    readFox();
    EXPECT_TRUE(stage.Until([] { return Scenes::CurrentName() == "Party"; }));
    // Arriving at the party scene isn't proof enough: the lesson has to get there without asking
    // the server to make soldiers.
    EXPECT_EQ(server().CountOf("/produce/start"), 0);
}

}
}
