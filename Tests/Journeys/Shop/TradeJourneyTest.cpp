/*
 * Plays the trade screen, its cellars of boxes and the home banners the way a player does, against
 * a server that the tests can question and make fail. Each test calls begin with a player and,
 * where needed, a scene, a clock and lines of changes to that player's data, then works the screen
 * by object names. The fixture's helpers hold the paths that several tests share. Results are read
 * from the screen, from the client's item counts and from the number of requests the server has
 * had, and several tests end by comparing client and server. The numbers in the setups are chosen
 * together with the expected ones, so change them in pairs.
 */
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Purchase/Goods/PurchaseScrollView.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Trade/TradeApi.h"
#include "Scripts/Scenes/Home/Banners/EventMiniBannerImage.h"
#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Rewards.h"
#include "Tests/Journeys/Shop/CounterJourney.h"

namespace Morvek {
namespace {

constexpr int HELP_BILL = 8, YUZU = 2001, KEY = 31, LIMITED_SEAL = 58;
constexpr int FULL_HALL = 1; // places

// Another server may ask for no keys.
struct FreeBoxes {
    // False unless a test's changes set it, so the other tests keep the server's normal price.
    bool are_free = false;

    RECORD(FreeBoxes, are_free)
};

// Changes the finished reply and not the server's rules. The flag is tested first, so treasurebox
// and open are followed only for a player whose boxes are free.
void askForNoKeys(LocalServer::Call& ioCall, TradeTopApi& ioReply)
{
    if (ioCall.player.Get<FreeBoxes>().are_free)
        ioReply.treasurebox->open->key_cost = 0;
}

// No test names this object; it has to exist before the server answers, which is why it stands at
// namespace scope.
const LocalServer::ReplyAddition FREE_BOXES {askForNoKeys};

// Starts a test in the cellars directly, so it needs no press on EventTab.
Shared<SceneArguments> cellars() { return Make<TradeSceneArguments>(TradeTabType::Event); }

class TradeJourney : public CounterJourney {
protected:
    // Expects the rewards to be on screen or on their way. The tap comes after the hint shows, and
    // the two frames let the screen react before the caller's next step.
    void leaveRewards()
    {
        waitFor("TapHint");
        stage.Tap("OpenWall");
        stage.Frame(2);
    }
    // The rows come from one list and their children share names, so each row is renamed after its
    // ItemIndex and "Goods0/BuyButton" means exactly one button. Waiting for a BuyButton first
    // makes sure there are rows to rename. The last wait keeps the caller from pressing anything
    // beneath the popup.
    void buyFirstGoods()
    {
        waitFor("BuyButton");
        for (PurchaseScrollViewItem* const row : Scenes::FindComponents<PurchaseScrollViewItem>(true))
            row->GetGameObject().SetName(Format("Goods{}", row->ItemIndex()));
        press("Goods0/BuyButton");
        press("PurchaseButton");
        press("PurchaseResultPopup/ReturnButton");
        waitUntilGone("PurchaseResultPopup");
    }
    // Opens what is left on the current page only; a cellar with more pages needs NextButton and
    // another round.
    void openAll()
    {
        press("OpenAllBoxesButton");
        press("CompleteButton");
        leaveRewards();
    }
};

// Twelve yuzu pay for two trades, 2 × 5 = 10, so the slider stops at 2 and 12 - 10 = 2 remain.
// That is less than one trade costs, which is why ExecuteButton is off at the end.
TEST_F(TradeJourney, TheSliderEndsAtWhatCanBePaidAndTheWholePriceIsShown)
{
    begin("veteran", {.at = MorvekScene::Trade, .changes = "item 2001 count=12", .language = "en"});
    // Read before the trade because the setup doesn't fix this count; the two trades then add
    // three bills each.
    const int bills = UserItemDataManager::GetItemNum(HELP_BILL);
    press("PlusButton");
    stage.Frame(2);
    EXPECT_EQ(stage.Read("TimesText"), "2");
    EXPECT_FALSE(canPress("PlusButton")); // a trade takes five
    see("Offers");

    press("ExecuteButton");
    waitFor("YesButton");
    see("Confirmation");
    press("YesButton");
    waitFor("SingleButton");
    EXPECT_EQ(UserItemDataManager::GetItemNum(YUZU), 2);
    EXPECT_EQ(UserItemDataManager::GetItemNum(HELP_BILL), bills + 6);
    EXPECT_FALSE(canPress("ExecuteButton"));
    expectSameAsServer();
}

// Five yuzu pay for one trade, which brings three bills on top of the 998 held. The gift count is
// compared with the server's own and not with a fixed number, so gifts the player already had do
// no harm.
TEST_F(TradeJourney, WhatFindsNoRoomWaitsInTheGiftBox)
{
    begin("veteran", {.at = MorvekScene::Trade, .changes = "item 2001 count=5\nitem 8 count=998", .language = "en"});
    press("ExecuteButton");
    press("YesButton");
    waitFor("SingleButton");
    see("Result");
    EXPECT_EQ(PlayerData::Current().ReceiveBoxCount, ask(LocalServer::CountGifts));
    expectSameAsServer();
}

// The date lies outside a season, so after the guide the screen must show "Closed" and offer no
// trade.
TEST_F(TradeJourney, TheFirstVisitIsExplainedAlsoOutOfSeason)
{
    begin("veteran",
          {.at = MorvekScene::Trade, .changes = "now 2027-07-01 12:00:00\nset Guides {\"has_seen_all\": false}"});
    stage.Pass(2);
    see("Guide");
    readFox();
    // Both conditions are needed: the request shows that the guide was recorded, and isOpen that
    // the screen takes input again.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    EXPECT_TRUE(stage.CanSee("Closed"));
    EXPECT_FALSE(stage.CanSee("ExecuteButton"));
}

// There are two explanations here, one for the trade screen and one for the cellars, so readFox
// runs twice. The way then goes through the shop and back into the cellars.
TEST_F(TradeJourney, TheCellarsAreExplainedOnceAndTheirShopSellsKeysAndLeadsBack)
{
    begin("veteran",
          {.at = MorvekScene::Trade, .changes = R"(set Guides {"has_seen_all": false})", .language = "zhtw"});
    readFox();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    press("EventTab");
    readFox();
    press("Outside/ShopButton");
    buyFirstGoods();
    MorvekHistoryManager::Back(MorvekScene::Shop);
    waitFor("Cellar1/CellarImage");
    EXPECT_EQ(stage.Read("Keys/Held"), "6");
    // Counted after the second visit to the cellars, so an explanation recorded again on return
    // would make it 2.
    EXPECT_EQ(server().CountOf("/guide/update"), 1);
}

// Follows one cellar of 20 boxes from the first box to the refill. A box costs three keys, so 64 -
// 20 × 3 = 4 keys are left when it is empty.
TEST_F(TradeJourney, ACellarIsEmptiedToItsLastPageUnlocksTheNextAndIsRefilled)
{
    stage.SetFrameSeconds(0.25);
    begin("veteran",
          {.at = MorvekScene::Trade, .changes = NO_GIFTS + "item 31 count=64\nitem 3402 count=1", .language = "en"});
    press("EventTab");
    waitFor("Cellar2/LockedGO");
    see("Locked");
    press("Cellar1/CellarImage");
    press("Box1/BoxClosedImage");
    stage.Pass(0.3);
    // Choosing a single box takes away both opening the whole page and turning it, until the
    // chosen box has been opened.
    EXPECT_FALSE(canPress("OpenAllBoxesButton"));
    EXPECT_FALSE(stage.CanSee("NextButton"));
    see("Selected");
    press("OpenBoxesButton");
    leaveRewards();
    openAll();
    press("NextButton");
    // These are the steps of openAll written out, because the call to Back has to fall between the
    // end of the opening and the tap that leaves the rewards.
    press("OpenAllBoxesButton");
    press("CompleteButton");
    waitFor("TapHint");
    MorvekHistoryManager::Back(MorvekScene::Trade); // does nothing now, and leads to the cellars afterwards
    leaveRewards();
    EXPECT_EQ(stage.Read("RoomCount/Remaining"), "0");
    EXPECT_EQ(UserItemDataManager::GetItemNum(KEY), 4);

    press("Inside/BackButton");
    press("SingleButton"); // the Back Room is open
    EXPECT_FALSE(stage.CanSee("Cellar2/LockedGO"));
    // The cellar has been seen unlocking once, and the server must have been told once.
    EXPECT_EQ(server().CountOf("/trade/room_open_effect"), 1);
    press("ResetButton");
    // The toggle comes before YesButton, which can't be pressed until it is ticked.
    press("SelectToggle");
    press("YesButton");
    press("SingleButton");
    EXPECT_EQ(stage.Read("Cellar1/Remaining"), "20");
    EXPECT_EQ(stage.Read("Tags/Held"), "0");

    expectSameAsServer();
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(PlayerData::Current().ReceiveBoxCount, LocalServer::CountGifts(player));
    });
    // Rewards may be waiting in the gift box, so the seals are counted after it has been emptied.
    // The comparison of gift counts above has to come before this.
    receiveGifts();
    EXPECT_EQ(UserItemDataManager::GetItemNum(LIMITED_SEAL), 60 + 3 * 5);
}

