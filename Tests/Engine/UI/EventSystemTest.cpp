/*
 * Posts input to a Stage and compares what listening components write down with what they should
 * hear, and in which order. Posted events wait until a frame is turned; the ears then add their
 * object's name and the event to one shared string through note. heard hands that string over and
 * empties it, so an expectation covers only what came since the last call. Other tests ask
 * EventSystem, HitArea or the Stage directly what lies at a point.
 */
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Stage.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/ClipRect.h"
#include "Engine/UI/Pointer/HitArea.h"
#include "Engine/UI/Pointer/HitFilter.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

Static<std::string> s_heard;

void note(const Component& inWho, std::string_view inWhat)
{
    *s_heard += Format("{}{} {}", s_heard->empty() ? "" : ", ", inWho.GetGameObject().Name(), inWhat);
}

std::string heard() { return std::exchange(*s_heard, {}); }

class ClickEar final : public Component, public IPointerClick, public IPointerEnter, public IPointerExit {
    COMPONENT(ClickEar, Component)
public:
    void OnPointerClick(PointerEvent& inEvent) override { note(*this, Format("click{}", inEvent.clickCount)); }
    void OnPointerEnter(PointerEvent&) override { note(*this, "enter"); }
    void OnPointerExit(PointerEvent&) override { note(*this, "exit"); }
};
VIEW(ClickEar)

class DragEar final : public Component, public IBeginDrag, public IDrag, public IEndDrag, public IDrop, public IScroll {
    COMPONENT(DragEar, Component)
public:
    void OnBeginDrag(PointerEvent&) override { note(*this, "begin"); }
    void OnDrag(PointerEvent&) override { note(*this, "drag"); }
    void OnEndDrag(PointerEvent&) override { note(*this, "end"); }
    // Told to the one underneath, which learns from the event what was dropped on it.
    void OnDrop(PointerEvent& inEvent) override { note(*this, Format("takes {}", inEvent.dragged->Name())); }
    void OnScroll(PointerEvent&) override { note(*this, "scroll"); }
};
VIEW(DragEar)

void post(InputEvent::Kind inKind, Vec2 inPosition, int inPointer = 0)
{
    Input::Post({.kind = inKind, .pointer = inPointer, .position = inPosition});
}
using Kind = InputEvent::Kind;

TEST(EventSystem, ClicksRiseToWhoListens)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    Image& panel = MakeBox("Panel", canvas, {0, 0, 300, 200});
    panel.GetGameObject().AddComponent<ClickEar>();
    MakeBox("Picture", panel, {0, 0, 100, 100});
    // Picture has no ear, so its events rise to the parent. The next tap counts as the second
    // click because Panel heard both, whichever box was named.
    stage.Tap("Picture");
    EXPECT_EQ(heard(), "Panel enter, Panel click1, Panel exit");
    stage.Tap("Panel");
    EXPECT_EQ(heard(), "Panel enter, Panel click2, Panel exit");

    // The last box in the canvas covers all of Panel, so Picture can't be met and Tap throws
    // before anything is heard.
    MakeBox("Wall", canvas, {0, 0, 400, 400});
    EXPECT_THROW(stage.Tap("Picture"), std::runtime_error);
    EXPECT_THROW(stage.Tap("Nobody"), std::runtime_error);
    EXPECT_EQ(heard(), "");
}

TEST(Stage, TapsBesideWhatCoversTheMiddleOnlyIfThatCanBeSeen)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    Image& button = MakeBox("Button", canvas, {0, 0, 200, 100});
    Image& cover = MakeBox("Cover", canvas, {0, 0, 50, 50});
    // The cover ends 25 from the middle and the button 100, so there is room to tap beside it.
    EXPECT_TRUE(stage.CanTap("Button"));
    // An unseen cover still catches touches, and nobody could tell that the middle doesn't answer.
    // So the answer is no, though the sides are as free as before.
    cover.SetAlpha(0);
    EXPECT_FALSE(stage.CanTap("Button"));
    ClickEar& ear = MakeBox("Slip", cover, {0, 0, 20, 20}).GetGameObject().AddComponent<ClickEar>();
    EXPECT_TRUE(stage.CanTap("Button")) << "the cover is the ground of another button";
    // Destroy takes effect with a frame, so one is turned before the scene is asked again.
    Destroy(&ear.GetGameObject());
    stage.Frame();
    cover.SetAlpha(1);
    cover.GetGameObject().AddComponent<CanvasGroup>().SetAlpha(0);
    EXPECT_FALSE(stage.CanTap("Button"));

    Destroy(&cover.GetGameObject());
    stage.Frame();
    EXPECT_TRUE(stage.CanTap("Button"));
    button.GetGameObject().AddComponent<CanvasGroup>().SetAlpha(0);
    EXPECT_FALSE(stage.CanTap("Button")) << "it can't be seen itself";
}

