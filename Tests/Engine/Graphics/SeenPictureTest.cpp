/*
 * Checks the sums that lead from a press in the window to a pixel of the screen and back, for
 * windows that are scaled, have bars or show the interface turned. It also checks which size and
 * place a window gets on a display.
 */
#include "Engine/Graphics/SeenPicture.h"

namespace Engine {
namespace {

constexpr Vec2 LYING {1136, 640}, UPRIGHT {640, 1136};

TEST(SeenPicture, PressesMeetWhatTheWindowShows)
{
    struct Case {
        const char* what;
        SeenPicture seen;
        Vec2 window;
        Vec2 press; // from the window's upper left
        Vec2 pixel; // on the screen, from its lower left
    };
    // In the case above a bar, the upright picture is halved to 320 by 568 and leaves bars of (768
    // - 568) / 2 = 100. A press at y = 668 is thus (668 - 100) * 2 = 1136 along the interface.
    const Case cases[] {
        {"the usual window", {LYING}, LYING, {100, 40}, {100, 600}},
        {"a wide one, with bars at its sides", {LYING}, {1336, 640}, {100, 640}, {0, 0}},
        {"an upright screen, smaller", {UPRIGHT}, {320, 568}, {10, 0}, {20, 1136}},
        // Turned to the left, the interface has its upper edge at the screen's left one.
        {"an interface turned left: its upper left", {LYING, 1}, UPRIGHT, {0, 0}, {0, 0}},
        {"its upper right", {LYING, 1}, UPRIGHT, {640, 0}, {0, 640}},
        {"its lower left, above a bar", {LYING, 1}, {320, 768}, {0, 668}, {1136, 0}},
        {"turned right: its upper left", {LYING, -1}, UPRIGHT, {0, 0}, {1136, 640}},
        {"its lower left", {LYING, -1}, UPRIGHT, {0, 1136}, {0, 640}},
        {"upside down", {LYING, 2}, LYING, {100, 40}, {1036, 40}},
    };
    for (const Case& it : cases) {
        EXPECT_EQ(it.seen.FromWindow(it.press, it.window), it.pixel) << it.what;
        // A field for text is told to the window by the same sums.
        const Rect back = it.seen.ToWindow(Rect::Between(it.pixel, it.pixel), it.window);
        EXPECT_EQ(back, Rect::Between(it.press, it.press)) << it.what;
    }
    const SeenPicture turned {LYING, 1};
    // A quarter turn exchanges x with y and width with height.
    EXPECT_EQ(turned.ToWindow({142, 160, 284, 40}, UPRIGHT), (Rect {160, 142, 40, 284}));
}

TEST(SeenPicture, AWindowOpensInASizeThatSuitsTheDisplay)
{
    struct Case {
        const char* what;
        Vec2 room, size;
    };
    // Where the room is too small, the window takes 95 hundredths of its tighter side: 1024 * 0.95
    // is about 973, and 600 * 0.95 = 570.
    const Case cases[] {
        {"a small laptop", {1366, 740}, LYING},
        {"a usual display: a hundredth more would only blur it", {1920, 1080}, LYING},
        {"very fine pixels", {2880, 1740}, {1728, 974}},
        {"a projector", {1024, 768}, {973, 548}},
        {"a low display", {1366, 600}, {1012, 570}},
    };
    for (const Case& it : cases) {
        const Vec2 size = SizeOnDisplay(LYING, it.room);
        EXPECT_EQ((Vec2 {std::round(size.x), std::round(size.y)}), it.size) << it.what;
    }
}

TEST(SeenPicture, AWindowIsMovedAndShrunkNoMoreThanItMust)
{
    const Rect room {2, 30, 1362, 736}; // of a display, less the window's borders
    EXPECT_EQ(FitWindow({640, 368}, {683, 384}, room), (Rect {363, 200, 640, 368}));
    // Centred on (100, 700) the window would start at (-220, 516); it is pushed to the room's left
    // edge and up to 30 + 736 - 368 = 398.
    EXPECT_EQ(FitWindow({640, 368}, {100, 700}, room), (Rect {2, 398, 640, 368}));
    EXPECT_EQ(FitWindow({640, 1472}, {683, 384}, room), (Rect {523, 30, 320, 736}));
}

}
}
