/*
 * Turns a styled text into placed glyphs and character boxes, and paints them. LayOut reads the
 * markup, shapes it, fits it to the box, cuts it into lines and places these item by item. Until
 * then lengths are counted along and across the reading direction at the unscaled font size;
 * toBox, letterWidth and scale turn them into box coordinates. Draw uses only the stored results
 * and the current style, so it can run again with other colours without a new layout.
 */
#include "Engine/Text/TextContent.h"

#include "Engine/Graphics/Painter.h"

namespace Engine {

namespace {

constexpr float BOLD_WEIGHT = 0.02f; // in parts of the font size
constexpr float ITALIC_SLANT = 0.2f;

// How much of the free room lies before the text.
float partBefore(TextAlign inAlign)
{
    return inAlign == TextAlign::Centre ? 0.5f : inAlign == TextAlign::Right ? 1.f : 0.f;
}

float partBefore(TextAlignVertical inAlign)
{
    return inAlign == TextAlignVertical::Middle ? 0.5f : inAlign == TextAlignVertical::Bottom ? 1.f : 0.f;
}

Rect inset(const Rect& inRect, Vec2 inEdge) { return Rect::Between(inRect.Min() + inEdge, inRect.Max() - inEdge); }

// What each gap between a line's characters gains so that it fills the room. Without spaces it is all for the letters.
struct Stretch {
    float atSpaces = 0;
    float atOthers = 0;

