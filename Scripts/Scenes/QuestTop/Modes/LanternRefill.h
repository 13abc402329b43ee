#pragma once

#include "Scripts/Scenes/QuestTop/Popups/CostRefill.h"

namespace Morvek {

// The lanterns of the parallel past.
class LanternRefill final : public CostRefill {
public:
    bool CanFreeSally = false; // the next sortie takes one of those that each day brings

    static std::string GetLanternRecoveryTime();

private:
    Task<Ref<AbstractShortageItemPopup>> createShortagePopup(CancellationToken inToken) override;
    Task<Ref<AbstractChargeItemSelectPopup>> createSelectPopup(CancellationToken inToken) override;
    Task<Ref<AbstractChargeItemConfirmPopup>> createConfirmPopup(int inKoban, int inCount,
                                                                 CancellationToken inToken) override;
    Task<SallyRecoverCostApi> buy(int inCount, CancellationToken inToken) override;
    Task<> tellResult(bool inIsBought, CancellationToken inToken) override;
};

}
