#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// What a pin's arrival brings onto the map, and takes away with its end. Like the pins and the sparrow it lives as long
// as the scene: copies of ObjectUtil would go while the scene that is being left still moves them.
class PinActionObjects final : public Counted {
public:
    explicit PinActionObjects(GameObject& inPinRoot) : m_pinRoot(&inPinRoot) { }

    GameObject& Instantiate(GameObject& inPrefab) { return *m_objects.emplace_back(&Clone(inPrefab, m_pinRoot.Get())); }
    template<std::derived_from<Component> T>
    T& Instantiate(T& inPrefab)
    {
        return *Instantiate(inPrefab.GetGameObject()).template GetComponent<T>();
    }
    // One that belonged to something else. It stays where it is on the screen.
    void TakeOver(GameObject& inObject);
    void Add(GameObject& inObject) { m_objects.emplace_back(&inObject); }
    void Destroy();

    // As the anchored position of something that stands beside the pins.
    Vec2 PositionOf(const Transform& inTransform) const;
    // What stands lower on the map is nearer, and covers what is above it. The first ones, as many as inFrom, stay
    // below all.
    static void SortByHeight(const GameObject& inParent, size_t inFrom = 0);
    void SortInRenderOrder() const { SortByHeight(*m_pinRoot, 1); } // the first is the line of light

private:
    Ref<GameObject> m_pinRoot;
    std::vector<Ref<GameObject>> m_objects;
};

}
