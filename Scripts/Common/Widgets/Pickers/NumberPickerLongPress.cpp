/*
 * Turns a held pointer into repeated clicks: a press starts a timer, update sends a click for each
 * step it takes, and release or leaving ends it.
 */
#include "Scripts/Common/Widgets/Pickers/NumberPickerLongPress.h"

namespace Morvek {

VIEW(NumberPickerLongPress)

namespace {

constexpr double LONG_PRESS_WAIT_SECONDS = 0.25;
constexpr double LONG_PRESS_ACT_SECONDS = 0.2;

}

void NumberPickerLongPress::OnPointerDown(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_repeat.Start(LONG_PRESS_WAIT_SECONDS, LONG_PRESS_ACT_SECONDS);
}

void NumberPickerLongPress::update()
{
    if (m_repeat.TakeStep())
        m_onPointerClickSubject.Send();
}

void NumberPickerLongPress::OnPointerUp(PointerEvent& inEvent)
{
    // Only stopped, not reset: OnPointerClick still asks whether it has stepped.
    if (inEvent.IsPrimary())
        m_repeat.Stop();
}

void NumberPickerLongPress::OnPointerClick(PointerEvent& inEvent)
{
    // The exchange resets the timer and yields its old state, so a hold that has already stepped
    // sends no extra click.
    if (inEvent.IsPrimary() && !std::exchange(m_repeat, {}).HasStepped())
        m_onPointerClickSubject.Send();
}

void NumberPickerLongPress::OnPointerExit(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_repeat = {};
}

}
