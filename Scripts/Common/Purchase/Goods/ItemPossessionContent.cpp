/*
 * Displays how many of an item the player has. The content decides from the data's type whether
 * anything is shown and hands the numbers to the view, which adds a second count for amulets.
 */
#include "Scripts/Common/Purchase/Goods/ItemPossessionContent.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

VIEW(ItemPossessionView, m_possessionTitleText, m_possessionText, m_unequippedText, m_rootGO, m_unequippedRootGO,
     m_unitTextArray)
VIEW(ItemPossessionContent, m_view)

void ItemPossessionView::Set(bool inIsAmulet, int inPossession, int inUnequipped, const std::string& inUnit)
{
    m_possessionTitleText->SetText(inIsAmulet ? LocalizationKeys::COMMON::TEXT::POSSESSION_TOTAL
                                              : LocalizationKeys::COMMON::TEXT::POSSESION_SHORT);
    m_possessionText->SetText(StringExtensions::ToComma(inPossession));
    // Set on every call, so a view that is reused for another item after an amulet loses the
    // second count.
    m_unequippedRootGO->SetActive(inIsAmulet);
    m_unequippedText->SetText(inIsAmulet ? StringExtensions::ToComma(inUnequipped) : "");
    for (const Ref<Text>& unit : m_unitTextArray)
        unit->SetText(inUnit);
}

void ItemPossessionContent::Set(const ItemPossessionData& inData)
{
    const bool isShown = inData.Type != PossessionUnitType::None;
    m_view->SetActive(isShown);
    // When hidden, the texts keep their old values; the next shown item overwrites them all.
    if (isShown)
        m_view->Set(inData.Type == PossessionUnitType::Amulet, inData.Possession, inData.Unequipped, inData.Unit);
}

}
