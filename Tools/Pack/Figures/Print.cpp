/*
 * Writes a sketch as SVG elements: in colour, as a dark silhouette, or as a glow. A Printer
 * returns what is drawn as text and meanwhile gathers paths, clips, gradients and patterns in
 * m_definitions; whole puts these in front, so it must run after the elements are made. Each
 * mark's path is defined once and then used again for its shadow, line, cloth and clip. The order
 * of the text is the order of painting, with later elements on top.
 */
#include "Tools/Pack/Figures/Print.h"

namespace Pack {

using Engine::Color;
using Engine::Format;

namespace {

constexpr Color INK {0.11f, 0.07f, 0.12f};
// Lines lie under what they surround, so half of each width is seen. They are moved away from the light, and so swell.
constexpr float CONTOUR = 5.8f, LINE = 3.8f, FINE_LINE = 2.6f;
// Of a LINE, 1.9 pixels stick out around the shape. LIGHT has length 1, so the shift leaves about
// 1.05 on the side towards the light and 2.75 on the far side.
constexpr float CONTOUR_SHIFT = 1.7f, LINE_SHIFT = 0.85f;

std::string hex(Color inColor)
{
    // Clamped, as mixed colours may leave the range, and then cut off: 0.5 becomes 127. Alpha
    // isn't part of the text; fill adds it as an attribute.
    const auto byte = [](float part) { return int(std::clamp(part, 0.f, 1.f) * 255); };
    return Format("#{:02x}{:02x}{:02x}", byte(inColor.r), byte(inColor.g), byte(inColor.b));
}

std::string fill(Color inColor)
{
    return Format("fill='{}'", hex(inColor)) + (inColor.a < 1 ? Format(" fill-opacity='{:.2f}'", inColor.a) : "");
}

std::string pathOf(const Mark& inMark)
{
    // The outlines share one path, so overlapping ones merge if they run the same way round. Pairs
    // of numbers after the first are lines to those points.
    std::string path;
    for (const Outline& outline : inMark.outlines) {
        path += 'M';
        for (const Vec2 point : outline)
            path += Format("{:.1f} {:.1f} ", point.x, point.y);
        path += 'Z';
    }
    return path;
}

// The space at the end lets further attributes follow directly.
std::string movedBy(Vec2 inShift) { return Format("x='{:.1f}' y='{:.1f}' ", inShift.x, inShift.y); }
std::string movedFromLight(float inDistance) { return movedBy(Outlines::LIGHT * -inDistance); }

bool isSolid(const Mark& inMark) { return inMark.kind == Mark::Kind::Shape || inMark.kind == Mark::Kind::Trim; }

class Printer {
public:
    Printer(const Sketch& inSketch, std::string_view inPrefix) : m_sketch(inSketch), m_prefix(inPrefix) { }

    std::string Colours()
    {
        std::string backdrop, figure, sparks, all;
        for (const Mark& mark : m_sketch.marks) {
            if (mark.layer == Sketch::BACKDROP) {
                backdrop += print(mark);
                continue;
            }
            // Sparks wait for the next mark and go between its cast shadow and the mark itself, so
            // the shadow doesn't darken them.
            if (mark.kind == Mark::Kind::Spark) {
                sparks += print(mark);
                continue;
            }
            figure += castShadow(mark) + std::exchange(sparks, "") + print(mark);
            // Gathers the bare outlines for the mask.
            all += use(mark, "");
        }
        // The mask keeps the shadows on the figure.
        const std::string mask = newId();
        // White parts of a mask let the figure through. The stroke is a little wider than LINE, so
        // that the lines around the marks aren't cut off along with the shadows.
        m_definitions += Format("<mask id='{}' maskUnits='userSpaceOnUse' x='-512' y='-512' width='2048' height='2048'>"
                                "<g fill='#fff' stroke='#fff' stroke-width='{}'>{}</g></mask>",
                                mask, LINE + 1, all);
        // The contour lies over the backdrop and under the figure, outside the mask, which would
        // trim it.
        return whole(backdrop + silhouette(INK, CONTOUR, movedFromLight(CONTOUR_SHIFT))
                     + Format("<g mask='url(#{})'>{}</g>", mask, figure));
    }

    std::string Shadow() { return whole(silhouette(INK, CONTOUR)); }

