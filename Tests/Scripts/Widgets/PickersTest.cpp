/*
 * Works a number picker and a quantity picker by taps, held presses and single finger events, and
 * compares what is shown with the value kept. The number picker has up to three digits with
 * buttons, and a dial that opens from a digit. While a finger moves over the dial the digit is a
 * preview, and lifting the finger makes it the value. Tests initialise the picker first, as its
 * bounds decide which steps and digits are taken.
 */
#include "Engine/UI/Controls/Button.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/QuantityPicker.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

using enum InputEvent::Kind;

class NumberPickerTest : public testing::Test {
protected:
    std::string shown() { return stage.Read("Hundreds") + stage.Read("Tens") + stage.Read("Ones"); }
    // Where that digit stands on the dial of the tens.
    Vec2 onDial(int inDigit) const
    {
        // Ten digits share the circle, 36 degrees each. Sine for x and cosine for y put 0 at the
        // top and run clockwise, so 5 is at the bottom and 4 stands at about (59, -81) from the
        // centre.
        const float angle = float(inDigit) * std::numbers::pi_v<float> / 5;
        return tens + Vec2 {std::sin(angle), std::cos(angle)} * 100;
    }

    // The picker and the centre are taken from the stage, so the stage must be declared before
    // them.
    ControlStage stage {"Controls/NumberPicker Picker touchAndFlickCircle=Dial\nControls/NumberDial Dial"};
    NumberPickerController& picker = stage.Get<NumberPickerController>("Picker");
    const Vec2 tens = stage.CentreOf("Tens/DigitButton");
};

TEST_F(NumberPickerTest, KeepsItsValueWithinAnyBounds)
{
    // The value is brought within the bounds first: 0 in 50 to 999 starts at 50, and where the
    // maximum lies below the minimum, the minimum wins. A step of ten from 995 stops at 999, the
    // most that three digits hold. With a maximum of 9 the tens don't step, and 3 stays 3.
    for (const auto& [value, min, max, before, after] :
         {std::tuple(995, -3, 1200, "995", "999"), std::tuple(7, 5, 5, "005", "005"),
          std::tuple(60, 50, 30, "050", "050"), std::tuple(3, 0, 9, "003", "003"),
          std::tuple(0, 50, 999, "050", "060")}) {
        picker.Initialize(value, min, max);
        EXPECT_EQ(shown(), before);
        stage.Tap("Tens/UpButton");
        EXPECT_EQ(shown(), after);
    }
    // The last argument leaves one digit, so the tens are hidden.
    picker.Initialize(1, 1, 9, 1);
    EXPECT_FALSE(stage.CanSee("Tens"));
}

TEST_F(NumberPickerTest, StepsWhileItIsHeldAndNotWhenItIsLetGo)
{
    picker.Initialize(500, 0, 999);
    stage.Press("Ones/DownButton");
    // A short hold does nothing yet. By the end of one second four steps have run, from 500 to
    // 496.
    stage.Pass(0.2);
    EXPECT_EQ(picker.Value(), 500);
    stage.Pass(0.8);
    stage.Release();
    // This half second would show a step that went on after the release.
    stage.Pass(0.5);
    EXPECT_EQ(picker.Value(), 496);

    picker.SetPickerEnabled(false);
    stage.Tap("Ones/DownButton");
    stage.Tap("Ones/DigitButton");
    EXPECT_EQ(picker.Value(), 496);
    EXPECT_FALSE(stage.CanSee("Dial"));
}

TEST_F(NumberPickerTest, TheDialTakesTheDigitThatAFlickEndsOn)
{
    picker.Initialize(120, 50, 165);
    stage.Finger(Down, tens);
    stage.Finger(Move, tens + Vec2 {35, 0});
    // A finger that rests opens the dial, but this one has already moved 35 pixels, so waiting
    // doesn't help.
    stage.Pass(0.5);
    EXPECT_FALSE(stage.CanSee("Dial")) << "a flick that has begun must go far enough";
    stage.Finger(Move, onDial(8));
    stage.Frame();
    EXPECT_EQ(shown(), "120") << "180 is too much";
    stage.Finger(Move, onDial(4));
    stage.Picture("NumberDial");
    EXPECT_EQ(shown(), "140");
    // 140 is within 50 to 165 and is shown, but the value stays 120 until the finger lifts.
    EXPECT_EQ(picker.Value(), 120);
    stage.Finger(Up, onDial(4));
    EXPECT_EQ(picker.Value(), 140);
    EXPECT_FALSE(stage.CanSee("Dial"));
    EXPECT_TRUE(stage.TakeSound());
}

