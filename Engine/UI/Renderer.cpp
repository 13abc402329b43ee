#include "Engine/UI/Renderer.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/SortingLayers.h"

namespace Engine {

VIEW(Renderer, m_sortingLayer, m_sortingOrder)

namespace {

Static<std::vector<Renderer*>> s_renderers;

// Tells where objects stand in the order in which a scene is read: parents before children, siblings in their order.
class ScenePlaces {
public:
    // The object's number among its siblings, after those of all above it.
    std::vector<int> Of(const GameObject* inObject)
    {
        std::vector<int> place;
        for (; inObject; inObject = inObject->Parent())
            place.push_back(numberOf(inObject));
        std::ranges::reverse(place);
        return place;
    }

private:
    // Counts a family once, whoever of it asks first.
    int numberOf(const GameObject* inObject)
    {
        if (const auto found = Find(m_numbers, inObject))
            return *found;
        const GameObject* const parent = inObject->Parent();
        for (int number = 0; const GameObject* sibling : parent ? parent->Children() : Scenes::Roots())
            m_numbers[sibling] = number++;
        return m_numbers[inObject];
    }

    std::unordered_map<const GameObject*, int> m_numbers;
};

struct Entry {
    Renderer* renderer;
    int layer;
    int order;
    float nearness; // in whole steps: what stands nearly in one plane is sorted by its place in the scene
    std::vector<int> place;

    auto operator<=>(const Entry& o) const
    {
        return std::tie(layer, order, nearness, place) <=> std::tie(o.layer, o.order, o.nearness, o.place);
    }
};

}

const std::vector<Renderer*>& Renderer::All() { return *s_renderers; }
void Renderer::onEnable() { s_renderers->push_back(this); }
void Renderer::onDisable() { std::erase(*s_renderers, this); }

bool Renderer::isDrawnBy(const Camera* inCamera) const
{
    return inCamera && inCamera->SeenLayers() >> GetGameObject().Layer() & 1;
}

std::vector<Renderer*> Renderer::SortedFor(const Camera* inCamera)
{
    constexpr float STEPS_PER_UNIT = 1000;
    const Matrix toCamera = inCamera ? inCamera->WorldToCamera() : Matrix();
    ScenePlaces places;
    std::vector<Entry> entries;
    for (Renderer* renderer : *s_renderers) {
        if (!renderer->isDrawnBy(inCamera))
            continue;
        const float distance = inCamera ? toCamera.Point(renderer->GetTransform().Position()).z : 0;
        entries.emplace_back(renderer, SortingLayers::RankOf(renderer->m_sortingLayer), renderer->m_sortingOrder,
                             -std::round(distance * STEPS_PER_UNIT), places.Of(&renderer->GetGameObject()));
    }
    std::ranges::stable_sort(entries, std::less());
    std::vector<Renderer*> sorted;
    for (const Entry& entry : entries)
        sorted.push_back(entry.renderer);
    return sorted;
}

}
