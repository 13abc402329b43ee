/*
 * Grows lanes and houses on a raster of the town. The constructor of TownGrowth runs a Grower,
 * which marks the written plan on its Ground, cuts a turned grid into lanes for each quarter,
 * leads their ends on to other ways, and then sets houses wherever the squares are still free. All
 * steps share that Ground and one random generator, seeded by the town. A call of between that is
 * added, dropped or moved therefore changes all that grows after it.
 */
#include "Tools/Pack/Town/TownGrowth.h"

#include <random>

namespace Pack {

using namespace Engine;
using Kind = TownText::Kind;

namespace {

constexpr float DEGREE = std::numbers::pi_v<float> / 180;
constexpr float STEP = 6; // in which lanes are walked

// Counter-clockwise where y points up: (1, 0) turned by 90 degrees becomes (0, 1).
Vec2 turned(Vec2 inVector, float inDegrees)
{
    const float cosine = std::cos(inDegrees * DEGREE), sine = std::sin(inDegrees * DEGREE);
    return {inVector.x * cosine - inVector.y * sine, inVector.x * sine + inVector.y * cosine};
}

// What stands on each square of the town: two metres a side.
class Ground {
public:
    // The order is a ranking: set keeps the greater of the old and the new use, so a street drawn
    // across a river leaves its squares CLOSED, whichever of them came first.
    enum Use : uint8_t { FREE, BUILT, WAY, CLOSED };

    explicit Ground(float inEdge)
        : m_side(int(inEdge * 2 / CELL) + 1), m_edge(inEdge), m_cells(size_t(m_side) * m_side, FREE)
    {
    }

    // Beyond the raster all is CLOSED, so lanes stop there and are not led on.
    Use At(Vec2 inPoint) const
    {
        const std::optional<size_t> cell = cellAt(inPoint);
        return cell ? m_cells[*cell] : CLOSED;
    }

    void DrawWay(const std::vector<Vec2>& inPoints, float inWidth, Use inUse)
    {
        for (size_t i = 1; i < inPoints.size(); ++i) {
            const Vec2 way = inPoints[i] - inPoints[i - 1];
            // At least one step, so that two equal points still leave a mark; drawPlan marks
            // landmarks that way. A stretch of 7 metres gets 3 steps, and with both its ends 4
            // marks.
            const int steps = std::max(int(way.Length() / CELL), 1);
            for (int step = 0; step <= steps; ++step)
                drawDisc(inPoints[i - 1] + way * (float(step) / float(steps)), inWidth / 2, inUse);
        }
    }

    void DrawOutline(const std::vector<Vec2>& inPoints, Use inUse)
    {
        // Fills row by row: an outline's sides cross each row an even number of times, and what
        // lies between the first and second crossing, the third and fourth, is inside.
        for (float y = -m_edge; y < m_edge; y += CELL) {
            std::vector<float> crossings;
            for (size_t i = 0; i < inPoints.size(); ++i) {
                const Vec2 a = inPoints[i], b = inPoints[(i + 1) % inPoints.size()];
                // Only one end of a side counts as on the row, so a corner that lies just on it
                // isn't counted twice where the outline passes through. Level sides never pass
                // this test, which also keeps the division below from being by zero.
                if ((a.y <= y) != (b.y <= y))
                    crossings.push_back(a.x + (y - a.y) / (b.y - a.y) * (b.x - a.x));
            }
            std::ranges::sort(crossings);
            for (size_t i = 0; i + 1 < crossings.size(); i += 2) {
                for (float x = crossings[i]; x < crossings[i + 1]; x += CELL)
                    set({x, y}, inUse);
            }
        }
    }

