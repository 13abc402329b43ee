/*
 * Feeds a camera's pictures into a texture from a coroutine. Play starts film with a fresh token,
 * Pause cancels it, and Stop also empties the picture. film looks the camera up again for each
 * picture, so it ends by itself once access or the camera is gone.
 */
#include "Engine/Device/CameraTexture.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"

namespace Engine {

namespace {

// The result points into the phone's list, so it is fetched anew after each wait and not kept.
const Lens* usableLens(const std::string& inName)
{
    const std::vector<Lens>& cameras = Phone::Current().cameras;
    const auto found = Find(cameras, inName, &Lens::name);
    return found && CameraTexture::IsAllowed() ? found : nullptr;
}

}

bool CameraTexture::IsAllowed() { return Phone::Current().areCamerasAllowed.value_or(false); }

Task<> CameraTexture::RequestAccess(CancellationToken inToken)
{
    return WaitUntil([] { return Phone::Current().areCamerasAllowed.has_value(); }, std::move(inToken));
}

CameraTexture::CameraTexture(std::string inCamera, int inPicturesPerSecond)
    : Texture(EMPTY_SIZE, EMPTY_SIZE), m_camera(std::move(inCamera)),
      m_secondsPerPicture(1.0 / std::max(inPicturesPerSecond, 1))
{
}

void CameraTexture::Play()
{
    if (IsPlaying() || !usableLens(m_camera))
        return;
    // A cancelled source stays cancelled, so each start needs a new one.
    m_playing = {};
    m_filming = film(m_playing.Token());
}

void CameraTexture::Stop()
{
    Pause();
    become(Picture::Empty(EMPTY_SIZE, EMPTY_SIZE));
}

void CameraTexture::onDestroyed()
{
    Pause();
    Texture::onDestroyed();
}

Task<> CameraTexture::film(CancellationToken inToken)
{
    std::string painting; // which is seen already, and doesn't move
    // Pictures come by the camera's own beat, so that frames of about the same rate lose none.
    for (double due = Time::Now();; due = std::max(due + m_secondsPerPicture, Time::Now())) {
        // At ten pictures a second, 5.0 is followed by 5.1; if it is 5.3 already, by 5.3, so
        // missed pictures aren't made up for in a burst.
        co_await WaitUntil([due] { return Time::Now() >= due; }, inToken, Phase::Input);
        const Lens* const lens = usableLens(m_camera);
        if (!lens)
            co_return;
        const bool isOverhead =
            lens->isBeforePainting && Phone::Current().orientation == DeviceOrientation::LandscapeRight;
        // A rotation of 270 turned overhead gives 450, thus 90.
        m_rotationAngle = (lens->rotation + (isOverhead ? 180 : 0)) % 360;
        if (lens->isBeforePainting && std::exchange(painting, lens->name) == lens->name)
            continue;
        become(lens->look());
    }
}

}
