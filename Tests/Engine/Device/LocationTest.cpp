/*
 * Checks when a position or heading of the phone reaches the game. The tests change the current
 * Phone, run one frame and read the last value, since a change is taken up by a frame and not at
 * once. Values that were taken stay readable after the signal is lost or the service is stopped.
 */
#include "Engine/Device/Location.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

using Location::State;

TEST(Location, TakesAFixWhenThePhoneHasMovedFarEnough)
{
    Stage stage;
    const auto walkTo = [&stage](std::optional<GeoPoint> place) {
        Phone::Current().place = place;
        stage.Frame();
        return Location::LastFix();
    };
    Location::Start(10);
    EXPECT_EQ(walkTo({}), GeoPoint());
    EXPECT_EQ(Location::CurrentState(), State::Initializing);

    // At latitude 60 a degree of longitude is about 55.6 km, so 0.000125 degrees are 7 m, short of
    // the 10 m asked for. To the north, 0.0001 degrees are 11 m, which is enough.
    const GeoPoint start {60, 10}, sevenMetresEast {60, 10.000125f}, elevenMetresNorth {60.0001f, 10};
    EXPECT_EQ(walkTo(start), start);
    EXPECT_EQ(Location::CurrentState(), State::Running);
    EXPECT_EQ(walkTo(sevenMetresEast), start);
    EXPECT_EQ(walkTo(elevenMetresNorth), elevenMetresNorth);
    EXPECT_EQ(walkTo({}), elevenMetresNorth) << "the signal is lost";
    Location::Stop();
    EXPECT_EQ(walkTo(start), elevenMetresNorth);
}

TEST(Location, TellsNothingAgainstTheOwnersWill)
{
    // One obstacle at a time: first location is switched off with access granted, then it is on
    // without access.
    for (const bool isSwitchedOff : {true, false}) {
        Stage stage;
        Phone& phone = Phone::Current();
        phone.place = {35, 135};
        phone.isLocationOn = !isSwitchedOff;
        phone.locationAccess = isSwitchedOff ? LocationAccess::Precise : LocationAccess::None;
        Location::Start(10);
        stage.Frame();
        EXPECT_EQ(Location::CurrentState(), State::Failed);
        EXPECT_EQ(Location::LastFix(), GeoPoint());

        phone.isLocationOn = true;
        phone.locationAccess = LocationAccess::Approximate;
        Location::Start(10);
        stage.Frame();
        EXPECT_EQ(Location::LastFix(), phone.place);
    }
}

TEST(Compass, ReadsOnlyWhileItIsOn)
{
    Stage stage;
    const auto turnTo = [&stage](float heading) {
        Phone::Current().heading = heading;
        stage.Frame();
        return Compass::TrueHeading();
    };
    Compass::SetEnabled(true);
    EXPECT_EQ(turnTo(-90), 270);
    Compass::SetEnabled(false);
    EXPECT_EQ(turnTo(45), 270);
}

}
}
