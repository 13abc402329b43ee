#pragma once

#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class AspectRatioFitter;
class AudioClip;
class CameraTexture;
class Image;
class RawImage;
class Texture;
}

namespace Morvek {

class CameraAspectRatioBase;
class MorvekText;
class PortraitManager;

// The device's camera: its picture lies behind the swords, upright and as large as the screen, and with them it can be
// taken.
class PortraitCamera final : public Component {
    COMPONENT(PortraitCamera, Component)
public:
    static constexpr float WIDESCREEN_ASPECT_BASE = 1.7f;        // of a screen
    static constexpr float ULTRA_WIDESCREEN_ASPECT_BASE = 2.35f; // of a camera's picture

    void Initialize(PortraitManager& inManager);

    static bool CanUseCamera();         // the owner allows it
    static bool HasMoreThanOneCamera(); // it is allowed, and there is one at least
    static Task<> RequestCameraAccess(CancellationToken inToken);

    void ActivateCameraMode(); // also after the interface has turned
    void DeactivateCameraMode();
    void DestroyCamera();
    void OnPressChangeCamera(); // between the first two
    Task<> SavedScreenshotRestartCamera(CancellationToken inToken);

    // The camera stands still from now on. None when the owner allows no pictures. What mustn't be seen on it is hidden
    // by the first action, and shown by the second.
    Task<std::optional<Picture>> TakeScreenshot(Shared<CameraAspectRatioBase> inAspectRatio, bool inIsStampPicture,
                                                std::function<void(bool)> inShowFrames, CancellationToken inToken);

    bool IsCameraOpen = false; // set by the camera mode

protected:
    void lateUpdate() override;
    void onDestroy() override;

private:
    // What the picture's place follows from.
    struct Fit {
        Vec2 size; // of the camera's picture
        int rotation = 0;
        DeviceOrientation orientation {};
        float interfaceRotation = 0;

        bool operator==(const Fit&) const = default;
    };

    void show(const std::string& inCamera, bool inIsFacingOwner);
    void setCameraStatus(bool inCanPlay);
    void fitToScreen(const Fit& inFit);
    bool hasPicture() const;
    bool isWideScreen() const { return m_screenSize.x / m_screenSize.y > WIDESCREEN_ASPECT_BASE; }

    Task<> takePreviewPicture(std::function<void(bool)> inShowFrames, CancellationToken inToken);
    Task<Picture> takePicture(Shared<CameraAspectRatioBase> inAspectRatio, std::function<void(bool)> inShowFrames,
                              bool inPlaySound, CancellationToken inToken);
    static Task<> flash(CancellationToken inToken);
    Picture upright(Picture inPicture) const;

    Ref<PortraitManager> m_portraitManager;
    Ref<RawImage> m_cameraRawImage;
    Ref<AspectRatioFitter> m_cameraAspectRatioFitter;
    Ref<Image> m_cameraPreviewImage; // on Android, covers a camera that stands with the last picture of it
    Ref<Sprite> m_still;
    Ref<GameObject> m_copyRightGo; // on pictures only
    Ref<MorvekText> m_copyRightText;
    Ref<AudioClip> m_shutterSound;

    Vec2 m_screenSize; // in pixels, when the camera was prepared
    Ref<CameraTexture> m_webcamTexture;
    bool m_isFrontCamera = false; // shown as a mirror shows it
    std::optional<Fit> m_fit;
};

}
