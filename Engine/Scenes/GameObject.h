#pragma once

#include "Engine/Scenes/Component.h"

namespace Engine {

// A thing in a scene: a name, a place, components and children. Children draw in order.
//
// Objects live in a scene or among those that stay across scenes; a template lives nowhere and never wakes.
// What is added to a living object wakes before the call returns; what is inactive wakes when first activated.
class GameObject final : public Object {
public:
    static GameObject& Create(std::string inName, GameObject* inParent = nullptr);
    // A template, or a part of one. With a RectTransform if it belongs to an interface.
    static GameObject& CreateTemplate(std::string inName, bool inIsInterface = true);

    GameObject* Parent() const { return m_parent; }
    GameObject& Root();
    bool IsWithin(const GameObject& inWhole) const; // that object itself, or somewhere below it
    const std::vector<GameObject*>& Children() const { return m_children; }
    // Moves it under another parent, or to the scene's roots. Its place relative to the parent stays as it is,
    // unless it is to keep its place in the world.
    void SetParent(GameObject* inParent, bool inKeepsWorldPlace = false);
    int SiblingIndex() const;
    void SetSiblingIndex(int inIndex); // from 0; beyond the last: last
    void SetAsLastSibling() { SetSiblingIndex(std::numeric_limits<int>::max()); }
    // By a path of names: "Buttons/Yes". None when there is no such child.
    GameObject* Find(std::string_view inPath) const;
    // The first descendant of this name, level by level.
    GameObject* FindDeep(std::string_view inName) const;

    bool IsActiveSelf() const { return m_isActiveSelf; }
    bool IsActive() const { return m_isActive; } // with all its parents, in a scene
    void SetActive(bool inIsActive);
    bool IsTemplate() const { return !m_isLiving; }
    // Survives every scene change from now on. For roots only.
    void KeepAcrossScenes();
    bool IsKeptAcrossScenes() const { return m_parent ? m_parent->IsKeptAcrossScenes() : m_isKept; }

    Transform& GetTransform() const
    {
        if (!m_transform)
            throwEmpty(typeid(GameObject), true);
        return *m_transform;
    }
    RectTransform& GetRectTransform() const; // throws on an object that isn't part of an interface
    const std::vector<Component*>& Components() const { return m_components; }
    Component& AddComponent(const ComponentType& inType);
    template<class T>
    T& AddComponent()
    {
        return static_cast<T&>(AddComponent(T::StaticType()));
    }
    // Puts a component of a derived type in the place of that one, which may just be waking and is destroyed at once.
    // What a view has set of the old one is set of the new one before it wakes.
    Component& Replace(Component& inComponent, const ComponentType& inType);

    // T may be a component class or an interface that components have.
    template<class T>
    Ref<T> GetComponent() const
    {
        for (Component* component : m_components) {
            if (T* found = dynamic_cast<T*>(component))
                return found;
        }
        return {};
    }
    template<class T>
    T& GetOrAddComponent()
    {
        const Ref<T> found = GetComponent<T>();
        return found ? *found : AddComponent<T>();
    }
    template<class T>
    Ref<T> GetComponentInParents() const
    {
        for (const GameObject* object = this; object; object = object->m_parent) {
            if (const Ref<T> found = object->GetComponent<T>())
                return found;
        }
        return {};
    }
    // This object first, then its descendants in drawing order.
    template<class T>
    Ref<T> GetComponentInChildren(bool inWithInactive = false) const
    {
        const std::vector<T*> found = GetComponentsInChildren<T>(inWithInactive);
        return found.empty() ? nullptr : found.front();
    }
    template<class T>
    std::vector<T*> GetComponentsInChildren(bool inWithInactive = false) const
    {
        std::vector<T*> found;
        VisitTree(
            [&found](GameObject& object) {
                for (Component* component : object.m_components) {
                    if (T* match = dynamic_cast<T*>(component))
                        found.push_back(match);
                }
            },
            inWithInactive);
        return found;
    }
    void VisitTree(const std::function<void(GameObject&)>& inVisit, bool inWithInactive = true) const;

    // Which cameras see it, and which point queries find it. New objects take their parent's layer.
    int Layer() const { return m_layer; }
    void SetLayer(int inLayer) { m_layer = inLayer; }

    // Tells its components that what they arrange has changed.
    void SendLayoutChanged();

private:
    friend class Scenes;
    friend class Component;
    friend GameObject& Clone(GameObject& inOriginal, GameObject* inParent);

    explicit GameObject(std::string inName);
    void onDestroyed() override;
    Component& attach(const ComponentType& inType);
    void detachFromParent();
    void placeUnder(GameObject* inParent);
    void setLiving(bool inIsLiving);
    static GameObject& copyTree(const GameObject& inOriginal); // without a parent, and not living yet
    // Compares what is with what should be, and wakes, enables or disables the components below.
    void refreshActivity() { refreshActivity(std::array {this}); }
    static void refreshActivity(std::span<GameObject* const> inObjects);
    void collectActivity(bool inParentIsActive, std::vector<Ref<Component>>& outOn,
                         std::vector<Ref<Component>>& outOff);

    GameObject* m_parent = nullptr;
    std::vector<GameObject*> m_children;
    std::vector<Component*> m_components;
    Transform* m_transform = nullptr;
    bool m_isActiveSelf = true;
    bool m_isActive = false;
    bool m_isLiving = false;
    bool m_isKept = false; // of a root
    int m_layer = 0;
};

// Copies a living object or a template with all below it; references within it point into the copy.
// The copy has woken when this returns, if it is active.
GameObject& Clone(GameObject& inOriginal, GameObject* inParent = nullptr);
template<class T>
    requires std::derived_from<T, Component>
T& Clone(T& inOriginal, GameObject* inParent = nullptr)
{
    return *Clone(inOriginal.GetGameObject(), inParent).template GetComponent<T>();
}

}
