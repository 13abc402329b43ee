/*
 * Draws through a Painter, captures the screen and compares single pixels or whole pictures with
 * what the drawing should give. One drawer, registered at program start, runs whatever function
 * s_draw holds; draw() stores a test's function there and takes a capture, which runs it. The
 * function stays set until the fixture is destroyed, so a later capture draws the same things
 * again. Some tests compare captures that follow each other, to check that drawing only what has
 * changed looks the same as drawing everything.
 */
#include "Engine/Graphics/Painter.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Material.h"
#include "Engine/Graphics/RenderTarget.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Engine/Text/TextLayout.h"

#include <random>

namespace Engine {
namespace {

// What the test under way draws.
std::function<void(Painter&)> s_draw;
[[maybe_unused]] const bool s_isDrawer = Screen::AddDrawer([](Painter& painter) {
    // Captures also happen in a test without the fixture, when no function is set; calling an
    // empty std::function would throw.
    if (s_draw)
        s_draw(painter);
});

class PainterTest : public testing::Test {
protected:
    // The stored lambdas refer to local variables of the test body, which are gone by now, so no
    // later capture may call them.
    ~PainterTest() override { s_draw = nullptr; }

    Picture draw(std::function<void(Painter&)> inDraw)
    {
        s_draw = std::move(inDraw);
        return Screen::Capture();
    }

    // Gives red, green and blue as text and leaves out alpha. Each pixel takes four bytes, row
    // after row: (10, 75) in a picture 1136 wide starts at byte (75 * 1136 + 10) * 4 = 340840. The
    // place must lie within the picture.
    static std::string at(const Picture& inPicture, int inX, int inY)
    {
        const uint8_t* pixel = &inPicture.pixels[(size_t(inY) * inPicture.width + inX) * 4];
        return Format("{} {} {}", pixel[0], pixel[1], pixel[2]);
    }

