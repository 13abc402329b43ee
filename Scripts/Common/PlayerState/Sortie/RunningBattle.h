#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// What all screens may know of the battle of the current scene, if it has one. The battle's own manager derives from
// it.
class RunningBattle : public SingletonMonoBehaviour<RunningBattle> {
    COMPONENT(RunningBattle, Component)
public:
    bool IsBattle = false; // one is being fought now
};

}
