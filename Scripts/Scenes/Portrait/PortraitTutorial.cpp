/*
 * Switches the tutorial's masks and its arrow, and hangs the whole object under another parent
 * when the screen changes. All four masks start hidden, and ToggleMask keeps the last one in
 * m_currMaskGO, so that at most one is up at a time.
 */
#include "Scripts/Scenes/Portrait/PortraitTutorial.h"

#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(PortraitTutorial, m_fullScreenMask, m_portraitModeButtonMask, m_deviceInfoMask, m_cameraButtonMask,
     m_portraitModeButtonArrowObj)

void PortraitTutorial::awake()
{
    for (const auto& mask : {m_fullScreenMask, m_portraitModeButtonMask, m_deviceInfoMask, m_cameraButtonMask})
        mask->SetActive(false);
}

Ref<GameObject> PortraitTutorial::maskOf(MaskType inType) const
{
    switch (inType) {
    case MaskType::FullScreen:
        return m_fullScreenMask;
    case MaskType::PortraitModeButton:
        return m_portraitModeButtonMask;
    case MaskType::DeviceInfoPanel:
        return m_deviceInfoMask;
    case MaskType::CameraButton:
        return m_cameraButtonMask;
    }
    return nullptr;
}

void PortraitTutorial::ToggleMask(MaskType inType, bool inIsActive)
{
    // The old mask goes first: hidden after the new one, it would go dark when the same type is
    // asked for twice. For a value outside the enum, maskOf gives null and only the hiding
    // happens.
    SetActiveSafe(m_currMaskGO, false);
    if (const Ref<GameObject> mask = maskOf(inType)) {
        mask->SetActive(inIsActive);
        m_currMaskGO = mask;
    }
}

void PortraitTutorial::TogglePortraitModeButtonArrow(bool inIsActive)
{
    m_portraitModeButtonArrowObj->SetActive(inIsActive);
}

void PortraitTutorial::MoveIntoPortraitMode(GameObject& inOldPosition, GameObject& inNewPosition)
{
    inOldPosition.SetActive(false);
    GetGameObject().SetParent(&inNewPosition);
}

}
