#pragma once

#include "Engine/Text/FontMaterial.h"
#include "Engine/Text/TextLayout.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Layout/NaturalSize.h"

namespace Engine {

// Shows a styled text in its rectangle; TextLayout tells which tags there are. Touches go through it.
class Text : public Graphic, public INaturalSize {
    COMPONENT(Text, Graphic)
public:
    Text() { m_isCatchingTouches = false; }

    const std::string& GetText() const { return m_text; } // as it is shown
    virtual void SetText(std::string_view inText) { show(inText); }

    Font* GetFont() const; // that of its font material, if that names one
    void SetFont(Ref<Font> inFont) { change(m_font, OptionalRef<Font>(inFont)); }
    FontMaterial* GetFontMaterial() const { return m_fontMaterial.Get(); } // none: plain ink
    void SetFontMaterial(Ref<FontMaterial> inMaterial)
    {
        change(m_fontMaterial, OptionalRef<FontMaterial>(inMaterial));
    }
    float FontSize() const { return m_size; }
    void SetFontSize(float inSize) { change(m_size, inSize); }
    // Given a smallest size, the text is as large as fits between that and the largest one, which is its own size
    // unless another is given.
    void SetAutoSizing(bool inIsAutoSized) { change(m_isAutoSized, inIsAutoSized); }
    bool IsAutoSized() const { return m_isAutoSized; }
    void SetMinSize(float inSize) { change(m_minSize, inSize); }
    float MinSize() const { return m_minSize; }
    void SetMaxSize(float inSize) { change(m_maxSize, inSize); }
    float MaxSize() const { return m_maxSize; }
    // How much its letters narrow, in percent, and its lines close up before it shrinks.
    void SetWidthAdjustment(float inPercent) { change(m_widthAdjustment, inPercent); }
    float WidthAdjustment() const { return m_widthAdjustment; }
    void SetLineSpacingAdjustment(float inSpacing) { change(m_lineSpacingAdjustment, inSpacing); }
    float LineSpacingAdjustment() const { return m_lineSpacingAdjustment; }
    void SetAlign(TextAlign inAlign, TextAlignVertical inVertical);
    TextAlign Alignment() const { return m_align; }
    TextAlignVertical VerticalAlignment() const { return m_alignVertical; }
    void SetWrapped(bool inIsWrapped) { change(m_isWrapped, inIsWrapped); }
    bool IsWrapped() const { return m_isWrapped; }
    void SetBold(bool inIsBold) { change(m_isBold, inIsBold); }
    bool IsBold() const { return m_isBold; }
    void SetItalic(bool inIsItalic) { change(m_isItalic, inIsItalic); }
    bool IsItalic() const { return m_isItalic; }
    void SetTags(bool inHasTags) { change(m_hasTags, inHasTags); }
    bool HasTags() const { return m_hasTags; }
    void SetVertical(bool inIsVertical) { change(m_isVertical, inIsVertical); }
    bool IsVertical() const { return m_isVertical; }
    void SetCharacterSpacing(float inSpacing) { change(m_characterSpacing, inSpacing); }
    float CharacterSpacing() const { return m_characterSpacing; }
    void SetWordSpacing(float inSpacing) { change(m_wordSpacing, inSpacing); }
    float WordSpacing() const { return m_wordSpacing; }
    void SetLineSpacing(float inSpacing) { change(m_lineSpacing, inSpacing); }
    float LineSpacing() const { return m_lineSpacing; }
    void SetParagraphSpacing(float inSpacing) { change(m_paragraphSpacing, inSpacing); }
    float ParagraphSpacing() const { return m_paragraphSpacing; }
    void SetWrappingRatio(float inRatio) { change(m_wrappingRatio, inRatio); }
    float WrappingRatio() const { return m_wrappingRatio; }

    // Characters count as TextLayout counts them: without tags, with readings.
    int VisibleCharacters() const { return m_visibleCharacters; }
    void SetVisibleCharacters(int inCount) { m_visibleCharacters = inCount; }

    // How large it would be on one line; or how high, at most that wide.
    Vec2 PreferredSize() const { return PreferredSizeOf(m_text); }
    Vec2 PreferredSizeOf(const std::string& inText, float inMaxWidth = 0) const;
    // As it stands in its rectangle now.
    const TextLayout& GetLayout();

    SizeRequest RequestAlong(Axis inAxis) override;
    Vec2 NaturalSize() const override { return {0, m_size * 1.5f}; } // one line

protected:
    void show(std::string_view inText);
    void paint(Painter& inPainter, Color inColor) override;

    std::string m_text;

private:
    TextStyle style() const;
    void changed();
    template<class T>
    void change(T& outField, const T& inValue)
    {
        if (outField == inValue)
            return;
        outField = inValue;
        changed();
    }

    OptionalRef<Font> m_font;
    OptionalRef<FontMaterial> m_fontMaterial;
    float m_size = 24;
    bool m_isAutoSized = true;
    float m_minSize = 0;
    float m_maxSize = 0;
    float m_widthAdjustment = 0;
    float m_lineSpacingAdjustment = 0;
    TextAlign m_align = TextAlign::Left;
    TextAlignVertical m_alignVertical = TextAlignVertical::Top;
    TextOverflow m_overflow = TextOverflow::Overflow;
    bool m_isWrapped = true;
    bool m_isBold = false;
    bool m_isItalic = false;
    bool m_isVertical = false;
    bool m_hasTags = true;
    float m_characterSpacing = 0;
    float m_wordSpacing = 0;
    float m_lineSpacing = 0;
    float m_paragraphSpacing = 0;
    float m_wrappingRatio = 0;
    int m_visibleCharacters = std::numeric_limits<int>::max();

    TextLayout m_layout;
    bool m_isLaidOut = false;
    bool m_isCounting = false; // a number that changes before the player's eyes
    Color m_laidOutColor;
    Vec2 m_laidOutSize;
    std::array<std::optional<Vec2>, 2> m_preferred; // on one line, and as wide as the rectangle
    float m_preferredWidth = 0;
};

}
