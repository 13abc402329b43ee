/*
 * Sets up the portrait mode, loads what it needs and switches between the standby display and the
 * camera. The scene calls Initialize(), awaits BundleLoad() and then calls ActivatePortrait(); the
 * secretary's figure loads beside that. The device state and rotation value kept here are read
 * back by the rotating panels, so they are changed before a panel is told to turn. Portrait mode
 * itself is a switch of the scene manager, which the panels also touch, and this makes the order
 * of several steps matter. Leaving runs through gotoHomeScene(), and onDestroy() undoes what is
 * left if the scene ends in another way.
 */
#include "Scripts/Scenes/Portrait/PortraitManager.h"

#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Common/Room/PortraitFigureData.h"
#include "Scripts/Common/Room/SwordFigure.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitCameraMode.h"
#include "Scripts/Scenes/Portrait/PortraitDeviceInfo.h"
#include "Scripts/Scenes/Portrait/PortraitRotateContent.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"
#include "Scripts/Widgets/Frames/ScreenSleep.h"

namespace Morvek {

VIEW(PortraitManager, m_cameraMode, m_portraitRotateContent, m_cameraRotateContent, m_modePortraitGo, m_menuContentGo,
     m_portraitSwordGo, m_portraitUiEnabledButton, m_portraitReturnButton, m_portraitCameraButton,
     m_portraitLandscapeButton, m_portraitStampChangeButton, m_deviceContentJA, m_deviceContentINT, m_tutorialGO)

// ---- Start.

PortraitManager::PortraitManager() = default;
PortraitManager::~PortraitManager() = default;

void PortraitManager::Initialize(const PortraitIndexApi& inReply, GameObject& inContent, CancellationToken inToken)
{
    // Stored first, because setPortraitSword() reads the costume's path from it.
    m_portraitIndexApi = inReply;
    for (const auto& panel : {m_portraitRotateContent, m_cameraRotateContent})
        panel->Initialize(*this, inContent.GetRectTransform());
    m_cameraMode->Initialize(*this);

    // The layout not chosen gets no hour format, so it has to stay inactive: its update would
    // write the hour with an empty one.
    const bool isJapanese = MorvekSpecifics::IsPortraitClockJapaneseStyle();
    (isJapanese ? m_deviceContentJA : m_deviceContentINT)->Initialize();
    m_deviceContentJA->GetGameObject().SetActive(isJapanese);
    m_deviceContentINT->GetGameObject().SetActive(!isJapanese);

    initializeButtons();
    // Placed after the panels' Initialize(), since a panel that stays upright switches portrait
    // mode on whenever it sizes itself.
    MorvekSceneManager::Instance()->ActivatePortraitMode(false); // until all is loaded
    ShowPortraitView(true);
    // Not awaited: the start goes on without the figure, which appears when its assets have come.
    setPortraitSword(inToken).Forget();
}

Task<> PortraitManager::BundleLoad(CancellationToken inToken)
{
    // Popups and camera add to one list, so a single load is awaited for both. onDestroy() has the
    // popups' share unloaded.
    std::vector<Asset> assets;
    CommonPopupManager::Instance()->SetAssetLoadForPortraitMode(assets);
    m_cameraMode->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void PortraitManager::ActivatePortrait() { m_cameraMode->Activate(); }

void PortraitManager::initializeButtons()
{
    answer(m_portraitReturnButton, &PortraitManager::gotoHomeScene);
    answer(m_portraitCameraButton, [this](CancellationToken token) { return m_cameraMode->Open(token); });
    answer(m_portraitUiEnabledButton, [this] { showMenu(true); });
    // Both layouts are wired, whichever the language shows.
    for (const auto& content : {m_deviceContentJA, m_deviceContentINT})
        answer(content->PortraitUiDisabledButton(), [this] { showMenu(false); });
    m_portraitLandscapeButton->GetGameObject().SetActive(false);
    m_portraitStampChangeButton->GetGameObject().SetActive(false);
}

// ---- The standby display.

void PortraitManager::showMenu(bool inIsShown)
{
    // Exactly one of the two is active. With the menu gone, the button that brings it back takes
    // its place.
    m_menuContentGo->SetActive(inIsShown);
    m_portraitUiEnabledButton->GetGameObject().SetActive(!inIsShown);
}

void PortraitManager::ShowPortraitView(bool inIsShown)
{
    m_modePortraitGo->SetActive(inIsShown);
    // Also when the display is being hidden, so that it comes back with its menu open.
    showMenu(true);
}

Task<> PortraitManager::setPortraitSword(CancellationToken inToken)
{
    std::vector<Asset> assets;
    SwordFigure::AddAssetLoad(
        assets, PlayerData::Current().secretary, m_portraitIndexApi.costume_asset_path_name,
        [this] -> GameObject& { return *m_portraitSwordGo; },
        [](Image& figure) {
            Transform& place = figure.GetTransform();
            // The adjustment is added to the position the figure already has, so it must be
            // applied once per figure. One without the component stays where it is.
            if (const auto adjustment = figure.GetComponent<PortraitSwordHeightAdjustment>())
                place.SetLocalPosition(place.LocalPosition() + adjustment->PortraitSwordAdjustment());
        });
    // Held in a member, so the controller outlives this coroutine.
    m_secretaryAssets = Make<AssetLoadController>();
    m_secretaryAssets->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    m_secretaryAssets->Register(assets);
    co_await m_secretaryAssets->Load(inToken);
}

Task<> PortraitManager::UpdatePortraitSwordData(const AbstractEmptyApi& inReply)
{
    // Runs on this component's own token, so the update is cancelled with the manager, whoever
    // awaits it.
    return m_cameraMode->UpdateList(inReply, DestroyToken());
}

void PortraitManager::update()
{
    const bool isInBackground = Phone::Current().isInBackground;
    // True just in the update after a return: background states no, yes, yes, no cancel once, at
    // the last. The exchange must stand first, or the short circuit would skip storing the new
    // state.
    if (std::exchange(m_wasInBackground, isInBackground) && !isInBackground)
        m_cameraMode->ForceCancelOnApplicationPause();
}

// ---- The camera's view.

const Shared<CameraAspectRatioBase>& PortraitManager::CurrentAspectRatio() const
{
    return m_cameraMode->CurrentAspectRatio();
}

void PortraitManager::turnCameraView(DeviceState inState)
{
    const bool isUpright = inState == DeviceState::Portrait;
    // State and value come before UpdateRotation(), which reads both through the getters. The
    // scene manager is turned before it as well, since the panel asks it for the direction.
    m_currentDeviceState = inState;
    // Upright means the interface is turned by 90 degrees on the lying screen; for the lying view
    // it stays at 0.
    m_currentRotationValue = isUpright ? PORTRAIT_ROTATE_VALUE : PORTRAIT_ROTATE_RESET_VALUE;
    MorvekSceneManager::Instance()->RotatePortraitAndLandscape(isUpright, m_currentRotationValue);
    m_cameraRotateContent->UpdateRotation();
}

void PortraitManager::SwitchPortraitAndLandscape()
{
    turnCameraView(m_currentDeviceState == DeviceState::Portrait ? DeviceState::Landscape : DeviceState::Portrait);
    // After the turn, when the camera's panel has its new size.
    m_cameraMode->Refit();
}

void PortraitManager::ResetPortraitAndLandscapeMode()
{
    // Does nothing when the view is upright already, and unlike the switch it doesn't refit the
    // camera.
    if (m_currentDeviceState == DeviceState::Landscape)
        turnCameraView(DeviceState::Portrait);
}

// ---- The way home.

// Nothing can be pressed from here on: the wall stands until the scene is gone.
Task<> PortraitManager::gotoHomeScene(CancellationToken inToken)
{
    const InputLock lock;
    // A panel that sized itself again during the way out could switch portrait mode back on after
    // it is switched off below.
    m_portraitRotateContent->SetAutoRotate(false);
    m_cameraRotateContent->SetAutoRotate(false);
    ScreenSleep::SetScreenSleepInactive(false);
    co_await PortraitTransitAnimationManager::PlayGotoHomeSceneAnimationToMiddle(inToken);
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    scenes->ActivatePortraitMode(false);
    co_await scenes->Fade(SceneFadeType::In, inToken, 0);
    ScreenSleep::SetScreenSleepInactive(true);
    scenes->LoadSceneAssetbundle(MorvekScene::Home, {}, true);
    // The loading of the next scene isn't awaited, so returning here would release the lock while
    // this scene still stands. The wait ends with the token.
    co_await Forever(inToken);
}

void PortraitManager::onDestroy()
{
    DeviceData::SetMultiTouchEnable(false);
    ScreenSleep::SetScreenSleepInactive(false);
    // Either singleton may be gone already when the program closes, hence the checks. After
    // gotoHomeScene() the mode is off and the second block is skipped.
    if (const auto popups = CommonPopupManager::Instance())
        popups->UnloadAssetForPortraitMode();
    // The player may have been led away, to a server that is closed for example.
    if (const auto scenes = MorvekSceneManager::Instance(); scenes && scenes->IsPortraitMode())
        scenes->ActivatePortraitMode(false);
}

}
