#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The objects that lie on one layer of the screen, each kept under a name.
class OverlayLayer {
public:
    // None when nothing is kept there or it has been destroyed.
    GameObject* Find(const std::string& inName) const;
    bool Contains(const std::string& inName) const { return m_contents.contains(inName); }
    void Keep(const std::string& inName, GameObject& inObject) { m_contents[inName] = &inObject; }
    void Destroy(const std::string& inName);
    void DestroyAll();
    std::vector<GameObject*> ActiveContents() const;

private:
    std::map<std::string, Ref<GameObject>> m_contents;
};

}
