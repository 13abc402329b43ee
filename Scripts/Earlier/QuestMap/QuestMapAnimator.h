#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/System/VYRStateMachineParameter.h"

namespace Morvek {

class QuestMapEvent;

// What leads an event's sortie from one state of the map's graph (MapParts/Steps) to the next. A normal sortie keeps to
// the map's loop, and its graph rests.
struct QuestMapParameter final : VYRStateMachineParameter {
    using VYRStateMachineParameter::VYRStateMachineParameter;

    void FinishBeforeIdle() { raise("FinishBeforeIdle"); } // the map is ready
    void StartMove() { raise("StartMove"); }
    void FinishMove() { raise("FinishMove"); }
    void StartBattle() { raise("StartBattle"); }
    void FinishBattle() { raise("FinishBattle"); }
    void FinishQuestResult() { raise("FinishQuestResult"); }

    // Home, as soon as the present state is over.
    void SetReturn(bool inIsReturning);
    bool Return() const;

    bool HasRaised() const { return m_hasRaised; } // one of the six, since the present state was entered
    void EnterState() { m_hasRaised = false; }

private:
    void raise(std::string_view inTrigger);

    bool m_hasRaised = false;
};

// Tells an event's map which state its graph has entered.
class QuestMapAnimator final : public Component {
    COMPONENT(QuestMapAnimator, Component)
public:
    Shared<QuestMapParameter> Param;

    void InitializeAnimator();

    void IdleEnter();
    void MoveEnter();
    void PreBattleEnter();
    void AfterBattleEnter();
    void ReturnEnter();

private:
    QuestMapEvent* enterState();

    Ref<QuestMapEvent> m_questMapClass; // none in a normal sortie
};

}
