#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Portrait/Swords/PortraitCameraSwords.h"

namespace Engine {
class Button;
}

namespace Morvek {

class Asset;
class BgmVolumeChangeScope;
class CameraAspectRatioBase;
class MorvekText;
class PortraitCamera;
class PortraitCameraAspectRatioPopup;
class PortraitEditMode;
class PortraitFrameSetter;
class PortraitManager;
class PortraitSavedAnimation;
class PortraitStampPopup;
class PortraitSwordSettings;
struct AbstractEmptyApi;

// The camera of the portrait mode: swords stand before its picture, and with them it is taken. One thing at a time
// happens here: a button does nothing while a sword is touched, or while another one is being answered.
class PortraitCameraMode final : public Component {
    COMPONENT(PortraitCameraMode, Component)
public:
    enum class State {
        Normal = 0,
        OtomoSetting = 1, // the player chooses who stands there
        Popup = 2,
        Shooting = 3,
    };

    PortraitCameraMode();
    ~PortraitCameraMode() override;

    void Initialize(PortraitManager& inManager);
    void SetAssetLoad(std::vector<Asset>& ioAssetList);
    void Activate(); // when all that is loaded

    Task<> Open(CancellationToken inToken);
    void ShowStampSwitch(); // whether pictures can be decorated
    const Shared<CameraAspectRatioBase>& CurrentAspectRatio() const { return m_enabledAspectRatioArray[m_aspectRatio]; }
    // A reply may have brought swords whom the list didn't know.
    Task<> UpdateList(const AbstractEmptyApi& inReply, CancellationToken inToken);
    const Ref<PortraitManager>& Manager() const { return m_portraitManager; }

    // After the interface has turned.
    void Refit();
    void ForceCancelOnApplicationPause();

    // For the editing of a picture.
    Task<> TakePicture(bool inIsStampPicture, CancellationToken inToken);
    Task<> CloseFromEditToCameraMode(CancellationToken inToken);

protected:
    void onDestroy() override;

private:
    void initializeButtons();
    void initializePopups();
    void lockForPopup(bool inIsOpen);
    // Does it when the player is free to begin something.
    void answerWhenFree(const Ref<Button>& inButton, std::function<void()> inAction);
    bool isFree() const;

    Task<bool> canUseCamera(CancellationToken inToken);
    Task<> fillLists(CancellationToken inToken);
    Task<> showView(CancellationToken inToken);
    void close();

    void openSettings();
    Task<> applySettings(CancellationToken inToken);
    void watchSwords();
    void resetSwords();
    void alignSwords();

    void applyAspectRatio(int inIndex);
    void showFrames(bool inIsShown);

    Task<> takeAndOffer(CancellationToken inToken);
    Task<> returnToCamera(CancellationToken inToken);
    void editPicture();

    Ref<PortraitManager> m_portraitManager;
    Ref<PortraitCamera> m_camera;
    Ref<PortraitCameraSwords> m_swords;
    Ref<PortraitSwordSettings> m_settings;
    Ref<PortraitEditMode> m_editMode;

    Ref<GameObject> m_modeCameraGo;
    Ref<GameObject> m_cameraUiGo;
    Ref<Button> m_cameraPictureButton;
    Ref<Button> m_cameraChangeButton;
    Ref<Button> m_cameraReturnButton;
    Ref<Button> m_cameraSettingsButton;
    Ref<Button> m_cameraResetButton;
    Ref<Button> m_cameraAlignButton;
    Ref<Button> m_cameraAspectRatioChangeButton;
    Ref<MorvekText> m_cameraAspectRatioButtonText;

    Ref<PortraitFrameSetter> m_upperFrame;
    Ref<PortraitFrameSetter> m_bottomFrame;
    Ref<PortraitCameraAspectRatioPopup> m_portraitCameraAspectRatioPopup;
    Ref<PortraitStampPopup> m_portraitStampPopup;

    Ref<PortraitSavedAnimation> m_portraitSavedAnimation;
    Ref<GameObject> m_stampConfirmGO;
    Ref<Button> m_stampConfirmCompleteButton;
    Ref<Button> m_stampConfirmEditButton;

    State m_currentState = State::Normal;
    bool m_isInitCameraApiComplete = false;                               // the lists of this visit are filled
    std::vector<Shared<CameraAspectRatioBase>> m_enabledAspectRatioArray; // those that fit the screen
    size_t m_aspectRatio = 0;
    std::unique_ptr<BgmVolumeChangeScope> m_bgmVolumeChangeScope;
};

}
