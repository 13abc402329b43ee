/*
 * Plays the sailor's battles by the sea, where a series of battles is won by parties that take
 * turns. The usual order is openTab, setOut, setDifficulty for the battle ahead, then tapping on
 * to the menu with ContinueButton, where a party can be changed, cared for or sent home. The end
 * of a series settles points, experience and prizes. Starting points are chosen just short of a
 * prize or a level so that a short series reaches it, and many tests end by comparing the game
 * with the server.
 */
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Events/Rentaisen/Map/QuestMapRentaisenNew.h"
#include "Scripts/Events/Rentaisen/RentaisenData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

// The battles by the sea, whose player has three fit parties.
class RentaisenJourney : public EventJourney {
protected:
    void openTab(QuickStart::Options inOptions) { EventJourney::openTab("sailor", std::move(inOptions)); }

    // Hides the base's setOut, which stops at the confirmation, and goes on until the map holds
    // its event data. Waiting for data() matters because the tests use the pointer afterwards
    // without asking whether it is null.
    void setOut()
    {
        EventJourney::setOut();
        waitFor("DecisionButton");
        see("Confirm");
        tap("DecisionButton");
        ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap) && data(); }));
    }

    // The difficulty can be set just after setOut because it is written into the running sortie's
    // encounter. The helper ends at the menu between two battles, with a second for it to settle.
    void winFirstBattle()
    {
        setOut();
        setDifficulty(1);
        tapUntilSeen("ContinueButton");
        stage.Pass(1);
    }

    // Catches a passing moment: taps until the object appears, then lets exactly so many seconds
    // go by, since a longer or shorter wait would show another phase of the animation. The
    // object's name also names the sight.
    void glimpse(std::string_view inName, double inSeconds)
    {
        tapUntilSeen(inName);
        stage.Pass(inSeconds);
        see(inName);
    }

    // Asks for this event's own button first and returns after tapping it, so a call makes one tap
    // at most here before the base class gets its turn.
    void tapWhatLeadsOn() override
    {
        if (stage.CanTap("TapToGoOn/Button"))
            return stage.Tap("TapToGoOn/Button");
        EventJourney::tapWhatLeadsOn();
    }

    // Whatever the field: 1 is a sure victory, SURE_DEFEAT the contrary.
    static constexpr int SURE_DEFEAT = 3000;
    // Needs a running sortie, and holds for the encounter it finds there, so the tests call it
    // again after ContinueButton. A sure defeat also makes the enemy a boss; with |= an encounter
    // that is a boss already stays one whatever the number.
    void setDifficulty(int inDifficulty)
    {
        onServer([=](LocalServer::Player& player) {
            player.Get<LocalServer::Sortie>().encounter->difficulty = inDifficulty;
            player.Get<LocalServer::Sortie>().encounter->is_boss |= inDifficulty == SURE_DEFEAT;
        });
    }

    // Null as long as the map has not been set up.
    static RentaisenData* data()
    {
        const auto map = QuestMapScene::Setter<QuestMapRentaisenNew>();
        return map ? map->GetEventData<RentaisenData>() : nullptr;
    }
};

// At 800 pearls comes one of the items that call a party back.
TEST_F(RentaisenJourney, PartiesTakeTurnsUntilTheSeriesIsWon)
{
    openTab({.changes = R"(set BattleSeries {"point": 790})", .language = "en"});
    setOut();
    setDifficulty(1);
    // These follow the order in which a battle plays. Each glimpse taps until its object is seen,
    // so with two of them swapped the earlier sight would be tapped away while waiting for the
    // later one.
    glimpse("MapUi/Party", 0.6);
    glimpse("RentaisenBattleStartCanvas/Word", 0.5);
    glimpse("WaterBattleSwordCutIn", 0.4);
    glimpse("WaterBattleContentCanvas/PlayerGun", 0.4);
    glimpse("BattleResultEffect", 0.5);
    glimpse("PointGetTelop", 0.6);
    tapUntilSeen("ContinueButton");
    stage.Pass(1);
    see("Menu");
    EXPECT_EQ(stage.Read("CounterPlace/SeasonPointNumText"), "28") << "three friends of water help";

    tap("PartyChangeButton");
    see("Parties");
    // The first tap on a party shows it and the second chooses it. For Party1, which has already
    // fought, the second tap brings up the item that calls it back.
    tap("Party2");
    see("OtherParty");
    tap("Party2");
    tap("ContinueButton");
    stage.Pass(1.2);
    see("Change");
    setDifficulty(1);
    tapUntilSeen("PointGetTelop");
    // The icon's object is there even without a picture, so the sprite itself is asked for.
    EXPECT_TRUE(stage.Find("PointGetTelop/PointIconImage").GetComponent<Image>()->GetSprite());
    tapUntilSeen("ContinueButton");
    stage.Pass(1);
    tap("PartyChangeButton");
    tap("Party1");
    see("Relieved");
    tap("Party1");
    waitFor("SingleItemUsePopup");
    see("Recall");
    tap("CompleteButton");
    tap("ContinueButton");
    setDifficulty(1);
    tapUntilSeen("QuestResultPopupRentaisen/Leader");
    stage.Pass(1);
    see("Experience");
    glimpse("Verdict", 1);
    glimpse("GetPointText", 2);
    tapUntilSeen("RewardIconImage");
    stage.Pass(1.5);
    see("Reward");
    glimpse("ResultSpecialRewardGetTelop", 1.2);
    // The data is overwritten to check the rounding. At 150 percent 33 points become 49, a bonus
    // of 16; at 50 percent they become 16, a bonus of -17. The sum is rounded down, not the bonus:
    // halving 33 to 16.5 and cutting that to 16 first would take away one point too few.
    data()->SallyTotalPoint = 33;
    data()->SettleUp->point_up_rate = 1;
    for (const int percent : {150, 50}) {
        data()->SettleUp->takeout->bonus_rate = percent;
        EXPECT_EQ(33 + data()->ClearBonusPoint(), 33 * percent / 100) << "the server pays another sum";
    }
    tapUntil([] { return isAt(MorvekScene::QuestTop); });
    waitFor("OpenPartyButton");
    stage.Pass(1);
    see("TabAgain");
    expectSameAsServer();
}

