/*
 * Writes a number of points into its text through the localized unit format.
 */
#include "Scripts/Events/Hanabi/HanabiFinalPointUI.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(HanabiFinalPointUI, m_numText)

void HanabiFinalPointUI::SetItemNum(int inPoints)
{
    m_numText->SetText(Format(LocalizationKeys::COMMON::TEXT::UNIT_FORMAT, inPoints));
}

}