TEST(EventSystem, SlidingOffIsNoClick)
{
    Stage stage;
    Image& box = MakeBox("Box", MakeCanvas(), {0, 0, 100, 100});
    box.GetGameObject().AddComponent<ClickEar>();
    const Vec2 middle = Screen::Size() / 2;
    post(Kind::Down, middle);
    // The box ends 50 from its middle, so at 90 the finger is off it and is lifted outside.
    post(Kind::Move, middle + Vec2 {90, 0});
    post(Kind::Up, middle + Vec2 {90, 0});
    stage.Frame();
    EXPECT_EQ(heard(), "Box enter, Box exit");
    // The first finger leaves, comes back and is lifted on the box it pressed, so it clicks. The
    // second enters and leaves for itself, which is why two enters and two exits are heard, and
    // its cancel brings no click.
    post(Kind::Down, middle);
    post(Kind::Move, middle + Vec2 {90, 0});
    post(Kind::Down, middle, 1); // another finger
    post(Kind::Move, middle);
    post(Kind::Up, middle);
    post(Kind::Cancel, middle, 1);
    stage.Frame();
    EXPECT_EQ(heard(), "Box enter, Box exit, Box enter, Box enter, Box click1, Box exit, Box exit");
    Phone::Current().mayMultiTouch = false;
    post(Kind::Down, middle, 1);
    stage.Frame();
    EXPECT_EQ(heard(), "");
}

TEST(EventSystem, DragsBeginBeyondTheThreshold)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    Image& card = MakeBox("Card", canvas, {-200, 0, 100, 100});
    MakeBox("Slot", canvas, {200, 0, 100, 100}).GetGameObject().AddComponent<DragEar>();
    card.GetGameObject().AddComponent<DragEar>();
    Image& face = MakeBox("Face", card, {0, 0, 100, 100});
    face.GetGameObject().AddComponent<ClickEar>();
    // A way of 8 stays within the threshold, so the press is still a click for Face, which covers
    // the whole Card.
    stage.Drag("Card", {8, 0});
    EXPECT_EQ(heard(), "Face enter, Face click1, Face exit");
    // Face has no handler for drags, so this one rises to its parent Card, and the click is lost.
    // Slot hears of the drop before Card hears the end.
    stage.Drag("Card", {400, 0}, 0.03);
    EXPECT_EQ(heard(), "Face enter, Face exit, Card begin, Card drag, Slot takes Card, Card end");
    // The ears only write down, so Card hasn't moved and is still 200 left of the middle.
    Input::Post({.kind = Kind::Wheel, .position = Screen::Size() / 2 - Vec2 {200, 0}, .wheel = {0, 1}});
    stage.Frame();
    EXPECT_EQ(heard(), "Card scroll");
}

