/*
 * Checks which side of the screen is up and which part of it is free to draw on. Turning the phone
 * counts only after Follow, and only for the sides named there, while Set fixes a side.
 */
#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

TEST(ScreenOrientation, FollowsThePhoneWhereItMay)
{
    Stage stage;
    const auto hold = [&stage](DeviceOrientation orientation) {
        Phone::Current().orientation = orientation;
        stage.Frame();
        return ScreenOrientation::Current();
    };
    EXPECT_EQ(hold(DeviceOrientation::LandscapeRight), Side::LandscapeLeft);
    ScreenOrientation::Follow({Side::LandscapeLeft, Side::LandscapeRight});
    EXPECT_EQ(hold(DeviceOrientation::LandscapeRight), Side::LandscapeRight);
    // Lying flat names no side, so the last one stays.
    EXPECT_EQ(hold(DeviceOrientation::FaceUp), Side::LandscapeRight);
    EXPECT_EQ(hold(DeviceOrientation::Portrait), Side::LandscapeRight);
    ScreenOrientation::Set(Side::Portrait);
    EXPECT_EQ(hold(DeviceOrientation::LandscapeLeft), Side::Portrait);
    EXPECT_TRUE(Screen::IsUpright());
}

TEST(ScreenOrientation, TurnsWhatTheCaseCutsOff)
{
    Stage stage;
    Phone::Current().cutOff = {0, 20, 0, 60}; // a notch above, a bar below
    stage.Frame();
    // The two strips take 80 of the long side in any position, leaving 1056. Turning the screen
    // over swaps the margin at the left from 60 to 20.
    EXPECT_EQ(Screen::SafeArea(), (Rect {60, 0, 1136 - 80, 640}));
    ScreenOrientation::Set(Side::LandscapeRight);
    EXPECT_EQ(Screen::SafeArea(), (Rect {20, 0, 1136 - 80, 640}));
    ScreenOrientation::Set(Side::Portrait);
    EXPECT_EQ(Screen::SafeArea(), (Rect {0, 20, 640, 1136 - 80}));
}

}
}
