#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// How long one movement of an event's screen takes, and its ease, for a view to set.
struct TweenSetting {
    float Value = 1;
    Engine::Ease Ease = Engine::Ease::Linear;

    RECORD(TweenSetting, Value, Ease)
};

}
