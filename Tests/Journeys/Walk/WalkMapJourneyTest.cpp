/*
 * Checks the map's arithmetic and camera moves in a walk that has just begun. The fixture puts the
 * phone at HERE, enters the walk and closes its warning, so distances can be measured from a known
 * place. The tests then call the map and its controller directly instead of going through buttons,
 * and compare zooms, coordinates, durations and visibility with expected numbers.
 */
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Scenes/Walk/Map/MapAreaConstraint.h"
#include "Scripts/Scenes/Walk/Map/MapCalculation.h"
#include "Scripts/Scenes/Walk/Map/MapController.h"
#include "Scripts/Scenes/Walk/Map/OnMapCircle.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

constexpr LatLng HERE {WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE};

// The map of a walk that has just begun.
class WalkMapJourney : public PlayerJourney {
protected:
    WalkMapJourney()
    {
        Phone::Current().place = GeoPoint {HERE.Lat, HERE.Lng};
        begin("veteran", {.at = MorvekScene::Walk, .language = "ja"});
        waitFor("WalkWarningPopup");
        stage.Tap("WalkWarningPopup/CloseButton");
        waitUntilGone("WalkWarningPopup");
    }

    static MapController& controller() { return *Scenes::FindComponent<MapController>(); }
    static WalkMap& map() { return *Scenes::FindComponent<WalkMap>(); }
    static LatLng centre() { return LatLng::FromVector2d(map().CenterLatitudeLongitude()); }
    // Takes the difference of the game's clock before and after the task, so it measures how long
    // the move takes for the player.
    double secondsOf(const Task<>& inTask)
    {
        const double begin = Time::Now();
        stage.Await(inTask);
        return Time::Now() - begin;
    }
};

TEST_F(WalkMapJourney, AZoomStaysWithinItsBands)
{
    // The allowed zooms run from 13 to 13.9 and from 15.1 to 17.999. From 15.1, a change of -0.2
    // would give 14.9, which lies in the gap, so it jumps down to 13.9; the other way, 14.1 jumps
    // up to 15.1. A result inside a band, such as 17.7, is left as it is.
    for (const auto& [zoom, change, expected] : {std::tuple {13.1F, -0.2F, 13.F},
                                                 {15.1F, -0.2F, 13.9F},
                                                 {13.9F, 0.2F, 15.1F},
                                                 {17.9F, 0.2F, 17.999F},
                                                 {17.2F, 0.5F, 17.7F}}) {
        map().UpdateMap(HERE.ToVector2d(), zoom);
        EXPECT_NEAR(controller().ClampZoomLevel(change), expected, 1e-4) << zoom;
    }
}

TEST_F(WalkMapJourney, NothingBeyondTheWorldIsSeen)
{
    // Longitude 190 wraps round to -170. Latitude 89 lies beyond 85.0511, where the square
    // Mercator world ends, so the centre has to be held back.
    map().UpdateMap({89, 190}, 17.5F);
    EXPECT_NEAR(centre().Lng, -170, 1e-6);
    EXPECT_LT(centre().Lat, 85.0511);
    map().UpdateMap({40, 0}, 1);
    EXPECT_NEAR(centre().Lat, 0, 1e-6) << "the view is higher than the world";

    // The centre lies 0.1 degrees short of the date line. Longitude -179.9 is thus 0.2 degrees to
    // the east, about 22.3 km, and not almost a whole turn to the west.
    map().UpdateMap({0, 179.9}, 13);
    const auto metresEast = [](double longitude) {
        const Vec3 nearest =
            WalkMap::GetCenterNearest(map().GeoToWECLocalPositionsXZ({0, longitude}, map().CenterLatitudeLongitude()));
        return map().MapLocalPositionToMercator(nearest).x - map().CenterMercator().x;
    };
    EXPECT_NEAR(metresEast(-179.9), 0.2 * 111319.5, 20) << "the short way round";
    EXPECT_NEAR(metresEast(179.8), -0.1 * 111319.5, 20);

    EXPECT_TRUE(
        MapAreaConstraint::IsIncludesBounds(MapAreaConstraint::CalculateViewportBoundsOnMapPlane(map().MapCamera(), 0),
                                            MapAreaConstraint::CalculateMapBounds(map())));
}

