/*
 * Plays a movie file on a raw image, from preparing it to hiding it again. Play switches the
 * object on, waits until the player is prepared or has failed, shows the image once there is a
 * frame, and waits for the end.
 */
#include "Scripts/Story/Script/AdvMovie.h"

#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Finally.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/RawImage.h"
#include "Engine/Video/VideoPlayer.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(AdvMovie, m_videoPlayer, m_rawImage, m_audioSource)

void AdvMovie::UseBgmVolume(AudioSource& inSource)
{
    inSource.SetVolume(MorvekSoundManager::IsBgmEnabled() ? MorvekSoundManager::GetBgmCategoryVolume() : 0);
}

void AdvMovie::Initialize()
{
    GetGameObject().SetActive(false);
    UseBgmVolume(*m_audioSource);
}

Task<> AdvMovie::Play(std::string inFilePath, CancellationToken inToken)
{
    bool hasFailed = false;
    // Subscribed before Prepare, so that an early failure isn't missed and the wait below can end.
    const ScopedSubscription failure = answer(m_videoPlayer->Failed(), [&](const std::string&) { hasFailed = true; });
    // Runs on every way out, also on cancellation. By then the component may be destroyed, and its
    // members must not be touched.
    const Finally hide([this] {
        if (IsDestroyed())
            return;
        m_rawImage->SetEnabled(false);
        GetGameObject().SetActive(false); // which also stops it
    });
    m_rawImage->SetEnabled(false);
    m_videoPlayer->SetAddress(inFilePath);
    GetGameObject().SetActive(true);
    m_videoPlayer->Prepare();
    co_await WaitUntil([&] { return hasFailed || m_videoPlayer->IsPrepared(); }, inToken);
    if (hasFailed)
        co_return;

    m_videoPlayer->Play();
    // The image stays off until a frame has come. The second condition ends the wait if playback
    // stops before that.
    co_await WaitUntil([this] { return m_videoPlayer->FrameNumber() >= 1 || !m_videoPlayer->IsPlaying(); }, inToken);
    m_rawImage->SetEnabled(m_videoPlayer->IsPlaying());
    co_await WaitUntil([this] { return !m_videoPlayer->IsPlaying(); }, inToken);
}

}
