/*
 * Plays sorties that start from the earlier quest top and checks that client and server agree at
 * the end. setOut opens the party screen, starts the sortie and waits for the map, while isAway
 * asks the server whether party 1 is still out. One test walks from home through the event tab to
 * the top and lets the sortie run until home. The other opens on the top and restarts in the
 * middle.
 */
#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Server/Rules/Parties.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// Sorties from the earlier quest top, on the map of that generation.
class EarlierSortieJourney : public SortieJourney {
protected:
    void setOut()
    {
        hurryBattles();
        tap("PartySelectButton");
        tap("QuestStartButton");
        ASSERT_TRUE(stage.Until([] { return QuestMapBase::Instance() && IQuestMap::Instance(); }));
        // Both instances exist by now, so these two checks tell which map was loaded: neither the
        // newer scene nor the event variant of the base.
        EXPECT_FALSE(QuestMapScene::Instance());
        EXPECT_FALSE(QuestMapBase::GetInstance<QuestMapEvent>());
    }
    bool isAway()
    {
        return ask([](LocalServer::Player& player) { return GetParty(player, 1).is_on_sortie; });
    }
};

TEST_F(EarlierSortieJourney, RunsByItselfFromSquareToSquareAndHome)
{
    begin("veteran",
          {.changes = "set Guides {\"has_seen_all\": true}", .now = "2026-02-16 12:00:00", .language = "en"});
    tapUntil(isHome);
    goTo(MorvekScene::QuestTop);
    tap("EventTab");
    tap("ToEarlierTop"); // on the days of an event that leads there
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestTopOld); }));
    tap("EventQuestTopCommonContent/BackButton"); // behind it are the eras
    setOut();
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("IconCG") || stage.CanSee("EnemyIcon"); }, 60));
    see("Map");
    tapUntilAsked();
    see("Continue");
    goOnUntil(isHome);
    EXPECT_FALSE(isAway());
    expectSameAsServer();
}

TEST_F(EarlierSortieJourney, ARestartEndsItAndThePartySetsOutAgain)
{
    begin("veteran", {.at = MorvekScene::QuestTopOld});
    setOut();
    tapUntilAsked();
    restart();
    // The restart has ended the sortie on the server too, so the same party can set out again.
    EXPECT_FALSE(isAway());
    setOut();
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntil(isHome);
    expectSameAsServer();
}

}
