/*
 * Draws a tile of a town's map as a PNG with cairo. The painter prepares once what all tiles
 * share: the plan, its middle in Mercator metres, and the places where ways are crossed. Each call
 * of Draw makes a Sheet, which holds the surface, the pen and the rooms taken by names, and paints
 * in layers from the ground up. The plan counts in decimetres from the town's middle with y to the
 * north, and toPixel turns this into pixels with y downwards. Line widths and text sizes are
 * multiplied by m_fineness, so a tile with more pixels shows the same picture, only finer.
 */
#include "Server/Town/TownPainter.h"

#include "Engine/Core/Math.h"
#include "Engine/Core/Strings.h"
#include "Engine/Crypto/Base64.h"

#include <cairo.h>
#include <numbers>

namespace LocalServer {

using Kind = TownPlan::Kind;
using Thing = TownPlan::Thing;

namespace {

constexpr double DECIMETRES = 10; // in a metre

// paletteOf fills this by position, not by name: a field added or moved here shifts the colours
// after it unless all four lists there change in the same way.
struct Palette {
    Color ground, park, tree, water, shore, castle, wall;
    Color house, roof, edge, window; // a clear window isn't lit
    Color casing, lane, street, avenue, rail, sleeper;
    Color text, halo;
};

// Takes 0xRRGGBB: 0xc9d6a8 gives 201, 214 and 168, each divided by 255. Red is not masked, so the
// number must not go above 0xffffff.
Color rgb(int inHex) { return {float(inHex >> 16) / 255, float(inHex >> 8 & 255) / 255, float(inHex & 255) / 255}; }

// Ink and paper, under the light of the hour. The ground is what the game shows where a tile is still missing.
Palette paletteOf(TownPainter::Light inLight)
{
    // The three lights of the day share one ground. drawPicture relies on this: it compares the
    // ground with the afternoon's, so pictures keep their own colours until night.
    const Color day {233 / 255.f, 221 / 255.f, 190 / 255.f}, night {121 / 255.f, 130 / 255.f, 160 / 255.f};
    switch (inLight) {
    case TownPainter::Light::Morning:
        return {day,           rgb(0xc9d6a8), rgb(0xe9b9bd), rgb(0xa9cbd0), rgb(0xf3ead0), rgb(0xf4eddc), rgb(0x8d8372),
                rgb(0xdccbaa), rgb(0xcdb894), rgb(0xb39f7c), Color::CLEAR,  rgb(0x8f7c58), rgb(0xf7f0dc), rgb(0xfbf5e6),
                rgb(0xfbe3b4), rgb(0x6f675c), rgb(0xf7f0dc), rgb(0x4a4038), rgb(0xfaf4e4)};
    case TownPainter::Light::Afternoon:
        return {day,           rgb(0xb4cb8c), rgb(0x8fb06c), rgb(0x8fbccb), rgb(0xf0e6c8), rgb(0xf6efdd), rgb(0x857a68),
                rgb(0xd8c49c), rgb(0xc6ae84), rgb(0xa8926c), Color::CLEAR,  rgb(0x8f7c58), rgb(0xfaf4e2), rgb(0xfffaea),
                rgb(0xf8d992), rgb(0x5f574c), rgb(0xfaf4e2), rgb(0x3c332b), rgb(0xfbf6e8)};
    case TownPainter::Light::Evening:
        return {day,           rgb(0xc4b47c), rgb(0xb07a4e), rgb(0x8d8fb4), rgb(0xf2d7ac), rgb(0xf3dcba), rgb(0x7c5a4c),
                rgb(0xd9b48a), rgb(0xc68f68), rgb(0xa06a4c), rgb(0xffe6a0), rgb(0xb88a62), rgb(0xf8e4c2), rgb(0xfbe9ca),
                rgb(0xf4b778), rgb(0x5a4040), rgb(0xf8e4c2), rgb(0x45282a), rgb(0xfbebd2)};
    default:
        return {night,         rgb(0x64799a), rgb(0x516a8a), rgb(0x414f80), rgb(0x8d98bd), rgb(0x99a3c4), rgb(0x343b5e),
                rgb(0x69749a), rgb(0x59648a), rgb(0x474f74), rgb(0xffd98a), rgb(0x5a648a), rgb(0x939dbe), rgb(0x9fa9c8),
                rgb(0xc9b48c), rgb(0x2f3556), rgb(0x9fa9c8), rgb(0xf6f0dc), rgb(0x39416a)};
    }
}

const char* fontOf(Language inLanguage)
{
    // Chinese and Japanese write many shared characters differently, so each has its own font;
    // English names use the Japanese one.
    return inLanguage == Language::Chinese ? "Noto Serif CJK TC" : "Noto Serif CJK JP";
}

const std::string& nameIn(const TownPlan::Name& inName, Language inLanguage)
{
    return inLanguage == Language::Japanese ? inName.ja : inLanguage == Language::English ? inName.en : inName.zhtw;
}

// Always the same for the same thing, from 0 to 1.
double scatter(int inA, int inB)
{
    // Unsigned numbers make the products wrap round and let negative coordinates in. The upper 24
    // bits are divided by 2^24, so 1 itself is never reached. The order of the arguments matters:
    // callers swap them to get a second number for the same thing.
    uint32_t mixed = uint32_t(inA) * 2654435761u ^ uint32_t(inB) * 2246822519u;
    mixed = (mixed ^ mixed >> 15) * 2654435761u;
    return double(mixed >> 8) / double(1 << 24);
}

Vector2d pointOf(const Thing& inThing, size_t inIndex)
{
    // The points are stored flat, x and y in turn: index 1 reads the numbers 2 and 3.
    return {double(inThing.points[2 * inIndex]), double(inThing.points[2 * inIndex + 1])};
}

// How far along this way others cross it.
std::vector<double> crossingsOf(const Thing& inWay, const std::vector<Thing>& inThings)
{
    // Lanes and waters are left out, so a name may lie where one of them crosses.
    constexpr std::array CROSSING {Kind::STREET, Kind::AVENUE, Kind::RAILWAY};
    const auto cross = [](Vector2d a, Vector2d b) { return a.x * b.y - a.y * b.x; };
    std::vector<double> found;
    double walked = 0;
    for (size_t i = 1; i < inWay.points.size() / 2; ++i) {
        const Vector2d from = pointOf(inWay, i - 1), way = pointOf(inWay, i) - from;
        for (const Thing& other : inThings) {
            if (&other == &inWay || !Contains(CROSSING, other.kind))
                continue;
            for (size_t k = 1; k < other.points.size() / 2; ++k) {
                const Vector2d start = pointOf(other, k - 1), step = pointOf(other, k) - start;
                const double turn = cross(way, step);
                // Solves from + here * way = start + there * step. With from (0, 0), way (100, 0),
                // start (40, -50) and step (0, 100), turn is 10000, here 0.4 and there 0.5, so the
                // crossing lies 40 decimetres along this piece. For parallel pieces turn is 0, and
                // the test below drops the infinite or undefined results.
                const double here = cross(start - from, step) / turn, there = cross(start - from, way) / turn;
                // The ranges leave out 1, so a crossing at the joint of two pieces is found once,
                // at the start of the second.
                if (turn != 0 && here >= 0 && here < 1 && there >= 0 && there < 1)
                    found.push_back(walked + here * way.Length());
            }
        }
        walked += way.Length();
    }
    return found;
}

std::vector<std::vector<double>> crossingsOf(const TownPlan& inPlan)
{
    // One entry for each thing, in the plan's order, as besideCrossings looks it up by the thing's
    // index. Things without a name along them get an empty one. Every piece is compared with every
    // other way's, which is why this is done once for the painter and not for each tile.
    std::vector<std::vector<double>> crossings;
    for (const Thing& thing : inPlan.things) {
        const bool isNamed = Contains(std::array {Kind::RIVER, Kind::CANAL, Kind::STREET, Kind::AVENUE}, thing.kind);
        crossings.push_back(isNamed ? crossingsOf(thing, inPlan.things) : std::vector<double>());
    }
    return crossings;
}

}

// One tile while it is drawn. Lengths on it are pixels.
class TownPainter::Sheet {
public:
    Sheet(const TownPainter& inPainter, CanonicalTileId inTile, int inPixels, Light inLight, Language inLanguage)
        : m_plan(inPainter.m_plan), m_crossings(inPainter.m_crossings), m_language(inLanguage),
          m_palette(paletteOf(inLight)), m_zoom(inTile.z), m_pixels(inPixels),
          m_fineness(double(inPixels) / PLAIN_PIXELS),
          m_surface(cairo_image_surface_create(CAIRO_FORMAT_RGB24, inPixels, inPixels), cairo_surface_destroy),
          m_pen(cairo_create(m_surface.get()), cairo_destroy)
    {
        const RectD bounds = UnwrappedTileId(inTile.z, inTile.x, inTile.y).Bounds();
        const double flatMetre = inPixels / bounds.Size().x;
        // Mercator stretches lengths by 1 / cos(latitude), so a metre on the ground takes more
        // pixels than one on the flat map: twice as many at 60 degrees. The plan's one latitude
        // serves for the whole town.
        m_metre = flatMetre / std::cos(m_plan.latitude * std::numbers::pi / 180);
        // bounds.min is the tile's upper left corner. The difference in y is turned round, because
        // Mercator counts northwards and the sheet downwards. The town's middle may well lie
        // outside the sheet.
        m_origin = {(inPainter.m_middle.x - bounds.min.x) * flatMetre,
                    (bounds.min.y - inPainter.m_middle.y) * flatMetre};
        cairo_set_line_join(m_pen.get(), CAIRO_LINE_JOIN_ROUND);
        cairo_set_line_cap(m_pen.get(), CAIRO_LINE_CAP_ROUND);
    }

