/*
 * Sets a screen size, initializes one aspect ratio for it and compares the picture's rectangle,
 * the width of the frame beside it and whether the picture is narrower than the screen.
 */
#include "Scripts/Scenes/Portrait/Camera/CameraAspectRatio.h"

#include "Engine/Graphics/Screen.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {

TEST(CameraAspectRatio, MeasuresThePictureAndItsFrameOnEachScreen)
{
    struct Case {
        Vec2 screen;
        Shared<CameraAspectRatioBase> ratio;
        Rect picture;
        float frame;
        bool isOffered;
    };
    GameStage stage;
    const Shared<CameraAspectRatioBase> square = Make<CameraAspectRatio1To1>(), photo = Make<CameraAspectRatio3To4>(),
                                        full = Make<CameraAspectRatioFull>();
    // A square on 2340 x 1080 is 1080 wide, which leaves (2340 - 1080) / 2 = 630 pixels on either
    // side. The frame is measured on a height of 640: 630 x 640 / 1080 = 373.33.
    for (const Case& one : {Case {{2340, 1080}, square, {630, 0, 1080, 1080}, 373.33f, true},
                            Case {{2340, 1080}, photo, {450, 0, 1440, 1080}, 266.67f, true},
                            Case {{2340, 1080}, full, {0, 0, 2340, 1080}, 0, false},
                            Case {{1136, 640}, square, {248, 0, 640, 640}, 248, true},
                            Case {{1024, 768}, photo, {0, 0, 1024, 768}, 0, false}}) {
        Screen::SetSize(int(one.screen.x), int(one.screen.y));
        // The ratios are shared between the cases, so each has to be measured anew once the size
        // has changed.
        one.ratio->Initialize();
        EXPECT_EQ(one.ratio->CaptureScreenRect(), one.picture) << one.screen.x;
        EXPECT_NEAR(one.ratio->FrameWidth(), one.frame, 0.01f) << one.screen.x;
        EXPECT_EQ(one.ratio->IsAspectWidthLessThanScreenWidth(), one.isOffered) << one.screen.x;
    }
}

}
