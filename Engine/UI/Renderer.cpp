#include "Engine/UI/Renderer.h"

#include "Engine/Core/Static.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/SortingLayers.h"

namespace Engine {

VIEW(Renderer, m_sortingLayer, m_sortingOrder)

namespace {

Static<std::vector<Renderer*>> s_active;

int depthOf(const GameObject* inObject)
{
    int depth = 0;
    while ((inObject = inObject->Parent()))
        ++depth;
    return depth;
}

// In the order in which a scene is read: parents before children, siblings in their order.
bool standsBefore(const GameObject* inFirst, const GameObject* inSecond)
{
    const int difference = depthOf(inFirst) - depthOf(inSecond);
    for (int i = 0; i < difference; ++i)
        inFirst = inFirst->Parent();
    for (int i = 0; i < -difference; ++i)
        inSecond = inSecond->Parent();
    if (inFirst == inSecond)
        return difference < 0;
    while (inFirst->Parent() != inSecond->Parent()) {
        inFirst = inFirst->Parent();
        inSecond = inSecond->Parent();
    }
    const std::vector<GameObject*> siblings = inFirst->Parent() ? inFirst->Parent()->Children() : Scenes::Roots();
    return std::ranges::find(siblings, inFirst) < std::ranges::find(siblings, inSecond);
}

struct Entry {
    Renderer* renderer;
    int layer;
    int order;
    float distance; // in whole steps: what stands nearly in one plane is sorted by its place in the scene

    bool operator<(const Entry& o) const
    {
        if (std::tie(layer, order) != std::tie(o.layer, o.order))
            return std::tie(layer, order) < std::tie(o.layer, o.order);
        if (distance != o.distance)
            return distance > o.distance;
        return renderer != o.renderer && standsBefore(&renderer->GetGameObject(), &o.renderer->GetGameObject());
    }
};

}

const std::vector<Renderer*>& Renderer::All() { return *s_active; }
void Renderer::onEnable() { s_active->push_back(this); }
void Renderer::onDisable() { std::erase(*s_active, this); }

bool Renderer::isDrawnBy(const Camera* inCamera) const
{
    return inCamera && inCamera->SeenLayers() >> GetGameObject().Layer() & 1;
}

std::vector<Renderer*> Renderer::SortedFor(const Camera* inCamera)
{
    constexpr float STEPS_PER_UNIT = 1000;
    const Matrix toCamera = inCamera ? inCamera->WorldToCamera() : Matrix();
    std::vector<Entry> entries;
    for (Renderer* renderer : *s_active) {
        if (!renderer->isDrawnBy(inCamera))
            continue;
        const float distance = inCamera ? toCamera.Point(renderer->GetTransform().Position()).z : 0;
        entries.emplace_back(renderer, SortingLayers::RankOf(renderer->m_sortingLayer), renderer->m_sortingOrder,
                             std::round(distance * STEPS_PER_UNIT));
    }
    std::ranges::sort(entries, std::less());
    std::vector<Renderer*> sorted;
    for (const Entry& entry : entries)
        sorted.push_back(entry.renderer);
    return sorted;
}

}