    // Each step paints over those before it: ways cross the waters, the shadows of houses fall on
    // the ways, and names stand above everything. A sheet is good for one drawing, as nothing
    // empties m_taken.
    Bytes Draw()
    {
        setColor(m_palette.ground);
        cairo_paint(m_pen.get());
        drawBlocks();
        drawAreas();
        drawWaters();
        drawWays();
        drawHouses();
        drawRails();
        drawLandmarks();
        drawNames();
        return toPng();
    }

private:
    static constexpr double PLAIN_PIXELS = 256;
    // Each is the first zoom that shows such things. At the zoom of houses the shade of drawBlocks
    // also ends, as the houses themselves take its place.
    static constexpr int ZOOM_OF_STREETS = 12, ZOOM_OF_KEEP = 13, ZOOM_OF_LANES = 14, ZOOM_OF_HOUSES = 15;
    static constexpr double NAMES_APART = 330, SIZE_OF_WAYS = 9.5;
    static constexpr double MARGIN = 160; // how far things reach beyond their points, a name most of all
    // Where the shadow of a house falls, in metres: the light comes from the upper left.
    static constexpr Vector2d SHADOW {2.6, 3.1};

    Vector2d toPixel(int inX, int inY) const
    {
        // With 0.5 pixels to a metre and the origin at (128, 128), the point (200, 100) is 20
        // metres east and 10 north, and lands on (138, 123).
        return {m_origin.x + inX / DECIMETRES * m_metre, m_origin.y - inY / DECIMETRES * m_metre};
    }
    void setColor(Color inColor) const
    {
        cairo_set_source_rgba(m_pen.get(), inColor.r, inColor.g, inColor.b, inColor.a);
    }

