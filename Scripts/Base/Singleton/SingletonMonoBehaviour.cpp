/*
 * Searches the loaded scenes root by root for a component of a given type and stops at the first
 * root that has one.
 */
#include "Scripts/Base/Singleton/SingletonMonoBehaviour.h"

#include "Engine/Scenes/Scenes.h"

namespace Morvek {

namespace {

Component* findBelow(const GameObject& inRoot, const ComponentType& inType)
{
    Component* found = nullptr;
    const auto visit = [&](GameObject& object) {
        for (Component* component : object.Components()) {
            // The visit goes on after a match, so the check of found keeps the first one.
            if (!found && component->GetType().Is(inType))
                found = component;
        }
    };
    inRoot.VisitTree(visit, false);
    return found;
}

}

Component* FindFirstComponent(const ComponentType& inType)
{
    for (const GameObject* root : Scenes::Roots()) {
        // An inactive root is skipped together with everything below it.
        if (Component* const found = root->IsActive() ? findBelow(*root, inType) : nullptr)
            return found;
    }
    return nullptr;
}

}
