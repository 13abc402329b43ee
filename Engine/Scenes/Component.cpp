/*
 * Takes a component through waking, being switched on and off, and destruction, and steps its
 * routines. The hooks called here go through ComponentRunner::call, which catches what they throw.
 * Each state flag changes before its hook runs, so a hook that leads back here doesn't run twice.
 */
#include "Engine/Scenes/Component.h"

#include "Engine/Scenes/ComponentRunner.h"
#include "Engine/Scenes/GameObject.h"

namespace Engine {

const ComponentType& Component::StaticType()
{
    static const ComponentType s_type {"Component", nullptr, {"Component", {}}, nullptr, false, false, {}};
    return s_type;
}

Component::~Component()
{
    // Gives back the hold that GameObject::attach took for this component.
    if (m_gameObject)
        m_gameObject->Release();
}

Transform& Component::GetTransform() const { return m_gameObject->GetTransform(); }
RectTransform& Component::GetRectTransform() const { return m_gameObject->GetRectTransform(); }

const std::vector<Component*>& Component::neighbours() const { return m_gameObject->Components(); }

void Component::SetEnabled(bool inIsEnabled)
{
    if (m_isEnabled == inIsEnabled)
        return;
    m_isEnabled = inIsEnabled;
    // On an inactive object only the flag changes; collectActivity reads it later.
    if (!m_gameObject || !m_gameObject->IsActive())
        return;
    if (inIsEnabled)
        turnOn();
    else
        turnOff();
}

CancellationToken Component::DestroyToken() const
{
    if (!m_destroySource) {
        // Made on first request, so CancelWaits can pass over components whose token nobody took.
        m_destroySource.emplace();
        if (IsDestroyed())
            m_destroySource->Cancel();
    }
    return m_destroySource->Token();
}

void Component::StartRoutine(Routine inRoutine)
{
    if (!m_isOn)
        return;
    // Its first step may already end what it belongs to.
    const int stops = m_routineStops;
    if (!inRoutine.Step() || !m_isOn || m_routineStops != stops)
        return;
    ComponentRunner::enrolRoutines(*this);
    m_routines.push_back(std::move(inRoutine));
}

void Component::StopRoutines()
{
    ++m_routineStops;
    m_routines.clear();
}

void Component::stepRoutines()
{
    // A routine may start others, or end them all: by stopping them, or with its object.
    std::vector<Routine> stepped = std::exchange(m_routines, {});
    // With A and B running, if A starts C the list becomes C, A, B, and C isn't stepped again in
    // this pass. If A stops them all, the count differs and neither A nor B returns.
    const auto goesOn = [this, stops = m_routineStops] { return m_routineStops == stops; };
    const auto keep = [&](Routine& routine) {
        if (goesOn())
            m_routines.push_back(std::move(routine));
    };
    for (size_t i = 0; i < stepped.size() && goesOn(); ++i) {
        try {
            if (stepped[i].Step())
                keep(stepped[i]);
        } catch (...) {
            // The routine that threw is dropped; the later ones are kept, but wait for the next
            // pass.
            std::for_each(stepped.begin() + ptrdiff_t(i) + 1, stepped.end(), keep);
            throw;
        }
    }
}

void Component::wake()
{
    if (std::exchange(m_isAwake, true))
        return;
    ComponentRunner::call(*this, &Component::awake);
}

void Component::turnOn()
{
    if (m_isOn || IsDestroyed())
        return;
    m_isOn = true;
    // Enrolled once for life: the runner's lists skip it while it is off.
    if (!m_isEnrolled) {
        m_isEnrolled = true;
        ComponentRunner::enrolNew(*this);
    }
    ComponentRunner::call(*this, &Component::onEnable);
}

void Component::turnOff()
{
    if (!std::exchange(m_isOn, false))
        return;
    // m_isOn is already false, so a routine that onDisable tries to start is refused.
    StopRoutines();
    ComponentRunner::call(*this, &Component::onDisable);
}

void Component::onDestroyed()
{
    turnOff();
    if (m_destroySource)
        m_destroySource->Cancel();
    if (m_isAwake)
        ComponentRunner::call(*this, &Component::onDestroy);
    if (m_gameObject)
        std::erase(m_gameObject->m_components, this);
}

}
