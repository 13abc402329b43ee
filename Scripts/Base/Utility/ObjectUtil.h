#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
class Tween;
}

namespace Morvek {

// Copies of templates and of living objects, with the game's bookkeeping: a registered copy goes at the next scene
// change at the latest.
class ObjectUtil {
public:
    static GameObject& InstantiatePrefab(GameObject& inPrefab);
    static GameObject& InstantiatePrefabToObject(GameObject& inPrefab, GameObject& inParent,
                                                 bool inUseGarbageManager = true);
    // At a place in the world.
    static GameObject& InstantiatePrefabToObject(GameObject& inPrefab, Vec3 inPosition, GameObject& inParent);
    // Of an asset or any other object that is known to be a game object.
    static GameObject& InstantiateObjectToObject(Object& inObj, GameObject& inParent);
    // The same for the component of a template.
    template<std::derived_from<Component> T>
    static T& InstantiatePrefabToObject(T& inPrefab, GameObject& inParent, bool inUseGarbageManager = true)
    {
        return *InstantiatePrefabToObject(inPrefab.GetGameObject(), inParent, inUseGarbageManager)
                    .template GetComponent<T>();
    }
    template<std::derived_from<Component> T>
    static T& InstantiateObjectToObject(T& inObj, GameObject& inParent)
    {
        return InstantiatePrefabToObject(inObj, inParent);
    }
    template<std::derived_from<Component> T>
    static T& InstantiateComponent(T& inPrefabComponent)
    {
        return *InstantiatePrefab(inPrefabComponent.GetGameObject()).template GetComponent<T>();
    }
    // The same for one component of the copy; none when it has no such one.
    template<std::derived_from<Component> T>
    static Ref<T> InstantiatePrefabToObject(GameObject& inPrefab, GameObject& inParent, bool inUseGarbageManager = true)
    {
        return InstantiatePrefabToObject(inPrefab, inParent, inUseGarbageManager).template GetComponent<T>();
    }
    template<std::derived_from<Component> T>
    static Ref<T> InstantiateObjectToObject(Object& inObj, GameObject& inParent)
    {
        return InstantiateObjectToObject(inObj, inParent).template GetComponent<T>();
    }

    // Destroys what is there, and clears the reference in every case.
    template<class T>
    static void DestroySafe(Ref<T>& ioObject)
    {
        Destroy(ioObject);
        ioObject = nullptr;
    }

    // Counts a number in a text up or down.
    static Shared<Tween> CountPointEffectTween(Text& inCountTargetText, float inAnimTime, int inEndValue,
                                               int inStartValue);
    static void PlayCountPointEffect(Text& inCountTargetText, float inAnimTime, int inEndValue, int inStartValue,
                                     std::function<void()> inCallback = {});
};

}
