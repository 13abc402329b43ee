/*
 * Tries the developer's walk tools, in which a made-up train or a chosen place moves the player
 * instead of his feet. The tests enter through the debug scene, begin a walk from there, and
 * compare the position the map is given with what the tool should have produced. Speeds beyond
 * walking bring up the warning again, so arrive is called a second time to close it.
 */
#include "Engine/Core/Log.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Text.h"
#include "Scripts/Debug/DebugTools.h"
#include "Scripts/Debug/Walk/DebugUI.h"
#include "Scripts/Scenes/Walk/Map/MapController.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Widgets/Dropdown/DropdownScrollView.h"
#include "Tests/Journeys/Walk/WalkJourney.h"

namespace Morvek {
namespace {

class WalkToolJourney : public WalkJourney {
protected:
    void open()
    {
        begin("developer", {.at = MorvekScene::BattleResultDebug, .arguments = Make<DebugToolArguments>("Walk")});
        ASSERT_TRUE(stage.Until(isOpen));
        see("Opened");
    }

    void choose(std::string_view inEntry) // of the open list
    {
        for (DropdownScrollViewItem* const entry : Scenes::FindComponents<DropdownScrollViewItem>()) {
            if (entry->GetGameObject().GetComponentInChildren<Text>()->GetText() != inEntry)
                continue;
            // press goes by an object's name, while entries are told apart by their text. The
            // matching entry is therefore renamed first; without a match the test fails below.
            entry->GetGameObject().SetName("Chosen entry");
            return press("Chosen entry");
        }
        FAIL() << inEntry << " is not listed";
    }

    static LatLng place()
    {
        return Scenes::FindComponent<MapController>()->GetCurrentLocation(LocationType::LocationHandler);
    }
};

TEST_F(WalkToolJourney, ATrainTakesTheMapRoundTheCity)
{
    open();
    EXPECT_FALSE(canPress("LogButton")) << "nothing was recorded";
    press("LoopButton");
    arrive();
    const LatLng station = place();
    stage.Pass(20);
    // 180 m in 20 seconds is 9 m/s, or about 32 km/h, which is also why the warning follows.
    EXPECT_NEAR(GeoUtils::CalcDistance(station, place()), 180, 30);

    arrive(); // it warns those who are too fast
    press("Tools");
    stage.Pass(0.5);
    see("Panel");
    EXPECT_TRUE(stage.Read("Distance").contains("0 m"));
    press("NextFunction");
    press("TileTab");
    stage.Pass(0.5);
    see("Tiles");
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome));
    EXPECT_FALSE(DebugUI::Instance());
}

TEST_F(WalkToolJourney, ThePhoneIsCarriedToAPlaceFromTheList)
{
    open();
    press("PhoneButton");
    arrive();
    Log::Error("[WALK-MAP] for the panel");
    stage.Frame(2);
    // Takes the deliberate error off the stage's reports and makes sure it was reported once.
    EXPECT_EQ(stage.TakeReports().size(), 1u);
    EXPECT_TRUE(stage.CanSee("AlertIconGO"));
    EXPECT_EQ(DebugUI::Instance()->GetZoomLevelsArray(), (std::vector {13, 15, 17}));
    press("DummyLocationToggle");
    press("NextFunction");
    press("PlaceList");
    waitFor("DropdownMask");
    see("Places");
    choose("東京タワー");
    stage.Pass(5);
    EXPECT_NEAR(place().Lat, 35.6586, 0.001);
    arrive(); // nobody walks that fast
    press("TileTab");
    stage.Pass(0.5);
    // Cuts off the fixed heading, after which stoi reads the digits up to the first other
    // character.
    EXPECT_GT(std::stoi(stage.Read("StatsText").substr(std::string("[Tile]\nRequestCount : ").size())), 0);
    see("Tiles");
    press("PlaceTab");
    press("ChangeTimezoneButton");
    stage.Pass(2);
    see("Elsewhere");
}

}
}
