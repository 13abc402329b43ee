/*
 * Measures the processor time that painting a full screen takes, and the time to lay out one text.
 * A drawer registered once with Screen passes the painter on to s_draw, which the first benchmark
 * sets to a function that paints a FullScreen and adds up its own thread time. Each
 * Screen::Capture then sets off the drawing. The text benchmark needs no drawer and calls
 * TextLayout::Set directly.
 */
#include "Engine/Graphics/Painter.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Engine/Text/TextLayout.h"

namespace Engine {
namespace {

// Empty except while the drawing benchmark runs, so the drawer does nothing for the others.
std::function<void(Painter&)> s_draw;
[[maybe_unused]] const bool s_isDrawer = Screen::AddDrawer([](Painter& painter) {
    if (s_draw)
        s_draw(painter);
});

// A full screen: a background, 300 pictures of 20 textures and 60 texts between them.
struct FullScreen {
    // Sprite 0 is the background, and sprites 1 to 20 belong to the small textures.
    FullScreen()
    {
        textures.push_back(new Texture(pictureOf(1136, 640)));
        for (int i = 0; i < 20; ++i)
            textures.push_back(new Texture(pictureOf(128, 128)));
        for (const Ref<Texture>& texture : textures)
            sprites.push_back(new Sprite(*texture, {0, 0, texture->Size().x, texture->Size().y}, Vec2::HALF, border));
        const TextStyle style {.font = font, .size = 18, .color = Color::BLACK};
        for (size_t i = 0; i < texts.size(); ++i)
            texts[i].Set(Format("夕暮れの城 {} / Lv. {}", i, i * 7 % 99), style, {200, 30});
    }
    ~FullScreen()
    {
        // Sprites go before the textures they were made from, and the font goes last.
        for (const Ref<Sprite>& sprite : sprites)
            DestroyNow(sprite);
        for (const Ref<Texture>& texture : textures)
            DestroyNow(texture);
        DestroyNow(font);
    }

    void Draw(Painter& inPainter) const
    {
        inPainter.DrawSprite(*sprites[0], {0, 0, 1136, 640});
        for (int i = 0; i < 300; ++i) {
            // A grid of 20 columns and 15 rows; the integer division gives the row. Picture 299 is
            // in column 19 and row 14, at 1094, 613.
            const Vec3 place {float(i % 20 * 56 + 30), float(i / 20 * 42 + 25)};
            inPainter.SetTransform(Matrix::Placed(place, {}, Vec3::ONE));
            // Fifteen pictures in a row share a sprite: 0 to 14 use sprite 1, and 285 to 299 use
            // sprite 20.
            inPainter.DrawSliced(*sprites[size_t(1 + i / 15)], {-25, -18, 50, 36});
            // Every fifth picture is followed by a text, so picture 295 brings the last one,
            // number 59.
            if (i % 5 == 0)
                texts[size_t(i / 5)].Draw(inPainter, {-20, 15});
        }
    }

    static Picture pictureOf(int inWidth, int inHeight)
    {
        Picture picture = Picture::Empty(inWidth, inHeight);
        std::ranges::fill(picture.pixels, uint8_t(200));
        return picture;
    }

    Vec4 border {8, 8, 8, 8};
    Ref<Font> font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    std::vector<Ref<Texture>> textures;
    std::vector<Ref<Sprite>> sprites;
    std::array<TextLayout, 60> texts;
};

// Counts only the calling thread's processor time, so waiting and the work of other threads are
// left out.
double threadSeconds()
{
    timespec now {};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

// Own time is what the engine spends before the graphics interface takes over.
void frameOf300PicturesAnd60Texts(benchmark::State& inState)
{
    Stage stage;
    // Declared after the stage, so that its textures and font are destroyed while the stage still
    // stands.
    const FullScreen screen;
    double own = 0;
    int frame = 0;
    const Painter* used = nullptr;
    // Captures locals by reference, which is why s_draw must be emptied before this function
    // returns.
    s_draw = [&](Painter& painter) {
        const double begin = threadSeconds();
        painter.DrawRect({0, 0, float(++frame % 2), 1}, Color::WHITE); // or it would not be drawn again
        screen.Draw(painter);
        own += threadSeconds() - begin;
        used = &painter;
    };
    Screen::Capture(); // draws the glyphs and brings the textures over
    // Drops what the warming capture added, so that only the timed rounds count.
    own = 0;
    for (auto _ : inState)
        benchmark::DoNotOptimize(Screen::Capture({0, 0, 1, 1}));
    inState.counters["own_ms"] = own * 1000 / double(inState.iterations());
    inState.counters["draw_calls"] = used->GetCounts().drawCalls;
    inState.counters["quads"] = used->GetCounts().quads;
    s_draw = nullptr;
}
BENCHMARK(frameOf300PicturesAnd60Texts)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

void textOf40Characters(benchmark::State& inState)
{
    Stage stage;
    const Ref<Font> font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    const TextStyle style {.font = font, .size = 18};
    TextLayout layout;
    int number = 0;
    // The rising number gives every round a text that differs from the last.
    for (auto _ : inState)
        layout.Set(Format("夕暮れの城に<color=#ff0000>灯</color>がともる。 The evening light {}", ++number), style,
                   {200, 0});
    DestroyNow(font);
}
BENCHMARK(textOf40Characters)->Unit(benchmark::kMicrosecond);

}
}
