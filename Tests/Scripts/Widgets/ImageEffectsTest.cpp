/*
 * Tests image effects mostly by what reaches the screen: one helper reads a single pixel at an
 * offset from the middle, another decides whether it is blue. The layouts put a blue image under a
 * mask, a clip or a camera effect, and the points lie on both sides of the expected edge. The blur
 * test reads material values instead, and the palette test looks at the generated colours.
 */
#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Effects/GrayscaleCameraEffect.h"
#include "Scripts/Widgets/Effects/ScriptablePalette.h"
#include "Scripts/Widgets/Effects/UiBlurShaderControl.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

// From the middle of the screen, to the right and up.
Color seenAt(float inX, float inY)
{
    const Vec2 pixel = Screen::Size() / 2 + Vec2 {inX, inY};
    return Screen::Capture({pixel.x, pixel.y, 1, 1}).At(0, 0);
}
// Red is checked too, since white also has full blue.
bool isBlue(Color inColor) { return inColor.b > 0.9 && inColor.r < 0.1; }

TEST(ImageEffects, AMaskShowsImagesWithinItsSpriteOnly)
{
    // A triangle that points down.
    ControlStage stage("Image Mask size=200x140 pos=100,0 sprite=Pictures/Triangle color=#ffffff00\n"
                       "  + UIImageAlphaMask\n"
                       "  Image Masked size=600x600 color=#0000ff");
    stage.Frame();
    // The mask spans 0 to 200 across and -70 to 70 upwards. The first two points both lie in that
    // rectangle, so only the triangle's shape tells them apart; the third is outside it.
    EXPECT_TRUE(isBlue(seenAt(150, 40)));
    EXPECT_FALSE(isBlue(seenAt(150, -40)));
    EXPECT_FALSE(isBlue(seenAt(300, 40)));
}

TEST(ImageEffects, AClipShowsAnImageWithinItsRectangleOnly)
{
    ControlStage stage("Image Clipped size=600x600 color=#0000ff\n"
                       "  + RectMask material=Materials/RectClip rect=100,0,100,50");
    // The rectangle is given by centre and size: it spans 50 to 150 across and -25 to 25 upwards,
    // so 160 and 30 fall just outside.
    EXPECT_TRUE(isBlue(seenAt(140, 20)));
    EXPECT_FALSE(isBlue(seenAt(160, 20)));
    EXPECT_FALSE(isBlue(seenAt(140, 30)));
}

TEST(ImageEffects, AClipBlursOneImageAndNotTheSharedMaterial)
{
    ControlStage stage("Image Blurred sprite=Look/Pictures/Blossom material=Materials/Blur graph=Look/Clips/Cover\n"
                       "  + UiBlurShaderControl distortion=5\n"
                       "  Clip cover 0.2s hold blurFactor 0 25");
    // The clip takes 0.2 seconds to raise the blur and then holds it, so the final value is there
    // by now.
    stage.Pass(0.3);
    const Material& own = *stage.Get<Image>("Blurred").GetMaterial();
    EXPECT_EQ(own.GetFloat("_Factor"), UiBlurShaderControl::FACTOR_MAX);
    EXPECT_EQ(own.GetFloat("_BumpAmt"), 5);
    // The loaded material must keep its 0, or other images that use it would blur as well.
    EXPECT_EQ(Resources::Load<Material>("Look/Materials/Blur")->GetFloat("_Factor"), 0);
}

TEST(ImageEffects, TheCameraStaysGreyUntilTheEffectIsGone)
{
    ControlStage stage("Image Blue fill color=#0000ff\nGrayscaleCameraEffect Effect camera=Camera");
    auto& effect = stage.Get<GrayscaleCameraEffect>("Effect");
    stage.Await(effect.Play(0.3f, Resources::Load<Material>("Look/Materials/Gray"), {}));
    // Grey has equal blue and red, whereas the plain image would differ by almost 1.
    EXPECT_NEAR(seenAt(0, 0).b, seenAt(0, 0).r, 0.01);
    DestroyNow(&effect);
    EXPECT_TRUE(isBlue(seenAt(0, 0)));
}

TEST(ScriptablePalette, DrawsHuesOnBothSidesOfRed)
{
    const Stage stage;
    const Ref palette = new ScriptablePalette({.numColors = 60, .keyColor = {1, 0, 0, 1}, .hueRange = 0.1f});
    palette->GeneratePalette();
    // A copy, because the palette is destroyed before its colours are checked.
    const std::vector<Color> colors = palette->Colors();
    DestroyNow(palette);
    // A full colour whose hue is 0.1 away from red has 0.1 * 6 = 0.6 of green or blue, hence the
    // limit. The next two checks want some of each, so hues below 0 have to wrap round.
    EXPECT_TRUE(std::ranges::all_of(colors, [](Color color) { return color.r == 1 && color.g + color.b < 0.61; }));
    EXPECT_TRUE(std::ranges::any_of(colors, [](Color color) { return color.g > 0.1; }));
    EXPECT_TRUE(std::ranges::any_of(colors, [](Color color) { return color.b > 0.1; }));
}

}
}
