#include "Scripts/Common/Localization/LanguageTextSettings.h"

#include "Engine/UI/Text.h"

namespace Morvek {

LanguageTextSettings LanguageTextSettings::FromTextComponent(std::string inLanguageCode, const Text& inTextComp)
{
    return {
        .language = std::move(inLanguageCode),
        .font = inTextComp.GetFont(),
        .size = inTextComp.FontSize(),
        .min_size = inTextComp.MinSize(),
        .is_bold = inTextComp.IsBold(),
        .is_italic = inTextComp.IsItalic(),
        .align = inTextComp.Alignment(),
        .align_vertical = inTextComp.VerticalAlignment(),
        .character_spacing = inTextComp.CharacterSpacing(),
        .line_spacing = inTextComp.LineSpacing(),
        .is_wrapped = inTextComp.IsWrapped(),
        .is_vertical = inTextComp.IsVertical(),
    };
}

bool LanguageTextSettings::UpdateSettings(const Text& inTextComp)
{
    if (font)
        return false;
    font = inTextComp.GetFont();
    return true;
}

}
