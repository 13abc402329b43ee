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

    // Cancels the DestroyToken of every component of these objects and of all below them, which are about to go. So
    // whoever waits there cleans up while all of them are still there.
    static void CancelWaits(std::span<const Ref<GameObject>> inObjects);

private:
    friend class Component;
    static void call(Component& inComponent, void (Component::*inHook)());
    static void enrolNew(Component& inComponent);
    static void enrolRoutines(Component& inComponent);
};

}
