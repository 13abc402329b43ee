/*
 * Keeps a styled text's layout and preferred sizes, and works them out again only when they are
 * asked for and out of date. Setters of what shapes the text end in changed(), which drops both.
 * RequestAlong() then measures anew and GetLayout() lays out anew, both with the TextStyle that
 * style() gathers from the fields.
 */
#include "Engine/UI/Text.h"

#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(Text, m_text, m_font, m_fontMaterial, m_size, m_isAutoSized, m_minSize, m_maxSize, m_widthAdjustment,
     m_lineSpacingAdjustment, m_align, m_alignVertical, m_overflow, m_isWrapped, m_isBold, m_isItalic, m_isVertical,
     m_hasTags, m_characterSpacing, m_wordSpacing, m_lineSpacing, m_paragraphSpacing, m_wrappingRatio,
     m_visibleCharacters)

namespace {

// "9 coins" and "10 coins" pass. Both need a digit, and the copies are stripped before they are
// compared.
bool differInDigitsOnly(std::string inOne, std::string inOther)
{
    const auto isDigit = [](char character) { return character >= '0' && character <= '9'; };
    return std::erase_if(inOne, isDigit) > 0 && std::erase_if(inOther, isDigit) > 0 && inOne == inOther;
}

}

void Text::changed()
{
    m_isLaidOut = false;
    m_preferred = {};
    requestChanged();
}

void Text::show(std::string_view inText)
{
    if (m_text == inText)
        return;
    // Only a text that was already laid out can start counting, so one that is replaced before
    // that doesn't. Once set, this stays, and style() asks for even digits from then on.
    m_isCounting = m_isCounting || (m_isLaidOut && differInDigitsOnly(m_text, std::string(inText)));
    m_text = inText;
    changed();
}

void Text::SetAlign(TextAlign inAlign, TextAlignVertical inVertical)
{
    change(m_align, inAlign);
    change(m_alignVertical, inVertical);
}

Font* Text::GetFont() const
{
    return m_fontMaterial && m_fontMaterial->look.font ? m_fontMaterial->look.font.Get() : m_font.Get();
}

TextStyle Text::style() const
{
    // Without a smallest size the flag alone does nothing. With sizes 10 to 40 the style gets 40
    // and 10; with no largest one, m_size takes its place.
    const bool isAutoSized = m_isAutoSized && m_minSize > 0;
    const FontMaterial::Look look = m_fontMaterial ? m_fontMaterial->look : FontMaterial::Look {};
    return {
        .font = GetFont(),
        .size = isAutoSized && m_maxSize > 0 ? m_maxSize : m_size,
        .minSize = isAutoSized ? m_minSize : 0,
        .widthAdjustment = m_widthAdjustment,
        .lineSpacingAdjustment = m_lineSpacingAdjustment,
        .color = m_color.WithAlpha(1), // how clear it is, is told when drawing
        .isBold = m_isBold,
        .isItalic = m_isItalic,
        .isVertical = m_isVertical,
        .hasTags = m_hasTags,
        .isWrapped = m_isWrapped,
        .hasEvenDigits = m_isCounting,
        .align = m_align,
        .alignVertical = m_alignVertical,
        .overflow = m_overflow,
        .characterSpacing = m_characterSpacing,
        .wordSpacing = m_wordSpacing,
        .lineSpacing = m_lineSpacing,
        .paragraphSpacing = m_paragraphSpacing,
        .wrappingRatio = m_wrappingRatio,
        .ink = look,
    };
}

Vec2 Text::PreferredSizeOf(const std::string& inText, float inMaxWidth) const
{
    return TextLayout::Measure(inText, style(), inMaxWidth);
}

SizeRequest Text::RequestAlong(Axis inAxis)
{
    const float width = GetRectTransform().Size().x;
    const bool isFolded = inAxis == Axis::Vertical && m_isWrapped;
    // Only the height of a wrapped text depends on the rectangle's width, so that width must be
    // settled before the vertical request. The other slot holds the size on one line.
    std::optional<Vec2>& preferred = m_preferred[isFolded];
    if (!preferred || (isFolded && m_preferredWidth != width)) {
        preferred = PreferredSizeOf(m_text, isFolded ? width : 0);
        m_preferredWidth = isFolded ? width : m_preferredWidth;
    }
    return {0, inAxis == Axis::Horizontal ? preferred->x : preferred->y, -1};
}

const TextLayout& Text::GetLayout()
{
    const Vec2 size = GetRectTransform().Size();
    // The colour is kept by the base class, which can't call changed(), so it is compared here.
    // Without its alpha, a fade needs no new layout.
    const Color color = m_color.WithAlpha(1);
    if (!m_isLaidOut || size != m_laidOutSize || color != m_laidOutColor) {
        m_layout.Set(m_text, style(), size);
        m_isLaidOut = true;
        m_laidOutSize = size;
        m_laidOutColor = color;
    }
    return m_layout;
}

void Text::paint(Painter& inPainter, Color inColor)
{
    const Rect& rect = GetRectTransform().GetRect();
    // Layout coordinates start at the upper left corner of the rectangle.
    GetLayout().Draw(inPainter, {rect.x, rect.Max().y}, Tint().WithAlpha(inColor.a), m_visibleCharacters);
}

}
