#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/System/VYRStateMachineParameter.h"

namespace Morvek {

// A parameter of a graph that reads and writes like a value.
template<class T>
class AnimatorProperty {
public:
    AnimatorProperty(const Ref<Animator>& inAnimator, std::string_view inName)
        : m_animator(inAnimator), m_hash(Animator::Hash(inName))
    {
    }
    AnimatorProperty(const AnimatorProperty&) = delete;

    operator T() const
    {
        if constexpr (std::same_as<T, bool>)
            return m_animator->GetBool(m_hash);
        else
            return m_animator->GetInteger(m_hash);
    }
    void operator=(T inValue) const
    {
        if constexpr (std::same_as<T, bool>)
            m_animator->SetBool(m_hash, inValue);
        else
            m_animator->SetInteger(m_hash, inValue);
    }

private:
    const Ref<Animator> m_animator;
    const int m_hash;
};

// What the presentation's graph, Earlier/Presentation, goes by. The graph tells how the states wait for them.
struct QuestResultStateAnimatorParameter final : VYRStateMachineParameter {
    using Flag = AnimatorProperty<bool>;
    using Number = AnimatorProperty<int>;
    using VYRStateMachineParameter::VYRStateMachineParameter;

    const Flag ResultStartFlg {Animator, "ResultStartFlg"};     // all is loaded: it may begin
    const Flag ResultWaitingFlg {Animator, "ResultWaitingFlg"}; // until the tap after the experience
    const Flag ResultEventFlg {Animator, "ResultEventFlg"};     // an outcome of its own follows the battle's
    const Flag IsFinish {Animator, "IsFinish"};                 // the sortie ends with this battle
    const Flag PowerfulFlg {Animator, "PowerfulFlg"};           // a powerful enemy has noticed the player
    const Flag ResultDropSword {Animator, "ResultDropSword"};
    const Number NomalDropSwordId {Animator, "NomalDropSwordId"}; // whose story is still to come; 0: none
    const Number EventSwordId {Animator, "EventSwordId"};         // the same for a sword among an event's rewards
    const Flag ResultEventLvUp {Animator, "ResultEventLvUp"};     // stories of new forms are still to come
    const Flag NextFlg {Animator, "NextFlg"};                     // the tap that leads to the powerful enemy
    const Flag ExitFlg {Animator, "ExitFlg"};                     // the story or event step may be left
    const Flag GoBackToHomeFlag {Animator, "GoBackToHomeFlag"};
    const Flag ADVEnd {Animator, "ADVEnd"};
    const Flag IsCompleteExperienceCountup {Animator, "IsCompleteExperienceCountup"};
    const Flag DefensiveResultStartFlg {Animator, "DefensiveResultStartFlg"};

    // ---- Of events.
    const Flag InfoFoxResult {Animator, "InfoFoxResult"};     // the fox has something to say about it
    const Flag EventResultFlag {Animator, "EventResultFlag"}; // the event shows a result of its own

    void CompleteRankEffectAnimation() const { Animator->SetTrigger("CompleteRankEffectAnimation"); }
    void DefensiveResultEnd() const { Animator->SetTrigger("DefensiveResultEnd"); } // its panels have come in
};

}
