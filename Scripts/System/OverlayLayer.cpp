#include "Scripts/System/OverlayLayer.h"

namespace Morvek {

GameObject* OverlayLayer::Find(const std::string& inName) const
{
    const auto found = m_contents.find(inName);
    return found == m_contents.end() ? nullptr : found->second.Get();
}

void OverlayLayer::Destroy(const std::string& inName)
{
    if (auto entry = m_contents.extract(inName))
        Engine::Destroy(entry.mapped());
}

void OverlayLayer::DestroyAll()
{
    for (const auto& [name, object] : std::exchange(m_contents, {}))
        Engine::Destroy(object);
}

std::vector<GameObject*> OverlayLayer::ActiveContents() const
{
    std::vector<GameObject*> active;
    for (const auto& [name, object] : m_contents) {
        if (object && object->IsActiveSelf())
            active.push_back(object.Get());
    }
    return active;
}

}
