/*
 * Plays events of the earlier map from setting out to the way home: the vault, fireworks, flower
 * cards and beans. The fixture sets out from the earlier quest top, moves between menus, comes
 * back after restarts and eats in the recovery popup. Its playUntil lets findChoice pick the next
 * card or square until the test's own condition holds. Server state is changed directly where a
 * journey needs a certain hand, wound or ending, and many tests finish by comparing game and
 * server. One addition to the server's replies, steered by a record of the player, ends a sortie
 * without a battle.
 */
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupItem.h"
#include "Scripts/Events/Hanabi/Earlier/HanabiQuestMap.h"
#include "Scripts/Events/Koban/Earlier/QuestMapKoban.h"
#include "Scripts/Events/Koikoi/Earlier/KoikoiQuestMap.h"
#include "Scripts/Events/Setsubun/Earlier/QuestMapSetsubun.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Scenes/QuestMap/PartyUpdateManager.h"
#include "Server/Core/Route.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

namespace {

// Another server than ours might end a sortie on a square without a battle, for a player who has this record.
struct OddRoad {
    // Zero is the default and means an ordinary road, so players who were never given this record
    // are left alone.
    int beans = 0;

    RECORD(OddRoad, beans)
};

// Turns a forward reply into the end of the sortie and settles the beans in it. The reply must
// already carry its setsubun part, since that is used without a check.
void endOddly(LocalServer::Call& ioCall, SallyEventForwardApi& ioReply)
{
    const int beans = ioCall.player.Get<OddRoad>().beans;
    if (beans == 0)
        return;
    ioReply.is_finish = true;
    ioReply.setsubun->settle_up.emplace().equip_bean_num = beans;
}

// Lives for the whole run of the program, not for one test. That is why endOddly has to decide by
// the player's record whether it applies.
const LocalServer::ReplyAddition ODD_END {endOddly};

}

// Events whose sorties began at the earlier quest top, and so run on the earlier map.
class EarlierEventsJourney : public EventJourney {
protected:
    // Item numbers. The first is used for the party as a whole, the second through the button of
    // one member.
    static constexpr int DUMPLINGS = 3, SINGLE_DUMPLING = 37;

    void setOut(const char* inPlayer, const char* inStartButton, QuickStart::Options inOptions)
    {
        // The leading line break keeps this command apart from changes the caller has passed,
        // which need not end with one. With no changes it merely follows an empty line.
        inOptions.changes += "\nset Guides {\"has_seen_all\": true}";
        begin(inPlayer, std::move(inOptions));
        setOut(inStartButton);
    }

    // For a player who has already begun. The difficulty comes last because it concerns the sortie
    // that the taps before it have started.
    void setOut(const char* inStartButton)
    {
        hurryBattles();
        goTo(MorvekScene::QuestTopOld);
        tap("BannerButton");
        tap("EventQuestTopCommonContent/PartySelectButton");
        tap("QuestStartButton");
        // An empty name means that this event has no further start button. The pointer itself must
        // not be null, as its first character is read.
        if (*inStartButton)
            tap(inStartButton);
        setDifficulty(1);
    }

    // The prepared player has to give up another sortie first.
    void setOutForOgres(const char* inLanguage, const char* inChanges = "")
    {
        begin("beanthrower", {.changes = inChanges, .language = inLanguage});
        tap("NoButton");
        // Both must hold before setting out again: the old sortie is given up and home is reached.
        // Otherwise the new journey would run into the offer to return.
        tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
        setOut("");
    }

    // Each step may begin with a tap anywhere, and a floor of the vault ends with one.
    void tapWhatLeadsOn() override
    {
        // These names are tried before those of the base class, and the first that can be tapped
        // ends the search. One tap is made at most.
        for (const char* name : {"AnywhereButton", "EventBgButton"}) {
            if (stage.CanTap(name) && isOpen())
                return stage.Tap(name);
        }
        EventJourney::tapWhatLeadsOn();
    }

    template<class Map>
    static bool isOn()
    {
        // True only while there is a map of exactly this kind, so it also tells the earlier map of
        // one event from that of another.
        return bool(QuestMapBase::GetInstance<Map>());
    }

    void waitForMenu(std::string_view inPicture)
    {
        // The button alone may be reachable while something is still opening, so both conditions
        // are asked in the same look. The half second lets the menu settle for the picture.
        tapUntil([this] { return stage.CanTap("ForwardMenu/ContinueButton") && isOpen(); });
        stage.Pass(0.5);
        see(inPicture);
    }

    template<class Map>
    void comeBackAfterARestart(std::string_view inPicture = "Resumed")
    {
        restartUntilOffered();
        tap("YesButton");
        // Asked for anew after the restart, before the offered sortie goes on.
        hurryBattles();
        waitForMenu(inPicture);
        EXPECT_TRUE(isOn<Map>());
    }