TEST_F(WalkMapJourney, PinsAreShownTogetherAndTheMapComesBack)
{
    EXPECT_NEAR(
        MapCalculation::CalculateZoomInCircle({0.0005, 0}, std::array {LatLng {0, 0}, LatLng {0.001, 0}}, 100, 50, 3),
        17.38, 0.01);

    const std::array pins {LatLng {HERE.Lat + 0.02, HERE.Lng}, LatLng {HERE.Lat, HERE.Lng + 0.03}};
    controller().ViewAllPins(pins);
    constexpr float HALF_SCREEN = 320;
    // Positions count from the middle of the canvas, so the length is the distance from there. The
    // extra 1 allows for rounding at the edge.
    for (const LatLng pin : pins)
        EXPECT_LT(controller().LatLngToUICanvasPosition(pin).Length(), HALF_SCREEN + 1);
    EXPECT_GT(controller().LatLngToUICanvasPosition(pins[0]).y, 100) << "north is up";
    stage.Pass(0.5);
    // The player is still at HERE, so a map that went on following him would have moved back by
    // now.
    EXPECT_GT(GeoUtils::CalcDistance(centre(), HERE), 1000) << "it stays where it was put";

    // A single pin has no spread to fit a zoom to, so a fixed 18 is used.
    controller().ViewAllPins(std::array {pins[0]});
    EXPECT_EQ(map().Zoom(), 18);
    controller().RestoreCurrentPosition(true, true);
    EXPECT_EQ(map().Zoom(), 17.5F);
    EXPECT_LT(GeoUtils::CalcDistance(centre(), HERE), 1);
}

TEST_F(WalkMapJourney, TheWayHomeTakesLongerFromAfar)
{
    // Half a degree is about 56 km. The second move starts where the first has ended, with next to
    // no way left, and so takes 0.2 instead of 2.4.
    map().UpdateMap({HERE.Lat + 0.5, HERE.Lng}, 17.5F);
    EXPECT_NEAR(secondsOf(controller().MoveToCurrentLocation({})), 2.4, 0.1);
    EXPECT_NEAR(secondsOf(controller().TopUiMoveToCurrentLocation({})), 0.2, 0.1);
    map().MapCamera().GetTransform().SetLocalAngles({90, 270, 0});
    EXPECT_NEAR(secondsOf(controller().ResetDirection({})), 0.75, 0.1);
    EXPECT_EQ(controller().MapCompassDirection(), 0);
}

// While he places a pin, he stands still for the map, however he walks.
TEST_F(WalkMapJourney, APinIsPlacedWhereThePlayerStood)
{
    const LatLng place = controller().PinActionLock();
    Phone::Current().place->latitude += 0.0001;
    stage.Pass(10);
    // Locking again while locked gives back the first place, although the phone has moved by about
    // 11 m. One unlock is enough afterwards, and the displayed position then catches up.
    EXPECT_EQ(controller().PinActionLock(), place);
    EXPECT_LT(GeoUtils::CalcDistance(controller().GetCurrentLocation(LocationType::Display), place), 0.5);
    controller().PinActionUnlock();
    stage.Pass(1.5);
    EXPECT_NEAR(GeoUtils::CalcDistance(controller().GetCurrentLocation(LocationType::Display), place), 11.1, 1);
}

TEST_F(WalkMapJourney, TheCircleOfAPinIsSeenFromWithin)
{
    OnMapPinCircle& circle = *Scenes::FindComponent<OnMapPinCircle>(true);
    const auto isSeenFrom = [&](double metresNorth) {
        circle.UpdatePlayerCurrentPosition(GeoUtils::OffsetPositionByMeter(HERE, {float(metresNorth), 0}));
        return circle.IsVisible();
    };
    circle.SetGeoPosition(HERE.ToVector2d());
    circle.StartDisplay();
    // 99 m is within the circle and 101 m is outside, which puts its radius at 100 m. After
    // StopDisplay even its very middle shows nothing.
    EXPECT_TRUE(isSeenFrom(99));
    see("Circle");
    EXPECT_FALSE(isSeenFrom(101));
    circle.StopDisplay();
    EXPECT_FALSE(isSeenFrom(0));
}

}
}
