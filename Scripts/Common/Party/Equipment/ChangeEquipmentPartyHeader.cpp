/*
 * Finds the nearest occupied slot on either side of the edited sword and sends it to the observers
 * when its button is pressed. InitializeData must run first, since the search reads
 * m_swordPartyData. UpdatePartyId doesn't refresh the texts, so it belongs before ShowHeader.
 */
#include "Scripts/Common/Party/Equipment/ChangeEquipmentPartyHeader.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(ChangeEquipmentPartyHeader, m_leftText, m_leftButton, m_leftPartyGO, m_rightText, m_rightButton, m_rightPartyGO)

void ChangeEquipmentPartyHeader::InitializeData()
{
    m_swordPartyData = &*PlayerData::Current().SwordPartyData;
    answer(m_leftButton, [this] { select(-1); });
    answer(m_rightButton, [this] { select(1); });
}

void ChangeEquipmentPartyHeader::ShowHeader(int inSlot)
{
    m_slot = inSlot;
    GetGameObject().SetActive(true);
    showSide(*m_leftPartyGO, *m_leftButton, *m_leftText, -1);
    showSide(*m_rightPartyGO, *m_rightButton, *m_rightText, 1);
}

void ChangeEquipmentPartyHeader::HideHeader() { GetGameObject().SetActive(false); }

void ChangeEquipmentPartyHeader::showSide(GameObject& ioSide, Button& ioButton, Text& ioText, int inWay) const
{
    const PartySlot next = neighbour(inWay);
    ioSide.SetActive(m_slot >= 0);
    ioButton.SetInteractable(bool(next.Sword));
    ioText.SetText(next.Sword ? PartyTexts::Place(m_currentPartyId, next.Slot, false) : "");
}

PartySlot ChangeEquipmentPartyHeader::neighbour(int inWay) const
{
    if (m_slot < 0)
        return {};
    const auto members = m_swordPartyData->GetSwordsInPartyByPartyId(m_currentPartyId, false);
    const int count = int(members.size());
    // The loop ends before a full round, so it never offers the edited sword itself. If that is
    // alone in its party, both buttons are disabled.
    for (int steps = 1; steps < count; ++steps) {
        // Adding count keeps the sum positive on the way left. From slot 0 of 6, the first step
        // gives (0 + 6 - 1) % 6 = 5, and if that is empty the second gives 4.
        const int slot = (m_slot + count + inWay * steps) % count;
        if (members[size_t(slot)])
            return {slot, members[size_t(slot)]};
    }
    return {};
}

void ChangeEquipmentPartyHeader::select(int inWay) const
{
    // The neighbour is looked up again at the press, so what is sent fits the party as it is then.
    if (const PartySlot next = neighbour(inWay); next.Sword)
        m_onSelectSwordSubject.Send(next);
}

}
