/*
 * Buys goods in the shop and gold in the store, as a player would, and checks what reaches the
 * purse in the game and, for purchases cut off halfway, in the server's record too. A store
 * purchase runs from the popup to the paid sheet, then to a receipt on the platform's own path;
 * the server credits the gold, and only when the game confirms does the order leave
 * Store::OpenOrders. The InterruptedPurchase tests cut that way at its different steps and let the
 * next start finish it. Tests that need a certain row rename it first.
 */
#include "Engine/Device/Phone.h"
#include "Engine/Device/Platform.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Store/Store.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/ItemUse/MultipleItemUsePopup.h"
#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"
#include "Scripts/Common/Purchase/Goods/PurchasePresenter.h"
#include "Scripts/Common/Purchase/Goods/PurchaseScrollView.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Common/Purchase/PurchaseConfirmPopupManager.h"
#include "Scripts/Common/Purchase/Store/MobileShopData.h"
#include "Scripts/Common/Purchase/Store/SurveyManager.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseScrollView.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/GoToShopPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Rewards.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

namespace {

using namespace std::literals;
using Fault = EmbeddedServer::Fault;

constexpr const char* RECEIPT_PATH = "/sp/buyandroid";
constexpr int VETERANS_GOLD = 1500, SMALLEST_PRODUCT = 160;

class ShopJourney : public PlayerJourney {
protected:
    // The game's own idea of the gold; goldOnServer reads the server's, and the two differ while a
    // reply is on its way.
    static int gold() { return PlayerData::Current().TotalPoint(); }

