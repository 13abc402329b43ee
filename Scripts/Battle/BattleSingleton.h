#pragma once

#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

namespace Morvek {

// The battle of the current scene, if it has one.
class BattleSingleton final : public SingletonMonoBehaviour<BattleSingleton> {
    COMPONENT(BattleSingleton, Component)
public:
    bool IsBattle = false; // one is being fought now
};

}