    bool isSeen(const Thing& inThing) const
    {
        // Only the box around the points is tested, so a way that bends round the sheet may pass;
        // cairo then cuts it off. The starting values make a thing without points unseen.
        Vector2d low {1e9, 1e9}, high {-1e9, -1e9};
        for (size_t i = 0; i + 1 < inThing.points.size(); i += 2) {
            const Vector2d point = toPixel(inThing.points[i], inThing.points[i + 1]);
            low = {std::min(low.x, point.x), std::min(low.y, point.y)};
            high = {std::max(high.x, point.x), std::max(high.y, point.y)};
        }
        const double margin = MARGIN * m_fineness + inThing.width / DECIMETRES * m_metre;
        return high.x > -margin && high.y > -margin && low.x < m_pixels + margin && low.y < m_pixels + margin;
    }

    template<class Draw>
    void forEach(std::initializer_list<Kind> inKinds, Draw inDraw) const
    {
        // The kinds are the outer loop, so their order in the list is the order of painting: all
        // things of the first kind lie below those of the second.
        for (const Kind kind : inKinds) {
            for (const Thing& thing : m_plan.things) {
                if (thing.kind == kind && isSeen(thing))
                    inDraw(thing);
            }
        }
    }

    void append(const Thing& inThing) const
    {
        // Without a current point, the first cairo_line_to only moves the pen. So several things
        // can be appended to one path without a line from one to the next.
        cairo_new_sub_path(m_pen.get());
        for (size_t i = 0; i + 1 < inThing.points.size(); i += 2) {
            const Vector2d point = toPixel(inThing.points[i], inThing.points[i + 1]);
            cairo_line_to(m_pen.get(), point.x, point.y);
        }
    }

    void trace(const Thing& inThing, bool inIsClosed = false) const
    {
        // What was left of an earlier path is dropped; append alone would add to it.
        cairo_new_path(m_pen.get());
        append(inThing);
        if (inIsClosed)
            cairo_close_path(m_pen.get());
    }

    void stroke(Color inColor, double inWidth, bool inKeepsPath = false) const
    {
        setColor(inColor);
        cairo_set_line_width(m_pen.get(), inWidth);
        (inKeepsPath ? cairo_stroke_preserve : cairo_stroke)(m_pen.get());
    }

    void fillOutlined(const Thing& inThing, Color inFill, Color inEdge, double inEdgeWidth) const
    {
        trace(inThing, true);
        // The edge is stroked first and the fill covers its inner half, so an edge of width 3
        // shows 1.5 outside the shape. The path must survive the stroke for the fill.
        stroke(inEdge, inEdgeWidth * m_fineness, true);
        setColor(inFill);
        cairo_fill(m_pen.get());
    }

    // As wide as it is, but never too thin to be seen.
    double widthOf(const Thing& inThing, double inLeast) const
    {
        // At half a pixel to a metre, a way of 80 decimetres is 4 pixels wide; at a twentieth it
        // would be 0.4, and inLeast takes over.
        return std::max(inThing.width / DECIMETRES * m_metre, inLeast * m_fineness);
    }

    // From afar, houses are one shade along the lanes.
    void drawBlocks() const
    {
        if (m_zoom >= ZOOM_OF_HOUSES)
            return;
        constexpr double DEPTH = 70; // metres, on both sides together
        // All lanes go into one path and are stroked once. The colour lets the ground through, so
        // separate strokes would be darker wherever lanes meet.
        cairo_new_path(m_pen.get());
        forEach({Kind::LANE}, [this](const Thing& lane) { append(lane); });
        stroke(m_palette.house.WithAlpha(0.55f), std::max(DEPTH * m_metre, m_fineness));
    }

    void drawAreas() const
    {
        forEach({Kind::PARK}, [this](const Thing& park) {
            fillOutlined(park, m_palette.park, m_palette.shore, 1.5);
            if (m_zoom >= ZOOM_OF_HOUSES)
                plantTrees(park);
        });
        if (m_zoom < ZOOM_OF_HOUSES)
            return;
        forEach({Kind::LANDMARK}, [this](const Thing& landmark) {
            const Vector2d place = middleOf(landmark);
            // An arc is joined by a line to the current point if there is one, so the path has to
            // be emptied first.
            cairo_new_path(m_pen.get());
            cairo_arc(m_pen.get(), place.x, place.y, landmark.width / DECIMETRES * m_metre / 2, 0,
                      2 * std::numbers::pi);
            stroke(m_palette.casing, 1.4 * m_fineness, true);
            setColor(m_palette.lane);
            cairo_fill(m_pen.get());
        });
    }

