/*
 * Wraps the search for a component by type: a failed one returns null, with a logged warning if a
 * window exists.
 */
#include "Scripts/System/Sound/Core/SingletonMonoBehaviour.h"

#include "Engine/Core/Log.h"
#include "Engine/Graphics/Screen.h"

namespace Morvek::Core {

Component* FindNeededComponent(const ComponentType& inType)
{
    Component* const found = FindFirstComponent(inType);
    if (!found && Screen::HasWindow())
        Log::Warning(Format("{0} isn't exists on Hierarchy.", inType.name));
    return found;
}

}
