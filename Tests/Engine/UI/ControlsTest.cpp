/*
 * Drives buttons, toggles, sliders, scroll views and scrollbars as a finger would, and checks what
 * they show and report and where they end up. makeControl and makeList turn plain boxes into
 * controls, and the Stage finds them by name to press, tap and drag. Where the timing of a touch
 * matters, events are posted to Input instead and take effect with the next Frame; the lists stand
 * in the middle of the screen, so these positions are counted from Screen::Size() / 2.
 */
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Controls/Scrollbar.h"
#include "Engine/UI/Controls/Slider.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Pointer/PointerStreams.h"
#include "Engine/Views/Views.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

// The new control shows its state by tinting the image it sits on.
template<class T>
T& makeControl(std::string inName, Component& inParent, Rect inPlace)
{
    Image& image = MakeBox(std::move(inName), inParent, inPlace);
    T& control = image.GetGameObject().AddComponent<T>();
    control.SetTarget(&image);
    return control;
}

TEST(Button, ShowsItsStateAndClicks)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    Image& panel = MakeBox("Panel", canvas, {0, 0, 400, 300});
    Button& button = makeControl<Button>("Yes", panel, {0, 0, 100, 40});
    int clicks = 0;
    button.Clicked().Subscribe(button, [&clicks](Unit) { ++clicks; });
    stage.Press("Yes");
    stage.Pass(0.2);
    EXPECT_EQ(button.Target()->Tint(), button.Colors().pressed);
    stage.Release();
    EXPECT_EQ(button.Target()->Tint(), button.Colors().selected);
    EXPECT_EQ(clicks, 1);

    auto& group = panel.GetGameObject().AddComponent<CanvasGroup>();
    group.SetInteractable(false);
    // The group switches the button off from outside; its own flag stays as it was, so it works
    // again as soon as the group does.
    EXPECT_FALSE(button.IsInteractable());
    EXPECT_TRUE(button.IsInteractableSelf());
    EXPECT_EQ(button.Target()->Tint(), button.Colors().disabled);
    stage.Tap("Yes");
    EXPECT_EQ(clicks, 1);
    group.SetInteractable(true);
    stage.Tap("Yes");
    EXPECT_EQ(clicks, 2);
}

TEST(Toggle, OneOfAGroupIsOn)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    auto& group = canvas.GetGameObject().AddComponent<ToggleGroup>();
    std::vector<Toggle*> toggles;
    std::string heard;
    for (int i = 0; i < 3; ++i) {
        Toggle& toggle = makeControl<Toggle>(Format("Tab{}", i), canvas, {float(i) * 100 - 100, 0, 80, 40});
        toggle.SetGroup(&group);
        toggle.Changed().Subscribe(toggle, [&heard, i](bool isOn) { heard += Format("{}{}", isOn ? "+" : "-", i); });
        toggles.push_back(&toggle);
    }
    stage.Tap("Tab1");
    stage.Tap("Tab1");
    EXPECT_EQ(std::exchange(heard, {}), "+1") << "the only one can't go off";
    stage.Tap("Tab0");
    // The old one goes off before the new one comes on, and both report it.
    EXPECT_EQ(std::exchange(heard, {}), "-1+0");
    // Silent for the one that goes off as well: Tab0 is off below, and nothing was heard.
    toggles[2]->SetOnWithoutNotify(true);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(group.Active(), toggles[2]);
    EXPECT_FALSE(toggles[0]->IsOn());
    group.SetCanBeOff(true);
    stage.Tap("Tab2");
    EXPECT_FALSE(group.Active());
}

