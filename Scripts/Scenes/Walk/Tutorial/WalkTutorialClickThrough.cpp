/*
 * Hands pointer events on to one target when the touch falls on the target's visible part.
 * SetTarget chooses it, and WaitForClick shows this layer until a click has been passed on.
 */
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialClickThrough.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Utility/TransformExtensions.h"

namespace Morvek {

VIEW(WalkTutorialClickThrough)

void WalkTutorialClickThrough::SetTarget(Ref<GameObject> inTarget)
{
    m_targetGO = inTarget;
    // The handlers may sit on the target while the touch lands on a graphic inside it, so the two
    // objects are kept separately.
    const auto seen = inTarget ? inTarget->GetComponentInChildren<Graphic>() : nullptr;
    m_hitGO = seen ? &seen->GetGameObject() : nullptr;
}

template<class Handler>
Ref<Handler> WalkTutorialClickThrough::targetFor(const PointerEvent& inEvent) const
{
    // The search covers everything under the finger, not just the topmost thing, so the darkening
    // and this layer don't block it. Second fingers are ignored.
    if (!m_targetGO || !inEvent.IsPrimary() || !Contains(EventSystem::ObjectsAt(inEvent.position), m_hitGO.Get()))
        return nullptr;
    return m_targetGO->GetComponent<Handler>();
}

void WalkTutorialClickThrough::OnPointerDown(PointerEvent& inEvent)
{
    if (const auto target = targetFor<IPointerDown>(inEvent))
        target->OnPointerDown(inEvent);
}

void WalkTutorialClickThrough::OnPointerUp(PointerEvent& inEvent)
{
    if (const auto target = targetFor<IPointerUp>(inEvent))
        target->OnPointerUp(inEvent);
}

void WalkTutorialClickThrough::OnPointerClick(PointerEvent& inEvent)
{
    if (const auto target = targetFor<IPointerClick>(inEvent)) {
        target->OnPointerClick(inEvent);
        // Sent after the target has had its click, so whoever waits goes on when the action has
        // already been set off. A target that takes no clicks sends nothing.
        m_clickSubject.Send();
    }
}

Task<> WalkTutorialClickThrough::WaitForClick(CancellationToken inToken)
{
    // The layer catches touches only during the wait and disappears again even when that is
    // cancelled.
    const auto shown = ShowWhile(&GetGameObject());
    co_await m_clickSubject.Next(inToken);
}

}
