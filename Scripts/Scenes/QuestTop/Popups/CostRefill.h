#pragma once

#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

class AbstractChargeItemConfirmPopup;
class AbstractChargeItemSelectPopup;
class AbstractShortageItemPopup;
struct SallyRecoverCostApi;

// What a sortie costs besides strength, as the server last told it, and how koban buy more: too few, how many, for that
// much, done. Each popup closes as the next one opens, and leads on only once. Each kind of cost derives its own.
class CostRefill : public Counted {
public:
    const ControllerSally::RCost& SallyCost() const { return m_sallyCost; }
    void SetSallyCost(ControllerSally::RCost inCost) { m_sallyCost = std::move(inCost); }
    int Count() const { return m_sallyCost.rest; }
    const Observable<ControllerSally::RCost>& OnUpdateCostObservable() const { return m_onUpdateCostSubject; }

    // Done when the popup is open.
    Task<> OpenShortagePopup(CancellationToken inToken);
    Task<> OpenRefillPopup(CancellationToken inToken); // or that there is no koban for it

protected:
    virtual Task<Ref<AbstractShortageItemPopup>> createShortagePopup(CancellationToken inToken) = 0;
    virtual Task<Ref<AbstractChargeItemSelectPopup>> createSelectPopup(CancellationToken inToken) = 0;
    virtual Task<Ref<AbstractChargeItemConfirmPopup>> createConfirmPopup(int inKoban, int inCount,
                                                                         CancellationToken inToken) = 0;
    virtual Task<SallyRecoverCostApi> buy(int inCount, CancellationToken inToken) = 0;
    virtual Task<> tellResult(bool inIsBought, CancellationToken inToken) = 0; // else a new day had filled them up

private:
    Task<> openSelectPopup(CancellationToken inToken);
    Task<> openConfirmPopup(int inKoban, CancellationToken inToken);
    Task<> charge(int inCount, Ref<AbstractChargeItemConfirmPopup> inPopup, CancellationToken inToken);

    ControllerSally::RCost m_sallyCost;
    Subject<ControllerSally::RCost> m_onUpdateCostSubject;
};

}
