#pragma once

#include "Scripts/Common/Party/Buttons/PartyButtonView.h"

namespace Morvek {

class CommonPopupController;

// The button that empties the shown party, after asking. The first party keeps its leader.
class PartyDisbandView final : public PartyButtonView {
    COMPONENT(PartyDisbandView, PartyButtonView)
public:
    void InitializePartyDisband();
    const Observable<Unit>& OnPartyDisbandObservable() const { return m_onPartyDisbandSubject; }

private:
    bool isAvailableFor(const PartyBaseData& inParty) const override;
    Task<> ask(CancellationToken inToken);
    Task<> disband(Shared<CommonPopupController> inDialog, CancellationToken inToken);

    Subject<> m_onPartyDisbandSubject;
};

}
