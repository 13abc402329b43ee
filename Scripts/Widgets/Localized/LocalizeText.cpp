/*
 * Shows a key's term in the current language and sets the text up by that language's row. Localize
 * applies the row first and then looks the term up; awake() and SetLocalizeKey lead into it. The
 * turn is kept in m_currentRotation, and a new one is applied as the difference from it, so
 * changing languages back and forth doesn't add turns up.
 */
#include "Scripts/Widgets/Localized/LocalizeText.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Widgets/Localized/LanguageRows.h"

namespace Morvek {

VIEW(LocalizeText, m_term, m_languageTextSettings, m_localizeOnWake, m_currentRotation)

namespace {

// Counter-clockwise.
int quarterTurns(RotationMode inRotation)
{
    return inRotation == RotationMode::Left ? 1 : inRotation == RotationMode::Right ? -1 : 0;
}

}

void LocalizeText::awake()
{
    MorvekText::awake();
    if (m_localizeOnWake)
        Localize();
}

void LocalizeText::SetLocalizeKey(std::string inNewLocalizeKey, bool inShouldLocalize)
{
    m_term = std::move(inNewLocalizeKey);
    if (inShouldLocalize)
        Localize();
}

void LocalizeText::Localize()
{
    // Done before the key is looked at, so a text without a term still gets its language's look.
    // Without a row the look stays as it is, even one that another language's row gave it.
    if (const LanguageTextSettings* row = GetTextSettingsByLanguageCode(Localization::CurrentLanguageCode()))
        ApplyOverrideSettings(*row);
    if (m_term.empty() || !Localization::IsInitialized())
        return;
    if (const std::string* term = Localization::TryGetTerm(m_term)) {
        SetText(*term);
        return;
    }
    switch (Localization::Settings().missing_key_handling) {
    case MissingKeyHandling::DisplayEmpty:
        SetText({});
        break;
    case MissingKeyHandling::DisplayKeyName:
        SetText(Format("[{}]", m_term));
        break;
    case MissingKeyHandling::DisplayCustomText:
        SetText(Localization::Settings().missing_key_message);
        break;
    case MissingKeyHandling::DoNothing:
        break;
    }
}

const LanguageTextSettings* LocalizeText::GetTextSettingsByLanguageCode(const std::string& inLanguageCode) const
{
    return FindLanguageRow(m_languageTextSettings, inLanguageCode);
}

void LocalizeText::ApplyOverrideSettings(const ILanguageTextSettings& inLanguageTextSettings)
{
    const ILanguageTextSettings& row = inLanguageTextSettings;
    SetFontMaterial(row.FontSharedMaterial());
    SetBold(row.FontStyle().isBold);
    SetItalic(row.FontStyle().isItalic);
    SetVertical(row.FontStyle().isVertical);
    SetFontSize(row.FontSize());
    SetMinSize(row.FontSizeMin());
    SetMaxSize(row.FontSizeMax());
    SetAutoSizing(row.EnableAutoSizing());
    SetAlign(row.TextAlignment().align, row.TextAlignment().alignVertical);
    SetCharacterSpacing(row.CharacterSpacing());
    SetWordSpacing(row.WordSpacing());
    SetLineSpacing(row.LineSpacing());
    SetParagraphSpacing(row.ParagraphSpacing());
    SetWidthAdjustment(row.CharacterWidthAdjustment());
    SetLineSpacingAdjustment(row.LineSpacingAdjustment());
    SetWrapped(row.EnableWordWrapping());
    SetWrappingRatio(row.WordWrappingRatios());
    SetCurrentRotation(row.Rotation());
}

void LocalizeText::SetCurrentRotation(RotationMode inRotation)
{
    // From Left to Right it is -1 - 1 = -2, a half turn clockwise; from None to Left it is 1.
    const int turns = quarterTurns(inRotation) - quarterTurns(m_currentRotation);
    m_currentRotation = inRotation;
    if (turns == 0)
        return;
    RectTransform& rect = GetRectTransform();
    const Vec2 size = rect.Size();
    rect.SetLocalRotation(rect.LocalRotation() * Quaternion::Euler({0, 0, 90.f * float(turns)}));
    // An odd number of quarter turns lays the box on its side, so 60x20 becomes 20x60; a half turn
    // keeps the size. The test is against 0, since -1 % 2 is -1 in C++.
    if (turns % 2 != 0)
        rect.SetSize({size.y, size.x});
}

}
