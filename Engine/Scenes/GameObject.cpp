/*
 * Builds and changes the tree of game objects and keeps the state of their components in step with
 * it. Changes to the tree set parents, living flags and own activity first and then call
 * refreshActivity, which works out who is active and runs the hooks. Hooks may change the tree
 * again, so loops that run foreign code go by index or hold references that are tested before use.
 */
#include "Engine/Scenes/GameObject.h"

#include "Engine/Scenes/ComponentRunner.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

GameObject::GameObject(std::string inName) { SetName(std::move(inName)); }

GameObject& GameObject::Create(std::string inName, GameObject* inParent)
{
    auto& object = *new GameObject(std::move(inName));
    const bool isInterface = inParent && inParent->GetTransform().AsRect();
    object.m_layer = inParent ? inParent->m_layer : 0;
    // Uses attach rather than AddComponent, so that nothing wakes until the object has its parent
    // and is marked as living.
    object.attach(isInterface ? RectTransform::StaticType() : Transform::StaticType());
    object.placeUnder(inParent);
    object.setLiving(!inParent || inParent->m_isLiving);
    object.refreshActivity();
    return object;
}

GameObject& GameObject::CreateTemplate(std::string inName, bool inIsInterface)
{
    auto& object = *new GameObject(std::move(inName));
    // Never marked as living, so collectActivity finds it inactive and its components stay asleep.
    object.attach(inIsInterface ? RectTransform::StaticType() : Transform::StaticType());
    return object;
}

GameObject& GameObject::Root()
{
    GameObject* root = this;
    while (root->m_parent)
        root = root->m_parent;
    return *root;
}

bool GameObject::IsWithin(const GameObject& inWhole) const
{
    const GameObject* object = this;
    while (object && object != &inWhole)
        object = object->m_parent;
    return object;
}

RectTransform& GameObject::GetRectTransform() const
{
    if (RectTransform* const rect = GetTransform().AsRect())
        return *rect;
    throw std::logic_error(Format("\"{}\" has no rectangle", Name()));
}

Component& GameObject::attach(const ComponentType& inType)
{
    Component* const made = inType.create();
    if (!made)
        throw std::logic_error(Format("{} is abstract, or can't be made without arguments", inType.name));
    Component& component = *made;
    component.m_gameObject = this;
    // Each component holds its object; the component's destructor releases it.
    Hold();
    component.SetName(Name());
    m_components.push_back(&component);
    // True for derived types as well, so a RectTransform also becomes the object's transform.
    if (inType.Is(Transform::StaticType()))
        m_transform = static_cast<Transform*>(&component);
    return component;
}

Component& GameObject::AddComponent(const ComponentType& inType)
{
    Component& component = attach(inType);
    // The object's own activity hasn't changed, but collectActivity still picks up a component
    // that isn't awake.
    refreshActivity();
    return component;
}

void GameObject::placeUnder(GameObject* inParent)
{
    m_parent = inParent;
    if (inParent) {
        inParent->m_children.push_back(this);
        inParent->SendLayoutChanged();
    }
}

void GameObject::detachFromParent()
{
    if (m_parent) {
        std::erase(m_parent->m_children, this);
        m_parent->SendLayoutChanged();
    } else if (m_isLiving) {
        // Only living roots are listed in Scenes. A template without a parent has nothing to
        // leave.
        Scenes::removeRoot(*this);
    }
    m_parent = nullptr;
}

void GameObject::setLiving(bool inIsLiving)
{
    // Adds the root without looking whether it is listed, so SetParent must detach first.
    if (inIsLiving && !m_parent)
        Scenes::addRoot(*this);
    VisitTree([inIsLiving](GameObject& object) { object.m_isLiving = inIsLiving; });
}

void GameObject::SetParent(GameObject* inParent, bool inKeepsWorldPlace)
{
    if (inParent == m_parent)
        return;
    // IsWithin begins with the object itself, so this also refuses an object as its own parent.
    if (inParent && inParent->IsWithin(*this))
        throw std::logic_error(Format("\"{}\" can't stand below itself", Name()));
    // These three are read before detaching, because they depend on the old parent. Without a new
    // parent the object keeps its own state: part of a template stays a template, and a child of a
    // kept root stays kept as a root.
    const Vec3 place = m_transform->Position();
    const bool isLiving = inParent ? inParent->m_isLiving : m_isLiving;
    const bool isKept = (inParent ? inParent : this)->IsKeptAcrossScenes();
    detachFromParent();
    placeUnder(inParent);
    setLiving(isLiving);
    m_isKept = isKept;
    m_transform->OnParentChanged();
    if (inKeepsWorldPlace)
        m_transform->SetPosition(place);
    refreshActivity();
}

int GameObject::SiblingIndex() const
{
    if (!m_parent)
        return 0;
    return int(std::ranges::find(m_parent->m_children, this) - m_parent->m_children.begin());
}

void GameObject::SetSiblingIndex(int inIndex)
{
    if (!m_parent)
        return;
    auto& siblings = m_parent->m_children;
    // Taken out first, so the index counts among the others. In A, B, C, moving A to 1 leaves B, C
    // and gives B, A, C; an index of 5 is clamped to 2, the end.
    std::erase(siblings, this);
    siblings.insert(siblings.begin() + std::clamp(inIndex, 0, int(siblings.size())), this);
    m_parent->SendLayoutChanged();
}

