/*
 * Opens the popups and panels with which a player spends or buys items, and counts what they
 * raise. SetUp brings a newcomer with three help bills to the first screen; open() makes a popup
 * and waits for it, while place() loads a panel and puts it into the scene. Events are counted and
 * not carried out, so the number of bills stays at three unless a test sets it.
 */
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/ItemUse/ItemUsePopup.h"
#include "Scripts/Common/ItemUse/ItemUseTimeCountPopup.h"
#include "Scripts/Common/ItemUse/MultipleItemUsePopup.h"
#include "Scripts/Common/ItemUse/SingleItemUsePopup.h"
#include "Scripts/Common/Purchase/CommonItemPopup.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Popups/InputField/InputFieldPopup.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/ItemPanels/UseBillPopupContent.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

// The same ids stand in the control paths Item8, Item9 and Item50 further down, so the two have to
// change together.
constexpr int HELP_BILL = 8, PIGEON = 9, TRIPLE_DIE = 50;

class ItemPopupsJourney : public PlayerJourney {
protected:
    void SetUp() override
    {
        begin("newcomer", {.language = "en"}); // with three help bills
        waitFor("MorvekHeader");
    }

    // The cast isn't checked at run time. It relies on the info, whose template parameter names
    // the popup type that it creates.
    template<class Popup>
    Ref<Popup> open(const IPopupInfo<Popup>& inInfo, Shared<AbstractPopupArguments> inArguments)
    {
        const auto creation = PopupManager::Instance()->Create(inInfo, inArguments, CancellationToken());
        const Ref<Popup> popup = static_cast<Popup*>(stage.Await(creation.AsTask()).Get());
        see(Popup::StaticType().name);
        return popup;
    }
    // view is still empty when it joins the list. loadAssets has to fill it before it is
    // dereferenced in the last line. The large picture of the help bill is loaded along with it,
    // and a later test asks for that same size.
    template<class Panel>
    Panel& place(const std::string& inName)
    {
        std::vector<Asset> assets;
        Ref<GameObject> view;
        assets.emplace_back(
            AssetPathUtil::GetAssetbundleCommonPath("UI/ItemPanels/" + inName, AssetPathUtil::TypeEnum::prefab), view);
        CommonItemManager::Instance()->AddCommonItemBundles(assets, HELP_BILL, ItemType::CONSUMABLES, SizeCategory::L);
        loadAssets(assets);
        return MorvekSceneManager::Instance()->GetPreFadeContents<Panel>(*view);
    }
    // The subscription belongs to the popup manager and not to the popup, and all streams add to
    // one number. A test with several popups therefore expects 1, then 2, and so on.
    template<class T>
    void count(const Observable<T>& inStream)
    {
        inStream.Subscribe(*PopupManager::Instance(), [this](const T&) { ++raised; });
    }
    // Both before the popup has locked the input.
    void tapTwice(std::string_view inName)
    {
        // Clicks the button itself and not through the stage, so no frame passes between the two.
        // The pause afterwards gives the popup time to close.
        Button& button = *stage.Find(inName).GetComponent<Button>();
        button.Click();
        button.Click();
        stage.Pass(0.5);
    }

    // GoogleTest makes a new fixture for each test, so this starts at 0 every time.
    int raised = 0;
};

TEST_F(ItemPopupsJourney, APopupThatClosesOnItsDecisionRaisesItOnce)
{
    const BeforeAfterAmountData amount(3, 1, false, "");
    const auto use = open(PopupInfoConstants::ItemUse::ITEM_USE,
                          Make<ItemUsePopupArguments>("Use an Item", "Will you use a help bill?", amount, true));
    EXPECT_FALSE(stage.CanSee("NoButton"));
    count(use->OnConfirmedObservable());
    tapTwice("YesButton");
    EXPECT_EQ(raised, 1);

    const auto single = open(PopupInfoConstants::ItemUse::SINGLE_ITEM_USE,
                             Make<SingleItemUsePopupArguments>("Use an Item", "Will you use three help bills?",
                                                               HELP_BILL, "None will be left.", true, true, 3));
    // Three bills held and three asked for leave none, which is still enough to go on.
    EXPECT_EQ(stage.Read("After/Number"), "0");
    count(single->OnPressDecideButtonObservable());
    tapTwice("CompleteButton");
    EXPECT_EQ(raised, 2);

    // The hours aren't turned into days: 26 hours and 3 minutes read as 26 and 03. The 30 seconds
    // on top keep the minute from falling to 02 before the text is read.
    const auto timed =
        open(PopupInfoConstants::TimeCount::ITEM_USE_TIME_COUNT,
             Make<ItemUseTimeCountPopupArguments>("Use an Item", "Will you finish it now?", amount,
                                                  ApptimeManager::Instance()->Now() + 26h + 3min + 30s, true));
    EXPECT_EQ(stage.Read("HourText") + stage.Read("MinuteText"), "2603");
    count(timed->OnConfirmButtonObservable());
    tapTwice("ConfirmButton");
    EXPECT_EQ(raised, 3);

    const Ref<InputFieldPopup> input =
        stage.Await(InputFieldPopupOpener::Create("", 0, true, InputFieldPopup::PopupType::Preset, {}));
    input->GetGameObject().GetComponentInChildren<InputField>()->SetText("Spring");
    count(input->DecideButtonObservable());
    tapTwice("DecideButton");
    EXPECT_EQ(raised, 4);
    EXPECT_FALSE(PopupManager::Instance()->ExistsOpenedPopup());
}

