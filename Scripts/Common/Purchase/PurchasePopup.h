#pragma once

#include "Scripts/Common/Popups/AbstractPopup.h"

namespace Morvek {

struct PurchasePopupArguments final : AbstractPopupArguments {
    explicit PurchasePopupArguments(int inConsumableId) : ConsumableId(inConsumableId) { }

    int ConsumableId;
};

// A stand-in, with neither goods nor a view, for the popup that sells a consumable for the paid currency.
class PurchasePopup final : public AbstractPopupWith<PurchasePopupArguments> {
    COMPONENT(PurchasePopup, AbstractPopup)
public:
    using Arguments = PurchasePopupArguments;

    // After a purchase has been booked, and after one that failed.
    const Observable<Unit>& OnRefreshObservable() const { return m_onRefreshSubject; }

private:
    Subject<> m_onRefreshSubject;
};

}
