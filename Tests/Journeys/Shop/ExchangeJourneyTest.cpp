/*
 * Drives the exchange screen as a player would and checks that seals are spent exactly once, that
 * swords can be ordered and filtered, and that a counter which has closed or changed is fetched
 * anew. The tests begin with a prepared player, then wait for the voice, a guide or a loaded list
 * before they press on. Seal counts are read from the game, and two of the tests also compare the
 * game with the server.
 */
#include "Engine/Scenes/Scenes.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Scenes/Exchange/Contents/ExchangeGoodsList.h"
#include "Scripts/Scenes/Exchange/ExchangeSceneArguments.h"
#include "Scripts/Scenes/Exchange/ExchangeSceneView.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/Shop/CounterJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

constexpr int SEAL = 3403, LIMITED_SEAL = 58, LUNCH_BOX = 17;

class ExchangeJourney : public CounterJourney {
protected:
    bool canExchange() { return canPress("ExchangeButton"); }
    // The selected sword speaks when the screen is ready, and his voice is loaded behind the input wall.
    void hearSword()
    {
        ASSERT_TRUE(stage.Until([] { return MorvekSoundManager::IsPlayingVoice() && isOpen(); }));
    }
    // inNumber is the total of guides recorded so far in the test, not the guide's own number, so
    // calls count up from 1.
    void readGuide(int inNumber)
    {
        readFox();
        ASSERT_TRUE(stage.Until([&] { return server().CountOf("/guide/record") == inNumber && isOpen(); }));
        hearSword();
    }
    void filter(std::string_view inType)
    {
        press("ShowConditionButton");
        press(inType);
        press("ConfirmButton");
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
           .changes = "item 3403 count=95\nset Collection {\"rooms\": [1], \"room\": 1}",
           .language = "ja"});
    hearSword();
    filter("Spear");
    agree();
    tapUntil([this] { return stage.CanSee("SingleButton"); });
    press("SingleButton");
    EXPECT_FALSE(canExchange()); // 45 are left of the 50 that he takes

    // The tool and the room use up the other 45, so 50 + 45 leaves none of the 95.
    press("ToolTab");
    agree();
    press("SingleButton");
    press("FurnitureTab");
    agree();
    press("SingleButton");
    EXPECT_EQ(stage.Read("SpendNumText"), "60"); // the next room is selected
    EXPECT_EQ(UserItemDataManager::GetItemNum(SEAL), 0);
    waitFor("HadTag");
    expectSameAsServer();
}

TEST_F(ExchangeJourney, AnExchangeThatHasClosedTakesNoSeals)
{
    begin("veteran",
          {.at = MorvekScene::Exchange,
           .changes = "now 2027-01-15 23:50:00\nitem 58 count=80\nset Guides {\"has_seen_all\": false}",
           .language = "en"});
    readGuide(1);
    press("LimitedTab");
    readGuide(2);
    // From 23:50 these 15 minutes lead to 00:05 on the next day, past the closing, while the
    // screen still shows the limited shelf.
    passTime(15min);
    agree();
    press("SingleButton");
    // The second request for the index shows that the refusal made the screen fetch its list anew.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/exchange/index") == 2 && isOpen(); }));
    waitFor("WalkTab");
    EXPECT_FALSE(stage.CanSee("LimitedTab"));
    EXPECT_EQ(UserItemDataManager::GetItemNum(LIMITED_SEAL), 80);
}

TEST_F(ExchangeJourney, TheSwordsAreOrderedAndFiltered)
{
    begin("veteran", {.at = MorvekScene::Exchange, .language = "zhtw"});
    hearSword();
    // With his usual 60 seals the veteran can't pay 100, so the button opens only when reordering
    // selects a cheaper sword.
    EXPECT_EQ(stage.Read("SpendNumText"), "100");
    EXPECT_FALSE(canExchange());
    press("OrderButton");
    ASSERT_TRUE(stage.Until([this] { return stage.Read("SwordNameText") == "野分"; }));
    EXPECT_TRUE(canExchange());

    filter("Spear");
    ASSERT_TRUE(stage.Until([this] { return stage.Read("SwordNameText") == "早瀨"; }));
    EXPECT_TRUE(canExchange());

    press("LimitedTab"); // it has no spear
    waitFor("SpendHyphenTextGO");
    EXPECT_FALSE(stage.CanSee("SwordInfo"));
    EXPECT_EQ(stage.Read("SealName"), "交換印章");
    EXPECT_FALSE(canExchange() || stage.CanSee("SealAmount/After"));

    Scenes::FindComponent<ExchangeSceneView>()->SetLeftTabVisible(false);
    waitUntilUnseen("WalkTab");
}

TEST_F(ExchangeJourney, WhatComesFromTheGiftBoxCountsAtOnce)
{
    begin("veteran",
          {.at = MorvekScene::Exchange,
           .arguments = Make<ExchangeSceneArguments>(LeftTabType::Walk, TopTabType::UsefulTool),
           .changes = NO_GIFTS + "item 3403 count=1\ngift 1 3403 9",
           .language = "en"});
    // One seal is too few. The gift of 9 makes 10, which is what Goods1 costs, so none is left
    // afterwards.
    waitFor("ToolList");
    EXPECT_FALSE(canExchange());
    receiveGifts();
    ASSERT_TRUE(stage.Until([this] { return canExchange(); }));
    see("Received");

    // Rows share a name, so each gets one from its index before Tap can pick it.
    for (ExchangeGoodsRow* const row : Scenes::FindComponents<ExchangeGoodsRow>())
        row->GetGameObject().SetName(Format("Goods{}", row->ItemIndex()));
    stage.Tap("Goods1");
    agree();
    press("SingleButton");
    EXPECT_EQ(UserItemDataManager::GetItemNum(SEAL), 0);
    receiveGifts();
    EXPECT_EQ(UserItemDataManager::GetItemNum(LUNCH_BOX), 21);

    // A room may be one of those on offer: the counter is asked again.
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Furniture);
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/exchange/index") == 2; }));
    waitFor("ToolList");
}

TEST_F(ExchangeJourney, ALinkToAClosedExchangeSaysSoAndALostReplyCostsOnce)
{
    begin("veteran",
          {.at = MorvekScene::Exchange,
           .arguments = Make<ExchangeSceneArguments>(LeftTabType::LimitedTime, TopTabType::Furniture),
           .now = "2027-02-05 12:00:00",
           .language = "zhtw"});
    // The notice that the exchange is closed has to be dismissed before the screen is ready.
    press("SingleButton");
    hearSword();
    press("FurnitureTab");
    press("InstructionButton");
    press("SingleButton");
    // Armed before he agrees. The server books the purchase but its reply is lost, so the game
    // asks again: 60 - 40 leaves 20, where a second charge would need 80.
    server().FailNext("/exchange/buy", EmbeddedServer::Fault::ReplyLost);
    agree();
    press("SingleButton");
    EXPECT_EQ(UserItemDataManager::GetItemNum(SEAL), 60 - 40);
    expectSameAsServer();
}

}
}