TEST_F(RentaisenJourney, AnInterruptedSeriesGoesOnOrIsSettledAtHome)
{
    openTab({.changes = R"(set BattleSeries {"point": 49})", .language = "ja"}); // nearly a prize
    winFirstBattle();
    // The second member is wounded on the server before the restart, so the resumed series loads
    // him that way and the care has something to heal.
    onServer([](LocalServer::Player& player) { LocalServer::MembersOf(player, 1)[1]->hp = 20; });
    restartUntilOffered();
    see("Offer");
    tap("YesButton");
    tapUntilSeen("ContinueButton");
    stage.Pass(1);
    see("Resumed");
    tap("RecoverButton");
    see("Care");
    tap("FatiguePartyButton");
    tap("SupplyPopup/CloseButton");
    see("Cared");
    // Asks the server and not the screen, so that the healing is known to have been saved there.
    onServer([](LocalServer::Player& player) {
        EXPECT_GT(LocalServer::MembersOf(player, 1)[1]->hp, 20);
        EXPECT_EQ(LocalServer::CountItem(player, 22), 2);
    });

    // This time the offer is left unanswered. The party's quest top is visited and three hours go
    // by, and home must still make the offer.
    restartUntilOffered();
    QuickStart::GoTo(MorvekScene::QuestTop); // from now on the game knows the swords' horses
    tapUntil([] { return isAt(MorvekScene::QuestTop) && isOpen(); });
    passTime(std::chrono::hours(3));
    QuickStart::GoTo(MorvekScene::Home);
    waitFor("NoButton");
    tap("NoButton");
    glimpse("QuestResultPopupRentaisen/Leader", 1);
    glimpse("GetPointText", 2);
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(RentaisenJourney, WhoGoesHomeBetweenTwoBattlesKeepsWhatHeHas)
{
    // Ten points short of the 2000 that bring a sword.
    openTab({.changes = "change 82 form=81 level=24\nset BattleSeries {\"point\": 1990}", .language = "zhtw"});
    winFirstBattle();
    see("Menu");
    onServer([](LocalServer::Player& player) { // one point is missing for his next form
        LocalServer::Sword& fifth = *LocalServer::MembersOf(player, 1).at(4);
        // ExperienceFor gives what the next level needs, so one less leaves him a single point
        // short. It has to be written before HomeButton, because going home settles the series and
        // pays the experience that brings RankUpAnimation.
        fifth.exp = LocalServer::ExperienceFor(fifth.sword_id, fifth.level + 1) - 1;
    });
    tap("HomeButton");
    tap("CommonPopup/YesButton");
    glimpse("QuestResultPopupRentaisen/Leader", 1);
    glimpse("RankUpAnimation", 1);
    glimpse("GetPointText", 2);
    glimpse("GetSwordContent", 0.8); // for 2000 pearls
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(RentaisenJourney, APartyTakesOverOnceABattleTellsThatItsRepairsAreDone)
{
    openTab({.changes = "change 110 hp=20 repair=30m", .language = "en"});
    winFirstBattle();
    tap("PartyChangeButton");
    see("UnderRepair");
    for (const char* const party : {"Party2", "Party4"}) // which is on an expedition
        EXPECT_FALSE(stage.Find(party).GetComponent<Button>()->IsInteractable());
    tap("ReturnButton");
    // One minute longer than the repair. The party is tried again after another battle, since it
    // is the battle's answer that tells the game.
    passTime(std::chrono::minutes(31));
    tap("ContinueButton");
    setDifficulty(1);
    tapUntilSeen("PointGetTelop");
    tapUntilSeen("ContinueButton");
    stage.Pass(1);
    tap("PartyChangeButton");
    tap("Party2");
    tap("Party2");
    // Of the two taps on Party2 just the second sends a request.
    EXPECT_EQ(server().CountOf("/party/change_battle_party"), 1);
}

TEST_F(RentaisenJourney, WhatWasWonIsKnownAtHome_ThoughTheEventEndedAmongThePortraits)
{
    openTab({.at = MorvekScene::Portrait,
             .changes = R"(set Profile {"level": 2, "exp": 147})",
             .now = "2027-02-05 23:00:00",
             .language = "en"});
    winFirstBattle();
    restart();
    passTime(std::chrono::hours(2));
    // Home may have been visited before, so the tally is taken now and has to rise after
    // ReturnButton.
    const int visits = server().CountOf("/home/index");
    tap("ReturnButton");
    ASSERT_TRUE(stage.Until([&] { return server().CountOf("/home/index") > visits; })); // later an expedition ends
    EXPECT_GT(PlayerData::Current().level, 2);
    expectSameAsServer();
}

TEST_F(RentaisenJourney, ADefeatEndsTheSeries)
{
    openTab({.changes = R"(set BattleSeries {"open_fields": 4})", .language = "en"});
    tap("Field4/Button"); // the hardest
    setOut();
    setDifficulty(SURE_DEFEAT);
    glimpse("QuestResultPopupRentaisen/Leader", 1);
    glimpse("Verdict", 1);
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(RentaisenJourney, AFullGaugeOpensTheBonusStageBehindAThumbnail)
{
    // With room for one sword, the one won at 2000 points can't be taken in, and a message has to
    // say so.
    openTab({.changes = "set Profile {\"max_sword\": 1}\n"
                        R"(set BattleSeries {"gauge": 12, "point": 1900})",
             .language = "en"});
    tapUntil([this] { return server().CountOf("/guide/update") > 0 || stage.CanTap("Field1/EffectButton"); });
    stage.Pass(2);
    see("Revealed");
    // Two rounds of five taps, with a look in between: after five the thumbnail is still in the
    // way, and after ten the party can set out.
    for (int taps = 0; taps < 5; ++taps)
        tap("Field1/EffectButton");
    stage.Pass(1);
    see("Rattled");
    for (int taps = 0; taps < 5; ++taps)
        tap("Field1/EffectButton");
    stage.Pass(1);
    setOut();
    // The bonus stage is a single step, so no difficulty is set and the points follow directly.
    EXPECT_EQ(data()->StepMax, 1);
    glimpse("GetPointText", 2);
    glimpse("GetSwordContent", 0.8);  // for 2000 pearls
    glimpse("CommonPopup/Body", 0.8); // there is no room for him
    tapUntil([] { return isAt(MorvekScene::QuestTop); });
    waitFor("OpenPartyButton");
    expectSameAsServer();
}

TEST_F(RentaisenJourney, OnTheEarlierTopASpecialFieldIsNewUnlessItWasPlayedLast)
{
    begin("sailor", {.changes = R"(set BattleSeries {"special_field": 5})", .language = "en"});
    for (const int lastField : {1, 5}) {
        tapUntil(isHome);
        PlayerData::Current().SelectEventFieldId = lastField;
        // The flag is shared by the whole game and would keep its value from the round before, so
        // it is put back each time. With field 1 played last the reveal sets it to true; with
        // field 5 it has to stay false.
        RentaisenData::IsRentaisenReturnHome() = false; // as after a sortie
        goTo(MorvekScene::EventTop);
        stage.Pass(3);
        see(Format("After{}", lastField));
        EXPECT_EQ(RentaisenData::IsRentaisenReturnHome(), lastField == 1) << "once it has been revealed";
        goTo(MorvekScene::Home);
    }
}

TEST_F(RentaisenJourney, ShellfishThatShineFlyIntoTheGauge)
{
    openTab({.changes = R"(set BattleSeries {"open_fields": 4})", .language = "en"});
    tap("Field3/Button");
    setOut();
    tapUntilSeen("WaterBattleSwordCutIn");
    waitToSee("DropShellfishContent", 60);
    stage.Pass(1.1);
    see("Gauge");
    tapUntilSeen("ContinueButton");
    stage.Pass(1);
    EXPECT_GT(data()->Gauge, 0);
    see("Filled");
}

TEST_F(RentaisenJourney, TheShopSellsWhatHelpsThere)
{
    openTab({.language = "en"});
    // The base's version is called on purpose, because this class's own would tap DecisionButton
    // and leave the shop behind.
    EventJourney::setOut();
    waitFor("DecisionButton");
    tap("ShopButton");
    waitFor("BuyButton");
    stage.Pass(2);
    see("Shop");
    EXPECT_EQ(stage.Read("TitleText"), "Travel Rations");
}

}
