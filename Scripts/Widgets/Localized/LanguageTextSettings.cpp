/*
 * Copies the look of a live text into a row for one language. FromTextComponent reads the
 * properties that LocalizeText::ApplyOverrideSettings writes back, so the two must change
 * together: a property not copied here would fall to its default once the row is applied.
 */
#include "Scripts/Widgets/Localized/LanguageTextSettings.h"

#include "Engine/UI/Text.h"

namespace Morvek {

LanguageTextSettings LanguageTextSettings::FromTextComponent(std::string inLanguageCode, const Text& inTextComp)
{
    // The turn isn't copied: it stays None, and applying the row turns the text back.
    LanguageTextSettings row(std::move(inLanguageCode));
    row.m_fontSharedMaterial = inTextComp.GetFontMaterial();
    row.m_fontStyle = {inTextComp.IsBold(), inTextComp.IsItalic(), inTextComp.IsVertical()};
    row.m_fontSize = inTextComp.FontSize();
    row.m_fontSizeMin = inTextComp.MinSize();
    row.m_fontSizeMax = inTextComp.MaxSize();
    row.m_enableAutoSizing = inTextComp.IsAutoSized();
    row.m_textAlignment = {inTextComp.Alignment(), inTextComp.VerticalAlignment()};
    row.m_characterSpacing = inTextComp.CharacterSpacing();
    row.m_wordSpacing = inTextComp.WordSpacing();
    row.m_lineSpacing = inTextComp.LineSpacing();
    row.m_paragraphSpacing = inTextComp.ParagraphSpacing();
    row.m_charWidthMaxAdj = inTextComp.WidthAdjustment();
    row.m_lineSpacingMax = inTextComp.LineSpacingAdjustment();
    row.m_enableWordWrapping = inTextComp.IsWrapped();
    row.m_wordWrappingRatios = inTextComp.WrappingRatio();
    return row;
}

bool LanguageTextSettings::UpdateSettings(const Text& inTextComp)
{
    // A material that the row already has wins, whatever the text uses now.
    if (m_fontSharedMaterial)
        return false;
    m_fontSharedMaterial = inTextComp.GetFontMaterial();
    return true;
}

}
