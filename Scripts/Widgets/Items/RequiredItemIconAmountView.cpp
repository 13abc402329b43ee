/*
 * Shows an item's icon with the number required and the number owned. SetItem chains the three
 * single setters, so one part can also be updated alone.
 */
#include "Scripts/Widgets/Items/RequiredItemIconAmountView.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

VIEW(RequiredItemIconAmountView, m_itemIcon, m_requiredNumText, m_possessionNumText, m_titleButton)

void RequiredItemIconAmountView::SetItem(Ref<Sprite> inSprite, int inRequired, int inPossession)
{
    SetItemIcon(inSprite);
    SetRequiredNum(inRequired);
    SetPossessionNum(inPossession);
}

void RequiredItemIconAmountView::SetItemIcon(Ref<Sprite> inSprite) { m_itemIcon->SetSprite(inSprite); }

void RequiredItemIconAmountView::SetRequiredNum(int inRequired)
{
    m_requiredNumText->SetText(StringExtensions::ToComma(inRequired));
}

// The two numbers are not compared here, so a shortage changes neither colour nor button.
void RequiredItemIconAmountView::SetPossessionNum(int inPossession)
{
    m_possessionNumText->SetText(StringExtensions::ToComma(inPossession));
}

}
