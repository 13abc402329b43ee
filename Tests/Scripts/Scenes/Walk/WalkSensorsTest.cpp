/*
 * Checks how the walk scene smooths what the phone and the player's fingers give it: places,
 * speed, heading and gestures. The location tests write to the fields of Phone::Current(), let
 * time pass on the Stage and compare the smoothed place with the raw one. The speed model reads
 * the location handler through a ServiceLocator, while compass and touch input are fed directly,
 * reading by reading and frame by frame.
 */
#include "Engine/Device/Phone.h"
#include "Scripts/Scenes/Walk/Location/CompassInDeviceServiceHandler.h"
#include "Scripts/Scenes/Walk/Location/LocationServiceHandler.h"
#include "Scripts/Scenes/Walk/Location/MonitorSpeedModel.h"
#include "Scripts/Scenes/Walk/Map/MapInputTouch.h"
#include "Scripts/Scenes/Walk/ServiceLocator.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

constexpr GeoPoint START {35.6812, 139.7671};

TEST(LocationServiceHandler, GlidesFromFixToFixAsSlowlyAsThePlayerWalks)
{
    Stage stage;
    Phone& phone = Phone::Current();
    phone.place = START;
    const auto handler = Make<LocationServiceHandler>();
    EXPECT_EQ(stage.Await(handler->Initialize({})), LocationStatus::Running);
    const LatLng start = handler->Location();
    const auto metresFromStart = [&] { return GeoUtils::CalcDistance(start, handler->Location()); };

    // The glide takes as long as the gap between two fixes. The next fix comes after five seconds,
    // so 2.5 seconds later the player is half way along the 22 metres.
    stage.Pass(5);
    phone.place->latitude += 0.0002; // some 22 metres
    stage.Frame();
    const double whole = GeoUtils::CalcDistance(start, handler->RawLocation());
    EXPECT_NEAR(whole, 22, 2);
    stage.Pass(2.5);
    EXPECT_NEAR(metresFromStart(), whole / 2, 0.5);
    // An empty place is passed over: the glide goes on to the last good fix and is over after 5.5
    // seconds.
    phone.place = GeoPoint(); // a bad fix
    stage.Pass(3);
    EXPECT_NEAR(metresFromStart(), whole, 0.01);

    // One second is too short for the glide to arrive, so it takes ForceRawLocation to bring the
    // smoothed place onto the raw one.
    phone.place = GeoPoint {START.latitude + 0.0004, START.longitude};
    stage.Pass(1);
    handler->ForceRawLocation();
    EXPECT_EQ(handler->Location(), handler->RawLocation());
    handler->Dispose();
}

TEST(LocationServiceHandler, TellsWhatThePlayerMustAllow)
{
    Stage stage;
    Phone& phone = Phone::Current();
    const auto handler = Make<LocationServiceHandler>();
    // Initialize may be called again on the same handler after a failure, and looks at the phone
    // anew each time. Location switched off, no place at all and a merely approximate place give
    // three different answers.
    phone.isLocationOn = false;
    EXPECT_EQ(stage.Await(handler->Initialize({})), LocationStatus::DisabledAuthorization);
    phone.isLocationOn = true;
    EXPECT_EQ(stage.Await(handler->Initialize({})), LocationStatus::TimeOut) << "there is no signal";
    phone.place = START;
    phone.locationAccess = LocationAccess::Approximate;
    EXPECT_EQ(stage.Await(handler->Initialize({})), LocationStatus::DisabledFullAccuracy);
    phone.locationAccess = LocationAccess::Precise;
    EXPECT_EQ(stage.Await(handler->Initialize({})), LocationStatus::Running);

    // From here on nobody calls Initialize. A running handler notices within a frame that its
    // permission is gone, and in the same way that it is back.
    phone.locationAccess = LocationAccess::None;
    stage.Frame();
    EXPECT_EQ(handler->Status(), LocationStatus::DisabledAuthorization);
    phone.locationAccess = LocationAccess::Precise;
    stage.Frame();
    EXPECT_EQ(handler->Status(), LocationStatus::Running) << "it goes on by itself";
    handler->Dispose();
}

TEST(MonitorSpeedModel, APlaceThatJumpsBeforeItBeginsAnewIsNoRide)
{
    Stage stage;
    Phone::Current().place = START;
    const auto places = Make<LocationServiceHandler>();
    const auto services = Make<ServiceLocator>();
    services->Register<ILocationHandler>(*places);
    stage.Await(places->Initialize({}));
    const auto speed = Make<MonitorSpeedModel>(services);
    // Keeps the highest speed that was ever published, since a short peak could be over by the
    // time of a check.
    double fastest = 0;
    Subscription every = speed->KilometerPerHour().SubscribeUnowned(
        [&fastest](const double& kilometres) { fastest = std::max(fastest, kilometres); });
    speed->Initialize();
    // Moves the phone by 0.01 degrees, about 1.1 kilometres, and skips the glide, which would
    // otherwise spread the jump over time.
    const auto jump = [&] {
        stage.Pass(10);
        Phone::Current().place->latitude += 0.01;
        stage.Frame();
        places->ForceRawLocation();
    };
    jump();
    // Reset makes the new place the starting point, so the jump before it counts for nothing. The
    // second jump has no Reset after it: 1.1 kilometres within twelve seconds are more than 300
    // km/h.
    speed->Reset();
    stage.Pass(2);
    EXPECT_LT(fastest, 10);
    jump();
    stage.Pass(2);
    EXPECT_GT(fastest, 100);

    // Taken down from the user to the used: the subscription, the model, the location handler that
    // it reads, and last the locator.
    every.End();
    speed->Dispose();
    places->Dispose();
    services->Clear();
}

