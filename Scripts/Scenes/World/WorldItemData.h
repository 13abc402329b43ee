#pragma once

#include "Scripts/Records/Account/LoginApi.h"

namespace Morvek {

// One game server as the choice shows it.
class WorldItemData : public Counted {
public:
    static constexpr int WORLDS_VALUE_MAX = 100;

    explicit WorldItemData(const LoginIndexApi::RWorld& inWorld) : WorldId(inWorld.world_id), Value(inWorld.value) { }

    bool IsFull() const { return Value >= WORLDS_VALUE_MAX; }
    void SetFullValue() { Value = WORLDS_VALUE_MAX; }

    const int WorldId;
    int Value; // filled to so many percent
};

}
