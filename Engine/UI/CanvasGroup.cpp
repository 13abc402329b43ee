/*
 * Works out how the groups around an object act together: alphas are multiplied, while using
 * controls and catching touches need the consent of every group that counts. All three questions
 * share one walk from the object upwards. Alpha and touches are read anew when needed, but
 * controls have to be told when their state may have changed.
 */
#include "Engine/UI/CanvasGroup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Selectable.h"

namespace Engine {

VIEW(CanvasGroup, m_alpha, m_isInteractable, m_blocksTouches, m_ignoresParents)

namespace {

// Each group around an object from the inside out, until one ignores the others.
template<class Visit>
void visitGroups(const GameObject& inObject, const Visit& inVisit)
{
    for (const GameObject* object = &inObject; object; object = object->Parent()) {
        for (const Component* component : object->Components()) {
            if (!component->GetType().Is(CanvasGroup::StaticType()) || !component->IsActiveAndEnabled())
                continue;
            const auto& group = static_cast<const CanvasGroup&>(*component);
            inVisit(group);
            // Ends the whole walk, after this group has been counted: for alphas 0.5, 0.8
            // (ignoring) and 0.1 from the inside out, the result is 0.4.
            if (group.IsIgnoringParents())
                return;
        }
    }
}

}

void CanvasGroup::SetInteractable(bool inIsInteractable)
{
    // The exchange gives back the old value, so controls are refreshed only on a real change.
    if (std::exchange(m_isInteractable, inIsInteractable) != inIsInteractable)
        refreshControls();
}

void CanvasGroup::refreshControls() const
{
    for (Selectable* control : GetGameObject().GetComponentsInChildren<Selectable>())
        control->RefreshState();
}

bool CanvasGroup::IsInteractable(const GameObject& inObject)
{
    bool result = true;
    visitGroups(inObject, [&result](const CanvasGroup& group) { result &= group.m_isInteractable; });
    return result;
}

float CanvasGroup::AlphaOf(const GameObject& inObject)
{
    float result = 1;
    visitGroups(inObject, [&result](const CanvasGroup& group) { result *= group.m_alpha; });
    return result;
}

bool CanvasGroup::IsBlockingTouches(const GameObject& inObject)
{
    bool result = true;
    visitGroups(inObject, [&result](const CanvasGroup& group) { result &= group.m_blocksTouches; });
    return result;
}

}
