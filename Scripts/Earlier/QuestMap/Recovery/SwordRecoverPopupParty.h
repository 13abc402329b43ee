#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class SwordRecoverPopupMember;

// The party in the recovery popup: whom an item would help, and what one has done.
class SwordRecoverPopupParty final : public Component {
    COMPONENT(SwordRecoverPopupParty, Component)
public:
    void UpdatePartyStatus(PartyNumber inParty);

    bool CheckIsRecoverByHpItems() const;
    bool CheckCanFatigueRecover(int inItemMaxChargeNum) const;
    void ShowFatigue(int inItemMaxChargeNum); // and what food of that strength would make of it
    void ResetMemberListUseBtnActive();
    void CheckMemberListUseBtnActive(int inItemAmount, int inItemMaxChargeNum);

    // The store has taken the reply.
    Task<> PlayFatigueRecovery(CancellationToken inToken); // one after another
    Task<> PlayHpRecovery(CancellationToken inToken);      // all at once

    std::vector<Ref<SwordRecoverPopupMember>> Members; // by slot
};

}