TEST(Slider, FollowsTheFingerInSteps)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    // Built as a template and cloned, so that the slider wakes with its handle already set.
    GameObject& view = GameObject::CreateTemplate("Slider");
    Slider& original = view.AddComponent<Slider>();
    view.GetRectTransform().SetSizeDelta({200, 30});
    GameObject& handle = GameObject::Create("Handle", &view);
    handle.AddComponent<Image>();
    handle.GetRectTransform().SetSizeDelta({20, 30});
    original.SetHandle(handle.GetTransform().AsRect());
    Slider& slider = Clone(original, &canvas.GetGameObject());
    DestroyNow(&view);
    slider.SetWhole(true);
    slider.SetRange(0, 10);
    std::vector<float> heard;
    slider.Changed().Subscribe(slider, [&heard](float value) { heard.push_back(value); });
    // 200 units for 10 steps make 20 a step, and 62 / 20 = 3.1 comes to 3; the values passed on
    // the way are heard as well.
    stage.Drag("Handle", {62, 0}, 0.05);
    EXPECT_EQ(slider.Value(), 3);
    EXPECT_EQ(heard, (std::vector<float> {1, 2, 3}));
    // Held to the range, and the handle follows to the end, half of 200 from the middle, though
    // nothing is reported.
    slider.SetValueWithoutNotify(99);
    EXPECT_EQ(slider.Value(), 10);
    EXPECT_EQ(heard.size(), 3u);
    EXPECT_NEAR(slider.GetGameObject().Find("Handle")->GetTransform().LocalPosition().x, 100, 0.01);
}

struct List {
    ScrollView* view;
    RectTransform* content;
};

List makeList(std::string inName, Component& inParent, Rect inPlace, Vec2 inContent, bool inIsVertical)
{
    Image& box = MakeBox(std::move(inName), inParent, inPlace);
    Image& content = MakeBox("Content", box, {0, 0, inContent.x, inContent.y});
    // Anchor and pivot are both in the top left corner, so the anchored y is 0 at the top and
    // grows by what has been scrolled.
    content.GetRectTransform().SetAnchors({0, 1}, {0, 1});
    content.GetRectTransform().SetPivot({0, 1});
    content.GetRectTransform().SetAnchoredPosition({});
    ScrollView& view = box.GetGameObject().AddComponent<ScrollView>();
    view.SetContent(&content.GetRectTransform());
    view.SetAxes(!inIsVertical, inIsVertical);
    return {&view, &content.GetRectTransform()};
}

TEST(ScrollView, GlidesAndSpringsBack)
{
    Stage stage;
    const List list = makeList("List", MakeCanvas(), {0, 0, 200, 200}, {200, 1000}, true);
    stage.Frame();
    EXPECT_EQ(list.view->NormalizedPosition().y, 1);
    stage.Drag("List", {0, 100}, 0.1);
    const float released = list.content->AnchoredPosition().y;
    EXPECT_NEAR(released, 100, 20);
    EXPECT_GT(list.view->Velocity().y, 300);
    stage.Pass(5);
    EXPECT_GT(list.content->AnchoredPosition().y, released + 50);
    EXPECT_EQ(list.view->Velocity(), (Vec2()));

    list.view->SetVerticalPosition(1);
    EXPECT_NEAR(list.content->AnchoredPosition().y, 0, 0.02);
    stage.Press("List");
    // Pulls down at the top, where there is nothing more to show, so the list follows for just a
    // part of the 105.
    for (const float way : {15.f, 105.f}) {
        Input::Post({.kind = InputEvent::Kind::Move, .position = Screen::Size() / 2 - Vec2 {0, way}});
        stage.Frame();
    }
    const float pulled = list.content->AnchoredPosition().y;
    EXPECT_LT(pulled, -15) << "it gives way beyond the end";
    EXPECT_GT(pulled, -80);
    stage.Release();
    stage.Pass(1);
    EXPECT_NEAR(list.content->AnchoredPosition().y, 0, 0.02);

    list.view->SetMovement(ScrollMovement::Clamped);
    stage.Drag("List", {0, -90}, 0.05);
    stage.Pass(0.5);
    EXPECT_NEAR(list.content->AnchoredPosition().y, 0, 0.02);
    // 1000 - 200 = 800 can be scrolled, and 1 is the top: (1 - 0.25) * 800 = 600.
    list.view->SetVerticalPosition(0.25f);
    EXPECT_NEAR(list.content->AnchoredPosition().y, 600, 0.01);
}

