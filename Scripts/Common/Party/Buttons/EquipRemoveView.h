#pragma once

#include "Scripts/Common/Party/Buttons/EquipRemovePopup.h"
#include "Scripts/Common/Party/Buttons/PartyButtonView.h"

namespace Morvek {

// The button that takes equipment off many swords at once, as the player ticks it in an EquipRemovePopup.
class EquipRemoveView final : public PartyButtonView {
    COMPONENT(EquipRemoveView, PartyButtonView)
public:
    void InitializeEquipRemove();

private:
    bool isAvailableFor(const PartyBaseData& inParty) const override;
    Task<> openPopup(CancellationToken inToken);
    Task<> remove(EquipRemovePopup::Decision inDecision, CancellationToken inToken);
};

}
