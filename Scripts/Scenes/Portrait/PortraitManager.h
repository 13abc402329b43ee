#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"

namespace Engine {
class Button;
}

namespace Morvek {

class AssetLoadController;
class CameraAspectRatioBase;
class PortraitCameraMode;
class PortraitDeviceInfo;
class PortraitRotateContent;

// The portrait mode: how its interface is turned, the standby display, and the ways to the camera and home.
class PortraitManager final : public Component {
    COMPONENT(PortraitManager, Component)
public:
    enum class DeviceState { Portrait = 0, Landscape = 1 };

    static constexpr float PORTRAIT_ROTATE_VALUE = 90;
    static constexpr float PORTRAIT_ROTATE_RESET_VALUE = 0;

    PortraitManager();
    ~PortraitManager() override;

    // In the order of the calls.
    void Initialize(const PortraitIndexApi& inReply, GameObject& inContent, CancellationToken inToken);
    Task<> BundleLoad(CancellationToken inToken);
    void ActivatePortrait();

    DeviceState CurrentDeviceState() const { return m_currentDeviceState; }
    float CurrentRotationValue() const { return m_currentRotationValue; } // of the interface, in degrees
    const Shared<CameraAspectRatioBase>& CurrentAspectRatio() const;
    const PortraitIndexApi& IndexReply() const { return m_portraitIndexApi; }
    const Ref<GameObject>& TutorialGO() const { return m_tutorialGO; }

    // The standby display, or the camera in its place.
    void ShowPortraitView(bool inIsShown);
    // The camera's view can also lie, as the screen does.
    void SwitchPortraitAndLandscape();
    void ResetPortraitAndLandscapeMode();
    // A present may have brought swords whom the camera's list didn't know.
    Task<> UpdatePortraitSwordData(const AbstractEmptyApi& inReply);

protected:
    void update() override;
    void onDestroy() override;

private:
    void initializeButtons();
    void showMenu(bool inIsShown);
    void turnCameraView(DeviceState inState);
    Task<> setPortraitSword(CancellationToken inToken);
    Task<> gotoHomeScene(CancellationToken inToken);

    Ref<PortraitCameraMode> m_cameraMode;
    Ref<PortraitRotateContent> m_portraitRotateContent;
    Ref<PortraitRotateContent> m_cameraRotateContent;
    Ref<GameObject> m_modePortraitGo;
    Ref<GameObject> m_menuContentGo;
    Ref<GameObject> m_portraitSwordGo; // where the secretary stands
    Ref<Button> m_portraitUiEnabledButton;
    Ref<Button> m_portraitReturnButton;
    Ref<Button> m_portraitCameraButton;
    Ref<Button> m_portraitLandscapeButton;   // hidden: nothing leads to the lying view yet,
    Ref<Button> m_portraitStampChangeButton; // nor to the switch for stamps
    Ref<PortraitDeviceInfo> m_deviceContentJA;
    Ref<PortraitDeviceInfo> m_deviceContentINT;
    Ref<GameObject> m_tutorialGO;

    Shared<AssetLoadController> m_secretaryAssets; // the camera uses the same ones, and gives them back
    PortraitIndexApi m_portraitIndexApi;
    DeviceState m_currentDeviceState = DeviceState::Portrait;
    float m_currentRotationValue = PORTRAIT_ROTATE_VALUE;
    bool m_wasInBackground = false;
};

}
