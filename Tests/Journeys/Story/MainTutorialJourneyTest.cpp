/*
 * Plays the tutorial from Step::ForgeStart to Step::Summary against the local server, once in one
 * sitting and once with the game killed before each step. Both runs must end with the same stock
 * of swords and help bills, so a gift handed out again after a restart would show as a surplus.
 */
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Inventory.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"
#include "Tests/Journeys/Story/TutorialPupil.h"

namespace Morvek {
namespace {

using Step = Tutorial::Step;

// From the first sword to the fox's last word.
class MainTutorialJourney : public TutorialPupil<SortieJourney> {
protected:
    void expectAllWasGivenOnce()
    {
        onServer([](LocalServer::Player& player) {
            EXPECT_EQ(player.Get<LocalServer::Army>().swords.Count(), 2u);
            EXPECT_EQ(CountItem(player, LocalServer::Item::HELP_BILL), 3);
        });
    }
};

TEST_F(MainTutorialJourney, LeadsThroughAllItsSteps)
{
    stage.SetFrameSeconds(0.25);
    begin("recruit", {.changes = R"(set Visits {"is_quiet": false})", .language = "en"});
    hurryBattles();
    // A failed ASSERT leaves just the helper it stands in, so the loop has to ask for a fatal
    // failure itself.
    for (int step = int(Step::ForgeStart); step <= int(Step::Summary) && !HasFatalFailure(); ++step)
        followTheFoxTo(Step(step));
    expectAllWasGivenOnce();

    // Home has held back its story until now.
    while (!HasFatalFailure() && server().CountOf("/story/update") == 0) {
        // The taps stop at the request or at a popup to close, whichever comes first, and the
        // outer loop then looks again.
        tapUntil([this] { return server().CountOf("/story/update") > 0 || (stage.CanTap("CloseButton") && isOpen()); });
        if (stage.CanTap("CloseButton"))
            stage.Tap("CloseButton"); // of the first stamp, and the news
    }
    tapUntil([this] { return stage.CanTap("SallyTabButton") && isOpen(); });
}

TEST_F(MainTutorialJourney, GoesOnWhereverTheGameWasEnded)
{
    begin("recruit", {.language = "ja", .isDurable = true});
    for (int step = int(Step::ForgeStart); step <= int(Step::Summary) && !HasFatalFailure(); ++step) {
        killGame();
        // What was saved is the step before the one about to be played, even on the first round.
        ASSERT_EQ(PlayerData::Current().tutorial, step - 1);
        hurryBattles();
        followTheFoxTo(Step(step));
    }
    expectAllWasGivenOnce();
}

}
}
