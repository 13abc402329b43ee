/*
 * Plays through purchases in the game's shop and in the store that sells gold for money, and
 * checks gold, goods and pictures on the way. The helpers of ShopJourney wait for a screen before
 * they touch it, and they name a list's first row so that it can be found. A payment leaves an
 * order open at the Store until it is credited, so several tests wait for OpenOrders() to empty
 * before they count the gold. Clock, network, server faults and store failures are set at the
 * point of the journey where they are to strike.
 */
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Store/Store.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/GoToShopPopup.h"
#include "Scripts/Common/Popups/ItemUse/MultipleItemUsePopup.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/Preferences/SaveUtill.h"
#include "Scripts/Common/Purchase/Goods/PurchaseScrollView.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Common/Purchase/Store/MobileShopAmazon.h"
#include "Scripts/Common/Purchase/Store/MobileShopAppStore.h"
#include "Scripts/Common/Purchase/Store/MobileShopData.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseScrollView.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Scenes/Shop/ShopSceneArguments.h"
#include "Server/Rules/Inventory.h"
#include "Tests/Journeys/RestlessPlayer.h"

namespace Morvek {

namespace {

using namespace std::literals;
using Fault = EmbeddedServer::Fault;

constexpr const char* RECEIPT_PATH = "/sp/buyandroid";
// In gold. 1000 of the veteran's 1500 are paid points, which the last check of InterruptedPurchase
// builds on. The smallest product is the one that openSheet() picks.
constexpr int VETERANS_GOLD = 1500, SMALLEST_PRODUCT = 160;

class ShopJourney : public PlayerJourney {
protected:
    static int gold() { return PlayerData::Current().TotalPoint(); }

    void tap(std::string_view inName)
    {
        waitFor(inName);
        stage.Pass(0.3);
        stage.Tap(inName);
    }
    void look(std::string_view inName, std::string_view inPicture)
    {
        waitFor(inName);
        stage.Pass(0.5);
        see(inPicture);
    }
    void waitUntilGone(std::string_view inName)
    {
        // Being out of sight is not enough: isOpen() must hold too, so that the caller's next tap
        // meets a screen that takes input.
        ASSERT_TRUE(stage.Until([&] { return !stage.CanSee(inName) && isOpen(); })) << inName;
    }
    // The rows of a list all have one name: this calls the one that shows its first entry "FirstRow".
    template<class Row>
    void nameFirstRow(std::string_view inRowsButton)
    {
        waitFor(inRowsButton);
        stage.Pass(0.3);
        // The other rows are renamed too, so a row that was FirstRow earlier and now shows another
        // entry loses the name. Call this again before each use of FirstRow.
        for (Row* const row : Scenes::FindComponents<Row>(true))
            row->GetGameObject().SetName(row->ItemIndex() == 0 ? "FirstRow" : "Row");
    }
    std::string readFirstGoods(const std::string& inPart)
    {
        nameFirstRow<PurchaseScrollViewItem>("BuyButton");
        return stage.Read("FirstRow/" + inPart);
    }
    void chooseFirstGoods()
    {
        nameFirstRow<PurchaseScrollViewItem>("BuyButton");
        stage.Tap("FirstRow/BuyButton");
    }
    // The task is dropped, so the test goes on while the popup is open. A test that has to know
    // how the popup ended keeps the task itself, as the one about the minor's cap does.
    static void openStore() { MobileShopManager::Instance()->ShowPurchasePopup({}).Forget(); }
    // Of the first product. The sheet stands above the input wall.
    void openSheet()
    {
        nameFirstRow<MobileShopPurchaseScrollItem>("Products/PurchaseButton");
        stage.Tap("FirstRow/PurchaseButton");
        // Waits for the sight of the button alone, without isOpen(), because the wall stays up
        // beneath the sheet.
        ASSERT_TRUE(stage.Until([&] { return stage.CanSee("PayButton"); }));
        stage.Frame(2);
    }
    void restart()
    {
        MorvekSceneManager::Instance()->Reboot();
        startAgain();
    }
};

class ShopInEachLanguage : public ShopJourney, public testing::WithParamInterface<const char*> { };

TEST_P(ShopInEachLanguage, SellsGoodsAndRoom)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = GetParam()});
    look("BuyButton", "bargains");
    const int charcoal = PlayerData::Current().charcoal;
    chooseFirstGoods();
    look("PurchaseButton", "confirmation");
    tap("PurchaseButton");
    look("PurchaseResultPopup", "bought");
    tap("PurchaseResultPopup/ReturnButton");
    waitUntilGone("PurchaseResultPopup");
    // The bargain's first price is 300, so 1500 - 300 leaves 1200. After that the same row costs
    // 700.
    EXPECT_EQ(gold(), VETERANS_GOLD - 300);
    EXPECT_EQ(PlayerData::Current().charcoal, charcoal + 1000);
    EXPECT_EQ(readFirstGoods("PriceText"), "700") << "the first purchase's price is gone";

    tap("NormalTab");
    tap("OrderTab");
    look("BuyButton", "tools");
    tap("IncreaseSlotTab");
    chooseFirstGoods();
    tap("PurchaseButton");
    look("PurchaseResultPopup", "more-room");
    EXPECT_EQ(stage.Read("After/Number"), "160");
    expectSameAsServer();
}