// The weekdays are worked out for the year and not fixed: in 2040, 7 July is a Saturday, and 14
// September is 69 days later, nine weeks and six days, hence a Friday.
TEST_F(TradeJourney, InLaterYearsASeasonEndsOnTheRightDayOfTheWeek)
{
    begin("veteran", {.at = MorvekScene::Trade, .now = "2040-07-20 12:00:00", .language = "en"});
    EXPECT_EQ(stage.Read("Period"), "From Sat 7 Jul until Fri 14 Sep (JST)");
}

// The parameter is the player's max_sword, the number of places for swords.
class LastBoxIn : public TradeJourney, public testing::WithParamInterface<int> { };

TEST_P(LastBoxIn, HoldsASwordAndTheScreenIsUsableAfterHisStory)
{
    // The opened counts add up to 49 and leave one box, and three keys pay for just that one. Only
    // the first piece goes through Format, so its braces are doubled; the raw strings are added
    // afterwards and keep single braces.
    begin("veteran",
          {.at = MorvekScene::Trade,
           .changes = Format("item 31 count=3\nset Profile {{\"max_sword\": {}}}\n", GetParam())
               + R"(set TreasureCellars {"rooms": {"2": {"is_unlocked": true, "is_unlocking_shown": true, "opened": )"
                 R"({"1":1,"2":2,"3":2,"4":2,"5":3,"6":3,"7":3,"8":5,"9":5,"10":4,"11":4,"12":5,"13":5,"14":5}}}})",
           .language = "ja"});
    press("EventTab");
    press("Cellar2/CellarImage");
    press("Box0/BoxClosedImage");
    press("OpenBoxesButton");
    // With no place free, one more message stands before the story and has to be closed first.
    if (GetParam() == FULL_HALL)
        press("SingleButton"); // he waits in the gift box
    // The story takes an unstated number of taps, so tapping goes on until the reward's name
    // appears.
    tapUntil([this] { return stage.CanSee("Box0/ItemNameText"); });
    see("Sword");
    leaveRewards();
    ASSERT_TRUE(stage.Until([] { return isOpen(); }));
    EXPECT_EQ(stage.Read("RoomCount/Remaining"), "0");
}

