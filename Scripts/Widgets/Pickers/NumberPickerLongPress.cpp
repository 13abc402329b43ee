/*
 * Turns pointer events into steps. A press starts the timer, and update sends a step whenever the
 * timer yields one. Lifting stops the timer but leaves its record of steps for the click to read.
 */
#include "Scripts/Widgets/Pickers/NumberPickerLongPress.h"

namespace Morvek {

VIEW(NumberPickerLongPress)

namespace {

// In seconds.
constexpr double TIME_LONG_PRESS_WAIT_ = 0.25;
constexpr double TIME_LONG_PRESS_ACT_ = 0.2;

}

void NumberPickerLongPress::OnPointerDown(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_repeat.Start(TIME_LONG_PRESS_WAIT_, TIME_LONG_PRESS_ACT_);
}

void NumberPickerLongPress::update()
{
    if (m_repeat.TakeStep())
        m_onPointerClickSubject.Send();
}

void NumberPickerLongPress::OnPointerUp(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_repeat.Stop();
}

void NumberPickerLongPress::OnPointerClick(PointerEvent& inEvent)
{
    // The exchange leaves a fresh timer, so steps of this press can't silence a later tap.
    if (inEvent.IsPrimary() && !std::exchange(m_repeat, {}).HasStepped())
        m_onPointerClickSubject.Send();
}

void NumberPickerLongPress::OnPointerExit(PointerEvent& inEvent)
{
    if (inEvent.IsPrimary())
        m_repeat = {};
}

}
