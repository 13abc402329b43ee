#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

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

    Ref<Text> Oun, Crash;

private:
    void play(const char* inTrigger) const;
};

}
