#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/UI/Pointer/PointerEvent.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Tells whether a finger is over its object.
class AreaSensor final : public Component, public IPointerEnter, public IPointerExit {
    COMPONENT(AreaSensor, Component)
public:
    bool IsOn = false;

    void OnPointerEnter(PointerEvent&) override { IsOn = true; }
    void OnPointerExit(PointerEvent&) override { IsOn = false; }

private:
    void onDisable() override { IsOn = false; } // what is hidden hears of no exit
};

}
