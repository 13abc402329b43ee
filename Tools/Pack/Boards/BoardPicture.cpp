#include "Tools/Pack/Boards/BoardPicture.h"

#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Tools/Pack/Mistake.h"
#include "Tools/Pack/Recipes.h"

namespace Pack {

using namespace Engine;

namespace {

constexpr Vec2 SIZE {1388, 852}, THUMBNAIL {320, 180};
constexpr float HORIZON = -205;
constexpr float SHORE = 58; // from the middle of the water

float distance(Vec2 inA, Vec2 inB) { return std::hypot(inA.x - inB.x, inA.y - inB.y); }

float distanceToLine(Vec2 inPoint, Vec2 inFrom, Vec2 inTo)
{
    const Vec2 way = inTo - inFrom, offset = inPoint - inFrom;
    const float along = (offset.x * way.x + offset.y * way.y) / std::max(way.x * way.x + way.y * way.y, 1.f);
    return distance(inPoint, inFrom + way * std::clamp(along, 0.f, 1.f));
}

}

BoardPicture::BoardPicture(const BoardText& inBoard, const std::filesystem::path& inParts) : m_board(inBoard)
{
    const std::filesystem::path landscape = inParts / (inBoard.landscape + ".svg");
    if (!Files::Exists(landscape))
        throw Mistake(inBoard.file, inBoard.line, "there is no landscape " + landscape.native());
    m_drawings = ReadDrawing(inParts / "Scenery.svg") + ReadDrawing(landscape);
    traceWater();
    traceRoads();
    placeScenery();
    plant();
    std::ranges::stable_sort(m_things, {}, [](const Thing& thing) { return thing.foot.y; });
    m_painting = paint();
}

// Each wet cell flows into its wet neighbours, and out of the picture where it lies at the edge.
void BoardPicture::traceWater()
{
    constexpr int COLUMNS = BoardText::COLUMNS, ROWS = BoardText::ROWS;
    constexpr float BEYOND = 260;
    for (int cell = 0; cell < COLUMNS * ROWS; ++cell) {
        if (!m_board.cells[size_t(cell)].isWater)
            continue;
        const int column = cell % COLUMNS, row = cell / COLUMNS;
        const Vec2 place = m_board.PlaceOfCell(size_t(cell));
        for (int other = cell; other < COLUMNS * ROWS; ++other) {
            if (m_board.cells[size_t(other)].isWater && std::abs(other % COLUMNS - column) <= 1
                && other / COLUMNS - row <= 1)
                m_water.push_back({place, m_board.PlaceOfCell(size_t(other))});
        }
        const Vec2 out(float((column == COLUMNS - 1) - (column == 0)), float((row == ROWS - 1) - (row == 0)));
        if (out == Vec2())
            continue;
        for (const float fan : {-0.25f, 0.f, 0.25f})
            m_water.push_back({place, place + (out + Vec2(out.y, -out.x) * fan) * BEYOND});
    }
}

void BoardPicture::traceRoads()
{
    for (const auto& square : m_board.plan.squares) {
        for (const int next : square.next)
            m_roads.push_back({m_board.PlaceOfSquare(square.id), m_board.PlaceOfSquare(next)});
    }
}

void BoardPicture::placeScenery()
{
    constexpr Vec2 TO_FOOT {0, 30};
    for (size_t cell = 0; cell < m_board.cells.size(); ++cell) {
        const std::string& id = m_board.cells[cell].scenery;
        if (id.empty())
            continue;
        if (!m_drawings.contains(Format("id=\"{}\"", id)))
            throw Mistake(m_board.file, m_board.line + 1 + int(cell / BoardText::COLUMNS), "there is no scenery " + id);
        m_things.push_back({id, m_board.PlaceOfCell(cell) + TO_FOOT, 0.92f + 0.16f * m_board.Scatter(cell + 200)});
    }
}

void BoardPicture::plant()
{
    constexpr Vec2 STEP {58, 46};
    size_t draw = 1000;
    const auto scatter = [&] { return m_board.Scatter(++draw); };
    std::vector<Thing> plants;
    for (float y = HORIZON + 14; y < SIZE.y / 2 + STEP.y; y += STEP.y) {
        for (float x = -SIZE.x / 2; x < SIZE.x / 2; x += STEP.x) {
            const Vec2 foot = Vec2(x, y) + STEP * Vec2 {scatter(), scatter()};
            const bool isAtEdge = std::abs(foot.x) > 535 || foot.y > 305;
            const float kind = scatter(), scale = 0.7f + 0.35f * scatter();
            if (kind < (isAtEdge ? 0.5f : 0.16f) && hasRoom(foot, 24) && hasRoom(foot - Vec2(0, 36), 30))
                plants.push_back({scatter() < 0.6f ? "tree" : "tree2", foot, scale});
            else if (kind > 0.6f && hasRoom(foot, 18))
                plants.push_back({"tuft", foot, scale});
        }
    }
    m_things.insert(m_things.end(), plants.begin(), plants.end());
}

bool BoardPicture::hasRoom(Vec2 inPlace, float inRoom) const
{
    const auto isNear = [inPlace](float room) {
        return [=](const Line& line) { return distanceToLine(inPlace, line.from, line.to) < room; };
    };
    return std::ranges::none_of(m_roads, isNear(inRoom + 6)) && std::ranges::none_of(m_water, isNear(SHORE + 6))
        && std::ranges::none_of(m_things,
                                [=](const Thing& thing) { return distance(inPlace, thing.foot) < inRoom + 42; });
}

// They wind a little, never so far that a piece would seem to leave them.
std::string BoardPicture::pathOfRoads() const
{
    std::string path;
    size_t draw = 300;
    for (const auto& [from, to] : m_roads) {
        const Vec2 way = to - from;
        const Vec2 bend = Vec2(way.y, -way.x) / distance(from, to) * (m_board.Scatter(++draw) < 0.5f ? -26.f : 26.f);
        const Vec2 first = from + way / 3 + bend, second = to - way / 3 - bend;
        path += Format("M{} {}C{:.0f} {:.0f} {:.0f} {:.0f} {} {}", from.x, from.y, first.x, first.y, second.x, second.y,
                       to.x, to.y);
    }
    return path;
}

// Scenery.svg draws the land, and finds the water and the roads under these ids.
std::string BoardPicture::paint() const
{
    std::string water;
    for (const auto& [from, to] : m_water)
        water += Format("M{} {}L{:.0f} {:.0f}", from.x, from.y, to.x, to.y);
    std::string svg = Format(R"(<defs>{}<path id="waterways" d="{}"/><path id="roadways" d="{}"/></defs>)", m_drawings,
                             water, pathOfRoads());
    svg += Format(R"(<g class="board"><use href="#sky{}"/><use href="#land"/>)", m_board.plan.time);
    for (const Thing& thing : m_things)
        svg += Format(R"svg(<use href="#{}" transform="translate({:.0f} {:.0f}) scale({:.2f})"/>)svg", thing.id,
                      thing.foot.x, thing.foot.y, thing.scale);
    return svg
        + Format(R"(<use href="#light{}"/><use href="#weather{}"/><use href="#air"/><use href="#clouds"/></g>)",
                 m_board.plan.time, m_board.plan.weather);
}

std::string BoardPicture::cut(Vec2 inPixels, Vec2 inCentre, float inWidth) const
{
    const Vec2 size = inPixels * (inWidth / inPixels.x), corner = inCentre - size / 2;
    return Format(R"(<svg xmlns="http://www.w3.org/2000/svg" width="{}" height="{}" viewBox="{} {} {} {}">{}</svg>)",
                  inPixels.x, inPixels.y, corner.x, corner.y, size.x, size.y, m_painting);
}

std::string BoardPicture::Whole() const { return cut(SIZE, {}, SIZE.x); }

std::string BoardPicture::MapThumbnail() const
{
    using Square = LocalServer::BoardPlan::Square;
    const Vec2 boss =
        m_board.PlaceOfSquare(std::ranges::find(m_board.plan.squares, Square::BOSS, &Square::category)->id);
    return cut(THUMBNAIL, {boss.x * 0.66f, boss.y - 130}, 560);
}

std::string BoardPicture::EraThumbnail() const
{
    return cut(THUMBNAIL, {m_board.isParallel ? -230.f : 230.f, -130}, 800);
}

}
