#pragma once

#include "Engine/Scenes/Component.h"

namespace Engine {

// Calls the hooks of components. One that fails is reported, and the others go on.
class ComponentRunner {
public:
    // Components that became active since, before their first update.
    static void StartNewOnes();
    static void UpdateAll();
    static void StepRoutines();
    static void LateUpdateAll();

private:
    friend class Component;
    static void call(Component& inComponent, void (Component::*inHook)());
    static void enrolNew(Component& inComponent);
    static void enrolRoutines(Component& inComponent);
};

}