// Runs the test once with a hall that has no room for him and once with plenty.
INSTANTIATE_TEST_SUITE_P(AnyHall, LastBoxIn, testing::Values(FULL_HALL, 1000));

// With no keys held, both buttons can be pressed only because askForNoKeys has set the price to 0.
TEST_F(TradeJourney, BoxesThatTakeNoKeysOpenWithoutAny)
{
    begin("veteran",
          {.at = MorvekScene::Trade,
           .arguments = cellars(),
           .changes = "item 31 count=0\nset FreeBoxes {\"are_free\": true}"});
    press("Cellar1/CellarImage");
    EXPECT_TRUE(canPress("OpenAllBoxesButton"));
    press("Box1/BoxClosedImage");
    EXPECT_TRUE(canPress("OpenBoxesButton"));
}

// Two boxes at three keys each leave 9 - 6 = 3. Those would still pay for another box, so the
// button at the end is not off for want of keys.
TEST_F(TradeJourney, BoxesAreOpenOnceTheyArePaidForWhateverGoesWrong)
{
    begin("veteran", {.at = MorvekScene::Trade, .arguments = cellars(), .changes = "item 31 count=9"});
    press("Cellar1/CellarImage");
    press("Box0/BoxClosedImage");
    press("Box1/BoxClosedImage");
    // Both failures are set up after the boxes are chosen and before the press, so that they
    // strike this opening: the reply is lost, and the effect's prefab is gone.
    server().FailNext("/trade/treasureboxopen", EmbeddedServer::Fault::ReplyLost);
    DestroyNow(
        Assets::Find("Assets/Morvek/Assetbundle/Events/Common/Edo/Box/ViewPager/EdoTreasureBoxOpenItemEffect.prefab"));
    press("OpenBoxesButton");
    ASSERT_TRUE(stage.Until([this] { return !stage.TakeReports().empty(); }, 90)); // the effect fails
    EXPECT_TRUE(stage.CanSee("Box0/OpenedStateGO") && stage.CanSee("Box1/OpenedStateGO"));
    EXPECT_EQ(stage.Read("Keys/Held"), "3");
    EXPECT_FALSE(canPress("OpenBoxesButton"));
}