    // Waits for the element and then a little longer, as one that exists may still be moving into
    // place.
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
    // The rows of a list all have one name: this calls the one that shows its first entry "FirstRow".
    template<class Row>
    void nameFirstRow(std::string_view inRowsButton)
    {
        waitFor(inRowsButton);
        stage.Pass(0.3);
        // Renames the other rows too, so that a name left from an earlier call can't point at two
        // of them. Rows may show other entries after a purchase or a change of tab, so callers
        // name them anew each time.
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
    static void openStore() { MobileShopManager::Instance()->ShowPurchasePopup({}).Forget(); }
    // Of the first product. The sheet stands above the input wall.
    void openSheet()
    {
        nameFirstRow<MobileShopPurchaseScrollItem>("Products/PurchaseButton");
        stage.Tap("FirstRow/PurchaseButton");
        waitToSee("PayButton");
        stage.Frame(2);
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
    // 1500 - 300 leaves 1200, and the same row then costs 700, so the first price must not linger
    // in the list.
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

TEST_F(ShopJourney, TooLittleGoldLeadsThroughTheStoreAndBack)
{
    begin("veteran",
          {.at = MorvekScene::Shop,
           .changes = R"(set Inventory {"paid_points": 200, "free_points": 0})",
           .language = "en"});
    // He has 200 and the goods cost 300, so the popup warns and its purchase button leads to the
    // store instead.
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
    waitUntilGone("MobileShopPurchasePopup");
    EXPECT_FALSE(stage.CanSee("WarningView"));
    // Coming back from the store must not buy by itself: nothing is sent until the button is
    // pressed again, and then 200 + 160 - 300 leaves 60.
    EXPECT_EQ(server().CountOf("/shop/buy"), 0);
    tap("PurchaseButton");
    waitFor("PurchaseResultPopup");
    EXPECT_EQ(gold(), 200 + SMALLEST_PRODUCT - 300);
    EXPECT_EQ(SaveUtill::GetInt("Accounting", 0), 0);
}

TEST_F(ShopJourney, WhatAnItemPopupLackedCanBeUsedOnceItIsBought)
{
    constexpr int PIGEON = 9;
    begin("newcomer", {.changes = R"(set Inventory {"paid_points": 1000, "free_points": 0})", .language = "en"});
    // The popup offers its buy button for what he lacks, so the test rests on his owning none.
    ASSERT_EQ(UserItemDataManager::GetItemNum(PIGEON), 0);
    const auto arguments =
        Make<MultipleItemUsePopupArguments>("", "", std::vector<MultipleItemUsePopupItemData> {{PIGEON, true}});
    stage.Await(PopupManager::Instance()
                    ->Create(PopupInfoConstants::ItemUse::MULTIPLE_ITEM_USE, arguments, CancellationToken())
                    .AsTask());
    // The shop opens over the item popup, which stays and must notice the new pigeon without being
    // opened again.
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
           .now = "2026-12-31 23:00:00",
           .language = "en"});
    look("BuyButton", "event");
    chooseFirstGoods();
    waitFor("PurchaseButton");
    // The confirmation is already open when two hours take the clock from 23:00 into the new year.
    // So it is the purchase itself that gets refused, and the gold stays at 1500.
    passTime(2h);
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
    // Both tasks are taken before the popup opens, so that neither event can pass unheard.
    const Task<> bought = seller->PurchaseObservable().Next(), closed = seller->CloseObservable().Next();
    seller->OpenByConsumableId(DUMPLINGS, {}).Forget();
    look("BuyButton", "one-item");
    chooseFirstGoods();
    tap("PurchaseButton");
    stage.Await(WhenAll({bought, closed}));
    EXPECT_EQ(UserItemDataManager::GetItemNum(DUMPLINGS), 21);
    tap("PurchaseResultPopup/ReturnButton");
    waitUntilGone("PurchaseResultPopup");

    GoToShopPopup::Open(Make<GoToShopPopupArguments>("道具が足りません", "商い処で手に入ります。",
                                                     ShopCategoryType::Normal, NormalShopCategoryType::Supply),
                        {})
        .Forget();
    look("GoToShopPopup", "go-to-shop");
    tap("GoToShopPopup/ShopButton");
    look("SupplyTab", "supplies");
    EXPECT_EQ(readFirstGoods("TitleText"), "ひとくち団子\u00A0×5");
}

TEST_F(ShopJourney, WhoeverLacksSomethingComesToTheShelfThatHasIt)
{
    begin("veteran",
          {.changes = "resources 12000 bill=8\nitem 9 21 count=0\nset Profile {\"forge_slots\": 3}", .language = "en"});
    // Each row names a scene, the buttons that lead from it to the shop, and a piece of the title
    // that must be on the shelf shown. The player is set up to lack things: none of items 9 and
    // 21, eight bills, and three forge slots, so that the fourth offers an extension.
    const struct {
        MorvekScene scene;
        std::vector<const char*> taps;
        std::string_view goods;
    } shortages[] {
        {MorvekScene::Party, {"SupplyView", "ShopButtonObject/Button"}, "Mugwort Dumplings"},
        {MorvekScene::Party, {"SupplyView", "ShopButtonObject/Button"}, "Smelling Salts"},
        {MorvekScene::Conquest, {"Card2/Ground", "PigeonButton", "GoToShopPopup/ShopButton"}, "Swift Pigeon"},
        {MorvekScene::Forge, {"Slot2/SelectMultipleForgeButton", "GoToShopPopup/ShopButton"}, "Smith’s Token"},
        {MorvekScene::Forge, {"Slot4/ExtensionButton"}, "Forge"},
        {MorvekScene::Organization,
         {"SwordTab", "LeaveToggle", "SwordList/BackButton", "GoToShopPopup/ShopButton"},
         "Homing Pigeon"},
        {MorvekScene::QuestTop,
         {"ParallelPastTab", "EpisodeDecideButton", "FieldOpenPartyButton", "StartButton/Button",
          "StartQuestConfirmLanternPopup/ShopButton"},
         "Lantern of Ages"},
    };
    for (const auto& [scene, taps, goods] : shortages) {
        goTo(scene);
        for (const char* const button : taps)
            tap(button);
        look("BuyButton", goods);
        for (PurchaseScrollViewItem* const row : Scenes::FindComponents<PurchaseScrollViewItem>()) {
            // For a moment only this row is called Row, so Read finds its title and not a
            // neighbour's. The wanted one may be anywhere in the list, so all are looked at.
            row->GetGameObject().SetName("Row");
            row->GetGameObject().SetName(stage.Read("Row/TitleText").contains(goods) ? "Wanted" : "Other");
        }
        EXPECT_TRUE(stage.CanTap("Wanted/BuyButton")) << goods;
    }
}

TEST_F(ShopJourney, AMinorsCapHoldsUntilTheMonthTurns)
{
    begin("veteran", {.at = MorvekScene::Shop, .now = "2026-12-31 23:00:00", .language = "ja"});
    // With 5000 - 160 = 4840 already spent this month, 160 remain, just enough for the one product
    // bought below.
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

    // The cap is now used up, so instead of the products there is a message, and the task ends
    // cancelled rather than finished.
    const Task<> refused = MobileShopManager::Instance()->ShowPurchasePopup({});
    tap("SingleButton");
    EXPECT_TRUE(stage.Await(EndsCancelled(refused)));

    // What arrives in the new month, before any question, counts for the new month.
    passTime(2h);
    Store::AddOrder("gold.1000");
    stage.Await(MobileShopManager::Instance()->Initialize({}));
    tap("MobileShopPurchaseCompletePopup/ReturnButton");
    waitUntilGone("MobileShopPurchaseCompletePopup");
    openStore();
    tap("Under16/Choice");
    waitFor("RemainText");
    // 5000 less the 1000 that arrived after midnight; the 5000 of December no longer count.
    EXPECT_EQ(stage.Read("RemainText"), "4,000");
}

TEST_F(ShopJourney, WhatIsPaidForInAForgottenSessionComesAfterTheNextLogin)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    openStore();
    openSheet();
    // The sheet stays open for five hours, until the server has forgotten the session. The payment
    // goes through but the receipt can't be credited, so the order stays open until the game has
    // logged in again.
    passTime(5h);
    stage.Tap("PayButton");
    waitFor("ApplyButton");
    EXPECT_FALSE(Store::OpenOrders().empty());
    stage.Tap("ApplyButton");
    startAgain();
    ASSERT_TRUE(stage.Until([] { return Store::OpenOrders().empty(); }));
    EXPECT_EQ(gold(), VETERANS_GOLD + SMALLEST_PRODUCT);
}

TEST_F(ShopJourney, WhatIsPaidForWithoutANetworkComesWhenItIsBack)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    openStore();
    openSheet();
    // The network goes only once the sheet is open, so the payment succeeds and just the receipt
    // is stuck.
    Phone::Current().network = Reachability::None;
    stage.Tap("PayButton");
    waitToSee("ErrorViewer");
    see("offline");
    EXPECT_EQ(gold(), VETERANS_GOLD);
    // Nothing is pressed after this: the game itself has to notice the network and deliver what
    // was paid for.
    Phone::Current().network = Reachability::LocalNetwork;
    look("MobileShopPurchaseCompletePopup", "back-online");
    EXPECT_FALSE(stage.CanSee("ErrorViewer"));
    EXPECT_EQ(gold(), VETERANS_GOLD + SMALLEST_PRODUCT);
    EXPECT_TRUE(Store::OpenOrders().empty());
}

