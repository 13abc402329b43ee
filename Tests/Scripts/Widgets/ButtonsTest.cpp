/*
 * Presses buttons the way a finger does and reads colour, scale and click count. The fixture
 * builds one button from a view text, gives it four easily told colours and counts its clicks.
 * Locking and selecting change how it looks under a press but do not stop the clicks, while a drag
 * away or a second finger does not count. The last test concerns a close button and the material
 * it shares.
 */
#include "Engine/Graphics/Material.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Buttons/MorvekCloseButton.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"
#include "Tests/Support/PopupStage.h"

namespace Morvek {
namespace {

constexpr Color NORMAL {1, 0, 0, 1}, SELECTED {0, 1, 0, 1}, PRESSED {0, 0, 1, 1}, DISABLED {0, 0, 0, 1};

class SharedStyleButton : public testing::Test {
protected:
    // The members below are already built when this body runs, so the button can take its colours
    // here. The pressed look comes from HoverColor.
    SharedStyleButton()
    {
        MorvekColor::ButtonColorData colors;
        colors.NormalColor.Background = NORMAL;
        colors.SelectColor.Background = SELECTED;
        colors.HoverColor.Background = PRESSED;
        colors.DissableColor.Background = DISABLED;
        button.SetColorData(colors);
        button.Clicked().Subscribe(button, [this](const Unit&) { ++clicks; });
        stage.Frame();
    }
    Color face() { return stage.Find("Face").GetComponent<Image>()->GetColor(); }

    PopupStage stage;
    // The pivot is in a corner, so a press that shrinks the button and fails to restore it exactly
    // would show as a moved corner. The references below all point into this object, which is why
    // it is declared before them.
    GameObject& object = stage.Manager().GetPreFadeContents(
        stage.ReadView("MorvekNormalButton Go size=200x60 pivot=0,0 targetBackgroundImage=Face newArrivalIconGO=New\n"
                       "  Image Face fill\n"
                       "  Image New size=9x9",
                       "Go"));
    MorvekNormalButton& button = *object.GetComponent<MorvekNormalButton>();
    RectTransform& rect = object.GetRectTransform();
    int clicks = 0;
};

TEST_F(SharedStyleButton, GivesWayAndStandsWhereItStood)
{
    const auto corners = rect.WorldCorners();
    stage.Tap("Go");
    // The second press begins while the first is still animating. Two frames later the button is
    // smaller, and 0.3 seconds after the release size and colour are back, with both clicks
    // counted.
    stage.Press("Go"); // before the first press has played out
    stage.Frame(2);
    EXPECT_LT(rect.LocalScale().x, 1);
    EXPECT_EQ(face(), PRESSED);
    stage.Release();
    stage.Pass(0.3);
    EXPECT_EQ(clicks, 2);
    EXPECT_EQ(face(), NORMAL);
    EXPECT_EQ(rect.Pivot(), (Vec2 {0, 0}));
    EXPECT_NEAR((rect.WorldCorners()[0] - corners[0]).Length(), 0, 0.01);

    stage.Press("Go");
    // The rest of the time is for the animation to find its button gone without failing.
    Destroy(&object); // in the middle of its animation
    stage.Pass(0.3);
}

TEST_F(SharedStyleButton, HearsNoSecondFingerAndNoneThatSlidOff)
{
    // Pointer 1 stands for another finger. Down, up and click are handed to the button directly,
    // and all three must be ignored.
    PointerEvent second {.pointer = 1};
    button.OnPointerDown(second);
    EXPECT_EQ(face(), NORMAL);
    button.OnPointerUp(second);
    button.OnPointerClick(second);
    // The button is 60 high, so a way of 200 ends well outside it and the release is no click.
    stage.Drag("Go", {0, -200});
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(face(), NORMAL);
}

TEST_F(SharedStyleButton, LooksAsItsStateSaysAndStillClicks)
{
    button.SetLockStatus(true);
    // A locked button keeps its normal colour under the finger, yet this press counts as the first
    // of the two clicks expected below.
    stage.Press("Go");
    EXPECT_EQ(face(), NORMAL);
    stage.Release();
    stage.Pass(0.3);

    button.SetLockStatus(false);
    button.SetSelectedStatus(true);
    stage.Press("Go");
    stage.Frame(2);
    EXPECT_EQ(face(), SELECTED);
    // At the same moment of an ordinary press the scale is already below 1; a selected button does
    // not shrink.
    EXPECT_EQ(rect.LocalScale().x, 1);
    stage.Release();
    EXPECT_EQ(clicks, 2);

    button.SetSelectedStatus(false);
    EXPECT_FALSE(stage.CanSee("New"));
    static_cast<Selectable&>(button).SetInteractable(false);
    stage.Frame();
    EXPECT_EQ(face(), DISABLED);
}

TEST_F(SharedStyleButton, IsGreyOnlyWhileItCannotBeUsed)
{
    // This button is unusable from the start, so its label may already be grey when the button
    // first looks at it. White must still return once it is usable, which means the original
    // colour has to be kept apart from the grey one.
    GameObject& late = stage.Manager().GetPreFadeContents(
        stage.ReadView("MorvekNormalButton Late size=200x60 isInteractable=no targetBackgroundImage=Ground "
                       "greyLabelColor=Black\n"
                       "  Image Ground fill\n"
                       "  Text  Label  fill color=White\n",
                       "Late"));
    MorvekColor::ButtonColorData colors;
    colors.NormalColor.Background = NORMAL;
    colors.DissableColor.Background = DISABLED;
    late.GetComponent<MorvekNormalButton>()->SetColorData(colors);
    late.GetComponent<Selectable>()->SetInteractable(true);
    stage.Frame();
    EXPECT_EQ(stage.Find("Ground").GetComponent<Image>()->GetColor(), NORMAL);
    const Text& label = *stage.Find("Label").GetComponent<Text>();
    EXPECT_EQ(label.GetColor(), Color::WHITE);
    late.GetComponent<Selectable>()->SetInteractable(false);
    stage.Frame();
    EXPECT_EQ(label.GetColor(), Color::BLACK);
    late.GetComponent<Selectable>()->SetInteractable(true);
    stage.Frame();
    EXPECT_EQ(label.GetColor(), Color::WHITE);
}

TEST(MorvekCloseButton, ColoursNoFrameButItsOwn)
{
    GameStage stage;
    GameObject& object =
        stage.Manager().GetPreFadeContents(stage.ReadView("Image Close sprite=Look/Pictures/Arrow", "Close"));
    // The image gets this material before the close button is added, as another widget might share
    // it. Afterwards the image's frame is white while the shared material is still green, so the
    // button must colour a material of its own.
    const Ref<Material> shared = Material::Create("UI/Frame");
    const Color others(0, 1, 0, 1);
    shared->Set("_FrameColor", others);
    auto& image = *object.GetComponent<Image>();
    image.SetMaterial(shared);
    object.AddComponent<MorvekCloseButton>();
    stage.Frame();
    EXPECT_EQ(shared->GetColor("_FrameColor"), others);
    EXPECT_EQ(image.GetMaterial()->GetColor("_FrameColor"), Color::WHITE);
    DestroyNow(shared);
}

}
}
