/*
 * Plays whole sorties against the local server, from the quest top through battles and back. A
 * test begins with a prepared player, sets out, taps on until some screen shows, and then compares
 * what the game holds with what the server holds. setOut has to follow begin, and what a test
 * changes on the server through onServer has to be in place before the game comes to need it.
 * Ordinary sorties end at home, those into the parallel past mostly at the quest top.
 */
#include "Tests/Journeys/Sortie/SortieJourney.h"

#include "Engine/Device/Phone.h"
#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleSettingClass.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Server/Battle/Fight.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Enemies.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace Morvek {

// The whole road: quest top, map, battles, results, and home again.
class HomeToHomeJourney : public SortieJourney {
protected:
    // Battles are hurried before anything else, so a test that wants to choose formations itself
    // has to switch that off after this call.
    void setOut(int inEpisodeId, int inFieldId, SallyType inType = SallyType::Normal)
    {
        hurryBattles();
        goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(inType, inEpisodeId, inFieldId, true));
        tap("FieldOpenPartyButton");
        tap("StartButton/Button");
        if (inType == SallyType::ParallelPast)
            tap("DecisionButton");
    }

    // As the party screen lists them.
    void expectAllAtHomeAsOnServer()
    {
        // The party list is fetched first, so the comparison is made with what the game has just
        // been told and not with what it remembered from the road.
        stage.Await(PartyApiRepository::PartyList({}));
        expectSameAsServer();
        onServer([](LocalServer::Player& player) { EXPECT_FALSE(GetParty(player, 1).is_on_sortie); });
    }
};

TEST_F(HomeToHomeJourney, AMapIsClearedAndTheNextOneOpens)
{
    begin("newcomer", {.changes = "change 85 level=18\nchange 1 level=18", .language = "en"});
    setOut(1, 1);
    tapUntilAsked();
    see("Continue");
    // Kept after the first battle as a mark to measure from: the last check wants more than this,
    // so experience from the first battle alone is not enough.
    const int64_t expAfterOne = PlayerData::Current().SwordPartyData->SwordList.front()->Exp;

    goOnUntil([this] { return stage.CanSee("OpenMessageCG"); });
    stage.Pass(0.5);
    see("NextMap");
    tapUntil(isHome);
    // A cleared map ends the sortie by itself, so the game has no reason to ask the server for a
    // way home.
    EXPECT_EQ(server().CountOf("/sally/homereturn"), 0);
    expectAllAtHomeAsOnServer();
    EXPECT_GT(PlayerData::Current().SwordPartyData->SwordList.front()->Exp, expAfterOne);
}

TEST_F(HomeToHomeJourney, ThePartyEatsAndGoesHomeOnce)
{
    begin("veteran", {.changes = "change 54 fatigue=20", .language = "ja"});
    setOut(2, 1);
    tapUntilAsked();
    see("Continue");
    tap("ContinuePopup/RecoverButton");
    tap("SupplyPopup/PartyTab");
    tap("FatiguePartyButton");
    waitFor("SupplyPopup/CloseButton");
    see("Supply");
    EXPECT_FALSE(stage.CanSee("KonpeitouTab"));
    tap("SupplyPopup/CloseButton");
    expectSameAsServer();

    // The question is answered with no and then with yes. One request counted at the end shows
    // that the refusal sent none and that the consent was not sent twice.
    tap("ContinuePopup/HomeButton");
    tap("CommonPopup/NoButton");
    tap("ContinuePopup/HomeButton");
    tap("CommonPopup/YesButton");
    tapUntil(isHome);
    EXPECT_EQ(server().CountOf("/sally/homereturn"), 1);
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, ATunnelOnTheWayCostsNothingButTime)
{
    begin("veteran", {.language = "en"});
    setOut(2, 1);
    // Two outages, one of 20 and one of 90 seconds. Retry is tapped just for one longer than the
    // request timeout; after a shorter one the loop goes straight on, so the request has to get
    // through by itself.
    for (const int seconds : {20, 90}) {
        tapUntilAsked();
        Phone::Current().network = Reachability::None;
        tap("ContinuePopup/ContinueButton");
        stage.Pass(seconds);
        see("Tunnel");
        Phone::Current().network = Reachability::LocalNetwork;
        if (seconds > RequestManager::TIMEOUT_SECOND)
            stage.Tap("ErrorPopup/RetryButton");
    }
    // In the loop this wait stands at the top and so proves the outage before it; the last outage
    // needs one of its own.
    tapUntilAsked();
    expectSameAsServer();
}

