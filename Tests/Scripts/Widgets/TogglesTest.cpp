/*
 * Plays finger input against toggles, a check box, a slide switch, sliders and tabs, on stages
 * built from short text layouts. The tests press, move and release by object name or position, let
 * time pass, and then read colours, positions, values and recorded events. Taking a sound also
 * clears it, so some tests call TakeSound and drop the answer before they check what follows. The
 * guard ToggleScope is tested without a stage.
 */
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Buttons/CheckBoxTextButton.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Toggles/MorvekSlideSwitch.h"
#include "Scripts/Widgets/Toggles/MorvekSlider.h"
#include "Scripts/Widgets/Toggles/MorvekStyledToggle.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"
#include "Scripts/Widgets/Toggles/PartySelectTabScriptManager.h"
#include "Scripts/Widgets/Toggles/ToggleEvent.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

using enum InputEvent::Kind;

TEST(Toggles, ShowAPressLeaveItAndComeBack)
{
    ControlStage stage("Controls/NormalToggle Toggle");
    auto& toggle = stage.Get<MorvekNormalToggle>("Toggle");
    const auto face = [&] { return stage.Get<Image>("Toggle/Face").GetColor(); };
    const auto& off = *ColorManager::Instance()->GetButtonColor(MorvekColorButtonEnum::Normal);
    const auto& on = *ColorManager::Instance()->GetButtonColor(MorvekColorButtonEnum::NormalToggleOn);
    const Vec2 centre = stage.CentreOf("Toggle");

    stage.Finger(Down, centre);
    EXPECT_EQ(face(), off.HoverColor.Background);
    EXPECT_LT(toggle.GetTransform().LocalScale().x, 1);
    // 200 units from the centre is off the toggle. The finger is still down, so coming back has to
    // bring the pressed look again, and the release over the toggle is what switches it.
    stage.Finger(Move, centre + Vec2 {0, 200});
    EXPECT_EQ(face(), off.NormalColor.Background);
    stage.Finger(Move, centre);
    EXPECT_EQ(face(), off.HoverColor.Background);
    stage.Finger(Up, centre);
    EXPECT_TRUE(toggle.IsOn());
    EXPECT_EQ(face(), on.NormalColor.Background);
    EXPECT_TRUE(stage.TakeSound());

    // Disabled while it is on, so the disabled colour has to come from the palette for on, and the
    // tap must change nothing.
    toggle.SetInteractable(false);
    stage.Tap("Toggle");
    EXPECT_EQ(face(), on.DissableColor.Background);
    EXPECT_FALSE(stage.TakeSound());
}

TEST(Toggles, SwapTheirPictureWhenTheyAreSet)
{
    ControlStage stage("Controls/SwapToggle Toggle");
    const Sprite* const off = stage.Get<Image>("Face").GetSprite();
    stage.Get<Toggle>("Toggle").SetOnWithoutNotify(true);
    stage.Frame();
    EXPECT_NE(stage.Get<Image>("Face").GetSprite(), off);
    stage.Tap("Toggle");
    EXPECT_EQ(stage.Get<Image>("Face").GetSprite(), off);
}

TEST(Toggles, TellOnceOfEachSwitchingOn)
{
    ControlStage stage(R"(
Row Choices
  + ToggleGroup
  Controls/NormalToggle First group=Choices isOn
  Controls/NormalToggle Second group=Choices
    + ToggleEvent)");
    const auto& events = stage.Record(stage.Get<ToggleEvent>("Second").ClickEvent());
    stage.Tap("Second");
    // Second is already on and its group keeps it so: this tap adds no event. Going to First and
    // back adds one, which makes 2; being switched off by First does not count.
    stage.Tap("Second");
    EXPECT_EQ(events.size(), 1);
    stage.Tap("First");
    stage.Tap("Second");
    EXPECT_EQ(events.size(), 2);
}

TEST(Toggles, ACheckBoxIsTickedThroughItsWords)
{
    ControlStage stage("Controls/CheckBoxTextButton Check");
    auto& check = stage.Get<CheckBoxTextButton>("Check");
    const auto& told = stage.Record(check.OnCheckObservable());
    stage.Tap("CheckButton");
    // Setting the check from code tells nobody. It shows in the next tap, which tells true again;
    // without the reset that tap would have told false.
    check.SetCheck(false);
    stage.Tap("CheckButton");
    stage.Tap("CheckButton");
    EXPECT_EQ(told, (std::vector {true, true, false}));
}

