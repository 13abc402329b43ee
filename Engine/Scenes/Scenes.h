#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Engine/Streams/Stream.h"

namespace Engine {

// The one loaded scene, beside the objects that stay across scenes.
class Scenes {
public:
    // Makes a scene's content: one template whose children become the scene's roots. Throws when it can't.
    // At first, scenes come from the open bundles and from what is built into the program.
    using Source = std::function<Ref<GameObject>(const std::string& inName)>;
    static void SetSource(Source inSource);

    // At the start of the next frame: the old objects go, all new ones exist, they wake and are enabled, Loaded is
    // sent and this task is done; then they start. When the scene can't be made, the old one stays.
    // The last one asked for is loaded: a request that still waits is cancelled by another one.
    static Task<> Load(std::string inName);
    static const std::string& CurrentName();
    static const Observable<std::string>& Loaded();

    static std::vector<GameObject*> Roots(); // of the scene, then of those that stay
    template<class T>
    static std::vector<T*> FindComponents(bool inWithInactive = false)
    {
        std::vector<T*> found;
        for (GameObject* root : Roots()) {
            if (!inWithInactive && !root->IsActive())
                continue;
            const auto part = root->GetComponentsInChildren<T>(inWithInactive);
            found.insert(found.end(), part.begin(), part.end());
        }
        return found;
    }
    template<class T>
    static T* FindComponent(bool inWithInactive = false)
    {
        const auto found = FindComponents<T>(inWithInactive);
        return found.empty() ? nullptr : found.front();
    }

    // Called by the frame loop.
    static void CarryOutLoads();
    // Ends everything, kept objects too: the game is over.
    static void DestroyAll();

private:
    friend class GameObject;
    static void addRoot(GameObject& inObject);
    static void removeRoot(GameObject& inObject);
};

}
