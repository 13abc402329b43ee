/*
 * Fills a slot of the equipment panel and switches it between filled and empty. SetData changes
 * only the content and SetItemDisplayActive only what is visible, so a slot that gets something
 * new to wear needs both.
 */
#include "Scripts/Common/Party/Equipment/ChangeEquipmentItem.h"

#include "Scripts/Widgets/Buttons/MorvekButton.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(ChangeEquipmentItem, SelectButton, RemoveButton, m_backgroundImage, m_iconImage, m_nameText, m_selectedGO,
     m_emptyGO)
VIEW(AvailableEquipment, m_equipTypeText)

using namespace CellParts;

void ChangeEquipmentItem::SetData(const EquipLook& inLook)
{
    m_nameText->SetText(inLook.Name);
    Paint(m_iconImage, inLook.Icon);
    // A look without a background leaves the former sprite in place, so a slot that is used again
    // may need SetBg.
    if (inLook.Background)
        SetBg(inLook.Background);
}

void ChangeEquipmentItem::SetBg(Ref<Sprite> inBackground) { m_backgroundImage->SetSprite(inBackground); }

void ChangeEquipmentItem::SetItemDisplayActive(bool inIsFilled)
{
    Show(m_iconImage, inIsFilled);
    Show(m_nameText, inIsFilled);
    Show(RemoveButton, inIsFilled);
    Show(m_emptyGO, !inIsFilled);
}

void ChangeEquipmentItem::SetSelected(bool inIsSelected) { m_selectedGO->SetActive(inIsSelected); }

// The buttons stay visible and just stop reacting; hiding the remove button is up to
// SetItemDisplayActive.
void ChangeEquipmentItem::SetButtonsAvailable(bool inAreAvailable)
{
    SelectButton->SetInteractable(inAreAvailable);
    RemoveButton->SetInteractable(inAreAvailable);
}

void AvailableEquipment::SetActiveWithText(bool inIsShown, const std::string& inText)
{
    GetGameObject().SetActive(inIsShown);
    m_equipTypeText->SetText(inText);
}

}
