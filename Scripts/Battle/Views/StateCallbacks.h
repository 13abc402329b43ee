#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// How the graphs of effects tell the code that a state has been reached.

// Registers a behaviour that calls a function when its state is entered:
//     const OnStateEnter<endParry> END_PARRY {"EndParryAnimSmb"};
template<void (*Act)(Animator&)>
class OnStateEnter {
public:
    explicit OnStateEnter(const char* inName) { StateBehaviour::Register<Behaviour>(inName); }

private:
    struct Behaviour final : StateBehaviour {
        void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override { Act(inAnimator); }
    };
};

// Calls the EndDelegate of that component of a view, if it has both.
template<class View>
void CallEndDelegate(const GameObject& inView)
{
    const auto view = inView.GetComponent<View>();
    if (view && view->EndDelegate)
        view->EndDelegate();
}

// Leaves it to a listener what the end of an animation means. In a graph: EndAttackerCutinAnimSmb, or
// BattleSelfDestroySmb.
class EndAnimationSmb final : public StateBehaviour {
public:
    // For each such state of the animator, as long as that lives.
    static void Listen(Animator& inAnimator, std::function<void(Animator&)> inOnEnd);

    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        m_endAnimSubject.Send(&inAnimator);
    }
    const Observable<Ref<Animator>>& OnEndAnimationObservable() const { return m_endAnimSubject; }

private:
    Subject<Ref<Animator>> m_endAnimSubject;
};

// Graphs may also name these, which put their view away by themselves:
//     BattleStartSelfDestroySmb       destroys the animator's object
//     DamageNumSelfDestroySmb         hands the animator's object to the battle
//     DamageEffectSelfDestroySmb      the same, and hides its first three children
//     CriticalAttackSelfDestroySmb    hands over its parent
//     EnsenSelfDestroySmb             hands over its grandparent
//     EndMemberInSmb                  only stops the animator

}
