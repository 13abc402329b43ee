#include "Scripts/Scenes/Walk/Pins/PinActionObjects.h"

namespace Morvek {

void PinActionObjects::TakeOver(GameObject& inObject)
{
    inObject.SetParent(m_pinRoot.Get(), true);
    Add(inObject);
}

void PinActionObjects::Destroy()
{
    for (const Ref<GameObject>& object : std::exchange(m_objects, {}))
        Engine::Destroy(object);
}

Vec2 PinActionObjects::PositionOf(const Transform& inTransform) const
{
    return m_pinRoot->GetTransform().PointFromWorld(inTransform.Position()).XY();
}

void PinActionObjects::SortInRenderOrder() const
{
    std::vector<GameObject*> children = m_pinRoot->Children();
    if (children.empty())
        return;
    const auto height = [](GameObject* child) { return child->GetTransform().AsRect()->AnchoredPosition().y; };
    std::ranges::stable_sort(children.begin() + 1, children.end(), std::greater(), height);
    for (size_t i = 1; i < children.size(); ++i)
        children[i]->SetSiblingIndex(int(i));
}

}
