/*
 * Plays a treasure hunt in which cards drawn from a menu decide what happens at each step, up to
 * the settlement and the way home. Tests either set out from the event's top or begin with a hunt
 * waiting on the server, which goBack takes up by answering yes. The usual round is waitForMenu,
 * drawCard and waitForMenu again, while playToTheEnd repeats the step without looking at the
 * cards. Changes made through onServer have to fall at the right moment: before goBack for the
 * party's state, after the draw for an encounter.
 */
#include "Scripts/Events/Treasure/QuestMapTreasure.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

// The treasure hunt, whose cards decide each step.
class TreasureJourney : public EventJourney {
protected:
    // The button that takes a tap anywhere goes first and ends the turn; the inherited choices are
    // tried only when it can't be tapped.
    void tapWhatLeadsOn() override
    {
        if (stage.CanTap("AnywhereButton") && isOpen())
            return stage.Tap("AnywhereButton");
        EventJourney::tapWhatLeadsOn();
    }

    // At home, where a hunt waits that draws these cards next.
    void goBackTo(const std::string& inHunt, const char* inLanguage)
    {
        // The cards are drawn in the order given: with "square=4 cards=103,603" the first draw
        // shows the orbs and the second the arrows.
        begin("treasurehunter", {.changes = "treasure-hunt 1 " + inHunt, .language = inLanguage});
        goBack();
    }

    // Expects the question whether to go back to be open, as it is after begin with a waiting hunt
    // and after restartUntilOffered.
    void goBack()
    {
        tap("YesButton");
        hurryBattles();
        waitForMenu();
    }

    void waitForMenu()
    {
        tapUntil([this] { return stage.CanTap("ForwardMenu/ContinueButton") && isOpen(); });
        stage.Pass(0.5);
    }

    void drawCard(std::string_view inPicture)
    {
        tap("ForwardMenu/ContinueButton");
        seeCard(inPicture);
    }

    // Kept apart from drawCard for the test that looks at the stage between the tap and the card.
    void seeCard(std::string_view inPicture)
    {
        waitToSee("CardProduction/MessageWindow");
        stage.Pass(1.6);
        see(inPicture);
    }

    void seeSettlement(std::string_view inPicture)
    {
        tapUntilSeen("TreasureResultContent/Points");
        stage.Pass(4);
        see(inPicture);
    }

    // From the menu, past the last ambush and what comes home.
    void playToTheEnd()
    {
        // A fatal failure inside a helper returns from that helper only, so the loop asks for it
        // itself. The bound of 10 stops a hunt that never reaches its settlement.
        for (int steps = 0; steps < 10 && !stage.CanSee("TreasureResultContent") && !HasFatalFailure(); ++steps) {
            tap("ForwardMenu/ContinueButton");
            // Set again after each draw, so it doesn't depend on what an earlier step left on the
            // server.
            onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().difficulty = 1; });
            // A step ends at the menu or, after the last ambush, at the result; waiting for the
            // menu alone would miss the end.
            tapUntil([this] {
                return (stage.CanTap("ForwardMenu/ContinueButton") && isOpen())
                    || stage.CanSee("TreasureResultContent");
            });
        }
        seeSettlement("Settlement");
        tapUntil([this] { return stage.CanSee("TreasureResultContent/Instruments"); });
        stage.Pass(1);
        see("Instruments");
        tapUntil(isHome);
        EXPECT_FALSE(isOut());
        expectSameAsServer();
    }
};

TEST_F(TreasureJourney, AnyPlayerFindsTheHuntAndPlaysItToItsEnd)
{
    begin("veteran",
          {.changes = "now 2026-03-03 12:00:00\nitem 36 count=1\nset TreasureHunt {\"point\": 190}", .language = "en"});
    setOutFromEarlierTop();
    stage.Pass(0.5);
    tap("UseToggle");
    see("WithTheTreasureMap");
    tap("StartQuestButton");
    setDifficulty(1);
    // A plain wait until the map's instance exists and input is open, before tapping begins.
    ASSERT_TRUE(stage.Until([] { return bool(QuestMapBase::GetInstance<QuestMapTreasure>()) && isOpen(); }));
    tapUntil([this] { return stage.CanSee("CardProduction/MessageWindow"); });
    stage.Pass(1.6);
    see("FirstCard");
    waitForMenu();
    see("Menu");
    // Restarted from the menu, so "Resumed" shows the state that the server kept and not what the
    // client remembered.
    restartUntilOffered();
    goBack();
    see("Resumed");
    playToTheEnd();
}

