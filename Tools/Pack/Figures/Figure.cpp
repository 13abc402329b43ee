/*
 * Places a sketched character on a page and cuts SVG pictures out of it. The constructor works out
 * a scale and a shift that bring the sketch within the margins; viewOf then picks a part of the
 * sketch, and Picture prints the marks into an <svg> with that part as its viewBox. Views are in
 * the sketch's own units, while Face and Crown answer in those of the page. FigureInDrawing and
 * DrawSheet build on this for one figure or many.
 */
#include "Tools/Pack/Figures/Figure.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Tools/Pack/Drawing.h"
#include "Tools/Pack/Figures/Pieces.h"
#include "Tools/Pack/Workplace.h"

namespace Pack {

using Engine::Format;
using Engine::Rect;

namespace {

constexpr float PAGE = Sketch::PAGE;
constexpr float GROUND = Sketch::GROUND;
constexpr float MARGIN = 12;

// Glows are left out, so light that spreads over the edge does not make the figure smaller.
Rect boundsOf(const Sketch& inSketch)
{
    std::vector<Outline> corners;
    for (const Mark& mark : inSketch.marks) {
        const Rect bounds = Outlines::Bounds(mark.outlines);
        if (mark.kind != Mark::Kind::Glow)
            corners.push_back({bounds.Min(), bounds.Max()});
    }
    return Outlines::Bounds(corners);
}

// Moves the view towards what he holds, if that brings it in while he stays near the middle.
Rect withThing(Rect inView, const Sketch& inSketch)
{
    float left = 0, right = 0; // how far it reaches beyond the view
    for (const Mark& mark : inSketch.marks) {
        const Rect bounds = Outlines::Bounds(mark.outlines);
        // Marks that begin below the view are skipped, since moving sideways could not show them.
        if (mark.layer != inSketch.thingLayer || mark.kind == Mark::Kind::Glow || bounds.y > inView.Max().y)
            continue;
        left = std::max(left, inView.x - bounds.x);
        right = std::max(right, bounds.Max().x - inView.Max().x);
    }
    const float farthest = inView.width / 6;
    // If it sticks out on both sides, the shorter way wins: 30 left and 80 right give -30. If it
    // sticks out on neither, the way is 0.
    const float way = right == 0 || (left > 0 && left < right) ? -left : right;
    // For a view 240 wide, farthest is 40 and the limit 100: a way of 30 is taken whole, one of 70
    // is cut to 40, and at 100 the view stays put.
    if (std::abs(way) < farthest * 2.5f)
        inView.x += std::clamp(way, -farthest, farthest);
    return inView;
}

}

Figure::Figure(const Pieces& inPieces, std::string_view inCharacter, std::string_view inForm, std::string_view inPose)
    : m_sketch(
          Sketch::Of(inPieces, "Figure",
                     {{"who", std::string(inCharacter)}, {"form", std::string(inForm)}, {"pose", std::string(inPose)}}))
{
    // Whoever reaches beyond the page steps aside, and then back.
    const Rect bounds = boundsOf(m_sketch);
    // The height in the sketch that will land on GROUND. If the lowest point is 20 below PAGE -
    // MARGIN, this is GROUND + 20, which lifts the figure by as much.
    const float ground = std::max(GROUND, bounds.Max().y + MARGIN - (PAGE - GROUND));
    // Never enlarges. The last term brings the highest point to MARGIN while the ground stays
    // where it is.
    m_scale = std::min({1.f, (PAGE - 2 * MARGIN) / bounds.width, (GROUND - MARGIN) / (ground - bounds.y)});
    m_shift = Vec2 {PAGE / 2, GROUND} - Vec2 {PAGE / 2, ground} * m_scale;
    // A left edge that would land at 4 is pushed right by 8. The scaled width fits between the
    // margins, so at most one of these two steps has work to do.
    m_shift.x += std::max(0.f, MARGIN - (bounds.x * m_scale + m_shift.x));
    m_shift.x -= std::max(0.f, bounds.Max().x * m_scale + m_shift.x - (PAGE - MARGIN));
}

Vec2 Figure::Crown() const
{
    constexpr float HAIR_ABOVE_FACE = 85; // in the units of a head
    return Face() - Vec2(0, HAIR_ABOVE_FACE * m_sketch.faceSize * m_scale);
}

Rect Figure::viewOf(Framing inFraming, Vec2 inSize) const
{
    // How high the view is, in the units of a head, and how much of that lies above the face.
    const auto around = [&](float height, float above) {
        // Keeps the proportions of the picture: 400 by 560 at height 440 and faceSize 1 gives a
        // view of about 314 by 440. m_scale plays no part, so a figure shrunk to fit its page
        // still gets a close-up with a face of the usual size.
        const Vec2 size = inSize * (height * m_sketch.faceSize / inSize.y);
        return Rect {m_sketch.face.x - size.x / 2, m_sketch.face.y - size.y * above, size.x, size.y};
    };
    switch (inFraming) {
    case Framing::Bust:
        return withThing(around(440, 0.31f), m_sketch);
    case Framing::Head:
        return around(270, 0.53f);
    case Framing::Face:
        return around(184, 0.45f);
    case Framing::Eyes:
        return around(104, 0.3f);
    case Framing::Whole:
        break;
    }
    // The page mapping in reverse: page point 0 is -shift / scale in the sketch. At scale 0.5 the
    // view is two pages wide.
    return {-m_shift.x / m_scale, -m_shift.y / m_scale, PAGE / m_scale, PAGE / m_scale};
}

std::string Figure::Picture(Framing inFraming, Vec2 inSize, Inking inInking, std::string_view inPrefix) const
{
    return SvgOf(Print(m_sketch, inInking, inPrefix), inSize, viewOf(inFraming, inSize));
}

std::string SvgOf(std::string_view inElements, Vec2 inSize, const Rect& inView)
{
    return Format("<svg xmlns='http://www.w3.org/2000/svg' width='{}' height='{}' "
                  "viewBox='{:.1f} {:.1f} {:.1f} {:.1f}'>{}</svg>",
                  inSize.x, inSize.y, inView.x, inView.y, inView.width, inView.height, inElements);
}

std::string FigureInDrawing(const std::filesystem::path& inContent, std::string_view inWords)
{
    std::vector<std::string_view> words = Engine::Strings::Words(inWords);
    constexpr std::string_view USUAL[] = {"", "Normal", "Plain"};
    // Fills in by position: "Enrai" becomes "Enrai Normal Plain". The words come as character,
    // pose, form, but Figure takes the form before the pose, hence the order 0, 2, 1 below.
    while (words.size() < std::size(USUAL))
        words.push_back(USUAL[words.size()]);
    return Figure(Pieces::Of(inContent), words[0], words[2], words[1])
        .Picture(Figure::Framing::Whole, {PAGE, PAGE}, Inking::Colours, Format("{}{}{}", words[0], words[1], words[2]));
}

void DrawSheet(const std::filesystem::path& inContent, const std::filesystem::path& inPicture,
               std::span<const std::string> inWords)
{
    constexpr float WIDTH = 2000;
    const Pieces& pieces = Pieces::Of(inContent);
    // Keeps the words that fit, or takes the fallback if none do. Words that fit nowhere are
    // ignored.
    const auto chosen = [&](const auto& fits, std::vector<std::string> otherwise) {
        std::vector<std::string> words;
        std::ranges::copy_if(inWords, std::back_inserter(words), fits);
        return words.empty() ? otherwise : words;
    };
    const auto characters =
        chosen([&](auto& word) { return Engine::Contains(pieces.Characters(), word); }, pieces.Characters());
    const auto forms = chosen([&](auto& word) { return pieces.Find("Form/" + word); }, {"Plain"});
    const auto poses = chosen([&](auto& word) { return pieces.Find("Pose/" + word); }, {"Normal"});
    const Figure::Framing framing = Engine::Contains(inWords, "Face") ? Figure::Framing::Face
        : Engine::Contains(inWords, "Bust")                           ? Figure::Framing::Bust
                                                                      : Figure::Framing::Whole;

    const size_t count = characters.size() * forms.size() * poses.size();
    // Makes the sheet wider than high: 10 figures give the root of 15, rounded up to 4 columns,
    // and so 3 rows. The minimum avoids an empty second column for a single figure.
    const size_t columns = std::min(count, size_t(std::ceil(std::sqrt(double(count) * 1.5))));
    const float overlap = framing == Figure::Framing::Whole ? 0.76f : 1; // few figures are as wide as their page
    // Each column but the last takes only the overlap share of its width: 4 columns at 0.76 count
    // as 3.28, so 2000 gives 609, unless PAGE is smaller.
    const float size = std::min(PAGE, std::floor(WIDTH / (float(columns - 1) * overlap + 1)));
    std::string elements = "<rect width='100%' height='100%' fill='#cfc4ae'/>";
    for (size_t i = 0; i < count; ++i) {
        // Poses change fastest, then forms, then characters. With 2 forms and 3 poses, number 7 is
        // character 1, form 0, pose 1.
        const Figure figure(pieces, characters[i / poses.size() / forms.size()], forms[i / poses.size() % forms.size()],
                            poses[i % poses.size()]);
        elements += Format("<g transform='translate({} {})'>{}</g>", float(i % columns) * size * overlap,
                           float(i / columns) * size,
                           figure.Picture(framing, {size, size}, Inking::Colours, Format("f{}-", i)));
    }
    const Vec2 sheet {size * (float(columns - 1) * overlap + 1), size * float((count + columns - 1) / columns)};
    WriteFile(inPicture, DrawSvg(SvgOf(elements, sheet, {0, 0, sheet.x, sheet.y})));
}

}
