/*
 * Copies the look of a text component into the settings of one language, and can later add a font
 * to settings that have none.
 */
#include "Scripts/Common/Localization/LanguageTextSettings.h"

#include "Engine/UI/Text.h"

namespace Morvek {

LanguageTextSettings LanguageTextSettings::FromTextComponent(std::string inLanguageCode, const Text& inTextComp)
{
    // can_rotate and rotation are not named here, so they keep their defaults, false and None. The
    // named fields must stay in the order in which the struct declares them, as C++ requires of
    // designated initialisers.
    return {
        .language = std::move(inLanguageCode),
        .font = inTextComp.GetFont(),
        .is_bold = inTextComp.IsBold(),
        .is_italic = inTextComp.IsItalic(),
        .size = inTextComp.FontSize(),
        .min_size = inTextComp.MinSize(),
        .max_size = inTextComp.MaxSize(),
        .is_auto_sized = inTextComp.IsAutoSized(),
        .align = inTextComp.Alignment(),
        .align_vertical = inTextComp.VerticalAlignment(),
        .character_spacing = inTextComp.CharacterSpacing(),
        .word_spacing = inTextComp.WordSpacing(),
        .line_spacing = inTextComp.LineSpacing(),
        .paragraph_spacing = inTextComp.ParagraphSpacing(),
        .width_adjustment = inTextComp.WidthAdjustment(),
        .line_spacing_adjustment = inTextComp.LineSpacingAdjustment(),
        .is_wrapped = inTextComp.IsWrapped(),
        .wrapping_ratio = inTextComp.WrappingRatio(),
        .is_vertical = inTextComp.IsVertical(),
    };
}

bool LanguageTextSettings::UpdateSettings(const Text& inTextComp)
{
    // A font that was already chosen is kept, even if the text now uses another one.
    if (font)
        return false;
    font = inTextComp.GetFont();
    return true;
}

}
