/*
 * Keeps a flag and shows the one of two buttons that matches it, with a tap going through SetValue
 * so that listeners hear of it.
 */
#include "Scripts/Popups/Settings/MorvekSwitchButton.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(MorvekSwitchButton, m_isOn, m_onButton, m_offButton)

void MorvekSwitchButton::awake()
{
    SetValueWithoutNotify(m_isOn);
    answer(m_onButton, [this] { SetValue(false); });
    answer(m_offButton, [this] { SetValue(true); });
}

void MorvekSwitchButton::SetValue(bool inIsOn)
{
    // Setting the value it already has sends nothing, but the buttons are still brought in line
    // below.
    if (inIsOn != m_isOn)
        m_onChangedSubject.Send(inIsOn);
    SetValueWithoutNotify(inIsOn);
}

void MorvekSwitchButton::SetValueWithoutNotify(bool inIsOn)
{
    m_isOn = inIsOn;
    m_onButton->GetGameObject().SetActive(inIsOn);
    m_offButton->GetGameObject().SetActive(!inIsOn);
}

}
