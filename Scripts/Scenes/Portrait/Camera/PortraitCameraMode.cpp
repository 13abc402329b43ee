/*
 * Leads the player through the portrait camera: permission, the opening of the view, the choice of
 * swords and picture shape, the shot and what follows it. Initialize comes first, then
 * SetAssetLoad and Activate, then Open. The buttons are wired once, and those that begin something
 * new ask m_currentState and the swords' touches before they act. A shot goes from takeAndOffer
 * through TakePicture to a question, whose answers lead to returnToCamera or into the edit mode.
 * The chosen shape is an index into m_enabledAspectRatioArray, which the frames, the swords, the
 * popup and the shot share.
 */
#include "Scripts/Scenes/Portrait/Camera/PortraitCameraMode.h"

#include "Engine/Core/Finally.h"
#include "Engine/Device/Launcher.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Portrait/Camera/CameraAspectRatio.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitCamera.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitFrameSetter.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitGallery.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitSavedAnimation.h"
#include "Scripts/Scenes/Portrait/Popups/PortraitCameraAspectRatioPopup.h"
#include "Scripts/Scenes/Portrait/Popups/PortraitStampPopup.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitEditMode.h"
#include "Scripts/Scenes/Portrait/Swords/PortraitSwordSettings.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/Widgets/Frames/ScreenSleep.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

namespace Terms = LocalizationKeys::SCENE::PORTRAIT;

VIEW(PortraitCameraMode, m_camera, m_swords, m_settings, m_editMode, m_modeCameraGo, m_cameraUiGo,
     m_cameraPictureButton, m_cameraChangeButton, m_cameraReturnButton, m_cameraSettingsButton, m_cameraResetButton,
     m_cameraAlignButton, m_cameraAspectRatioChangeButton, m_cameraAspectRatioButtonText, m_upperFrame, m_bottomFrame,
     m_portraitCameraAspectRatioPopup, m_portraitStampPopup, m_portraitSavedAnimation, m_stampConfirmGO,
     m_stampConfirmCompleteButton, m_stampConfirmEditButton)

PortraitCameraMode::PortraitCameraMode() = default;
// Defined here because the header only declares BgmVolumeChangeScope, and a unique_ptr needs the
// whole type to delete it.
PortraitCameraMode::~PortraitCameraMode() = default;

// ---- Start.

void PortraitCameraMode::Initialize(PortraitManager& inManager)
{
    m_portraitManager = &inManager;
    m_camera->Initialize(inManager);
    m_swords->Initialize(inManager);
    const std::array<Shared<CameraAspectRatioBase>, 3> ratios {
        Make<CameraAspectRatioFull>(), Make<CameraAspectRatio1To1>(), Make<CameraAspectRatio3To4>()};
    for (const auto& ratio : ratios) {
        ratio->Initialize();
        // The full screen is kept without asking, so index 0 exists on every screen and can serve
        // as the shape to fall back to.
        if (ratio == ratios.front() || ratio->IsAspectWidthLessThanScreenWidth())
            m_enabledAspectRatioArray.push_back(ratio);
    }
    m_editMode->Initialize(*this);
    m_settings->Initialize();
    initializePopups();
    initializeButtons();
    m_modeCameraGo->SetActive(false);
}

void PortraitCameraMode::initializePopups()
{
    m_portraitCameraAspectRatioPopup->Initialize(m_enabledAspectRatioArray);
    m_portraitStampPopup->Initialize();
    for (const Ref<AbstractPortraitPopup>& popup :
         std::array<Ref<AbstractPortraitPopup>, 2> {m_portraitCameraAspectRatioPopup, m_portraitStampPopup}) {
        // Popup is a state of its own, so answerWhenFree refuses other buttons until the callback
        // for closing sets Normal again.
        popup->SetCallbackForBeforePopup([this] { lockForPopup(true); });
        popup->SetCallbackForAfterClose([this] { lockForPopup(false); });
    }
}

void PortraitCameraMode::lockForPopup(bool inIsOpen)
{
    if (!m_swords)
        return; // all of it is going
    m_swords->SetInteractable(!inIsOpen, true);
    m_currentState = inIsOpen ? State::Popup : State::Normal;
}

