/*
 * Runs a normal sortie from the earlier quest top until it ends at home: setOut() starts it and
 * checks which generation of the map has opened, then the test taps its way through the battles.
 */
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMapOld/QuestMapBase.h"
#include "Scripts/Scenes/QuestMapOld/QuestMapEvent.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// Sorties from the earlier quest top, on the map of that generation.
class EarlierMapJourney : public SortieJourney {
protected:
    void setOut()
    {
        hurryBattles();
        press("PartySelectButton");
        press("QuestStartButton");
        // Both instances must exist before the test goes on. That QuestMapScene has none shows
        // that today's map stayed shut.
        ASSERT_TRUE(stage.Until([] { return QuestMapBase::Instance() && IQuestMap::Instance(); }));
        EXPECT_FALSE(QuestMapScene::Instance());
    }
};

TEST_F(EarlierMapJourney, ANormalSortieRunsToItsEndByItself)
{
    begin("veteran", {.at = MorvekScene::QuestTopOld, .language = "en"});
    press("Map1");
    setOut();
    EXPECT_FALSE(QuestMapBase::GetInstance<QuestMapEvent>());
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Title/TitleText") && isOpen(); }));
    see("Map");
    tapUntilAsked();
    see("Continue");
    goOnUntil(isHome);
    EXPECT_GT(server().CountOf("/battle/battle"), 1);
}

}
