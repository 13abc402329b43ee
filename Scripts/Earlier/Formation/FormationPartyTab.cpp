/*
 * Shows one party's tab: it swaps the active and inactive looks, ticks the shown party and passes
 * on the button's presses. InitializeTab sets the index that later updates compare with.
 */
#include "Scripts/Earlier/Formation/FormationPartyTab.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/CellParts.h"

namespace Morvek {

VIEW(FormationPartyTab, m_partySlotIndex, m_activeUiGo, m_inactiveUiGo, m_checkMarkImg, m_button)

void FormationPartyTab::InitializeTab(PartyPlace inParty, bool inIsActive)
{
    m_partySlotIndex = inParty.FromZero();
    UpdatePartyTabActive(inIsActive);
}

void FormationPartyTab::UpdatePartyTabActive(bool inIsActive)
{
    m_activeUiGo->SetActive(inIsActive);
    m_inactiveUiGo->SetActive(!inIsActive);
    m_button->SetInteractable(inIsActive);
}

// Both sides count from 0: a tab with index 2 is ticked when FromZero gives 2, and loses its tick
// otherwise.
void FormationPartyTab::UpdatePartyUI(PartyPlace inShownParty)
{
    CellParts::Show(m_checkMarkImg, inShownParty.FromZero() == m_partySlotIndex);
}

RectTransform& FormationPartyTab::GetDragDropTabRect() const { return GetRectTransform(); }
const Observable<Unit>& FormationPartyTab::PressedObservable() const { return m_button->Clicked(); }

}