TEST(ScrollView, GoesOnAfterAFlickWhoseLastMovementComesWithItsEnd)
{
    Stage stage;
    const List list = makeList("List", MakeCanvas(), {0, 0, 200, 200}, {200, 1000}, true);
    stage.Press("List");
    for (const float way : {30.f, 60.f}) {
        Input::Post({.kind = InputEvent::Kind::Move, .position = Screen::Size() / 2 + Vec2 {0, way}});
        // The last movement and the release come in one frame; the movement has to count for the
        // speed, or the list wouldn't glide on.
        if (way == 60)
            Input::Post({.kind = InputEvent::Kind::Up, .position = Screen::Size() / 2 + Vec2 {0, way}});
        stage.Frame();
    }
    const float released = list.content->AnchoredPosition().y;
    stage.Pass(2);
    EXPECT_GT(list.content->AnchoredPosition().y, released + 50);
}

TEST(ScrollView, ATouchThatStopsItPressesNothing)
{
    Stage stage;
    const List list = makeList("List", MakeCanvas(), {0, 0, 200, 200}, {200, 3000}, true);
    // Counts both the touch going down and the click, so a tap that gets through adds 2.
    int presses = 0;
    Button& row = makeControl<Button>("Row", *list.content, {0, 0, 200, 3000});
    PointerStreams::Of(row.GetGameObject()).Down().Subscribe(row, [&presses](const PointerEvent&) { ++presses; });
    row.Clicked().Subscribe(row, [&presses](Unit) { ++presses; });

    // Leaves the list gliding, so the tap after it just brings it to rest.
    stage.Drag("List", {0, 80}, 0.1);
    presses = 0;
    stage.Tap("List");
    EXPECT_EQ(presses, 0);
    EXPECT_EQ(list.view->Velocity(), (Vec2()));
    EXPECT_FALSE(stage.CanTap("List")) << "nor does the second half of a double tap";
    stage.Tap("List");
    EXPECT_EQ(std::exchange(presses, 0), 2);

    for (const ScrollMovement movement : {ScrollMovement::Clamped, ScrollMovement::Elastic}) {
        list.view->SetMovement(movement);
        // 0.01 of the 2800 that can be scrolled leaves 28, so a drag of 80 runs into the end.
        list.view->SetVerticalPosition(0.01f);
        stage.Drag("List", {0, 80}, 0.05);
        stage.Pass(0.5);
        presses = 0;
        stage.Tap("List");
        EXPECT_EQ(presses, 2) << "at its end it stands still";
    }
}

TEST(ScrollView, StaysWhereAFingerHasHeldIt)
{
    Stage stage;
    const List list = makeList("List", MakeCanvas(), {0, 0, 200, 200}, {200, 1000}, true);
    stage.Press("List");
    for (int step = 1; step <= 6; ++step) {
        Input::Post({.kind = InputEvent::Kind::Move, .position = Screen::Size() / 2 + Vec2 {0, 15.f * float(step)}});
        stage.Frame();
    }
    // The finger rests, and the speed of its earlier way has to fade, or letting go would throw
    // the list.
    stage.Pass(0.2);
    const float held = list.content->AnchoredPosition().y;
    Input::Post({.kind = InputEvent::Kind::Up, .position = Screen::Size() / 2 + Vec2 {0, 90}});
    stage.Pass(1);
    EXPECT_NEAR(list.content->AnchoredPosition().y, held, 10);
}

TEST(ScrollView, HandsOnWhatItDoesNotScroll)
{
    Stage stage;
    const List outer = makeList("Outer", MakeCanvas(), {0, 0, 300, 300}, {300, 900}, true);
    const List inner = makeList("Inner", *outer.content, {0, 300, 300, 200}, {900, 200}, false);
    stage.Frame();
    // Mostly sideways, so the inner list takes it and the outer one stays; the next drag goes
    // mostly upward and is handed to the outer.
    stage.Drag("Inner", {-60, 10}, 0.1);
    EXPECT_LT(inner.content->AnchoredPosition().x, -40);
    EXPECT_EQ(outer.content->AnchoredPosition().y, 0);
    // Lets the inner list come to rest, or its glide would change the place compared below.
    stage.Pass(3);
    const float place = inner.content->AnchoredPosition().x;
    stage.Drag("Inner", {10, 60}, 0.1);
    EXPECT_EQ(inner.content->AnchoredPosition().x, place);
    EXPECT_GT(outer.content->AnchoredPosition().y, 40);
}

