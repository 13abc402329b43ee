#pragma once

#include "Scripts/Scenes/Events/QuestTop/Tegata/StartQuestConfirmTegataPopup.h"
#include "Scripts/Scenes/QuestTop/Popups/CostRefill.h"

namespace Engine {
class Sprite;
}

namespace Morvek {

// The passes of the running event, or the dice of a survey: the question before a sortie that takes one, and the
// refill.
class TegataUsePopupModel final : public CostRefill {
public:
    struct Settings {
        std::string TegataName; // empty: passes
        Ref<Sprite> TegataIcon; // none: that of a pass
        bool IsShopButtonActive = true;
        bool IsActiveWarningText = true; // in the question
        bool IsContinue = false;         // it is asked after a battle
    };

    void Initialize(ControllerSally::RCost inSallyCost, Settings inSettings);

    const std::string& TegataName() const { return m_settings.TegataName; }
    static std::string TegataRecoveryTimeText(); // when the event's passes come back
    static bool HasSpecialPass();                // an item of the event, which takes the place of a pass
    bool HasTegata() const { return Count() > 0; }
    bool HasAnyTegata() const { return HasTegata() || HasSpecialPass(); }
    bool IsTegataMax() const { return Count() >= SallyCost().max; }

    // The item of the last decision, 0 for a pass.
    int UseSallyItemId() const { return m_useSallyItemId; }

    // Whether the player decided to set out. Without a pass, and without an item for one, it opens the refill.
    Task<bool> ConfirmOrRefill(CancellationToken inToken);
    // With a message of the caller's own, and the gauge of the bonus stage in place of the passes.
    Task<bool> OpenConfirmPopup(std::string inMessage, int inGauge, int inGaugeMax, Ref<GameObject> inGaugePrefab,
                                std::function<void(GameObject&, int, int)> inInitializeGauge,
                                CancellationToken inToken);

private:
    using Question = StartQuestConfirmTegataPopup::Arguments;

    Shared<Question> questionOf(std::string inMessage) const;
    Task<bool> ask(Shared<Question> inQuestion, CancellationToken inToken);

    Task<Ref<AbstractShortageItemPopup>> createShortagePopup(CancellationToken inToken) override;
    Task<Ref<AbstractChargeItemSelectPopup>> createSelectPopup(CancellationToken inToken) override;
    Task<Ref<AbstractChargeItemConfirmPopup>> createConfirmPopup(int inKoban, int inCount,
                                                                 CancellationToken inToken) override;
    Task<SallyRecoverCostApi> buy(int inCount, CancellationToken inToken) override;
    Task<> tellResult(bool inIsBought, CancellationToken inToken) override;

    Settings m_settings;
    int m_useSallyItemId = 0;
};

}