// Starts ten minutes before the year ends and passes fifteen, so the cellars are asked for at
// 00:05 on 1 January.
TEST_F(TradeJourney, TheWayBackToCellarsThatHaveClosedLeadsToTheTitle)
{
    begin("veteran", {.at = MorvekScene::Shop, .now = "2026-12-31 23:50:00"});
    passTime(std::chrono::minutes(15));
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Trade, cellars(), true);
    ASSERT_TRUE(stage.Until([this] { return stage.CanTap("ReturnToTitleButton"); })); // on the black screen
    see("Closed");
    // begin may already have caused logins, so the count is taken before the tap and only has to
    // grow.
    const int logins = server().CountOf("/login/sp");
    stage.Tap("ReturnToTitleButton");
    EXPECT_TRUE(stage.Until([&] { return server().CountOf("/login/sp") > logins; }));
}

// Four of item 2003 are one short of a trade, and the gift of six makes ten. Midnight passes in
// between, so the older season goes and the spring one moves from Season2 to Season1.
TEST_F(TradeJourney, TwoSeasonsStandSideBySideUntilTheOlderEnds)
{
    begin("veteran",
          {.at = MorvekScene::Trade,
           .changes = NO_GIFTS + "item 2003 count=4\ngift 1 2003 6",
           .now = "2028-03-14 23:50:00",
           .language = "zhtw"});
    press("Season2");
    ASSERT_TRUE(stage.Until([this] { return !canPress("ExecuteButton"); }));
    see("Spring");
    passTime(std::chrono::minutes(15));
    receiveGifts();
    ASSERT_TRUE(stage.Until([this] { return canPress("ExecuteButton"); }));
    EXPECT_EQ(stage.Read("Season1"), "春之卷");
    EXPECT_FALSE(stage.CanSee("Season2"));

    // Nothing says "done" for a trade that the server refuses.
    server().FailNext("/trade/buyseason");
    press("ExecuteButton");
    press("YesButton");
    waitToSee("ErrorViewer");
    stage.TakeReports();
    EXPECT_FALSE(stage.CanSee("SingleButton"));
    expectSameAsServer();
}

// Fifteen minutes from 23:50 on 28 February lead to 1 March, so Season2 appears while the player
// is already on the screen. The sprite check shows that its picture was loaded too.
TEST_F(TradeJourney, ASeasonThatBeginsMeanwhileShowsItsCrops)
{
    begin("veteran", {.at = MorvekScene::Trade, .changes = NO_GIFTS + "gift 1 8 6", .now = "2027-02-28 23:50:00"});
    passTime(std::chrono::minutes(15));
    receiveGifts();
    press("Season2");
    waitFor("Need1");
    EXPECT_TRUE(stage.Find("Need1/IconImage").GetComponent<Image>()->GetSprite());
}

TEST_F(TradeJourney, HomesBannersLeadToTheFourCounters)
{
    // Pairs a banner's place in the column with something seen only at the counter it should lead
    // to.
    const std::pair<int, const char*> ways[] {
        {0, "Cellar1/CellarImage"}, {1, "LimitedDateTimeText"}, {2, "ExecuteButton"}, {3, "SwordNameText"}};
    begin("veteran", {.changes = R"(set HomeBanners {"chosen": [], "is_forced": true})"});
    for (const auto& [place, sight] : ways) {
        waitFor("EventTab/BannerImage");
        const auto banners = stage.Find("EventTab/Column").GetComponentsInChildren<EventMiniBannerImage>();
        // Must stop the test on a wrong number, since the places are used as indexes just below.
        // The banners are looked up anew in each round because the home scene has been left in
        // between.
        ASSERT_EQ(banners.size(), std::size(ways));
        banners[place]->GetGameObject().SetName("Chosen");
        press("Chosen/BannerImage");
        waitFor(sight);
        // Two banners can end in the same scene, so the sight alone isn't enough there and the
        // seal's name tells them apart.
        if (Scenes::CurrentName() == "Exchange")
            EXPECT_EQ(stage.Read("SealName"), CommonItemManager::GetItemName(place == 1 ? LIMITED_SEAL : 3403, 1));
        goTo(MorvekScene::Home);
    }
}

}
}
