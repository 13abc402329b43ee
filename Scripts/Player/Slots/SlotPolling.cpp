/*
 * Runs an update at once and then every frame until stopped, and reads finish times from replies.
 */
#include "Scripts/Player/Slots/SlotPolling.h"

#include "Engine/Core/FrameLoop.h"

namespace Morvek {

void SlotPolling::Start(std::function<void()> inUpdate)
{
    if (m_subscription)
        return;
    // Has to come before the move below, which takes the function away. If it throws, nothing is
    // subscribed.
    inUpdate();
    m_subscription = FrameLoop::EveryUpdate().SubscribeUnowned([update = std::move(inUpdate)](Unit) { update(); });
}

void SlotPolling::Stop()
{
    if (m_subscription)
        m_subscription->End();
    // Start does nothing while this holds a value, so it must be emptied for polling to start
    // again.
    m_subscription.reset();
}

std::optional<DateTime> ReadFinishTime(std::string_view inText)
{
    return inText.empty() ? std::nullopt : std::optional(ReadDateTime(inText));
}

}
