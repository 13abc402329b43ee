/*
 * Writes a sword's fatigue before and after a meal as one text, set against FATIGUE_GREAT, with
 * only the later value coloured.
 */
#include "Scripts/Common/SwordCells/FatigueText.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Colors/ColorTag.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

std::string FatigueText::AfterMeal(int inFatigue, int inAfter)
{
    // The inner text fills the ratio's first place as a whole; for 44 and 85 the colour encloses
    // just 85.
    return Format(LocalizationKeys::COMMON::TEXT::RATIO,
                  Format("{} → {}", inFatigue, InPositiveColor(std::to_string(inAfter))), SwordData::FATIGUE_GREAT);
}

std::string FatigueText::InPositiveColor(std::string_view inText)
{
    return WithColorTag(
        inText,
        ColorManager::Instance()->GetTextColorByFontName(MorvekText::SYSTEM_FONT, MorvekColorTextEnum::Positive));
}

}