void PortraitCameraMode::initializeButtons()
{
    answerWhenFree(m_cameraReturnButton, [this] { close(); });
    answerWhenFree(m_cameraSettingsButton, [this] { openSettings(); });
    answerWhenFree(m_cameraResetButton, [this] { resetSwords(); });
    answerWhenFree(m_cameraAlignButton, [this] { alignSwords(); });
    answerWhenFree(m_cameraAspectRatioChangeButton,
                   [this] { m_portraitCameraAspectRatioPopup->GetGameObject().SetActive(true); });
    answerWhenFree(m_cameraPictureButton, [this] { takeAndOffer(DestroyToken()).Forget(); });
    answer(m_cameraChangeButton, [this] {
        if (!m_swords->IsAnyTouching())
            m_camera->OnPressChangeCamera();
    });
    // Bound without isFree, which would refuse it: the state is OtomoSetting while the settings
    // are open.
    answer(m_settings->DecideButton(), &PortraitCameraMode::applySettings);
    answer(m_stampConfirmCompleteButton, &PortraitCameraMode::returnToCamera);
    answer(m_stampConfirmEditButton, [this] { editPicture(); });
}

void PortraitCameraMode::answerWhenFree(const Ref<Button>& inButton, std::function<void()> inAction)
{
    // The question is asked at the press, not at the wiring, so one binding serves for the whole
    // life of the button.
    answer(inButton, [this, action = std::move(inAction)] {
        if (isFree())
            action();
    });
}

bool PortraitCameraMode::isFree() const { return m_currentState == State::Normal && !m_swords->IsAnyTouching(); }

void PortraitCameraMode::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // Needs Initialize before it, which fills the array of shapes.
    m_portraitCameraAspectRatioPopup->SetAssetLoad(ioAssetList, m_enabledAspectRatioArray);
    m_portraitStampPopup->SetAssetLoad(ioAssetList);
    m_settings->SetAssetLoad(ioAssetList);
}

void PortraitCameraMode::Activate()
{
    m_portraitCameraAspectRatioPopup->SetCallbackForButtonPress([this](int index) { applyAspectRatio(index); });
    applyAspectRatio(0);
    m_settings->CreateList();
}

void PortraitCameraMode::ShowStampSwitch()
{
    if (isFree())
        m_portraitStampPopup->GetGameObject().SetActive(true);
}

// ---- Opening and closing.

Task<> PortraitCameraMode::Open(CancellationToken inToken)
{
    // Read before fillLists sets the flag; afterwards the first visit could no longer be told from
    // later ones, and the alert below would not come.
    const bool isFirst = !m_isInitCameraApiComplete;
    if (!co_await canUseCamera(inToken)) {
        if (co_await CommonPopupManager::Instance()->Ask({"", Terms::OPTION_SETTINGS_TEXT, CommonPopupType::YesNo},
                                                         inToken))
            Launcher::OpenDeviceSettings();
        co_return;
    }
    // If filling or showing is cancelled or fails, close puts the portrait view, the screen's
    // sleep and the music back. The component may be gone by then, hence the test of self.
    Finally giveUp([self = Ref(this)] {
        if (self)
            self->close();
    });
    {
        // The lock ends with this block, before the alert asks for an answer.
        const InputLock lock;
        ScreenSleep::SetScreenSleepInactive(false);
        if (isFirst)
            co_await fillLists(inToken);
        co_await showView(inToken);
    }
    // From here on the view stays open, even if the alert is cancelled.
    giveUp.Dismiss();
    if (!isFirst)
        co_return;
    CommonPopupData alert("", Terms::ALERT_POPUP, CommonPopupType::Single);
    alert.ChangeButtonText(CommonPopupButtonType::Single, LocalizationKeys::COMMON::TEXT::COMMON_YES);
    co_await CommonPopupManager::Instance()->Ask(alert, inToken);
}

// The answer may take a moment to reach the camera.
Task<bool> PortraitCameraMode::canUseCamera(CancellationToken inToken)
{
    constexpr double PATIENCE = 0.5;
    const InputLock lock;
    // With permission and a camera at hand nothing is waited for. After a request there is one
    // delay of 0.5, and a second one if access was granted but no camera shows up yet, so 1.0 at
    // most besides the owner's answer.
    if (!PortraitCamera::CanUseCamera()) {
        co_await PortraitCamera::RequestCameraAccess(inToken);
        co_await Delay(PATIENCE, inToken);
    }
    if (PortraitCamera::CanUseCamera() && !PortraitCamera::HasMoreThanOneCamera())
        co_await Delay(PATIENCE, inToken);
    co_return PortraitCamera::HasMoreThanOneCamera();
}

