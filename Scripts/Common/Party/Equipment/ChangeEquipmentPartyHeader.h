#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Player/PartyPlace.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class SwordPartyData;

// The two buttons that lead from the edited sword to its neighbours in the party, round and round.
class ChangeEquipmentPartyHeader final : public Component {
    COMPONENT(ChangeEquipmentPartyHeader, Component)
public:
    void InitializeData();
    void UpdatePartyId(PartyPlace inParty) { m_currentPartyId = inParty; }
    void ShowHeader(int inSlot); // without a slot it has no buttons
    void HideHeader();

    const Observable<PartySlot>& OnSelectSwordObservable() const { return m_onSelectSwordSubject; }

private:
    PartySlot neighbour(int inWay) const; // before or behind it: -1 or 1
    void showSide(GameObject& ioSide, Button& ioButton, Text& ioText, int inWay) const;
    void select(int inWay) const;

    Ref<Text> m_leftText, m_rightText;
    Ref<Button> m_leftButton, m_rightButton;
    Ref<GameObject> m_leftPartyGO, m_rightPartyGO;

    SwordPartyData* m_swordPartyData = nullptr;
    PartyPlace m_currentPartyId = FIRST_PARTY;
    int m_slot = PartySlot::NONE;
    Subject<PartySlot> m_onSelectSwordSubject;
};

}
