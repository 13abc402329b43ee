/*
 * Collects controllers whose layout has changed in one shared list and arranges them later,
 * starting from the topmost of the waiting parents above them. On an object the controllers first
 * fit its own size, then place its children, and then the pass goes down, so a child arranges its
 * own children in the size its parent gave it. The waiting flag joins these steps: onLayoutChanged
 * sets it, arrange goes down only where it is set, and the height pass clears it once the width
 * has held.
 */
#include "Engine/UI/Layout/Layout.h"

#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(LayoutController)

namespace {

Static<std::vector<Ref<LayoutController>>> s_waiting;

// A layout that keeps changing its own mind is left as it is.
constexpr int MOST_ROUNDS = 8;

template<class T, class Visit>
void visitParts(const GameObject& inObject, const Visit& inVisit)
{
    for (Component* component : inObject.Components()) {
        if (component->IsActiveAndEnabled() && component->GetType().Is(T::StaticType()))
            inVisit(static_cast<T&>(*component));
    }
}

}

void Layout::enqueue(LayoutController& inController) { s_waiting->push_back(&inController); }

SizeRequest Layout::RequestOf(const GameObject& inObject, Axis inAxis)
{
    SizeRequest result;
    // Each of the three figures is decided on its own: a preferred 120 at priority 0 gives way to
    // 200 at priority 1, but the first still decides the least size if the second has -1 there. At
    // equal priority the larger counts.
    std::array priorities {INT_MIN, INT_MIN, INT_MIN};
    visitParts<InterfacePart>(inObject, [&](InterfacePart& part) {
        const SizeRequest request = part.RequestAlong(inAxis);
        const int priority = part.RequestPriority();
        const std::array opinions {std::pair(request.least, &result.least),
                                   std::pair(request.preferred, &result.preferred),
                                   std::pair(request.flexible, &result.flexible)};
        for (size_t i = 0; i < opinions.size(); ++i) {
            const auto [value, best] = opinions[i];
            if (value < 0 || priority < priorities[i])
                continue;
            *best = priority > priorities[i] ? value : std::max(*best, value);
            priorities[i] = priority;
        }
    });
    // What nobody asked for becomes 0, and least 50 with preferred 30 becomes 50 and 50.
    result.least = std::max(result.least, 0.f);
    result.preferred = std::max(result.preferred, result.least);
    result.flexible = std::max(result.flexible, 0.f);
    return result;
}

bool Layout::isWaiting(const GameObject& inObject)
{
    bool result = false;
    visitParts<LayoutController>(inObject, [&result](LayoutController& part) { result |= part.m_isWaiting; });
    return result;
}

void Layout::ArrangeAll() { arrangeWaiting(nullptr); }
void Layout::RebuildNow(GameObject& inObject) { arrangeWaiting(&inObject); }

void Layout::arrangeWaiting(GameObject* inWithin)
{
    std::vector<Ref<LayoutController>> others;
    for (int round = 0; round < MOST_ROUNDS && !s_waiting->empty(); ++round) {
        // The list is emptied first, so whatever asks during this round joins the next one and
        // doesn't disturb the loop.
        for (const Ref<LayoutController>& controller : std::exchange(*s_waiting, {})) {
            // It may have been arranged already in a tree that an earlier entry began.
            if (!controller || !controller->m_isWaiting)
                continue;
            if (!controller->IsActiveAndEnabled()) {
                controller->m_isWaiting = false; // it asks anew when it is shown
                continue;
            }
            GameObject* root = &controller->GetGameObject();
            if (inWithin && !root->IsWithin(*inWithin)) {
                others.push_back(controller);
                continue;
            }
            // Whoever stands above and waits too decides first.
            while (root != inWithin && root->Parent() && isWaiting(*root->Parent()))
                root = root->Parent();
            arrange(*root, Axis::Horizontal);
            arrange(*root, Axis::Vertical);
        }
    }
    // These still have their flag set, so onLayoutChanged wouldn't enqueue them again; they must
    // go back for a later call.
    s_waiting->insert(s_waiting->end(), others.begin(), others.end());
}

// Widths go down the whole tree before heights: how high a text is follows from its width.
void Layout::arrange(GameObject& inObject, Axis inAxis)
{
    if (!isWaiting(inObject))
        return;
    visitParts<LayoutController>(inObject, [inAxis](LayoutController& part) { part.FitSelf(inAxis); });
    visitParts<LayoutController>(inObject, [inAxis](LayoutController& part) { part.arrangeChildren(inAxis); });
    for (GameObject* child : inObject.Children()) {
        if (child->IsActive())
            arrange(*child, inAxis);
    }
    // A controller that was 300 wide after the width pass but is 280 after the height pass keeps
    // its flag and goes into another round.
    visitParts<LayoutController>(inObject, [inAxis](LayoutController& part) {
        const float width = part.GetRectTransform().Size().x;
        if (inAxis == Axis::Horizontal)
            part.m_arrangedWidth = width;
        else if (part.m_isWaiting && part.m_arrangedWidth == width)
            part.m_isWaiting = false;
        else if (part.m_isWaiting)
            enqueue(part); // its height has changed its width
    });
}

void LayoutController::onLayoutChanged()
{
    if (!IsActiveAndEnabled())
        return;
    const bool wasAsked = forgetRequests();
    // If it waits already and nobody has asked for its figures since, the climb to the parents
    // ends here. If somebody has, the parent may have counted with the old figures and must hear
    // of it.
    if (!std::exchange(m_isWaiting, true))
        Layout::enqueue(*this);
    else if (!wasAsked)
        return;
    if (GameObject* const parent = GetGameObject().Parent())
        parent->SendLayoutChanged();
}

}