Task<> PortraitCameraMode::fillLists(CancellationToken inToken)
{
    co_await m_settings->FillList(m_portraitManager->IndexReply(), inToken);
    m_editMode->UpdateData(m_portraitManager->IndexReply());
    // Set last, so that a cancelled or failed fill is done again at the next Open.
    m_isInitCameraApiComplete = true;
}

Task<> PortraitCameraMode::UpdateList(const AbstractEmptyApi& inReply, CancellationToken inToken)
{
    // Before the first fill there is no list to update; fillLists will take everything from the
    // index reply anyway.
    return m_isInitCameraApiComplete ? m_settings->UpdateList(inReply, std::move(inToken)) : Task<>();
}

Task<> PortraitCameraMode::showView(CancellationToken inToken)
{
    // Held until close or onDestroy, so it outlasts this method.
    m_bgmVolumeChangeScope = std::make_unique<BgmVolumeChangeScope>(inToken);
    // An earlier visit may have ended with the question still on the screen.
    m_stampConfirmGO->SetActive(false);
    co_await m_swords->Apply(m_settings->StartChoice(), inToken);
    m_settings->ResetList();
    m_cameraUiGo->SetActive(true);
    m_modeCameraGo->SetActive(true);
    m_portraitManager->ShowPortraitView(false);
    m_camera->IsCameraOpen = true;
    m_camera->ActivateCameraMode();
    co_await PortraitGallery::RequestGalleryAccess(inToken);
    m_currentState = State::Normal;
    // Comes after the swords are applied, and leaves both the reset and the align button grey for
    // the fresh arrangement.
    resetSwords();
}

void PortraitCameraMode::close()
{
    // Serves the return button and also an Open that broke off halfway, so each step here has to
    // bear that its counterpart in showView never ran.
    DeviceData::SetMultiTouchEnable(false);
    m_camera->IsCameraOpen = false;
    m_camera->DeactivateCameraMode();
    m_swords->Clear();
    m_settings->Hide();
    // The next visit begins with the full screen again, whatever shape was chosen in this one.
    applyAspectRatio(0);
    m_modeCameraGo->SetActive(false);
    m_portraitManager->ResetPortraitAndLandscapeMode();
    m_portraitManager->ShowPortraitView(true);
    ScreenSleep::SetScreenSleepInactive(true);
    m_bgmVolumeChangeScope.reset();
}

// Covers a scene that goes while the camera is open, when close has not run.
void PortraitCameraMode::onDestroy() { m_bgmVolumeChangeScope.reset(); }

void PortraitCameraMode::Refit()
{
    m_camera->ActivateCameraMode();
    // The shape stays the same, but the frames must move to other edges and the swords' area
    // changes with them; only then are the swords put back to their places.
    applyAspectRatio(int(m_aspectRatio));
    resetSwords();
}

void PortraitCameraMode::ForceCancelOnApplicationPause()
{
    m_swords->ForceCancelOnApplicationPause();
    m_editMode->ForceCancelOnApplicationPause();
}

// ---- The swords.

void PortraitCameraMode::openSettings()
{
    // Leaves Normal, so the buttons behind the settings do nothing until applySettings sets it
    // again.
    m_currentState = State::OtomoSetting;
    m_swords->SetInteractable(false, true);
    DeviceData::SetMultiTouchEnable(false);
    m_settings->Show(m_swords->Current());
}

Task<> PortraitCameraMode::applySettings(CancellationToken inToken)
{
    // Compared before Apply, while Current is still the choice with which the settings were
    // opened.
    const bool areOthers = m_settings->Pending().swords != m_swords->Current().swords;
    co_await m_swords->Apply(m_settings->Pending(), inToken);
    // A single sword has nothing to align with. New swords of different zoom wake the button; in
    // other cases it stays as it was, so going from one sword to two of equal zoom leaves it grey.
    if (!m_swords->HasSeveral())
        m_cameraAlignButton->SetInteractable(false);
    else if (areOthers && m_swords->IsSecretaryZoomDifferent())
        m_cameraAlignButton->SetInteractable(true);
    watchSwords();
    m_settings->Hide();
    m_swords->SetInteractable(true, true);
    DeviceData::SetMultiTouchEnable(true);
    m_currentState = State::Normal;
}

// Each button is grey from its use until somebody is moved or sized.
void PortraitCameraMode::watchSwords()
{
    // HasSeveral is asked when the callback runs, not now, so a sword standing alone doesn't wake
    // the align button.
    m_swords->SetCallbacks([this] { m_cameraResetButton->SetInteractable(true); },
                           [this] { m_cameraAlignButton->SetInteractable(m_swords->HasSeveral()); });
}

