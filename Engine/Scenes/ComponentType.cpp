/*
 * Looks up component types by name and methods by name along the chain of parents. Types register
 * themselves while statics are initialised, and the registry keeps pointers to them, so a
 * registered type must live until the program ends.
 */
#include "Engine/Scenes/ComponentType.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/Component.h"

namespace Engine {

namespace {
std::map<std::string_view, const ComponentType*>& registry()
{
    // Made on first use, because registrations in different source files run in no fixed order,
    // and never deleted.
    static auto* s_types = new std::map<std::string_view, const ComponentType*>;
    return *s_types;
}
}

bool ComponentType::Register(const ComponentType& inType)
{
    if (!registry().emplace(inType.name, &inType).second) {
        // Before main: there is no log yet, and nobody to catch.
        std::fprintf(stderr, "Two component types are called %s; views could not tell them apart.\n", inType.name);
        std::abort();
    }
    return true;
}

const ComponentType* ComponentType::Find(std::string_view inName)
{
    const auto found = Engine::Find(registry(), inName);
    return found ? *found : nullptr;
}

std::vector<const ComponentType*> ComponentType::All()
{
    std::vector<const ComponentType*> all;
    for (const auto& [name, type] : registry())
        all.push_back(type);
    return all;
}

bool ComponentType::Is(const ComponentType& inOther) const
{
    return this == &inOther || (parent && parent->Is(inOther));
}

const Method* ComponentType::FindMethod(std::string_view inName) const
{
    // Own methods come first, so a derived type's method hides its parent's of the same name.
    if (const auto found = Engine::Find(methods, inName, &Method::name))
        return found;
    return parent ? parent->FindMethod(inName) : nullptr;
}

void MethodCall::operator()() const
{
    Component& component = *target;
    // Searching from the target's actual type is what makes the cast inside the found call valid.
    const Method* const found = component.GetType().FindMethod(method);
    if (!found)
        throw std::logic_error(Format("{} has no method \"{}\"", component.GetType().name, method));
    found->call(component, argument);
}

}