TEST_F(ShopJourney, ACancelledOrDeclinedPaymentLeavesTheListOpen)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    openStore();
    Store::Current().paymentFailure = PurchaseFailureReason::PaymentDeclined;
    // First he cancels without a network, then he pays with one and is declined. Both must bring a
    // message and leave the popup open, but only the declined payment may reach the server as a
    // report.
    for (const auto& [choice, network] :
         {std::pair("CancelButton", Reachability::None), std::pair("PayButton", Reachability::LocalNetwork)}) {
        openSheet();
        Phone::Current().network = network;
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
    // One gift of 100 is told at a time, not the sum, though the purse gets both: 1500 + 200 =
    // 1700.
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

// One store with its platform and the path on the server that must get the receipt. The name
// becomes part of the test's name, where GoogleTest allows only letters, digits and underscores.
struct OtherStore {
    const char* name;
    Platform platform;
    const char* path;
};

class InAnotherStore : public ShopJourney, public testing::WithParamInterface<OtherStore> { };

TEST_P(InAnotherStore, TheReceiptGoesItsOwnWay)
{
    SetPlatform(GetParam().platform);
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    openStore();
    openSheet();
    stage.Tap("PayButton");
    waitFor("MobileShopPurchaseCompletePopup");
    EXPECT_EQ(gold(), VETERANS_GOLD + SMALLEST_PRODUCT);
    EXPECT_EQ(server().CountOf(GetParam().path), 1);
    EXPECT_TRUE(Store::OpenOrders().empty());
}

INSTANTIATE_TEST_SUITE_P(Shop, InAnotherStore,
                         testing::Values(OtherStore {"Ios", Platform::Ios, "/sp/buyios"},
                                         OtherStore {"Amazon", Platform::Amazon, "/sp/buyamazon"}),
                         [](const auto& test) { return test.param.name; });

TEST_F(ShopJourney, TheEditorBuysWithoutAReceipt)
{
    begin("veteran", {.at = MorvekScene::Shop, .changes = R"(set EditorAccess {"is_allowed": true})"});
    SetPlatform(Platform::Editor);
    // The order is already paid, so Initialize alone has to deliver it, without the sheet and
    // without a call to the receipt path.
    Store::AddOrder("gold.160");
    stage.Await(MobileShopManager::Instance()->Initialize({}));
    waitFor("MobileShopPurchaseCompletePopup");
    EXPECT_EQ(gold(), VETERANS_GOLD + SMALLEST_PRODUCT);
    EXPECT_EQ(server().CountOf(RECEIPT_PATH), 0);
}

Task<Payment::Result> endPayment(Payment::Result inResult) { co_return inResult; }

TEST_F(ShopJourney, TheWebBuildPaysThroughTheServiceOfItsPage)
{
    begin("veteran", {.at = MorvekScene::Shop, .language = "en"});
    const int charcoal = PlayerData::Current().charcoal;
    std::vector<Payment::PurchaseData> asked;
    Payment::SetService([&](Payment::PurchaseData data, CancellationToken) {
        asked.push_back(std::move(data));
        SetPlatform(Platform::Android); // the local server has no bundles for the web
        // The second call grants the goods on the server directly, since the game sends no
        // /shop/buy of its own here. The charcoal must then show up in the game.
        if (asked.size() > 1)
            onServer([](LocalServer::Player& player) { LocalServer::Grant(player, {ItemType::RESOURCE, 2, 1000}); });
        return endPayment(asked.size() > 1 ? Payment::PURCHASED : Payment::CANCELLED);
    });
    chooseFirstGoods();
    // Cancelled first, bought second, from the same popup. The platform is the browser only around
    // the tap, since the service sets it back while it runs.
    for (size_t attempt = 1; attempt <= 2; ++attempt) {
        waitFor("PurchaseButton");
        stage.Pass(0.5);
        SetPlatform(Platform::Browser);
        stage.Tap("PurchaseButton");
        ASSERT_TRUE(stage.Until([&] { return asked.size() == attempt; }));
    }
    waitFor("PurchaseResultPopup");
    EXPECT_EQ(PlayerData::Current().charcoal, charcoal + 1000);
    EXPECT_EQ(server().CountOf("/shop/buy"), 0);
    EXPECT_EQ(asked.back().Price, 300);
    EXPECT_TRUE(asked.back().ImageUrl.contains("/shop/goods/en/swr_shop_l_000001.png?20261210"));
}

TEST_F(ShopJourney, AScreenMayOfferOneRowInAViewOfItsOwn)
{
    constexpr int KEYS = 204;
    begin("veteran", {.at = MorvekScene::Trade, .language = "en"});
    const Ref<PurchaseConfirmPopupManager> seller = PurchaseConfirmPopupManager::Instance();
    seller->SetOverridePurchaseConfirmPopupPath(AssetPathUtil::GetPopupPath("Purchase/PurchasePopup"));
    stage.Await(seller->OpenByShopId(KEYS, {}));
    EXPECT_EQ(readFirstGoods("TitleText"), "Chest Key\u00A0×6");
}

TEST_F(ShopJourney, TheServerTakesTheSurveyOfTheStoresCurrency)
{
    begin("veteran", {.at = MorvekScene::Shop});
    stage.Await(SurveyManager::Instance()->SurveyIAP_IsoCode({.isoCurrencyCode = "JPY"}, {}));
    EXPECT_EQ(server().CountOf("/survey/send"), 1);
}

TEST_F(ShopJourney, OneDiscountLoadsOnlyTheBadgesThatItHas)
{
    using enum GoodsDiscountType;
    begin("veteran", {.at = MorvekScene::Shop});
    const auto badges = Make<GoodsDiscountModel>();
    std::vector<Asset> assets;
    // Only CountLimit asks for pictures of its count, here 11 and 2. The 1 that comes with the
    // others brings none, and First is not among them, so both must be missing below.
    for (const auto [type, count] : {std::pair(None, 1), {Max, 1}, {Daily, 1}, {CountLimit, 11}, {CountLimit, 2}})
        badges->SetAssetLoad(assets, type, count);
    stage.Await(AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), {}));
    EXPECT_TRUE(badges->GetIconSprite(Daily) && badges->GetIconSprite(CountLimit) && badges->GetCountSprite(2));
    EXPECT_FALSE(badges->GetIconSprite(First) || badges->GetCountSprite(1));
}