    Stage m_stage;
};

const Color RED {1, 0, 0, 1}, GREEN {0, 1, 0, 1};

TEST_F(PainterTest, DrawsInOrderAndBlends)
{
    const Picture picture = draw([](Painter& painter) {
        painter.DrawRect({0, 0, 100, 100}, RED);
        painter.DrawRect({50, 0, 100, 100}, {0, 1, 0, 0.5f});
        painter.SetBlend(Blend::Additive);
        painter.DrawRect({0, 50, 50, 50}, {0, 0, 1, 0.4f});
        painter.SetBlend(Blend::Multiply);
        painter.DrawRect({0, 100, 10, 10}, RED);
        EXPECT_EQ(painter.GetCounts().quads, 4);
    });
    EXPECT_EQ(picture.width, 1136);
    EXPECT_EQ(at(picture, 10, 10), "255 0 0");
    // Half of the red stays and half of the green comes, 127.5 each, which end up as 127 and 128.
    EXPECT_EQ(at(picture, 75, 10), "127 128 0");
    EXPECT_EQ(at(picture, 10, 75), "255 0 102");
    // Multiplying red with the black of the untouched screen leaves black, where a normal blend
    // would show red.
    EXPECT_EQ(at(picture, 5, 105), "0 0 0");
    EXPECT_EQ(at(picture, 300, 10), "0 0 0");
}

TEST_F(PainterTest, ClipsAndMasksCutWhatFollows)
{
    const Picture picture = draw([](Painter& painter) {
        // A diamond around (100, 100), and a smaller clip within it.
        painter.SetTransform(Matrix::Placed({100, 100}, Quaternion::Euler({0, 0, 45}), Vec3::ONE));
        // The clip keeps the transform it was pushed with, so the reset on the next line leaves it
        // a diamond. Half its diagonal is 50 * sqrt(2), about 70.7: (100, 165) is 65 from the
        // centre and inside, while (60, 60), with 40 + 40 = 80, is outside.
        painter.PushClip({-50, -50, 100, 100});
        painter.SetTransform({});
        painter.DrawRect({0, 0, 200, 200}, RED);
        painter.PushClip({90, 90, 10, 10});
        painter.DrawRect({0, 0, 200, 200}, GREEN);
        painter.PopClip();
        painter.PopClip();

        painter.BeginMask(false);
        painter.DrawRect({300, 0, 50, 50}, Color::WHITE);
        painter.EndMask();
        painter.DrawRect({300, 0, 100, 100}, RED);
        // With true the shape is seen as well as cutting: (335, 10) stays white, as the green ends
        // at x = 330. Masks nest, so (360, 10) is black although this shape covers it: the first
        // mask ends at x = 350.
        painter.BeginMask(true);
        painter.DrawRect({320, 0, 50, 20}, Color::WHITE);
        painter.EndMask();
        painter.DrawRect({300, 0, 30, 100}, GREEN);
        painter.PopMask();
        painter.PopMask();
        painter.DrawRect({400, 0, 10, 10}, GREEN);
    });
    EXPECT_EQ(at(picture, 100, 165), "255 0 0");
    EXPECT_EQ(at(picture, 60, 60), "0 0 0");
    EXPECT_EQ(at(picture, 95, 95), "0 255 0");
    EXPECT_EQ(at(picture, 105, 105), "255 0 0");

    EXPECT_EQ(at(picture, 310, 40), "255 0 0");
    EXPECT_EQ(at(picture, 360, 10), "0 0 0");
    EXPECT_EQ(at(picture, 325, 10), "0 255 0");
    EXPECT_EQ(at(picture, 335, 10), "255 255 255");
    EXPECT_EQ(at(picture, 310, 10), "255 0 0");
    EXPECT_EQ(at(picture, 405, 5), "0 255 0");
}

TEST_F(PainterTest, OnlyWhatIsSolidAndFillsTheScreenHidesAllBelow)
{
    constexpr Rect WHOLE {0, 0, 1136, 640};
    // Puts red into the corner, lets the given function draw over it and tells what the corner
    // shows. A painter that skips what is hidden must still draw the red in every case here but
    // the first.
    const auto cornerUnder = [this](const std::function<void(Painter&)>& cover) {
        const Picture picture = draw([&](Painter& painter) {
            painter.DrawRect({0, 0, 100, 100}, RED);
            cover(painter);
        });
        return at(picture, 0, 0);
    };
    EXPECT_EQ(cornerUnder([&](Painter& painter) { painter.DrawRect(WHOLE, GREEN); }), "0 255 0");
    EXPECT_EQ(cornerUnder([&](Painter& painter) { painter.DrawRect(WHOLE, GREEN.WithAlpha(0.5f)); }), "127 128 0");
    EXPECT_EQ(cornerUnder([](Painter& painter) { painter.DrawRect({1, 0, 1136, 640}, GREEN); }), "255 0 0");
    const auto multiplied = [&](Painter& painter) {
        painter.SetBlend(Blend::Multiply);
        painter.DrawRect(WHOLE, Color::WHITE);
    };
    EXPECT_EQ(cornerUnder(multiplied), "255 0 0");
    // The mask lets the green through only from x = 200 to 300, so a quad of the screen's size
    // does not cover the corner.
    const auto masked = [&](Painter& painter) {
        painter.BeginMask(false);
        painter.DrawRect({200, 0, 100, 100}, Color::WHITE);
        painter.EndMask();
        painter.DrawRect(WHOLE, GREEN);
        painter.PopMask();
    };
    EXPECT_EQ(cornerUnder(masked), "255 0 0");
}

TEST_F(PainterTest, APictureIsSharpOnWholePixelsAndSmoothBetweenThem)
{
    Picture stripes = Picture::Empty(400, 1);
    for (int x = 0; x < stripes.width; ++x)
        stripes.Set(x, 0, x % 2 ? GREEN : RED);
    const Ref<Texture> texture = new Texture(stripes);
    const Picture picture = draw([&](Painter& painter) {
        painter.DrawRect({10, 0, 400, 1}, Color::WHITE, texture.Get());
        // Pixel 11 has its centre at 11.5, which is 1.25 into the picture. The stripes 0 and 1
        // have theirs at 0.5 and 1.5, so a quarter of red mixes with three quarters of green.
        painter.DrawRect({10.25f, 5, 400, 1}, Color::WHITE, texture.Get());
    });
    DestroyNow(texture);
    EXPECT_EQ(at(picture, 10, 0), "255 0 0");
    EXPECT_EQ(at(picture, 11, 0), "0 255 0");
    EXPECT_NEAR(picture.At(11, 5).r, 0.25f, 0.01f);
}

TEST_F(PainterTest, TexturesKeepTheirPlaceAndTakeUpdates)
{
    Picture pixels = Picture::Empty(4, 4);
    pixels.Set(0, 0, RED);
    const Ref<Texture> texture = new Texture(pixels, true);
    const Ref<Sprite> sprite = new Sprite(*texture);
    const auto drawSprite = [&](Painter& painter) { painter.DrawSprite(*sprite, {0, 0, 4, 4}); };

    EXPECT_EQ(at(draw(drawSprite), 0, 0), "255 0 0");
    texture->Update(3, 3, 1, 1, std::array<uint8_t, 4> {0, 255, 0, 255});
    EXPECT_EQ(at(draw(drawSprite), 3, 3), "0 255 0");
    EXPECT_EQ(at(draw(drawSprite), 1, 1), "0 0 0");
    EXPECT_EQ(texture->Pixels().At(3, 3), GREEN);
    EXPECT_EQ(texture->Read().pixels, texture->Pixels().pixels);
    // Eight bytes are right for 2 by 1 pixels, but 3 + 2 goes past the width of 4.
    EXPECT_THROW(texture->Update(3, 3, 2, 1, std::array<uint8_t, 8> {}), std::out_of_range);

    DestroyNow(texture);
    EXPECT_EQ(at(draw(drawSprite), 0, 0), "0 0 0") << "a sprite without its texture shows nothing";
    DestroyNow(sprite);
}

TEST_F(PainterTest, MaterialsColourPicturesAndWholeScreens)
{
    // Material::Create finds a shader by its name, so this one must exist first. The material
    // "whole" never sets _Amount and relies on the default of 1.0.
    const Ref<Shader> shader = new Shader("Tint", R"(
uniform float _Amount = 1.0;
uniform vec4 _Tint;
vec4 shade(vec2 uv, vec4 color) { return mix(picture(uv) * color, _Tint, _Amount); }
)");
    const Ref<Material> whole = Material::Create("Tint");
    // Copied before _Tint is set, so the green never reaches this one. With _Amount at 0.5 it
    // halves the colours it is laid over.
    const Ref<Material> half = whole->Copy();
    half->Set("_Amount", 0.5f);
    whole->Set("_Tint", GREEN);
    whole->Set("_Missing", 3);
    EXPECT_FALSE(whole->Has("_Missing"));
    EXPECT_EQ(half->GetFloat("_Amount"), 0.5f);
    EXPECT_THROW(Material::Create("Unknown"), std::invalid_argument);

    const Picture picture = draw([&](Painter& painter) {
        painter.DrawRect({0, 0, 100, 100}, RED);
        painter.SetMaterial(whole.Get());
        painter.DrawRect({0, 0, 50, 50}, RED);
        // Works on everything drawn so far: the red at (75, 10) and the green at (10, 10) drop
        // from 255 to 128. The quad drawn afterwards at (90, 90) keeps its full red.
        painter.Filter(*half);
        painter.SetMaterial(nullptr);
        painter.DrawRect({80, 80, 20, 20}, RED);
    });
    EXPECT_EQ(at(picture, 75, 10), "128 0 0");
    EXPECT_EQ(at(picture, 10, 10), "0 128 0");
    EXPECT_EQ(at(picture, 90, 90), "255 0 0");

    // A shader that does not compile leaves its quad looking as if it had no material, and one
    // report can be taken after the next frame.
    const Ref<Shader> broken = new Shader("Broken", "vec4 shade(vec2 uv, vec4 color) { return oops; }");
    const Ref<Material> bad = new Material(*broken);
    EXPECT_EQ(at(draw([&](Painter& painter) {
                     painter.SetMaterial(bad.Get());
                     painter.DrawRect({0, 0, 50, 50}, RED);
                 }),
                 10, 10),
              "255 0 0");
    m_stage.Frame();
    EXPECT_EQ(m_stage.TakeReports().size(), 1u);
    for (Object* object :
         std::initializer_list<Object*> {shader.Get(), whole.Get(), half.Get(), broken.Get(), bad.Get()})
        DestroyNow(object);
}

TEST_F(PainterTest, TargetsAreTexturesToo)
{
    const Ref<RenderTarget> target = new RenderTarget(100, 100);
    const Picture picture = draw([&](Painter& painter) {
        // This clip belongs to the screen. The red band at x = 65 in the target lies beyond it and
        // must be drawn there all the same.
        painter.PushClip({0, 0, 50, 200});
        // Ten units span 100 pixels, so the rectangle from x = 6 to 7 fills the pixels from 60 to
        // 70; what neither rectangle covers keeps the green.
        painter.Begin(*target, Matrix::Orthographic({0, 0, 10, 10}, -1, 1), GREEN);
        painter.DrawRect({0, 0, 5, 10}, RED);
        painter.DrawRect({6, 0, 1, 10}, RED);
        painter.End();
        painter.DrawRect({0, 0, 100, 100}, Color::WHITE, target.Get());
    });
    EXPECT_EQ(at(picture, 10, 90), "255 0 0");
    EXPECT_EQ(at(picture, 65, 10), "0 0 0") << "the clip holds again after the target";
    EXPECT_EQ(target->Read().At(65, 50), RED);
    EXPECT_EQ(target->Read().At(90, 50), GREEN);
    DestroyNow(target);
}

TEST_F(PainterTest, OnlyWhatHasChangedIsDrawnAgain)
{
    const Ref<Shader> pulse = new Shader("Pulse", "vec4 shade(vec2 uv, vec4 color) { return color * fract(time); }");
    const Ref<Material> pulsing = new Material(*pulse);
    const Ref<Texture> texture = new Texture(Picture::Empty(1, 1));
    const Painter* used = nullptr;
    Color color = RED;
    Material* material = nullptr;
    // Draws three quads with the present colour, texture and material, and tells whether that took
    // any draw call. The counts are read after the capture, through the painter noted in the
    // function.
    const auto isDrawn = [&] {
        draw([&](Painter& painter) {
            painter.DrawRect({0, 0, 10, 10}, color);
            painter.DrawRect({20, 0, 10, 10}, Color::WHITE, texture.Get());
            painter.SetMaterial(material);
            painter.DrawRect({40, 0, 10, 10}, RED);
            used = &painter;
        });
        return used->GetCounts().drawCalls > 0;
    };
    EXPECT_TRUE(isDrawn());
    EXPECT_FALSE(isDrawn());
    EXPECT_EQ(at(Screen::Capture(), 5, 5), "255 0 0") << "it is still there";
    color = GREEN;
    EXPECT_TRUE(isDrawn());
    EXPECT_FALSE(isDrawn());
    // The quads are the same as before; only the content of the texture differs, and that must
    // count as a change too.
    texture->Update(0, 0, 1, 1, std::array<uint8_t, 4> {255, 0, 0, 255});
    EXPECT_TRUE(isDrawn());
    EXPECT_EQ(at(Screen::Capture(), 25, 5), "255 0 0");
    EXPECT_FALSE(isDrawn());
    material = pulsing.Get();
    EXPECT_TRUE(isDrawn());
    m_stage.Frame();
    EXPECT_TRUE(isDrawn()) << "its colour follows the time";
    for (Object* object : std::initializer_list<Object*> {pulse.Get(), pulsing.Get(), texture.Get()})
        DestroyNow(object);
}

TEST_F(PainterTest, APartDrawnAnewLooksLikeAWholePicture)
{
    struct Thing {
        Rect place;
        Color color;
        bool isMasked;
        bool hasPicture;
    };
    Screen::SetSize(500, 300);
    // The fixed seed gives the same numbers in each run, so a failing round can be repeated.
    std::mt19937 random(5);
    const auto upTo = [&random](int inMost) { return int(random() % unsigned(inMost)); };
    const auto someThing = [&] {
        const Rect place {float(upTo(480)) + 0.3f, float(upTo(290)), float(upTo(70)), float(upTo(50))};
        // Alpha runs from 0.1 to 0.975, so no colour is solid or wholly clear, and a wrong order
        // or a forgotten area shows in the bytes.
        return Thing {place, {upTo(9) / 8.f, upTo(9) / 8.f, 1, upTo(8) / 8.f + 0.1f}, upTo(3) == 0, upTo(3) == 0};
    };
    const Ref<Texture> texture = new Texture(Picture::Empty(1, 1));
    texture->Update(0, 0, 1, 1, std::array<uint8_t, 4> {90, 120, 60, 130});
    std::vector<Thing> things;
    std::ranges::generate_n(std::back_inserter(things), 60, someThing);
    const auto drawThings = [&](Painter& painter) {
        for (const Thing& thing : things) {
            if (thing.isMasked) {
                painter.BeginMask(false);
                painter.DrawRect({0, 0, 300, 200}, Color::WHITE);
                painter.EndMask();
            }
            painter.DrawRect(thing.place, thing.color, thing.hasPicture ? texture.Get() : nullptr);
            if (thing.isMasked)
                painter.PopMask();
        }
    };
    // None of these removes a thing, so with 60 at the start each index from upTo(60) stays valid.
    const std::array<std::function<void()>, 5> changes {
        [&] { things[size_t(upTo(60))].place.x += 3; },
        [&] { std::swap(things[size_t(upTo(60))], things[size_t(upTo(60))]); },
        [&] { things[size_t(upTo(60))] = someThing(); },
        [&] { std::ranges::rotate(things, things.begin() + upTo(60)); },
        [&] { things.insert(things.begin() + upTo(60), someThing()); },
    };
    for (int round = 0; round < 60; ++round) {
        // One to four changes: upTo(4) gives 0 to 3, and the loop still runs at 0.
        for (int changed = upTo(4); changed >= 0; --changed)
            changes[size_t(upTo(int(changes.size())))]();
        const Picture partly = draw(drawThings);
        texture->Update(0, 0, 1, 1, std::array<uint8_t, 4> {90, 120, 60, 130}); // now all must be drawn
        // The update wrote the bytes that were there already, so nothing may look different, and
        // both ways of drawing must agree to the byte.
        ASSERT_EQ(draw(drawThings).pixels, partly.pixels) << "in round " << round;
    }
    DestroyNow(texture);
}

TEST_F(PainterTest, ManyPlacesFarApartMayChangeAtOnce)
{
    std::vector<Rect> places;
    // Five columns up to x = 880 and four rows up to y = 480 make 20 squares with wide gaps
    // between them.
    for (float x = 0; x < 1100; x += 220) {
        for (float y = 0; y < 640; y += 160)
            places.push_back({x, y, 40, 40});
    }
    const auto drawPlaces = [&](Color color) {
        return draw([&places, color](Painter& painter) {
            for (const Rect& place : places)
                painter.DrawRect(place, color);
        });
    };
    drawPlaces(RED);
    const Picture changed = drawPlaces(GREEN);
    for (const Rect& place : places)
        EXPECT_EQ(at(changed, int(place.x), int(place.y)), "0 255 0") << "at " << place.x << ", " << place.y;
}

TEST_F(PainterTest, PicturesSurvivePackingAndDamageIsNoticed)
{
    Picture picture = Picture::Empty(3, 2);
    picture.Set(2, 1, {1, 0.2f, 0, 0.6f});
    std::vector<uint8_t> bytes = picture.ToPng();
    EXPECT_EQ(Picture::Decode(bytes)->pixels, picture.pixels);
    EXPECT_EQ(picture.Part(2, 1, 2, 2).At(0, 0), picture.At(2, 1));
    // One turn makes 3 by 2 into 2 by 3 and moves (x, y) to (1 - y, x), here (0, 2). Two turns
    // lead to (2 - x, 1 - y), and -1 goes the other way, to (y, 2 - x).
    EXPECT_EQ(picture.Turned(1).At(0, 2), picture.At(2, 1));
    EXPECT_EQ(picture.Turned(2).At(0, 0), picture.At(2, 1));
    EXPECT_EQ(picture.Turned(-1).At(1, 0), picture.At(2, 1));
    bytes.resize(bytes.size() / 2);
    EXPECT_FALSE(Picture::Decode(bytes));
    EXPECT_FALSE(Picture::Decode({}));

    // One block of a single colour.
    const std::array<uint8_t, 16> block {0xfc, 0xfd, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff,
                                         0xff, 0xff, 0,    0,    0,    0,    0xff, 0xff};
    EXPECT_EQ(Picture::DecodeAstc(block, 4, 4, 4, 4)->At(3, 3), RED);
    EXPECT_FALSE(Picture::DecodeAstc({}, 4, 4, 7, 7));
}

TEST_F(PainterTest, APictureHasItsNewLettersHoweverLateItIsTaken)
{
    const Ref<Font> font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    TextLayout text;
    text.Set("■", {.font = font, .size = 40}, {});
    Picture picture;
    // Sleeps for longer than a frame takes at 60 a second, then draws the letter for the first
    // time; the same capture must already show it. Quit lets the Run below return.
    const auto takeLate = [&](Unit) {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        picture = draw([&](Painter& painter) { text.Draw(painter, {100, 100}); });
        FrameLoop::Quit();
    };
    const Subscription subscription = FrameLoop::EveryUpdate().SubscribeUnowned(takeLate);
    FrameLoop::Run();
    EXPECT_EQ(at(picture, 120, 80), "255 255 255");
    DestroyNow(font);
}

TEST(Screen, TurnsByExchangingItsSides)
{
    Stage stage;
    Screen::Rotate(true);
    EXPECT_EQ(Screen::Size(), (Vec2 {640, 1136}));
    EXPECT_EQ(Screen::Capture().height, 1136);
    Screen::Rotate(true);
    // This part reaches past the screen whichever way that lies: 630 + 50 exceeds a width of 640,
    // and 1100 a height of 640. The picture still has the width asked for.
    EXPECT_EQ(Screen::Capture({630, 1100, 50, 20}).width, 50);
}

}
}