GameObject* GameObject::Find(std::string_view inPath) const
{
    // For "Buttons/Yes" the slash is at 7: the child "Buttons" is sought, and then "Yes" below it.
    // Only the first child of a name is followed, even if a later one of the same name would have
    // the rest of the path.
    const size_t slash = inPath.find('/');
    const std::string_view name = inPath.substr(0, slash);
    for (GameObject* child : m_children) {
        if (child->Name() == name)
            return slash == std::string_view::npos ? child : child->Find(inPath.substr(slash + 1));
    }
    return nullptr;
}

GameObject* GameObject::FindDeep(std::string_view inName) const
{
    // A queue gives the order level by level. The object's own name isn't compared.
    std::deque<const GameObject*> left {this};
    while (!left.empty()) {
        for (GameObject* child : left.front()->m_children) {
            if (child->Name() == inName)
                return child;
            left.push_back(child);
        }
        left.pop_front();
    }
    return nullptr;
}

void GameObject::VisitTree(const std::function<void(GameObject&)>& inVisit, bool inWithInactive) const
{
    // The starting object is visited even if it is inactive; inWithInactive only decides about
    // those below.
    inVisit(const_cast<GameObject&>(*this));
    for (size_t i = 0; i < m_children.size(); ++i) { // by number: a visit may add children
        if (inWithInactive || m_children[i]->m_isActiveSelf)
            m_children[i]->VisitTree(inVisit, inWithInactive);
    }
}

void GameObject::SendLayoutChanged()
{
    for (size_t i = 0; i < m_components.size(); ++i)
        m_components[i]->onLayoutChanged();
}

void GameObject::SetActive(bool inIsActive)
{
    if (m_isActiveSelf == inIsActive)
        return;
    m_isActiveSelf = inIsActive;
    refreshActivity();
    if (m_parent)
        m_parent->SendLayoutChanged();
}

void GameObject::KeepAcrossScenes()
{
    // Below a parent the flag would have no effect, since IsKeptAcrossScenes asks the root.
    if (m_parent)
        throw std::logic_error(Format("\"{}\" is not a root and can't be kept alone", Name()));
    m_isKept = true;
}

void GameObject::refreshActivity(std::span<GameObject* const> inObjects)
{
    // All flags are settled and the affected components gathered before the first hook runs, so
    // hooks see a consistent tree. Those going off are handled before others wake.
    std::vector<Ref<Component>> on;
    std::vector<Ref<Component>> off;
    for (GameObject* object : inObjects)
        object->collectActivity(object->m_parent ? object->m_parent->m_isActive : object->m_isLiving, on, off);
    // Everything wakes before anything is enabled. Hooks may deactivate, destroy and add objects meanwhile.
    const auto isStillWanted = [](const Ref<Component>& component) {
        return component && component->GetGameObject().m_isActive;
    };
    for (const Ref<Component>& component : off) {
        if (component)
            component->turnOff();
    }
    for (const Ref<Component>& component : on) {
        if (isStillWanted(component))
            component->wake();
    }
    for (const Ref<Component>& component : on) {
        // Asked again here, because an awake may have disabled the component.
        if (isStillWanted(component) && component->IsEnabled())
            component->turnOn();
    }
}

void GameObject::collectActivity(bool inParentIsActive, std::vector<Ref<Component>>& outOn,
                                 std::vector<Ref<Component>>& outOff)
{
    const bool isActive = m_isLiving && m_isActiveSelf && inParentIsActive;
    const bool hasChanged = isActive != m_isActive;
    m_isActive = isActive;
    for (Component* component : m_components) {
        // A disabled component is gathered too if it never woke: awake runs once its object is
        // active, while onEnable waits until it is enabled.
        if (isActive && (!component->m_isAwake || (component->m_isEnabled && !component->m_isOn)))
            outOn.push_back(component);
        else if (!isActive && component->m_isOn)
            outOff.push_back(component);
    }
    // A child's activity can only differ from before if its parent's does, or if the child is new here.
    for (GameObject* child : m_children) {
        // A child moved here from an inactive place has m_isActive false where true is now due, so
        // it is visited although this object hasn't changed. Subtrees that already agree are
        // skipped.
        if (hasChanged || child->m_isActive != (isActive && child->m_isActiveSelf))
            child->collectActivity(isActive, outOn, outOff);
    }
}

void GameObject::onDestroyed()
{
    // With its own flag off, no refresh during the teardown can wake or enable anything here. The
    // components below get onDisable while the whole tree still stands; then the waits are
    // cancelled, and only then do children and components go.
    m_isActiveSelf = false;
    refreshActivity();
    ComponentRunner::CancelWaits(std::array {Ref(this)});
    // What is still there afterwards is on its way out itself: something that it called has led here.
    while (!m_children.empty()) {
        // A destroyed child takes itself out of m_children at the end of its own onDestroyed. If
        // it is still there, it is detached here, so the list shrinks each round and the loop
        // ends.
        const Ref<GameObject> child = m_children.back();
        DestroyNow(child);
        if (child)
            child->detachFromParent();
    }
    // From back to front, so the transform, which Create attaches first, normally goes last and
    // other components can still use it in onDestroy.
    while (!m_components.empty()) {
        const Ref<Component> component = m_components.back();
        DestroyNow(component);
        if (component)
            std::erase(m_components, component.Get());
    }
    // From here on GetTransform throws instead of returning a destroyed transform.
    m_transform = nullptr;
    detachFromParent();
}

}
