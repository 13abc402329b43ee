/*
 * Follows a rabbit over a forking path, with battles between the choices, until it is found or the
 * party has to turn back. followUntil drives the journey by taking what is offered until its
 * condition holds; the tests differ in the state they set before it and in the ending they wait
 * for, RabbitContent or GrassContent. The client's stage tells what can be chosen, while a waiting
 * battle is read from the server's sortie.
 */
#include "Scripts/Events/Tsukimi/QuestMapTsukimi.h"
#include "Scripts/Events/Tsukimi/TsukimiData.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

// The moon viewing: a rabbit runs ahead, and the player follows it.
class TsukimiJourney : public EventJourney {
protected:
    void tapWhatLeadsOn() override
    {
        if (stage.CanTap("AnywhereButton") && isOpen())
            return stage.Tap("AnywhereButton");
        EventJourney::tapWhatLeadsOn();
    }

    // Null until the map exists, so conditions test the pointer before they look at the stage.
    static QuestMapTsukimi* map() { return QuestMapBase::GetInstance<QuestMapTsukimi>().Get(); }

    bool canChoose()
    {
        return isOpen()
            && (stage.CanTap("TileButton") || stage.CanTap("ContinuePopup/ContinueButton")
                || stage.CanTap("ForwardMenu/ContinueButton"));
    }

    // The result is written through a reference, so onServer has to have run the function before
    // this returns.
    bool doesBattleWait()
    {
        bool doesWait = false;
        onServer(
            [&](LocalServer::Player& player) { doesWait = player.Get<LocalServer::Sortie>().encounter.has_value(); });
        return doesWait;
    }

    // Wherever something is to choose, the first square is taken, and after a battle the party goes on.
    void followUntil(const std::function<bool()>& inCondition)
    {
        // Ends after 40 choices or at a fatal failure, so a condition that never comes true can't
        // hold the test forever.
        for (int choices = 0; choices < 40 && !inCondition() && !HasFatalFailure(); ++choices) {
            tapUntil([&] { return inCondition() || canChoose(); });
            for (const char* name : {"ContinuePopup/ContinueButton", "ForwardMenu/ContinueButton", "TileButton"}) {
                // Asked again before each button, because the tap before it may have fulfilled the
                // condition, and a further tap would lead past it.
                if (!inCondition() && stage.CanTap(name))
                    tap(name);
            }
        }
    }
};

TEST_F(TsukimiJourney, AnyPlayerFollowsTheRabbitToItsEnd)
{
    begin("veteran", {.changes = "now 2026-03-06 20:00:00", .language = "ja"});
    setOutFromEarlierTop();
    setDifficulty(1);
    tapUntil([this] { return map() && stage.CanSee("PathContent/Rabbit"); });
    stage.Pass(4);
    see("TheRabbitRuns");
    // Only waited for, not tapped: tapUntil could press AnywhereButton through the override above,
    // and the hiding place would be gone before the picture.
    ASSERT_TRUE(stage.Until([this] { return stage.CanTap("AnywhereButton") && isOpen(); }));
    see("TheRabbitHides");
    tapUntil([this] { return canChoose(); });
    see("Fork");
    tap("TileButton");
    tapUntilAsked();
    see("AfterBattle");
    restartUntilOffered();
    tap("YesButton");
    hurryBattles();
    tapUntil([this] { return stage.CanTap("ForwardMenu/ContinueButton") && isOpen(); });
    stage.Pass(0.5);
    see("Resumed");

    followUntil([this] { return stage.CanSee("RabbitContent"); });
    stage.Pass(2.5);
    see("TheRabbitIsFound");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(TsukimiJourney, WhoeverIsBeatenGoesHomeWithoutIt)
{
    begin("moongazer", {.language = "en"});
    tap("YesButton");
    hurryBattles();
    tapUntil([this] { return canChoose(); });
    // Worn out while the menu is open, so that the party goes into its next battle in that state.
    wearOut();
    tap("ForwardMenu/ContinueButton");
    followUntil([this] { return stage.CanSee("GrassContent"); });
    stage.Pass(2.5);
    see("Beaten");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

TEST_F(TsukimiJourney, ABadlyHurtLeaderTurnsBack)
{
    begin("moongazer", {.language = "ja"});
    tap("YesButton");
    hurryBattles();
    tapUntil([this] { return canChoose(); });
    // An easy battle with a hurt leader, so what ends the journey is the leader's state and not a
    // defeat.
    setDifficulty(1);
    hurtLeader();
    tap("ForwardMenu/ContinueButton");
    // Stops as soon as the server holds an encounter, so that the restart falls between the
    // meeting and the battle.
    followUntil([this] { return doesBattleWait(); });
    restartUntilOffered(); // the battle then begins at once
    tap("YesButton");
    hurryBattles();
    // No menu is awaited after the return, unlike in the other tests, since the battle comes
    // first.
    followUntil([this] { return stage.CanSee("GrassContent"); });
    stage.Pass(5);
    see("Hurt");
    tapUntil(isHome);
    EXPECT_FALSE(isOut());
    expectSameAsServer();
}

}
