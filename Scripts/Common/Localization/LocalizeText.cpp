/*
 * Shows the text of a term key and adapts its look to the current language. Localize first applies
 * the current language's row from m_languages, if there is one, and then looks up the term;
 * without a term, the setting for missing keys decides what is shown. It runs on waking when
 * m_localizeOnWake is set, and when SetLocalizeKey is told to. m_currentRotation remembers the
 * turn already made, so a later row turns the rect only by the difference.
 */
#include "Scripts/Common/Localization/LocalizeText.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Common/Localization/LanguageRows.h"
#include "Scripts/Common/Localization/Localization.h"

namespace Morvek {

VIEW(LocalizeText, m_term, m_languages, m_localizeOnWake, m_currentRotation)

namespace {

// Counter-clockwise.
int quarterTurns(RotationMode inRotation)
{
    // One step is a quarter turn, so the difference of two modes is the number of quarter turns
    // between them.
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
    // The look comes before the early return below, so a text without a key still gets its
    // language's font and rotation.
    if (const LanguageTextSettings* row = GetTextSettingsByLanguageCode(Localization::CurrentLanguageCode()))
        ApplyOverrideSettings(*row);
    if (m_term.empty() || !Localization::IsInitialized())
        return;
    // A non-null result is shown even if it is empty; only null leads to the handling of missing
    // keys.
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
    return FindLanguageRow(m_languages, inLanguageCode);
}

void LocalizeText::ApplyOverrideSettings(const LanguageTextSettings& inLanguageTextSettings)
{
    const LanguageTextSettings& row = inLanguageTextSettings;
    // A field that the row leaves out keeps the text's present value, which may still be that of
    // an earlier language's row.
    if (row.font)
        SetFont(row.font);
    SetBold(row.is_bold.value_or(IsBold()));
    SetItalic(row.is_italic.value_or(IsItalic()));
    SetFontSize(row.size.value_or(FontSize()));
    SetMinSize(row.min_size.value_or(MinSize()));
    SetMaxSize(row.max_size.value_or(MaxSize()));
    SetAutoSizing(row.is_auto_sized.value_or(IsAutoSized()));
    SetAlign(row.align.value_or(Alignment()), row.align_vertical.value_or(VerticalAlignment()));
    SetCharacterSpacing(row.character_spacing.value_or(CharacterSpacing()));
    SetWordSpacing(row.word_spacing.value_or(WordSpacing()));
    SetLineSpacing(row.line_spacing.value_or(LineSpacing()));
    SetParagraphSpacing(row.paragraph_spacing.value_or(ParagraphSpacing()));
    SetWidthAdjustment(row.width_adjustment.value_or(WidthAdjustment()));
    SetLineSpacingAdjustment(row.line_spacing_adjustment.value_or(LineSpacingAdjustment()));
    SetWrapped(row.is_wrapped.value_or(IsWrapped()));
    SetWrappingRatio(row.wrapping_ratio.value_or(WrappingRatio()));
    SetVertical(row.is_vertical.value_or(IsVertical()));
    // Rotation has no "left out" state, so each row that is applied sets it.
    SetCurrentRotation(row.rotation);
}

void LocalizeText::SetCurrentRotation(RotationMode inRotation)
{
    // From Left (1) to Right (-1) gives -2, a turn by -180 degrees. The same mode again gives 0,
    // so repeated calls don't add up.
    const int turns = quarterTurns(inRotation) - quarterTurns(m_currentRotation);
    m_currentRotation = inRotation;
    if (turns == 0)
        return;
    RectTransform& rect = GetRectTransform();
    const Vec2 size = rect.Size();
    rect.SetLocalRotation(rect.LocalRotation() * Quaternion::Euler({0, 0, 90.f * float(turns)}));
    // An odd number of quarter turns lays the rect on its side: 100 by 30 becomes 30 by 100. After
    // a half turn the size stays.
    if (turns % 2 != 0)
        rect.SetSize({size.y, size.x});
}

}
