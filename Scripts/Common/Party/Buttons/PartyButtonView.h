#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class MorvekNormalButton;
class PartyBaseData;
class SwordPartyData;

// The base of the buttons of a party editor that act on the party that is shown.
class PartyButtonView : public Component {
    COMPONENT(PartyButtonView, Component)
public:
    void InitializeData();
    void UpdatePartyId(PartyPlace inParty); // also when that party has changed

protected:
    virtual bool isAvailableFor(const PartyBaseData& inParty) const { return true; }
    const PartyBaseData& shownParty() const;

    Ref<MorvekNormalButton> m_button;
    SwordPartyData* m_swordPartyData = nullptr;
    PartyPlace m_currentPartyId = FIRST_PARTY;
};

}