    void plantTrees(const Thing& inPark) const
    {
        constexpr int APART = 130; // decimetres
        // A clip can only be narrowed, and just the restore at the end lifts it. Until then trees
        // are cut off at the park's edge.
        cairo_save(m_pen.get());
        trace(inPark, true);
        cairo_clip(m_pen.get());
        setColor(m_palette.tree);
        const auto [left, right] = std::ranges::minmax(coordinates(inPark, 0));
        const auto [bottom, top] = std::ranges::minmax(coordinates(inPark, 1));
        // One tree stands in each cell of 13 metres, moved inside it by scatter, with a radius
        // from 1.6 to 3.8 metres. The cells are counted from the town's middle, not from the park
        // or the sheet, so a tree on the edge of two tiles looks the same on both.
        for (int x = left / APART; x <= right / APART; ++x) {
            for (int y = bottom / APART; y <= top / APART; ++y) {
                const Vector2d place = toPixel(int((x + scatter(x, y)) * APART), int((y + scatter(y, x + 7)) * APART));
                cairo_arc(m_pen.get(), place.x, place.y, (1.6 + 2.2 * scatter(x + 3, y)) * m_metre, 0,
                          2 * std::numbers::pi);
                cairo_fill(m_pen.get());
            }
        }
        cairo_restore(m_pen.get());
    }

    static std::vector<int> coordinates(const Thing& inThing, size_t inFirst)
    {
        // Starting at 0 gives the x of all points, starting at 1 the y. Callers take the least and
        // greatest of the result, which must not be empty: a thing needs at least one point.
        std::vector<int> found;
        for (size_t i = inFirst; i < inThing.points.size(); i += 2)
            found.push_back(inThing.points[i]);
        return found;
    }

    void drawWaters() const
    {
        const auto flow = [this](const Thing& river) {
            const double width = widthOf(river, 1.2);
            trace(river);
            // The shore is a wider stroke under the water, 1.5 plain pixels on each side.
            stroke(m_palette.shore, width + 3 * m_fineness, true);
            stroke(m_palette.water, width);
        };
        forEach({Kind::CANAL, Kind::RIVER}, flow);
        forEach({Kind::POND}, [this](const Thing& pond) { fillOutlined(pond, m_palette.water, m_palette.shore, 3); });
        // Castles come after the waters, so their ground covers a river or canal drawn through it.
        forEach({Kind::CASTLE}, [this](const Thing& castle) {
            fillOutlined(castle, m_palette.castle, m_palette.wall, 2.5);
            if (m_zoom >= ZOOM_OF_KEEP)
                drawKeep(middleOf(castle));
        });
    }

    void drawWays() const
    {
        // zoom is the first at which such ways are drawn, and least their smallest width in plain
        // pixels. The order of the looks puts avenues above streets, and streets above lanes.
        struct Look {
            Kind kind;
            int zoom;
            Color color;
            double least;
        };
        const Look looks[] {{Kind::LANE, ZOOM_OF_LANES, m_palette.lane, 0.7},
                            {Kind::STREET, ZOOM_OF_STREETS, m_palette.street, 1},
                            {Kind::AVENUE, 0, m_palette.avenue, 1.2}};
        // All edges first: where two ways meet, none may lie across the other.
        for (const bool isEdge : {true, false}) {
            for (const Look& look : looks) {
                if (m_zoom < look.zoom)
                    continue;
                forEach({look.kind}, [&](const Thing& way) {
                    trace(way);
                    const double width = widthOf(way, look.least);
                    stroke(isEdge ? m_palette.casing : look.color, isEdge ? width + 1.4 * m_fineness : width);
                });
            }
        }
    }

    void drawHouses() const
    {
        if (m_zoom < ZOOM_OF_HOUSES)
            return;
        // All shadows first, as one shape: none lies on a neighbour's roof, or is darker where two meet.
        cairo_new_path(m_pen.get());
        // The offset is added before the pen turns, so all shadows fall the same way however the
        // houses stand. cairo_save does not keep the path, so the rectangles gather in it across
        // the restores. They all run in the same direction, and under cairo's usual winding rule
        // overlaps are filled and not left as holes.
        forEachHouse(SHADOW * m_metre, [this](std::span<const int> house) { traceHouse(house); });
        setColor(rgb(0x2a1440).WithAlpha(0.26f));
        cairo_fill(m_pen.get());
        forEachHouse({}, [this](std::span<const int> house) { drawHouse(house); });
    }

