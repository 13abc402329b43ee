/*
 * Compares two lists of painted shapes and works out the rectangles in which the new picture can
 * differ from the old one. ChangedAreas first drops the equal head and tail of both lists, then
 * partnersOf pairs the remaining shapes by their look. A pair that keeps its order costs nothing,
 * while a remaining shape without such a pair has its place added to Areas. That class clips,
 * joins and limits the rectangles as they come, so they don't overlap when Take hands them over.
 */
#include "Engine/Graphics/ChangedAreas.h"

#include <numeric>

namespace Engine {

namespace {

// The areas that are to be drawn anew. Each costs a pass over the batches that it meets, so there are few.
class Areas {
public:
    explicit Areas(const PixelArea& inWhole) : m_whole(inWhole) { }

    void Add(const PixelArea& inPlace)
    {
        PixelArea area = inPlace.In(m_whole);
        if (area.Pixels() == 0 || IsWhole())
            return;
        // What joins one area can reach the next.
        for (size_t i = 0; i < m_areas.size();) {
            if (!isWorthJoining(area, m_areas[i])) {
                ++i;
                continue;
            }
            area = area.With(m_areas[i]);
            m_areas.erase(m_areas.begin() + ptrdiff_t(i));
            i = 0;
        }
        m_areas.push_back(area);
        if (m_areas.size() > MOST)
            joinNearest();
        int64_t pixels = 0;
        for (const PixelArea& each : m_areas)
            pixels += each.Pixels();
        // The areas don't overlap, so their sum is the true number of pixels. Beyond three
        // quarters the whole is taken: of 1000 by 1000 pixels, more than 750000.
        if (pixels * 4 > m_whole.Pixels() * 3)
            m_areas = {m_whole};
    }

    bool IsWhole() const { return m_areas.size() == 1 && m_areas[0] == m_whole; }
    std::vector<PixelArea> Take() { return std::move(m_areas); }

private:
    static constexpr size_t MOST = 8;
    static constexpr int64_t PASS = 4096; // a pass costs as much as some pixels

    static int64_t waste(const PixelArea& a, const PixelArea& b)
    {
        return a.With(b).Pixels() - a.Pixels() - b.Pixels();
    }
    static bool isWorthJoining(const PixelArea& a, const PixelArea& b)
    {
        // Two areas of 10 by 10 with a gap of 10 between them span 30 by 10, which wastes 100
        // pixels and is cheaper than another pass.
        return a.In(b).Pixels() > 0 || waste(a, b) < PASS;
    }

    void joinNearest()
    {
        size_t first = 0, second = 1;
        for (size_t i = 0; i < m_areas.size(); ++i) {
            for (size_t k = i + 1; k < m_areas.size(); ++k) {
                if (waste(m_areas[i], m_areas[k]) < waste(m_areas[first], m_areas[second]))
                    std::tie(first, second) = std::pair {i, k};
            }
        }
        const PixelArea joined = m_areas[first].With(m_areas[second]);
        // The second index is the larger one, so erasing it first leaves the other valid. Add then
        // starts with two areas fewer, which ends the recursion.
        m_areas.erase(m_areas.begin() + ptrdiff_t(second));
        m_areas.erase(m_areas.begin() + ptrdiff_t(first));
        Add(joined);
    }

    PixelArea m_whole;
    std::vector<PixelArea> m_areas;
};

using Order = std::vector<uint32_t>;

Order byLook(std::span<const PaintedShape> inShapes)
{
    Order order(inShapes.size());
    std::iota(order.begin(), order.end(), 0u);
    // Equal looks keep their order of drawing, so the first of them before is paired with the
    // first of them now.
    std::ranges::stable_sort(order, {}, [inShapes](uint32_t i) { return inShapes[i].look; });
    return order;
}

// For each shape of before the same one of now, or none.
std::vector<std::optional<uint32_t>> partnersOf(std::span<const PaintedShape> inBefore,
                                                std::span<const PaintedShape> inNow)
{
    std::vector<std::optional<uint32_t>> partners(inBefore.size());
    const Order before = byLook(inBefore), now = byLook(inNow);
    // Both orders rise by look, so the smaller look has no partner left and is passed over. Looks
    // 7, 3 before and 3, 9 now pair the second shape with the first and leave 7 alone.
    for (size_t i = 0, k = 0; i < before.size() && k < now.size();) {
        const uint64_t old = inBefore[before[i]].look, fresh = inNow[now[k]].look;
        if (old == fresh)
            partners[before[i++]] = now[k++];
        else if (old < fresh)
            ++i;
        else
            ++k;
    }
    return partners;
}

}

PixelArea PixelArea::In(const PixelArea& inOther) const
{
    // Areas that don't meet give a right below the left, such as 20 to 10, which Pixels counts as
    // 0.
    return {std::max(left, inOther.left), std::max(bottom, inOther.bottom), std::min(right, inOther.right),
            std::min(top, inOther.top)};
}

PixelArea PixelArea::With(const PixelArea& inOther) const
{
    return {std::min(left, inOther.left), std::min(bottom, inOther.bottom), std::max(right, inOther.right),
            std::max(top, inOther.top)};
}

std::vector<PixelArea> ChangedAreas(std::span<const PaintedShape> inBefore, std::span<const PaintedShape> inNow,
                                    const PixelArea& inWhole)
{
    // Most of a picture stays, and what moves lies close together in the order of drawing.
    const auto first = std::ranges::mismatch(inBefore, inNow);
    inBefore = {first.in1, inBefore.end()};
    inNow = {first.in2, inNow.end()};
    while (!inBefore.empty() && !inNow.empty() && inBefore.back() == inNow.back()) {
        inBefore = inBefore.first(inBefore.size() - 1);
        inNow = inNow.first(inNow.size() - 1);
    }

    // Outside the areas of all that is new, gone or in another order, each pixel gets the same colours as before.
    Areas areas(inWhole);
    std::vector<bool> stays(inNow.size());
    const auto partners = partnersOf(inBefore, inNow);
    uint32_t next = 0;
    for (size_t i = 0; i < inBefore.size(); ++i) {
        // A pair stays only if its partner comes after the last one kept. With A, B, C before and
        // C, A, B now, the partners are 1, 2 and 0: A and B stay, and C counts as gone here and as
        // new below.
        if (partners[i] && *partners[i] >= next) {
            stays[*partners[i]] = true;
            next = *partners[i] + 1;
        } else {
            areas.Add(inBefore[i].place);
        }
    }
    for (size_t i = 0; i < inNow.size(); ++i) {
        if (!stays[i])
            areas.Add(inNow[i].place);
    }
    return areas.Take();
}

}
