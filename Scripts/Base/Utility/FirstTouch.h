#pragma once

#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What the first finger or the left mouse button does in this frame; none while it is up.
inline const EventSystem::Touch* FirstTouch()
{
    for (const EventSystem::Touch& touch : EventSystem::Touches()) {
        if (touch.pointer == 0 || touch.pointer == -1)
            return &touch;
    }
    return nullptr;
}

}
