/*
 * Writes the given count into the popup's text, using the localized format for a number of times.
 */
#include "Scripts/Events/Power/PowerResultContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(PowerResultContent, m_defeatBossCountText)

void PowerResultContent::SetDefeatBossCount(int inCount)
{
    m_defeatBossCountText->SetText(Format(LocalizationKeys::EVENT::COMMON::COUNTER_TIMES_AMOUNT, inCount));
}

}
