/*
 * Fades a story picture away, and plays one digest as a chain of awaited stages, each starting
 * only when the one before has ended.
 */
#include "Scripts/Scenes/Home/Login/Story/StoryPictures.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Scenes/Home/Login/LoginStepUtil.h"

namespace Morvek {

VIEW(FoxBg, m_canvasGroup, m_bg)
VIEW(AbstractStoryDigest)
VIEW(StoryDigest, m_digestImage, m_bgDisplayWaitingTime, m_bgDisplayTime, m_bgDisplayEase, m_foxAppearWaitingTime,
     m_finishWaitingTime)

Task<> FoxBg::FadeOut(float inSeconds, CancellationToken inToken)
{
    return Tweens::Fade(*m_canvasGroup, 0, inSeconds)->Wait(std::move(inToken));
}

Task<> StoryDigest::Play(CancellationToken inToken)
{
    co_await Delay(m_bgDisplayWaitingTime, inToken);
    co_await Tweens::Fade(*m_digestImage, 1, m_bgDisplayTime)->SetEase(m_bgDisplayEase)->Wait(inToken);
    co_await Delay(2 * m_foxAppearWaitingTime, inToken);
    // Setup must have run by now, since the line comes from the digest it copied. Only the first
    // fox entry is played.
    co_await LoginStepUtil::PlayFox(m_digestData.fox.at(0).file_name, false, inToken);
    co_await Delay(m_finishWaitingTime, inToken);
}

}