// How far a purchase has come on the way from paying to confirming, and what ends there.
enum class Step { Paid, Pending, Offline, Unheard, Refused, Credited, Answered, Confirmed };
enum class Ending {
    Restart,    // the game goes back to its title
    ServerDies, // and is opened again on its database, under a game that goes on
    BothDie,    // only the device's files and the database are left
};

struct Interruption {
    const char* name;
    Step step;
    Ending ending;
};

class InterruptedPurchase : public ShopJourney, public testing::WithParamInterface<Interruption> {
protected:
    // Asks the server's own record, paid and free gold together, so it sees a credit of which the
    // game hasn't heard.
    int goldOnServer()
    {
        RCurrency currency;
        onServer([&currency](LocalServer::Player& player) { currency = LocalServer::CurrencyRecord(player); });
        return currency.point + currency.point_free;
    }
    void buyUpTo(Step inStep)
    {
        using enum Step;
        // Paid and Unheard share a fault, for in both the receipt must not be credited; they
        // differ in how long hasReached waits. A lost reply, by contrast, comes after the server
        // has booked the gold.
        const Fault fault = inStep == Unheard || inStep == Paid ? Fault::Failed
            : inStep == Refused                                 ? Fault::Refused
            : inStep == Credited                                ? Fault::ReplyLost
                                                                : Fault::None;
        // Only the receipt is hit, so opening the store and the rest of the game go on as usual.
        server().SetFaults([fault](const auto& request) { return request.path == RECEIPT_PATH ? fault : Fault::None; });
        openStore();
        openSheet();
        Phone::Current().network = inStep == Offline ? Reachability::None : Reachability::LocalNetwork;
        stage.Tap(inStep == Pending ? "PayLaterButton" : "PayButton");
        MorvekSceneManager::Instance()->IsLoadingSceneActive = inStep == Answered; // booking waits for a scene
        ASSERT_TRUE(stage.Until([&] { return hasReached(inStep); }, 90));
        // The game shows the gold only at Confirmed, but the server has it from Credited on: after
        // a lost reply it is 1500 here and 1660 there. The comparison below relies on the order of
        // Step, so a new step must be put in its place on the way.
        EXPECT_EQ(gold(), VETERANS_GOLD + (inStep == Confirmed ? SMALLEST_PRODUCT : 0));
        EXPECT_EQ(goldOnServer(), VETERANS_GOLD + (inStep >= Credited ? SMALLEST_PRODUCT : 0));
        EXPECT_EQ(Store::OpenOrders().empty(), inStep == Confirmed);
    }
    bool hasReached(Step inStep)
    {
        switch (inStep) {
        case Step::Paid:
            return !Store::OpenOrders().empty();
        case Step::Pending:
            // isOpen tells this apart from Paid: the game has stopped waiting and lets the player
            // go on.
            return !Store::OpenOrders().empty() && isOpen();
        case Step::Offline:
        case Step::Refused:
            return stage.CanSee("ErrorViewer");
        case Step::Unheard:
        case Step::Credited:
            // A second request shows that the first was dealt with, so a lost reply has left its
            // credit behind.
            return server().CountOf(RECEIPT_PATH) > 1; // the game is trying again
        case Step::Answered:
            return goldOnServer() != VETERANS_GOLD;
        case Step::Confirmed:
            return stage.CanSee("MobileShopPurchaseCompletePopup");
        }
        std::unreachable();
    }
};

