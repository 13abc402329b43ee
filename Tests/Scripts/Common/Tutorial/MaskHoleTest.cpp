/*
 * Touches a button through the clear hole of a mask that fills the screen; the hole has to pass on
 * both the press and the slide away.
 */
#include "Scripts/Common/Tutorial/Guides/MorvekMaskHoleArea.h"

#include "Engine/UI/Graphic.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Tests/Support/ControlStage.h"

using namespace Morvek;

TEST(MaskHole, LetsAButtonGoWhenTheFingerSlidesOffIt)
{
    ControlStage stage(R"(
Image  Start  size=200x80 color=Gold
  + MorvekButton
Image  Mask  fill layer=Tutorial color=Clear
  Image  Hole  size=200x80 color=Clear
    + MorvekMaskHoleArea
)");
    const Button& button = stage.Get<Button>("Start");
    const auto& clicks = stage.Record(button.Clicked());
    // 200 is beyond the hole's height of 80, so the finger lifts outside.
    stage.Drag("Hole", {0, 200});
    stage.Pass(0.5);
    EXPECT_EQ(button.Target()->Tint(), button.Colors().normal);
    EXPECT_TRUE(clicks.empty());
    stage.Tap("Hole");
    EXPECT_EQ(clicks.size(), 1u);
}
