
/*
 * Plays whole searches of one event on the staged game against the local server and, except where
 * the server settles nothing, compares the two at the end. open() starts a saved player and leads
 * to the confirm screen, begins() leaves it and makes victories sure, and searchUntil() or
 * walkTo() then move the party. Some tests fix the server's next lot just before a step, so that
 * the square holds what they are about. Two additions to the server's replies cut a search short
 * for a player who carries a BriefSearch record.
 */
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Equipment.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

namespace {

// Another server may end a search at its first step, and settle nothing.
struct BriefSearch {
    // False unless a test sets it in the player's changes, so the additions below leave other
    // players' replies as they are.
    bool is_it = false;

    RECORD(BriefSearch, is_it)
};

void startBriefly(LocalServer::Call& ioCall, SallyEventSallyApi& ioReply)
{
    if (ioCall.player.Get<BriefSearch>().is_it)
        ioReply.freesearch->movement_recover_item->limit = 0;
}

void endBriefly(LocalServer::Call& ioCall, SallyEventForwardApi& ioReply)
{
    if (!ioCall.player.Get<BriefSearch>().is_it)
        return;
    // The reply tells the client that the search is over, and EndSortie() makes that true on the
    // server too; with only one of them the two sides would disagree.
    ioReply.freesearch->movement = 0;
    ioReply.freesearch->is_finish = true;
    EndSortie(ioCall.player);
}

const LocalServer::ReplyAddition BRIEF_START {startBriefly}, BRIEF_END {endBriefly};

}

class EdoJourney : public EventJourney {
protected:
    void open(const char* inLanguage, std::string inChanges = {})
    {
        openTab("locksmith", {.changes = std::move(inChanges), .language = inLanguage});
        setOut();
        waitFor("DecisionButton");
        see("Confirm");
    }

    // Expects the confirm screen that open() leaves. The difficulty comes after the tap, because
    // setDifficulty() waits for a sortie on the server and writes into it.
    void begins()
    {
        tap("DecisionButton");
        setDifficulty(1);
        ASSERT_TRUE(stage.Until([this] { return stage.CanSee("MapUi/PointText") && isOpen(); }));
        stage.Pass(0.5);
    }

    // Always to the first square that shines, as long as there is one.
    void searchUntil(const std::function<bool()>& inCondition)
    {
        // Gives up after 40 squares, so that a condition that is never met fails the test instead
        // of hanging it. The condition is asked again after the taps, since they may have met it;
        // another square must not be tapped then.
        for (int step = 0; step < 40 && !inCondition(); ++step) {
            tapUntil([&] { return inCondition() || stage.CanTap("TileButton"); });
            if (!inCondition())
                tap("TileButton");
        }
        ASSERT_TRUE(inCondition());
    }

    void walkTo(int inSquareId)
    {
        const std::string tile = Format("PathContent/{}/TileButton", inSquareId);
        tapUntil([&] { return stage.CanTap(tile); });
        stage.Pass(0.5);
        tap(tile);
    }
};

