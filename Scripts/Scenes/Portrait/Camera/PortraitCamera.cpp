/*
 * Shows the phone's camera behind the interface and turns what is on the screen into pictures.
 * Each frame the camera image is fitted again if its size or a rotation has changed. Taking a
 * picture pauses the camera, hides the frames, captures the screen at the end of a frame and
 * flashes white. The camera stays paused afterwards until it is restarted or shown anew. The
 * camera texture and the preview still are created here and released here.
 */
#include "Scripts/Scenes/Portrait/Camera/PortraitCamera.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Device/CameraTexture.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/AspectRatioFitter.h"
#include "Engine/UI/RawImage.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Portrait/Camera/CameraAspectRatio.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitGallery.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(PortraitCamera, m_cameraRawImage, m_cameraAspectRatioFitter, m_cameraPreviewImage, m_copyRightGo, m_copyRightText,
     m_shutterSound)

void PortraitCamera::Initialize(PortraitManager& inManager)
{
    m_portraitManager = &inManager;
    // Measured once; fitToScreen goes on using this size.
    m_screenSize = Screen::Size();
    m_copyRightText->SetText(PlayerData::Current().Copyright);
    m_copyRightGo->SetActive(false);
    m_cameraPreviewImage->GetGameObject().SetActive(false);
}

// ---- The camera.

bool PortraitCamera::CanUseCamera() { return CameraTexture::IsAllowed(); }
bool PortraitCamera::HasMoreThanOneCamera() { return CanUseCamera() && !Phone::Current().cameras.empty(); }
Task<> PortraitCamera::RequestCameraAccess(CancellationToken inToken)
{
    return CameraTexture::RequestAccess(std::move(inToken));
}

void PortraitCamera::ActivateCameraMode()
{
    // Needs at least one camera in the list; the first one is the default.
    const Lens& lens = Phone::Current().cameras.front();
    show(lens.name, lens.isFacingOwner);
    m_cameraRawImage->SetEnabled(true);
}

void PortraitCamera::show(const std::string& inCamera, bool inIsFacingOwner)
{
    if (!m_webcamTexture) {
        m_webcamTexture = new CameraTexture(inCamera, FrameLoop::TargetFrameRate());
        m_cameraRawImage->SetTexture(m_webcamTexture);
    } else {
        // The texture is reused for every camera and has to stop before it is given another one.
        m_webcamTexture->Stop();
        m_webcamTexture->SetCamera(inCamera);
    }
    m_isFrontCamera = inIsFacingOwner;
    // Forces a new fit. Two cameras may agree in size and angles, yet differ in mirroring, which
    // Fit doesn't contain; without the reset the old mirroring would stay.
    m_fit.reset();
    setCameraStatus(true);
}

bool PortraitCamera::hasPicture() const
{
    // Playing alone isn't enough: up to EMPTY_SIZE the width is a placeholder, and fitting to it
    // would give a wrong shape.
    return m_webcamTexture && m_webcamTexture->IsPlaying() && m_webcamTexture->Width() > CameraTexture::EMPTY_SIZE;
}

void PortraitCamera::DeactivateCameraMode()
{
    // The texture is kept, so the next activation can reuse it.
    if (m_webcamTexture)
        m_webcamTexture->Stop();
    m_cameraRawImage->SetEnabled(false);
}

void PortraitCamera::DestroyCamera()
{
    // Cleared with the texture, so that OnPressChangeCamera turns back before it reads the
    // camera's name.
    IsCameraOpen = false;
    Destroy(m_webcamTexture);
}

void PortraitCamera::onDestroy()
{
    DestroyCamera();
    DestroyNow(m_still);
}

void PortraitCamera::OnPressChangeCamera()
{
    if (!IsCameraOpen)
        return;
    const std::string present = m_webcamTexture->CameraName();
    const std::vector<Lens>& cameras = Phone::Current().cameras;
    // Takes the first camera with another name: with A, B and C a press goes from A to B and from
    // B back to A. If there is no other, the present one is restarted unmirrored.
    if (const auto other = FindIf(cameras, [&](const Lens& lens) { return lens.name != present; }))
        show(other->name, other->isFacingOwner);
    else
        show(present, false);
}

void PortraitCamera::setCameraStatus(bool inCanPlay)
{
    if (!m_webcamTexture)
        return;
    if (!inCanPlay) {
        m_webcamTexture->Pause();
        return;
    }
    m_webcamTexture->Play();
    m_cameraPreviewImage->GetGameObject().SetActive(false);
    // The image lets go of the sprite before the still is destroyed, so it never holds a dead one.
    m_cameraPreviewImage->SetSprite(nullptr);
    DestroyNow(m_still);
}

Task<> PortraitCamera::SavedScreenshotRestartCamera(CancellationToken inToken)
{
    setCameraStatus(true);
    co_await Delay(0.1, inToken);
}

// ---- Its place on the screen.

void PortraitCamera::lateUpdate()
{
    // Until there is a picture m_fit stays as it is, so the first real frame after a change of
    // camera gets fitted.
    if (!hasPicture())
        return;
    // Gathers the measured values that the placement depends on; the layout is touched only when
    // one of them differs from the last frame.
    const Fit fit {m_webcamTexture->Size(), m_webcamTexture->RotationAngle(), Phone::Current().orientation,
                   m_portraitManager->CurrentRotationValue()};
    if (fit != m_fit)
        fitToScreen(fit);
    m_fit = fit;
}