TEST_P(InterruptedPurchase, IsCreditedOnceByTheNextStart)
{
    const Ending ending = GetParam().ending;
    // A server that is killed needs a database that outlives it; a mere restart of the game keeps
    // the server.
    begin("veteran", {.at = MorvekScene::Shop, .language = "en", .isDurable = ending != Ending::Restart});
    buyUpTo(GetParam().step);
    // Killed while the faults still hold, so that no retry can slip through and carry the purchase
    // past the chosen step.
    if (ending != Ending::Restart)
        server().Kill();
    server().SetFaults({});
    Phone::Current().network = Reachability::LocalNetwork;
    MorvekSceneManager::Instance()->IsLoadingSceneActive = false;
    if (ending == Ending::ServerDies) {
        server().Revive();
        // The surviving game may finish by itself or stop at an error; the restart that follows
        // has to cope with either.
        ASSERT_TRUE(stage.Until([&] { return Store::OpenOrders().empty() || stage.CanSee("ErrorViewer"); }, 90));
    }
    // Whatever was reported during the interruption is taken away here, before the game starts
    // again.
    stage.TakeReports();
    if (ending == Ending::BothDie)
        killGame();
    else
        restart();

    ASSERT_TRUE(stage.Until([] { return Store::OpenOrders().empty(); }));
    // Once and no more: 1660 on both sides, where a lost purchase would leave 1500 and a repeated
    // one 1820.
    EXPECT_EQ(gold(), VETERANS_GOLD + SMALLEST_PRODUCT);
    EXPECT_EQ(goldOnServer(), VETERANS_GOLD + SMALLEST_PRODUCT);
}

