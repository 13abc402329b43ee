/*
 * A party button that is handed its supply items from outside and reports back through a stream
 * that carries no value, so a listener has to read the new state elsewhere.
 */
#pragma once

#include "Scripts/Common/Party/Buttons/PartyButtonView.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

// The button that opens the supply popup for the shown party.
class PartySupplyView final : public PartyButtonView {
    COMPONENT(PartySupplyView, PartyButtonView)
public:
    // Replaces the whole map, so no items of an earlier call linger.
    void InitializeSupplyResponse(const OrderedMap<int, RSupplyItem>& inSupplyItems)
    {
        m_supplyItemDic = inSupplyItems;
    }
    void InitializeSupply();
    const Observable<Unit>& OnSupplyCloseWithChangeObservable() const { return m_onSupplyCloseWithChangeSubject; }

private:
    bool isAvailableFor(const PartyBaseData& inParty) const override;
    Task<> openSupply(CancellationToken inToken);

    OrderedMap<int, RSupplyItem> m_supplyItemDic;
    Subject<> m_onSupplyCloseWithChangeSubject;
};

}
