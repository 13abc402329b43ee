#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// An active object that answers touches. It is valid until the next frame.
struct Target {
    static std::vector<Target> All(); // also those that are covered

    // Where a finger can meet it: its centre, or a place near its edge where something lies over that.
    std::optional<Vec2> OpenPoint() const;

    const GameObject* object = nullptr;
    std::string name; // the end of its path, alike in every run: "ForgeScene/Slots/Slot2/StartButton"
};

}