    std::string Glow()
    {
        // The sketch must have an "aura" value; one that is no colour counts as white.
        const Color aura = Color::Parse(m_sketch.values.at("aura")).value_or(Color::WHITE);
        const std::string blur = newId();
        m_definitions += Format("<filter id='{}' color-interpolation-filters='sRGB'>"
                                "<feGaussianBlur stdDeviation='11'/></filter>",
                                blur);
        // Half of each stroke lies outside the shape: a blurred band of 20 pixels, with a paler,
        // sharp one of 7.5 on top.
        return whole(Format("<g filter='url(#{})'>{}</g>", blur, silhouette(aura, 40))
                     + silhouette(Engine::Lerp(aura, Color::WHITE, 0.7f), 15));
    }

private:
    std::string whole(const std::string& inElements) const
    {
        return Format("<g stroke-linejoin='round'><defs>{}</defs>\n{}</g>", m_definitions, inElements);
    }

    // The count makes ids unique within one Printer; the prefix has to keep apart those of
    // sketches that share a document.
    std::string newId() { return m_prefix + std::to_string(m_count++); }

    std::string use(const Mark& inMark, std::string_view inAttributes)
    {
        // An empty id means that the path isn't defined yet. The path carries no paint, so it
        // takes fill and stroke from the element that uses it.
        std::string& id = m_paths[&inMark];
        if (id.empty()) {
            id = newId();
            m_definitions += Format("<path id='{}' d='{}'/>\n", id, pathOf(inMark));
        }
        return Format("<use href='#{}' {}/>", id, inAttributes);
    }

    std::string silhouette(Color inColor, float inWidth, std::string_view inPlace = "")
    {
        std::string all;
        for (const Mark& mark : m_sketch.marks) {
            // Trims, sparks and glows don't widen the silhouette.
            if (mark.layer != Sketch::BACKDROP && mark.kind == Mark::Kind::Shape)
                all += use(mark, inPlace);
        }
        return Format("<g fill='{0}' stroke='{0}' stroke-width='{1}'>{2}</g>\n", hex(inColor), inWidth, all);
    }

    std::string castShadow(const Mark& inMark)
    {
        // The broader the piece, the farther its shadow falls, unless the mark sets its own reach:
        // a breadth of 50 gives 8, so the shadow lies 3.6 to the right and 8 down.
        const float reach = inMark.cast.value_or(std::clamp(Outlines::Breadth(inMark.outlines) * 0.16f, 5.f, 14.f));
        if (inMark.kind != Mark::Kind::Shape || reach == 0)
            return "";
        return use(inMark,
                   movedBy({reach * 0.45f, reach}) + Format("fill='{}' fill-opacity='0.3'", hex(inMark.shadow)));
    }

    std::string print(const Mark& inMark)
    {
        // Fades to the same colour with alpha 0, so the rim doesn't change its hue. Such a mark
        // gets no line, shade or inner marks.
        if (inMark.kind == Mark::Kind::Glow)
            return use(inMark,
                       gradient("radialGradient", "", inMark.paint.color, 0.15f, inMark.paint.color.WithAlpha(0)));
        const Color color = inMark.paint.color;
        std::string text, inside;
        // The line comes first, so that the cloth covers its inner half.
        if (isSolid(inMark)) {
            const float width = inMark.kind == Mark::Kind::Shape ? LINE : FINE_LINE;
            const Color line = Engine::Lerp(INK, Paint::Darker(Paint::Darker(color)), 0.5f);
            text +=
                use(inMark,
                    movedFromLight(LINE_SHIFT) + Format("fill='none' stroke='{}' stroke-width='{}'", hex(line), width));
        }
        // A shape of breadth 60 gets a shade of 12. Other kinds stay flat unless they set one.
        const float shade = inMark.shade.value_or(
            inMark.kind == Mark::Kind::Shape ? std::clamp(Outlines::Breadth(inMark.outlines) * 0.2f, 2.f, 28.f) : 0);
        if (shade == 0) {
            text += cloth(inMark, inMark.paint);
        } else if (Paint::IsDark(color)) {
            // A darker shade would hardly show on dark cloth, so it is the other way round: a
            // glimmering base, covered by the true colour moved away from the light, which leaves
            // a bright rim of at most 5 pixels. The base needs no pattern, as the cover brings it.
            text += cloth(inMark, {Paint::Glimmer(color), "", inMark.paint.hem});
            inside += cover(inMark, movedFromLight(std::min(5.f, shade * 0.4f)));
        } else {
            // The whole cloth is laid in shade, then the lit cloth over it, moved up and to the
            // left. For a shade of 12 that is 12 and 3.6, and the right and lower edges stay dark.
            text += cloth(inMark, inMark.paint.InShade());
            inside += cover(inMark, movedBy({-shade, -shade * 0.3f}));
        }
        // Inner marks come after the cover, or it would hide them.
        for (const Mark& mark : inMark.within)
            inside += print(mark);
        if (inside.empty())
            return text + '\n';
        // The clip keeps the moved cover and the inner marks within the outline; the line lies
        // outside the group and isn't cut.
        return Format("{}<g clip-path='url(#{})'>{}</g>\n", text, clip(inMark, ""), inside);
    }