INSTANTIATE_TEST_SUITE_P(Shop, ShopInEachLanguage, testing::Values("ja", "en", "zhtw"));

// 200 gold cannot pay for goods at 300, so the confirmation offers the way to the store. Buying
// 160 there makes 360, and the purchase then leaves 60.
TEST_F(ShopJourney, TooLittleGoldLeadsThroughTheStoreAndBack)
{
    begin("veteran",
          {.at = MorvekScene::Shop,
           .changes = R"(set Inventory {"paid_points": 200, "free_points": 0})",
           .language = "en"});
    chooseFirstGoods();
    look("WarningView", "too-little");
    tap("PurchaseButton");
    tap("YesButton");
    look("MobileShopPurchasePopup", "products");
    EXPECT_FALSE(stage.CanSee("LawButton"));
    openSheet();
    see("sheet");
    stage.Tap("PayButton");
    look("MobileShopPurchaseCompletePopup", "arrived");
    tap("MobileShopPurchaseCompletePopup/ReturnButton");
    // With the store closed, the confirmation beneath must be usable again without its warning.
    // Nothing has been sent to /shop/buy so far, so it is the tap below that buys the goods.
    waitUntilGone("MobileShopPurchasePopup");
    EXPECT_FALSE(stage.CanSee("WarningView"));
    EXPECT_EQ(server().CountOf("/shop/buy"), 0);
    tap("PurchaseButton");
    waitFor("PurchaseResultPopup");
    EXPECT_EQ(gold(), 200 + SMALLEST_PRODUCT - 300);
    // The default is 0 as well, so this holds whether the sum was never saved or was saved as 0.
    // Either way the payment of 160 has not been added to it.
    EXPECT_EQ(SaveUtill::GetInt("Accounting", 0), 0);
}

// The item popup stays open while the item is bought from it, and must then turn its buy button
// into a use button without being opened anew.
TEST_F(ShopJourney, WhatAnItemPopupLackedCanBeUsedOnceItIsBought)
{
    constexpr int PIGEON = 9;
    begin("newcomer", {.changes = R"(set Inventory {"paid_points": 1000, "free_points": 0})", .language = "en"});
    ASSERT_EQ(UserItemDataManager::GetItemNum(PIGEON), 0);
    const auto arguments =
        Make<MultipleItemUsePopupArguments>("", "", std::vector<MultipleItemUsePopupItemData> {{PIGEON, true}});
    stage.Await(PopupManager::Instance()
                    ->Create(PopupInfoConstants::ItemUse::MULTIPLE_ITEM_USE, arguments, CancellationToken())
                    .AsTask());
    tap("Item9/BuyButton");
    waitFor("PriceText");
    chooseFirstGoods();
    tap("PurchaseButton");
    tap("PurchaseResultPopup/ReturnButton");
    waitUntilGone("PriceText");
    EXPECT_TRUE(stage.CanSee("Item9/UseButton") && !stage.CanSee("Item9/BuyButton"));
}

TEST_F(ShopJourney, ARefusalBringsTheListUpToDate)
{
    begin("veteran",
          {.at = MorvekScene::Shop,
           .arguments = Make<ShopSceneArguments>(ShopType::Event1),
           .changes = R"(set RunningEvent {"event_id": 1, "ends_at": 1796900000})",
           .language = "en"});
    look("BuyButton", "event");
    chooseFirstGoods();
    waitFor("PurchaseButton");
    // The confirmation is already open when the day passes, so the game still offers what the
    // server now refuses. The refusal must cost nothing.
    passTime(24h);
    tap("PurchaseButton");
    tap("SingleButton");
    look("WarningMessage", "over");
    EXPECT_EQ(gold(), VETERANS_GOLD);
}