// Without the treasure map.
TEST_F(TreasureJourney, BehindTheLastAmbushLieTheInstruments)
{
    begin("treasurehunter", {.language = "zhtw"});
    goBack();
    playToTheEnd();
}

TEST_F(TreasureJourney, WhoeverIsBeatenLosesTheInstruments)
{
    // The two cards cover the next two draws; the third, from the same menu, is the ambush.
    goBackTo("square=5 cards=201,103", "en");
    drawCard("Guards");
    restartUntilOffered(); // before the battle, which then begins at once
    goBack();
    see("BehindTheRewards");
    tap("ForwardMenu/ReturnButton");
    see("WhatWouldBeLost");
    // Declining must change nothing, which the rewards' ground, still in view, confirms.
    tap("CommonPopup/NoButton");
    EXPECT_TRUE(stage.CanSee("RewardBG"));
    tap("ForwardMenu/ContinueButton");
    waitUntilUnseen("ForwardMenu");
    // Looked at in the moment the menu is gone, so the ground has to vanish no later than the menu
    // does.
    EXPECT_FALSE(stage.CanSee("RewardBG")) << "the menu left before the rewards' ground";
    seeCard("Orbs");
    waitForMenu();
    wearOut();
    drawCard("Ambush");
    // The encounter exists only once the ambush has been drawn, and it is dereferenced here, so
    // this can't move above drawCard. It changes this one battle and not the sortie's difficulty.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().encounter->difficulty = 32; });
    tapUntil([this] {
        // Seen first and read second, as the text may not be there yet. The words are English,
        // which ties the check to the test's language.
        return stage.CanSee("RewardItemDefaultText") && stage.Read("RewardItemDefaultText").contains("are lost");
    });
    stage.Pass(1);
    see("Beaten");
    seeSettlement("Half");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(TreasureJourney, ArrowsThatFellTheLeaderEndTheHunt)
{
    begin("treasurehunter", {.changes = "treasure-hunt 1 square=4 cards=103,603", .language = "ja"});
    // Done before goBack, so the client takes up the hunt with this party: the leader has 3 left
    // and the others count as beaten, which leaves the arrows only him to fell.
    onServer([](LocalServer::Player& player) {
        const std::vector<LocalServer::Sword*> members = MembersOf(player, 1);
        members.front()->hp = 3;
        for (const LocalServer::Sword* const member : std::span(members).subspan(1))
            player.Get<LocalServer::Sortie>().beaten.push_back(member->serial_id);
    });
    goBack();
    drawCard("Orbs");
    waitForMenu();
    drawCard("Arrows");
    tapUntilSeen("RewardItemDefaultText");
    stage.Pass(1);
    see("WhatComesHome");
    seeSettlement("Half");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(TreasureJourney, AHuntThatIsGivenUpAtHomeStillCounts)
{
    begin("treasurehunter", {.changes = "set TreasureHunt {\"point\": 25, \"orbs\": 10}", .language = "en"});
    tap("NoButton");
    // The player is at home already, so isHome alone would hold at once; the cleared flag shows
    // that giving up has been processed.
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    expectSameAsServer();
    goTo(MorvekScene::EventTop);
    tapUntil([this] { return stage.CanTap("OpenRewardPopupButton") && isOpen(); });
    // The 25 points from before and the 10 orbs of the abandoned hunt make 35.
    EXPECT_EQ(stage.Read("Held"), "35");
    tap("OpenRewardPopupButton");
    stage.Pass(0.5);
    see("Rewards");
    EXPECT_FALSE(stage.CanTap("EventQuestTopCommonContent/BackButton")) << "the prizes lie over it";
}

TEST_F(TreasureJourney, EachKindOfCardIsTurnedUp)
{
    goBackTo("square=1 cards=301,102,602,601,603", "ja");
    see("Menu");
    // The names follow the order of the five cards above: 301 shows the fox fire, 102 the orbs,
    // 602 the fire pot, 601 the pitfall and 603 the arrows.
    for (const char* card : {"FoxFire", "Orbs", "FirePot", "Pitfall", "Arrows"}) {
        drawCard(card);
        waitForMenu();
    }
    see("Later");
    tap("ForwardMenu/ReturnButton");
    see("Question");
    tap("CommonPopup/YesButton");
    tapUntil(isHome);
    expectSameAsServer();
}

}
