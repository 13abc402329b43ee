#pragma once

#include "Scripts/Common/Supply/SupplyPopupArguments.h"

namespace Morvek {

// What whoever opens the supply popup hears of it.
class AbstractSupplyPopup : public AbstractPopupWith<SupplyPopupArguments> {
public:
    // Once, as it closes, if a record of the store has changed meanwhile.
    const Observable<Unit>& OnSupplyCloseWithChangeObservable() const { return m_onSupplyCloseWithChangeSubject; }
    // A salve was used, or an item bought.
    const Observable<Unit>& OnSupplyUpdateItemObservable() const { return m_onSupplyUpdateItemSubject; }

protected:
    Subject<> m_onSupplyCloseWithChangeSubject, m_onSupplyUpdateItemSubject;
};

}
