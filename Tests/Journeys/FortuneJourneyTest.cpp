/*
 * Draws a fortune slip in a story scene, then checks the slips, the presents and the server's
 * single bonus request. The scene runs as a task beside the test, which ends by waiting for it.
 */
#include "Scripts/Events/Omikuji/OmikujiCardScript.h"
#include "Scripts/Story/AdvManager.h"
#include "Scripts/Story/Records/AdvGreetingData.h"
#include "Server/Rules/Rewards.h"
#include "Tests/Journeys/SortieJourney.h"

namespace Morvek {

class FortuneJourney : public SortieJourney { };

TEST_F(FortuneJourney, TheChosenSlipIsDrawnOnceAndTheOthersShowTheOtherRanks)
{
    begin("newcomer", {.now = "2027-01-03 09:00:00", .language = "en"});
    const Task<> scene = AdvManager::PlayAdv(Make<AdvOmikujiData>(0), {});
    waitFor("Slip2");
    stage.Pass(7);
    see("Slips");
    stage.Tap("Slip2");
    ASSERT_TRUE(stage.Until([this] { return stage.Find("Slip2").GetComponent<OmikujiCardScript>()->IsOpened; }, 60));
    // Checked as soon as the chosen slip opens, before the others turn over in their turn.
    EXPECT_FALSE(stage.Find("Slip3").GetComponent<OmikujiCardScript>()->IsOpened);
    stage.Pass(5);
    see("Fortune");
    std::set<Sprite*> fronts;
    for (const char* name : {"Slip1", "Slip2", "Slip3"}) {
        const auto& slip = *stage.Find(name).GetComponent<OmikujiCardScript>();
        EXPECT_TRUE(slip.IsOpened);
        fronts.insert(slip.ResultSprite.Get());
    }
    // A set keeps equal sprites once, so 3 means that no two slips show the same front.
    EXPECT_EQ(fronts.size(), 3u);

    tapUntilSeen("PresentIconsListGO/IconImage");
    stage.Pass(3);
    see("Presents");
    tapUntil([&] { return scene.IsDone(); });
    EXPECT_EQ(server().CountOf("/login/eventbonus"), 1);
}

}