TEST(ScrollView, ScrollbarsShowAndMoveIt)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    const List list = makeList("List", canvas, {0, 0, 200, 200}, {200, 800}, true);
    GameObject& view = GameObject::CreateTemplate("Bar");
    Scrollbar& original = view.AddComponent<Scrollbar>();
    GameObject& handle = GameObject::Create("Handle", &view);
    handle.AddComponent<Image>();
    original.SetHandle(handle.GetTransform().AsRect());
    original.SetDirection(SlideDirection::BottomToTop);
    Scrollbar& bar = Clone(original, &canvas.GetGameObject());
    DestroyNow(&view);
    bar.GetRectTransform().SetSizeDelta({20, 200});
    bar.GetRectTransform().SetAnchoredPosition({120, 0});
    bar.GetGameObject().Find("Handle")->GetRectTransform().SetSizeDelta({20, 0});
    list.view->SetVerticalScrollbar(&bar);
    stage.Frame();
    EXPECT_NEAR(bar.HandleSize(), 0.25f, 0.001);
    EXPECT_NEAR(bar.Value(), 1, 0.001);
    // The handle is a quarter of 200, which leaves it a way of 150, so 75 is half of it.
    stage.Drag("Handle", {0, -75}, 0.1);
    EXPECT_NEAR(list.view->NormalizedPosition().y, 0.5, 0.01);
    list.view->SetVerticalPosition(0);
    EXPECT_NEAR(bar.Value(), 0, 0.001) << "without another frame";
    // Content shorter than the view leaves nothing to scroll, and the bar hides itself.
    list.content->SetSizeDelta({200, 100});
    stage.Frame(2);
    EXPECT_FALSE(bar.GetGameObject().IsActive());
}

// The negative touchPadding lets Bed and Handle take touches 16 units further to the left than
// they are drawn, so that a bar 8 wide can be hit.
constexpr const char* LIST_WITH_BAR = R"(
Canvas
  ScrollView  List  size=200x200 content=Rows verticalScrollbar=Bar
    Image  Rows  left=0 right=0 top=0 height=2000
    Scrollbar  Bar  right=0 top=0 bottom=0 width=8 direction=BottomToTop handle=Handle
      Image  Bed     fill touchPadding=-16,0,0,0
      Image  Handle  fill touchPadding=-16,0,0,0
)";

TEST(Scrollbar, AThumbBesideItsHandleMovesTheList)
{
    Stage stage;
    GameObject& view = Views::Read(LIST_WITH_BAR, "List", AssetReferences([](auto, const auto&) { return nullptr; }));
    const ScrollView& list = *Clone(view).GetComponentInChildren<ScrollView>();
    DestroyNow(&view);
    stage.Frame();
    const float top = list.Content().AnchoredPosition().y;
    // On the bed, a drag moves the list by the finger's own way, as it would on the rows, instead
    // of moving the handle.
    stage.Drag("Bed", {0, 60}, 0.1);
    EXPECT_NEAR(list.Content().AnchoredPosition().y, top + 60, 20);
    const float place = list.Content().AnchoredPosition().y; // it still rolls
    // The bar is drawn from 92 to 100 right of the middle and takes touches from 76 on, so 82 hits
    // the padding alone.
    const Vec2 edge = Screen::Size() / 2 + Vec2 {82, 90};    // of what the handle takes
    ASSERT_EQ(EventSystem::ObjectAt(edge)->Name(), "Handle");
    // Touching the handle stops the roll: the place is the same a frame later.
    Input::Post({.kind = InputEvent::Kind::Down, .position = edge});
    stage.Frame();
    EXPECT_EQ(list.Content().AnchoredPosition().y, place);
    // Down 90 to the middle of the bar, about half of the handle's way.
    Input::Post({.kind = InputEvent::Kind::Move, .position = edge - Vec2 {0, 90}});
    stage.Frame();
    EXPECT_NEAR(list.NormalizedPosition().y, 0.5, 0.05);
}

}
}
