#pragma once

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

class PortraitManager;

// A panel of the portrait mode. It turns itself on the lying screen so that it stands upright in the player's hand, and
// turns again when the phone is held on its other side. Hidden until it is initialised.
class PortraitRotateContent final : public Component {
    COMPONENT(PortraitRotateContent, Component)
public:
    void Initialize(PortraitManager& inManager, RectTransform& inCanvasRect);
    void UpdateRotation() { setSizeAndRotate(); }
    void SetAutoRotate(bool inIsAutoRotate) { m_isAutoRotate = inIsAutoRotate; }

protected:
    void awake() override;
    void onEnable() override;
    void lateUpdate() override; // when the scene manager has seen on which side the phone lies

private:
    void setSizeAndRotate();

    Ref<PortraitManager> m_portraitManager;
    Ref<RectTransform> m_canvasRect;
    DeviceOrientation m_currentRotation = DeviceOrientation::Unknown;
    bool m_canRotateUI = false; // it follows the manager's device state, in place of always standing upright
    bool m_isAutoRotate = true;
};

}
