/*
 * Tests a pager of four panels, each as wide as its window, moved by calls, drags, the mouse wheel
 * and flicks. A jump lands at once, while the other ways take time, so the tests let the stage run
 * until the pager rests. Selected and Selecting report the goal when the movement sets out,
 * whereas CentredPanel tells what is in the middle at that moment.
 */
#include "Engine/UI/Controls/ScrollSnap.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Engine/UI/Pointer/PointerStreams.h"
#include "Engine/Views/Views.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

constexpr const char* PAGER = R"(
Canvas
  ScrollSnap  Pager  size=400x200
    + ScrollView  content=Pages isHorizontal isVertical=no
    + Image
    Row  Pages  left=0 width=400 height=200 pivot=0,0.5
      + ContentSizeFitter  width=Preferred
)";

ScrollSnap& makePager()
{
    GameObject& view = Views::Read(PAGER, "Pager", AssetReferences([](auto, const auto&) { return nullptr; }));
    // The view is a template: its copy is what the tests use, so the template can go before the
    // panels are added.
    ScrollSnap& pager = *Clone(view).GetComponentInChildren<ScrollSnap>();
    DestroyNow(&view);
    for (int i = 0; i < 4; ++i)
        pager.AddPanel([](GameObject& parent) { MakeBox("Page", parent.GetTransform(), {0, 0, 400, 200}); });
    return pager;
}

TEST(ScrollSnap, GainsAndLosesPanelsJumpsAndLocks)
{
    Stage stage;
    ScrollSnap& pager = makePager();
    std::vector<std::pair<int, int>> selections; // with the panel in the middle at that moment
    pager.Selected().Subscribe(pager, [&](const int& panel) { selections.emplace_back(panel, pager.CentredPanel()); });

    pager.JumpToPanel(2);
    EXPECT_EQ(pager.CentredPanel(), 2);
    EXPECT_FALSE(pager.IsScrolling());
    pager.GoToNextPanel();
    // The event names the goal, 3, while panel 2 is still in the middle.
    EXPECT_EQ(selections.back(), std::pair(3, 2));
    ASSERT_TRUE(stage.Until([&] { return !pager.IsScrolling(); }, 2));

    // Removing the first panel moves every later one down by one, so page 3 is now number 2.
    pager.RemovePanel(0);
    ASSERT_TRUE(stage.Until([&] { return !pager.IsScrolling(); }, 2));
    EXPECT_EQ(pager.CentredPanel(), 2) << "the same page as before";
    // Locked comes first: that drag must leave the pager at 2, which is where the second, unlocked
    // one sets out from.
    for (const bool isLocked : {true, false}) {
        pager.SetLocked(isLocked);
        stage.Drag("Pager", {300, 0});
        stage.Pass(1);
        EXPECT_EQ(pager.CentredPanel(), isLocked ? 2 : 1);
    }
}

TEST(ScrollSnap, AWheelTurnsToTheNextPanel)
{
    Stage stage;
    ScrollSnap& pager = makePager();
    pager.JumpToPanel(1);
    // Sends three wheel events in consecutive frames and expects them to turn one panel, not
    // three. The second that follows lets the pager come to rest, so the next call counts as a new
    // movement.
    const auto turn = [&](Vec2 wheel) {
        for (int step = 0; step < 3; ++step) { // as one movement of a hand sends them
            Input::Post({.kind = InputEvent::Kind::Wheel, .position = Screen::Size() / 2, .wheel = wheel});
            stage.Frame();
        }
        stage.Pass(1);
        EXPECT_FALSE(pager.IsScrolling());
        return pager.CentredPanel();
    };
    EXPECT_EQ(turn({0, -1}), 2);
    EXPECT_EQ(turn({0, 1}), 1);
    // A slight sideways turn is enough, and at the first panel turning back further changes
    // nothing.
    EXPECT_EQ(turn({-0.1f, 0}), 0);
    EXPECT_EQ(turn({0, 1}), 0);
    pager.SetLocked(true);
    EXPECT_EQ(turn({0, -1}), 0);
}

TEST(ScrollSnap, ATouchPressesNoPanelThatPassesBy)
{
    Stage stage;
    ScrollSnap& pager = makePager();
    int clicks = 0;
    PointerStreams::Of(pager.GetGameObject()).Clicked().Subscribe(pager, [&](const PointerEvent&) { ++clicks; });
    stage.Frame();
    pager.GoToNextPanel();
    stage.Pass(0.1);
    // The pager is still on its way here, so the tap must not count as a click, nor keep it from
    // arriving at panel 1.
    stage.Tap("Pager");
    EXPECT_EQ(clicks, 0);
    stage.Pass(0.3);
    stage.Tap("Pager");
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(pager.CentredPanel(), 1);
}

TEST(ScrollSnap, AFingerThatRestsBeyondTheEndTurnsNothing_AndAFlickTellsAtOnce)
{
    Stage stage;
    ScrollSnap& pager = makePager();
    pager.JumpToPanel(3);
    std::vector<int> selecting;
    pager.Selecting().Subscribe(pager, [&](int panel) { selecting.push_back(panel); });

    using Kind = InputEvent::Kind;
    stage.Press("Pager");
    // The finger pulls past the last panel and rests a second after each step, so it has no speed
    // left when it lifts. Nothing is selected, as the pager only returns to where it was.
    for (const auto& [kind, way] : {std::pair(Kind::Move, 15.f), {Kind::Move, 300}, {Kind::Up, 300}}) {
        Input::Post({.kind = kind, .position = Screen::Size() / 2 - Vec2 {way, 0}});
        stage.Pass(1);
    }
    EXPECT_EQ(pager.CentredPanel(), 3);
    EXPECT_EQ(selecting, std::vector<int>());

    // A hundred is only a quarter of a panel, so it is the speed that turns it. Selecting has told
    // of panel 2 although 3 is still in the middle.
    stage.Drag("Pager", {100, 0}, 0.1);
    stage.Frame();
    EXPECT_EQ(pager.CentredPanel(), 3) << "it has just set out";
    EXPECT_EQ(selecting, std::vector {2});
}

}
}