// The picture is as the camera delivers it, however the interface is turned.
void PortraitCamera::fitToScreen(const Fit& inFit)
{
    const bool isLying = m_portraitManager->CurrentDeviceState() == PortraitManager::DeviceState::Landscape;
    const float ratio = inFit.size.x / inFit.size.y, screen = m_screenSize.x / m_screenSize.y;
    m_cameraAspectRatioFitter->SetMode(!isWideScreen() ? AspectMode::FitInParent
                                           : isLying   ? AspectMode::WidthControlsHeight
                                                       : AspectMode::HeightControlsWidth);
    RectTransform& place = m_cameraRawImage->GetRectTransform();
    place.SetSizeDelta({});
    m_cameraAspectRatioFitter->SetRatio(ratio);
    // Both turns are added and then undone together: 90 of the interface and 90 of the camera give
    // -180 times the direction.
    place.SetLocalAngles(MorvekSceneManager::Instance()->GetCurrentRotationDirection()
                         * -(inFit.interfaceRotation + float(inFit.rotation)));
    // Makes up for the turn, which swaps the picture's sides. For a 1920 x 1080 picture ratio is
    // 1.78: held upright, a screen that isn't wide scales by 1.78, a wide one by 1 / 1.78 = 0.56
    // unless the ratio is beyond the ultra-wide limit.
    const float scale = isLying                ? (isWideScreen() ? 1 : screen)
        : !isWideScreen()                      ? ratio
        : ratio > ULTRA_WIDESCREEN_ASPECT_BASE ? 1 / screen
                                               : 1 / ratio;
    // A negative x scale mirrors the front camera, as the owner expects of a mirror. Pictures are
    // captured from the screen, so they come out mirrored too.
    place.SetLocalScale({m_isFrontCamera ? -scale : scale, scale, 1});
}

// ---- Pictures.

Task<std::optional<Picture>> PortraitCamera::TakeScreenshot(Shared<CameraAspectRatioBase> inAspectRatio,
                                                            bool inIsStampPicture,
                                                            std::function<void(bool)> inShowFrames,
                                                            CancellationToken inToken)
{
    // Freezes the image while the permission and the frame are awaited. Nothing here resumes it,
    // not even after a refusal; that is left to SavedScreenshotRestartCamera.
    setCameraStatus(false);
    // The still goes up before the permission is asked, and stays until the camera plays again.
    if (!inIsStampPicture && DeviceData::IsPlatformAndroid())
        co_await takePreviewPicture(inShowFrames, inToken);
    // A refusal ends with an empty result, before any flash or sound.
    if (!co_await PortraitGallery::CheckPicturePermission(inToken))
        co_return std::nullopt;
    co_return co_await takePicture(inAspectRatio, inShowFrames, !inIsStampPicture, inToken);
}

Task<> PortraitCamera::takePreviewPicture(std::function<void(bool)> inShowFrames, CancellationToken inToken)
{
    // Brings the frames back even if the wait below is cancelled.
    const Finally restore([inShowFrames] { inShowFrames(true); });
    inShowFrames(false);
    // The capture has to wait until a frame without the frames has been drawn, or they would be in
    // the picture.
    co_await FrameLoop::EveryEndOfFrame().Next(inToken);
    // Releases the still of an earlier shot before the pointer is overwritten.
    DestroyNow(m_still);
    m_still = new Sprite(*new Texture(upright(Screen::Capture())));
    m_still->OwnTexture();
    m_cameraPreviewImage->SetSprite(m_still.Get());
    m_cameraPreviewImage->GetGameObject().SetActive(true);
}

Task<Picture> PortraitCamera::takePicture(Shared<CameraAspectRatioBase> inAspectRatio,
                                          std::function<void(bool)> inShowFrames, bool inPlaySound,
                                          CancellationToken inToken)
{
    // Lifts the text by the width of the band, so that it lies inside the captured part instead of
    // under the band.
    RectTransformExtensions::SetAnchorPosY(m_copyRightGo->GetRectTransform(), inAspectRatio->FrameWidth());
    // Lives to the end of the coroutine, so the text is hidden again on cancellation too.
    const auto copyright = ShowWhile(m_copyRightGo);
    Picture picture;
    {
        // The inner block ends right after the capture, so the frames are back before the sound
        // and the flash.
        const Finally restore([inShowFrames] { inShowFrames(true); });
        inShowFrames(false);
        co_await FrameLoop::EveryEndOfFrame().Next(inToken);
        picture = upright(Screen::Capture(inAspectRatio->CaptureScreenRect()));
    }
    if (inPlaySound)
        MorvekSoundManager::PlaySe(m_shutterSound);
    co_await flash(inToken);
    co_return picture;
}

Task<> PortraitCamera::flash(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Also runs on cancellation, when the scene manager may already be gone, hence the test.
    // Without it later fades would stay white.
    const Finally restore([scenes] {
        if (scenes)
            scenes->RestoreFadeColor();
    });
    scenes->SetCurrentFadeColor(Color::WHITE);
    // With 0 the screen turns white at once; the next fade clears it gradually.
    co_await scenes->Fade(SceneFadeType::Out, inToken, 0);
    co_await scenes->Fade(SceneFadeType::In, inToken, 0.5f);
}

// As the player sees it: the screen lies while the phone is held upright.
Picture PortraitCamera::upright(Picture inPicture) const
{
    // In this state the capture already is the way the player sees it.
    if (m_portraitManager->CurrentDeviceState() == PortraitManager::DeviceState::Landscape)
        return inPicture;
    const bool isOnLeftSide = MorvekSceneManager::Instance()->CurrentOrientation() == DeviceOrientation::LandscapeLeft;
    // The sign depends on the side the phone is turned to; with the wrong one the picture would
    // stand on its head. A capture of 1440 x 1080 becomes 1080 x 1440.
    return inPicture.Turned(isOnLeftSide ? -1 : 1);
}

}
