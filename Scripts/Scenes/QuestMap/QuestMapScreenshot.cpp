/*
 * Takes a picture of the screen and later hands it out as a sprite. ScreenshotProcess captures it
 * and has a worker write it to a file; GetTakenScreenShot loads that file and deletes it, so a
 * picture is meant to be fetched once. The two methods share nothing but the file's path. Failures
 * to write, read or delete are reported to ExceptionSender rather than thrown at the caller, who
 * must be ready for a null sprite.
 */
#include "Scripts/Scenes/QuestMap/QuestMapScreenshot.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

namespace {

constexpr int NOT_DELETED = 2, NOT_WRITTEN = 3; // details of the client's error code

// The PNG is written under this name and takes the other one only when complete, so that
// GetTakenScreenShot doesn't find half a file.
std::filesystem::path capturePath() { return PersistentFolder::Path() / "shot.png"; }
std::filesystem::path readyPath() { return PersistentFolder::Path() / "shot.bytes"; }

Task<Picture> captureWithoutTaps(CancellationToken inToken)
{
    // The scope lasts until the capture is done and also ends if the wait is cancelled.
    const auto noTaps = ToggleScope::Off([scenes = MorvekSceneManager::Instance()](bool isOn) {
        if (scenes)
            scenes->SetTapEffect(isOn, !isOn);
    });
    // The capture needs a frame that was drawn without the tap effect.
    co_await NextFrame(inToken);
    co_return Screen::Capture();
}

// Without the margins of a screen that is larger than the backgrounds.
Rect shownPart(Vec2 inPixels)
{
    const Vec2 canvas = MorvekSceneManager::Instance()->CanvasSize();
    const Vec2 beyond = canvas - DeviceData::GetBackgroundImageSize();
    // A canvas of 1200x640 over a background of 1136x640 is 64 too wide. On 2400x1280 pixels that
    // makes a crop of 128, half on each side: {64, 0, 2272, 1280}. A canvas smaller than the
    // background gives a negative difference, which counts as 0.
    const Vec2 crop(std::max(beyond.x, 0.f) * inPixels.x / canvas.x, std::max(beyond.y, 0.f) * inPixels.y / canvas.y);
    return {crop.x / 2, crop.y / 2, inPixels.x - crop.x, inPixels.y - crop.y};
}

}

Task<> QuestMapScreenshot::ScreenshotProcess(CancellationToken inToken)
{
    // Comes first, so that a failed capture doesn't leave an older picture to be shown in its
    // place.
    DeleteScreenshot();
    Picture picture = co_await captureWithoutTaps(inToken);
    try {
        // The worker owns the picture and gets finished paths, so it needs nothing from this
        // object.
        co_await RunOnWorker([picture = std::move(picture), capture = capturePath(), ready = readyPath()] {
            picture.SavePng(capture);
            Files::Replace(capture, ready);
        });
    } catch (const std::runtime_error& failure) {
        ExceptionSender::Throw(ClientException(NOT_WRITTEN, failure.what()), false);
    }
    // The worker isn't given the token, so a cancellation during the write takes effect only here,
    // when the file work is over.
    inToken.ThrowIfCancelled();
}

Ref<Sprite> QuestMapScreenshot::GetTakenScreenShot()
{
    if (!Files::Exists(readyPath()))
        return nullptr;
    Texture* texture = nullptr;
    try {
        texture = Texture::Decode(Files::Read(readyPath()));
    } catch (const FileError& failure) {
        ExceptionSender::Throw(ClientException(failure.what()), false);
    }
    // Also after a failed read, so the same broken file isn't tried again.
    DeleteScreenshot();
    if (!texture)
        return nullptr;

    auto* const sprite = new Sprite(*texture, shownPart(texture->Size()), {0, 0});
    texture->SetName(Format(GarbageManager::IMAGE_FORMAT, "Texture", "shot"));
    sprite->SetName(Format(GarbageManager::IMAGE_FORMAT, "Sprite", "shot"));
    GarbageManager::Instance()->AddTexture2DToList(*texture);
    GarbageManager::Instance()->AddSpriteToList(*sprite);
    return sprite;
}

void QuestMapScreenshot::DeleteScreenshot()
{
    try {
        // The ready file goes first, being the one that GetTakenScreenShot looks for; if this
        // throws, the capture is left too.
        Files::Delete(readyPath());
        Files::Delete(capturePath());
    } catch (const FileError& failure) {
        ExceptionSender::Throw(ClientException(NOT_DELETED, failure.what()), false);
    }
}

}