    // From menu to menu, always with the first card or square that is offered.
    void playUntil(const std::function<bool()>& inIsOver)
    {
        // Sixty choices bound the loop, so a road that never ends fails instead of hanging. A
        // fatal failure inside tapUntil only leaves tapUntil, hence the explicit checks for it
        // here.
        for (int choices = 0; choices < 60 && !inIsOver() && !HasFatalFailure(); ++choices) {
            tapUntil([&] { return inIsOver() || !findChoice().empty(); });
            if (inIsOver() || HasFatalFailure())
                continue;
            // Looked up again, since the condition above only told that some choice exists and did
            // not keep it.
            const std::string choice = findChoice();
            // Adds one for a dealer's card and nothing for other choices, so only those cards move
            // the turn on.
            m_nextPlace += choice.starts_with("Place");
            tap(choice);
        }
        ASSERT_TRUE(inIsOver());
    }

    // Gives the name of what can be tapped now, or an empty string when nothing is offered or the
    // scene is not open. The order of the names is their precedence.
    std::string findChoice()
    {
        if (!isOpen())
            return {};
        for (const char* name : {"ForwardMenu/ContinueButton", "ContinuePopup/ContinueButton", "SelectFrame",
                                 "Finish/Toggle", "SelectAreaButton", "Cards/NextCard", "TileButton"}) {
            if (stage.CanTap(name))
                return name;
        }
        // The count runs 0, 1, 2, 3 and gives Place1, Place2, Place3 and Place1 again. If the card
        // in turn cannot be tapped, no other is tried in its stead.
        const int place = m_nextPlace % 3 + 1; // of the dealer's cards each once
        const std::string card = Format("Place{}/SelectCard", place);
        if (!stage.CanTap(card))
            return {};
        return card;
    }

    void eat(int inItemId, std::string_view inButton)
    {
        const auto meals = stage.Find("SwordRecoverPopup").GetComponentsInChildren<SwordRecoverPopupItem>();
        // The item must be among those in the open popup, because the result is used straight
        // away. The journeys that eat give their player the item beforehand.
        const auto meal = std::ranges::find(meals, inItemId, [](const auto* choice) { return choice->Item().ItemId; });
        (*meal)->SelectToggle->SetOn(true);
        tap(inButton);
        // The close button has to be back before the next meal or the closing of the popup.
        waitFor("SwordRecoverPopup/PopupCloseBtn");
    }

    void goHome()
    {
        tap("ForwardMenu/ReturnButton");
        see("HomeQuestion");
        tap("CommonPopup/YesButton");
    }

private:
    // Begins at zero in each test, as GoogleTest builds a new fixture for each.
    int m_nextPlace = 0;
};

TEST_F(EarlierEventsJourney, ABeatenFloorOfTheVaultLeadsToTheNext)
{
    setOut("delver", "StartButton", {.changes = "item 3 count=1", .language = "en"});
    ASSERT_TRUE(stage.Until([] { return isOn<QuestMapKoban>() && isOpen(); }));
    stage.Pass(1);
    see("Map");
    tapUntilAsked();
    comeBackAfterARestart<QuestMapKoban>("Resumed");
    tap("ForwardMenu/ContinueButton");

    // Kept before the battle, so that the next floor can be checked as this number plus one
    // without relying on where the prepared player starts.
    const int floor = PlayerData::Current().event_layer_num;
    goOnUntil([this] { return stage.CanTap("ForwardMenu/ContinueButton"); });
    waitForMenu("NextFloor");
    tap("ForwardMenu/PartyRecoverButton");
    waitFor("SwordRecoverPopup/PopupCloseBtn");
    eat(DUMPLINGS, "SwordRecoverPopup/UseItemBtn");
    tap("SwordRecoverPopup/PopupCloseBtn");
    tap("ConfirmUseItemToggle");
    tap("ForwardMenu/ContinueButton");
    ASSERT_TRUE(stage.Until([=] { return PlayerData::Current().event_layer_num == floor + 1; }));
    // The next floor brings its own enemies, so the difficulty is lowered once more.
    setDifficulty(1);
    waitForMenu("Deeper"); // the map has led straight to the leader
    EXPECT_TRUE(isOn<QuestMapKoban>());
    comeBackAfterARestart<QuestMapKoban>("BeforeTheStairs");
    goHome();
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, TheLastFloorOfTheVaultIsSearchedAgain)
{
    // With 98 floors cleared of 99, the party stands on the last. Going on must start a new sortie
    // on floor 99 and not lead to a hundredth.
    setOut("delver", "StartButton", {.changes = R"(set Vault {"cleared": 98, "last_floor": 99})", .language = "zhtw"});
    goOnUntil([this] { return stage.CanTap("ForwardMenu/ContinueButton"); });
    waitForMenu("Bottom");
    // Only the growth of this count matters, as setting out has already called the server.
    const int sorties = server().CountOf("/sally/eventsally");
    tap("ForwardMenu/ContinueButton");
    ASSERT_TRUE(stage.Until([=, this] { return server().CountOf("/sally/eventsally") > sorties && isOpen(); }));
    EXPECT_TRUE(isOn<QuestMapKoban>());
    EXPECT_EQ(PlayerData::Current().event_layer_num, 99);
}

