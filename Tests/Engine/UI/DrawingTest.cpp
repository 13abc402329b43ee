/*
 * Builds small scenes on a Stage, has them drawn and compares the colours at chosen points with
 * what is expected there. Each test makes its Stage first, then boxes or cameras, and many change
 * the scene between two looks. colorsAt does the looking: it captures a new picture at each call
 * and gives one letter for each point, in their order. Some tests also ask Canvas::AllGraphicsAt,
 * so that touches agree with the picture. What is made with new is destroyed by hand at the end.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/RenderTarget.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Stage.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/ClipRect.h"
#include "Engine/UI/Mask.h"
#include "Engine/UI/RawImage.h"
#include "Engine/UI/SortingLayers.h"
#include "Engine/UI/SpriteRenderer.h"
#include "Tests/Engine/UI/Scenery.h"
#include "Tests/Support/ProjectFolder.h"

namespace Engine {
namespace {

constexpr Color RED {1, 0, 0, 1}, GREEN {0, 1, 0, 1}, BLUE {0, 0, 1, 1};

// What is seen at some points, counted from the middle of the screen: r, g, b, W (white) or . (black).
std::string colorsAt(std::initializer_list<Vec2> inPoints)
{
    const Picture picture = Screen::Capture();
    std::string colors;
    for (const Vec2 point : inPoints) {
        const Vec2 pixel = Screen::Size() / 2 + point;
        const Color color = picture.At(int(pixel.x), int(pixel.y));
        // A channel counts as on above one half, so red, green and blue add 1, 2 and 4 to an index
        // from 0 to 7. Red at an alpha of 0.3 over black stays below that and gives a dot.
        const int bits = (color.r > 0.5f ? 1 : 0) + (color.g > 0.5f ? 2 : 0) + (color.b > 0.5f ? 4 : 0);
        colors += ".rgybmcW"[bits];
    }
    return colors;
}

TEST(Drawing, FollowsTheTreeGroupsAndClips)
{
    Stage stage;
    Canvas& canvas = MakeCanvas();
    // Red ends 100 from the middle. Its child Green reaches 150 on the right, so the point at 120
    // sees green alone. Blue comes last and covers red at -90.
    Image& red = MakeBox("Red", canvas, {0, 0, 200, 200}, RED);
    Image& green = MakeBox("Green", red, {50, 0, 200, 100}, GREEN);
    Image& blue = MakeBox("Blue", canvas, {0, -90, 400, 40}, BLUE);
    EXPECT_EQ(colorsAt({{0, 80}, {0, 0}, {120, 0}, {0, -90}, {180, -90}}), "rggbb");
    // As the first child blue is drawn before red, so red wins at (0, -90) and blue remains at
    // 180. The clip then cuts Green at 100, which empties the point at 120.
    blue.GetGameObject().SetSiblingIndex(0);
    red.GetGameObject().AddComponent<ClipRect>();
    EXPECT_EQ(colorsAt({{0, 80}, {0, 0}, {120, 0}, {0, -90}, {180, -90}}), "rg.rb");

    auto& group = red.GetGameObject().AddComponent<CanvasGroup>();
    group.SetAlpha(0.3f);
    EXPECT_EQ(colorsAt({{0, 80}, {0, 0}}), "..");
    auto& inner = green.GetGameObject().AddComponent<CanvasGroup>();
    // Without the 0.3 of the group above it, green is back at full strength while red stays too
    // faint.
    inner.SetIgnoringParents(true);
    EXPECT_EQ(colorsAt({{0, 80}, {0, 0}}), ".g");
}

TEST(Drawing, MasksCutByTheirShape)
{
    Stage stage;
    Image& shape = MakeBox("Shape", MakeCanvas(), {0, 0, 100, 100}, RED);
    shape.SetFillMethod(FillMethod::Radial360, FillFrom::Top);
    shape.SetFill(0.75f);
    Mask& mask = shape.GetGameObject().AddComponent<Mask>();
    // At (45, 0) this child is too narrow and the red of the mask itself is seen. At (0, 60) it
    // would reach, but the shape ends at 50 and cuts it. The upper left point lies in the quarter
    // that the fill leaves out.
    MakeBox("Inside", shape, {0, 0, 60, 200}, GREEN);
    EXPECT_EQ(colorsAt({{20, 20}, {20, -20}, {-20, -20}, {-20, 20}, {45, 0}, {0, 60}}), "ggg.r.");
    mask.SetShowingGraphic(false);
    EXPECT_EQ(colorsAt({{20, 20}, {45, 0}}), "g.");
}

TEST(Drawing, FillsBeginWhereTheyShould)
{
    Stage stage;
    Image& image = MakeBox("Image", MakeCanvas(), {0, 0, 200, 100}, GREEN);
    // At the four corners: lower left, upper left, upper right, lower right.
    const std::initializer_list<Vec2> corners {{-80, -30}, {-80, 30}, {80, 30}, {80, -30}};
    using enum FillMethod;
    using enum FillFrom;
    // A half circle turns about the middle of the named side: from the bottom, clockwise begins at
    // the left, so half of it fills both left corners. A quarter turns about the named corner:
    // from the upper right, the other way round begins along the top edge, and its half still
    // holds the lower left point, 180 across but only 80 down.
    for (const auto& [method, from, fill, isClockwise, expected] :
         std::initializer_list<std::tuple<FillMethod, FillFrom, float, bool, std::string>> {
             {Horizontal, Left, 0.5f, true, "gg.."},
             {Horizontal, Right, 0.5f, true, "..gg"},
             {Vertical, Top, 0.5f, true, ".gg."},
             {Radial360, Top, 0.25f, true, "..g."},
             {Radial360, Top, 0.25f, false, ".g.."},
             {Radial360, Left, 0.75f, true, ".ggg"},
             {Radial180, Bottom, 0.5f, true, "gg.."},
             {Radial180, Left, 0.5f, false, "g..g"},
             {Radial90, LowerLeft, 0.5f, true, "gg.."},
             {Radial90, UpperRight, 0.5f, false, "gg.."}}) {
        image.SetFillMethod(method, from, isClockwise);
        image.SetFill(fill);
        EXPECT_EQ(colorsAt(corners), expected) << int(method) << " from " << int(from);
    }
}

TEST(Drawing, SortsCanvasesAndSprites)
{
    Stage stage;
    SortingLayers::SetOrder({"Default", "Front"});
    Camera& camera = GameObject::Create("Camera").AddComponent<Camera>();
    camera.GetTransform().SetLocalPosition({0, 0, -100});
    Canvas& canvas = MakeCanvas();
    canvas.SetCamera(&camera);
    Image& back = MakeBox("Back", canvas, {0, 0, 100, 100}, RED);
    Canvas& raised = back.GetGameObject().AddComponent<Canvas>();
    MakeBox("Cover", canvas, {0, 0, 100, 100}, GREEN);
    EXPECT_EQ(colorsAt({{}}), "g");
    raised.SetSortingItself(true);
    raised.SetSortingOrder(1);
    EXPECT_EQ(colorsAt({{}}), "r");

    const Ref<Texture> white = new Texture(Picture {1, 1, {255, 255, 255, 255}});
    const Ref<Sprite> sprite = new Sprite(*white);
    // One pixel at 0.02 pixels to a unit is 50 units wide, so the sprite ends at 25 and leaves the
    // point at 30 red.
    sprite->SetPixelsPerUnit(0.02f);
    SpriteRenderer& flag = GameObject::Create("Flag").AddComponent<SpriteRenderer>();
    flag.SetSprite(sprite);
    EXPECT_EQ(colorsAt({{}}), "r");
    // The sorting layer counts before the order within it, so the sprite now covers even the
    // canvas of order 1, which hid it until here.
    flag.SetSortingLayer("Front");
    EXPECT_EQ(colorsAt({{}, {30, 0}}), "Wr");
    flag.GetGameObject().SetLayer(Layers::Find("Hidden"));
    camera.SetSeenLayers(~Layers::Mask({"Hidden"}));
    EXPECT_EQ(colorsAt({{}}), "r");
    DestroyNow(sprite);
    DestroyNow(white);
}

TEST(Drawing, CamerasPassTheirPicturesOn)
{
    Stage stage;
    const Ref<RenderTarget> target = new RenderTarget(100, 100);
    // Green moves into blue, so the background (0, 1, 0) comes out as (0, 0, 1).
    const Ref<Shader> shader = new Shader("Swap", "vec4 shade(vec2 uv, vec4 color) { return picture(uv).brga; }");
    const Ref<Material> material = new Material(*shader);
    Camera& inner = GameObject::Create("Inner").AddComponent<Camera>();
    inner.SetOrder(-1);
    inner.SetTarget(target);
    inner.SetBackground(GREEN);
    inner.AddEffect(*material);
    int drawn = 0;
    inner.BeforeDrawing().Subscribe(inner, [&drawn](Unit) { ++drawn; });
    GameObject& object = GameObject::Create("Screen", &MakeCanvas().GetGameObject());
    object.AddComponent<RawImage>().SetTexture(target);
    EXPECT_EQ(colorsAt({{}, {60, 0}}), "b.") << "green has become blue";
    inner.RemoveEffect(*material);
    EXPECT_EQ(colorsAt({{}}), "g");
    EXPECT_EQ(drawn, 2);
    DestroyNow(material);
    DestroyNow(shader);
    DestroyNow(target);
}

TEST(Drawing, ACameraDrawsAndIsTouchedInItsViewport)
{
    Stage stage;
    Camera& camera = GameObject::Create("Camera").AddComponent<Camera>();
    camera.SetViewport({0.5f, 0.5f, 0.5f, 0.5f});
    camera.SetBackground(BLUE);
    Canvas& canvas = MakeCanvas();
    canvas.SetCamera(&camera);
    Image& band = MakeBox("Band", canvas, {0, 0, 4000, 100}, RED);
    const Vec2 middle = Screen::Size() / 4;
    // The canvas shrinks with the viewport, so the band of 100 is about 50 pixels high and 40
    // above its middle lies the background. However wide it is, nothing is drawn outside the upper
    // right quarter of the screen.
    EXPECT_EQ(colorsAt({middle, middle + Vec2 {0, 40}, {-50, middle.y}, -middle}), "rb..");
    EXPECT_EQ(Canvas::AllGraphicsAt(middle * 3), std::vector<Graphic*> {&band});
}

// A screen of 21:9 reaches 747 units from its middle.
TEST(Drawing, TheGroundReachesTheEndsOfALongScreen)
{
    Stage stage;
    stage.TakePhone("21:9");
    Canvas& canvas = MakeCanvas();
    const Ref<Texture> texture = new Texture(Picture {2, 1, {255, 0, 0, 255, 0, 0, 255, 255}});
    const Ref<Sprite> sprite = new Sprite(*texture);
    // 1388 units reach only 694 from the middle, so the colours at 740 need the box to be widened
    // to the ends of the screen. Cut isn't widened: it ends at 650 and leaves 660 black.
    Image& ground = MakeBox("Ground", canvas, {0, 0, 1388, 300});
    ground.SetSprite(sprite);
    MakeBox("Shade", canvas, {0, -200, 1388, 100}, GREEN);
    MakeBox("Cut", canvas, {0, 200, 1300, 100}, GREEN);
    EXPECT_EQ(colorsAt({{-740, 0}, {740, 0}, {-740, -200}, {740, -200}, {-660, 200}, {660, 200}}), "rbgg..");
    EXPECT_EQ(Canvas::AllGraphicsAt(Screen::Size() / 2 + Vec2 {740, 0}), std::vector<Graphic*> {&ground});
    stage.TakePhone("16:9");
    canvas.FitAll();
    EXPECT_TRUE(Canvas::AllGraphicsAt(Screen::Size() / 2 + Vec2 {740, 0}).empty());
    DestroyNow(sprite);
    DestroyNow(texture);
}

// One of 4:3 is as high as the ground.
TEST(Drawing, TheGroundCanMoveOnAHighScreen)
{
    Stage stage;
    stage.TakePhone("4:3");
    Canvas& canvas = MakeCanvas();
    MakeBox("Ground", canvas, {0, 100, 1388, 852}, RED);
    // With a screen 852 high this is -421. Left at 100, the ground would end at 100 - 426 = -326,
    // so both ends are red only if it moves back to the middle.
    const float lowest = 5 - Screen::Size().y / 2;
    EXPECT_EQ(colorsAt({{0, lowest}, {0, -lowest}}), "rr");
}

TEST(Drawing, ClipsChangeColoursSpritesAndOwnMaterials)
{
    Stage stage;
    Resources::SetFile(ProjectFolder() / "build/content/Resources");
    const AssetReferences references([](std::string_view name, const auto&) { return Resources::Load<Object>(name); });
    const Ref<Material> shared = new Material(*Resources::Load<Shader>("Shaders/Camera/Gray"));
    const std::string parameter = shared->GetShader()->Parameters().back().name;
    const float before = shared->GetFloat(parameter);
    Image& die = MakeBox("Die", MakeCanvas(), {0, 0, 10, 10});
    die.SetMaterial(shared);
    auto& animation = die.GetGameObject().AddComponent<SimpleAnimation>();
    animation.AddClip(AnimationClip::Parse(
        "roll 1s color #f00 #00f linear, sprite Look/Pictures/Fox Look/Pictures/Arrow, " + parameter + " 4 8 linear",
        references));
    animation.Play("roll");
    stage.Pass(0.25);
    EXPECT_EQ(die.GetSprite(), references.Get<Sprite>("Look/Pictures/Fox"));
    stage.Pass(0.5);
    EXPECT_EQ(die.GetSprite(), references.Get<Sprite>("Look/Pictures/Arrow"));
    // After 0.75 of the second blue is at 0.75 and the parameter at 4 + 0.75 * 4 = 7. Sprites
    // don't blend: the second has replaced the first.
    EXPECT_NEAR(die.GetColor().b, 0.75, 0.02);
    EXPECT_NEAR(die.GetMaterial()->GetFloat(parameter), 7, 0.1);
    // The clip writes to a copy that belongs to the image, so other users of the shared material
    // see no change.
    EXPECT_EQ(shared->GetFloat(parameter), before);
    const Ref<Material> own = die.GetMaterial();
    DestroyNow(&die.GetGameObject());
    // A Ref reads as empty once its object is destroyed, so the copy has gone with its image.
    EXPECT_FALSE(own);
    DestroyNow(shared);
}

}
}
