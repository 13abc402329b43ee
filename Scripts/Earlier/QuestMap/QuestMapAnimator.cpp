/*
 * Passes the states that an animator's graph enters on to the event map on the same object. Each
 * entry first resets the parameter's flag through enterState and then calls the map's method for
 * that state; after a battle the graph is instead sent on at once. InitializeAnimator has to run
 * before a state is entered, since enterState uses Param.
 */
#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"

#include "Scripts/Battle/Views/StateCallbacks.h"
#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"

namespace Morvek {

VIEW(QuestMapAnimator)

namespace {

// Tells the map which state of its graph is entered.
template<void (QuestMapAnimator::*Enter)()>
void tell(Animator& inAnimator)
{
    if (const auto map = inAnimator.GetComponent<QuestMapAnimator>())
        ((*map).*Enter)();
}

// Nothing here reads these five constants; creating them is what ties each name to its method.
const OnStateEnter<tell<&QuestMapAnimator::IdleEnter>> IDLE {"IdleSmb"};
const OnStateEnter<tell<&QuestMapAnimator::MoveEnter>> MOVE {"MoveSmb"};
const OnStateEnter<tell<&QuestMapAnimator::PreBattleEnter>> PRE_BATTLE {"PreBattleSmb"};
const OnStateEnter<tell<&QuestMapAnimator::AfterBattleEnter>> AFTER_BATTLE {"AfterBattleSmb"};
const OnStateEnter<tell<&QuestMapAnimator::ReturnEnter>> RETURN {"ReturnSmb"};

}

void QuestMapParameter::SetReturn(bool inIsReturning) { Animator->SetBool("Return", inIsReturning); }
bool QuestMapParameter::Return() const { return Animator->GetBool("Return"); }

void QuestMapParameter::raise(std::string_view inTrigger)
{
    // Set before the trigger, so that a state entered within SetTrigger could still clear it.
    m_hasRaised = true;
    Animator->SetTrigger(inTrigger);
}

void QuestMapAnimator::InitializeAnimator()
{
    m_questMapClass = GetComponent<QuestMapEvent>();
    Param = Make<QuestMapParameter>(GetComponent<Animator>());
}

QuestMapEvent* QuestMapAnimator::enterState()
{
    // Reset before the map is called: a trigger raised while it enters belongs to the new state
    // and must count.
    Param->EnterState();
    return m_questMapClass.Get();
}

void QuestMapAnimator::IdleEnter()
{
    if (QuestMapEvent* const map = enterState())
        map->EnterIdle();
}

void QuestMapAnimator::MoveEnter()
{
    if (QuestMapEvent* const map = enterState())
        map->EnterMove();
}

void QuestMapAnimator::PreBattleEnter()
{
    if (QuestMapEvent* const map = enterState())
        map->EnterPreBattle();
}

void QuestMapAnimator::AfterBattleEnter()
{
    // Without an event map no trigger is raised here.
    if (enterState())
        Param->FinishQuestResult();
}

void QuestMapAnimator::ReturnEnter()
{
    if (QuestMapEvent* const map = enterState())
        map->EnterReturn();
}

}
