/*
 * Fills one label with a possession count and its maximum, in that order, through a localized
 * format.
 */
#include "Scripts/Common/Widgets/Items/NumberOfPossessionContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(NumberOfPossessionContent, m_possessionNumberText)

void NumberOfPossessionContent::Setup(int inPossession, int inMax)
{
    m_possessionNumberText->SetText(Format(LocalizationKeys::COMMON::TEXT::POSSESSION, inPossession, inMax));
}

}
