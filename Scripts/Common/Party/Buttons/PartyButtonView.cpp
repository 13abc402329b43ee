/*
 * Keeps the shown party's id for a button and enables the button by the derived class's
 * isAvailableFor; InitializeData must run before UpdatePartyId, which reads the store.
 */
#include "Scripts/Common/Party/Buttons/PartyButtonView.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(PartyButtonView, m_button)

void PartyButtonView::InitializeData() { m_swordPartyData = &*PlayerData::Current().SwordPartyData; }

void PartyButtonView::UpdatePartyId(PartyPlace inParty)
{
    m_currentPartyId = inParty;
    m_button->SetInteractable(isAvailableFor(shownParty()));
}

// Looked up on each call, so it reflects the store's latest update.
const PartyBaseData& PartyButtonView::shownParty() const { return m_swordPartyData->GetParty(m_currentPartyId); }

}