TEST_F(ShopJourney, OtherScreensSellAnItemOrLeadToTheShop)
{
    constexpr int DUMPLINGS = 3;
    begin("veteran", {.language = "ja"});
    const Ref<PurchaseConfirmPopupManager> seller = PurchaseConfirmPopupManager::Instance();
    // Both tasks are taken before the popup opens, so that neither signal can pass before somebody
    // waits for it.
    const Task<> bought = seller->PurchaseObservable().Next(), closed = seller->CloseObservable().Next();
    seller->OpenByConsumableId(DUMPLINGS, {}).Forget();
    look("BuyButton", "one-item");
    chooseFirstGoods();
    tap("PurchaseButton");
    stage.Await(WhenAll({bought, closed}));
    EXPECT_EQ(UserItemDataManager::GetItemNum(DUMPLINGS), 21);
    tap("PurchaseResultPopup/ReturnButton");
    waitUntilGone("PurchaseResultPopup");

    // The two categories decide where ShopButton leads: Normal and Supply open the shop on
    // SupplyTab.
    GoToShopPopup::Open(Make<GoToShopPopupArguments>("道具が足りません", "商い処で手に入ります。",
                                                     ShopCategoryType::Normal, NormalShopCategoryType::Supply),
                        {})
        .Forget();
    look("GoToShopPopup", "go-to-shop");
    tap("GoToShopPopup/ShopButton");
    look("SupplyTab", "supplies");
    EXPECT_EQ(readFirstGoods("TitleText"), "よもぎ団子");
}

TEST_F(ShopJourney, AMinorsCapHoldsUntilTheMonthTurns)
{
    // One hour before the new year, so that passTime(2h) below moves the clock to 01:00 on 1
    // January.
    begin("veteran", {.at = MorvekScene::Shop, .now = "2026-12-31 23:00:00", .language = "ja"});
    // Counts 4840 of the 5000 as spent, which leaves just enough for the smallest product: 160. It
    // must come before openStore(), since the consent shows what remains.
    MobileShopData::AddAccounting(5000 - SMALLEST_PRODUCT);
    openStore();
    look("Under16/Choice", "age");
    tap("Under16/Choice");
    look("RemainText", "consent");
    EXPECT_EQ(stage.Read("RemainText"), "160");
    tap("YesButton");
    look("LawButton", "capped");
    tap("LawButton");
    look("MobileShopLawPopup", "law");
    tap("MobileShopLawPopup/CloseButton");
    waitUntilGone("MobileShopLawPopup");
    openSheet();
    stage.Tap("PayButton");
    tap("MobileShopPurchaseCompletePopup/ReturnButton");
    waitUntilGone("MobileShopPurchasePopup");

    // The purchase above has used up the last 160, so this attempt ends in a notice and a
    // cancelled task. The task is kept to check that end.
    const Task<> refused = MobileShopManager::Instance()->ShowPurchasePopup({});
    tap("SingleButton");
    EXPECT_TRUE(stage.Await(EndsCancelled(refused)));

    // What arrives in the new month, before any question, counts for the new month.
    passTime(2h);
    Store::AddOrder("gold.1000");
    // Takes in the open order before the store is opened. Its 1000 count for January, so 5000 -
    // 1000 = 4000 remain, and the age is asked again.
    stage.Await(MobileShopManager::Instance()->Initialize({}));
    tap("MobileShopPurchaseCompletePopup/ReturnButton");
    waitUntilGone("MobileShopPurchaseCompletePopup");
    openStore();
    tap("Under16/Choice");
    waitFor("RemainText");
    EXPECT_EQ(stage.Read("RemainText"), "4,000");
}

TEST_F(ShopJourney, ACancelledOrDeclinedPaymentLeavesTheListOpen)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    openStore();
    // Stays set for both rounds, but the first round cancels before it matters. Two payments fail,
    // and the declined one is reported.
    Store::Current().paymentFailure = PurchaseFailureReason::PaymentDeclined;
    for (const char* choice : {"CancelButton", "PayButton"}) {
        openSheet();
        stage.Tap(choice);
        tap("SingleButton");
        waitUntilGone("SingleButton");
    }
    EXPECT_EQ(server().CountOf("/error/client_report"), 1) << "the player's own cancel is not reported";
    EXPECT_TRUE(stage.CanSee("MobileShopPurchasePopup"));
    EXPECT_EQ(gold(), VETERANS_GOLD);
}

TEST_F(ShopJourney, TheStoresGiftsAreAnnouncedOneAfterAnother)
{
    Store::AddOrder("gift.100.rew");
    Store::AddOrder("gift.100.rew");
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    ASSERT_TRUE(stage.Until([&] { return Store::OpenOrders().empty(); }));
    stage.Pass(7);
    // 100 is the amount of one gift. A joint announcement would name 200, which is what the gold
    // grows by in the end.
    EXPECT_EQ(stage.Read("Slider"), "100 Shu Gold delivered");
    see("gift");
    waitUntilGone("Slider");
    EXPECT_EQ(gold(), VETERANS_GOLD + 200);
}