    // False when something is there already.
    bool Build(const House& inHouse)
    {
        // The squares are gathered first and marked only when all are free, so a refused house
        // leaves no trace. Probes lie half a square apart, so that even a turned house steps over
        // no square that lies wholly under it.
        std::vector<size_t> cells;
        for (float x = -inHouse.size.x / 2; x <= inHouse.size.x / 2; x += CELL / 2) {
            for (float y = -inHouse.size.y / 2; y <= inHouse.size.y / 2; y += CELL / 2) {
                const std::optional<size_t> cell = cellAt(inHouse.middle + turned({x, y}, inHouse.turned));
                if (!cell || m_cells[*cell] != FREE)
                    return false;
                cells.push_back(*cell);
            }
        }
        for (const size_t cell : cells)
            m_cells[cell] = BUILT;
        return true;
    }

private:
    static constexpr float CELL = 2;

    std::optional<size_t> cellAt(Vec2 inPoint) const
    {
        // Rounded down, not towards zero: a point one metre outside the edge gives -0.5, which a
        // plain cast would make square 0, inside the town.
        const int x = int(std::floor((inPoint.x + m_edge) / CELL)), y = int(std::floor((inPoint.y + m_edge) / CELL));
        if (x < 0 || y < 0 || x >= m_side || y >= m_side)
            return {};
        return size_t(y) * m_side + x;
    }
    void set(Vec2 inPoint, Use inUse)
    {
        if (const std::optional<size_t> cell = cellAt(inPoint))
            m_cells[*cell] = std::max(m_cells[*cell], inUse);
    }
    void drawDisc(Vec2 inMiddle, float inRadius, Use inUse)
    {
        // The marks fill a square, corners included. For a lane of 5 metres they lie at -2.5, -0.5
        // and 1.5 from its middle, both ways.
        for (float x = -inRadius; x <= inRadius; x += CELL) {
            for (float y = -inRadius; y <= inRadius; y += CELL)
                set(inMiddle + Vec2(x, y), inUse);
        }
    }

    int m_side;
    float m_edge;
    std::vector<Use> m_cells;
};

class Grower {
public:
    Grower(const TownText& inTown, TownGrowth& outGrowth)
        : m_town(inTown), m_growth(outGrowth), m_ground(inTown.edge), m_chance(inTown.seed)
    {
    }

    void Grow()
    {
        // Must come first: walk ends a lane where the ground is CLOSED, and only the plan closes
        // any.
        drawPlan();
        for (const TownText::Thing& thing : m_town.things) {
            if (thing.kind == Kind::QUARTER)
                growLanes(thing);
        }
        // All lanes have to be marked before the first is led on, as leadOn looks for ways on the
        // ground. They are marked again afterwards, so that no house is built on the lengthened
        // ends.
        drawLanes();
        for (std::vector<Vec2>& lane : m_growth.lanes) {
            leadOn(lane.front(), lane.back());
            leadOn(lane.back(), lane.front());
        }
        drawLanes();
        // The large houses of avenues and streets choose their ground before those of the lanes,
        // as whoever builds first keeps it.
        for (const TownText::Thing& thing : m_town.things) {
            if (thing.kind == Kind::AVENUE || thing.kind == Kind::STREET)
                growHouses(SoftCurve(thing.points, false), thing.width, {16, 22});
        }
        constexpr float YARD = 32; // both sides' houses; behind them stand smaller ones
        // First a row right beside each lane, then one as if the lane were 37 metres wide, which
        // begins 18.5 metres from its middle.
        for (const float distance : {TownGrowth::LANE_WIDTH, TownGrowth::LANE_WIDTH + YARD}) {
            for (const std::vector<Vec2>& lane : m_growth.lanes)
                growHouses(lane, distance, distance > YARD ? Vec2(8, 9) : Vec2(10, 12));
        }
    }

private:
    void drawPlan()
    {
        // Half of it lies on each side: a river of 20 metres closes a strip of 32.
        constexpr float BANK = 12; // of water and rails that stays free
        for (const TownText::Thing& thing : m_town.things) {
            if (IsOutline(thing.kind))
                m_ground.DrawOutline(SoftCurve(thing.points, true), Ground::CLOSED);
            else if (thing.kind == Kind::AVENUE || thing.kind == Kind::STREET)
                m_ground.DrawWay(SoftCurve(thing.points, false), thing.width, Ground::WAY);
            else if (thing.kind == Kind::LANDMARK)
                m_ground.DrawWay({thing.points[0], thing.points[0]}, TownGrowth::LANDMARK_WIDTH, Ground::CLOSED);
            else if (thing.kind != Kind::QUARTER && thing.kind != Kind::STATION)
                m_ground.DrawWay(SoftCurve(thing.points, false), thing.width + BANK, Ground::CLOSED);
        }
    }