TEST(CompassInDeviceServiceHandler, TurnsSoftlyAndStandsStillWhileTheNeedleTrembles)
{
    Stage stage;
    const auto compass = Make<CompassInDeviceServiceHandler>();
    // Repeats the given readings in a circle until count are fed and returns the heading after the
    // last one.
    const auto read = [&](std::initializer_list<float> readings, int count) {
        float heading = 0;
        for (int i = 0; i < count; ++i)
            heading = compass->UpdateDataMovingAverage(readings.begin()[i % readings.size()]);
        return heading;
    };
    compass->AverageBufferInit(0);
    // Readings of 359 and 1 lie on both sides of north. Their plain mean would be 180, which is
    // south.
    EXPECT_NEAR(read({359, 1}, 40), 0, 0.01);
    // The mean of 8 and 2 is a turn of 5 degrees, but the readings lie 6 apart, so the heading
    // stays.
    EXPECT_NEAR(read({8, 2}, 40), 0, 0.01) << "it trembles more than it has turned";

    compass->AverageBufferInit(0);
    // After 17 equal readings the heading is still on its way to 90; after 37 it has arrived.
    read({90}, 11);
    const float halfway = read({90}, 6);
    EXPECT_GT(halfway, 20);
    EXPECT_LT(halfway, 70);
    EXPECT_NEAR(read({90}, 20), 90, 0.01);

    // South stands at both ends of the scale.
    compass->AverageBufferInit(90);
    // Both 180 and -180 are right here, hence the absolute value. A plain mean of 179 and -179
    // would be 0, which is north.
    EXPECT_NEAR(std::abs(read({179, -179}, 60)), 180, 1.5);
}

// Adds up all that the input publishes, so checks see totals since the start. The input and the
// sums are declared before the subscriptions because members are built in that order and the
// callbacks use them. The callbacks hold this, so an object must stay where it was made.
struct Gestures {
    MapInputTouch input;
    Vec2 moved;
    float turned = 0, zoomed = 0;
    Subscription subscriptions[3] {
        input.OnMoveMapObservable().SubscribeUnowned([this](const MapInputData& data) { moved += data.Delta; }),
        input.OnRotateMapObservable().SubscribeUnowned([this](const float& degrees) { turned += degrees; }),
        input.OnZoomMapObservable().SubscribeUnowned([this](const float& factor) { zoomed += factor; })};

    // Ends the subscriptions while the sums that their callbacks write to still exist.
    ~Gestures()
    {
        for (Subscription& subscription : subscriptions)
            subscription.End();
    }
    void Frames(int inCount)
    {
        for (int i = 0; i < inCount; ++i)
            input.Update(1 / 60.f);
    }
};

TEST(MapInputTouch, MovesOnWhenAFingerIsLifted)
{
    Gestures map;
    map.input.AddInputData(0, {100, 100}, {});
    map.Frames(1);
    // A quick mouse moves several times in a frame.
    map.input.AddInputData(0, {110, 100}, {10, 0});
    // Both moves fall into one frame and are added up, 10 + 20 = 30; keeping only the last would
    // lose a third of the way.
    map.input.AddInputData(0, {130, 100}, {20, 0});
    map.Frames(1);
    EXPECT_EQ(map.moved, Vec2(30, 0));
    // The map glides on after the finger is gone. Within 600 frames, which are ten seconds, it
    // comes to a full stop, and further frames add exactly nothing.
    map.input.RemoveInputData(0);
    map.Frames(600);
    EXPECT_GT(map.moved.x, 200);
    const Vec2 rested = map.moved;
    map.Frames(10);
    EXPECT_EQ(map.moved, rested);

    map.input.AddInputData(0, {0, 0}, {50, 0});
    map.Frames(1);
    map.input.RemoveInputData(0);
    // Without the reset, the push of 50 would carry the map on in the frames that follow.
    map.input.ResetInput();
    const Vec2 stopped = map.moved;
    map.Frames(10);
    EXPECT_EQ(map.moved, stopped) << "the game was left in the middle of it";
}

TEST(MapInputTouch, PinchesAndTurnsWithTwoFingers)
{
    Gestures map;
    map.input.AddInputData(0, {200, 300}, {});
    map.input.AddInputData(1, {400, 300}, {});
    map.input.AddInputData(2, {900, 900}, {50, 50}); // a third one doesn't count
    map.Frames(1);
    // The fingers were 200 pixels apart. Growing by 19 in a frame is no zoom, while growing by 21
    // gives 0.21, a hundredth for each pixel. The 19 are not made up for later.
    map.input.AddInputData(1, {419, 300}, {19, 0});
    map.Frames(1);
    EXPECT_EQ(map.zoomed, 0);
    map.input.AddInputData(1, {440, 300}, {21, 0});
    map.Frames(1);
    EXPECT_NEAR(map.zoomed, 0.21f, 1e-5f);
    EXPECT_EQ(map.turned, 0);

    Gestures other;
    other.input.AddInputData(0, {200, 300}, {});
    other.input.AddInputData(1, {400, 300}, {});
    other.Frames(1);
    // The line between the fingers turns by atan(18 / 199), about 5.2 degrees, while its length
    // changes by less than a pixel. So this is a turn and no zoom.
    other.input.AddInputData(1, {399, 318}, {-1, 18});
    other.Frames(1);
    EXPECT_NEAR(other.turned, 5.2f, 0.1f) << "counter-clockwise";
    EXPECT_EQ(other.zoomed, 0);
}

}
}
