/*
 * Shows the opening text and then the player's opening movies, one at a time through a single
 * video player, with the outer wall up meanwhile. Play repeats playList, which gives each address
 * to playMovie and reports each end through a subject. Stop sets m_moviePlayFinished, which
 * nothing here clears, and both loops look at it between movies.
 */
#include "Scripts/Scenes/Loading/MovieManager.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/RawImage.h"
#include "Engine/Video/VideoPlayer.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"

namespace Morvek {

VIEW(MovieManager, m_openingTextAnimator, m_videoPlayer, m_rawImageForVideo, m_messageSubtitleGoArray, m_needSkip)

void MovieManager::awake()
{
    m_rawImageForVideo->GetGameObject().SetActive(false);
    m_openingTextAnimator->GetGameObject().SetActive(false);
    // A failure of the player is passed on as a ClientException with its message.
    answer(m_videoPlayer->Failed(), [](const std::string& mistake) {
        ExceptionSender::Throw(ClientException("m_videoPlayer.errorReceived : " + mistake), false);
    });
    for (const Ref<GameObject>& subtitle : m_messageSubtitleGoArray)
        subtitle->SetActive(MorvekSpecifics::IsLoadingOpSubtitleAvailable());
}

void MovieManager::setOuterWall(bool inIsActive)
{
    OuterWallController& wall = MorvekSceneManager::Instance()->OuterWallController();
    wall.SetActive(inIsActive);
    wall.SetActiveDesignedWall(inIsActive);
}

Task<> MovieManager::PlayPrologue(CancellationToken inToken)
{
    if (m_needSkip)
        co_return;
    m_openingTextAnimator->GetGameObject().SetActive(true);
    setOuterWall(true);
    // The animation itself tells when the text is over, by raising this flag.
    co_await WaitUntil([this] { return m_openingTextAnimator->GetBool("EndFlag"); }, inToken);
    m_openingTextAnimator->GetGameObject().SetActive(false);
    setOuterWall(false);
}

Task<> MovieManager::Play(bool inNeedLoop, CancellationToken inToken)
{
    if (m_needSkip)
        co_return;
    // A single pass ends without the event for the first round, which belongs to the loop.
    if (!inNeedLoop) {
        co_await playList(inToken);
        co_return;
    }
    do {
        co_await playList(inToken);
        finishFirstMovie();
    } while (!m_moviePlayFinished && !PlayerData::Current().OpeningMovie.empty());
}

void MovieManager::finishFirstMovie()
{
    // exchange gives back the old value, so the event goes out on the first call only.
    if (!std::exchange(IsFinishFirstMovie, true))
        m_onFinishFirstMovieSubject.Send();
}

Task<> MovieManager::playList(CancellationToken inToken)
{
    setOuterWall(true);
    // A copy, so that the loop stays valid if the player's data changes during a wait.
    const std::vector<OpeningMovieData> movies = PlayerData::Current().OpeningMovie;
    for (const OpeningMovieData& movie : movies) {
        // If Stop comes during the second of three movies, playMovie returns, its end is reported,
        // and the list waits here on the token instead of starting the third.
        if (m_moviePlayFinished)
            co_await Forever(inToken);
        co_await playMovie(movie.MovieFilePath(), inToken);
        m_onFinishMovieSubject.Send();
    }
    setOuterWall(false);
}

Task<> MovieManager::playMovie(std::string inAddress, CancellationToken inToken)
{
    m_rawImageForVideo->GetGameObject().SetActive(false);
    m_videoPlayer->SetAddress(inAddress);
    m_videoPlayer->Prepare();
    co_await WaitUntil([this] { return m_videoPlayer->IsPrepared(); }, inToken);
    m_videoPlayer->Play();
    co_await WaitUntil([this] { return m_videoPlayer->FrameNumber() > 0; }, inToken);
    // Uncovered only after the first frame has passed, so no stale or empty picture shows.
    m_rawImageForVideo->GetGameObject().SetActive(true);
    co_await WaitUntil([this] { return !m_videoPlayer->IsPlaying(); }, inToken);
}

void MovieManager::Stop()
{
    if (m_videoPlayer->IsPlaying())
        m_videoPlayer->Stop();
    m_moviePlayFinished = true;
    // Needed here because a list held in Forever doesn't reach its own call.
    setOuterWall(false);
}

}
