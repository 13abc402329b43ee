/*
 * Fits a panel to the canvas and turns it, on activation, on request and when the phone's
 * orientation changes. A panel with m_canRotateUI follows the manager's state and angle; any other
 * stays upright and switches portrait mode on with each fitting.
 */
#include "Scripts/Scenes/Portrait/PortraitRotateContent.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Layout/Layout.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(PortraitRotateContent, m_canRotateUI)

void PortraitRotateContent::awake() { GetGameObject().SetActive(false); }

void PortraitRotateContent::Initialize(PortraitManager& inManager, RectTransform& inCanvasRect)
{
    m_portraitManager = &inManager;
    m_canvasRect = &inCanvasRect;
    m_currentRotation = DeviceOrientation::Unknown;
    // Last, because activation leads to onEnable(), which needs both references.
    GetGameObject().SetActive(true);
}

void PortraitRotateContent::onEnable()
{
    if (m_portraitManager)
        setSizeAndRotate();
}

void PortraitRotateContent::lateUpdate()
{
    // Stops the automatic turn alone; UpdateRotation() and onEnable() still fit the panel.
    if (m_isAutoRotate && Phone::Current().orientation != m_currentRotation)
        setSizeAndRotate();
}

void PortraitRotateContent::setSizeAndRotate()
{
    m_currentRotation = Phone::Current().orientation;
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    const bool isLying =
        m_canRotateUI && m_portraitManager->CurrentDeviceState() == PortraitManager::DeviceState::Landscape;
    const float degrees =
        m_canRotateUI ? m_portraitManager->CurrentRotationValue() : PortraitManager::PORTRAIT_ROTATE_VALUE;
    const Vec2 room = m_canvasRect->Size();
    RectTransform& rect = GetRectTransform();
    // On a canvas of 1920 x 1080 an upright panel becomes 1080 x 1920 and covers it once turned by
    // 90 degrees. A lying one takes 1920 x 1080 unturned.
    rect.SetSize(isLying ? room : Vec2 {room.y, room.x});
    rect.SetLocalAngles(scenes->GetCurrentRotationDirection() * degrees);
    Layout::RebuildNow(GetGameObject());
    if (!m_canRotateUI)
        scenes->ActivatePortraitMode(true);
}

}
