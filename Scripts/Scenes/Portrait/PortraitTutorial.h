#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The masks and the arrow with which a tutorial points at parts of the standby display.
class PortraitTutorial final : public Component {
    COMPONENT(PortraitTutorial, Component)
public:
    enum class MaskType { FullScreen = 0, PortraitModeButton = 1, DeviceInfoPanel = 2, CameraButton = 3 };

    // The mask that was shown before goes in any case.
    void ToggleMask(MaskType inType, bool inIsActive);
    void TogglePortraitModeButtonArrow(bool inIsActive);
    // From one screen's position object to another's, keeping its place within it.
    void MoveIntoPortraitMode(GameObject& inOldPosition, GameObject& inNewPosition);

protected:
    void awake() override;

private:
    Ref<GameObject> maskOf(MaskType inType) const;

    Ref<GameObject> m_fullScreenMask;
    Ref<GameObject> m_portraitModeButtonMask;
    Ref<GameObject> m_deviceInfoMask;
    Ref<GameObject> m_cameraButtonMask;
    Ref<GameObject> m_portraitModeButtonArrowObj;
    Ref<GameObject> m_currMaskGO;
};

}
