/*
 * Plays the state "Play" as a task, holds it on its first picture or jumps to its end. m_animation
 * keeps what was asked for last, even while the object is hidden or hasn't started; onEnable and
 * start then catch up on a Standby that came too early, and Play waits for start by itself.
 */
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"

namespace Morvek {

VIEW(OneShotAnimator, m_initAnimation)

namespace {
const int STATE_PLAY_HASH = Animator::Hash("Play");
}

void OneShotAnimator::awake()
{
    if (m_animation != Animation::Play) // played before it was ever shown
        m_animation = m_initAnimation;
}

Animator& OneShotAnimator::animator()
{
    // Looked up on first use, because Play may come before awake.
    if (!m_animator)
        m_animator = GetComponent<Animator>();
    return *m_animator;
}

void OneShotAnimator::onEnable()
{
    if (m_animation == Animation::Standby)
        Standby();
}

void OneShotAnimator::start()
{
    // Set before Standby, which would otherwise return early.
    m_isReady = true;
    if (m_animation == Animation::Standby)
        Standby();
}

Task<> OneShotAnimator::Play(CancellationToken inToken)
{
    // Either the caller's token or the end of this object stops the waiting.
    const CancellationSource linked {inToken, DestroyToken()};
    m_animation = Animation::Play;
    animator().SetEnabled(true);
    if (!m_isReady)
        co_await WaitUntil([this] { return m_isReady; }, linked.Token());
    animator().Play(STATE_PLAY_HASH, 0, 0.f);
    co_await WaitForStateEnd(linked.Token());
}

Task<> OneShotAnimator::WaitForStateEnd(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await AnimatorExtension::WaitForStateEnd(&animator(), STATE_PLAY_HASH, linked.Token());
}

void OneShotAnimator::Standby()
{
    m_animation = Animation::Standby;
    if (!IsActiveAndEnabled() || !m_isReady)
        return; // the picture is taken when it is shown
    animator().Update(0);
    animator().Play(STATE_PLAY_HASH, 0, 0.f);
    // Switched off so that time doesn't carry the state onwards; Play and Skip switch it on again.
    animator().SetEnabled(false);
}

void OneShotAnimator::Skip()
{
    m_animation = Animation::Play;
    animator().SetEnabled(true);
    // Time 1 is the state's end, as 0 is its beginning.
    animator().Play(STATE_PLAY_HASH, 0, 1.f);
}

void OneShotAnimator::SetActive(bool inIsActive) { GetGameObject().SetActive(inIsActive); }

}
