/*
 * Plays an animation as a popup that closes itself: onInitialize waits with input locked until the
 * animator's state ends, and onPostInitialize starts the close.
 */
#include "Scripts/Common/Popups/Effects/RankUpAnimation.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/PlayerState/Sortie/RunningBattle.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/Widgets/Animation/AnimatorExtension.h"

namespace Morvek {

VIEW(RankUpAnimation, m_animator)

void RankUpAnimation::onAwake()
{
    // Outside a battle nothing is subscribed, and the animator keeps its own speed.
    const Ref<RunningBattle> battle = RunningBattle::Instance();
    if (battle && battle->IsBattle)
        battle->GetBattleSpeed().Subscribe(*this, [this](float speed) { m_animator->SetSpeed(speed); });
}

Task<> RankUpAnimation::onInitialize(CancellationToken inToken)
{
    const InputLock lock;
    GetGameObject().SetActive(true);
    co_await WaitUntil([this] { return GetGameObject().IsActive(); }, inToken);
    co_await AnimatorExtension::WaitForStateEnd(m_animator, inToken);
}

Task<> RankUpAnimation::onPostInitialize(CancellationToken)
{
    // Not awaited, so this step ends at once; the close hangs on the popup's own token instead of
    // the caller's.
    Close(DestroyToken()).Forget();
    return {};
}

}