TEST(EventSystem, ADoubleTapIsForWhatItsFirstHalfMet)
{
    struct Case {
        const char* what;
        // Their order counts: comparisons below make a Neighbour for the values up to MakesRoom
        // and a Yes for those from IsCovered on.
        enum { Stays, MakesRoom, Goes, IsCovered, Opens } first;
        float way;    // from the first tap to the second
        double pause; // between them
        double frame; // in which the second came
        const char* clicked;
    };
    constexpr double QUICK = 1.0 / 60;
    // A second tap that comes soon and close may click only what could be met there before the
    // first. After 0.1 seconds and up to 15 aside, Back and Yes therefore get nothing, while after
    // 0.35 seconds, or 25 aside, Back is clicked. A frame of 0.5 seconds doesn't count as a pause,
    // since nothing new was seen during it.
    for (const Case& one : {
             Case {"the same again", Case::Stays, 0, 0.1, QUICK, "First"},
             {"its neighbour", Case::Stays, 15, 0.1, QUICK, "Neighbour"},
             {"its row's neighbour, when it has made room there", Case::MakesRoom, 15, 0.1, QUICK, "Neighbour"},
             {"what was behind it", Case::Goes, 0, 0.1, QUICK, ""},
             {"what was behind it, a little aside", Case::Goes, 15, 0.1, QUICK, ""},
             {"what came over it", Case::IsCovered, 5, 0.1, QUICK, ""},
             {"what came over it, a little aside", Case::IsCovered, 15, 0.1, QUICK, ""},
             {"what it has opened in its own place, a little aside", Case::Opens, 15, 0.1, QUICK, ""},
             {"what took long to make", Case::Goes, 0, 0.1, 0.5, ""},
             {"what could be seen meanwhile", Case::Goes, 0, 0.35, QUICK, "Back"},
             {"another place", Case::Goes, 25, 0.1, QUICK, "Back"},
         }) {
        SCOPED_TRACE(one.what);
        Stage stage;
        Canvas& canvas = MakeCanvas();
        const auto make = [&canvas](std::string name, Rect place) -> GameObject& {
            GameObject& box = MakeBox(std::move(name), canvas, place).GetGameObject();
            box.AddComponent<ClickEar>();
            return box;
        };
        GameObject& back = make("Back", {0, 0, 200, 100});
        // First spans -10 to 10, Neighbour 10 to 20 and Yes 3 to 43, so a second tap at 5 or 15
        // would land on Yes where there is one.
        GameObject& first = make("First", {0, 0, 20, 20});
        first.SetParent(&back);
        if (one.first <= Case::MakesRoom)
            make("Neighbour", {15, 0, 10, 20});
        stage.Tap("First");
        first.SetActive(one.first != Case::MakesRoom && one.first != Case::Opens);
        if (one.first == Case::Goes)
            DestroyNow(&first);
        if (one.first == Case::IsCovered)
            MakeBox("Popup", canvas, {0, 0, 200, 100});
        // When First has opened it, Yes takes its place within Back; otherwise it lies on the
        // canvas, above Popup.
        if (one.first >= Case::IsCovered)
            make("Yes", {23, 0, 40, 20}).SetParent(one.first == Case::Opens ? &back : back.Parent());
        stage.Pass(one.pause);
        // Throws away what the first tap gave, so that only the second is judged.
        heard();
        const Vec2 place = Screen::Size() / 2 + Vec2 {one.way, 0};
        post(Kind::Down, place);
        // The press is handled in a frame as long as the case says, the lift in the one after it.
        FrameLoop::TurnByHand(one.frame);
        post(Kind::Up, place);
        stage.Frame();
        const std::string told = heard();
        EXPECT_EQ(told.contains("click"), *one.clicked != 0) << told;
        EXPECT_TRUE(told.contains(one.clicked)) << told;
    }
}

// Counts fingers as they come and go, and writes down how far two are apart.
class FingerEar final : public Component, public IPointerDown, public IPointerUp, public IPotentialDrag, public IDrag {
    COMPONENT(FingerEar, Component)
public:
    void OnPointerDown(PointerEvent& inEvent) override { look(inEvent); }
    void OnPointerUp(PointerEvent& inEvent) override { look(inEvent); }
    // Lets a drag begin with the first movement, so that small steps are heard too.
    void OnPotentialDrag(PointerEvent& inEvent) override { inEvent.isWaitingForThreshold = false; }
    void OnDrag(PointerEvent& inEvent) override { look(inEvent); }

private:
    // Writes + for a finger that has just come, - for one that has ended or was cancelled, and
    // otherwise the distance if there are two; a single finger on the move writes nothing. It
    // counts on the touch being listed while its events are sent, the last one included.
    void look(const PointerEvent& inEvent)
    {
        using Phase = EventSystem::Touch::Phase;
        const std::vector<EventSystem::Touch>& touches = EventSystem::Touches();
        const auto touch = std::ranges::find(touches, inEvent.pointer, &EventSystem::Touch::pointer);
        if (touch->phase == Phase::Began || touch->phase >= Phase::Ended)
            note(*this, Format("{}{}", touch->phase == Phase::Began ? "+" : "-", inEvent.pointer));
        else if (touches.size() == 2)
            note(*this, Format("{:.0f}", (touches[0].position - touches[1].position).Length()));
    }
};
VIEW(FingerEar)

TEST(EventSystem, AFingerBeginsOnceThoughItIsDraggedAtOnce)
{
    Stage stage;
    MakeBox("Map", MakeCanvas(), {0, 0, 400, 400}).GetGameObject().AddComponent<FingerEar>();
    const Vec2 middle = Screen::Size() / 2;
    post(Kind::Down, middle);
    post(Kind::Move, middle + Vec2 {50, 0});
    stage.Frame();
    // A drag that still saw the phase Began would write +0 again, so it must appear once although
    // the finger moved in the same frame.
    EXPECT_EQ(heard(), "Map +0");
    EXPECT_EQ(EventSystem::Touches()[0].phase, EventSystem::Touch::Phase::Began) << "for those who look once a frame";
    post(Kind::Up, middle);
    stage.Frame();
    EXPECT_EQ(heard(), "Map -0");
}

