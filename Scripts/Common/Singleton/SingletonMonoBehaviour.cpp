/*
 * Searches the active root objects in order, and the trees below them, for the first component of
 * a type.
 */
#include "Scripts/Common/Singleton/SingletonMonoBehaviour.h"

#include "Engine/Scenes/Scenes.h"

namespace Morvek {

Component* FindFirstComponent(const ComponentType& inType)
{
    Component* found = nullptr;
    for (GameObject* root : Scenes::Roots()) {
        if (found || !root->IsActive())
            continue;
        root->VisitTree(
            [&](GameObject& object) {
                for (Component* component : object.Components()) {
                    // The visitor can't stop the walk, so this test keeps later matches from
                    // replacing the first.
                    if (!found && component->GetType().Is(inType))
                        found = component;
                }
            },
            false);
    }
    return found;
}

}
