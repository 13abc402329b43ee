/*
 * Turns a board into one SVG text and cuts views from it. The constructor does all the work in a
 * fixed order: water and roads become lists of lines, scenery and plants a list of things, and
 * paint writes them over the shared drawings. Whole and the thumbnails only frame that finished
 * text, while LaterRoads writes a picture of its own from the same lines. Coordinates have their
 * origin in the middle of the board, with y growing downwards. What looks random comes from the
 * board's Scatter, so a board looks the same each time.
 */
#include "Tools/Pack/Boards/BoardPicture.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Strings.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Ground.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Recipes.h"

namespace Pack {

using namespace Engine;

namespace {

constexpr Vec2 THUMBNAIL {320, 180};
// Where the horizon lies on a board without growth, measured from the middle; above it y is
// negative.
constexpr float USUAL_HORIZON = -205;
constexpr float SHORE = 58; // from the middle of the water

float distanceToLine(Vec2 inPoint, Vec2 inFrom, Vec2 inTo)
{
    const Vec2 way = inTo - inFrom, offset = inPoint - inFrom;
    // The share of the way at which the point lies nearest, held to the line's ends below. From
    // (0, 0) to (100, 0), the point (130, 40) gives 1.3, so it is measured from the end: 50. The
    // lower bound of 1 avoids a division by zero for lines without length, which traceWater makes
    // for each wet cell without a spring.
    const float along = (offset.x * way.x + offset.y * way.y) / std::max(way.x * way.x + way.y * way.y, 1.f);
    return (inPoint - (inFrom + way * std::clamp(along, 0.f, 1.f))).Length();
}

struct Region {
    Vec2 corner, size;
};

// Where these lines lie, with so much room around them. Nothing when there are none.
Region regionAround(const auto& inLines, float inMargin)
{
    constexpr float FAR = 1e6f;
    Vec2 least(FAR, FAR), most(-FAR, -FAR);
    for (const auto& line : inLines) {
        for (const Vec2 end : {line.from, line.to}) {
            least = {std::min(least.x, end.x - inMargin), std::min(least.y, end.y - inMargin)};
            most = {std::max(most.x, end.x + inMargin), std::max(most.y, end.y + inMargin)};
        }
    }
    // Without lines, least stays at 1e6 and most at -1e6, which tells the empty case apart. A line
    // without length still counts, as the margin spreads it.
    return least.x < most.x ? Region {least, most - least} : Region();
}

}

// Keeps a reference to the board, which must outlive this object. The order of the steps matters:
// confineWater measures what traceWater found, plant keeps clear of water, roads and scenery, and
// paint needs them all.
BoardPicture::BoardPicture(const BoardText& inBoard, const std::filesystem::path& inParts) : m_board(inBoard)
{
    const std::filesystem::path landscape = inParts / (inBoard.landscape + ".svg");
    if (!Files::Exists(landscape))
        throw Mistake(inBoard.file, inBoard.line, "there is no landscape " + landscape.native());
    m_drawings = ReadDrawing(inParts / "Scenery.svg") + ReadDrawing(landscape);
    traceWater();
    confineWater();
    traceRoads();
    placeScenery();
    plant();
    // What stands lower in the picture is nearer and must be painted later, to cover what is
    // behind it.
    std::ranges::stable_sort(m_things, {}, [](const Thing& thing) { return thing.foot.y; });
    m_painting = paint();
}

// Where on the horizon the river rises that reaches the upper edge in this column. None for a lake or the sea, which
// lies along the horizon.
std::optional<float> BoardPicture::springOf(int inColumn) const
{
    // The first row is cells 0 to columns - 1, so there a column is also the cell's index.
    const auto isWet = [this](int column) { return m_board.cells[size_t(column)].isWater; };
    int first = inColumn, last = inColumn;
    while (first > 0 && isWet(first - 1))
        --first;
    while (last < m_board.columns - 1 && isWet(last + 1))
        ++last;
    // A river is one or two wet columns with land on both sides. Columns 2 and 3 of seven are a
    // river; 2 to 4 are a lake, and 0 and 1 touch the edge.
    if (first == 0 || last == m_board.columns - 1 || last - first > 1)
        return {};
    constexpr float ASIDE = 70;
    const float middle = (m_board.PlaceOfCell(size_t(first)).x + m_board.PlaceOfCell(size_t(last)).x) / 2;
    // Drawn by the first column, so that both columns of a wide river get the same spring.
    return middle + (m_board.Scatter(size_t(first)) < 0.5f ? -ASIDE : ASIDE);
}

// Towards its spring a river narrows, as all does that leads far away.
void BoardPicture::flow(Vec2 inFrom, Vec2 inTo, std::optional<float> inSpring)
{
    if (!inSpring) {
        m_water.push_back({inFrom, inTo});
        return;
    }
    constexpr int PIECES = 14;
    constexpr float LAND_OF_SPRINGS = 165, LEAST_WIDTH = 0.07f;
    // The width is 1 from 165 below the horizon on, about 0.57 at half of that, and never less
    // than 0.07, so that the river doesn't vanish at the horizon.
    const auto widthAt = [=, this](Vec2 place) {
        return std::clamp(std::pow(std::max(place.y - horizon(), 0.f) / LAND_OF_SPRINGS, 0.8f), LEAST_WIDTH, 1.f);
    };
    // The narrower the river, the closer its x moves to the spring, which bends a straight course
    // towards it. The height stays. Both ends of a piece come from this function, so the pieces
    // join without a gap.
    const auto placeAt = [&](int piece) {
        const Vec2 place = inFrom + (inTo - inFrom) * (float(piece) / PIECES);
        return Vec2(std::lerp(*inSpring, place.x, widthAt(place)), place.y);
    };
    for (int piece = 0; piece < PIECES; ++piece) {
        const Vec2 middle = inFrom + (inTo - inFrom) * ((float(piece) + 0.5f) / PIECES);
        m_water.push_back({placeAt(piece), placeAt(piece + 1), 0, widthAt(middle)});
    }
}

// Each wet cell flows into its wet neighbours, and out of the picture where it lies at the edge. Where neighbours lie
// there, what is between them is open sea.
void BoardPicture::traceWater()
{
    const int columns = m_board.columns, rows = m_board.Rows();
    constexpr float BEYOND = 260, CLOSE = 52;
    // The direction in which the picture's edge is next to a cell: (-1, 1) in the lower left
    // corner, (0, 0) inside.
    const auto outOf = [&](int cell) {
        const int column = cell % columns, row = cell / columns;
        return Vec2(float((column == columns - 1) - (column == 0)), float((row == rows - 1) - (row == 0)));
    };
    for (int cell = 0; cell < columns * rows; ++cell) {
        if (!m_board.cells[size_t(cell)].isWater)
            continue;
        const Vec2 place = m_board.PlaceOfCell(size_t(cell)), out = outOf(cell);
        const std::optional<float> spring = cell < columns ? springOf(cell) : std::nullopt;
        // Starts at the cell itself, so each pair is met once and a lone wet cell still gets a
        // line without length, a pool. As other is never smaller, the difference in rows can't be
        // negative. Diagonal neighbours count too.
        for (int other = cell; other < columns * rows; ++other) {
            if (!m_board.cells[size_t(other)].isWater || std::abs(other % columns - cell % columns) > 1
                || other / columns - cell / columns > 1)
                continue;
            const Vec2 neighbour = m_board.PlaceOfCell(size_t(other)), too = outOf(other);
            flow(place, neighbour, spring);
            if (spring)
                continue;
            // The edge that the two have in common, if any. Beyond it they are joined by four
            // lines, 52 to 208 further out. These lie closer than a shore is wide, so they leave
            // no land between them.
            const Vec2 both(out.x == too.x ? out.x : 0, out.y == too.y ? out.y : 0);
            for (float far = CLOSE; other != cell && both != Vec2() && far < BEYOND; far += CLOSE)
                m_water.push_back({place + both * far, neighbour + both * far});
        }
        // The course itself is aimed straight up; flow bends it to the spring.
        if (spring)
            flow(place, {place.x, horizon()}, spring);
        if (spring || out == Vec2())
            continue;
        // Three lines spread out beyond the edge, so that the water widens as it leaves the
        // picture.
        for (const float fan : {-0.25f, 0.f, 0.25f})
            m_water.push_back({place, place + (out + Vec2(out.y, -out.x) * fan) * BEYOND});
        // In a corner the fan leaves gaps towards both edges. Slanting lines from one edge to the
        // other fill them.
        for (float far = CLOSE; out.x != 0 && out.y != 0 && far < BEYOND * 2; far += CLOSE)
            m_water.push_back({place + Vec2(out.x * far, 0), place + Vec2(0, out.y * far)});
    }
}

void BoardPicture::confineWater()
{
    constexpr float RAGGED = 20; // so much further its shores may reach
    const auto [corner, size] = regionAround(m_water, SHORE + RAGGED);
    // The drawings carry a placeholder in place of a position and size. It must be filled in
    // before paint copies the drawings into the picture.
    m_drawings = Strings::Replace(
        m_drawings, R"(data-region="waterways")",
        Format(R"(x="{:.0f}" y="{:.0f}" width="{:.0f}" height="{:.0f}")", corner.x, corner.y, size.x, size.y));
}

void BoardPicture::traceRoads()
{
    // Roads of every kind are listed, also those that open later or are not painted, because
    // plants must keep off them all. The -1 matches no status that is asked for, so pathOfRoads
    // passes these over.
    for (const BoardText::Road& road : m_board.roads)
        m_roads.push_back(
            {m_board.PlaceOfSquare(road.from), m_board.PlaceOfSquare(road.to), road.isDrawn ? -1 : road.status});
}

void BoardPicture::placeScenery()
{
    constexpr Vec2 TO_FOOT {0, 30};
    for (size_t cell = 0; cell < m_board.cells.size(); ++cell) {
        const std::string& id = m_board.cells[cell].scenery;
        if (id.empty())
            continue;
        // A missing drawing would only leave a hole in the picture, so the id is looked up in the
        // text of the drawings first.
        if (!m_drawings.contains(Format("id=\"{}\"", id)))
            throw Mistake(m_board.file, m_board.line + 1 + int(cell) / m_board.columns, "there is no scenery " + id);
        // Another draw than the two that PlaceOfCell takes for this cell, so size and shift don't
        // go together. The scale lies between 0.92 and 1.08.
        m_things.push_back({id, m_board.PlaceOfCell(cell) + TO_FOOT, 0.92f + 0.16f * m_board.Scatter(cell + 200)});
    }
}

void BoardPicture::plant()
{
    constexpr Vec2 STEP {58, 46};
    size_t draw = 1000;
    const auto scatter = [&] { return m_board.Scatter(++draw); };
    // Kept apart until the end, so that hasRoom sees only the scenery. Plants may stand close to
    // each other.
    std::vector<Thing> plants;
    const Vec2 size = Size();
    for (float y = horizon() + 14; y < size.y / 2 + STEP.y; y += STEP.y) {
        for (float x = -size.x / 2; x < size.x / 2; x += STEP.x) {
            // Braces fix the order of the two draws; in parentheses each compiler could choose its
            // own, and the boards would differ.
            const Vec2 foot = Vec2(x, y) + STEP * Vec2 {scatter(), scatter()};
            const bool isAtEdge = std::abs(foot.x) > size.x / 2 - 159 || foot.y > size.y / 2 - 121;
            const float kind = scatter(), scale = 0.7f + 0.35f * scatter();
            // Woods are denser at the sides and the lower edge: a kind of 0.3 gives a tree there
            // and nothing in the middle. The second test, 36 higher, keeps room for the crown. The
            // draw between the two trees happens only when one is planted, so a road that removes
            // a tree changes the plants after it.
            if (kind < (isAtEdge ? 0.5f : 0.16f) && hasRoom(foot, 24) && hasRoom(foot - Vec2(0, 36), 30))
                plants.push_back({scatter() < 0.6f ? "tree" : "tree2", foot, scale});
            else if (kind > 0.6f && hasRoom(foot, 18))
                plants.push_back({"tuft", foot, scale});
        }
    }
    m_things.insert(m_things.end(), plants.begin(), plants.end());
}

// For a room of 24, roads must be 30 away and scenery 66. Water ignores inRoom: it asks for 58
// times its own width, and 6 more, so that plants may stand close to a narrow brook.
bool BoardPicture::hasRoom(Vec2 inPlace, float inRoom) const
{
    constexpr float SPACE = 6;
    const auto isNear = [=](float width) {
        return
            [=](const Line& line) { return distanceToLine(inPlace, line.from, line.to) < width * line.width + SPACE; };
    };
    return std::ranges::none_of(m_roads, isNear(inRoom)) && std::ranges::none_of(m_water, isNear(SHORE))
        && std::ranges::none_of(m_things,
                                [=](const Thing& thing) { return (inPlace - thing.foot).Length() < inRoom + 42; });
}

// They wind a little, never so far that a piece would seem to leave them.
std::string BoardPicture::pathOfRoads(int inStatus) const
{
    std::string path;
    size_t draw = 300;
    for (const auto& [from, to, status, width] : m_roads) {
        // Drawn before roads are skipped, so that the bend of a road depends on its place in the
        // list and not on the status of those before it.
        const float side = m_board.Scatter(++draw) < 0.5f ? -26.f : 26.f;
        if (status != inStatus)
            continue;
        const Vec2 way = to - from;
        // A vector of length 26 across the road. It is added at one third and taken off at two
        // thirds, which gives a flat S: from (0, 0) to (90, 0) with side 26, the curve is pulled
        // to (30, -26) and (60, 26).
        const Vec2 bend = Vec2(way.y, -way.x) / (from - to).Length() * side;
        const Vec2 first = from + way / 3 + bend, second = to - way / 3 - bend;
        path += Format("M{} {}C{:.0f} {:.0f} {:.0f} {:.0f} {} {}", from.x, from.y, first.x, first.y, second.x, second.y,
                       to.x, to.y);
    }
    return path;
}

// What Scenery.svg finds under these ids: the water, the roads, and the parts of the land that are as large as the
// board. The sky keeps its height.
std::string BoardPicture::definitions(int inStatus) const
{
    std::string water, brooks; // the whole drawing of a brook is smaller, its shores too
    for (const auto& [from, to, status, width] : m_water) {
        // The exact comparison works because the width is either the default or clamped to 1. A
        // brook is drawn larger and scaled down again: at width 0.5 the point (100, -50) is
        // written as (200, -100). It lands where it should, but its strokes are half as wide.
        if (width == 1)
            water += Format("M{} {}L{:.0f} {:.0f}", from.x, from.y, to.x, to.y);
        else
            brooks += Format(R"svg(<path transform="scale({0:.3f})" d="M{1:.0f} {2:.0f}L{3:.0f} {4:.0f}"/>)svg", width,
                             from.x / width, from.y / width, to.x / width, to.y / width);
    }
    const Vec2 half = Size() / 2, growth = m_board.Growth() / 2;
    // The horizon rises by half the growth and the lower edge sinks by the other half, so the land
    // below the horizon gains all of it.
    const float wider = Size().x / GROUND_SIZE.x, higher = (half.y - horizon()) / (GROUND_SIZE.y / 2 - USUAL_HORIZON);
    const auto rectangle = [&](const char* id, float top, float bottom) {
        return Format(R"(<path id="{}" d="M{} {}H{}V{}H{}z"/>)", id, -half.x, top, half.x, bottom, -half.x);
    };
    std::string svg =
        Format(R"(<defs>{}<g id="waterways">{}<path id="broadWater" d="{}"/></g><path id="roadways" d="{}"/>)",
               m_drawings, brooks, water, pathOfRoads(inStatus));
    svg += rectangle("all", -half.y, half.y) + rectangle("plain", horizon(), half.y);
    svg += rectangle("horizon", horizon() - 70, horizon() + 210);
    svg += rectangle("heaven", -GROUND_SIZE.y / 2, USUAL_HORIZON + 15);
    svg += Format(R"svg(<g id="distance" transform="translate(0 {}) scale({:.3f} 1)"><use href="#far"/></g>)svg",
                  -growth.y, wider);
    // The shift makes the usual horizon land on this board's horizon after scaling.
    svg += Format(
        R"svg(<g id="meadows" transform="translate(0 {:.0f}) scale({:.3f} {:.3f})"><use href="#patches"/></g>)svg",
        horizon() - USUAL_HORIZON * higher, wider, higher);
    svg += R"(<g id="clouds">)";
    // The clouds of each corner move outwards by half the growth, to stay in their corners.
    for (const auto& [corner, x, y] : {std::tuple(1, -1, 1), {2, 1, 1}, {3, 1, -1}, {4, -1, -1}})
        svg += Format(R"(<use href="#cloud{}" x="{}" y="{}"/>)", corner, float(x) * growth.x, float(y) * growth.y);
    return svg + "</g></defs>";
}

std::string BoardPicture::paint() const
{
    std::string svg = definitions(0);
    // The sky is not stretched, only moved up with the horizon.
    svg += Format(R"(<g class="board"><use href="#sky{}" y="{}"/><use href="#land"/>)", m_board.plan.time,
                  -m_board.Growth().y / 2);
    // In the order of the list, which the constructor has sorted from far to near.
    for (const Thing& thing : m_things)
        svg += Format(R"svg(<use href="#{}" transform="translate({:.0f} {:.0f}) scale({:.2f})"/>)svg", thing.id,
                      thing.foot.x, thing.foot.y, thing.scale * nearness(thing.foot));
    svg += Format(R"(<use href="#veil{0}"/><use href="#light{0}"/><use href="#weather{1}"/>)", m_board.plan.time,
                  m_board.plan.weather);
    return svg + R"(<use href="#air"/><use href="#clouds"/></g>)";
}

BoardPicture::Overlay BoardPicture::LaterRoads(int inStatus) const
{
    constexpr float MARGIN = 40; // for the width of a bridge, and the bend
    std::vector<Line> opened;
    std::ranges::copy_if(m_roads, std::back_inserter(opened),
                         [=](const Line& road) { return road.status == inStatus; });
    const auto [corner, size] = regionAround(opened, MARGIN);
    const Vec2 centre = corner + size / 2;
    const std::string painting = definitions(inStatus) + R"(<g class="board"><use href="#roads"/></g>)";
    // One unit is one pixel here, and the centre tells where on the board the overlay belongs.
    return {centre, size, cut(painting, size, centre, size.x)};
}

std::string BoardPicture::cut(std::string_view inPainting, Vec2 inPixels, Vec2 inCentre, float inWidth)
{
    // Only the width is given; the height follows from the shape of the picture. A thumbnail of
    // 320 by 180 that shows a width of 800 shows a height of 450.
    const Vec2 size = inPixels * (inWidth / inPixels.x), corner = inCentre - size / 2;
    return Format(
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="{}" height="{}" viewBox="{} {} {} {}" data-scale="1.5">{}</svg>)",
        inPixels.x, inPixels.y, corner.x, corner.y, size.x, size.y, inPainting);
}

std::string BoardPicture::Whole() const { return cut(m_painting, Size(), {}, Size().x); }

Vec2 BoardPicture::Size() const { return GROUND_SIZE + m_board.Growth(); }

// How much larger things look here than in the middle of the land.
float BoardPicture::nearness(Vec2 inPlace) const
{
    // From 0.8 at the horizon to 1.16 at the lower edge. It isn't clamped, so what stands below
    // the edge grows further.
    return std::lerp(0.8f, 1.16f, (inPlace.y - horizon()) / (Size().y / 2 - horizon()));
}

float BoardPicture::horizon() const { return USUAL_HORIZON - m_board.Growth().y / 2; }

std::string BoardPicture::MapThumbnail() const
{
    using Square = LocalServer::BoardPlan::Square;
    // Needs a board with a leader's square, which check ensures for boards that don't scroll.
    const Vec2 boss =
        m_board.PlaceOfSquare(std::ranges::find(m_board.plan.squares, Square::BOSS, &Square::category)->id);
    // Pulled a third of the way to the middle, so that a leader near the side doesn't bring the
    // view far beyond the board: 300 becomes 198.
    return thumbnail({boss.x * 0.66f, boss.y - 130}, 560);
}

std::string BoardPicture::EraThumbnail() const { return thumbnail({m_board.isParallel ? -230.f : 230.f, -130}, 800); }

// So small, what is far needs all its contrast.
std::string BoardPicture::thumbnail(Vec2 inCentre, float inWidth) const
{
    // The style applies to the painting that follows it, so the same text serves here and in
    // Whole.
    return cut("<style>.veil { display: none }</style>" + m_painting, THUMBNAIL, inCentre, inWidth);
}

}
