/*
 * Fits the three shared refill popups to lanterns; only the select popup adds to its base, with a
 * lantern count in its arguments and its own amounts on the buttons.
 */
#pragma once

#include "Scripts/Scenes/QuestTop/Popups/RefillPopups.h"

// The refill of the lanterns of the parallel past.
namespace Morvek {

class LanternIconArea;

class ShortageLanternPopup final : public AbstractShortageItemPopup {
    COMPONENT(ShortageLanternPopup, AbstractShortageItemPopup)
public:
    using Arguments = AbstractArguments;
};

class ChargeLanternSelectPopup final : public AbstractChargeItemSelectPopup {
    COMPONENT(ChargeLanternSelectPopup, AbstractChargeItemSelectPopup)
public:
    struct Arguments final : AbstractArguments {
        Arguments(int inItemCount, std::vector<int> inRecoverList)
            : AbstractArguments(std::move(inRecoverList)), ItemCount(inItemCount)
        {
        }

        const int ItemCount; // the lanterns that the player has
    };

private:
    // Replaces the base's 300, 900 and 1800. The base reads this list by the button's index, for
    // the label and for the amount sent on a tap, so it needs an entry for each button; at()
    // throws if one is lacking.
    std::vector<int> recoverCostList() const override { return {500, 1000, 1500}; }
    void updateView() override;

    Ref<LanternIconArea> m_lanternIconArea;
};

class ChargeLanternConfirmPopup final : public AbstractChargeItemConfirmPopup {
    COMPONENT(ChargeLanternConfirmPopup, AbstractChargeItemConfirmPopup)
public:
    using Arguments = AbstractArguments;
};

}
