/*
 * Counts down to the end of each sword in a forging of ten, by subtracting the current time from
 * fixed finishing times on every update.
 */
#include "Scripts/Scenes/Forge/Slots/MultipleProgressPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Forge/Slots/ForgeClock.h"

namespace Morvek {

VIEW(MultipleProgressPopup, m_clocks, m_bgButton)

Task<> MultipleProgressPopup::onInitialize(Shared<Arguments>, CancellationToken)
{
    // Fills the clocks now, so that they don't wait for the next update.
    update();
    answer(m_bgButton, [this](CancellationToken token) { return Close(token); });
    return {};
}

void MultipleProgressPopup::update()
{
    if (!m_arguments)
        return;
    const std::vector<DateTime>& times = m_arguments->FinishedAtList;
    const DateTime now = ApptimeManager::Instance()->Now();
    // Clocks beyond the end of the list show the hyphen: with 10 clocks and 3 times these are rows
    // 3 to 9.
    for (size_t row = 0; row < m_clocks.size(); ++row)
        m_clocks[row]->Show(row < times.size() ? std::optional(times[row] - now) : std::nullopt);
}

}