TEST_F(EarlierEventsJourney, FireworksAreCountedInTheMenuAndSettledOnTheWayHome)
{
    setOut("pyrotechnist", "StartButton", {.language = "ja"});
    ASSERT_TRUE(stage.Until([this] { return isOn<HanabiQuestMap>() && stage.CanTap("AnywhereButton"); }));
    see("Map");
    waitForMenu("Menu");
    tap("ForwardMenu/ContinueButton");
    waitForMenu("Later");
    comeBackAfterARestart<HanabiQuestMap>();
    goHome();
    tapUntilSeen("HanabiResultContent/Board");
    stage.Pass(3);
    see("Settlement");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, TheMenuShowsWhomAFlowerHandHasHealedAndTheChoiceFollows)
{
    setOut("gambler", "StartQuestButton", {.language = "en"});
    onServer([](LocalServer::Player& player) {
        player.Overwrite("FlowerCards", R"({"won": [9, 29], "dealt": {"2": 34}})"); // both hands with the cup
        // Low health makes the healing by the hand show. If the game kept its old numbers, the
        // comparison after the menu would fail.
        for (LocalServer::Sword* sword : MembersOf(player, 1))
            sword->hp = 20;
    });
    ASSERT_TRUE(stage.Until([] { return isOn<KoikoiQuestMap>() && isOpen(); }));
    waitForMenu("Menu");
    expectSameAsServer();
    tap("ForwardMenu/ContinueButton");
    tap("Continue/Toggle");
    tap("SelectFrame");
    waitFor("Cards/NextCard");
    see("Cards");
    tap("Cards/NextCard");
    tap("SelectAreaButton");
    waitForMenu("Later");
    comeBackAfterARestart<KoikoiQuestMap>();
    goHome();
    tapUntilSeen("GoToHomeButton");
    see("Settled");
    tap("GoToHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, ARestartBeforeTheFirstCardLeadsStraightToItsBattle)
{
    setOut("gambler", "StartQuestButton", {.language = "zhtw"});
    ASSERT_TRUE(stage.Until([] { return isOn<KoikoiQuestMap>(); }));
    restartUntilOffered();
    // The restart came before the first card, so the server still has the party on square 1.
    // Taking up the offer must fight that battle and lead to square 2.
    EXPECT_EQ(squareOnServer(), 1);
    tap("YesButton");
    hurryBattles();
    waitForMenu("Menu");
    EXPECT_EQ(squareOnServer(), 2);
}

TEST_F(EarlierEventsJourney, AHandThatBringsSoldiersBackRaisesNobody)
{
    setOut("gambler", "StartQuestButton", {.language = "ja"});
    ASSERT_TRUE(stage.Until([] { return isOn<KoikoiQuestMap>() && IQuestMap::Instance(); }));
    int fallen = 0;
    onServer([&](LocalServer::Player& player) {
        player.Overwrite("FlowerCards", R"({"won": [29], "dealt": {"2": 34}})");
        fallen = MembersOf(player, 1).back()->serial_id;
        player.Get<LocalServer::Sortie>().beaten = {fallen};
    });
    // The server was told above that this sword has fallen, and here the game is told the same.
    // Bringing soldiers back must not take him off that list.
    CurrentSortie::AddDefeated(fallen);
    waitForMenu("SoldiersAreBack");
    EXPECT_TRUE(CurrentSortie::IsDefeated(fallen));
}

TEST_F(EarlierEventsJourney, OnTheirDayAnyPlayerThrowsBeans)
{
    // The clock is set to a day on which the beans are thrown, so a player without special
    // preparation can take part.
    begin("veteran", {.now = "2026-02-01 12:00:00", .language = "en"});
    tapUntil(isHome);
    setOutFromEarlierTop();
    setDifficulty(1);
    playUntil([this] { return stage.CanSee("SetsubunResultContent/ReturnHomeButton"); });
    EXPECT_TRUE(isOn<QuestMapSetsubun>());
    tap("SetsubunResultContent/ReturnHomeButton"); // before all is counted
    ASSERT_TRUE(stage.Until(isHome));
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, BeansAreToldAfterEachBattle)
{
    setOutForOgres("zhtw");
    ASSERT_TRUE(stage.Until([] { return isOn<QuestMapSetsubun>() && isOpen(); }));
    waitForMenu("Menu");
    tap("ForwardMenu/ContinueButton");
    tap("PathContent/4/TileButton");
    tapUntilSeen("RewardItemImage");
    stage.Pass(0.5);
    see("Beans");
    tapUntilAsked();
    see("AfterBattle");
    comeBackAfterARestart<QuestMapSetsubun>();
    goHome();
    tapUntilSeen("SetsubunResultContent/ReturnHomeButton");
    stage.Pass(2.5);
    see("Won");
    tap("SetsubunResultContent/ReturnHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, TheServerTellsHowThePartyIsAndWhoWaitsAtHome)
{
    setOut("pyrotechnist", "StartButton", {.language = "en"});
    ASSERT_TRUE(stage.Until([] { return isOn<HanabiQuestMap>() && IQuestMap::Instance(); }));
    onServer([](LocalServer::Player& player) {
        // Changed on the server only. The game can learn of the 7 solely through the two requests
        // that follow.
        for (const int partyNo : {1, 2})
            MembersOf(player, partyNo).front()->hp = 7;
    });
    stage.Await(PartyUpdateManager::GetSelectPartyInfo(FIRST_PARTY.Number(), {}));
    // The second party is number 2 for the request but place 1 in the store, which counts from
    // zero.
    stage.Await(PartyUpdateManager::GetWaitPartyInfo(PartyNumber(2), {}));
    EXPECT_EQ(IQuestMap::Instance()->SallyData().SallyParty->LeaderSword()->Hp, 7);
    EXPECT_EQ(store().GetSwordsInPartyByPartyId(PartyPlace(1), true).front()->Hp, 7);
}

TEST_F(EarlierEventsJourney, AnotherRoundOfFireworksStaysOnThisMap)
{
    setOut("pyrotechnist", "StartButton", {.language = "en"});
    EXPECT_EQ(PlayerData::Current().SelectEventFieldId, 3); // which the top has told of
    playUntil([this] { return stage.CanSee("ContinuePopup/RestartButton"); });
    tapUntilAsked();
    see("Again");
    tap("ContinuePopup/RestartButton");
    tap("DecisionButton");
    // The new round is a new sortie, so the easy difficulty of the first has to be set again.
    setDifficulty(1);
    waitForMenu("NextRound");
    EXPECT_TRUE(isOn<HanabiQuestMap>());
}

TEST_F(EarlierEventsJourney, AfterTheDealerTheCardsAreSettledAndThePartyGoesHome)
{
    setOut("gambler", "StartQuestButton", {.language = "ja"});
    playUntil([this] { return stage.CanSee("GoToHomeButton"); });
    see("Settled");
    // After the dealer there is nothing left to play, so going home must be the sole way on.
    EXPECT_FALSE(stage.CanSee("ContinueQuestButton"));
    tap("GoToHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, ARoadThatEndsWithoutABattleSettlesItsBeans)
{
    // Four beans make endOddly finish the sortie on a forward reply. The result must then appear
    // although no battle came before it.
    setOutForOgres("ja", "set OddRoad {\"beans\": 4}");
    tapUntilSeen("SetsubunResultContent/ReturnHomeButton");
    stage.Pass(2.5);
    tap("SetsubunResultContent/ReturnHomeButton");
    tapUntil([] { return isAt(MorvekScene::Home); });
}

TEST_F(EarlierEventsJourney, TheLastOgreLeavesHisBeans)
{
    setOutForOgres("en");
    playUntil([this] { return stage.CanSee("SetsubunResultContent/ReturnHomeButton"); });
    stage.Pass(2.5);
    see("Won");
    tap("SetsubunResultContent/ReturnHomeButton");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(EarlierEventsJourney, OneSwordEatsAtTheMenuAndThenAllDo)
{
    setOut("pyrotechnist", "StartButton", {.changes = "item 3 count=1\nitem 37 count=1", .language = "en"});
    waitForMenu("Menu");
    tap("ForwardMenu/PartyRecoverButton");
    waitFor("SwordRecoverPopup/PopupCloseBtn");
    eat(SINGLE_DUMPLING, "SwordRecoverPopup/Member3/UseBtn");
    // Member3 in the popup is index 2 here, since the buttons count from one and the list from
    // zero.
    EXPECT_GT(store().GetSwordsInPartyByPartyId(FIRST_PARTY, true)[2]->Fatigue, 49);
    // The second meal is taken in the same popup, without closing it, and must still work after
    // the first.
    eat(DUMPLINGS, "SwordRecoverPopup/UseItemBtn");
    see("Fed");
    tap("SwordRecoverPopup/PopupCloseBtn");
    EXPECT_TRUE(stage.CanTap("ForwardMenu/ContinueButton"));
    expectSameAsServer();
}

}