TEST_F(HomeToHomeJourney, FoodThatHasRunOutIsBoughtOnTheRoad)
{
    constexpr int DUMPLINGS = 3;
    begin("veteran", {.changes = "change 54 fatigue=20", .language = "zhtw"});
    // Pays away as many as the player holds, whatever that number is, so none are left when the
    // supply popup opens.
    onServer([](LocalServer::Player& player) { PayItem(player, DUMPLINGS, CountItem(player, DUMPLINGS)); });
    setOut(1, 1);
    tapUntilAsked();
    tap("ContinuePopup/RecoverButton");
    tap("SupplyPopup/PartyTab");
    see("RunOut");
    buyOnTheRoad("SupplyPopup/BuyButton");
    waitFor("FatiguePartyButton");
    see("Bought");
    EXPECT_FALSE(stage.CanSee("BuyButton"));
    // One was bought from a stock of zero. Feeding the party spends it, which is why the buy
    // button is waited for again below.
    EXPECT_EQ(UserItemDataManager::GetItemNum(DUMPLINGS), 1);
    tap("FatiguePartyButton");
    waitFor("SupplyPopup/BuyButton");
    expectSameAsServer();
}

TEST_F(HomeToHomeJourney, OnlyConsumablesAmongTheDropsAreCountedAndThePartyIsAskedAfterThem)
{
    begin("veteran", {.language = "en"});
    setOut(1, 1);
    // setOut let formations be chosen by themselves. With that off the game stops at the choice,
    // and the encounter stays pending for the server to fight below.
    PlayerData::Current().BattleSetting->IsFormationAuto.Set(false);
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Formation2") && isOpen(); }, 60));
    LocalServer::BattleRecord battle;
    // The battle is fought and booked on the server directly, while the game still stands at its
    // formations, and the record is carried out of the lambda for the popup.
    onServer([&](LocalServer::Player& player) {
        battle = LocalServer::Fight({SideOf(player, 1, 1), EnemyParty(player, PendingEncounter(player))}, 1);
        BookBattle(player, {.partyNo = 1, .swordExp = 10}, battle);
    });
    // The rewards are put in after booking, so the server knows nothing of them and this test
    // makes no comparison with it. The sword carries the number 5 and the consumable 8; the counts
    // of items 5 and 8 below show whether a sword was taken for an item.
    battle.result->drop_reward.emplace() = {{ItemType::SWORD, 5, 1}, {ItemType::CONSUMABLES, 8, 2, 1}};
    const auto arguments = Make<ResultPopupArguments>(std::make_shared<BattleBattleApi>(battle), false, nullptr);
    PopupManager::Instance()->Create(PopupInfoConstants::Result::CONQUEST_RESULT, arguments);

    tapUntilSeen("SwordFoundAnimation");
    EXPECT_EQ(UserItemDataManager::GetItemNum(5), 3);
    EXPECT_EQ(UserItemDataManager::GetItemNum(8), 23);
    tapUntilSeen("RewardItemImage");
    tapUntilAsked();
}

TEST_F(HomeToHomeJourney, ItRainsInTheBattlesOfMistyPass)
{
    begin("newcomer", {.changes = "cleared 1 1\nset Guides {\"has_seen_all\": true}", .language = "en"});
    setOut(1, 2);
    // With formations left to the player the battle stands still at the choice, long enough to
    // look for the rain.
    PlayerData::Current().BattleSetting->IsFormationAuto.Set(false);
    tapUntil([this] { return stage.CanSee("Formation2") && isOpen(); });
    see("Formations");
    EXPECT_TRUE(stage.CanSee("DrizzleGO"));
}

TEST_F(HomeToHomeJourney, ADefeatLeadsHomeUnasked)
{
    begin("newcomer", {.changes = "cleared 5 4\nset Guides {\"has_seen_all\": true}"});
    setOut(5, 4);
    // The continue popup is accepted as an end too. Without it a wrong question would be tapped
    // away on the road home, and the check below would pass all the same.
    tapUntil([this] { return isHome() || stage.CanSee("ContinuePopup"); });
    EXPECT_TRUE(isHome());
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, ALeaderWhoFleesEndsTheSortieOnce)
{
    begin("veteran", {.changes = "change 86 level=99\nchange 54 level=99\nchange 70 level=99"});
    setOut(6, 4);
    // Stops at whichever comes first. If it is home, the leader's flight was not shown, and the
    // next line says so.
    goOnUntil([this] { return stage.CanSee("BossMoveEffect") || isHome(); });
    EXPECT_FALSE(isHome());
    tapUntil(isHome);
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, TheFifthVictoryWakesThePowerfulEnemy)
{
    // Four leaders are already counted for era 101, so one more victory over a leader makes 4 + 1
    // = 5.
    begin("veteran", {.changes = R"(set Eras {"leaders_slain": {"101": 4}})", .language = "en"});
    setOut(1, 1);
    goOnUntil([this] { return stage.CanSee("MagatsuAppFirst"); });
    stage.Pass(4);
    stage.Tap("ScreenButton/Button");
    stage.Pass(1.5);
    see("Omen");
    tapUntil(isHome);
}

