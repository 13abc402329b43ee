/*
 * Keeps one laid out text and answers questions about its size, characters and caret. Set decides
 * whether a change needs a new layout, and the other calls read the stored result, except Measure,
 * which works on its own.
 */
#include "Engine/Text/TextLayout.h"

#include "Engine/Text/TextContent.h"

namespace Engine {

namespace {

// What the places depend on: the same style without what only colours.
TextStyle shapeOf(TextStyle inStyle)
{
    inStyle.color = {};
    inStyle.ink = {};
    return inStyle;
}

}

TextLayout::TextLayout() : m_content(std::make_unique<Content>()) { }
TextLayout::~TextLayout() = default;

void TextLayout::Set(const std::string& inText, const TextStyle& inStyle, Vec2 inBox)
{
    Content& content = *m_content;
    // Has to be compared before the style is overwritten. The new style is kept in either case, so
    // that changed colours show at the next Draw.
    const bool isSame = content.text == inText && content.box == inBox && shapeOf(content.style) == shapeOf(inStyle);
    content.style = inStyle;
    if (isSame)
        return;
    content.text = inText;
    content.box = inBox;
    content.LayOut();
}

// Measures at the style's full size, without shrinking, narrowing or a height limit. For vertical
// text inMaxWidth limits the length of the lines, which run downwards.
Vec2 TextLayout::Measure(const std::string& inText, const TextStyle& inStyle, float inMaxWidth)
{
    if (inText.empty() || !inStyle.font)
        return {};
    TextMarkup markup = TextMarkup::Read(inText, inStyle);
    const TextShaping shaping = TextShaping::Make(markup, inStyle);
    const TextLines lines = TextLines::Cut(markup, shaping, inStyle, {inMaxWidth, 0});
    return inStyle.isVertical ? Vec2 {lines.height, lines.width} : Vec2 {lines.width, lines.height};
}

Vec2 TextLayout::Size() const { return m_content->size; }
float TextLayout::FontSize() const { return m_content->style.size * m_content->scale; }
bool TextLayout::IsOverflowing() const { return m_content->isOverflowing; }
int TextLayout::LineCount() const { return int(m_content->lineCount); }
int TextLayout::CharacterCount() const { return int(m_content->characters.size()); }
// An index out of range, negative ones included, throws std::out_of_range.
Rect TextLayout::CharacterRect(int inIndex) const { return m_content->characters.at(size_t(inIndex)); }

Rect TextLayout::CaretRect(int inIndex) const
{
    const std::vector<Rect>& characters = m_content->characters;
    if (characters.empty()) {
        if (!m_content->style.font)
            return {};
        TextLayout blank; // the first character will stand where this one does
        blank.Set(" ", m_content->style, m_content->box);
        return blank.CaretRect(0);
    }
    // Indices below 0 count as 0, those past the end as the end.
    const bool isAtEnd = inIndex >= int(characters.size());
    const Rect& rect = isAtEnd ? characters.back() : characters[size_t(std::max(inIndex, 0))];
    // In vertical text the caret lies flat: on the character's upper edge before it, on the lower
    // edge after the last.
    if (m_content->style.isVertical)
        return {rect.x, isAtEnd ? rect.y : rect.Max().y, rect.width, 0};
    return {isAtEnd ? rect.Max().x : rect.x, rect.y, 0, rect.height};
}

int TextLayout::CharacterAt(Vec2 inPoint) const
{
    const std::vector<Rect>& characters = m_content->characters;
    int best = 0;
    float bestDistance = std::numeric_limits<float>::max();
    for (size_t i = 0; i < characters.size(); ++i) {
        // Measures to the box's edge, so any point inside has distance 0; on a tie the earlier
        // character wins. For a box from x 10 to 20, a point at 17 is behind the middle and gives
        // the index after it. Without characters the answer is 0.
        const Vec2 offset = inPoint - characters[i].Centre(), half = characters[i].Size() / 2;
        const Vec2 outside {std::max(std::abs(offset.x) - half.x, 0.f), std::max(std::abs(offset.y) - half.y, 0.f)};
        const float distance = outside.Length();
        if (distance >= bestDistance)
            continue;
        bestDistance = distance;
        const bool isBehindMiddle = m_content->style.isVertical ? offset.y < 0 : offset.x > 0;
        best = int(i) + isBehindMiddle;
    }
    return best;
}

void TextLayout::Draw(Painter& inPainter, Vec2 inOrigin, Color inTint, int inVisibleCharacters) const
{
    m_content->Draw(inPainter, inOrigin, inTint, inVisibleCharacters);
}

}