    // Between two equally near quarters the earlier in the text wins. There must be at least one,
    // which holds because lanes grow only from a quarter.
    const TownText::Thing& quarterAt(Vec2 inPoint) const
    {
        const TownText::Thing* nearest = nullptr;
        for (const TownText::Thing& thing : m_town.things) {
            if (thing.kind == Kind::QUARTER
                && (!nearest || (thing.points[0] - inPoint).Length() < (nearest->points[0] - inPoint).Length()))
                nearest = &thing;
        }
        return *nearest;
    }

    // A grid over the whole town, of which the quarter keeps its part.
    void growLanes(const TownText::Thing& inQuarter)
    {
        const float reach = m_town.edge;
        for (const bool isAcross : {false, true}) {
            const float gap = isAcross ? inQuarter.blocks.y : inQuarter.blocks.x;
            // Blocks of 40 metres put the lanes 34 to 46 metres apart. The gap must be above zero,
            // or this loop would not end; ReadTown refuses blocks under 30.
            for (float offset = -reach; offset < reach; offset += gap * between(0.85f, 1.15f)) {
                std::vector<Vec2> lane;
                for (float along = -reach; along < reach; along += STEP) {
                    const Vec2 place = isAcross ? Vec2(along, offset) : Vec2(offset, along);
                    walk(inQuarter, inQuarter.points[0] + turned(place, inQuarter.turned), lane);
                }
                // A lane may still be open when its line runs out.
                finish(lane);
            }
        }
    }

    void walk(const TownText::Thing& inQuarter, Vec2 inPoint, std::vector<Vec2>& ioLane)
    {
        // The limit is drawn anew for each point, so the town's rim is ragged: with an edge of
        // 1000, it lies between 970 and 1000. Quarters are compared by address, so both must be
        // elements of the town's own list.
        const bool isOpen = inPoint.Length() < m_town.edge * between(0.97f, 1) && m_ground.At(inPoint) != Ground::CLOSED
            && &quarterAt(inPoint) == &inQuarter;
        if (isOpen)
            ioLane.push_back(inPoint);
        else
            finish(ioLane);
    }

    void finish(std::vector<Vec2>& ioLane)
    {
        // Six points are five steps, or 30 metres. The ends are enough, since the points between
        // lie on a straight line. The list is emptied even if the piece was too short, and gathers
        // the next one.
        constexpr size_t SHORTEST = 6;
        if (ioLane.size() >= SHORTEST)
            m_growth.lanes.push_back({ioLane.front(), ioLane.back()});
        ioLane.clear();
    }

    void drawLanes()
    {
        for (const std::vector<Vec2>& lane : m_growth.lanes)
            m_ground.DrawWay(lane, TownGrowth::LANE_WIDTH, Ground::WAY);
    }

    // Where quarters meet, a lane goes on to the next way, if nothing else lies between.
    void leadOn(Vec2& ioEnd, Vec2 inBegin) const
    {
        constexpr float FARTHEST = 60;
        const Vec2 direction = (ioEnd - inBegin) / (ioEnd - inBegin).Length();
        // The first square that isn't free decides: a way becomes the new end, anything else
        // leaves the lane as it was, as does finding nothing within 60 metres.
        for (float way = TownGrowth::LANE_WIDTH; way <= FARTHEST; ++way) {
            const Vec2 place = ioEnd + direction * way;
            const Ground::Use use = m_ground.At(place);
            if (use == Ground::WAY)
                ioEnd = place;
            if (use != Ground::FREE)
                return;
        }
    }

