/*
 * Looks up, lists and destroys the objects of one layer by their names.
 */
#include "Scripts/System/OverlayLayer.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

GameObject* OverlayLayer::Find(const std::string& inName) const
{
    const auto found = Engine::Find(m_contents, inName);
    return found ? found->Get() : nullptr;
}

void OverlayLayer::Destroy(const std::string& inName)
{
    // Takes the entry out of the map too, so that the name is free again.
    if (auto entry = m_contents.extract(inName))
        Engine::Destroy(entry.mapped());
}

void OverlayLayer::DestroyAll()
{
    // The map is emptied before the first object is destroyed, so the loop runs over its own copy.
    for (const auto& [name, object] : std::exchange(m_contents, {}))
        Engine::Destroy(object);
}

std::vector<GameObject*> OverlayLayer::ActiveContents() const
{
    std::vector<GameObject*> active;
    for (const auto& [name, object] : m_contents) {
        // Skips entries whose object has been destroyed but whose name is still kept.
        if (object && object->IsActiveSelf())
            active.push_back(object.Get());
    }
    return active;
}

}