TEST_F(HomeToHomeJourney, PiecesFromTheParallelPastAreHeldAtTheQuestTop)
{
    begin("veteran", {.language = "zhtw"});
    setOut(1, 1, SallyType::ParallelPast);
    tapUntilSeen("ExperienceVisibleAnimator/BonusImage");
    stage.Pass(0.5);
    see("Bonus");
    goOnUntil([this] { return stage.CanSee("RewardItemImage"); });
    expectSameAsServer();
    tapUntil([] { return isAt(MorvekScene::QuestTop) && isOpen(); });
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, TheParallelPastIsLeftPastItsLantern)
{
    begin("veteran");
    setOut(1, 1, SallyType::ParallelPast);
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("CommonPopup/YesButton");
    stage.Pass(1);
    // After the consent and one second the request has not gone out yet; it is counted once the
    // quest top is reached.
    EXPECT_EQ(server().CountOf("/sally/parallelpastreturn"), 0);
    tapUntil([] { return isAt(MorvekScene::QuestTop) && isOpen(); });
    EXPECT_EQ(server().CountOf("/sally/parallelpastreturn"), 1);
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, WhoeverIsBeatenInTheParallelPastIsLedOutByItsLantern)
{
    begin("newcomer",
          {.changes = R"(set Progress {"is_parallel_past_open": true})"
                      "\nset SeenScenes {\"ids\": [30004]}\nset Eras {\"cleared_parallel_maps\": [101]}",
           .language = "en"});
    setOut(1, 2, SallyType::ParallelPast);
    tapUntilSeen("Lantern/Words");
    stage.Pass(0.5);
    see("Lantern");
    // Half a second has passed and one more is allowed below, together 1.5 of the three seconds it
    // burns by itself, so its going out in time is owed to this tap.
    stage.Tap("SkipButton");
    EXPECT_TRUE(stage.Until([this] { return !stage.CanSee("Lantern/Words"); }, 1)) << "it burns for three seconds";
    tapUntil([] { return isAt(MorvekScene::QuestTop) && isOpen(); });
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, TheParallelPastGoesOnAfterARestartAndThenEndsAtHome)
{
    begin("veteran", {.language = "en"});
    PlayerData::Current().SetQuestTopPartyNo(PartyNumber(9)); // as another player on this device may have left it
    setOut(1, 1, SallyType::ParallelPast);
    tapUntilAsked();
    MorvekSceneManager::Instance()->Reboot();
    stage.Frame(2);
    startAgain();
    tap("CommonPopup/YesButton");
    tapUntilAsked();
    see("Resumed");
    // Asked for once more, as the call in setOut was made before the reboot.
    hurryBattles();
    goOnUntil(isHome);
    // Going on after the restart must not set out a second time, so the one request from before
    // the reboot is all there is.
    EXPECT_EQ(server().CountOf("/sally/parallelpastsally"), 1);
    EXPECT_FALSE(PlayerData::Current().IsAnyReturn());
    expectAllAtHomeAsOnServer();
}

TEST_F(HomeToHomeJourney, WhatTwoSwordsSayOfATownIsHeardAtHomeAndCanBeHeardAgain)
{
    begin("veteran",
          {.changes = "change 2 party=0\nchange 82 party=0\nchange 57 party=1\nchange 61 party=1", .language = "en"});
    setOut(1, 4);
    // Stops while the arrow of the first message waits. One more tap that leads on would turn the
    // page, and the text below could no longer be read.
    goOnUntil([this] { return isAt(MorvekScene::Home) && stage.CanSee("AdvSwordMessageWindow/ArrowIconGO"); });
    see("Story");
    EXPECT_EQ(stage.Read("AdvSwordMessageWindow/MessageText"), "Long ago this city had a bell ringer who was deaf.");
    tapUntil([this] { return stage.CanTap("CommonPopup/SingleButton") && isOpen(); });
    see("Recollection");
    EXPECT_TRUE(stage.Read("CommonPopup/Body").contains("The Bell Ringer’s Tale"));
    tap("CommonPopup/SingleButton");
    EXPECT_TRUE(stage.Until(isHome));
}

TEST_F(HomeToHomeJourney, TheFoxLeadsThroughTheFirstSortieAndHome)
{
    // setOut is left out: the player starts at the quest top and the fox points at what to press,
    // so the battles are not hurried here either.
    begin("newcomer", {.at = MorvekScene::QuestTop, .changes = R"(set Profile {"tutorial": 6})", .language = "en"});
    readFox();
    for (int step = 0; step < 3; ++step)
        pressHole();
    tapUntilSeen("NormalTextCG");
    readFox();
    pressHole();
    pressHole();
    tapUntilAsked();
    readFox();
    stage.Pass(0.5);
    see("WayHome");
    pressHole();
    pressHole();
    // Asks for the scene alone, because the fox still has something to say there.
    tapUntil([] { return isAt(MorvekScene::Home); });
    EXPECT_EQ(server().CountOf("/sally/homereturn"), 1);
    readFox(); // of the repairs
}

}