    void growHouses(const std::vector<Vec2>& inWay, float inWidth, Vec2 inSize)
    {
        for (const float side : {-1.f, 1.f}) {
            // Both are measured along the whole way, so the spacing carries on around bends: with
            // parts of 10 metres each, a house due at 12 begins 2 metres into the second. A part
            // without length gets no house.
            float next = between(2, 10);
            float walked = 0;
            for (size_t i = 1; i < inWay.size(); ++i) {
                const Vec2 way = inWay[i] - inWay[i - 1];
                const float length = way.Length();
                for (; next < walked + length;
                     next += growHouse(inWay[i - 1], way, next - walked, side, inWidth, inSize))
                    ;
                walked += length;
            }
        }
    }

    // How far it is to the next one.
    float growHouse(Vec2 inFrom, Vec2 inWay, float inAlong, float inSide, float inWidth, Vec2 inSize)
    {
        const Vec2 direction = inWay / inWay.Length();
        const Vec2 away = Vec2(-direction.y, direction.x) * inSide;
        // Braces fix the order of the two random draws, length before depth; the arguments of a
        // call in parentheses could be evaluated in either order.
        const Vec2 size {inSize.x * between(0.7f, 1.4f), inSize.y * between(0.7f, 1.3f)};
        const float garden = between(1.5f, 4);
        // Measured from the middle of the way: with a width of 5, a garden of 2 and a depth of 12,
        // the house's middle lies 2.5 + 2 + 6 = 10.5 metres away.
        const House house {inFrom + direction * (inAlong + size.x / 2) + away * (inWidth / 2 + garden + size.y / 2),
                           size, std::atan2(direction.y, direction.x) / DEGREE};
        constexpr float LEFT_EMPTY = 0.06f;
        if (house.middle.Length() < m_town.edge && between(0, 1) > LEFT_EMPTY && m_ground.Build(house))
            m_growth.houses.push_back(house);
        // The same whether or not the house was built, so an occupied place stays a gap and isn't
        // tried again with a smaller house.
        return size.x + between(1, 4);
    }

    // Not the standard's distributions: they may differ from one library to another.
    float between(float inFrom, float inTo)
    {
        // The upper 24 bits fit a float exactly, so the fraction is at least 0 and stays below 1.
        return inFrom + (inTo - inFrom) * float(m_chance() >> 8) / float(1 << 24);
    }

    const TownText& m_town;
    TownGrowth& m_growth;
    Ground m_ground;
    std::mt19937 m_chance;
};

}

TownGrowth::TownGrowth(const TownText& inTown) { Grower(inTown, *this).Grow(); }

std::vector<Vec2> SoftCurve(const std::vector<Vec2>& inPoints, bool inIsClosed)
{
    constexpr int PARTS = 8;
    const int count = int(inPoints.size());
    const auto point = [&](int index) {
        // An outline wraps around, so that -1 means its last point. An open line repeats its end
        // points, which makes the curve set out straight towards the next point if there are only
        // two.
        return inPoints[inIsClosed ? (index + count) % count : std::clamp(index, 0, count - 1)];
    };
    std::vector<Vec2> curve;
    for (int i = 0; i < (inIsClosed ? count : count - 1); ++i) {
        const Vec2 from = point(i), to = point(i + 1);
        const Vec2 before = to - point(i - 1), after = point(i + 2) - from;
        // As strong as this part is long: a far neighbour must not throw the curve about.
        const float length = (to - from).Length();
        const Vec2 begin = before * (length / before.Length()), end = after * (length / after.Length());
        for (int part = 0; part < PARTS; ++part) {
            // Cubic Hermite weights: at t = 0 the curve is just at from, and halfway it is half of
            // each point plus an eighth of begin less an eighth of end. t never reaches 1, as the
            // next part begins with that point.
            const float t = float(part) / PARTS, t2 = t * t, t3 = t2 * t;
            curve.push_back(from * (2 * t3 - 3 * t2 + 1) + begin * (t3 - 2 * t2 + t) + to * (3 * t2 - 2 * t3)
                            + end * (t3 - t2));
        }
    }
    // No next part adds the last point of an open line: three points give 2 * 8 + 1 = 17, but 24
    // as an outline.
    if (!inIsClosed)
        curve.push_back(inPoints.back());
    return curve;
}

}
