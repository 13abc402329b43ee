#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Animator;
}

namespace Morvek {

// What the callbacks of an animator's states are given. Each kind of animation derives its own record from it.
struct VYRStateMachineParameter : Counted {
    explicit VYRStateMachineParameter(Ref<Engine::Animator> inAnimator) : Animator(inAnimator) { }

    Ref<Engine::Animator> Animator;
};

}