TEST(ToggleScope, SwitchesBackOnceWhereverItHasGone)
{
    std::vector<bool> calls;
    {
        // The guard tells false at its start and true at its end. Three guards end with this
        // block, but one has been moved from and one holds no function, so exactly one true shows
        // that the duty to switch back moves with the guard.
        ToggleScope scope = ToggleScope::Off([&](bool isOn) { calls.push_back(isOn); });
        const ToggleScope moved = std::move(scope);
        const ToggleScope empty = ToggleScope::On({});
    }
    EXPECT_EQ(calls, (std::vector {false, true}));
}

TEST(SlideSwitch, TellsBeforeItChangesAndStaysWhereItIsSet)
{
    ControlStage stage("Controls/SlideSwitch Switch isOn");
    auto& control = stage.Get<MorvekSlideSwitch>("Switch");
    const auto handle = [&] { return stage.Get<RectTransform>("Handle").AnchoredPosition().x; };
    const float right = handle();
    std::string told;
    // Notes the switch's own state before the arrow and the announced one after it: "1>0 " means
    // that a subscriber still finds the old value in IsOn.
    control.OnChangedObservable().Subscribe(
        control, [&](bool isOn) { told += Format("{}>{} ", int(control.IsOn()), int(isOn)); });

    // The switch is on already, so this must add nothing to the text.
    control.SetValue(true, false);
    stage.Tap("Track");
    stage.Pass(0.15);
    EXPECT_EQ(told, "1>0 ");
    EXPECT_GT(right, 0);
    // The two ends lie evenly around zero: on at +right, off at -right.
    EXPECT_FLOAT_EQ(handle(), -right);
    EXPECT_TRUE(stage.CanSee("Off") && !stage.CanSee("On"));

    stage.Tap("Track");
    // The tap has sent the handle towards the on side. The value set now has to win over that
    // movement, or the handle would come to rest at +right.
    control.SetValueWithoutNotify(false, true); // while it is on its way
    stage.Pass(0.15);
    EXPECT_FLOAT_EQ(handle(), -right);
}

TEST(MorvekSlider, StepsAtOnceAndThenWhileItIsHeld)
{
    ControlStage stage("Controls/Slider Slider");
    auto& slider = stage.Get<MorvekSlider>("Slider");
    slider.UpdateSlider(0, 10, 6);
    const Vec2 plus = stage.CentreOf("PlusButton");
    stage.Finger(Down, plus);
    stage.Finger(Move, plus + Vec2 {12, 0}); // no drag of the handle
    EXPECT_EQ(slider.ValueByInt(), 7);
    EXPECT_TRUE(stage.TakeSound());
    // The press itself gave 7. Half a second of holding adds nothing, by 0.7 seconds two more
    // steps have come, and by 0.8 the limit of 10 is reached, where the button goes out and the
    // sounds stop although the finger is still down.
    stage.Pass(0.5);
    EXPECT_EQ(slider.ValueByInt(), 7);
    stage.Pass(0.2);
    EXPECT_EQ(slider.ValueByInt(), 9);
    stage.Pass(0.1);
    EXPECT_FALSE(stage.Get<Button>("PlusButton").IsInteractable());
    stage.TakeSound();
    stage.Pass(0.5);
    EXPECT_FALSE(stage.TakeSound());
    stage.Finger(Up, plus);

    stage.Tap("MinusButton");
    // A tap is one step, 10 to 9. With the finger up, a further second must not repeat it.
    stage.Pass(1);
    EXPECT_EQ(slider.ValueByInt(), 9);
    stage.TakeSound();
    stage.Drag("Handle", {-400, 0});
    EXPECT_EQ(slider.ValueByInt(), 0);
    EXPECT_TRUE(stage.TakeSound());
}

TEST(MorvekSlider, GoesNotBelowNothingAndCanBeFixed)
{
    ControlStage stage("Controls/Slider Slider");
    auto& slider = stage.Get<MorvekSlider>("Slider");
    // The range begins at -5, yet the minus button must not go below 0.
    slider.UpdateSlider(-5, 5, 0);
    stage.Tap("MinusButton");
    EXPECT_EQ(slider.ValueByInt(), 0);

    slider.SetFixedValue(0, 10, 5);
    // Switching the object off and on must not free a fixed slider: afterwards neither the button
    // nor the handle may move the 5.
    slider.GetGameObject().SetActive(false);
    slider.GetGameObject().SetActive(true);
    stage.Tap("PlusButton");
    stage.Drag("Handle", {100, 0});
    EXPECT_EQ(slider.ValueByInt(), 5);
}

