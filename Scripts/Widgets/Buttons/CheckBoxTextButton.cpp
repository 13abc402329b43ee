/*
 * Turns a click on the button into a flip of the toggle, then sends its new state to the
 * observers. SetCheck called from outside moves the toggle but sends nothing.
 */
#include "Scripts/Widgets/Buttons/CheckBoxTextButton.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(CheckBoxTextButton, m_checkButton, m_checkBoxToggle)

void CheckBoxTextButton::awake()
{
    answer(m_checkButton, [this] {
        SetCheck(!m_checkBoxToggle->IsOn());
        // Read back from the toggle, so observers hear the state it really has.
        m_checkSubject.Send(m_checkBoxToggle->IsOn());
    });
}

void CheckBoxTextButton::SetCheck(bool inIsOn) { m_checkBoxToggle->SetOn(inIsOn); }
void CheckBoxTextButton::SetInteractable(bool inIsInteractable) { m_checkButton->SetInteractable(inIsInteractable); }

}