// Not every pairing is here, but each step occurs at least once. Confirmed is paired with BothDie,
// to show that a finished purchase isn't credited again from what the device and the database
// keep.
constexpr Interruption INTERRUPTIONS[] {
    {"RestartAtOnce", Step::Paid, Ending::Restart},
    {"RestartWhilePending", Step::Pending, Ending::Restart},
    {"RestartWhileOffline", Step::Offline, Ending::Restart},
    {"RestartWhileTheServerIsDown", Step::Unheard, Ending::Restart},
    {"RestartAfterARefusal", Step::Refused, Ending::Restart},
    {"RestartAfterALostReply", Step::Credited, Ending::Restart},
    {"ServerDiesBeforeItHears", Step::Unheard, Ending::ServerDies},
    {"ServerDiesBeforeItAnswers", Step::Credited, Ending::ServerDies},
    {"ServerDiesBeforeTheGameConfirms", Step::Answered, Ending::ServerDies},
    {"BothDieAtOnce", Step::Paid, Ending::BothDie},
    {"BothDieBeforeTheAnswer", Step::Credited, Ending::BothDie},
    {"BothDieBeforeTheGameConfirms", Step::Answered, Ending::BothDie},
    {"BothDieAfterwards", Step::Confirmed, Ending::BothDie},
};

INSTANTIATE_TEST_SUITE_P(Shop, InterruptedPurchase, testing::ValuesIn(INTERRUPTIONS),
                         [](const auto& test) { return test.param.name; });

}

}