    // Turns the pen as each house stands, with the middle of the house, or what is so far from it, at 0.
    template<class Draw>
    void forEachHouse(Vector2d inOffset, Draw inDraw) const
    {
        const std::vector<int>& numbers = m_plan.houses;
        // A house is a run of numbers: x, y, width, depth and the angle in degrees, lengths in
        // decimetres. An incomplete run at the end is skipped.
        for (size_t i = 0; i + TownPlan::NUMBERS_OF_A_HOUSE <= numbers.size(); i += TownPlan::NUMBERS_OF_A_HOUSE) {
            const Vector2d place = toPixel(numbers[i], numbers[i + 1]) + inOffset;
            // Houses are left out when their middle, with the offset, is more than 40 metres
            // beyond the sheet. One that reaches farther than that from its middle would be cut at
            // a tile's edge.
            const double reach = 40 * m_metre;
            if (place.x < -reach || place.y < -reach || place.x > m_pixels + reach || place.y > m_pixels + reach)
                continue;
            const std::span house = std::span(numbers).subspan(i, TownPlan::NUMBERS_OF_A_HOUSE);
            cairo_save(m_pen.get());
            // First the move, then the turn: the other way round, the house would swing about the
            // corner of the sheet.
            cairo_translate(m_pen.get(), place.x, place.y);
            cairo_rotate(m_pen.get(), angleOf(house));
            inDraw(house);
            cairo_restore(m_pen.get());
        }
    }

    // The sign changes because the plan's angles turn against the clock, while cairo's turn with
    // it, as y points down.
    static double angleOf(std::span<const int> inHouse) { return -inHouse[4] * std::numbers::pi / 180; }
    double widthOf(std::span<const int> inHouse) const { return inHouse[2] / DECIMETRES * m_metre; }
    double depthOf(std::span<const int> inHouse) const { return inHouse[3] / DECIMETRES * m_metre; }

    void traceHouse(std::span<const int> inHouse) const
    {
        const double width = widthOf(inHouse), depth = depthOf(inHouse);
        cairo_rectangle(m_pen.get(), -width / 2, -depth / 2, width, depth);
    }

    // A roof, whose half towards its shadow is the dark one.
    void drawHouse(std::span<const int> inHouse) const
    {
        cairo_t* const pen = m_pen.get();
        const double width = widthOf(inHouse), depth = depthOf(inHouse), angle = angleOf(inHouse);
        traceHouse(inHouse);
        stroke(m_palette.edge, 0.9 * m_fineness, true);
        setColor(m_palette.house);
        cairo_fill(pen);
        if (m_zoom > ZOOM_OF_HOUSES) {
            // Compares the shadow's direction with the house's own downward axis, which lies at
            // (-sin, cos) once turned. At angle 0 this asks 3.1 > 0 and the lower half is dark; at
            // 180 degrees it is the upper half, which the turn has brought to the bottom.
            const bool isLowerHalfDark = SHADOW.y * std::cos(angle) > SHADOW.x * std::sin(angle);
            cairo_rectangle(pen, -width / 2, isLowerHalfDark ? 0 : -depth / 2, width, depth / 2);
            setColor(m_palette.roof);
            cairo_fill(pen);
        }
        constexpr double LIT = 0.45;
        // 1.8 metres, but no more than a third of the depth: a house 3 metres deep gets a lamp of
        // 1 metre.
        const double lamp = std::min(1.8 * m_metre, depth / 3);
        // The plan's coordinates decide which houses are lit, about 45 in 100, so the same ones
        // shine on every tile and at each zoom that shows houses. By morning and afternoon the
        // window is clear and none is.
        if (m_palette.window.a > 0 && scatter(inHouse[0], inHouse[1]) < LIT) {
            setColor(m_palette.window);
            cairo_rectangle(pen, (scatter(inHouse[1], inHouse[0]) - 0.5) * (width - lamp), depth / 2 - lamp, lamp,
                            lamp);
            cairo_fill(pen);
        }
    }

    void drawRails() const
    {
        forEach({Kind::RAILWAY}, [this](const Thing& railway) {
            const double width = std::clamp(4 * m_metre, 1.2 * m_fineness, 5 * m_fineness);
            trace(railway);
            stroke(m_palette.rail, width + 1.6 * m_fineness, true);
            const double dash = 7 * m_fineness;
            // Round caps would lengthen each dash at both ends and eat into the gaps. The single
            // length of 7 serves for dashes and gaps alike.
            cairo_set_line_cap(m_pen.get(), CAIRO_LINE_CAP_BUTT);
            cairo_set_dash(m_pen.get(), &dash, 1, 0);
            stroke(m_palette.sleeper, width);
            // The pen is shared by all steps, so dashes and caps are put back before anything else
            // is stroked.
            cairo_set_dash(m_pen.get(), nullptr, 0, 0);
            cairo_set_line_cap(m_pen.get(), CAIRO_LINE_CAP_ROUND);
        });
        if (m_zoom < ZOOM_OF_LANES)
            return;
        forEach({Kind::STATION}, [this](const Thing& station) {
            // Only the first point counts, and it must be there. The mark is 12 plain pixels wide
            // and 19.2 high, with the point in its middle.
            const Vector2d place = toPixel(station.points[0], station.points[1]);
            const double size = 6 * m_fineness;
            cairo_rectangle(m_pen.get(), place.x - size, place.y - size * 1.6, size * 2, size * 3.2);
            stroke(m_palette.rail, 2 * m_fineness, true);
            setColor(m_palette.castle);
            cairo_fill(m_pen.get());
        });
    }

    // 56 metres on the ground, held between 22 and 80 plain pixels: at 0.3 pixels to a metre on a
    // plain tile, 16.8 becomes 22.
    double sizeOfLandmark() const { return std::clamp(56 * m_metre, 22 * m_fineness, 80 * m_fineness); }
    RectD roomOf(const Thing& inLandmark) const
    {
        const double size = sizeOfLandmark();
        // The place lies 0.62 of the way down the picture, so 0.38 of it hangs below. drawNames
        // uses that 0.38 to set the name under the picture; the two must change together.
        const Vector2d corner = middleOf(inLandmark) - Vector2d {size * 0.5, size * 0.62};
        return {corner, corner + Vector2d {size, size}};
    }