    // Blanks at the line's end get no share, as they would push the last letter off the edge. For
    // "ab cd" with a room of 30 and a part of 0.2, the one space gains 24 and the three other gaps
    // 2 each. The lower bound of 1 avoids dividing by zero where a line has no such gaps.
    static Stretch Of(const TextMarkup& inMarkup, const TextLine& inLine, float inRoom, float inPartOfLetters)
    {
        const auto begin = inMarkup.items.begin() + std::ptrdiff_t(inLine.begin);
        const auto end = inMarkup.items.begin() + std::ptrdiff_t(inLine.end);
        const auto last = std::find_if(std::reverse_iterator(end), std::reverse_iterator(begin),
                                       [](const TextItem& item) { return item.code != ' '; });
        const auto spaces = std::count_if(begin, last.base(), [](const TextItem& item) { return item.code == ' '; });
        const float forLetters = spaces > 0 ? inRoom * inPartOfLetters : inRoom;
        const std::ptrdiff_t letters = last.base() - begin - 1 - spaces;
        return {(inRoom - forLetters) / float(std::max<std::ptrdiff_t>(spaces, 1)),
                forLetters / float(std::max<std::ptrdiff_t>(letters, 1))};
    }
};

}

// What is placed: the text itself, or the dots that stand for its rest.
struct TextLayout::Content::Source {
    const TextMarkup& markup;
    const TextShaping& shaping;
    // False for the dots: they are no characters of the text and get no box in `characters`.
    bool isCounted;
};

// Where the next item goes, in the reading direction and across it, before scaling.
struct TextLayout::Content::Place {
    float along;
    float across; // the base line
    float begin;  // the line's edges
    float end;
    Stretch stretch;
};

void TextLayout::Content::LayOut()
{
    glyphs.clear();
    characters.clear();
    size = {};
    scale = letterWidth = 1;
    lineCount = 0;
    isOverflowing = false;
    if (text.empty() || !style.font)
        return;

    TextMarkup markup = TextMarkup::Read(text, style);
    const TextShaping shaping = TextShaping::Make(markup, style);
    TextStyle fitted = style;
    // Sets scale and letterWidth, on which room() depends, and the line spacing in `fitted`. So it
    // has to come before both room() and the final cut.
    fit(markup, shaping, fitted);
    const Vec2 room = this->room();
    TextLines lines = TextLines::Cut(markup, shaping, fitted, {style.isWrapped ? room.x : 0, room.y});
    isOverflowing = (room.x > 0 && lines.width > room.x + TextLines::TOLERANCE)
        || (room.y > 0 && lines.height > room.y + TextLines::TOLERANCE);

    TextMarkup dots;
    TextShaping dotsShaping;
    if (isOverflowing && style.overflow == TextOverflow::Ellipsis) {
        dots = TextMarkup::Read("…", style);
        dotsShaping = TextShaping::Make(dots, style);
    }
    // Leaves room for the dots' advance; when truncating there are none and the whole width is
    // used.
    if (isOverflowing && style.overflow != TextOverflow::Overflow)
        lines.Shorten(markup, fitted, room, dots.items.empty() ? 0 : dots.items[0].advance);

    lineCount = lines.lines.size();
    // One box for each character, also for those on dropped lines, so that an index means the same
    // character however much is shown.
    characters.resize(size_t(markup.characterCount));
    // Without a width limit the longest line sets the width in which the others are aligned.
    const Vec2 free {room.x > 0 ? room.x : lines.width, room.y > 0 ? room.y - lines.height : 0};
    // toBox reads this for vertical text, so it must be set before any line is placed.
    m_acrossEnd = lines.height + free.y;
    // Vertical lines are counted from the right, so the share is turned round: with 40 free, Left
    // starts at 40 and the last line ends at the box's left edge.
    float across = free.y * (style.isVertical ? 1 - partBefore(style.align) : partBefore(style.alignVertical));
    for (const TextLine& line : lines.lines) {
        const TextAlign align =
            line.begin < line.end ? markup.styles[markup.items[line.begin].style].align : style.align;
        const float rest = free.x - line.width;
        // A paragraph's last line keeps its natural spacing.
        const bool isStretched = align == TextAlign::Justified && !line.endsParagraph && !style.isVertical;
        Place place {rest * (style.isVertical ? partBefore(style.alignVertical) : partBefore(align)),
                     across + line.ascent, across, across + line.ascent + line.descent,
                     isStretched ? Stretch::Of(markup, line, rest, style.wrappingRatio) : Stretch {}};
        placeLine({markup, shaping, true}, line.begin, line.end, place);
        place.along += line.width;
        if (&line == &lines.lines.back() && !dots.items.empty())
            placeLine({dots, dotsShaping, false}, 0, dots.items.size(), place);
        across = place.end + TextLines::GapAfter(line, fitted);
    }
    size =
        (style.isVertical ? Vec2 {lines.height, lines.width} : Vec2 {lines.width * letterWidth, lines.height}) * scale;
    // Moved only after placing, which still reads the styles through Source. Glyphs keep just an
    // index.
    runs = std::move(markup.styles);
}

// The box in the reading direction and across it, before scaling.
Vec2 TextLayout::Content::room() const
{
    // Divides because lines are measured unscaled: a box 200 wide at scale 0.5 and letterWidth 0.8
    // has room for 500. A side of 0 stays 0, which means no limit.
    return (style.isVertical ? Vec2 {box.y, box.x} : Vec2 {box.x / letterWidth, box.y}) / scale;
}

// Until all fits, the letters narrow and the lines close up as far as they may; then the text shrinks. At its new size
// they only narrow as far as they still must.
void TextLayout::Content::fit(const TextMarkup& inMarkup, const TextShaping& inShaping, TextStyle& ioStyle)
{
    // From 0, as the style says, to 1, as narrow or as small as allowed.
    const auto fits = [&](float inSqueeze, float inShrink) {
        // With size 40 and minSize 20, a shrink of 0.25 gives a scale of 0.875, which is a font
        // size of 35.
        scale = 1 - inShrink * (1 - style.minSize / style.size);
        letterWidth = style.isVertical ? 1 : 1 - inSqueeze * style.widthAdjustment / 100;
        ioStyle.lineSpacing = style.lineSpacing - inSqueeze * style.lineSpacingAdjustment;
        const Vec2 space = room();
        const TextLines lines = TextLines::Cut(inMarkup, inShaping, ioStyle, {style.isWrapped ? space.x : 0, space.y});
        return (space.x <= 0 || lines.width <= space.x + TextLines::TOLERANCE)
            && (space.y <= 0 || lines.height <= space.y + TextLines::TOLERANCE);
    };
    // Without a minSize between 0 and size nothing gives way, not even the letters' width or the
    // line spacing.
    if (style.minSize <= 0 || style.minSize >= style.size || fits(0, 0))
        return;
    // Halves the range eight times and returns its upper end: either a value that was seen to fit
    // or the given limit, which is not tested and may still overflow. This relies on larger values
    // fitting whenever smaller ones do.
    const auto least = [](float inEnough, const auto& inFits) {
        constexpr int STEPS = 8;
        float tooLittle = 0, enough = inEnough;
        for (int i = 0; i < STEPS; ++i) {
            const float middle = (tooLittle + enough) / 2;
            (inFits(middle) ? enough : tooLittle) = middle;
        }
        // The last middle tried may have been too little, so the chosen value is applied once
        // more.
        inFits(enough);
        return enough;
    };
    // One scale for both stages: 0 to 1 squeezes letters and lines, 1 to 2 shrinks the size at
    // full squeeze. A yield of 1.25 means squeeze 1 and shrink 0.25.
    const float yield = least(2, [&](float yield) { return fits(std::min(yield, 1.f), std::max(yield - 1, 0.f)); });
    if (yield > 1 && !fits(0, yield - 1))
        least(1, [&](float squeeze) { return fits(squeeze, yield - 1); });
}

// Moves along in its own copy of the place, so the caller's still stands at the line's start.
void TextLayout::Content::placeLine(const Source& inSource, size_t inBegin, size_t inEnd, Place inPlace)
{
    for (size_t i = inBegin; i < inEnd; ++i) {
        placeItem(inSource, i, inPlace);
        const TextItem& item = inSource.markup.items[i];
        inPlace.along += item.advance + (item.code == ' ' ? inPlace.stretch.atSpaces : inPlace.stretch.atOthers);
    }
}

void TextLayout::Content::placeItem(const Source& inSource, size_t inItem, const Place& inPlace)
{
    const TextItem& item = inSource.markup.items[inItem];
    const TextRunStyle& run = inSource.markup.styles[item.style];
    // Across a vertical line means sideways, so there a rise moves the letter to the right.
    const Vec2 raised = style.isVertical ? Vec2 {TextLines::RiseOf(run, style), 0} : Vec2 {0, run.rise};
    const Vec2 pen = toBox(inPlace.along, inPlace.across) + raised;
    // Glyphs with -1 do not wait for their turn when the text is revealed: they show at any
    // visible count from 0 up.
    const int character = inSource.isCounted ? item.character : -1;
    if (character >= 0) {
        // Reading goes down in vertical text and lines go down in horizontal text, so either
        // corner may be the lower one; hence min and max.
        const Vec2 a = toBox(inPlace.along, inPlace.begin), b = toBox(inPlace.along + item.advance, inPlace.end);
        characters[size_t(character)] = Rect::Between(Vec2 {std::min(a.x, b.x), std::min(a.y, b.y)} * scale,
                                                      Vec2 {std::max(a.x, b.x), std::max(a.y, b.y)} * scale);
    }
    // firstGlyphs needs one entry more than there are items, as the next item's first glyph ends
    // this one's range.
    for (uint32_t g = inSource.shaping.firstGlyphs[inItem]; g < inSource.shaping.firstGlyphs[inItem + 1]; ++g) {
        const TextShaping::Glyph& glyph = inSource.shaping.glyphs[g];
        const Font& font = *glyph.font;
        // A letter on its side stands with its middle on the line's.
        const Vec2 offset = glyph.isTurned
            ? Vec2 {glyph.offset.y - (font.Ascent() - font.Descent()) / 2 * run.size, -glyph.offset.x}
            : glyph.offset * Vec2 {letterWidth, 1};
        glyphs.push_back(
            {glyph.id, glyph.font, (pen + offset) * scale, run.size * scale, item.style, character, glyph.isTurned});
    }
}

// With m_acrossEnd at 100, along 30 and across 20 give (80, -30) in vertical text; in horizontal
// text they give (30 * letterWidth, -20).
Vec2 TextLayout::Content::toBox(float inAlong, float inAcross) const
{
    return style.isVertical ? Vec2 {m_acrossEnd - inAcross, -inAlong} : Vec2 {inAlong * letterWidth, -inAcross};
}

void TextLayout::Content::Draw(Painter& inPainter, Vec2 inOrigin, Color inTint, int inVisibleCharacters) const
{
    const auto isVisible = [=](const auto& part) { return part.character < inVisibleCharacters; };
    const auto tinted = [&](Color color, const TextRunStyle& run) {
        return (color * inTint).WithAlpha(color.a * inTint.a * run.alpha);
    };
    // All shadows, then all outlines, then the ink: no letter covers its neighbour.
    if (style.ink.shadowColor.a > 0) {
        // Uses the text's size, not the run's, so that the shadows of large and small letters fall
        // equally far.
        const Vec2 origin = inOrigin + style.ink.shadowOffset * style.size * scale;
        for (const Glyph& glyph : glyphs) {
            if (isVisible(glyph))
                drawGlyph(inPainter, glyph, origin, tinted(style.ink.shadowColor, runs[glyph.style]),
                          style.ink.weight + style.ink.outlineWidth, style.ink.shadowSoftness);
        }
    }
    if (style.ink.outlineColor.a > 0 && style.ink.outlineWidth > 0) {
        for (const Glyph& glyph : glyphs) {
            if (isVisible(glyph))
                drawGlyph(inPainter, glyph, inOrigin, tinted(style.ink.outlineColor, runs[glyph.style]),
                          style.ink.weight + style.ink.outlineWidth, 0);
        }
    }
    for (const Glyph& glyph : glyphs) {
        const TextRunStyle& run = runs[glyph.style];
        // A run without a colour of its own takes the style's at drawing time, which may have
        // changed since the layout.
        if (isVisible(glyph))
            drawGlyph(inPainter, glyph, inOrigin, tinted(run.color.value_or(style.color), run), style.ink.weight, 0);
    }
}

void TextLayout::Content::drawGlyph(Painter& inPainter, const Glyph& inGlyph, Vec2 inOrigin, Color inColor,
                                    float inWeight, float inSoftness) const
{
    Font* font = inGlyph.font.Get();
    const float pixels = inGlyph.size * inPainter.PixelsPerUnit();
    if (!font || pixels <= 0 || inColor.a <= 0)
        return;
    // Wide edges need the wide reach of the small drawing.
    const bool isPlain = inWeight == 0 && inSoftness == 0;
    const Font::Face::Glyph* drawn = font->GetFace().Find(inGlyph.id, isPlain ? pixels : 0);
    // A glyph still being made is left out of this drawing; a later one finds it.
    if (!drawn || !drawn->page)
        return;

    const TextRunStyle& run = runs[inGlyph.style];
    const float weight = inWeight + font->Weight() + (run.isBold ? BOLD_WEIGHT : 0);
    // The outline lies at 0.5. With a reach of 0.125 the range is 4, so a weight of 0.02 lowers
    // the edge by 0.08. At 50 pixels the softness, at least one pixel, is also 0.08, and half of
    // it comes off too: the edge is 0.38.
    const float range = 1 / (2 * drawn->reach); // of the field's values, for a font size
    const float soft = std::max(1 / pixels, inSoftness) * range;
    const float edge = std::max(0.5f - weight * range - soft / 2, 0.f);

    // Of the field's margin only as much is drawn as has ink.
    const float margin = std::max(weight, 0.f) + std::max(1 / pixels, inSoftness);
    const float cut = std::max(drawn->reach - margin, 0.f);
    const Rect place = inset(drawn->place, {cut, cut});
    // Scales the same cut to texture units, so that the drawing is trimmed and not squeezed.
    const Rect uv = inset(drawn->textureRect, drawn->textureRect.Size() / drawn->place.Size() * cut);
    const float slant = run.isItalic ? ITALIC_SLANT : 0;
    const auto corner = [&](float x, float y, float u, float v) {
        // Slants around the base line: a point 0.7 above it moves 0.14 to the right, one below it
        // to the left. This comes before turning, so letters on their side lean along with their
        // own upright.
        const Vec2 upright = Vec2 {(x + y * slant) * letterWidth, y} * inGlyph.size;
        const Vec2 turned = inGlyph.isTurned ? Vec2 {upright.y, -upright.x} : upright;
        return PaintVertex {inOrigin + inGlyph.pen + turned, {u, v}, inColor};
    };
    const Vec2 max = place.Max(), uvMax = uv.Max();
    inPainter.DrawGlyph(std::array {corner(place.x, place.y, uv.x, uv.y), corner(place.x, max.y, uv.x, uvMax.y),
                                    corner(max.x, max.y, uvMax.x, uvMax.y), corner(max.x, place.y, uvMax.x, uv.y)},
                        *drawn->page, edge, soft);
}

}
