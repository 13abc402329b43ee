#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/System/VYRStateMachineParameter.h"

namespace Engine {
class Text;
}

namespace Morvek {

// A member's wounds, which drop beside him. View: Earlier/StatusText.
class StatusInParam final : public Component {
    COMPONENT(StatusInParam, Component)
public:
    void ShowWounds(int inStatus);    // a BattleData::MINOR_INJURY to DEATH, or nothing
    void ShowPushedOut();             // he has left the line
    void ShowPushedOut(int inStatus); // with his wounds below

    void MoveEnd(); // its clips call it

    bool end = false;
    Ref<Text> Oun, Crash;

private:
    void play(const char* inTrigger) const;
};

// What the behaviours of its graph are given.
struct ResultStatusInParameter final : VYRStateMachineParameter {
    using VYRStateMachineParameter::VYRStateMachineParameter;
    void EndFlag() const;
};

}
