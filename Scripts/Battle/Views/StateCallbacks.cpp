/*
 * Supplies what effect graphs trigger by name on entering a state: functions that stop or destroy
 * an animated view, or hand it to the battle. Where the meaning of the end is up to the caller,
 * EndAnimationSmb::Listen subscribes the caller's function to the animator's states instead.
 */
#include "Scripts/Battle/Views/StateCallbacks.h"

#include "Scripts/Battle/Driver/BattleBase.h"

namespace Morvek {

namespace {

constexpr size_t SLASH_COUNT = 3;

// Climbs Levels parents from the animator's object: 0 hands over the object itself, 2 its
// grandparent. The view must be nested at least that deep, and a battle must exist.
template<int Levels>
void handOver(Animator& ioAnimator)
{
    GameObject* view = &ioAnimator.GetGameObject();
    for (int level = 0; level < Levels; ++level)
        view = view->Parent();
    BattleBase::Instance()->SetBattleEffects(ioAnimator, *view);
}

void handOverSlashes(Animator& ioAnimator)
{
    handOver<0>(ioAnimator);
    // The smaller of the two counts keeps this in range for a view with fewer than three children.
    const std::vector<GameObject*>& slashes = ioAnimator.GetGameObject().Children();
    for (size_t i = 0; i < std::min(SLASH_COUNT, slashes.size()); ++i)
        slashes[i]->SetActive(false);
}

void stop(Animator& ioAnimator) { ioAnimator.SetEnabled(false); }

void destroy(Animator& ioAnimator)
{
    stop(ioAnimator);
    Destroy(&ioAnimator.GetGameObject());
}

const OnStateEnter<destroy> BATTLE_START {"BattleStartSelfDestroySmb"};
const OnStateEnter<handOver<0>> DAMAGE_NUM {"DamageNumSelfDestroySmb"};
const OnStateEnter<handOverSlashes> DAMAGE_EFFECT {"DamageEffectSelfDestroySmb"};
const OnStateEnter<handOver<1>> CRITICAL_ATTACK {"CriticalAttackSelfDestroySmb"};
const OnStateEnter<handOver<2>> ENSEN {"EnsenSelfDestroySmb"};
const OnStateEnter<stop> MEMBER_IN {"EndMemberInSmb"};
[[maybe_unused]] const bool s_isRegistered = StateBehaviour::Register<EndAnimationSmb>("EndAttackerCutinAnimSmb")
    && StateBehaviour::Register<EndAnimationSmb>("BattleSelfDestroySmb");

}

// Adds listeners without replacing earlier ones, so calling it twice on one animator runs both
// functions.
void EndAnimationSmb::Listen(Animator& inAnimator, std::function<void(Animator&)> inOnEnd)
{
    for (const EndAnimationSmb* const state : inAnimator.GetBehaviours<EndAnimationSmb>())
        state->OnEndAnimationObservable().Subscribe(inAnimator,
                                                    [inOnEnd](const Ref<Animator>& animator) { inOnEnd(*animator); });
}

}