    void drawLandmarks() const
    {
        if (m_zoom < ZOOM_OF_HOUSES)
            return;
        size_t picture = 0;
        for (const Thing& thing : m_plan.things) {
            if (thing.kind != Kind::LANDMARK)
                continue;
            // Pictures belong to landmarks by their order in the plan, so the count must go on for
            // those that are not seen. That is why forEach, which skips them, is not used here.
            // With too few pictures, at throws.
            const std::string& png = m_plan.pictures.at(picture++);
            if (isSeen(thing))
                drawPicture(Base64::Decode(png), roomOf(thing));
        }
    }

    void drawPicture(const Bytes& inPng, const RectD& inRoom) const
    {
        BytesView rest = inPng;
        // Cairo asks for the PNG piece by piece, and each call moves the view past what it has
        // copied. The lambda captures nothing, as it must become a plain C function; the view
        // reaches it through the pointer.
        const auto read = [](void* source, unsigned char* target, unsigned int size) {
            BytesView& bytes = *static_cast<BytesView*>(source);
            if (bytes.size() < size)
                return CAIRO_STATUS_READ_ERROR;
            std::ranges::copy(bytes.first(size), target);
            bytes = bytes.subspan(size);
            return CAIRO_STATUS_SUCCESS;
        };
        const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> picture(
            cairo_image_surface_create_from_png_stream(read, &rest), cairo_surface_destroy);
        cairo_t* const pen = m_pen.get();
        cairo_save(pen);
        cairo_translate(pen, inRoom.min.x, inRoom.min.y);
        // Only the width is fitted, and the height follows in proportion: a picture must be square
        // to fill its room exactly.
        const double scale = inRoom.Size().x / cairo_image_surface_get_width(picture.get());
        cairo_scale(pen, scale, scale);
        cairo_set_source_surface(pen, picture.get(), 0, 0);
        cairo_paint(pen);
        // The light of the hour falls on it as on the ground.
        const Color white = paletteOf(Light::Afternoon).ground, light = m_palette.ground;
        // By day the factors are 1 and change nothing; at night they are about 0.52, 0.59 and
        // 0.84, darker and bluer. The picture is its own mask, so the ground around its shape is
        // not tinted twice.
        cairo_set_operator(pen, CAIRO_OPERATOR_MULTIPLY);
        setColor({light.r / white.r, light.g / white.g, light.b / white.b});
        cairo_mask_surface(pen, picture.get(), 0, 0);
        cairo_restore(pen);
    }

