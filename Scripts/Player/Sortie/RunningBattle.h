#pragma once

#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// What all screens may know of the battle of the current scene, if it has one. The battle's own manager derives from
// it.
class RunningBattle : public SingletonMonoBehaviour<RunningBattle> {
    COMPONENT(RunningBattle, Component)
public:
    // How fast it is shown: as the player has set it, unless the battle has a pace of its own.
    virtual const ObservableValue<float>& GetBattleSpeed() const;

    bool IsBattle = false; // one is being fought, or prepared where its screen was
};

}