TEST_F(NumberPickerTest, ACancelledTouchClosesTheDialWithoutAChange)
{
    picker.Initialize(120, 0, 999);
    stage.Finger(Down, tens);
    stage.Pass(0.3);
    ASSERT_TRUE(stage.CanSee("Dial"));
    stage.Finger(Move, onDial(7));
    stage.Finger(Cancel, onDial(7));
    EXPECT_FALSE(stage.CanSee("Dial"));
    EXPECT_EQ(shown(), "120");
}

TEST_F(NumberPickerTest, AfterATapTheDialWaitsForAnother)
{
    picker.Initialize(120, 0, 999);
    // A touch far outside and one on the centre both close the dial without a change. One on 0
    // sets the tens to 0, so 120 becomes 100.
    for (const auto& [place, value] :
         {std::pair(tens + Vec2 {300, 0}, 120), std::pair(tens, 120), std::pair(onDial(0), 100)}) {
        stage.Tap("Tens/DigitButton");
        stage.Pass(1);
        ASSERT_TRUE(stage.CanSee("Dial"));
        stage.Finger(Down, place);
        stage.Finger(Up, place);
        EXPECT_EQ(picker.Value(), value);
        EXPECT_FALSE(stage.CanSee("Dial"));
    }
    stage.Tap("Tens/DigitButton");
    // The dial stands beside the picker in the view and not under it, so it isn't hidden along
    // with its parent.
    picker.GetGameObject().SetActive(false);
    stage.Frame();
    EXPECT_FALSE(stage.CanSee("Dial")) << "it goes with its picker";
}

TEST_F(NumberPickerTest, GoingBackClosesTheDialAlone)
{
    picker.Initialize(120, 0, 999);
    bool hasLeft = false;
    // This step lies under the dial's own. Going back must use up the dial's and leave this one
    // alone, and the finger that lifts afterwards must not pick 7.
    MorvekHistoryManager::PushAction([&hasLeft] { hasLeft = true; });
    for (const Vec2 finger : {tens, onDial(7)}) {
        stage.Finger(Down, tens);
        stage.Pass(0.3);
        stage.Finger(Move, finger);
        ASSERT_TRUE(stage.CanSee("Dial"));
        MorvekHistoryManager::Back(MorvekScene::Home);
        stage.Finger(Up, finger);
        EXPECT_FALSE(stage.CanSee("Dial"));
        EXPECT_EQ(shown(), "120");
    }
    EXPECT_FALSE(hasLeft);

    stage.Tap("Tens/DigitButton");
    stage.Finger(Down, onDial(0));
    stage.Finger(Up, onDial(0));
    MorvekHistoryManager::Back(MorvekScene::Home);
    EXPECT_TRUE(hasLeft) << "a dial that has closed is no step back";
}

TEST_F(NumberPickerTest, TheDialOffersTheDigitsThatTheBoundsLeave)
{
    // Place 1 is the tens. For 410 they end at 2, as 420 fits below 425 and 430 doesn't. For 55
    // they begin at 5, as 45 would be less than 53.
    for (const auto& [value, place, min, max] :
         {std::tuple(55, 1, 5, 9), std::tuple(53, 0, 3, 9), std::tuple(250, 1, 0, 9), std::tuple(410, 1, 0, 2),
          std::tuple(410, 2, 0, 4)}) {
        picker.Initialize(value, 53, 425);
        EXPECT_EQ(picker.GetMinMaxDigit(place), std::pair(min, max)) << value << " at " << place;
    }
}

TEST(QuantityPicker, CountsByTapsByHoldingAndByItsSlider)
{
    ControlStage stage("Controls/QuantityPicker Picker pressTime=0.4 repeatTime=0.4");
    auto& picker = stage.Get<QuantityPicker>("Picker");
    picker.Initialize();
    // The range is 1 to 9 and starts at 1, so the first tap on SubButton changes nothing and
    // AddButton gives 2.
    picker.InitializeValue(9);
    stage.Tap("SubButton");
    stage.Tap("AddButton");
    EXPECT_EQ(picker.Value(), 2);
    stage.Press("AddButton");
    // Steps come at 0.4 and 0.8 seconds, from 2 to 4, and letting go adds none.
    stage.Pass(1);
    stage.Release();
    EXPECT_EQ(stage.Read("QuantityNumText"), "4");
    stage.Drag("Handle", {400, 0});
    EXPECT_EQ(stage.Read("QuantityNumText"), "9");
    EXPECT_TRUE(picker.isValueMax());

    // With a maximum of 1 there is nothing to choose, so the slider goes and SubButton can't be
    // pressed.
    picker.InitializeValue(1);
    EXPECT_FALSE(stage.CanSee("Slider"));
    EXPECT_EQ(picker.Value(), 1);
    EXPECT_FALSE(stage.Get<Button>("SubButton").IsInteractable());
}

}
}
