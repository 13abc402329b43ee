#pragma once

#include "Engine/Text/FontMaterial.h"
#include "Engine/Text/TextLayout.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// A text's quarter turn, as seen on the screen: Left is counter-clockwise.
enum class RotationMode { None, Left, Right };

// How a text is set in one language.
class ILanguageTextSettings {
public:
    struct Style {
        bool isBold = false;
        bool isItalic = false;
        bool isVertical = false;

        RECORD(Style, isBold, isItalic, isVertical)
    };
    struct Alignment {
        TextAlign align = TextAlign::Left;
        TextAlignVertical alignVertical = TextAlignVertical::Top;

        RECORD(Alignment, align, alignVertical)
    };

    virtual ~ILanguageTextSettings() = default;
    virtual const std::string& LanguageCode() const = 0; // "ja", "en" or "zhtw"
    virtual bool CanRotate() const = 0; // a note for those who write the views: the text is turned in any case
    virtual RotationMode Rotation() const = 0;
    virtual FontMaterial* FontSharedMaterial() const = 0;
    virtual Style FontStyle() const = 0;
    virtual float FontSize() const = 0;
    virtual float FontSizeMin() const = 0;
    virtual float FontSizeMax() const = 0;
    virtual bool EnableAutoSizing() const = 0;
    virtual Alignment TextAlignment() const = 0;
    virtual float CharacterSpacing() const = 0;
    virtual float WordSpacing() const = 0;
    virtual float LineSpacing() const = 0;
    virtual float ParagraphSpacing() const = 0;
    virtual float CharacterWidthAdjustment() const = 0;
    virtual float LineSpacingAdjustment() const = 0;
    virtual bool EnableWordWrapping() const = 0;
    virtual float WordWrappingRatios() const = 0;
};

// A row is applied whole, so that nothing stays of the language before: what a view leaves out has its default.
//     languageTextSettings=[{languageCode=en fontSize=18 rotation=Left} {languageCode=ja fontStyle={isVertical}}]
class LanguageTextSettings final : public ILanguageTextSettings {
public:
    LanguageTextSettings() = default;
    explicit LanguageTextSettings(std::string inLanguageCode) : m_languageCode(std::move(inLanguageCode)) { }
    // As the text is now, but not turned.
    static LanguageTextSettings FromTextComponent(std::string inLanguageCode, const Text& inTextComp);
    // Takes the text's font material if it has none. Tells whether it did.
    bool UpdateSettings(const Text& inTextComp);

    const std::string& LanguageCode() const override { return m_languageCode; }
    bool CanRotate() const override { return m_canRotate; }
    RotationMode Rotation() const override { return m_rotation; }
    FontMaterial* FontSharedMaterial() const override { return m_fontSharedMaterial.Get(); }
    Style FontStyle() const override { return m_fontStyle; }
    float FontSize() const override { return m_fontSize; }
    float FontSizeMin() const override { return m_fontSizeMin; }
    float FontSizeMax() const override { return m_fontSizeMax; }
    bool EnableAutoSizing() const override { return m_enableAutoSizing; }
    Alignment TextAlignment() const override { return m_textAlignment; }
    float CharacterSpacing() const override { return m_characterSpacing; }
    float WordSpacing() const override { return m_wordSpacing; }
    float LineSpacing() const override { return m_lineSpacing; }
    float ParagraphSpacing() const override { return m_paragraphSpacing; }
    float CharacterWidthAdjustment() const override { return m_charWidthMaxAdj; }
    float LineSpacingAdjustment() const override { return m_lineSpacingMax; }
    bool EnableWordWrapping() const override { return m_enableWordWrapping; }
    float WordWrappingRatios() const override { return m_wordWrappingRatios; }

    RECORD(LanguageTextSettings, m_languageCode, m_canRotate, m_rotation, m_fontSharedMaterial, m_fontStyle, m_fontSize,
           m_fontSizeMin, m_fontSizeMax, m_enableAutoSizing, m_textAlignment, m_characterSpacing, m_wordSpacing,
           m_lineSpacing, m_paragraphSpacing, m_charWidthMaxAdj, m_lineSpacingMax, m_enableWordWrapping,
           m_wordWrappingRatios)

private:
    std::string m_languageCode;
    bool m_canRotate = false;
    RotationMode m_rotation = RotationMode::None;
    OptionalRef<FontMaterial> m_fontSharedMaterial;
    Style m_fontStyle;
    float m_fontSize = 36;
    float m_fontSizeMin = 0;
    float m_fontSizeMax = 0;
    bool m_enableAutoSizing = false;
    Alignment m_textAlignment;
    float m_characterSpacing = 0;
    float m_wordSpacing = 0;
    float m_lineSpacing = 0;
    float m_paragraphSpacing = 0;
    float m_charWidthMaxAdj = 0;
    float m_lineSpacingMax = 0;
    bool m_enableWordWrapping = false;
    float m_wordWrappingRatios = 0;
};

}
