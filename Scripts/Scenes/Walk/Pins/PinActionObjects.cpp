/*
 * Keeps the list of an animation's temporary objects, to remove them together, and orders what
 * stands on the map.
 */
#include "Scripts/Scenes/Walk/Pins/PinActionObjects.h"

namespace Morvek {

void PinActionObjects::TakeOver(GameObject& inObject)
{
    inObject.SetParent(m_pinRoot.Get(), true);
    Add(inObject);
}

void PinActionObjects::Destroy()
{
    // The list is emptied first, so a second call finds nothing left to destroy.
    for (const Ref<GameObject>& object : std::exchange(m_objects, {}))
        Engine::Destroy(object);
}

Vec2 PinActionObjects::PositionOf(const Transform& inTransform) const
{
    return m_pinRoot->GetTransform().PointFromWorld(inTransform.Position()).XY();
}

void PinActionObjects::SortByHeight(const GameObject& inParent, size_t inFrom)
{
    std::vector<GameObject*> children = inParent.Children();
    // Heights 5, 90, 40, 60 with inFrom 1 become 5, 90, 60, 40; equal heights keep their order.
    std::ranges::stable_sort(children.begin() + ptrdiff_t(std::min(inFrom, children.size())), children.end(),
                             std::greater(),
                             [](GameObject* child) { return child->GetRectTransform().AnchoredPosition().y; });
    if (children == inParent.Children())
        return;
    for (GameObject* const child : children)
        child->SetAsLastSibling();
}

}
