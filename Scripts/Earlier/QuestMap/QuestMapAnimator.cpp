#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"

#include "Engine/Animation/Animator.h"
#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"

namespace Morvek {

VIEW(QuestMapAnimator)

namespace {

// A state of the graph that tells the map when it is entered.
template<void (QuestMapAnimator::*Enter)()>
class Smb final : public StateBehaviour {
public:
    void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override
    {
        if (auto* const map = inAnimator.GetComponent<QuestMapAnimator>())
            (map->*Enter)();
    }

    static bool Register(const char* inName)
    {
        return StateBehaviour::Register(inName, []() -> Shared<StateBehaviour> { return new Smb; });
    }
};

[[maybe_unused]] const bool s_areRegistered[] {
    Smb<&QuestMapAnimator::IdleEnter>::Register("IdleSmb"),
    Smb<&QuestMapAnimator::MoveEnter>::Register("MoveSmb"),
    Smb<&QuestMapAnimator::PreBattleEnter>::Register("PreBattleSmb"),
    Smb<&QuestMapAnimator::AfterBattleEnter>::Register("AfterBattleSmb"),
    Smb<&QuestMapAnimator::ReturnEnter>::Register("ReturnSmb"),
};

}

void QuestMapParameter::SetReturn(bool inIsReturning) { Animator->SetBool("Return", inIsReturning); }
bool QuestMapParameter::Return() const { return Animator->GetBool(Engine::Animator::Hash("Return")); }

void QuestMapParameter::raise(std::string_view inTrigger)
{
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
    if (enterState())
        Param->FinishQuestResult();
}

void QuestMapAnimator::ReturnEnter()
{
    if (QuestMapEvent* const map = enterState())
        map->EnterReturn();
}

}