TEST_F(ItemPopupsJourney, NoItemIsSpentOnATimeThatIsUp)
{
    // The first time was up five seconds ago, the second runs out during the pause of two seconds.
    // In both cases the confirm button must be gone afterwards and the seconds must stop at 00,
    // not go below.
    for (const std::chrono::seconds left : {-5s, 2s}) {
        open(PopupInfoConstants::TimeCount::ITEM_USE_TIME_COUNT,
             Make<ItemUseTimeCountPopupArguments>("Use an Item", "Will you finish it now?",
                                                  BeforeAfterAmountData(3, 1, false, ""),
                                                  ApptimeManager::Instance()->Now() + left, true));
        EXPECT_EQ(stage.CanSee("ConfirmButton"), left > 0s);
        stage.Pass(2);
        EXPECT_FALSE(stage.CanSee("ConfirmButton"));
        EXPECT_EQ(stage.Read("SecondText"), "00");
        stage.Tap("ChangedCloseButton");
        stage.Pass(0.5);
    }
}

TEST_F(ItemPopupsJourney, WhatIsLackingCanOnlyBeBought)
{
    const auto single = open(
        PopupInfoConstants::ItemUse::SINGLE_ITEM_USE,
        Make<SingleItemUsePopupArguments>("Use an Item", "It takes four help bills.", HELP_BILL, "", true, false, 4));
    // Four are needed and three are there, so the button can be seen but not pressed.
    EXPECT_FALSE(canPress("CompleteButton"));
    EXPECT_FALSE(stage.CanSee("BuyButton")) << "that is for the quest map";
    count(single->OnPressCloseButtonObservable());
    stage.Tap("CloseOverrideButton");
    stage.Pass(0.5);
    EXPECT_EQ(raised, 1);
    // The press above raised its event; the popup is closed here so that it is gone before the
    // next one opens.
    stage.Await(single->Close({}));

    const auto multiple =
        open(PopupInfoConstants::ItemUse::MULTIPLE_ITEM_USE,
             Make<MultipleItemUsePopupArguments>(
                 "Use an Item", "Which will you use?",
                 std::vector<MultipleItemUsePopupItemData> {{HELP_BILL, true}, {TRIPLE_DIE, true}, {PIGEON, false}}));
    // Of the three items the help bill can be used. The die is lacking but may be bought, so its
    // use button gives way to a buy button. The pigeon is lacking and its flag is false, so it can
    // be neither bought nor used.
    EXPECT_TRUE(stage.CanSee("Item50/BuyButton") && !stage.CanSee("Item50/UseButton"));
    EXPECT_FALSE(stage.CanSee("Item9/BuyButton") || canPress("Item9/UseButton"));
    int used = 0;
    multiple->OnPressUseButtonObservable().Subscribe(*multiple, [&](int itemId) { used = itemId; });
    stage.Tap("Item8/UseButton");
    EXPECT_EQ(used, HELP_BILL);
}

TEST_F(ItemPopupsJourney, APanelThatIsSetUpAgainStillUsesOneItem)
{
    CommonItemPopup& panel = place<CommonItemPopup>("CommonItemPopup");
    count(panel.ItemUseObservable());
    // Set up twice on purpose: if Initialize added another listener to the button, one tap would
    // raise the event twice.
    panel.Initialize(HELP_BILL, MorvekScene::None, true);
    panel.Initialize(HELP_BILL, MorvekScene::None, true);
    panel.Show("Will you use a help bill?");
    waitFor("UseItemBtn");
    EXPECT_EQ(stage.Read("ItemAmountAfterText"), "2");
    stage.Tap("UseItemBtn");
    EXPECT_EQ(raised, 1);
    // Changes the number in the game alone, not on the server. The next Show must then offer a
    // purchase in place of the use.
    UserItemDataManager::SetItemNum(HELP_BILL, 0);
    panel.Show("There is none left.");
    waitFor("PurchaseBtn");
    EXPECT_FALSE(stage.CanSee("UseItemBtn"));
    stage.Tap("CloseButton");

    UseBillPopupContent& bill = place<UseBillPopupContent>("UseBillPopupContent");
    // The callbacks write into one text, so it records their order, their number and the index
    // that was passed, which a counter couldn't show.
    std::string calls;
    const UseBillPopupArguments arguments {
        .Index = 2,
        .ItemSprite = CommonItemManager::Instance()->GetItemSprite(HELP_BILL, ItemType::CONSUMABLES, SizeCategory::L),
        .Name = "Help Bill",
        .OnUseBillCallback = [&](int index) { calls += Format("use {};", index); },
        .BuyCallback = [&] { calls += "buy;"; }};
    bill.Initialize(arguments);
    bill.Initialize(arguments);
    bill.SetAmount("3");
    press("ActionButton");
    // An amount of 0 turns the same button from using into buying. Despite two calls of Initialize
    // each tap must leave one entry.
    bill.ChangeButtonToUseOrBill(0);
    stage.Tap("ActionButton");
    EXPECT_EQ(calls, "use 2;buy;");
    EXPECT_EQ(stage.Read("ButtonText"), "Buy Help Bill");
}

}
}