TEST(EventSystem, TwoFingersCanPinch)
{
    Stage stage;
    MakeBox("Map", MakeCanvas(), {0, 0, 400, 400}).GetGameObject().AddComponent<FingerEar>();
    stage.Pinch("Map", 2, 90, 0.03);
    // Each finger's step is heard for itself. 112 fits a start 100 apart: one finger is already
    // 100 from the middle after a quarter turn, the other still 50 off, and the root of 100 * 100
    // + 50 * 50 is 111.8.
    EXPECT_EQ(heard(), "Map +0, Map +1, Map 112, Map 200, Map -0, Map -1");

    // At a desktop the second one mirrors the mouse.
    const Vec2 middle = Screen::Size() / 2;
    // The flag counts at the press: the move below goes without it and is mirrored all the same.
    // The mouse goes from 50 to 100 off the middle, so the distance is 100 + 50 = 150 after its
    // own step and 200 after the mirrored one.
    Input::PostMouse(Kind::Down, middle + Vec2 {30, 40}, true);
    Input::PostMouse(Kind::Move, middle + Vec2 {60, 80}, false);
    Input::PostMouse(Kind::Up, middle + Vec2 {60, 80}, false);
    Input::PostMouse(Kind::Down, middle, false);
    stage.Frame();
    EXPECT_EQ(heard(), "Map +0, Map +1, Map 150, Map 200, Map -1, Map -0, Map +0");
    EXPECT_EQ(EventSystem::Touches()[1].phase, EventSystem::Touch::Phase::Cancelled) << "it clicks nothing";
}

TEST(EventSystem, AHeldKeyIsPressedOnce)
{
    Stage stage;
    // Tells the state after one frame: a repeated KeyDown keeps the key held but is no new press.
    const auto tell = [&stage](Kind kind, bool isRepeated) {
        Input::Post({.kind = kind, .key = Key::Up, .isRepeated = isRepeated});
        stage.Frame();
        return Format("{}{}", EventSystem::WasPressed(Key::Up) ? "pressed " : "", EventSystem::IsHeld(Key::Up));
    };
    EXPECT_EQ(tell(Kind::KeyDown, false), "pressed true");
    EXPECT_EQ(tell(Kind::KeyDown, true), "true");
    EXPECT_EQ(tell(Kind::KeyUp, false), "false");
}

TEST(EventSystem, TouchesMeetWhatIsSeenThere)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    Image& window = MakeBox("Window", canvas, {0, 0, 200, 200});
    window.GetGameObject().AddComponent<ClipRect>();
    // Spans 0 to 200 while the clip of the window ends at 100, so 50 meets it and 150 meets
    // nothing.
    Image& inner = MakeBox("Inner", window, {100, 0, 200, 100});
    const Vec2 middle = Screen::Size() / 2;
    const auto at = [middle](float x, float y) {
        const GameObject* const found = EventSystem::ObjectAt(middle + Vec2 {x, y});
        return found ? found->Name() : "";
    };
    EXPECT_EQ(at(50, 0), "Inner");
    EXPECT_EQ(at(150, 0), "") << "cut off there";

    auto& group = inner.GetGameObject().AddComponent<CanvasGroup>();
    group.SetBlockingTouches(false);
    EXPECT_EQ(at(50, 0), "Window");
    group.SetBlockingTouches(true);
    // Takes 50 off the left side, so Inner is met only from 50 on and 40 falls through to Window.
    inner.SetTouchPadding({50, 0, 0, 0});
    EXPECT_EQ(at(40, 0), "Window");

    Canvas& above = MakeCanvas("Above");
    // The order decides between canvases, though this one was made later: at -1 its Cover lies
    // under Inner, at 1 above it.
    above.SetSortingOrder(-1);
    MakeBox("Cover", above, {0, 0, 400, 400});
    EXPECT_EQ(at(80, 0), "Inner");
    above.SetSortingOrder(1);
    EXPECT_EQ(at(80, 0), "Cover");
    above.SetCatchingTouches(false);
    EXPECT_EQ(at(80, 0), "Inner");
}

