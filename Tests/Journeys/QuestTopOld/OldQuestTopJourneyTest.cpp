/*
 * Chooses a map and a party on the old quest screen, keeps a picture of each step, and starts the
 * quest from there.
 */
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Tests/Journeys/PlayerJourney.h"

using namespace Morvek;

namespace Morvek {

class OldQuestTopJourney : public PlayerJourney { };

TEST_F(OldQuestTopJourney, AMapAndAPartyAreChosenOnOneScreen)
{
    begin("veteran", {.at = MorvekScene::QuestTopOld, .language = "en"});
    see("Eras");
    stage.Tap("Map2");
    stage.Pass(0.3);
    // The name is read while the map is on screen, since the quest scene has replaced it by the
    // time it is checked.
    const std::string field = stage.Read("FieldNameText");
    see("Map");

    press("PartySelectButton");
    stage.Pass(0.5);
    see("Party");
    stage.Tap("StatusChangeBtn");
    stage.Pass(0.2);
    see("Values");
    stage.Tap("StatusChangeBtn");
    stage.Pass(0.2);
    see("Equipment");
    press("QuestStartButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap); }));
    EXPECT_FALSE(field.empty());
    EXPECT_EQ(PlayerData::Current().SelectFieldId, 2);
}

}
