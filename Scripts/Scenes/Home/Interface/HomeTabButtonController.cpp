/*
 * Holds one on/off state and shows it through two images, with taps and outside calls alike
 * passing through SetOn.
 */
#include "Scripts/Scenes/Home/Interface/HomeTabButtonController.h"

#include "Scripts/Widgets/Buttons/MorvekTabButton.h"

namespace Morvek {

VIEW(HomeTabButtonController, m_button, m_imageGOAtOn, m_imageGOAtOff, m_isReversed)

void HomeTabButtonController::awake()
{
    updateImage();
    answer(m_button, [this] { SetOn(!m_isOn); });
}

void HomeTabButtonController::SetOn(bool inIsOn)
{
    // The new state is stored before the comparison; setting the same value twice sends nothing to
    // subscribers.
    if (std::exchange(m_isOn, inIsOn) == inIsOn)
        return;
    updateImage();
    m_onSwitchedObservable.Send(inIsOn);
}

void HomeTabButtonController::SetNotifyIconActive(bool inIsActive) { m_button->SetNewArrivalMarkVisible(inIsActive); }

void HomeTabButtonController::updateImage()
{
    // Exactly one image is active: on shows m_imageGOAtOn, or m_imageGOAtOff if reversed.
    m_imageGOAtOn->SetActive(m_isOn != m_isReversed);
    m_imageGOAtOff->SetActive(m_isOn == m_isReversed);
}

}
