#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Copies of templates, with the game's bookkeeping: a registered copy goes at the next scene change.
class ObjectUtil {
public:
    static GameObject& InstantiatePrefab(GameObject& inPrefab);
    static GameObject& InstantiatePrefabToObject(GameObject& inPrefab, GameObject& inParent,
                                                 bool inUseGarbageManager = true);
    template<std::derived_from<Component> T>
    static T& InstantiatePrefabToObject(T& inPrefab, GameObject& inParent, bool inUseGarbageManager = true)
    {
        return *InstantiatePrefabToObject(inPrefab.GetGameObject(), inParent, inUseGarbageManager)
                    .template GetComponent<T>();
    }
    template<std::derived_from<Component> T>
    static T& InstantiateComponent(T& inPrefabComponent)
    {
        return *InstantiatePrefab(inPrefabComponent.GetGameObject()).template GetComponent<T>();
    }

    // Destroys what is there, and clears the reference in every case.
    template<class T>
    static void DestroySafe(Ref<T>& ioObject)
    {
        Engine::Destroy(ioObject);
        ioObject = nullptr;
    }
};

}
