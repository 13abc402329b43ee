/*
 * Slides the bands from their resting places nearly to x = 0, lets them drift on, and then sends
 * them to the mirrored places. The positions noted on waking serve both halves, and the drift's
 * sequence is kept so that the second half can stop it.
 */
#include "Scripts/Widgets/Frames/PortraitModeTransition.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(PortraitModeTransition, m_durationAtFirstHalf, m_durationAtLatterHalf, m_delayAtFirstHalfArr,
     m_delayAtLatterHalfArr, m_bandTransList, m_transitionAudioClip)

namespace {

// A band that rests at -1000 stops at about -50 and drifts over what is left.
constexpr float PART_LEFT_AT_MIDDLE = 1 - 0.95f;
constexpr float DRIFT_SECONDS = 10;

}

PortraitModeTransition::PortraitModeTransition() = default;
PortraitModeTransition::~PortraitModeTransition() = default;

void PortraitModeTransition::awake()
{
    // Noted before anything moves, because the animations overwrite the positions.
    for (const Ref<RectTransform>& band : m_bandTransList)
        m_initialPosXArr.push_back(band->AnchoredPosition().x);
}

Task<> PortraitModeTransition::PlayAnimationToMiddle(CancellationToken inToken)
{
    MorvekSoundManager::PlaySe(m_transitionAudioClip);
    const Shared<Sequence> closing = Tweens::MakeSequence();
    closing->SetId(MorvekSceneManager::TWEEN_SKIP_ID);
    for (size_t i = 0; i < m_bandTransList.size(); ++i) {
        RectTransform& band = *m_bandTransList[i];
        const float rest = m_initialPosXArr[i];
        // Back to the start, so that the transition can be played again.
        band.SetAnchoredPosition({rest, band.AnchoredPosition().y});
        const auto move = Tweens::MoveAnchoredX(band, rest * PART_LEFT_AT_MIDDLE, m_durationAtFirstHalf);
        // A delay list shorter than the band list makes at() throw.
        closing->Insert(m_delayAtFirstHalfArr.at(i), move->SetEase(Ease::OutCubic));
    }
    co_await closing->Wait(inToken, TweenCancel::KillWithCompletion);

    // Nobody waits for the drift: this method ends while the scene can change behind it.
    m_sequence = Tweens::MakeSequence();
    m_sequence->SetId(MorvekSceneManager::TWEEN_SKIP_ID);
    for (const Ref<RectTransform>& band : m_bandTransList)
        m_sequence->Insert(0, Tweens::MoveAnchoredX(*band, 0, DRIFT_SECONDS)->SetEase(Ease::Linear));
}

Task<> PortraitModeTransition::PlayAnimationFromMiddleToEnd(CancellationToken inToken)
{
    // Otherwise the drift would still pull the bands to 0 while they open.
    if (m_sequence)
        m_sequence->Kill();
    const Shared<Sequence> opening = Tweens::MakeSequence();
    for (size_t i = m_bandTransList.size(); i-- > 0;) {
        // A band that came from -1000 leaves to 1000.
        const auto move = Tweens::MoveAnchoredX(*m_bandTransList[i], -m_initialPosXArr[i], m_durationAtLatterHalf);
        opening->Insert(m_delayAtLatterHalfArr.at(i), move->SetEase(Ease::InCubic));
    }
    co_await opening->Wait(inToken, TweenCancel::KillWithCompletion);
}

}