    std::string cloth(const Mark& inMark, const Paint& inPaint)
    {
        std::string text = use(inMark, fill(inPaint.color));
        // The hem's colour is clear down to 0.45 of the height and full at the bottom.
        if (const std::optional<Color>& hem = inPaint.hem)
            text += use(inMark, gradient("linearGradient", "x2='0' y2='1'", hem->WithAlpha(0), 0.45f, *hem));
        if (!inPaint.pattern.empty())
            text += use(inMark, pattern(inPaint.pattern) + Format(" fill-opacity='{}'", inPaint.patternAlpha));
        return text;
    }

    // All of its cloth but an edge: the same outline at another place.
    std::string cover(const Mark& inMark, const std::string& inPlace)
    {
        if (!inMark.paint.hem && inMark.paint.pattern.empty())
            return use(inMark, inPlace + fill(inMark.paint.color));
        // Here the clip is moved and not the cloth, so hem and pattern lie exactly over those of
        // the shaded cloth beneath.
        return Format("<g clip-path='url(#{})'>{}</g>", clip(inMark, inPlace), cloth(inMark, inMark.paint));
    }

    std::string clip(const Mark& inMark, std::string_view inAttributes)
    {
        const std::string id = newId();
        // The call to use may first add the path to the definitions; this text is appended after
        // it.
        m_definitions += Format("<clipPath id='{}'>{}</clipPath>", id, use(inMark, inAttributes));
        return id;
    }

    // These two return the attribute that fills with what they define.
    std::string gradient(std::string_view inKind, std::string_view inWay, Color inFrom, float inStart, Color inTo)
    {
        const auto stop = [](float offset, Color color) {
            return Format("<stop offset='{}' stop-color='{}' stop-opacity='{:.2f}'/>", offset, hex(color), color.a);
        };
        const std::string id = newId();
        m_definitions +=
            Format("<{0} id='{1}' {2}>{3}{4}</{0}>", inKind, id, inWay, stop(inStart, inFrom), stop(1, inTo));
        return Format("fill='url(#{})'", id);
    }

    std::string pattern(const std::string& inKey)
    {
        // Defined once for each key, however many marks use it. Its marks are drawn on a field of
        // 100 by 100, which is scaled to the size of the tile.
        if (!m_patterns.contains(inKey)) {
            const Sketch::Pattern& pattern = m_sketch.patterns.at(inKey);
            std::string marks;
            for (const Mark& mark : pattern.marks)
                marks += print(mark);
            m_patterns[inKey] = newId();
            m_definitions += Format("<pattern id='{0}' patternUnits='userSpaceOnUse' width='{1}' height='{1}' "
                                    "viewBox='0 0 100 100'>{2}</pattern>",
                                    m_patterns[inKey], pattern.size, marks);
        }
        return Format("fill='url(#{})'", m_patterns[inKey]);
    }

    // Must outlive the printer and stay unchanged, since m_paths knows the marks by their
    // addresses.
    const Sketch& m_sketch;
    std::string m_prefix;
    int m_count = 0;
    std::string m_definitions;
    std::map<const Mark*, std::string> m_paths; // the ids of those that are defined
    std::map<std::string, std::string> m_patterns;
};

}

std::string Print(const Sketch& inSketch, Inking inInking, std::string_view inPrefix)
{
    // A new printer for each call, so ids start from 0 again and definitions don't carry over.
    Printer printer(inSketch, inPrefix);
    return inInking == Inking::Shadow ? printer.Shadow()
        : inInking == Inking::Glow    ? printer.Glow()
                                      : printer.Colours();
}

}
