/*
 * Sends an event for the click that switches a toggle on, by a flag which that click uses up.
 */
#include "Scripts/Widgets/Toggles/ToggleEvent.h"

namespace Morvek {

VIEW(ToggleEvent, m_toggle)

void ToggleEvent::start()
{
    m_eventFlag = !m_toggle->IsOn();
    answer(m_toggle->Changed(), [this](bool isOn) { IsOnCheck(isOn); });
}

void ToggleEvent::SetEvent(Object& inOwner, std::function<void()> inAction)
{
    m_clickEvent.Subscribe(inOwner, [action = std::move(inAction)](const Unit&) { action(); });
}

void ToggleEvent::Invoke()
{
    if (isUsable())
        m_clickEvent.Send();
}

void ToggleEvent::OnPointerClick(PointerEvent& inEvent)
{
    // The flag is taken last, so a click that doesn't count leaves it set.
    if (inEvent.IsPrimary() && isUsable() && std::exchange(m_eventFlag, false))
        m_clickEvent.Send();
}

}