TEST_F(ShopJourney, TheGameStartsWithoutAStore)
{
    Store::Current().connectionFailure = ConnectionFailureReason::PurchasingUnavailable;
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    openStore();
    waitFor("MobileShopPurchasePopup");
    EXPECT_FALSE(stage.CanSee("Products/PurchaseButton"));
}

TEST_F(ShopJourney, TheOtherStoresReceiptsAreCreditedToo)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    for (const auto& shop :
         std::vector<Shared<AbstractMobileShop>> {Make<MobileShopAppStore>(), Make<MobileShopAmazon>()}) {
        // Each shop gets an order of its own, which must be closed before the next is added, so
        // neither is credited by the other's work. Two orders make 1500 + 320 = 1820.
        Store::AddOrder("gold.160");
        stage.Await(shop->Initialize({}));
        ASSERT_TRUE(stage.Until([] { return Store::OpenOrders().empty(); }));
    }
    EXPECT_EQ(gold(), VETERANS_GOLD + 2 * SMALLEST_PRODUCT);
}

TEST_F(RestlessPlayer, InTheShop) { wander("veteran", {.at = MorvekScene::Shop}, 60); }

// Where the way from paying to confirming breaks off.
struct Interruption {
    // Becomes the end of the test's name, so it must be unique and made of letters and digits.
    const char* name;
    const char* choice = "PayButton";
    Fault fault = Fault::None; // of every receipt request until the restart
    // Takes effect once the sheet is open, so the products can still load.
    bool isOffline = false;
};

class InterruptedPurchase : public ShopJourney, public testing::WithParamInterface<Interruption> { };

// However the first run breaks off, the next start must credit the payment exactly once: 1500 +
// 160 = 1660. A second credit would show as 1820.
TEST_P(InterruptedPurchase, IsCreditedOnceByTheNextStart)
{
    const Interruption& how = GetParam();
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    // Other requests keep working, so the store opens as usual. The lambda refers to the test's
    // parameter, which outlives it.
    server().SetFaults([&](const auto& request) { return request.path == RECEIPT_PATH ? how.fault : Fault::None; });
    openStore();
    openSheet();
    Phone::Current().network = how.isOffline ? Reachability::None : Reachability::LocalNetwork;
    stage.Tap(how.choice);
    ASSERT_TRUE(stage.Until([] { return !Store::OpenOrders().empty(); }));
    // Each kind of break has its own wait. A faulty server gets up to 90 seconds for a second
    // receipt request or an error on the screen, being offline takes 31 seconds, and a deferred
    // payment waits until the screen takes input. GameEndsAtOnce matches no branch and restarts at
    // once.
    if (how.fault != Fault::None)
        ASSERT_TRUE(stage.Until([&] { return server().CountOf(RECEIPT_PATH) > 1 || stage.CanSee("ErrorViewer"); }, 90));
    else if (how.isOffline)
        stage.Pass(31);
    else if (how.choice == "PayLaterButton"sv)
        ASSERT_TRUE(stage.Until(isOpen));
    EXPECT_EQ(gold(), VETERANS_GOLD);

    // Faults and network must be put right before the restart, or the order would stay open again.
    server().SetFaults({});
    Phone::Current().network = Reachability::LocalNetwork;
    stage.TakeReports();
    restart();
    ASSERT_TRUE(stage.Until([] { return Store::OpenOrders().empty(); }));
    EXPECT_EQ(gold(), VETERANS_GOLD + SMALLEST_PRODUCT);
    // Asks the server's own record, where the credit belongs to the paid points: 1000 + 160 =
    // 1160.
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(player.Get<LocalServer::Inventory>().paid_points, 1000 + SMALLEST_PRODUCT);
    });
}

INSTANTIATE_TEST_SUITE_P(Shop, InterruptedPurchase,
                         testing::Values(Interruption {"GameEndsAtOnce"},
                                         Interruption {"PaymentPending", "PayLaterButton"},
                                         Interruption {.name = "Offline", .isOffline = true},
                                         Interruption {.name = "ServerDown", .fault = Fault::Failed},
                                         Interruption {.name = "ServerRefuses", .fault = Fault::Refused},
                                         Interruption {.name = "ReplyLost", .fault = Fault::ReplyLost}),
                         [](const auto& test) { return test.param.name; });

}

}