    // What stands at a point goes first, and takes its room from what follows. All of the town is asked, not only what
    // is on this sheet: a name that crosses an edge must stand on both sides of it.
    void drawNames()
    {
        // The font stays set on the pen, and both besideCrossings and drawName measure with it.
        cairo_select_font_face(m_pen.get(), fontOf(m_language), CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
        if (m_zoom >= ZOOM_OF_HOUSES) {
            // The rooms of all landmarks are taken before the first name is placed, so that no
            // name lies on the picture of a landmark further on in the plan.
            for (const Thing& thing : m_plan.things) {
                if (thing.kind == Kind::LANDMARK)
                    m_taken.push_back(roomOf(thing));
            }
            // Offsets are in plain pixels, and drawNamesAt multiplies them by m_fineness. The size
            // of the picture is in real pixels and has to be divided first.
            drawNamesAt({Kind::LANDMARK}, 10.5, {0, sizeOfLandmark() * 0.38 / m_fineness + 9});
        }
        if (m_zoom >= ZOOM_OF_KEEP) {
            drawNamesAt({Kind::CASTLE}, 13, {0, 2 * floorOfKeep() / m_fineness + 12});
            drawNamesAt({Kind::QUARTER}, 15, {});
        }
        if (m_zoom >= ZOOM_OF_LANES)
            drawNamesAt({Kind::STATION}, 13, {0, -20});
        if (m_zoom < ZOOM_OF_HOUSES)
            return;
        drawNamesAt({Kind::POND, Kind::PARK}, 11, {});
        // Names of ways yield to those already placed, but take no room themselves. Which ways are
        // near depends on the sheet, so rooms taken by them could make neighbouring tiles disagree
        // about a name.
        forEach({Kind::RIVER, Kind::CANAL, Kind::STREET, Kind::AVENUE},
                [this](const Thing& way) { drawNamesAlong(way); });
    }

    void drawNamesAt(std::initializer_list<Kind> inKinds, double inSize, Vector2d inOffset)
    {
        for (const Kind kind : inKinds) {
            for (const Thing& place : m_plan.things) {
                if (place.kind != kind)
                    continue;
                const Vector2d middle = middleOf(place);
                const std::optional<RectD> room = drawName(place, middle + inOffset * m_fineness, inSize, 0);
                // The room grows upwards to the middle of the place when the name stands below it:
                // with the middle at 100 and the name from 130 to 144, it reaches from 100 to 144.
                // A name above its place keeps just its own room.
                if (room) // what it is the name of keeps its own, too
                    m_taken.push_back({{room->min.x, std::min(room->min.y, middle.y)}, room->max});
            }
        }
    }

    double floorOfKeep() const { return std::clamp(15 * m_metre, 2.5 * m_fineness, 22 * m_fineness); }

    // Three floors under dark roofs.
    void drawKeep(Vector2d inMiddle) const
    {
        const double unit = floorOfKeep();
        cairo_t* const pen = m_pen.get();
        // Built from the bottom up, starting two units below the middle. Each floor has one unit
        // of wall and a roof of 0.6, but y rises only 0.4 for the roof, so the next wall hides its
        // tip. The last roof ends 2.4 units above the middle.
        double y = inMiddle.y + 2 * unit;
        for (const double half : {2.2, 1.6, 1.0}) {
            cairo_rectangle(pen, inMiddle.x - half * unit * 0.75, y - unit, half * unit * 1.5, unit);
            stroke(m_palette.wall, m_fineness, true);
            setColor(m_palette.castle);
            cairo_fill(pen);
            y -= unit;
            cairo_move_to(pen, inMiddle.x - half * unit * 1.15, y);
            cairo_line_to(pen, inMiddle.x - half * unit * 0.5, y - 0.6 * unit);
            cairo_line_to(pen, inMiddle.x + half * unit * 0.5, y - 0.6 * unit);
            cairo_line_to(pen, inMiddle.x + half * unit * 1.15, y);
            setColor(m_palette.wall);
            cairo_fill(pen);
            y -= 0.4 * unit;
        }
    }

    Vector2d middleOf(const Thing& inThing) const
    {
        // This is the middle of the box around the points, not of the area; a thing with a single
        // point gives that point. Without points there is no least or greatest to take.
        const auto [left, right] = std::ranges::minmax(coordinates(inThing, 0));
        const auto [bottom, top] = std::ranges::minmax(coordinates(inThing, 1));
        return toPixel((left + right) / 2, (bottom + top) / 2);
    }

    // Again and again, so that one is always near.
    void drawNamesAlong(const Thing& inWay) const
    {
        const double apart = NAMES_APART * m_fineness;
        int count = 0;
        // Names are wanted at 165, 495, 825 and so on plain pixels from the way's start. Counting
        // from there and not from the sheet's edge gives every tile the same places.
        double next = besideCrossings(inWay, apart / 2);
        double walked = 0;
        for (size_t i = 2; i + 1 < inWay.points.size(); i += 2) {
            const Vector2d from = toPixel(inWay.points[i - 2], inWay.points[i - 1]);
            const Vector2d way = toPixel(inWay.points[i], inWay.points[i + 1]) - from;
            const double length = way.Length();
            for (; next < walked + length; next = besideCrossings(inWay, apart * (++count + 0.5))) {
                // A piece without length never comes here, as the loop's condition cannot hold for
                // it, so the division is sound. The arc tangent below stays within 90 degrees
                // either way, so no name is upside down, whichever way the points run.
                const Vector2d place = from + way * ((next - walked) / length);
                if (place.x > -MARGIN * m_fineness && place.y > -MARGIN * m_fineness
                    && place.x < m_pixels + MARGIN * m_fineness && place.y < m_pixels + MARGIN * m_fineness)
                    drawName(inWay, place, SIZE_OF_WAYS, std::atan(way.y / (way.x == 0 ? 1e-9 : way.x)));
            }
            walked += length;
        }
    }

    // The place nearest to this one, so far along the way, where its name lies on no other; this one if there is none.
    double besideCrossings(const Thing& inWay, double inPlace) const
    {
        cairo_set_font_size(m_pen.get(), SIZE_OF_WAYS * m_fineness);
        cairo_text_extents_t extents;
        cairo_text_extents(m_pen.get(), nameIn(inWay.name, m_language).c_str(), &extents);
        // Half of the name and half of a crossing way, taken as 12 metres but at least 6 plain
        // pixels. With a name of 60 pixels and one pixel to a metre, its middle keeps 42 from each
        // crossing.
        const double room = extents.width / 2 + std::max(12 * m_metre, 6 * m_fineness);
        const auto isClear = [&](double place) {
            // The index comes from the address, so inWay must be the element of m_plan.things
            // itself and not a copy.
            return std::ranges::none_of(m_crossings[size_t(&inWay - m_plan.things.data())], [&](double crossing) {
                return std::abs(crossing / DECIMETRES * m_metre - place) < room;
            });
        };
        // Tries steps of 8 plain pixels, ahead before back, up to 160. That is less than half of
        // the distance between two names, so the places stay in order along the way, as the loop
        // in drawNamesAlong needs.
        for (double aside = 0; aside < NAMES_APART / 2 * m_fineness; aside += 8 * m_fineness) {
            for (const double place : {inPlace + aside, inPlace - aside}) {
                if (isClear(place))
                    return place;
            }
        }
        return inPlace;
    }

    // Where it stands; nowhere when another one is there.
    std::optional<RectD> drawName(const Thing& inThing, Vector2d inPlace, double inSize, double inAngle) const
    {
        cairo_t* const pen = m_pen.get();
        const std::string& name = nameIn(inThing.name, m_language);
        cairo_set_font_size(pen, inSize * m_fineness);
        cairo_text_extents_t extents;
        cairo_text_extents(pen, name.c_str(), &extents);
        const double cosine = std::abs(std::cos(inAngle)), sine = std::abs(std::sin(inAngle));
        // Half of the upright box around the turned text: 60 by 10 pixels at a right angle becomes
        // 10 by 60, so half is (5, 30).
        const Vector2d half {(extents.width * cosine + extents.height * sine) / 2,
                             (extents.width * sine + extents.height * cosine) / 2};
        const RectD room {inPlace - half, inPlace + half};
        if (std::ranges::any_of(m_taken, [&](const RectD& taken) { return meet(room, taken); }))
            return {};
        // Where a way or a park goes far beyond the sheet, so do names on it: farther than cairo can count.
        const Vector2d halo {3 * m_fineness, 3 * m_fineness};
        // The room is returned although nothing is drawn: a name beyond the edge must push others
        // aside here just as it does on the tile where it is seen.
        if (!meet({room.min - halo, room.max + halo}, {{0, 0}, {double(m_pixels), double(m_pixels)}}))
            return room;

        cairo_save(pen);
        cairo_translate(pen, inPlace.x, inPlace.y);
        // Steeper than 45 degrees, the name becomes a column, which leans only by what is missing
        // to a right angle: 80 degrees turn into -10, and -80 into 10.
        if (m_language != Language::English && std::abs(inAngle) > std::numbers::pi / 4) {
            cairo_rotate(pen, inAngle - std::copysign(std::numbers::pi / 2, inAngle));
            writeDown(name, inSize * m_fineness);
        } else {
            cairo_rotate(pen, inAngle);
            // The bearings say where the ink starts beside the pen's point. With a width of 60 and
            // a bearing of 2 the pen starts at -32, and the ink reaches from -30 to 30.
            cairo_move_to(pen, -extents.width / 2 - extents.x_bearing, -extents.height / 2 - extents.y_bearing);
            cairo_text_path(pen, name.c_str());
        }
        // The halo is stroked under the letters from the same path; the fill covers its inner
        // half, and 1.5 plain pixels remain around them.
        stroke(m_palette.halo.WithAlpha(0.85f), 3 * m_fineness, true);
        setColor(m_palette.text);
        cairo_fill(pen);
        cairo_restore(pen);
        return room;
    }

    // Characters stand upright, one below the other, where letters would lie on their side.
    void writeDown(const std::string& inName, double inSize) const
    {
        cairo_font_extents_t font;
        cairo_font_extents(m_pen.get(), &font);
        const std::u32string characters = Strings::ToCharacters(inName);
        // The middle of the first character, so that the column is centred on 0: three characters
        // of size 10 stand at -10, 0 and 10.
        double middle = (1 - double(characters.size())) / 2 * inSize;
        for (const char32_t character : characters) {
            // The pen is set on the baseline, below the middle by half the difference of ascent
            // and descent. Going left by half the size centres a character as wide as it is high.
            cairo_move_to(m_pen.get(), -inSize / 2, middle + (font.ascent - font.descent) / 2);
            cairo_text_path(m_pen.get(), Strings::FromCharacters({&character, 1}).c_str());
            middle += inSize;
        }
    }

    static bool meet(const RectD& inOne, const RectD& inOther)
    {
        // Rooms that only touch at an edge do not meet.
        return inOne.min.x < inOther.max.x && inOther.min.x < inOne.max.x && inOne.min.y < inOther.max.y
            && inOther.min.y < inOne.max.y;
    }

    Bytes toPng() const
    {
        Bytes bytes;
        const auto write = [](void* target, const unsigned char* data, unsigned int size) {
            static_cast<Bytes*>(target)->insert(static_cast<Bytes*>(target)->end(), data, data + size);
            return CAIRO_STATUS_SUCCESS;
        };
        // Cairo's calls do not throw: a surface that could not be made carries its error along
        // through all the drawing, and it comes out here.
        if (cairo_surface_write_to_png_stream(m_surface.get(), write, &bytes) != CAIRO_STATUS_SUCCESS)
            throw std::runtime_error("A tile could not be drawn");
        return bytes;
    }

    // This and the crossings belong to the painter, so a sheet must not outlive it.
    const TownPlan& m_plan;
    const std::vector<std::vector<double>>& m_crossings;
    const Language m_language;
    const Palette m_palette;
    const int m_zoom;
    const int m_pixels;
    const double m_fineness;    // pixels for each one of a plain tile
    double m_metre = 0;         // of the ground, in pixels
    Vector2d m_origin;          // the town's middle
    std::vector<RectD> m_taken; // by names
    // Must stay before m_pen: members are made in this order and destroyed in reverse, and the pen
    // is created on the surface.
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> m_surface;
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> m_pen;
};

// The plan is moved first, and the other two read m_plan, as inPlan is empty-handed by then. So
// the header has to declare m_plan before them.
TownPainter::TownPainter(TownPlan inPlan)
    : m_plan(std::move(inPlan)), m_middle(Mercator::ToMetres({m_plan.latitude, m_plan.longitude})),
      m_crossings(crossingsOf(m_plan))
{
}

Bytes TownPainter::Draw(CanonicalTileId inTile, int inPixels, Light inLight, Language inLanguage) const
{
    return Sheet(*this, inTile, inPixels, inLight, inLanguage).Draw();
}

}
