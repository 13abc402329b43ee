/*
 * Plays an animation as a part of being opened, then closes itself with a fade. During a battle
 * the animator follows the battle's speed.
 */
#include "Scripts/Popups/Effects/RankUpAnimation.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Player/Sortie/RunningBattle.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(RankUpAnimation, m_animator)

void RankUpAnimation::onAwake()
{
    const Ref<RunningBattle> battle = RunningBattle::Instance();
    if (battle && battle->IsBattle)
        battle->GetBattleSpeed().Subscribe(*this, [this](float speed) { m_animator->SetSpeed(speed); });
}

Task<> RankUpAnimation::onInitialize(CancellationToken inToken)
{
    // Lives as long as this coroutine, so it spans both waits and is released when the animation
    // ends or a wait is cancelled.
    const InputLock lock;
    GetGameObject().SetActive(true);
    co_await WaitUntil([this] { return GetGameObject().IsActive(); }, inToken);
    co_await AnimatorExtension::WaitForStateEnd(m_animator, inToken);
}

Task<> RankUpAnimation::onPostInitialize(CancellationToken)
{
    // Not awaited, so opening finishes while the fade still runs. The close takes the popup's own
    // token, so cancelling the opener's doesn't stop it halfway.
    Close(DestroyToken()).Forget();
    return {};
}

// A story's fade to black may follow, before which the screen isn't to light up.
Task<> RankUpAnimation::onClose(bool, CancellationToken inToken)
{
    constexpr float FADE_TIME = 0.25f;
    m_animator->SetEnabled(false); // or it would keep its last picture
    return Tweens::Fade(*GetComponent<CanvasGroup>(), 0, FADE_TIME)->Wait(std::move(inToken));
}

}
