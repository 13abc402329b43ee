/*
 * Puts the owned count and the maximum, in that order, into the localized possession format and
 * writes the result to one text.
 */
#include "Scripts/Widgets/Items/NumberOfPossessionContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(NumberOfPossessionContent, m_possessionNumberText)

void NumberOfPossessionContent::Setup(int inPossession, int inMax)
{
    m_possessionNumberText->SetText(Format(LocalizationKeys::COMMON::TEXT::POSSESSION, inPossession, inMax));
}

}
