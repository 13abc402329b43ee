#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
struct ComponentType;
}

namespace Morvek {

// What a story scene is told. Each kind of scene derives its own record, whose constructor ends with the two actions.
struct AdvBaseData : Counted {
    using Action = std::function<void()>;

    explicit AdvBaseData(Action inOnCompleteAction = {}, Action inOnPreAction = {})
        : OnCompleteAction(std::move(inOnCompleteAction)), OnPreAction(std::move(inOnPreAction))
    {
    }

    // The AdvBase that plays it. Defined beside that class, so that callers need not know it.
    virtual const ComponentType& SceneType() const = 0;

    const Action OnCompleteAction; // when the scene is gone, before the closing fade
    const Action OnPreAction;      // after the opening fade, before anything loads
};

}
