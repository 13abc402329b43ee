#include "Engine/Text/TextLines.h"

namespace Engine {

namespace {

bool isSpace(const TextItem& inItem) { return inItem.code == ' ' || inItem.code == 0x3000 || inItem.code == '\n'; }

// Where a paragraph's last line begins. One that would hold a single word, or a few letters, takes more from the line
// before it, as long as that one stays the longer of the two.
size_t beginOfLast(const TextMarkup& inMarkup, const TextShaping& inShaping, const std::vector<bool>& inBreaks,
                   float inLetter, size_t inBefore, size_t inLast, size_t inEnd)
{
    constexpr float FEW_LETTERS = 4;
    const std::vector<TextItem>& items = inMarkup.items;
    while (inEnd > inLast && isSpace(items[inEnd - 1]))
        --inEnd;
    float before = 0, last = 0;
    for (size_t i = inBefore; i < inEnd; ++i)
        (i < inLast ? before : last) += items[i].advance;
    int words = 1;
    for (size_t i = inLast + 1; i < inEnd; ++i)
        words += inShaping.canBreakBefore[i];
    size_t best = inLast;
    for (size_t begin = inLast; last > 0 && last <= before;) {
        if (words > 1)
            best = begin;
        if (words > 1 && last >= FEW_LETTERS * inLetter)
            break;
        do {
            if (--begin <= inBefore)
                return best;
            before -= items[begin].advance;
            last += items[begin].advance;
        } while (!inBreaks[begin]);
        ++words;
    }
    return best;
}

// At these breaks, and only where a line has none of them, at any other.
TextLines cutAt(const std::vector<bool>& inBreaks, const TextMarkup& inMarkup, const TextShaping& inShaping,
                const TextStyle& inStyle, float inMaxWidth)
{
    const std::vector<TextItem>& items = inMarkup.items;
    TextLines result;
    TextLine line;
    size_t lastBreak = 0, lastResort = 0;
    float width = 0; // of the line so far
    const auto finish = [&](size_t inEnd, bool inEndsParagraph) {
        if (inEndsParagraph && !result.lines.empty() && !result.lines.back().endsParagraph) {
            TextLine& before = result.lines.back();
            line.begin = before.end =
                beginOfLast(inMarkup, inShaping, inBreaks, inStyle.size, before.begin, line.begin, inEnd);
        }
        line.end = inEnd;
        line.endsParagraph = inEndsParagraph;
        result.lines.push_back(line);
        line = {.begin = inEnd};
        width = 0;
        lastBreak = lastResort = inEnd;
    };
    for (size_t i = 0; i < items.size(); ++i) {
        if (inBreaks[i])
            lastBreak = i;
        if (inShaping.canBreakBefore[i])
            lastResort = i;
        const bool isTooLong = inMaxWidth > 0 && width + items[i].advance > inMaxWidth + TextLines::TOLERANCE;
        if (isTooLong && !isSpace(items[i]) && items[i].character >= 0 && i > line.begin) {
            // What is longer than the whole line is cut where a line may end, or else where this one does.
            finish(lastBreak > line.begin ? lastBreak : lastResort > line.begin ? lastResort : i, false);
            i = line.begin;
        }
        width += items[i].advance;
        if (items[i].code == '\n')
            finish(i + 1, true);
    }
    finish(items.size(), true);
    result.Measure(inMarkup, inStyle);
    return result;
}

}

TextLines TextLines::Cut(const TextMarkup& inMarkup, const TextShaping& inShaping, const TextStyle& inStyle,
                         Vec2 inRoom)
{
    const TextLines lines = cutAt(inShaping.beginsPhrase, inMarkup, inShaping, inStyle, inRoom.x);
    const bool isTooHigh = inRoom.y > 0 && lines.height > inRoom.y + TOLERANCE;
    return isTooHigh ? cutAt(inShaping.canBreakBefore, inMarkup, inShaping, inStyle, inRoom.x) : lines;
}

float TextLines::RiseOf(const TextRunStyle& inRun, const TextStyle& inStyle)
{
    // From the middle of a vertical line it is less far to its edge than from the base line to the top.
    constexpr float VERTICAL_PART = 0.8f;
    return inStyle.isVertical ? inRun.rise * VERTICAL_PART : inRun.rise;
}

float TextLines::GapAfter(const TextLine& inLine, const TextStyle& inStyle)
{
    const Font& font = *inStyle.font;
    const float spacing = inStyle.lineSpacing + (inLine.endsParagraph ? inStyle.paragraphSpacing : 0);
    return (font.LineHeight() - font.Ascent() - font.Descent() + spacing / 100) * inStyle.size;
}

void TextLines::Measure(const TextMarkup& inMarkup, const TextStyle& inStyle)
{
    width = height = 0;
    // Letters of a vertical line stand on its middle.
    const Font& font = *inStyle.font;
    const float middle = (font.Ascent() + font.Descent()) / 2;
    const float ascent = inStyle.isVertical ? middle : font.Ascent();
    const float descent = inStyle.isVertical ? middle : font.Descent();
    for (TextLine& line : lines) {
        float sum = 0;
        line.width = 0;
        // An empty line is as high as one with text.
        line.ascent = ascent * inStyle.size;
        line.descent = descent * inStyle.size;
        for (size_t i = line.begin; i < line.end; ++i) {
            const TextItem& item = inMarkup.items[i];
            const TextRunStyle& style = inMarkup.styles[item.style];
            sum += item.advance;
            if (isSpace(item))
                continue;
            line.width = sum;
            const float rise = RiseOf(style, inStyle);
            line.ascent = std::max(line.ascent, ascent * style.size + rise);
            line.descent = std::max(line.descent, descent * style.size - rise);
        }
        width = std::max(width, line.width);
        height += line.ascent + line.descent + (&line == &lines.back() ? 0 : GapAfter(line, inStyle));
    }
}

void TextLines::Shorten(const TextMarkup& inMarkup, const TextStyle& inStyle, Vec2 inBox, float inRoomForDots)
{
    const size_t before = lines.size();
    while (inBox.y > 0 && lines.size() > 1 && height > inBox.y + TOLERANCE) {
        lines.pop_back();
        Measure(inMarkup, inStyle);
    }
    for (TextLine& line : lines) {
        const bool isCut = &line == &lines.back() && lines.size() < before;
        if (inBox.x <= 0 || (line.width <= inBox.x + TOLERANCE && !isCut))
            continue;
        float sum = 0;
        size_t end = line.begin;
        while (end < line.end && sum + inMarkup.items[end].advance + inRoomForDots <= inBox.x + TOLERANCE)
            sum += inMarkup.items[end++].advance;
        line.end = end;
    }
    Measure(inMarkup, inStyle);
}

}