void PortraitCameraMode::resetSwords()
{
    m_swords->ResetPlaces();
    m_cameraResetButton->SetInteractable(false);
    // A reset includes the alignment, which also greys the second button and sets the callbacks
    // for both.
    alignSwords();
}

void PortraitCameraMode::alignSwords()
{
    m_swords->AlignZoom();
    m_cameraAlignButton->SetInteractable(false);
    watchSwords();
}

// ---- The shape of pictures.

void PortraitCameraMode::applyAspectRatio(int inIndex)
{
    // Counts the shapes that fit, not all three: if 1 to 1 was left out, index 1 means 3 to 4. The
    // popup got the same array, so its indices agree.
    m_aspectRatio = size_t(inIndex);
    const CameraAspectRatioBase& ratio = *CurrentAspectRatio();
    m_cameraAspectRatioButtonText->SetText(ratio.ButtonText());
    const bool isLying = m_portraitManager->CurrentDeviceState() == PortraitManager::DeviceState::Landscape;
    m_upperFrame->ApplyCameraAspectRatio(isLying, true, ratio.FrameWidth());
    m_bottomFrame->ApplyCameraAspectRatio(isLying, false, ratio.FrameWidth());
    m_swords->ChangeMovableArea(ratio);
    m_portraitCameraAspectRatioPopup->SetSelectedIndex(inIndex);
    // Comes after m_aspectRatio is set, since that decides whether the frames have a line.
    showFrames(true);
}

// The whole screen has no edge to show.
void PortraitCameraMode::showFrames(bool inIsShown)
{
    // Index 0 gives no line, index 1 gives one, and hidden frames have none whatever the index.
    const bool hasLine = inIsShown && m_aspectRatio > 0;
    m_upperFrame->SetActiveForFrame(inIsShown, hasLine);
    m_bottomFrame->SetActiveForFrame(inIsShown, hasLine);
}

// ---- Pictures.

Task<> PortraitCameraMode::takeAndOffer(CancellationToken inToken)
{
    // The swords and the buttons stay off beyond the shot, until returnToCamera brings them back.
    m_swords->SetInteractable(false, false);
    m_cameraUiGo->SetActive(false);
    co_await TakePicture(false, inToken);
    // Without stamps there is nothing to ask, so the camera goes on at once. Otherwise the
    // catalogue is loaded before the edit button can be pressed.
    if (!m_portraitStampPopup->CanStampModeBeUsed()) {
        co_await returnToCamera(inToken);
        co_return;
    }
    co_await m_editMode->LoadCatalogue(inToken);
    m_stampConfirmGO->SetActive(true);
}

Task<> PortraitCameraMode::TakePicture(bool inIsStampPicture, CancellationToken inToken)
{
    const InputLock lock;
    // Runs on success, failure and cancelling alike. Declared after the lock, it is destroyed
    // before it, so the state is Normal again when input returns.
    const Finally end([self = Ref(this)] {
        if (self)
            self->m_currentState = State::Normal;
    });
    m_currentState = State::Shooting;
    // Not undone here: returnToCamera or editPicture allows several fingers again.
    DeviceData::SetMultiTouchEnable(false);
    std::optional<Picture> picture = co_await m_camera->TakeScreenshot(
        CurrentAspectRatio(), inIsStampPicture, [this](bool isShown) { showFrames(isShown); }, inToken);
    // Without a picture, or when saving fails, the animation is left out.
    if (picture && co_await PortraitGallery::SavePicture(std::move(*picture), inToken))
        co_await m_portraitSavedAnimation->PlayAnimation(inToken);
}

Task<> PortraitCameraMode::returnToCamera(CancellationToken inToken)
{
    // Held until the camera runs again, so no button can be pressed in front of a still picture.
    const InputLock lock;
    m_stampConfirmGO->SetActive(false);
    m_cameraUiGo->SetActive(true);
    co_await m_camera->SavedScreenshotRestartCamera(inToken);
    m_swords->SetInteractable(true, true);
    DeviceData::SetMultiTouchEnable(true);
    m_currentState = State::Normal;
}

Task<> PortraitCameraMode::CloseFromEditToCameraMode(CancellationToken inToken) { return returnToCamera(inToken); }

void PortraitCameraMode::editPicture()
{
    // The camera buttons remain hidden; they come back when the edit mode calls
    // CloseFromEditToCameraMode.
    m_stampConfirmGO->SetActive(false);
    m_editMode->ShowEditMode();
    DeviceData::SetMultiTouchEnable(true);
}

}
