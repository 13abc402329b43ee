/*
 * Declares a popup with a row of clocks, and the arguments that bring it the finishing times. The
 * times stay as they were when it was opened, while the clocks are redrawn on each update.
 */
#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Button;
}

namespace Morvek {

class ForgeClock;

struct MultipleProgressPopupArguments final : AbstractPopupArguments {
    explicit MultipleProgressPopupArguments(std::vector<DateTime> inFinishedAtList)
        : FinishedAtList(std::move(inFinishedAtList))
    {
    }

    // Points in time, not durations, so that the remaining time can be worked out anew whenever it
    // is drawn.
    const std::vector<DateTime> FinishedAtList;
};

// A clock for each of ten swords that are forged at once. Any tap closes it.
class MultipleProgressPopup final : public AbstractPopupWith<MultipleProgressPopupArguments> {
    COMPONENT(MultipleProgressPopup, AbstractPopup)
public:
    using Arguments = MultipleProgressPopupArguments;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;
    void update() override;

    std::vector<Ref<ForgeClock>> m_clocks;
    Ref<Button> m_bgButton;
};

}
