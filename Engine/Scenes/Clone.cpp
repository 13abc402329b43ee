/*
 * Copies trees of game objects, and swaps a component for one of a more derived type, by walking
 * the field descriptions of their types. A copy takes two passes: the first builds all objects and
 * components and notes which copy belongs to which original, the second copies the fields and uses
 * those notes to redirect references. Clone then gives the finished tree its parent and state.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

namespace {

using Copies = std::unordered_map<const Object*, Object*>;

// Lets redirect skip a container of plain values instead of visiting each element.
bool holdsReferences(const Type& inType)
{
    if (inType.kind == Type::Kind::Object)
        return true;
    if (inType.container)
        return holdsReferences(*inType.container->element);
    if (inType.kind != Type::Kind::Record)
        return false;
    for (const RecordType* record = &inType.record(); record; record = record->parent) {
        if (std::ranges::any_of(record->fields, [](const Field& field) { return holdsReferences(field.type()); }))
            return true;
    }
    return false;
}

// What pointed into the original points into the copy; everything else stays shared.
void redirect(const Type& inType, void* inValue, const Copies& inCopies)
{
    if (inType.kind == Type::Kind::Object) {
        // A reference without an entry, null included, stays as it was copied.
        if (const auto copy = Find(inCopies, inType.reference->get(inValue)))
            inType.reference->set(inValue, *copy);
    } else if (inType.container && holdsReferences(*inType.container->element)) {
        for (size_t i = 0; i < inType.container->count(inValue); ++i)
            redirect(*inType.container->element, inType.container->at(inValue, i), inCopies);
    } else if (inType.kind == Type::Kind::Record) {
        for (const RecordType* record = &inType.record(); record; record = record->parent) {
            for (const Field& field : record->fields)
                redirect(field.type(), static_cast<std::byte*>(inValue) + field.offset, inCopies);
        }
    }
}

void copyFields(const Component& inFrom, Component& inTo, const Copies& inCopies)
{
    // Starts from the source's type: if the target's is derived, its additional fields keep their
    // values.
    for (const RecordType* record = &inFrom.GetType().fields; record; record = record->parent) {
        for (const Field& field : record->fields) {
            const Type& type = field.type();
            std::byte* const to = reinterpret_cast<std::byte*>(&inTo) + field.offset;
            type.Copy(to, reinterpret_cast<const std::byte*>(&inFrom) + field.offset);
            redirect(type, to, inCopies);
        }
    }
}

}

GameObject& GameObject::copyTree(const GameObject& inOriginal)
{
    Copies copies;
    std::vector<std::pair<const Component*, Component*>> components;
    const auto copyStructure = [&](this const auto& self, const GameObject& inFrom,
                                   GameObject* inCopyParent) -> GameObject& {
        auto& copy = *new GameObject(inFrom.Name());
        copies.emplace(&inFrom, &copy);
        copy.m_isActiveSelf = inFrom.m_isActiveSelf;
        copy.m_layer = inFrom.m_layer;
        for (const Component* component : inFrom.m_components) {
            Component& copied = copy.attach(component->GetType());
            copied.m_isEnabled = component->m_isEnabled;
            copies.emplace(component, &copied);
            components.emplace_back(component, &copied);
        }
        if (inCopyParent)
            copy.placeUnder(inCopyParent);
        for (const GameObject* child : inFrom.m_children)
            self(*child, &copy);
        return copy;
    };
    GameObject& copy = copyStructure(inOriginal, nullptr);
    // Waits until the whole tree exists, since a component of the root may refer to one of a child
    // that is created later.
    for (const auto& [from, to] : components)
        copyFields(*from, *to, copies);
    return copy;
}

Component& GameObject::Replace(Component& inComponent, const ComponentType& inType)
{
    // Field offsets of the old type must also hold in the new one, so it has to be the same or
    // derived.
    if (!inType.Is(inComponent.GetType()))
        throw std::logic_error(Format("{} can't replace a {}", inType.name, inComponent.GetType().name));
    Component& replacement = attach(inType);
    replacement.m_isEnabled = inComponent.m_isEnabled;
    // The single pair turns the component's references to itself into references to the
    // replacement.
    copyFields(inComponent, replacement, {{&inComponent, &replacement}});
    // Attaching put the replacement last; it moves to the old place instead. Replacing A in A, B,
    // C gives A, B, C, R, then A, B, C, then R, B, C.
    m_components.pop_back();
    std::ranges::replace(m_components, &inComponent, &replacement);
    DestroyNow(&inComponent);
    refreshActivity();
    return replacement;
}

GameObject& Clone(GameObject& inOriginal, GameObject* inParent)
{
    GameObject& copy = GameObject::copyTree(inOriginal);
    copy.placeUnder(inParent);
    // A copy without a parent counts as living; otherwise it follows its parent.
    copy.setLiving(!inParent || inParent->m_isLiving);
    copy.refreshActivity();
    return copy;
}

}