TEST(EventSystem, TouchesTurnWithThePicture)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    Image& layer = MakeBox("Layer", canvas, {0, 0, 640, 1136});
    layer.GetRectTransform().SetLocalAngles({0, 0, 90});
    Image& button = MakeBox("Button", layer, {0, 400, 100, 50});
    EXPECT_EQ(EventSystem::ObjectAt(Screen::Size() / 2 - Vec2 {400, 0}), &button.GetGameObject());
    // The quarter turn takes the button from (0, 400) to (-400, 0) and its right side upwards, so
    // 30 up on the screen is 30 to the right within it.
    const Vec2 point = Canvas::PointIn(button.GetRectTransform(), Screen::Size() / 2 + Vec2 {-400, 30});
    EXPECT_NEAR(point.x, 30, 0.01);
    EXPECT_NEAR(point.y, 0, 0.01);

    // Turned upright, the canvas keeps its reference size on the screen.
    Screen::Rotate(true);
    stage.Frame();
    EXPECT_NEAR(canvas.Size().x, 1136, 0.01);
    // The 640 pixels of width now hold 1136 units, so the 1136 pixels of height hold 1136 * 1136 /
    // 640, about 2016.
    EXPECT_NEAR(canvas.Size().y, 1136 * 1136 / 640.f, 0.1);
    const Vec2 pixel = canvas.ToScreen(button.GetTransform().Position());
    EXPECT_EQ(EventSystem::ObjectAt(pixel), &button.GetGameObject());
}

TEST(EventSystem, CamerasShowWhereThingsAre)
{
    Stage stage;
    Camera& camera = GameObject::Create("Camera").AddComponent<Camera>();
    // The camera stands aside by (30, 20), but the canvas follows it, so the button still appears
    // at (300, 100) from the middle.
    camera.GetTransform().SetLocalPosition({30, 20, -100});
    camera.SetPerspective(true);
    Canvas& canvas = MakeCanvas();
    canvas.SetCamera(&camera);
    Image& button = MakeBox("Button", canvas, {300, 100, 100, 50});
    const Vec2 pixel = Screen::Size() / 2 + Vec2 {300, 100};
    EXPECT_NEAR(canvas.ToScreen(button.GetTransform().Position()).x, pixel.x, 0.1);
    EXPECT_EQ(EventSystem::ObjectAt(pixel), &button.GetGameObject());
    // The canvas stands 100 before the camera, so the pixel at that depth leads to the button, and
    // from there back to the same pixel.
    const Vec3 world = camera.ScreenToWorld(pixel, 100);
    EXPECT_NEAR((world - button.GetTransform().Position()).Length(), 0, 0.1);
    EXPECT_NEAR((camera.WorldToScreen(world).XY() - pixel).Length(), 0, 0.1);
}

TEST(HitArea, FindsTheUppermostOnItsLayers)
{
    Stage stage;
    GameObject& dial = GameObject::Create("Dial");
    dial.SetLayer(Layers::Find("FrontUi"));
    dial.AddComponent<HitArea>();
    EXPECT_FALSE(HitArea::At({}, Layers::ALL)) << "without a shape";
    // Spans 0 to 100, so 90 hits and 110 misses; a mask without its layer misses even at 90.
    Image& box = MakeBox("Box", MakeCanvas(), {50, 0, 100, 100});
    box.GetGameObject().SetLayer(Layers::Find("UI"));
    HitArea& area = box.GetGameObject().AddComponent<HitArea>();
    EXPECT_EQ(HitArea::At({90, 0}, Layers::Mask({"UI"})), &area);
    EXPECT_FALSE(HitArea::At({90, 0}, Layers::Mask({"FrontUi"})));
    EXPECT_FALSE(HitArea::At({110, 0}, Layers::ALL));
}

TEST(EventSystem, FindsAllUnderAPointThatTheirMasksLetBeHit)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    GameObject* const room = &MakeBox("Room", canvas, {0, 0, 400, 400}).GetGameObject();
    GameObject* const figure = &MakeBox("Figure", canvas, {0, 0, 200, 200}).GetGameObject();
    // The mask gets the point as a part of the box. 60 left of the middle is (100 - 60) / 200 =
    // 0.2 and hits, with the upper box listed first; the middle is 0.5, so only Room is found.
    figure->AddComponent<HitFilter>().SetMask([](Vec2 part) { return part.x < 0.25f; });
    EXPECT_EQ(EventSystem::ObjectsAt(Screen::Size() / 2 - Vec2 {60, 0}), (std::vector {figure, room}));
    EXPECT_EQ(EventSystem::ObjectsAt(Screen::Size() / 2), std::vector {room});
}

}
}