TEST_F(EdoJourney, ThePartyEatsItsPlumsAndBuysOneAndThenGoesHome)
{
    // One plum lasts for the first popup; the second finds none and leads to the purchase, and the
    // third is closed to go home.
    open("en", "item 39 count=1");
    begins();
    see("Map");
    searchUntil([this] { return stage.CanTap("SingleItemUsePopup/CompleteButton"); });
    stage.Pass(0.5);
    see("Plum");
    tap("SingleItemUsePopup/CompleteButton");
    stage.Pass(0.5);
    see("Eaten");
    tap("ItemUsePopup/YesButton");
    waitUntilGone("SingleItemUsePopup");
    // Waits for the popup itself and not for its CompleteButton as before, since the only plum has
    // been eaten.
    searchUntil([this] { return stage.CanSee("SingleItemUsePopup"); });
    stage.Pass(0.5);
    see("NoPlum");
    buyOnTheRoad("SingleItemUsePopup/BuyButton");
    see("Bought");
    tap("SingleItemUsePopup/CompleteButton");
    tap("ItemUsePopup/YesButton");
    waitUntilGone("SingleItemUsePopup");
    searchUntil([this] { return stage.CanSee("SingleItemUsePopup"); });
    tap("SingleItemUsePopup/CloseOverrideButton");
    see("HomeQuestion");
    tap("CommonPopup/YesButton");
    tapUntilSeen("RewardItemImage");
    see("Keys");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(EdoJourney, TheBossIsBeatenWithASpecialPassAndTheKeysOpenAChest)
{
    open("ja", "item 31 count=0");
    // The toggle is on the confirm screen, so it has to be tapped before begins() leaves that
    // screen.
    tap("UseToggle");
    begins();
    for (const int square : {4, 7, 10})
        walkTo(square);
    // The losses are made on the server before the last square. With full ranks the comparison of
    // InitSoldier with SoldierMax below would hold without any refill.
    onServer([](LocalServer::Player& player) {
        for (const LocalServer::Sword* const member : MembersOf(player, 1))
            GetEquipment(player, member->soldiers[0]).soldiers_left = 2;
    });
    walkTo(12);
    tapUntilSeen("CutInTextImage");
    see("Done");
    tapUntilAsked();
    see("Again");
    for (const Shared<EquipBaseData>& unit : CurrentSortie::Store().EquipList)
        EXPECT_EQ(unit->InitSoldier, unit->SoldierMax) << "another search begins with all soldiers";
    expectSameAsServer();
    tap("ContinuePopup/RestartButton");
    waitFor("DecisionButton");
    see("Pass");
    begins();
    tap("MapUi/HomeButton");
    tap("CommonPopup/YesButton");
    tapUntil(isHome);
    goTo(MorvekScene::QuestTop);
    tap("EventTab");
    tap("OpenTreasureBoxButton");
    tap("Cellar1/CellarImage");
    see("Cellar");
    tap("Box1/BoxClosedImage");
    tap("OpenBoxesButton");
    waitFor("TapHint");
    see("Chest");
    expectSameAsServer();
}

TEST_F(EdoJourney, ASearchGoesOnAfterARestartAndIsGivenUpAtHome)
{
    open("zhtw");
    begins();
    // Has to come right before the step, as any other draw would use the lot up. In these tests 1
    // to 35 is a key, 36 to 75 an enemy, and 76 to 100 nothing.
    drawLotBetween(1, 35); // a key
    walkTo(4);
    tapUntilSeen("AdvCommonWindow");
    stage.Pass(0.5);
    see("Key");
    tapUntil([this] { return stage.CanTap("TileButton"); });
    EXPECT_EQ(stage.Read("ObtainedKeyAmountText"), "1");
    restartUntilOffered();
    tap("YesButton");
    tapUntil([this] { return stage.CanTap("TileButton"); });
    see("Resumed");
    // Writes the sortie's own difficulty only; setDifficulty() would also change an encounter that
    // was already met.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().difficulty = 1; });
    walkTo(7);
    tapUntil([this] { return stage.CanTap("TileButton"); });
    restartUntilOffered();
    tap("NoButton");
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    expectSameAsServer();
}

TEST_F(EdoJourney, WhoeverHasNoPassLeftBuysOneAndSetsOut)
{
    // Uses begin() and not open(), because the passes have to be gone before the quest top is
    // opened.
    begin("locksmith", {.changes = "item 30 count=0", .language = "en"});
    useUpPasses();
    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    setOut();
    tap("ShortageTegataPopup/ChargeButton");
    tap("Offer1/SelectButton");
    tap("ChargeTegataConfirmPopup/YesButton");
    tap("CommonPopup/SingleButton");
    tap("StartButton/Button");
    begins();
    // None was left before the purchase and none is left now, so what was bought has been spent on
    // setting out.
    EXPECT_EQ(ask([](LocalServer::Player& player) { return LocalServer::PassRecord(player).rest; }), 0);
    expectSameAsServer();
}

TEST_F(EdoJourney, ADefeatEndsTheSearch)
{
    open("en");
    begins();
    // Has to follow begins(), which sets the difficulty to 1 and would undo the 32 set here.
    wearOut();
    drawLotBetween(36, 75); // an enemy
    walkTo(4);
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    // A single step was sent, so the search ended with the first fight.
    EXPECT_EQ(server().CountOf("/sally/eventforward"), 1);
    expectSameAsServer();
}

TEST_F(EdoJourney, ASearchThatEndsWithoutASettlementLeadsHome)
{
    open("ja", R"(set BriefSearch {"is_it": true})");
    begins();
    drawLotBetween(76, 100); // nothing is found
    walkTo(4);
    tapUntil(isHome);
    // The server ended the sortie with its reply to the step, so the client must go home without
    // asking for a return.
    EXPECT_EQ(server().CountOf("/sally/eventreturn"), 0);
}

}
