/*
 * Keeps lists of the components that have something to do in a frame and calls their hooks.
 * Components join when first switched on, or when they start a routine. A frame must run
 * StartNewOnes before UpdateAll, then StepRoutines and LateUpdateAll, to keep the promised hook
 * order. The lists don't keep components alive: entries that have become empty are skipped and
 * later erased.
 */
#include "Engine/Scenes/ComponentRunner.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"

namespace Engine {

namespace {

struct Lists {
    std::vector<Ref<Component>> toStart;
    std::vector<Ref<Component>> updating;
    std::vector<Ref<Component>> lateUpdating;
    std::vector<Ref<Component>> withRoutines;
};
Static<Lists> s_lists;

// Whoever joins while the others are called is called from the next frame on.
template<class Call>
void callEach(std::vector<Ref<Component>>& inList, const Call& inCall)
{
    std::erase_if(inList, [](const Ref<Component>& component) { return !component; });
    // The count is fixed and the loop goes by index because a hook may append to this very list,
    // which can move its storage.
    const size_t count = inList.size();
    for (size_t i = 0; i < count; ++i) {
        Component* const component = inList[i].Get();
        if (component && component->IsActiveAndEnabled())
            inCall(*component);
    }
}

}

void ComponentRunner::call(Component& inComponent, void (Component::*inHook)())
{
    const Shared<Component> held = &inComponent; // it may destroy itself
    try {
        (inComponent.*inHook)();
    } catch (...) {
        ReportFailure(std::current_exception(), inComponent.IsDestroyed() ? "" : inComponent.GetType().name);
    }
}

void ComponentRunner::CancelWaits(std::span<const Ref<GameObject>> inObjects)
{
    // Collected first and cancelled afterwards, since cancelling runs code that may change the
    // tree. A component leaves the search once its source is cancelled, so the loop ends when a
    // round finds no new waits.
    std::vector<Ref<Component>> waiting;
    const auto collect = [&waiting](GameObject& object) {
        std::ranges::copy_if(object.Components(), std::back_inserter(waiting), [](const Component* component) {
            return component->m_destroySource && !component->m_destroySource->IsCancelled();
        });
    };
    do { // again, since who cleans up may begin to wait for something else
        waiting.clear();
        for (const Ref<GameObject>& object : inObjects) {
            if (object)
                object->VisitTree(collect);
        }
        for (const Ref<Component>& component : waiting) {
            if (component)
                component->m_destroySource->Cancel();
        }
    } while (!waiting.empty());
}

void ComponentRunner::enrolNew(Component& inComponent)
{
    s_lists->toStart.push_back(&inComponent);
    // Types that don't override the hook are left out, which spares an empty call each frame.
    if (inComponent.GetType().hasUpdate)
        s_lists->updating.push_back(&inComponent);
    if (inComponent.GetType().hasLateUpdate)
        s_lists->lateUpdating.push_back(&inComponent);
}

void ComponentRunner::StartNewOnes()
{
    // One that is inactive stays in the list, and starts when it is active again.
    callEach(s_lists->toStart, [](Component& component) {
        // Marked before the call, so a start that throws isn't tried again.
        if (!std::exchange(component.m_isStarted, true))
            call(component, &Component::start);
    });
    // A component that joined during the loop isn't started yet, so it stays for the next frame.
    std::erase_if(s_lists->toStart,
                  [](const Ref<Component>& component) { return !component || component->m_isStarted; });
}

void ComponentRunner::UpdateAll()
{
    callEach(s_lists->updating, [](Component& component) {
        // One first enabled by another's start is already in this list but has not had its own
        // start; it must wait a frame.
        if (component.m_isStarted)
            call(component, &Component::update);
    });
}

void ComponentRunner::StepRoutines()
{
    callEach(s_lists->withRoutines, [](Component& component) { call(component, &Component::stepRoutines); });
    // Also drops components that were switched off, as turnOff clears their routines.
    std::erase_if(s_lists->withRoutines,
                  [](const Ref<Component>& component) { return !component || component->m_routines.empty(); });
}

void ComponentRunner::enrolRoutines(Component& inComponent) { AddOnce(s_lists->withRoutines, &inComponent); }

void ComponentRunner::LateUpdateAll()
{
    callEach(s_lists->lateUpdating, [](Component& component) {
        if (component.m_isStarted)
            call(component, &Component::lateUpdate);
    });
}

}