TEST(MorvekSlider, IsSilentForANewRecord)
{
    ControlStage stage("Controls/Slider Slider");
    auto& slider = stage.Get<MorvekSlider>("Slider");
    slider.UpdateSlider(1, 12, 12);
    const auto& told = stage.Record(slider.Changed());
    // The old value 12 lies outside the new range of 1 to 4, so the value does change here. It
    // counts as a new record and not as a player's choice, and nobody is told.
    slider.UpdateSlider(1, 4, 2);
    EXPECT_TRUE(told.empty());
}

TEST(MorvekSlider, InAListAFingerThatGoesUpScrollsAndChangesNothing)
{
    ControlStage stage(R"(
Image  List  size=400x200
  + ScrollView  content=Content
  Object  Content  size=400x2000 top=0
    Controls/Slider  Slider  top=10)");
    auto& slider = stage.Get<MorvekSlider>("Slider");
    auto& list = stage.Get<ScrollView>("List");
    slider.UpdateSlider(0, 10, 2);
    const float top = list.Content().AnchoredPosition().y;
    for (const char* part : {"PlusButton", "Handle", "Track"}) {
        SCOPED_TRACE(part);
        list.SetVerticalPosition(1);
        // With 10 across and 80 up the finger is scrolling. The list takes the gesture from
        // whichever part was touched and rolls on, and the value stays 2.
        stage.Drag(part, {10, 80}, 0.1);
        EXPECT_EQ(slider.ValueByInt(), 2);
        EXPECT_GT(list.Velocity().y, 300);
        list.SetVerticalPosition(1);
        // Sets the list rolling by a drag of its own. The content is then shifted back by the way
        // it has gone, so that the tap meets the part while the list is still in motion.
        stage.Drag("List", {0, 80}, 0.1);
        list.ShiftContent({0, top - list.Content().AnchoredPosition().y}); // it rolls on
        stage.Tap(part);
        EXPECT_EQ(slider.ValueByInt(), 2) << "a touch that stops the list";
        EXPECT_EQ(list.Velocity().y, 0);
    }
    list.SetVerticalPosition(1);
    // Now 120 across against 10 up: the handle keeps the drag and the list stays at its top.
    stage.Drag("Handle", {120, 10});
    EXPECT_GT(slider.ValueByInt(), 3);
    EXPECT_EQ(list.NormalizedPosition().y, 1);
    stage.Press("MinusButton");
    stage.Pass(1);
    const int held = slider.ValueByInt();
    // After a second of holding, the gesture belongs to the button. Moving 60 upwards must not
    // take back the steps already made.
    stage.Finger(Move, stage.CentreOf("MinusButton") + Vec2 {0, 60});
    EXPECT_EQ(slider.ValueByInt(), held) << "whoever holds a button means it";
}

TEST(MorvekTab, NothingElseIsPressedInTheSameFrame)
{
    ControlStage stage(R"(
Row  Bar  gap=10 size=600x60
  + MorvekTab  morvekTabButtonArray=[First Second]
  Look/TabButton  First   size=180x50
  Look/TabButton  Second  size=180x50
  Look/NormalButton  Other   size=180x50)");
    const auto& tabs = stage.Record(stage.Get<MorvekTab>("Bar").OnPressTabButtonObservable());
    const auto& presses = stage.Record(stage.Get<Button>("Other").Clicked());
    // Second has index 1 in the tab array, and its press has to keep Other from being pressed. The
    // later tap on Other counts, so the block does not outlast the frame.
    stage.TapWithinOneFrame({"Second", "Other"});
    EXPECT_EQ(tabs, std::vector {1});
    EXPECT_TRUE(presses.empty());
    stage.Tap("Other");
    EXPECT_EQ(presses.size(), 1);
}

TEST(PartySelectTabs, BringTheirPartyIntoView)
{
    ControlStage stage("Controls/PartySelectTabs Parties");
    auto& tabs = stage.Get<PartySelectTabScriptManager>("Parties");
    const auto strip = [&] { return stage.Get<RectTransform>("Strip").AnchoredPosition().x; };
    stage.Tap("Tab3");
    tabs.TabCheck(0); // which is off
    EXPECT_EQ(strip(), -1440);

    // Without CanJumpFlg the strip must stay where Tab3 put it, through enabling, a tap on another
    // tab and a direct TabJump.
    tabs.CanJumpFlg = false;
    tabs.SetEnabled(false);
    tabs.SetEnabled(true);
    stage.Tap("Tab2");
    tabs.TabJump(3);
    EXPECT_EQ(strip(), -1440);
}

}
}
